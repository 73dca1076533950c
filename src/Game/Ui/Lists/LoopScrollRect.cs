using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>A ring of things without a first or last one. None is made or lost while it turns; they change places.</summary>
[Authored("a ring of things that never ends")]
public sealed partial class LoopScrollRect : TurningScrollRect
{
    // Shares of the first thing that may stay open at the end of a row, or a ring would turn to and fro.
    const float Open = 0.1f, ForcedOpen = 0.5f;

    /// <summary>Something was taken to the other end.</summary>
    public readonly Signal<Rect> onItemUpdated = new();
    [Authored] public readonly Signal onDragBegin = new();
    [Authored] public readonly Signal onDragEnd = new();

    [Authored("fingers don't move it")] public bool dragLock { get; set; }

    /// <summary>Things in the ring, and the room of one along it.</summary>
    public int mTotalCount { get; set; }
    public float itemSize { get; private set; }

    public LoopScrollRect() => Movement = Movement.Free;

    /// <summary>The content holds what it shall hold.</summary>
    public void Initialize()
    {
        mTotalCount = Rows.Count;
        if (mTotalCount > 0) itemSize = Rows[0].Rect!.Wish(Axis);
    }

    // --- Turning

    /// <summary>Brings things to where the window lies open; true when any had to move.</summary>
    public bool UpdateItem()
    {
        if (Content == null || isHorizontal == isVertical) return false;
        var (end, start) = Measure();
        float open = isHorizontal ? Open : 0;
        // By whole units: what only rounding tore open stays.
        bool moved = MathF.Round(end) > 0 && Turn(true, end, open);
        moved |= MathF.Round(start) > 0 && Turn(false, start, open);
        if (moved) UpdateBounds();
        return moved;
    }

    /// <summary>Has the next thing ready behind the last one, or the previous one before the first.</summary>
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

    /// <summary>The last thing ends where the window ends, within a unit.</summary>
    public bool IsLastItem() => isHorizontal != isVertical && Math.Abs(Measure().End) <= 1;

    // --- By number

    /// <summary>Puts the things back into their order.</summary>
    public void Sort()
    {
        if (Content is not { } content) return;
        var items = content.Object.GetAllBelow<UnitLoopScrollItem>();
        items.Sort(static (a, b) => a.scrollIndex.CompareTo(b.scrollIndex));
        foreach (var item in items) item.Object.Index = int.MaxValue;
    }

    /// <summary>Turns to a thing, with all of them in their order behind it.</summary>
    public void ChangeIndex(int index)
    {
        if (Content is not { } content) return;
        Sort();
        var to = GetVector((itemSize + contentSpacing) * index);
        content.Position = isHorizontal ? content.Position with { X = to.X } : content.Position with { Y = to.Y };
        UpdateItem();
    }

    /// <summary>The number of the thing whose middle lies in the first place of the window; -1 when none does.</summary>
    public int GetFirstItemIndex()
    {
        foreach (var row in Rows)
            if (row.Get<UnitLoopScrollItem>() is { } item && DistanceOf(row.Rect!, Axis) + itemSize / 2 is var middle && middle > 0 && middle < itemSize) return item.scrollIndex;
        return -1;
    }

    // --- Moves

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

/// <summary>A thing in a ring. It keeps its number wherever it turns to.</summary>
[Authored("a thing in a ring")]
public class UnitLoopScrollItem : UIBase
{
    public int scrollIndex { get; set; }
    public virtual void Apply(int index) => scrollIndex = index;
}
