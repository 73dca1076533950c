using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Unit;

/// <summary>A ring of pages that stand in the screen's template, with a dot for each of them if it likes.</summary>
[Authored("a ring of the pages in its template")]
public sealed class InfinityScrollTrigger : CarouselUI
{
    UnitPaginationUI[] paginations = [];
    SceneObject[] pages = [];
    bool isInit;

    [Authored("turns by itself")] public bool useAnimation { get; set; }
    [Authored("fingers don't move it")] bool dragLock = false;
    [Authored("shows a dot for each page")] public bool usePagination { get; set; }
    [Authored("the pattern of the row of dots")] SceneObject? paginationParentUI = null;
    [Authored("where the dots stand")] SceneObject? paginationPivot = null;

    /// <summary>Hears the number of the page that has come.</summary>
    public Action<int>? onChangeItem { get; set; }
    public int count { get; private set; }
    public int viewItemCount => uiSnap?.ItemsVisibleAtOnce ?? 0;
    protected override bool Turns { get => useAnimation; set => useAnimation = value; }

    protected override void OnStart() => Init();

    public override void Init()
    {
        if (isInit || Ring is not { } ring) return;
        isInit = true;
        pages = [.. ring.Object.Children];
        for (int i = 0; i < pages.Length; i++) pages[i].GetOrAdd<UnitLoopScrollItem>().Apply(i);
        count = pages.Length;
        Apply();
    }

    public void Apply()
    {
        ClearPages();
        if (usePagination && paginationParentUI != null)
        {
            var dots = paginationParentUI.Copy(paginationPivot);
            dots.Name = "PaginationParentUI";
            dots.Get<PaginationParentUI>()?.Apply(pages.Length);
            paginations = [.. dots.GetAllBelow<UnitPaginationUI>()];
            for (int i = 0; i < paginations.Length; i++) paginations[i].SetSelect(i == 0);
        }
        Begin(dragLock);
        if (uiSnap != null) GetCenterIndex(uiSnap.Page);
    }

    public void ClearPages()
    {
        UIUtil.DestroyChildren(paginationPivot);
        paginations = [];
    }

    // --- Pages

    public void CenterTo(int index) => uiSnap?.Center(index);

    /// <summary>To the first page. At once also puts the pages back into their order.</summary>
    public void ResetPage(bool immediate)
    {
        if (immediate)
        {
            foreach (var page in pages)
                if (page.IsAlive) page.Index = int.MaxValue;
            if (Ring is { } ring) ring.Position = default;
            Begin(dragLock);
        }
        else uiSnap?.ResetPage();
    }

    public void ChangeIndex(int index)
    {
        uiSnap?.Stop();
        uiLoopScroll?.ChangeIndex(index);
    }

    /// <summary>One more page at the end.</summary>
    public void Add(SceneObject page)
    {
        if (Ring is not { } ring) return;
        page.SetParent(ring.Object, keepWorldPlace: false);
        page.GetOrAdd<UnitLoopScrollItem>().Apply(count++);
        pages = [.. pages, page];
        Apply();
    }

    /// <summary>Pages were added or taken away in the ring itself.</summary>
    public void RefreshChild()
    {
        if (Ring is not { } ring) return;
        isInit = false;
        ring.Position = default;
        Init();
    }

    public List<T> GetChildren<T>() where T : class => Ring?.Object.GetAllBelow<T>() ?? [];

    // --- Things beyond the window

    /// <summary>Has a page ready beyond the end at which the ring stands.</summary>
    public void ForceUpdateCanvas()
    {
        if (uiLoopScroll?.IsLastItem() == true) ForceMoveNextScreen();
        else if (uiLoopScroll?.IsFirstItem() == true) ForceMovePrevScreen();
    }

    public void ForceMoveNextScreen() => uiLoopScroll?.ForceUpdateNextItem();
    public void ForceMovePrevScreen() => uiLoopScroll?.ForceUpdatePrevItem();

    public override void OnChangingPage(int page) => GetCenterIndex(page);

    public override void OnChangedPage(int page)
    {
        if (GetCenterIndex(page) is >= 0 and var index) onChangeItem?.Invoke(index);
    }
}
