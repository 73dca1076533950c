using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>One of the two canvases that hold the screens, with its layers.</summary>
public sealed class CanvasDepthManager
{
    Kept<SceneObject> root;
    Kept<DepthManager> depthMgr;

    public SceneObject? goRoot => root.Value;

    public bool Initialize(SceneObject? goRoot)
    {
        if (goRoot == null) return false;
        root = goRoot;
        if (depthMgr.Value == null) depthMgr = goRoot.GetBelow<DepthManager>() ?? goRoot.Add<DepthManager>();
        depthMgr.Value!.Initialize(goRoot);
        return true;
    }

    /// <summary>The layer with this depth. Layers with higher numbers are drawn on top.</summary>
    public SceneObject? Layer(int depth) => depthMgr.Value?.GetDepthObject(depth);

    /// <summary>Sets how many pixels a finger has to move before it drags, as chosen in the player's settings.</summary>
    public void UpdateTouchSens()
    {
        if (goRoot == null) return;
        var system = GameSetting.registry.unitSystem;
        if (system.touchSens < 1) system.touchSens = Registry.SystemUnit.UsualTouchSens;
        Pointers.Of(goRoot.World).DragThreshold = system.touchSens;
    }
}
