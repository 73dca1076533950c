/*
 * Shows the pieces that fit a card's place, lets the player mark one and reports it when the
 * button is pressed. Open brings up the window and hands a ChangeStuffInfo to Apply, which clears
 * any earlier choice, loads the list and picks one of two panels: StuffGroupUI for an empty place,
 * StuffChangeGroupUI for a place in use. The choice is kept in that info. A click on a StuffItemUI
 * stores it there, and Refresh then redraws the panels, the button and the list from it.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.PlayerDetail;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// Lets the player choose equipment for one of a card's places. The list has all fitting pieces that no card wears. The
/// window that opens this one sends the request, and closes this one when the server has agreed.
/// </summary>
[Authored("chooses what a card wears in a place")]
public sealed class StuffBoxUI : BoxUI
{
    [Authored] UnitScrollRectUI unitScroll = null!;
    [Authored] BoxFrameUI? boxFrame = null;
    [Authored("for an empty place: the choice")] StuffGroupUI stuffGroupUI = null!;
    [Authored("what is worn, and the choice")] StuffChangeGroupUI changeGroupUI = null!;
    [Authored] Button? btn_Equip = null;
    [Authored] Label? label_Equip = null;

    List<StuffBase> lstStuff = [];
    ChangeStuffInfo setInfo = new();

    public Action<StuffBase>? onClickEquip { get; set; }

    public static StuffBoxUI? Open(ChangeStuffInfo info)
    {
        // ActiveUI may return null. Then nothing is applied, and the caller gets the null.
        var box = MainUI.ActiveUI<StuffBoxUI>(eUIRootType.Overlay, UI.StuffBoxUI, new UIResc("PlayerDetailUI", "StuffBoxUI"), 930);
        box?.Apply(info);
        return box;
    }

    public static void Close() => MainUI.GetUI<StuffBoxUI>(UI.StuffBoxUI)?.SetActive(false);

    public override void Init()
    {
        unitScroll.Init();
        stuffGroupUI.Init();
        changeGroupUI.Init();
    }

    public void Apply(ChangeStuffInfo info)
    {
        setInfo = info;
        // An info that already carries a choice would otherwise open with the button enabled
        // before the player has picked anything here.
        setInfo.ResetMaterialStuff();
        // Loaded here and not in Refresh, so a click redraws the same list and the indices that
        // Fill gets still match.
        lstStuff = Manage.Utility.GetUnEquipList(info.isPitcher, info.slot);
        stuffGroupUI.SetActive(!info.isEquip);
        changeGroupUI.SetActive(info.isEquip);
        UIUtil.SetText(label_Equip, info.isEquip ? TextId.StuffChange : TextId.PutOn);
        boxFrame?.SetTitle(info.isEquip ? TextId.ChangeEquipment : TextId.PutOnEquipment);
        Refresh(stay: false);
    }

    /// <summary>
    /// Redraws all that depends on the choice. Apply passes false for stay because the list is new;
    /// a click passes true because only the mark has moved.
    /// </summary>
    void Refresh(bool stay)
    {
        stuffGroupUI.Apply(setInfo.materialStuff);
        changeGroupUI.Apply(setInfo);
        UIUtil.SetButtonEnabled(btn_Equip, setInfo.isMaterialStuff);
        // The entries are shown again even after a click, since the old one must lose its mark and
        // the new one gain it.
        unitScroll.Show<StuffItemUI>(lstStuff.Count, Fill, stay);
    }

    void Fill(StuffItemUI item, int index)
    {
        // An item may come back for another index. It keeps the handler it has, which still works
        // because the item passes its current piece along.
        item.onClickItem ??= OnClickItem;
        item.Apply(lstStuff[index]);
        // Pieces are matched by uID. While nothing is chosen the right side is null, so no entry
        // is marked.
        item.SetSelect(lstStuff[index].uID == setInfo.materialStuff?.uID);
    }

    void OnClickItem(StuffBase stuff)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        // The choice must be stored before Refresh, which reads it back from setInfo.
        setInfo.SetMaterialStuff(stuff);
        Refresh(stay: true);
    }

    /// <summary>Reports the choice. The card keeps its old piece until the server has agreed.</summary>
    [Authored]
    public void OnClickEquip()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (setInfo.materialStuff is { } chosen) onClickEquip?.Invoke(chosen);
    }
}

/// <summary>A piece of equipment with its name, rating and effects.</summary>
[Authored("a piece of equipment with what it gives")]
public sealed partial class StuffItemUI : UIBase
{
    [Authored] RawImage? texture_Stuff = null;
    [Authored] UISpriteAtlas? img_iconBG = null;
    [Authored] Label? label_Name = null;
    [Authored] Label? label_Option = null;
    [Authored] Label? label_Rating = null;
    [Authored] SceneObject? img_Select = null;

    public StuffBase? stuffBase { get; private set; }

    public Action<StuffBase>? onClickItem { get; set; }

    /// <summary>
    /// For null, or a piece without table data, the item keeps its former texts and piece. The two
    /// group classes therefore hide the item when there is nothing to show.
    /// </summary>
    public void Apply(StuffBase? stuff)
    {
        if (stuff?.stuffData is not { } row) return;
        stuffBase = stuff;
        StuffPicture.Show(row, texture_Stuff, img_iconBG);
        UIUtil.SetText(label_Name, Manage.Utility.GetStuffGradeByName(stuff.stuffGrade, row.nameStr));
        UIUtil.SetText(label_Rating, NumberTexts.Of(TextId.StuffRatingPlusN2, stuff.GetRating()));
        UIUtil.SetText(label_Option, Manage.Utility.GetStuffAddStat(stuff.lstAddStat!));
    }

    public void SetSelect(bool value) => UIUtil.SetActive(img_Select, value);

    [Authored]
    public void OnClickItem()
    {
        if (stuffBase != null) onClickItem?.Invoke(stuffBase);
    }
}

/// <summary>The piece that was chosen for an empty place.</summary>
[Authored("one piece of equipment, or none yet")]
public sealed class StuffGroupUI : UIBase
{
    [Authored] Label? label_Empty = null;
    [Authored("nothing is chosen yet")] SceneObject? emptyGroup = null;
    [Authored] StuffItemUI equipGroup = null!;

    public override void Init() => UIUtil.SetText(label_Empty, TextId.NoEquipment);

    public void Apply(StuffBase? stuff)
    {
        UIUtil.SetActive(emptyGroup, stuff == null);
        equipGroup.SetActive(stuff != null);
        // With null this call changes nothing, but the item has just been hidden, so its old
        // contents aren't seen.
        equipGroup.Apply(stuff);
    }
}

/// <summary>Compares the piece that the card wears with the one that would replace it.</summary>
[Authored("two pieces of equipment, one instead of the other")]
public sealed class StuffChangeGroupUI : UIBase
{
    const int Ready = ColourId.Gold, Quiet = ColourId.Off;

    [Authored("what is worn")] StuffItemUI targetItem = null!;
    [Authored("what was chosen")] StuffItemUI materialItem = null!;
    [Authored("nothing is chosen yet")] SceneObject? EmptyGroup = null;
    [Authored] Label? label_Empty = null;
    [Authored] Graphic? img_Arrow = null;

    public override void Init() => UIUtil.SetText(label_Empty, TextId.NoEquipment);

    /// <summary>
    /// Either the chosen piece or the empty panel is visible, never both. The arrow takes the Ready
    /// colour as soon as there is a choice.
    /// </summary>
    public void Apply(ChangeStuffInfo info)
    {
        targetItem.Apply(info.stuffBase);
        materialItem.Apply(info.materialStuff);
        materialItem.SetActive(info.isMaterialStuff);
        UIUtil.SetActive(EmptyGroup, !info.isMaterialStuff);
        UIUtil.SetColor(img_Arrow, info.isMaterialStuff ? Ready : Quiet);
    }
}
