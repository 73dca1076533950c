/*
 * Scrolls by the mean position of the touches, which replaces the pointer's own position before
 * the base class handles the drag. Frame keeps the number of fingers a gesture began with, and
 * Follows compares it with the present number before a drag is passed on.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>
/// A scroll view that follows the midpoint of all fingers, but only while their number stays the same as at the
/// beginning: a second finger that is added later means something else.
/// </summary>
[Authored("follows the middle of so many fingers")]
public sealed partial class UIMoveRect : ScrollView, IFrame
{
    [Authored("fewer don't move it")] public int minimumTouchCount { get; set; } = 1;
    [Authored("of more, the first ones count")] public int maximumTouchCount { get; set; } = 2;

    int initialTouchCount;

    /// <summary>
    /// Pinch touches are left out here and in MultiTouchPosition, so that the sum and its divisor
    /// cover the same touches.
    /// </summary>
    static int Count
    {
        get
        {
            int count = 0;
            for (int i = 0; i < Touches.All.Count; i++)
                if (!Touches.All[i].IsPinch) count++;
            return count;
        }
    }

    public Vector2 MultiTouchPosition
    {
        get
        {
            int count = Math.Min(maximumTouchCount, Count);
            var sum = Vector2.Zero;
            for (int i = 0, left = count; i < Touches.All.Count && left > 0; i++)
                if (!Touches.All[i].IsPinch && left-- > 0) sum += Touches.All[i].Position;
            // Touches at (100, 200) and (300, 400) give (200, 300). Without touches the divisor 1
            // avoids a division by zero.
            return sum / Math.Max(count, 1);
        }
    }

    /// <summary>
    /// Set by the first frame with a finger and kept until all are lifted: counts of 0, 1, 2, 1, 0
    /// give 0, 1, 1, 1, 0.
    /// </summary>
    void IFrame.Frame() => initialTouchCount = Count == 0 ? 0 : initialTouchCount == 0 ? Count : initialTouchCount;

    bool Follows => Count >= minimumTouchCount && Count == initialTouchCount;

    public override void BeginDrag(Pointer pointer)
    {
        if (!Follows) return;
        pointer.Position = MultiTouchPosition;
        base.BeginDrag(pointer);
    }

    public override void Drag(Pointer pointer)
    {
        if (!Follows) return;
        pointer.Position = MultiTouchPosition;
        base.Drag(pointer);
    }

    public override void EndDrag(Pointer pointer)
    {
        // The end is passed on even if Follows is false. With too few fingers left, the pointer
        // keeps its own position.
        if (Count >= minimumTouchCount) pointer.Position = MultiTouchPosition;
        base.EndDrag(pointer);
    }
}
