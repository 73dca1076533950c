/*
 * Drives an endless carousel through a LoopScrollRect, which moves items from one end to the
 * other, and a PageSnap, which brings one of them to rest as the page. A derived class numbers its
 * items first and then calls Begin, which subscribes to drags and page changes and shows the start
 * page. From then on the frame step collects time and asks the snap for the next page. The snap
 * reports places among siblings, which change as the ring turns, so GetCenterIndex translates them
 * into the items' own numbers.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Unit;

/// <summary>Base class of the carousels: pages in an endless ring that moves on by itself while the player isn't dragging it.</summary>
public abstract partial class CarouselUI : UIBase, IFrame
{
    float deltaTime;
    bool isStop;

    [Authored("seconds until it turns by itself")] public float animationTime { get; set; } = 2;
    [Authored("the ring; the first one here unless it is named")] protected LoopScrollRect? uiLoopScroll = null;
    [Authored("what lets it rest at whole pages")] protected PageSnap? uiSnap = null;

    /// <summary>The item that is shown as the current page.</summary>
    public SceneObject? centerObject { get; private set; }

    protected abstract bool Turns { get; set; }
    protected Rect? Ring => uiLoopScroll?.Content;

    protected override void OnCreated()
    {
        uiLoopScroll ??= Object.GetBelow<LoopScrollRect>();
        uiSnap ??= Object.GetBelow<PageSnap>();
    }

    /// <summary>Called when the ring has its items: subscribes to the ring's events and goes to the first page.</summary>
    protected void Begin(bool dragLock)
    {
        deltaTime = 0;
        if (uiLoopScroll == null) return;
        uiLoopScroll.Initialize();
        // Begin runs again whenever the items are set up, so old handlers go first; otherwise one
        // drag would be handled twice. Listeners that other code added here are lost too.
        uiLoopScroll.onDragBegin.RemoveAll();
        uiLoopScroll.onDragEnd.RemoveAll();
        uiLoopScroll.onDragBegin.Add(OnBeginDrag);
        uiLoopScroll.onDragEnd.Add(OnEndDrag);
        uiLoopScroll.dragLock = dragLock;
        uiLoopScroll.UpdateItem();
        if (uiSnap == null) return;
        uiSnap.Changing.RemoveAll();
        uiSnap.Changed.RemoveAll();
        uiSnap.Changing.Add(OnChangingPage);
        uiSnap.Changed.Add(OnChangedPage);
        // Sorts the ring by scrollIndex, so the items need their numbers by now. It raises no
        // event, so callers read the snap's Page afterwards.
        uiSnap.ResetPage();
    }

    /// <summary>Returns the number of the item at this position in the ring, or -1 if there is none.</summary>
    public int GetCenterIndex(int page)
    {
        // The cast also rejects negative pages. When a ring of 0, 1, 2 has turned once, its order
        // is 1, 2, 0, so page 2 gives number 0. An item without a number gives -1 but still
        // becomes centerObject.
        if (Ring is not { } ring || (uint)page >= (uint)ring.Object.Children.Count) return -1;
        centerObject = ring.Object.Children[page];
        return centerObject.Get<UnitLoopScrollItem>()?.scrollIndex ?? -1;
    }

    public void NextScreen()
    {
        if (Ring is { Object.Children.Count: > 1 }) uiSnap?.NextScreen();
    }

    public abstract void OnChangingPage(int page);
    public abstract void OnChangedPage(int page);
    public void OnBeginDrag() => (isStop, deltaTime) = (true, 0);
    public void OnEndDrag() => (isStop, deltaTime) = (false, 0);

    void IFrame.Frame()
    {
        // Time counts only while turning is on and no drag is running. With animationTime 2 and
        // frames of 0.5 seconds, the fourth frame turns the ring.
        if (!Turns || isStop || (deltaTime += Time.Delta) < animationTime) return;
        deltaTime = 0;
        NextScreen();
    }
}

/// <summary>A carousel filled by code. It reports the number of the item that becomes the current page.</summary>
[Authored("a ring of pages that code fills")]
public sealed partial class UnitLoopScrollUI : CarouselUI
{
    bool mInit;

    [Authored("makes the things; without it those in the ring are taken")] UnitScrollRectUI? unitScroll = null;
    [Authored("turns by itself")] public bool isAnimation { get; set; } = true;
    [Authored("a move to this one begins")] public readonly Signal<int> onChangingItem = new();
    [Authored("this one has come")] public readonly Signal<int> onChangeItem = new();

    protected override bool Turns { get => isAnimation; set => isAnimation = value; }
    public int itemCount => unitScroll?.count ?? 0;
    public int viewCount => uiSnap?.ItemsVisibleAtOnce ?? 0;

    /// <summary>
    /// With unitScroll, the old items are removed and count new ones made; without it, count is
    /// ignored and the ring's own children are numbered by their place.
    /// </summary>
    public List<UnitLoopScrollItem?> Apply(int count, bool dragLock = false, bool activeInvoke = false)
    {
        var items = new List<UnitLoopScrollItem?>();
        if (unitScroll != null)
        {
            if (!mInit) unitScroll.Init();
            unitScroll.RemoveAll();
            for (int i = 0; i < count; i++) Take(unitScroll.AddItem<UnitLoopScrollItem>(), i);
            // A single item can't be scrolled.
            unitScroll.SetEnable(count > 1);
        }
        else if (Ring is { } ring)
            for (int i = 0; i < ring.Object.Children.Count; i++)
                if (ring.Object.Children[i].Get<UnitLoopScrollItem>() is { } item) Take(item, i);
        if (Ring is { } content) content.Position = default;
        Begin(dragLock);
        int centre = Math.Max(uiSnap == null ? 0 : GetCenterIndex(uiSnap.Page), 0);
        mInit = true;
        if (activeInvoke)
        {
            // Going to the start page raised no event, so listeners are told about it here.
            onChangingItem.Invoke(centre);
            onChangeItem.Invoke(centre);
        }
        return items;

        void Take(UnitLoopScrollItem? item, int index)
        {
            items.Add(item);
            item?.Apply(index);
        }
    }

    public override void OnChangingPage(int page) => Tell(onChangingItem, page);
    public override void OnChangedPage(int page) => Tell(onChangeItem, page);

    void Tell(Signal<int> signal, int page)
    {
        // centerObject is already updated when the listeners run.
        if (GetCenterIndex(page) is >= 0 and var index) signal.Invoke(index);
    }
}
