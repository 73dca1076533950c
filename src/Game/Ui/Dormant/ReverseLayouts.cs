using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// Arranges its children in a row, the last one first. Their order in the object tree stays the same, so the first child
/// is still drawn below the others.
/// </summary>
[Authored("children side by side, the last one first")]
public sealed class ReverseHorizontalLayoutGroup : Row
{
    protected override void Collect(List<SceneObject> into)
    {
        base.Collect(into);
        into.Reverse();
    }

    public void ReverseChildren() => Object.ReverseChildren();
}

[Authored("children one above the other, the last one first")]
public sealed class ReverseVerticalLayoutGroup : Column
{
    protected override void Collect(List<SceneObject> into)
    {
        base.Collect(into);
        into.Reverse();
    }

    public void ReverseChildren() => Object.ReverseChildren();
}

static class ChildOrder
{
    public static void ReverseChildren(this SceneObject o)
    {
        for (int i = 1; i < o.Children.Count; i++) o.Children[0].Index = o.Children.Count - i;
    }
}
