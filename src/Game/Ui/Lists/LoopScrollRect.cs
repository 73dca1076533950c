using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>
/// A scroll view whose items form an endless ring. No items are created or destroyed while it is scrolled; they only
/// change places.
/// </summary>
[Authored("a ring of things that never ends")]
public sealed partial class LoopScrollRect : TurningScrollRect
{
    // The part of an item that may be missing at an end of the row. Without this tolerance items would be moved back and forth.
    const float Open = 0.1f, ForcedOpen = 0.5f;

    /// <summary>An item was moved to the other end.</summary>
    public readonly Signal<Rect> onItemUpdated = new();
    [Authored] public readonly Signal onDragBegin = new();
    [Authored] public readonly Signal onDragEnd = new();

    [Authored("fingers don't move it")] public bool dragLock { get; set; }

    /// <summary>Number of items in the ring, and the length that each takes.</summary>
    public int mTotalCount { get; set; }
    public float itemSize { get; private set; }

    public LoopScrollRect() => Movement = Movement.Free;

    /// <summary>Called when the content has all its items.</summary>
    public void Initialize()
    {
        mTotalCount = Rows.Count;
        if (mTotalCount > 0) itemSize = Rows[0].Rect!.Wish(Axis);
    }

    // --- Moving the items

    /// <summary>Moves items to the end where they are missing. Returns true if any had to move.</summary>
    public bool UpdateItem()
    {
        if (Content == null || isHorizontal == isVertical) return false;
        var (end, start) = Measure();
        float open = isHorizontal ? Open : 0;
        // Rounded, so that a gap caused only by rounding errors is ignored.
        bool moved = MathF.Round(end) > 0 && Turn(true, end, open);
        moved |= MathF.Round(start) > 0 && Turn(false, start, open);
        if (moved) UpdateBounds();
        return moved;
    }

    /// <summary>Moves an item behind the last one, so that the row can be scrolled on.</summary>
    public void ForceUpdateNextItem() => Force(true);

    void Force(bool toEnd)
    {
        if (Content == null || isHorizontal == isVertical) return;
        var (end, start) = Measure();
        if (Turn(toEnd, toEnd ? end : start, isHorizontal ? ForcedOpen : 0)) UpdateBounds();
    }

    protected override float MoveRow(bool toEnd)
    {
        var rows = Rows;
        if (rows.Count == 0 || toEnd && mTotalCount < 1) return 0;
        var row = rows[toEnd ? 0 : rows.Count - 1];
        row.Index = toEnd ? rows.Count - 1 : 0;
        onItemUpdated.Invoke(row.Rect!);
        float size = Math.Max(GetSize(row.Rect!), 0);
        Shift(GetVector(toEnd ? -size : size));
        return size;
    }

    /// <summary>True if the last item ends at the edge of the visible area, within one unit.</summary>
    public bool IsLastItem() => isHorizontal != isVertical && Math.Abs(Measure().End) <= 1;

    // --- By number

    /// <summary>Puts the items back into their original order.</summary>
    public void Sort()
    {
        if (Content is not { } content) return;
        var items = content.Object.GetAllBelow<UnitLoopScrollItem>();
        items.Sort(static (a, b) => a.scrollIndex.CompareTo(b.scrollIndex));
        foreach (var item in items) item.Object.Index = int.MaxValue;
    }

    /// <summary>Scrolls to an item, with all items in their original order.</summary>
    public void ChangeIndex(int index)
    {
        if (Content is not { } content) return;
        Sort();
        var to = GetVector((itemSize + contentSpacing) * index);
        content.Position = isHorizontal ? content.Position with { X = to.X } : content.Position with { Y = to.Y };
        UpdateItem();
    }

    /// <summary>Returns the number of the item in the first place of the visible area, or -1 if there is none.</summary>
    public int GetFirstItemIndex()
    {
        foreach (var row in Rows)
            if (row.Get<UnitLoopScrollItem>() is { } item && DistanceOf(row.Rect!, Axis) + itemSize / 2 is var middle && middle > 0 && middle < itemSize) return item.scrollIndex;
        return -1;
    }

    // --- Scrolling

    public override void SetContentPosition(Vector2 position)
    {
        base.SetContentPosition(position);
        UpdateItem();
    }

    public override void BeginDrag(Pointer pointer)
    {
        if (dragLock) return;
        base.BeginDrag(pointer);
        onDragBegin.Invoke();
    }

    public override void Drag(Pointer pointer)
    {
        if (!dragLock) base.Drag(pointer);
    }

    public override void EndDrag(Pointer pointer)
    {
        if (dragLock) return;
        onDragEnd.Invoke();
        base.EndDrag(pointer);
        UpdateItem();
    }
}

/// <summary>An item in a ring. It keeps its number wherever it is moved.</summary>
[Authored("a thing in a ring")]
public class UnitLoopScrollItem : UIBase
{
    public int scrollIndex { get; set; }
    public virtual void Apply(int index) => scrollIndex = index;
}
