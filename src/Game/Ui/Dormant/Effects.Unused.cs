/*
 * Exposes the settings and end callbacks of a flowing text, and swaps single sprites of a texture
 * blend.
 */
using Ballclub.Platform.Assets;

namespace Ballclub.Unit;

public sealed partial class FlowText
{
    public FlowType flowType { get => mType; set => mType = value; }
    public FlowDir flowDir { get => mDir; set => mDir = value; }
    public void AddFlowEndCallBack(Action action) => mTweenFinish.Add(action);
    public void RemoveFlowEndCallBack(Action action) => mTweenFinish.Remove(action);
    public void ClearFlowEndCallBack() => mTweenFinish.RemoveAll();
}

public sealed partial class UnitTextureBlend
{
    public void ChangeTexture(int index, Sprite? sprite)
    {
        // Replaces existing entries only: a null sprite or an index outside the list changes
        // nothing, and the list never grows.
        if (sprite != null && (uint)index < (uint)sprites.Count) sprites[index] = sprite;
    }
}
