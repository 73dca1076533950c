using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Unit;

/// <summary>Fades a picture from one sprite of its list into the next.</summary>
[Authored("fades a picture from one sprite into the next")]
public sealed class UnitTextureBlend : UIBase, ITick
{
    const string Shader = "Vell Shader/UIFX/Blend_Comp", Blend = "_VarCont1";

    public struct Setting
    {
        public bool isPlaying;
        public float timeScale, blendValue;
        public int index, finishIndex;
    }

    [Authored("the one on its object unless it is named")] Image? target = null;
    [Authored("in their order")] List<Sprite> sprites = [];

    // Each picture needs its own material: two pictures with the same material would show the same sprites.
    Material? targetMtrl;
    Setting setting;

    public bool isInit => targetMtrl != null;
    public bool isPlaying => setting.isPlaying;
    public int index => setting.index;

    protected override void OnStart() => Init();

    public override void Init()
    {
        target ??= Object.Get<Image>();
        if (isInit || target == null) return;
        target.Material = targetMtrl = Material.Of(Shader);
        SetTexture(setting.index);
    }

    public void AddSprite(Sprite? sprite)
    {
        if (sprite != null) sprites.Add(sprite);
    }

    public void AddSprite(SpriteAtlas atlas, string spriteName) => AddSprite(atlas[spriteName]);

    public int NextIndex(int index) => index + 1 < sprites.Count ? index + 1 : 0;

    public void SetTexture(int index)
    {
        int next = NextIndex(index);
        if ((uint)index >= (uint)sprites.Count || next >= sprites.Count || targetMtrl == null) return;
        UIUtil.SetImage(target, sprites[index]);
        targetMtrl.Set("_MainTex", sprites[index]);
        targetMtrl.Set("_SubTex", sprites[next]);
        targetMtrl[Blend] = 0;
    }

    /// <summary>Fades into the next sprite.</summary>
    public void Play(float timeScale) => PlayTo(setting.index, NextIndex(setting.index), timeScale);

    /// <summary>
    /// Fades from one sprite to another through all those in between. With a time scale of 2 each fade takes half a
    /// second.
    /// </summary>
    public void PlayTo(int startIndex, int nextIndex, float timeScale)
    {
        setting = new Setting { isPlaying = true, timeScale = timeScale, index = startIndex, finishIndex = nextIndex };
        SetTexture(startIndex);
    }

    void ITick.Tick()
    {
        if (!isInit || !setting.isPlaying) return;
        setting.blendValue += Time.Step * setting.timeScale;
        if (setting.blendValue < 1)
        {
            targetMtrl![Blend] = setting.blendValue;
            return;
        }
        setting.blendValue = 0;
        setting.index = NextIndex(setting.index);
        SetTexture(setting.index);
        if (setting.index == setting.finishIndex) setting.isPlaying = false;
    }

    public void ChangeTexture(int index, Sprite? sprite)
    {
        if (sprite != null && (uint)index < (uint)sprites.Count) sprites[index] = sprite;
    }
}
