/*
 * Shows a group of team buffs as a set of conditions, together with the effect, price and state of
 * the buff that is selected. Open activates the box, lets Apply fill the condition items from the
 * group, then selects one buff, which fills the title, the texts and the prices. A tap on a
 * condition selects the buff at the same index in the group. The price buttons hand the selected
 * buff to callbacks that the opener sets. BuffPrice is shared with the box for a buff in
 * development.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.TeamBuff;

namespace Ballclub;

/// <summary>
/// Lists a group's buffs, with the effect and price of the selected one. The window that opens this one sends the
/// requests.
/// </summary>
[Authored("a team buff to develop, with its group")]
public sealed class TeamBuffDevelopBoxUI : BoxUI
{
    [Authored] BoxFrameUI uiFrame = null!;
    [Authored] Label? txtConditions = null;
    [Authored] Label? txtEffect = null;
    [Authored] Label? txtDevelop = null;
    [Authored] Label? txtComplete = null;
    [Authored] TeamBuffConditionUI[] uiConditionItems = [];
    [Authored] Label? label_Stat = null;
    [Authored] Label? label_Desc = null;
    [Authored] Label? label_RemainTime = null;
    [Authored] Label? label_Rating = null;
    [Authored("both ways to get it")] SceneObject? buttonGroup = null;
    [Authored] Image? sprite_DevelopCostType = null;
    [Authored] Label? label_Develop = null;
    [Authored] Image? sprite_CompleteCostType = null;
    [Authored] Label? label_Complete = null;
    [Authored("why it can't be developed")] Label? label_Unable = null;

    /// <summary>
    /// The caller's own list, not a copy, so later changes to that list are seen here. The index of
    /// a condition item is also the index into this list.
    /// </summary>
    List<TeamBuffInfo> lstInfo = [];
    /// <summary>
    /// Null until the first selection; until then the price buttons only play their sound.
    /// </summary>
    TeamBuffInfo? selectInfo;

    public Action<TeamBuffInfo>? onClickDevelop { get; set; }
    public Action<TeamBuffInfo>? onClickComplete { get; set; }

    public static TeamBuffDevelopBoxUI? Open(List<TeamBuffInfo> group, TeamBuffInfo info)
    {
        var box = MainUI.ActiveUI<TeamBuffDevelopBoxUI>(eUIRootType.Overlay, UI.TeamBuffDevelopBoxUI, new UIResc("TeamBuff", "TeamBuffDevelopBoxUI"), 940);
        // The box may be null, in which case both steps are skipped and the caller gets null.
        // Apply must come before SetSelect: it switches off the highlight of the items it fills,
        // so the other order would lose the selection.
        box?.Apply(group);
        box?.SetSelect(info);
        return box;
    }

    public static void Close() => MainUI.GetUI<TeamBuffDevelopBoxUI>(UI.TeamBuffDevelopBoxUI)?.SetActive(false);

    public override void Init()
    {
        UIUtil.SetText(txtConditions, TextId.Conditions);
        UIUtil.SetText(txtEffect, TextId.BuffEffect);
        UIUtil.SetText(txtDevelop, TextId.BuffDevelop);
        UIUtil.SetText(txtComplete, TextId.BuffFinishNow);
    }

    public void Apply(List<TeamBuffInfo> group)
    {
        lstInfo = group;
        // Items past the end of the group get null and hide themselves. With 5 items and 3 buffs,
        // items 3 and 4 disappear. Buffs beyond the last item have no condition to tap.
        for (int i = 0; i < uiConditionItems.Length; i++) uiConditionItems[i].Apply(group.ElementAtOrDefault(i));
    }

    public void SetSelect(int index)
    {
        // An index outside the group is ignored and the old selection stays.
        if (lstInfo.ElementAtOrDefault(index) is { } info) SetSelect(info);
    }

    void SetSelect(TeamBuffInfo info)
    {
        selectInfo = info;
        var row = info.buffData;
        uiFrame.SetTitle(Manage.Utility.GetStringFormat(row.nameTID, row.conditionValue));
        UIUtil.SetText(label_Stat, TeamBuffSlotItemUI.StatText(row, ", "));
        UIUtil.SetText(label_Desc, row.descTID);
        UIUtil.SetText(label_RemainTime, Manage.Utility.ToTimeString(info.upgradeRemainTime));
        UIUtil.SetText(label_Rating, TextId.TeamRatingPlusNPlayerRating, row.TRating, row.PRating);
        // The buttons need the state Possible, and the text for "unable" needs Complete or None. A
        // buff in Progress therefore shows neither.
        UIUtil.SetActive(buttonGroup, info.state == BuffState.Possible);
        BuffPrice.Show(sprite_DevelopCostType, label_Develop, TextId.DevelopPrices, row.upgradeCostType, row.upgradeCostValue);
        // The price for finishing comes from the info, while its currency and the whole
        // development price come from the table row.
        BuffPrice.Show(sprite_CompleteCostType, label_Complete, TextId.CompletePrices, row.completeCostType, info.completeCostValue);
        UIUtil.SetActive(label_Unable, info.state is BuffState.Complete or BuffState.None);
        // The text is also set while the label is hidden; for Possible and Progress it is simply
        // not seen.
        UIUtil.SetText(label_Unable, info.state == BuffState.Complete ? TextId.ThisBuffIsComplete : TextId.CompleteTheBuffBeforeItFirst);
        // Items without a buff have the id 0 and are skipped. The others compare ids, so the
        // previous highlight goes off in the same pass.
        foreach (var item in uiConditionItems)
            if (item.buffTID > 0) item.SetSelect(item.buffTID == info.buffTID);
    }

    // --- Buttons

    [Authored]
    public void OnClickCondition(int index)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        SetSelect(index);
    }

    [Authored]
    public void OnClickDevelop()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (selectInfo != null) onClickDevelop?.Invoke(selectInfo);
    }

    [Authored]
    public void OnClickComplete()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (selectInfo != null) onClickComplete?.Invoke(selectInfo);
    }
}

/// <summary>A buff of the group, shown with its condition.</summary>
[Authored("a team buff of a group")]
public sealed class TeamBuffConditionUI : UIBase
{
    /// <summary>
    /// The plain colour is for Possible and Progress. Complete and None share the other one, and
    /// the mark tells those two apart.
    /// </summary>
    const int Reached = ColourId.Plain, Other = ColourId.Off;

    [Authored] Label? label_Condition = null;
    [Authored] SceneObject? selectGroup = null;
    [Authored] SceneObject? completeMark = null;

    public TeamBuffInfo? info { get; private set; }
    /// <summary>
    /// 0 stands for an item without a buff; SetSelect of the box relies on this.
    /// </summary>
    public int buffTID => info?.buffTID ?? 0;

    public void Apply(TeamBuffInfo? info)
    {
        this.info = info;
        SetActive(info != null);
        if (info == null) return;
        // Items are filled again for another group, so an old highlight has to go first.
        SetSelect(false);
        UIUtil.SetActive(completeMark, info.state == BuffState.Complete);
        UIUtil.SetText(label_Condition, TextId.NOrMorePlayers, info.conditionValue);
        UIUtil.SetColor(label_Condition, info.state is BuffState.Complete or BuffState.None ? Other : Reached);
    }

    public void SetSelect(bool value) => UIUtil.SetActive(selectGroup, value);
}

static class BuffPrice
{
    /// <param name="texts">Two texts: one if the player doesn't have enough money, and one if he does.</param>
    public static void Show(Image? icon, Label? label, ReadOnlySpan<int> texts, int costType, int cost)
    {
        UIUtil.SetMoneyIcon(icon, costType);
        // The order of the texts matters: index 0 is for too little money, index 1 for enough. If
        // the player can pay a cost of 500, texts[1] is shown with 500 as its amount.
        UIUtil.SetText(label, texts[Manage.Utility.CheckUserMoney(costType, cost) ? 1 : 0], Manage.Utility.GetMoneyText(cost));
    }
}
