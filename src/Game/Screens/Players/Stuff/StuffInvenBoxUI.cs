/*
 * Lists the club's equipment under a grade filter and a kind filter, and opens a tooltip for a
 * piece that is pressed. Enter resets the filters and the selection and shows the page; Apply and
 * Adjust take over the window's InvenInfo, which holds both, and list the pieces again. Changes go
 * through SetScrollList, which filters anew and has Fill set up the cells. A cell runs its own
 * tooltip and reports to the page through two callbacks, but opens the box for dismantling itself.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Stuff;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The page of the equipment window with all pieces that the club has.</summary>
[Authored("all equipment that is held")]
public sealed class StuffInvenBoxUI : UIBase, IState, IStuffAdjust
{
    [Authored] UnitScrollRectUI unitScroll = null!;
    [Authored("grade and kind")] PlayerFilterUI[] uiFilters = [];
    [Authored] Label? label_Empty = null;

    InvenInfo invenInfo = new();
    List<StuffBase> lstStuff = [];

    public Action? onEnter { get; set; }
    /// <summary>Closes the window. With true, it opens on the same page the next time.</summary>
    public Action<bool>? onClose { get; set; }

    public override void Init()
    {
        unitScroll.Init();
        UIUtil.SetText(label_Empty, TextId.YouHaveNoEquipment);
        for (int i = 0; i < uiFilters.Length; i++)
        {
            // Both are declared inside the loop, so each handler keeps its own isGrade: true for
            // filter 0, false for filter 1. A handler that captured i would see its final value
            // instead.
            var (filter, isGrade) = (uiFilters[i], i == 0);
            filter.Init();
            filter.onClickItem = value => OnFilterTab(value, isGrade);
        }
    }

    public void Enter()
    {
        (invenInfo.gradeFilter, invenInfo.kindFilter, invenInfo.selectBase) = (0, 0, null);
        // The number of an entry becomes the filter value and is compared with the piece's grade.
        // Entry 0 therefore switches the filter off, and entry 3 leaves only pieces of grade 3.
        // The texts must keep that order; the same goes for the kinds.
        uiFilters[0].Apply(TextId.StuffGradeFilters[0], TextId.StuffGradeFilters.Length, static grade => TextId.StuffGradeFilters[grade]);
        uiFilters[1].Apply(TextId.StuffKindFilters[0], TextId.StuffKindFilters.Length, static kind => TextId.StuffKindFilters[kind]);
        SetActive(true);
        onEnter?.Invoke();
    }

    public void Execute() { }
    public void Exit() => SetActive(false);

    public void Apply(ManagerInfo info)
    {
        invenInfo = info.invenInfo;
        SetScrollList(stay: false);
    }

    /// <summary>
    /// Differs from Apply only in stay: the player is already looking at this list when an answer
    /// of the server changes it.
    /// </summary>
    public void Adjust(ManagerInfo info)
    {
        invenInfo = info.invenInfo;
        SetScrollList(stay: true);
    }

    void OnFilterTab(int value, bool isGrade)
    {
        // The filter also reports a press on the entry that is already chosen, and that needs no
        // new list.
        if (value == (isGrade ? invenInfo.gradeFilter : invenInfo.kindFilter)) return;
        if (isGrade) invenInfo.gradeFilter = value;
        else invenInfo.kindFilter = value;
        SetScrollList(stay: false);
    }

    void SetScrollList(bool stay)
    {
        lstStuff = invenInfo.GetList();
        UIUtil.SetActive(label_Empty, lstStuff.Count == 0);
        unitScroll.Show<StuffInvenGroupItemUnitUI>(lstStuff.Count, Fill, stay);
    }

    void Fill(StuffInvenGroupItemUnitUI cell, int index)
    {
        cell.onClickItem ??= OnItem;
        cell.onClickDetailPopup ??= OnDetailPopup;
        cell.Apply(lstStuff[index]);
        cell.SetSelectStuff(lstStuff[index] == invenInfo.selectBase);
    }

    void OnItem(StuffBase stuff)
    {
        invenInfo.selectBase = stuff;
        SetScrollList(stay: true);
    }

    /// <summary>
    /// The piece holds the ID of the card that wears it. If no such card is found, a message
    /// appears and the window stays open; otherwise the card's details replace the window.
    /// </summary>
    void OnDetailPopup(StuffBase stuff)
    {
        if (CardManager.Inst.FindCard2CardID(stuff.playerID) is not { } card)
        {
            MessageUI.Active(Manage.Utility.GetStringFormat(TextId.NothingToOpen, stuff.playerID), MessageUI.Type.Check, 2);
            return;
        }
        PlayerDetailBoxUI.Open(card);
        onClose?.Invoke(true);
    }
}

/// <summary>A piece of equipment in the inventory. A press opens its tooltip, a second one closes it.</summary>
[Authored("a piece of equipment in the inventory")]
public sealed class StuffInvenGroupItemUnitUI : UIBase
{
    [Authored("round the one that was pressed")] SceneObject? selectObj = null;
    [Authored] Label? label_Equip = null;
    [Authored] Label? label_Name = null;
    [Authored] Label? label_Rating_Name = null;
    [Authored] Label? label_Rating_Value = null;
    [Authored] Label? label_Stat_Value = null;
    [Authored] RawImage? texture_Stuff = null;
    [Authored] UISpriteAtlas? img_iconBG = null;
    [Authored("somebody wears it")] SceneObject? isEquipObj = null;
    [Authored("what the balloon points at")] SceneObject goToolTipRoot = null!;

    /// <summary>
    /// A tooltip kept here may no longer be open at this cell, so IsAt is asked before it is
    /// treated as the cell's own.
    /// </summary>
    ToolTipUI? uiToolTip;
    StuffBase? stuffBase;

    public Action<StuffBase>? onClickItem { get; set; }
    public Action<StuffBase>? onClickDetailPopup { get; set; }

    public void Apply(StuffBase stuff)
    {
        // An open tooltip still belongs to the piece that was here before, and its button would take the new one apart.
        if (stuff != stuffBase && uiToolTip?.IsAt(goToolTipRoot) == true) uiToolTip.Close(true);
        // Set before the check for table data, so that a press always concerns the piece now in
        // this cell.
        stuffBase = stuff;
        if (stuff.stuffData is not { } row) return;
        StuffPicture.Show(row, texture_Stuff, img_iconBG);
        UIUtil.SetText(label_Name, row.nameStr);
        UIUtil.SetText(label_Equip, TextId.StuffInUse);
        UIUtil.SetText(label_Rating_Name, TextId.StuffRating);
        UIUtil.SetText(label_Rating_Value, NumberTexts.Of("{0}", stuff.GetRating()));
        UIUtil.SetText(label_Stat_Value, Manage.Utility.GetStuffAddStat(stuff.lstAddStat!, " ,"));
        UIUtil.SetActive(isEquipObj, stuff.isEquip);
    }

    public void SetSelectStuff(bool value) => UIUtil.SetActive(selectObj, value);

    [Authored]
    public void OnClickItem()
    {
        if (stuffBase == null) return;
        OnOpenTooltip();
        // Comes after the tooltip has opened. The page then fills its cells again, and a cell that
        // gets the same piece leaves its tooltip open.
        onClickItem?.Invoke(stuffBase);
    }

    void OnOpenTooltip()
    {
        // This is the second press: the tooltip is already at this cell, so it closes and no new
        // one opens.
        if (uiToolTip?.IsAt(goToolTipRoot) == true)
        {
            uiToolTip.Close(true);
            return;
        }
        uiToolTip = StuffToolTipUI.Open(goToolTipRoot, out var content);
        uiToolTip?.Except(Object);
        if (content == null) return;
        content.onChangeEquip = OnClickDetailPopup;
        content.onClickResolve = OnClickResolve;
        content.ApplyInven(stuffBase);
    }

    /// <summary>
    /// The tooltip's buttons exist only after OnClickItem has found a piece, and Apply never sets
    /// it back to null, so stuffBase has a value here.
    /// </summary>
    void OnClickDetailPopup()
    {
        uiToolTip?.Close(true);
        onClickDetailPopup?.Invoke(stuffBase!);
    }

    void OnClickResolve()
    {
        uiToolTip?.Close(true);
        StuffInvenResolveBoxUI.Open(stuffBase!);
    }
}
