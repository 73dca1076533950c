/*
 * Shows a long list with a few rows that are used again and again. Setting Count sizes the content
 * and fills the rows; after that, each scroll event leads through OnScrollChanged to
 * ReorganiseContent, which gives rows that went out of sight to the entries coming in. The rows
 * form a ring: slot childBufferStart of childItems stands for entry sourceDataIndexStart, and the
 * following slots, wrapping round, for the following entries. ItemCallback has to be set before
 * Count, because rows are filled at once.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>
/// A list with rows of equal size, in a content as long as all rows together. Only the rows in and near the visible area
/// exist. Most screens use <see cref="Unit.UnitScrollRectUI"/>; this one can also start from the opposite end, and scroll
/// to an entry gradually.
/// </summary>
[Authored("rows of one size, from either end")]
public class RecyclingListView : Component
{
    public enum ScrollDirection { Vertical, Horizontal, Disable }
    public delegate void ItemDelegate(RecyclingListViewItem item, int rowIndex);

    /// <summary>Number of rows kept ready beyond each end of the visible area.</summary>
    const int aboveBelow = 1;

    [Authored("the pattern of a row")] public RecyclingListViewItem ChildPrefab = null!;
    [Authored("units between rows")] public float Padding { get; set; } = 15;
    [Authored("begins at the bottom or at the right")] public bool InvertDirection { get; set; }
    [Authored("seconds that it takes to an entry")] public float scrollDuration { get; set; } = 1;

    /// <summary>Called to fill a row with an entry.</summary>
    public ItemDelegate? ItemCallback { get; set; }

    /// <summary>
    /// The first entry with a row can be -1, since one row is kept ready before the visible area.
    /// </summary>
    int count, childBufferStart, sourceDataIndexStart;
    /// <summary>
    /// Set while the list itself changes the content or position, so that the resulting scroll
    /// events don't reorganise the rows halfway.
    /// </summary>
    bool ignoreScrollChange;
    /// <summary>
    /// Largest window length that rows were built for; it never shrinks.
    /// </summary>
    float previousBuildSize;
    ScrollView? m_ScrollRect;
    RecyclingListViewItem[] childItems = [];

    protected ScrollView scrollRect => m_ScrollRect ??= Object.Get<ScrollView>() ?? throw new InvalidOperationException($"{this} needs a scroll view on its object");

    /// <summary>
    /// A view that scrolls along both axes or neither counts as disabled.
    /// </summary>
    public ScrollDirection Direction => scrollRect.Vertical == scrollRect.Horizontal ? ScrollDirection.Disable
        : scrollRect.Vertical ? ScrollDirection.Vertical : ScrollDirection.Horizontal;

    int Axis => Direction == ScrollDirection.Horizontal ? 0 : 1;
    bool IsOff => Direction == ScrollDirection.Disable;
    float Extent => ChildPrefab.rectTransform.Size[Axis];
    /// <summary>
    /// Distance from the beginning of one row to the beginning of the next.
    /// </summary>
    float Interval => IsOff ? 0 : Padding + Extent;
    float Window => IsOff ? 0 : scrollRect.View.Size[Axis];

    public int Count
    {
        get => count;
        set
        {
            // The same number again fills nothing. If only the data changed, call Refresh.
            if (count == value) return;
            count = value;
            ignoreScrollChange = true;
            UpdateContentSize();
            ignoreScrollChange = false;
            ReorganiseContent(true);
        }
    }

    public float VerticalNormalizedPosition { get => scrollRect.NormalizedAt(1); set => scrollRect.SetNormalizedPosition(value, 1); }

    // --- For the owner

    public virtual void Clear() => Count = 0;

    public virtual void ScrollToIndex(int index)
    {
        if (!IsOff) scrollRect.SetNormalizedPosition(GetScrollNormalizedPosition(index), Axis);
    }

    public void ScrollToIndexWithTween(int index)
    {
        if (IsOff) return;
        float from = scrollRect.NormalizedAt(Axis), to = GetScrollNormalizedPosition(index);
        // Comes before the comparison, so that a scroll under way ends even if the list is already
        // at the wanted place.
        this.StopAll();
        if (from != to) this.Run(Scroll(from, to));
    }

    IEnumerator<Wait> Scroll(float from, float to)
    {
        for (float t = 0; t < scrollDuration; t += Time.Delta)
        {
            float part = t / scrollDuration;
            // Starts and ends gently: after a quarter of the time about 16% of the way is done,
            // after half of it 50%.
            scrollRect.SetNormalizedPosition(from + (to - from) * part * part * (3 - 2 * part), Axis);
            yield return Wait.FrameEnd;
        }
        // The loop ends before part reaches 1, so the exact end is set here. This also covers a
        // duration of 0.
        scrollRect.SetNormalizedPosition(to, Axis);
    }

    /// <summary>The scroll position at which this entry is in the middle, or as close to it as the ends of the list allow.</summary>
    public float GetScrollNormalizedPosition(int index)
    {
        if (IsOff) return -1;
        float rest = scrollRect.Content!.Size[Axis] - Window;
        // With an interval of 100, a window of 400 and a content of 1000, entry 5 has its middle
        // at 550, so the window begins at 350 of a possible 600, which is 0.58. Entries near the
        // ends are clamped, and a content shorter than the window gives 0.
        float place = Math.Clamp((index + 0.5f) * Interval - Window / 2, 0, Math.Max(rest, 0)), part = rest > 0 ? place / rest : 0;
        // Position 1 is the top or the right. A list that begins there counts backwards, so 0.58
        // becomes 0.42.
        return Direction == ScrollDirection.Vertical != InvertDirection ? 1 - part : part;
    }

    /// <summary>
    /// Searches the rows, not the data. T must fit the rows' real type, or the cast throws.
    /// </summary>
    public T? Find<T>(int index) where T : RecyclingListViewItem => (T?)Array.Find(childItems, c => c.CurrentIndex == index);
    public T? Find<T>(Predicate<T> predicate) where T : RecyclingListViewItem => (T?)Array.Find(childItems, c => predicate((T)c));

    /// <summary>Returns null, not an empty list, if there is none.</summary>
    public List<T>? FindAll<T>(Predicate<T> predicate) where T : RecyclingListViewItem =>
        childItems.Cast<T>().Where(c => predicate(c)).ToList() is { Count: > 0 } found ? found : null;

    // --- Rows

    int WrapChildIndex(int i) => (i % childItems.Length + childItems.Length) % childItems.Length;

    /// <summary>Creates the rows that the visible area needs. Returns true if there were too few before.</summary>
    protected virtual bool CheckChildItems()
    {
        float extent = Math.Max(Window, previousBuildSize);
        // Existing rows are enough as long as the window hasn't grown.
        if (childItems.Length > 0 && extent <= previousBuildSize) return false;
        // A window of 430 with an interval of 100 gives 4.8, rounded to 5, and with one spare row
        // at each end 7.
        int before = childItems.Length, wanted = (int)MathF.Round(extent / Interval + 0.5f) + 2 * aboveBelow;
        if (wanted > before) Array.Resize(ref childItems, wanted);
        for (int i = before; i < childItems.Length; i++)
        {
            childItems[i] = ChildPrefab.Object.Copy(scrollRect.Content!.Object).Get<RecyclingListViewItem>()!;
            Hang(childItems[i].rectTransform);
        }
        // A longer array breaks the ring's order. All rows are hidden here, and the result true
        // makes ReorganiseContent fill them from slot 0.
        DisableAllChildren();
        previousBuildSize = extent;
        return true;
    }

    /// <summary>Anchors a row at the end of the content where the list begins.</summary>
    void Hang(Rect row)
    {
        // 1 for a list from the top or from the right, otherwise 0. UpdateChild measures its
        // positions from this end.
        float end = Direction == ScrollDirection.Vertical != InvertDirection ? 1 : 0;
        var (low, high, pivot) = (row.AnchorLow, row.AnchorHigh, row.Pivot);
        low[Axis] = high[Axis] = pivot[Axis] = end;
        (row.AnchorLow, row.AnchorHigh, row.Pivot) = (low, high, pivot);
    }

    protected override void OnEnabled()
    {
        scrollRect.Changed.Add(OnScrollChanged);
        ignoreScrollChange = false;
    }

    protected override void OnDisabled() => scrollRect.Changed.Remove(OnScrollChanged);

    protected virtual void OnScrollChanged(Vector2 position)
    {
        if (!ignoreScrollChange) ReorganiseContent(false);
    }

    protected virtual void ReorganiseContent(bool clearContents)
    {
        if (clearContents)
        {
            // Remaining speed would carry the list away from its start again.
            scrollRect.StopMovement();
            if (IsOff) return;
            ignoreScrollChange = true;
            scrollRect.SetNormalizedPosition(Direction == ScrollDirection.Vertical != InvertDirection ? 1 : 0, Axis);
            ignoreScrollChange = false;
        }
        if (IsOff) return;
        bool built = CheckChildItems();
        var (before, behind) = scrollRect.Beyond(Axis);
        // If 250 units are scrolled past and the interval is 100, entry 2 is the first in sight
        // and first is 1, because of the spare row. At the very start it is -1, and UpdateChild
        // hides that row.
        int first = (int)((InvertDirection ? behind : before) / Interval) - aboveBelow, moved = first - sourceDataIndexStart, length = childItems.Length;
        // After a jump of at least the ring's length no row can keep its entry, so all are filled
        // anew.
        if (built || clearContents || Math.Abs(moved) >= length)
        {
            (childBufferStart, sourceDataIndexStart) = (0, first);
            for (int i = 0; i < length; i++) UpdateChild(childItems[i], first + i);
            return;
        }
        // Rows that have left the visible area at one end show the entries that appear at the other end.
        for (int i = 0; i < moved; i++) UpdateChild(childItems[WrapChildIndex(childBufferStart + i)], sourceDataIndexStart + length + i);
        // Scrolling back: with 7 rows, slot 0 at entry 5 and moved -2, slots 6 and 5 get entries 4
        // and 3. The ring then begins at slot 5 with entry 3.
        for (int i = -1; i >= moved; i--) UpdateChild(childItems[WrapChildIndex(childBufferStart + i)], sourceDataIndexStart + i);
        (childBufferStart, sourceDataIndexStart) = (WrapChildIndex(childBufferStart + moved), first);
    }

    protected virtual void UpdateChild(RecyclingListViewItem child, int row)
    {
        // Spare rows beyond either end of the data have no entry and are hidden.
        if (row < 0 || row >= count)
        {
            child.Object.Active = false;
            return;
        }
        if (ItemCallback == null)
        {
            Log.Error($"RecyclingListView is missing an ItemCallback, cannot function : {this}");
            return;
        }
        // Row 3 at an interval of 100 lies 300 units from the beginning: downwards or to the
        // right, or the opposite way if the direction is inverted.
        float way = Interval * row * (InvertDirection ? -1 : 1);
        child.rectTransform.Position = Axis == 0 ? new(way, 0) : new(0, -way);
        // Comes before the callback, which can therefore read the row's list and index.
        child.NotifyCurrentAssignment(this, row);
        ItemCallback(child, row);
        // Shown last, when the row already has its new content.
        child.Object.Active = true;
    }

    protected virtual void UpdateContentSize()
    {
        if (IsOff || scrollRect.Content is not { } content) return;
        // Padding lies only between rows: 10 rows of 85 with 15 between them need 985. Max keeps
        // an empty list at 0 instead of -15.
        float length = Extent * count + Padding * Math.Max(count - 1, 0);
        if (Axis == 0) content.Width = length;
        else content.Height = length;
    }

    protected virtual void DisableAllChildren()
    {
        foreach (var child in childItems) child.Object.Active = false;
    }

    public float HorizontalNormalizedPosition { get => scrollRect.NormalizedAt(0); set => scrollRect.SetNormalizedPosition(value, 0); }

    /// <summary>Goes back to the start and fills every row again.</summary>
    public virtual void Refresh() => ReorganiseContent(true);

    /// <summary>Fills the rows of these entries again, as far as they have rows.</summary>
    public virtual void Refresh(int rowStart, int count)
    {
        // If 7 rows stand for entries 4 to 10, Refresh(8, 10) fills only 8, 9 and 10.
        int last = Math.Min(rowStart + count, sourceDataIndexStart + childItems.Length);
        for (int row = Math.Max(rowStart, sourceDataIndexStart); row < last; row++) UpdateChild(childItems[WrapChildIndex(row + childBufferStart - sourceDataIndexStart)], row);
    }

    public virtual void Refresh(RecyclingListViewItem item)
    {
        // Walks the ring in entry order to find which entry the row stands for. A row of another
        // list matches nothing.
        for (int i = 0; i < childItems.Length; i++)
            if (childItems[WrapChildIndex(childBufferStart + i)] == item) UpdateChild(item, sourceDataIndexStart + i);
    }
}

/// <summary>
/// A row knows its list and the entry it shows at the moment. The list writes both before each
/// fill, and since rows are reused, CurrentIndex changes while scrolling; don't keep a row as a
/// handle for an entry.
/// </summary>
[Authored("a row of a RecyclingListView")]
public class RecyclingListViewItem : Component
{
    public RecyclingListView? ParentList { get; private set; }
    public int CurrentIndex { get; private set; }
    public Rect rectTransform => Object.MakeRect();

    public void NotifyCurrentAssignment(RecyclingListView list, int index) => (ParentList, CurrentIndex) = (list, index);
}
