using System.Numerics;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// Base class of lists that reuse their rows: while the list is scrolled, rows are moved from one end of the content to
/// the other, and the content is shifted back by the same length. The visible rows stay where they are, and dragging and
/// momentum go on undisturbed.
/// </summary>
public abstract class TurningScrollRect : ScrollView
{
    /// <summary>True if the list scrolls in this direction only. Rows can't be reused in a list that scrolls in both.</summary>
    public bool isHorizontal => Horizontal && !Vertical;
    public bool isVertical => Vertical && !Horizontal;

    protected int Axis => isHorizontal ? 0 : 1;
    protected IReadOnlyList<SceneObject> Rows => Content?.Object.Children ?? [];
    protected LayoutGroup? Layout => Content?.Object.Get<LayoutGroup>();
    public float contentSpacing => Layout?.Gap[Axis] ?? 0;

    /// <summary>The length that a row takes, including the gap after it.</summary>
    public float GetSize(Rect row) => contentSpacing + ((Layout as Grid)?.Cell[Axis] ?? row.Wish(Axis));

    /// <summary>The movement of the content when the list is scrolled on by this distance.</summary>
    public Vector2 GetVector(float value) => isHorizontal ? new(-value, 0) : isVertical ? new(0, value) : default;

    /// <summary>Moves a row to the other end and shifts the content. Returns the length of the shift.</summary>
    protected abstract float MoveRow(bool toEnd);

    /// <summary>How far the visible area extends beyond the last row and beyond the first row.</summary>
    protected (float End, float Start) Measure()
    {
        UpdateBounds();
        var (view, rows) = (ViewBounds, ContentBounds);
        // The content's padding belongs only to the real ends of the list. Between reused rows it would be a gap.
        var edge = Layout?.Padding ?? default;
        return isHorizontal
            ? (view.Max.X - rows.Max.X + edge.Right, rows.Min.X + edge.Left - view.Min.X)
            : (rows.Min.Y + edge.Bottom - view.Min.Y, view.Max.Y - rows.Max.Y + edge.Top);
    }

    /// <summary>
    /// Moves one row, and then more rows until the gap measured before is filled. <paramref name="open"/> is the part of
    /// a row that may stay unfilled.
    /// </summary>
    protected bool Turn(bool toEnd, float gap, float open = 0)
    {
        float last = MoveRow(toEnd), total = last;
        for (open *= last; last > 0 && gap > total + open; total += last) last = MoveRow(toEnd);
        return total > 0;
    }
}
