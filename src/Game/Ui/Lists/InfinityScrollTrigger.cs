/*
 * Turns the children already in the ring into numbered pages and can show a row of dots for them.
 * Init does this once, and Apply then rebuilds the dots and restarts the ring through Begin; Add
 * takes the same way for a later page. When a page comes to rest, its own number goes to
 * onChangeItem.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Unit;

/// <summary>A carousel of the pages in the screen's template, optionally with a dot for each page.</summary>
[Authored("a ring of the pages in its template")]
public sealed partial class InfinityScrollTrigger : CarouselUI
{
    UnitPaginationUI[] paginations = [];
    SceneObject[] pages = [];
    bool isInit;

    [Authored("turns by itself")] public bool useAnimation { get; set; }
    [Authored("fingers don't move it")] bool dragLock = false;
    [Authored("shows a dot for each page")] public bool usePagination { get; set; }
    [Authored("the pattern of the row of dots")] SceneObject? paginationParentUI = null;
    [Authored("where the dots stand")] SceneObject? paginationPivot = null;

    /// <summary>Called with the number of the page that is now shown.</summary>
    public Action<int>? onChangeItem { get; set; }
    public int count { get; private set; }
    protected override bool Turns { get => useAnimation; set => useAnimation = value; }

    protected override void OnStart() => Init();

    public override void Init()
    {
        // Without a ring isInit stays false, so a later call can still set up the pages.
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
        // Begin raises no page event, so this call is made only to set centerObject; its result
        // isn't needed.
        if (uiSnap != null) GetCenterIndex(uiSnap.Page);
    }

    public void ClearPages()
    {
        // Destroys whatever stands under the pivot, so nothing but the dots can be kept there.
        UIUtil.DestroyChildren(paginationPivot);
        paginations = [];
    }

    // --- Pages

    /// <summary>Adds a page at the end.</summary>
    public void Add(SceneObject page)
    {
        if (Ring is not { } ring) return;
        page.SetParent(ring.Object, keepWorldPlace: false);
        // The old count is the new number: with three pages this one gets 3 and count becomes 4.
        // Apply then goes back to the start page.
        page.GetOrAdd<UnitLoopScrollItem>().Apply(count++);
        pages = [.. pages, page];
        Apply();
    }

    // --- Page changes

    public override void OnChangingPage(int page) => GetCenterIndex(page);

    public override void OnChangedPage(int page)
    {
        if (GetCenterIndex(page) is >= 0 and var index) onChangeItem?.Invoke(index);
    }
}
