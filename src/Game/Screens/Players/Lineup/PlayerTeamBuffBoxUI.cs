/*
 * Shows the finished team buffs that can go into one place of a roster, and reports the player's
 * choice. Open activates the box and applies the place and the roster; Refresh then redraws the
 * current buff, clears the choice and collects the candidates in lstBuff. RefreshFilter sorts that
 * list, copies the buffs that pass the filter into lstShown and redraws the items. A touch on an
 * item comes back to OnClickBuff, which sets selectBuff, and the equip button reports that buff
 * with the index of the place.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.TeamBuff;

namespace Ballclub;

/// <summary>Lets the player choose a finished buff for a place in the roster. The window that opens this one sends the request.</summary>
[Authored("the buff for a place of the roster")]
public sealed class PlayerTeamBuffBoxUI : BoxUI
{
    [Authored("what the place has now")] SceneObject? equipBuffGroup = null;
    [Authored] Unit.UnitBuffUI? uiEquipBuff = null;
    [Authored] Label? label_EquipBuffDesc = null;
    [Authored] Label? label_EquipBuffStat = null;
    [Authored("nothing is chosen yet")] SceneObject? openGroup = null;
    [Authored] Label? label_OpenDesc = null;
    [Authored("what it would have")] SceneObject? selectBuffGroup = null;
    [Authored] Unit.UnitBuffUI? uiSelectBuff = null;
    [Authored] Label? label_selectBuffDesc = null;
    [Authored] Label? label_selectBuffStat = null;
    [Authored] Unit.UnitScrollRectUI go_Item = null!;
    [Authored] Button? button_Equip = null;
    [Authored] PlayerFilterUI uiSort = null!;
    [Authored] PlayerFilterUI uiFilter = null!;

    /// <summary>The buffs that are possible here, in the chosen order, and those of them that pass the filter.</summary>
    readonly List<TeamBuffData> lstBuff = [], lstShown = [];
    Roster.TeamBuffSlotInfo? slotInfo;
    Roster? roster;
    TeamBuffData? selectBuff;
    SortType sortType;
    FilterType filterType;

    /// <summary>Called with the number of the place and the buff.</summary>
    public Action<int, int>? onClickEquip { get; set; }
    public Action<int>? onClickRelease { get; set; }

    static PlayerTeamBuffBoxUI? current => MainUI.GetUI<PlayerTeamBuffBoxUI>(UI.PlayerTeamBuffBoxUI);

    public static PlayerTeamBuffBoxUI? Open(Roster.TeamBuffSlotInfo slot, Roster roster)
    {
        var box = MainUI.ActiveUI<PlayerTeamBuffBoxUI>(eUIRootType.Overlay, UI.PlayerTeamBuffBoxUI, new UIResc("PlayerManagement", "PlayerTeamBuffBoxUI"), 930);
        box?.Apply(slot, roster);
        return box;
    }

    public static void Close() => current?.SetActive(false);
    /// <summary>
    /// For use after the roster's buffs have changed: the stored place and roster are read again,
    /// while sort and filter stay as chosen.
    /// </summary>
    public static void OnRefresh() => current?.Refresh();

    public override void Init()
    {
        go_Item.Init();
        uiSort.Init();
        uiSort.onClickItem = type =>
        {
            // The picker gives a plain number, so the entries must follow the order of the enum.
            // The candidates stay the same, so sorting and filtering again is enough.
            sortType = (SortType)type;
            RefreshFilter();
        };
        uiFilter.Init();
        uiFilter.onClickItem = type =>
        {
            filterType = (FilterType)type;
            RefreshFilter();
        };
    }

    public void Apply(Roster.TeamBuffSlotInfo slot, Roster roster)
    {
        (slotInfo, this.roster) = (slot, roster);
        (sortType, filterType) = (SortType.RatingDesc, FilterType.All);
        // Max serves as the number of entries, and the method passed last turns each entry into
        // its name.
        uiSort.Apply(TeamBuff.Utility.GetTeamBuffSortName(sortType), (int)SortType.Max, TeamBuff.Utility.GetTeamBuffSortName);
        uiFilter.Apply(TeamBuff.Utility.GetTeamBuffFilterName(filterType), (int)FilterType.Max, TeamBuff.Utility.GetTeamBuffFilterName);
        Refresh();
    }

    public void Refresh()
    {
        // Guards OnRefresh, which can reach a box that has had no Apply yet; the methods below
        // rely on slotInfo being set.
        if (slotInfo == null || roster == null) return;
        SetEquipBuff();
        // The choice is dropped before the list is rebuilt, because the buff may no longer be
        // among the candidates.
        SetSelectBuff(null);
        lstBuff.Clear();
        // A buff that is already in another place of the roster can't be used twice.
        foreach (var buff in TeamBuffManager.Inst.GetTeamBuffBaseList(BuffState.Complete))
            if (buff.buffTID == slotInfo.teamBuffTID || roster.teamBuffs.GetTeamBuffByTID(buff.buffTID) == null) lstBuff.Add(buff.buffData);
        RefreshFilter();
    }

    void SetEquipBuff()
    {
        bool isEquip = slotInfo!.isEquip;
        UIUtil.SetActive(equipBuffGroup, isEquip);
        UIUtil.SetText(label_OpenDesc, isEquip ? TextId.BuffInThisSlot : TextId.ChooseABuffForThisSlot);
        // If the place is empty or its buff isn't found, the texts of the current buff are left
        // unchanged.
        if (!isEquip || TeamBuff.Utility.FindTeamBuff(slotInfo.teamBuffTID) is not { } buff) return;
        uiEquipBuff?.Apply(buff);
        UIUtil.SetText(label_EquipBuffDesc, buff.descTID);
        UIUtil.SetText(label_EquipBuffStat, TeamBuffSlotItemUI.StatText(buff, ", "));
    }

    /// <summary>
    /// Keeps the panel, the hint and the equip button in step with selectBuff, so change the field
    /// through here. Null brings back the hint and disables the button.
    /// </summary>
    void SetSelectBuff(TeamBuffData? buff)
    {
        selectBuff = buff;
        UIUtil.SetActive(openGroup, buff == null);
        UIUtil.SetActive(selectBuffGroup, buff != null);
        UIUtil.SetButtonEnabled(button_Equip, buff != null);
        if (buff == null) return;
        uiSelectBuff?.Apply(buff);
        UIUtil.SetText(label_selectBuffDesc, buff.descTID);
        UIUtil.SetText(label_selectBuffStat, TeamBuffSlotItemUI.StatText(buff, ", "));
    }

    // --- The list

    void RefreshFilter()
    {
        // Sorts lstBuff in place, and lstShown takes over its order. A sort type without a
        // comparison leaves the order as it was. List.Sort isn't stable, so buffs that compare as
        // equal may change places.
        if (OrderOf(sortType) is { } order) lstBuff.Sort(order);
        lstShown.Clear();
        // The filter is compared with the group by number, so apart from All the values of
        // FilterType must equal those of GroupType. selectBuff isn't touched: a chosen buff stays
        // in the panel even when the filter hides its item.
        foreach (var buff in lstBuff)
            if (filterType == FilterType.All || (int)buff.groupType == (int)filterType) lstShown.Add(buff);
        // The set of items may have changed, so the scroll position isn't kept, unlike after a
        // touch on an item.
        ShowItems(stay: false);
    }

    static Comparison<TeamBuffData>? OrderOf(SortType type) => type switch
    {
        SortType.RatingDesc => TeamBuff.Utility.CompareMultiByTeamRatingDesc,
        SortType.RatingAsc => TeamBuff.Utility.CompareMultiByTeamRatingAsc,
        SortType.CardKindDesc => TeamBuff.Utility.CompareMultiByPlayerKindDesc,
        SortType.CardKindAsc => TeamBuff.Utility.CompareMultiByPlayerKindAsc,
        _ => null,
    };

    void ShowItems(bool stay) => go_Item.Show<PlayerTeamBuffItemUI>(lstShown.Count, (item, i) =>
    {
        item.onClickBuff = OnClickBuff;
        // The current buff is recognised by its ID, but the chosen one by comparing the objects,
        // as selectBuff comes from this same list.
        item.Apply(lstShown[i], lstShown[i].buffTID == slotInfo!.teamBuffTID, lstShown[i] == selectBuff);
    }, stay);

    void OnClickBuff(TeamBuffData buff)
    {
        // The buff that the place already has can't be chosen; an earlier choice stays.
        if (buff.buffTID == slotInfo?.teamBuffTID) return;
        SetSelectBuff(buff);
        ShowItems(stay: true);
    }

    // --- Buttons

    [Authored]
    public void OnClickEquip()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        // Only reports the choice and doesn't close the box.
        if (slotInfo != null && selectBuff != null) onClickEquip?.Invoke(slotInfo.index, selectBuff.buffTID);
    }

    [Authored]
    public void OnClickRelease()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (slotInfo != null) onClickRelease?.Invoke(slotInfo.index);
    }
}

[Authored("a finished team buff to choose")]
public sealed partial class PlayerTeamBuffItemUI : UIBase
{
    [Authored] Unit.UnitBuffUI? uiBuff = null;
    [Authored] SceneObject? selectGroup = null;
    [Authored("the place has it")] SceneObject? equip = null;
    [Authored] Label? label_Equip = null;

    TeamBuffData? data;

    public Action<TeamBuffData>? onClickBuff { get; set; }
    /// <summary>
    /// None until Apply has given the item a buff.
    /// </summary>
    public GroupType groupType => data?.groupType ?? GroupType.None;

    public void Apply(TeamBuffData buff, bool isEquip, bool isChosen)
    {
        data = buff;
        uiBuff?.Apply(buff);
        UIUtil.SetActive(equip, isEquip);
        UIUtil.SetText(label_Equip, TextId.UniformInUse);
        UIUtil.SetActive(selectGroup, isChosen);
    }

    [Authored]
    public void OnClickBuff()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (data != null) onClickBuff?.Invoke(data);
    }
}
