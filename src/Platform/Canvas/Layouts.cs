using System.Numerics;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>
/// Arranges the children of its object and requests the room that they need. Each child has the size that was set for it,
/// otherwise the size of what it shows. Derived classes may choose the children and their order.
/// </summary>
public abstract class LayoutGroup : Component, IArranger, ISized
{
    readonly List<SceneObject> members = [];
    Margins padding;
    Vector2 gap;
    Align align = Align.TopLeft;

    public Rect Rect => Object.MakeRect();

    [Authored("free room inside its edges")] public Margins Padding { get => padding; set => Set(ref padding, value); }
    [Authored("where the children are if there is more room")] public Align Align { get => align; set => Set(ref align, value); }
    [Authored("between children: one number, or across and up")] public Vector2 Gap { get => gap; set => Set(ref gap, value); }

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Object?.Rect?.WishChanged();
    }

    protected override void OnCreated() => Rect.Arranger = Enabled ? this : null;
    protected override void OnEnabled() => Rect.Arranger = this;

    /// <summary>
    /// When only its object is hidden, the group still arranges the children. When the group itself is disabled or removed, the
    /// children follow their own anchors.
    /// </summary>
    protected override void OnDisabled()
    {
        if (!Enabled || !IsAlive) Rect.Arranger = null;
    }

    public virtual bool Takes(SceneObject child) => child is { Active: true, IsTemplate: false, Rect.IsFree: false };

    /// <summary>The children to arrange, in their order.</summary>
    protected virtual void Collect(List<SceneObject> into)
    {
        foreach (var child in Object.ChildSpan)
            if (Takes(child)) into.Add(child);
    }

    private protected List<SceneObject> Members(int axis)
    {
        // Heights depend on widths. Widths are calculated first, otherwise this list would be filled again while it is read.
        if (axis == 1)
            foreach (var child in Object.ChildSpan) _ = child.Rect?.Width;
        members.Clear();
        Collect(members);
        return members;
    }

    /// <summary>0 at the lower or left end, 1 at the other.</summary>
    private protected float AlignAt(int axis) => axis == 0 ? (int)align % 3 / 2f : 1 - (int)align / 3 / 2f;

    private protected (float Low, float Room) Inside(int axis)
    {
        float size = axis == 0 ? Rect.Width : Rect.Height;
        return axis == 0 ? (padding.Left, size - padding.Across) : (padding.Bottom, size - padding.Up);
    }

    private protected float Edges(int axis) => axis == 0 ? padding.Across : padding.Up;

    public abstract void Arrange(int axis);
    public abstract float Wish(int axis);
}

/// <summary>Children in one line. Room that is left goes to those that grow.</summary>
public abstract class LineGroup(int along) : LayoutGroup
{
    bool stretch;

    [Authored("children are as wide as a column, as high as a row")] public bool Stretch { get => stretch; set => Set(ref stretch, value); }

    public override float Wish(int axis)
    {
        float sum = 0, most = 0;
        var members = Members(axis);
        foreach (var child in members)
        {
            float wish = child.Rect!.Wish(axis);
            sum += wish;
            most = Math.Max(most, wish);
        }
        return Edges(axis) + (axis == along ? sum + Gap[axis] * Math.Max(members.Count - 1, 0) : most);
    }

    public override void Arrange(int axis)
    {
        var (low, room) = Inside(axis);
        var members = Members(axis);
        if (axis != along)
        {
            foreach (var child in members)
            {
                float length = stretch ? room : child.Rect!.Wish(axis);
                child.Rect!.Put(axis, low + (room - length) * AlignAt(axis), length);
            }
            return;
        }

        float left = room - Gap[axis] * Math.Max(members.Count - 1, 0), shares = 0;
        foreach (var child in members)
        {
            left -= child.Rect!.Wish(axis);
            shares += child.Rect.Grow;
        }
        // If there isn't enough room, nothing shrinks: a scroll view shows the rest.
        float share = shares > 0 && left > 0 ? left / shares : 0, rest = share > 0 ? 0 : left;
        float at = axis == 0 ? low + rest * AlignAt(0) : low + room - rest * (1 - AlignAt(1));
        foreach (var child in members)
        {
            float length = child.Rect!.Wish(axis) + child.Rect.Grow * share;
            if (axis == 1) at -= length;
            child.Rect.Put(axis, at, length);
            at += axis == 0 ? length + Gap.X : -Gap.Y;
        }
    }
}

[Authored("children side by side")]
public class Row() : LineGroup(0);

[Authored("children one below the other")]
public class Column() : LineGroup(1);

/// <summary>Whether a grid has a fixed number of columns or rows.</summary>
public enum GridRule { Flexible, Columns, Rows }

/// <summary>Children of one size in lines, from the upper left on.</summary>
[Authored("children of one size in lines")]
public class Grid : LayoutGroup
{
    Vector2 cell = new(100);
    GridRule rule;
    int count = 1;

    [Authored("size of each child")] public Vector2 Cell { get => cell; set => Set(ref cell, value); }
    [Authored("as many columns or rows as Count says, or as there is room for")] public GridRule Rule { get => rule; set => Set(ref rule, value); }
    [Authored] public int Count { get => count; set => Set(ref count, Math.Max(value, 1)); }

    (int Columns, int Rows) Lines(int members, float width)
    {
        int columns = rule switch
        {
            GridRule.Columns => count,
            GridRule.Rows => (members + count - 1) / count,
            _ => (int)((width - Padding.Across + Gap.X + 0.01f) / Math.Max(cell.X + Gap.X, 1)),
        };
        columns = Math.Max(Math.Min(columns, Math.Max(members, 1)), 1);
        return (columns, rule == GridRule.Rows ? Math.Min(count, Math.Max(members, 1)) : (members + columns - 1) / columns);
    }

    public override float Wish(int axis)
    {
        int members = Members(axis).Count;
        // For its width, a flexible grid asks for room for one long line. For its height, it asks for the lines that it needs at its width.
        var (columns, rows) = Lines(members, axis == 0 ? float.MaxValue : Rect.Width);
        int lines = axis == 0 ? columns : rows;
        return Edges(axis) + lines * cell[axis] + Math.Max(lines - 1, 0) * Gap[axis];
    }

    public override void Arrange(int axis)
    {
        var members = Members(axis);
        var (columns, rows) = Lines(members.Count, Rect.Width);
        var (low, room) = Inside(axis);
        int lines = axis == 0 ? columns : rows;
        float rest = room - lines * cell[axis] - (lines - 1) * Gap[axis];
        float start = axis == 0 ? low + rest * AlignAt(0) : low + room - rest * (1 - AlignAt(1));
        for (int i = 0; i < members.Count; i++)
        {
            int line = axis == 0 ? i % columns : i / columns;
            float at = axis == 0 ? start + line * (cell.X + Gap.X) : start - line * (cell.Y + Gap.Y) - cell.Y;
            members[i].Rect!.Put(axis, at, cell[axis]);
        }
    }
}
