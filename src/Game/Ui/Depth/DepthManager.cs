using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Provides a layer for each depth. Layers are created when first asked for and are kept.</summary>
[Authored("layers by depth number")]
public sealed partial class DepthManager : Component
{
    GameObjectPool? goPool;
    SceneObject goRoot = null!;
    readonly List<DepthUnit> goList = [];

    public void Initialize(SceneObject? root)
    {
        if (root == null || goPool != null) return;
        goRoot = root;
        goPool = GameObjectPool.MakeComponent(root, UIManager.LoadOBJ(new UIResc("Common", "DepthUnit")), 4, 4);
    }

    public SceneObject? GetDepthObject(int depth) => goList.Find(u => u.depth == depth)?.Object ?? AddDepthObject(depth);

    SceneObject? AddDepthObject(int depth)
    {
        if (goPool?.AddChild(goRoot) is not { } made) return null;
        made.MakeRect().Fill();
        if (made.Get<DepthUnit>() is { } unit)
        {
            unit.SetDepth(depth);
            goList.Add(unit);
        }
        made.Name = $"Depth{depth:D4}";
        return made;
    }
}

/// <summary>A layer is a canvas of its own, whose drawing order is its depth.</summary>
[Authored("a layer of popups")]
public sealed class DepthUnit : Component
{
    public int depth { get; private set; }

    public void SetDepth(int value)
    {
        depth = value;
        var canvas = Object.GetOrAdd<CanvasLayer>();
        canvas.OwnOrder = true;
        canvas.Order = value;
    }
}
