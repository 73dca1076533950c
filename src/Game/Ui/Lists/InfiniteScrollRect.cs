using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>
/// A list of any length that needs only a few rows: a row that leaves the visible area at one end is moved to the other
/// end and filled with the next entry. <see cref="Unit.UnitScrollRectUI.Show"/> sets up such a list in one call. In a
/// grid a whole line of cells moves at once.
/// </summary>
[Authored("a list of any length with a few rows")]
public sealed class InfiniteScrollRect : TurningScrollRect
{
    /// <summary>A vertical list prepares rows before they become visible, this many times the visible height ahead.</summary>
    const float Ahead = 0.5f;

    /// <summary>Called with a row and the index of the entry that it has to show from now on.</summary>
    public sealed class ItemUpdateEvent
    {
        Action<Rect, int>? listeners;

        public static ItemUpdateEvent operator +(ItemUpdateEvent e, Action<Rect, int> listener)
        {
            e.listeners += listener;
            return e;
        }

        public static ItemUpdateEvent operator -(ItemUpdateEvent e, Action<Rect, int> listener)
        {
            e.listeners -= listener;
            return e;
        }

        public void RemoveAll() => listeners = null;
        public void Action(Rect item, int realIndex) => listeners?.Invoke(item, realIndex);
    }

    readonly List<SceneObject> oriChildren = [];

    [Authored("rows that are made")] public int viewCount { get; set; }
    public int totalCount { get; private set; }

    /// <summary>The entries that have a row now: from the first index up to, but not including, the last index.</summary>
    public int mFirstIndex { get; private set; }
    public int mLastIndex { get; private set; }

    public ItemUpdateEvent onItemUpdated { get; set; } = new();
    [Authored("the last entry has come")] public readonly Signal onEndScroll = new();

    /// <summary>Number of cells in a line.</summary>
    public int contentConstraintCount => Layout is not Grid grid ? 1 : grid.Rule != GridRule.Flexible ? grid.Count : Flexible(grid);

    int Flexible(Grid grid) => Math.Max((int)((Content!.Size[1 - Axis] + grid.Gap[1 - Axis]) / (grid.Cell[1 - Axis] + grid.Gap[1 - Axis])), 1);

    /// <summary>Number of rows of the template's size that fill the visible area at any scroll position, plus one line to move.</summary>
    public int RowsFor(Rect pattern) => Math.Max(((int)MathF.Ceiling(View.Size[Axis] / Math.Max(GetSize(pattern), 1)) + 1) * contentConstraintCount, viewCount);

    // --- Setup

    /// <summary>Called when the rows exist in the content and show the first entries.</summary>
    public void OnStart(int initCount, int totalCount)
    {
        (viewCount, this.totalCount) = (initCount, totalCount);
        OnStartPage(0);
        oriChildren.Clear();
        oriChildren.AddRange(Rows);
        Changed.Remove(OnScroll);
        Changed.Add(OnScroll);
    }

    /// <summary>Sets the number of entries. The rows aren't filled again.</summary>
    public void Resize(int totalCount) => this.totalCount = totalCount;

    public void OnStartPage(int index) => OnStartPage(index, index + viewCount);
    public void OnStartPage(int first, int last) => (mFirstIndex, mLastIndex) = (first, last);

    /// <summary>Scrolls back to the first entry and puts the rows back into their original order.</summary>
    public void ResetPosition() => ResetPosition(0);

    /// <summary>Scrolls to the line of an entry, or to the end of the list if that comes first.</summary>
    public void ResetPosition(int index)
    {
        if (Content is not { } rows || oriChildren.Count == 0) return;
        StopMovement();
        int line = contentConstraintCount, most = Math.Max(totalCount - oriChildren.Count + line - 1, 0) / line * line;
        int first = Math.Clamp(index / line * line, 0, most);
        for (int i = 0; i < oriChildren.Count; i++)
        {
            oriChildren[i].Index = i;
            Fill(oriChildren[i], first + i);
        }
        OnStartPage(first, first + oriChildren.Count);
        var start = GetVector((index - first) / line * GetSize(oriChildren[0].Rect!));
        rows.Position = isHorizontal ? rows.Position with { X = start.X } : rows.Position with { Y = start.Y };
        rows.Position = Within(rows.Position);
        RememberPrevious();
    }

    /// <summary>Fills every row again after the entries themselves have changed.</summary>
    public void Refresh()
    {
        var rows = Rows;
        for (int i = 0; i < rows.Count; i++) Fill(rows[i], mFirstIndex + i);
    }

    // --- Scrolling

    void OnScroll(Vector2 position) => UpdateItem();

    /// <summary>Moves rows to the end where they are needed. Returns true if any had to move.</summary>
    public bool UpdateItem()
    {
        if (Rows.Count == 0 || Rows.Count < viewCount || isHorizontal == isVertical) return false;
        var (end, start) = Measure();
        float ahead = isVertical ? Ahead * ViewBounds.Size.Y : 0, spare = -end - start - GetSize(Rows[0].Rect!);
        // With too few rows to prepare any, the same row would be moved back and forth at every step.
        if (spare < 2 * ahead) ahead = 0;
        bool moved = end > -ahead && Turn(true, end);
        moved |= start > -ahead && Turn(false, start);
        if (moved) UpdateBounds();
        return moved;
    }

    protected override float MoveRow(bool toEnd)
    {
        int line = contentConstraintCount;
        if (toEnd ? mLastIndex >= totalCount : mFirstIndex - line < 0) return 0;
        var rows = Rows;
        float size = Math.Max(GetSize(rows[0].Rect!), 0);
        for (int i = 0; i < line; i++)
        {
            var row = rows[toEnd ? 0 : rows.Count - 1];
            row.Index = toEnd ? rows.Count - 1 : 0;
            Fill(row, toEnd ? mLastIndex++ : --mFirstIndex);
            if (toEnd) mFirstIndex++;
            else mLastIndex--;
        }
        Shift(GetVector(toEnd ? -size : size));
        if (toEnd && mLastIndex >= totalCount) onEndScroll.Invoke();
        return size;
    }

    /// <summary>Hides the cells of the last line for which there are no entries.</summary>
    void Fill(SceneObject row, int index)
    {
        row.Active = index < totalCount;
        if (row.Active) onItemUpdated.Action(row.Rect!, index);
    }

    /// <summary>The bounds of all entries, not only of those that have rows, so that scrolling ends at the last entry.</summary>
    protected override Bounds Whole
    {
        get
        {
            if (Rows.Count == 0 || isHorizontal == isVertical) return ContentBounds;
            int line = contentConstraintCount;
            float size = GetSize(Rows[0].Rect!), before = mFirstIndex / line * size, after = (Math.Max(totalCount - mLastIndex, 0) + line - 1) / line * size;
            var (min, max) = (ContentBounds.Min, ContentBounds.Max);
            return isHorizontal ? new(min - new Vector2(before, 0), max + new Vector2(after, 0)) : new(min - new Vector2(0, after), max + new Vector2(0, before));
        }
    }

    public override void SetNormalizedPosition(float value, int axis)
    {
        base.SetNormalizedPosition(value, axis);
        UpdateItem();
    }
}
