using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>One of the two sheets of screens, with its layers.</summary>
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

    /// <summary>The layer of a depth; a higher one lies on top.</summary>
    public SceneObject? Layer(int depth) => depthMgr.Value?.GetDepthObject(depth);

    /// <summary>A finger drags after as many pixels as the player has set.</summary>
    public void UpdateTouchSens()
    {
        if (goRoot == null) return;
        var system = GameSetting.registry.unitSystem;
        if (system.touchSens < 1) system.touchSens = Registry.SystemUnit.UsualTouchSens;
        Pointers.Of(goRoot.World).DragThreshold = system.touchSens;
    }
}
