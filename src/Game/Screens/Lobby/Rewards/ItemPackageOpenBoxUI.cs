/*
 * Runs a small sequence of states driven by timers and taps. Apply starts the package's animation,
 * and EndOpening, by timer or by tap, starts the first page. ShowNext then adds one item, and
 * calls itself again after a delay until the page is full. Each item reports the end of its effect
 * to CheckFxEnd, and the last one leads to EndPage, which allows the next tap. OnClickScreen reads
 * the flags isOpening, bUserInteractable and isCanExit, in this order, to decide what a tap does.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>
/// Shows the contents of a package one after the other, five on each page. A tap shows the rest of the page at once, then
/// opens the next page, and at the end closes the window.
/// </summary>
[Authored("what comes out of a package")]
public sealed class ItemPackageOpenBoxUI : UIBase
{
    const int PageSize = 5;
    /// <summary>How many seconds before the end of the package's animation the first item appears.</summary>
    const float Overlap = 0.3f;

    /// <summary>The size of a single item, and that of one among others.</summary>
    const float Alone = 1.2f, AmongOthers = 0.95f;

    [Authored] Label? label_Page = null;
    [Authored("invites the next tap")] Label? label_NextPage = null;
    [Authored("holds what came out")] SceneObject goRoot = null!;
    [Authored("the package itself")] ItemIconUI? itemIconUI = null;
    [Authored("the package appears, shakes, bursts and makes room")] UnitTweener? opening = null;
    [Authored("seconds between two things; each one comes a little sooner")] float delay_FX = 0.1f;
    [Authored] float delay_FX_ReduceTick = 0.025f;
    [Authored] float delay_FX_Min = 0.025f;

    readonly List<ItemPackageIconUI> lstConts = [];
    List<PackageContentInfo> lstInfo = [];
    GameObjectPool goPool = null!;
    /// <summary>
    /// These run over the whole package and not over a page: itemFXIndex is the next item to make,
    /// viewCurrCount the number of finished effects, and viewTotalCount the number of items up to
    /// the end of the current page.
    /// </summary>
    int itemFXIndex, currPage, viewTotalCount, viewCurrCount;
    float calc_FX_Delay;
    bool isOpening, isCanExit, bUserInteractable, isSkip;

    /// <summary>
    /// Rounds up, so 11 items give (11 + 4) / 5 = 3 pages. An empty list gives 0.
    /// </summary>
    int totalPage => (lstInfo.Count + PageSize - 1) / PageSize;

    public static ItemPackageOpenBoxUI? Open(List<PackageContentInfo> contents, int itemID)
    {
        var box = MainUI.ActiveUI<ItemPackageOpenBoxUI>(eUIRootType.Overlay, UI.ItemPackageOpenBoxUI, new UIResc("ItemUI", "ItemPackageOpenBoxUI"), 965);
        box?.Apply(contents, itemID);
        return box;
    }

    public override void Init()
    {
        goPool = GameObjectPool.MakeComponent(Object, new UIResc("Common", "Item/ItemPackageIconUI").GetObject(), PageSize, PageSize);
        UIUtil.SetText(label_NextPage, TextId.TouchToContinue);
    }

    public void Apply(List<PackageContentInfo> contents, int itemID)
    {
        // Keeps the caller's list itself and not a copy, so it mustn't change while the window is
        // open.
        lstInfo = contents;
        (isCanExit, itemFXIndex, currPage, viewCurrCount, calc_FX_Delay) = (false, 0, 0, 0, delay_FX);
        UIUtil.SetActive(label_Page, totalPage > 1);
        goRoot.LocalScale = new Vector3(contents.Count == 1 ? Alone : AmongOthers);
        ClearPage();
        // Has to be set before the early exit below, since EndOpening does nothing without it.
        isOpening = true;
        UIUtil.SetActive(itemIconUI, itemID > 0);
        if (itemID > 0) itemIconUI?.Apply(new ItemBase(itemID, 1, 0), ItemIconUI.Type.None, isDisplayCount: true);
        if (itemID < 1 || opening == null)
        {
            EndOpening();
            return;
        }
        AppSound.PlayUISound(UIEffectSound.OpenItem);
        opening.SetBeginState();
        opening.PlayForward();
        // With an animation of 2 seconds the first item appears after 1.7.
        this.After(opening.length - Overlap, nameof(EndOpening), EndOpening);
    }

    void EndOpening()
    {
        // The timer and a tap can both lead here; the flag lets only the first of them start the
        // page.
        if (!isOpening) return;
        isOpening = false;
        AppSound.PlayUISound(UIEffectSound.GetItem);
        ProcessItemAppear();
    }

    void ClearPage()
    {
        // Items go back to the pool before the list forgets them, so that the next page can use
        // them again.
        foreach (var shown in lstConts) goPool.Push(shown.Object);
        lstConts.Clear();
        isSkip = false;
        AllowTap(false);
    }

    void AllowTap(bool value)
    {
        bUserInteractable = value;
        UIUtil.SetActive(label_NextPage, value);
    }

    public void ProcessItemAppear()
    {
        ClearPage();
        UIUtil.SetText(label_Page, $"{currPage + 1}/{totalPage}");
        ShowNext();
    }

    void ShowNext()
    {
        // With 7 items this is 5 on the first page and min(7, 10) = 7 on the second.
        viewTotalCount = Math.Min(lstInfo.Count, (currPage + 1) * PageSize);
        if (itemFXIndex >= viewTotalCount || goPool.AddChild<ItemPackageIconUI>(goRoot) is not { } made)
        {
            // If the page is empty, no effect ends that would let the player go on.
            if (lstConts.Count == 0) EndPage();
            return;
        }
        made.Init();
        // Set before Apply, so that the handler is in place whenever the effect ends.
        made.onEndFx = CheckFxEnd;
        // After a tap isSkip is true, and the items that are still to come get it here; those
        // already made are hurried by OnClickScreen.
        made.Apply(lstInfo[itemFXIndex++], isSkip);
        lstConts.Add(made);
        // With the default values the first item comes at once, and the next ones after 0.075,
        // 0.05, 0.025 and 0.025 seconds. The delay isn't reset between pages, so later pages keep
        // the shortest one.
        calc_FX_Delay = Math.Max(calc_FX_Delay - delay_FX_ReduceTick, delay_FX_Min);
        this.After(calc_FX_Delay, nameof(ShowNext), ShowNext);
    }

    public void CheckFxEnd()
    {
        // The count goes on from page to page: with 7 items the first page ends at 5 and the
        // second at 7.
        if (++viewCurrCount == viewTotalCount) EndPage();
    }

    void EndPage()
    {
        // Pages count from 0, so with 2 pages this is true at currPage 1. An empty package has 0
        // pages and can be closed at once.
        isCanExit = currPage + 1 >= totalPage;
        AllowTap(true);
    }

    [Authored]
    public void OnClickScreen()
    {
        if (isOpening)
        {
            // The timer is cancelled first, as EndOpening is called directly below.
            this.CancelAfter(nameof(EndOpening));
            opening?.Stop();
            opening?.Set(true);
            EndOpening();
        }
        else if (!bUserInteractable)
        {
            isSkip = true;
            foreach (var shown in lstConts) shown.HurryAnimation();
        }
        else if (!isCanExit)
        {
            currPage++;
            ProcessItemAppear();
        }
        else SetActive(false);
    }

    public override bool Shuts()
    {
        // A request to shut counts as a tap, so it goes through the remaining pages before the
        // window closes. The result is true even if the window stays open.
        OnClickScreen();
        return true;
    }
}
