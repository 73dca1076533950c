using System.Numerics;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// A list that takes its rows from one end of the content to the other while it is scrolled, and shifts the content back by
/// as much. What can be seen stays where it is, and neither the finger nor the speed that is left notices.
/// </summary>
public abstract class TurningScrollRect : ScrollView
{
    /// <summary>It scrolls one way only: rows can't turn in a list that goes both ways.</summary>
    public bool isHorizontal => Horizontal && !Vertical;
    public bool isVertical => Vertical && !Horizontal;

    protected int Axis => isHorizontal ? 0 : 1;
    protected IReadOnlyList<SceneObject> Rows => Content?.Object.Children ?? [];
    protected LayoutGroup? Layout => Content?.Object.Get<LayoutGroup>();
    public float contentSpacing => Layout?.Gap[Axis] ?? 0;

    /// <summary>The room that one row takes, with the gap behind it.</summary>
    public float GetSize(Rect row) => contentSpacing + ((Layout as Grid)?.Cell[Axis] ?? row.Wish(Axis));

    /// <summary>The way the content goes when it is scrolled on.</summary>
    public Vector2 GetVector(float value) => isHorizontal ? new(-value, 0) : isVertical ? new(0, value) : default;

    /// <summary>Takes a row to the other end, shifts the content, and tells by how much.</summary>
    protected abstract float MoveRow(bool toEnd);

    /// <summary>How far the window reaches beyond the last row and beyond the first one.</summary>
    protected (float End, float Start) Measure()
    {
        UpdateBounds();
        var (view, rows) = (ViewBounds, ContentBounds);
        // The free edge of the content belongs to its very ends: between rows that turn it would be a hole.
        var edge = Layout?.Padding ?? default;
        return isHorizontal
            ? (view.Max.X - rows.Max.X + edge.Right, rows.Min.X + edge.Left - view.Min.X)
            : (rows.Min.Y + edge.Bottom - view.Min.Y, view.Max.Y - rows.Max.Y + edge.Top);
    }

    /// <summary>Moves one row, and more while the gap measured before isn't filled. A part of a row may stay open.</summary>
    protected bool Turn(bool toEnd, float gap, float open = 0)
    {
        float last = MoveRow(toEnd), total = last;
        for (open *= last; last > 0 && gap > total + open; total += last) last = MoveRow(toEnd);
        return total > 0;
    }
}
