/*
 * Reveals the received items page by page, one icon after another. Apply resets the counters,
 * ProcessItemAppear prepares a page, and DoAppearNextItem adds an icon after each delay until the
 * page is full. Each icon reports the end of its effect to CheckFxEnd, which allows taps once the
 * page is complete; OnClickScreen then turns the page or closes. The item counters run on across
 * pages, so they are compared with a running total and not with a page size.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// Shows the result of a combination. The new card is on the first page, and everything else follows with five items on
/// each page.
/// </summary>
[Authored("what a combination gave")]
public sealed class PlayerCombineResultBoxUI : BoxUI
{
    const int PageSize = 5;

    /// <summary>The size of the new card, which is shown alone, and that of the other items.</summary>
    const float Alone = 1.2f, AmongOthers = 0.95f;

    [Authored] Label? label_Title = null;
    [Authored] Label? label_Page = null;
    [Authored] Label? label_OKBtn = null;
    [Authored("invites the next tap")] Label? label_NextPage = null;
    [Authored("closes it after the last page")] SceneObject? atlas_OK = null;
    [Authored("holds what came out")] SceneObject goRoot = null!;
    [Authored("seconds before the first thing; each one comes a little sooner")] float delay_FX = 0.1f;
    [Authored] float delay_FX_ReduceTick = 0.025f;
    [Authored] float delay_FX_Min = 0.025f;

    readonly List<ItemPackageIconUI> lstConts = [];
    List<PackageContentInfo> lstInfo = [];
    GameObjectPool goPool = null!;
    int currPageIdx, viewTotalCount, itemFXIndex, viewCurrCount;
    float calc_FX_Delay;
    bool isCanExit, bUserInteractable;

    /// <summary>
    /// The first page takes one item and the rest is rounded up to full pages: 1 item gives 1 page,
    /// 6 give 1 + 9 / 5 = 2, and 7 give 1 + 10 / 5 = 3.
    /// </summary>
    int totalPageCount => 1 + (lstInfo.Count - 1 + PageSize - 1) / PageSize;

    public static PlayerCombineResultBoxUI? Open(List<PackageContentInfo> contents)
    {
        var box = MainUI.ActiveUI<PlayerCombineResultBoxUI>(eUIRootType.Overlay, UI.PlayerCombineResultBoxUI, new UIResc("PlayerCombineUI", "PlayerCombineResultBoxUI"), 970);
        box?.Apply(contents);
        return box;
    }

    public override void Init()
    {
        goPool = GameObjectPool.MakeComponent(Object, new UIResc("Common", "Item/ItemPackageIconUI").GetObject(), PageSize, PageSize);
        UIUtil.SetText(label_OKBtn, TextId.ReceiveOK);
    }

    public override void Clear()
    {
        ClearPool();
        lstInfo = [];
    }

    public void Apply(List<PackageContentInfo> contents)
    {
        lstInfo = contents;
        (currPageIdx, itemFXIndex, viewCurrCount, isCanExit, calc_FX_Delay) = (0, 0, 0, false, delay_FX);
        ProcessItemAppear();
    }

    void ClearPool()
    {
        foreach (var shown in lstConts) goPool.Push(shown.Object);
        lstConts.Clear();
    }

    public void ProcessItemAppear()
    {
        ClearPool();
        // Taps stay off until CheckFxEnd, or a page could be turned while its icons are still to
        // come.
        SetActiveButtonAtlas(false);
        SetEnableNextPage(false);
        UIUtil.SetText(label_Title, currPageIdx == 0 ? TextId.CombineReward : TextId.ExtraRewards);
        UIUtil.SetText(label_Page, $"{currPageIdx + 1}/{totalPageCount}");
        goRoot.LocalScale = new Vector3(currPageIdx == 0 ? Alone : AmongOthers);
        // The number of items shown up to the end of this page: 1, then 6, then 11, but no more
        // than there are. With 8 items the second page ends at 6 and the third at 8.
        viewTotalCount = Math.Min(lstInfo.Count, PageSize * currPageIdx + 1);
        DoAppearNextItem();
    }

    void DoAppearNextItem()
    {
        if (itemFXIndex >= viewTotalCount) return;
        // With the default values the waits are 0.075, 0.05 and 0.025, and then stay at 0.025.
        // Later pages go on at the speed reached.
        calc_FX_Delay = Math.Max(calc_FX_Delay - delay_FX_ReduceTick, delay_FX_Min);
        this.After(calc_FX_Delay, nameof(DoAppearNextItem), () =>
        {
            if (goPool.AddChild<ItemPackageIconUI>(goRoot) is not { } icon) return;
            icon.Init();
            // Set before Apply starts the effect, so that its end is counted.
            icon.onEndFx = CheckFxEnd;
            icon.Apply(lstInfo[itemFXIndex++], isSkip: false);
            lstConts.Add(icon);
            DoAppearNextItem();
        });
    }

    public void CheckFxEnd()
    {
        // Only the last effect of a page gets past this. With 8 items these are the first, the
        // sixth and the eighth.
        if (++viewCurrCount != viewTotalCount) return;
        isCanExit = currPageIdx + 1 >= totalPageCount;
        UIUtil.SetText(label_NextPage, isCanExit ? TextId.TouchToContinue : TextId.TouchForTheNextPage);
        SetActiveButtonAtlas(isCanExit);
        SetEnableNextPage(true);
    }

    void SetEnableNextPage(bool active)
    {
        bUserInteractable = active;
        UIUtil.SetActive(label_NextPage, active);
    }

    void SetActiveButtonAtlas(bool active) => UIUtil.SetActive(atlas_OK, active);

    [Authored]
    public void OnClickScreen()
    {
        if (!bUserInteractable) return;
        if (isCanExit) SetActive(false);
        else
        {
            currPageIdx++;
            ProcessItemAppear();
        }
    }

    public override void OnClose()
    {
        // Closing is refused until the last page is complete, so no item is passed over unseen.
        if (bUserInteractable && isCanExit) base.OnClose();
    }
}
