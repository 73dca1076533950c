/*
 * Draws one equipment place of a card and turns clicks on it into callbacks. Apply stores the
 * card's slot data, which the tooltip and the choice of a piece read later, so it has to run
 * first. Selecting a place with a piece opens its tooltip, whose buttons lead back to ChangeEquip
 * and OnClickUnEquip; an empty place goes straight to ChangeEquip. The chosen or removed piece is
 * handed on through onClickEquip or onClickUnEquip, and the place shows the result at the next
 * Apply.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.PlayerDetail;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>One of a card's five places for equipment, with the piece in it or a picture of what fits there.</summary>
[Authored("a place where a card wears equipment")]
public sealed partial class StuffSlotItemUI : UIBase
{
    /// <summary>For each place: the kind of equipment that fits there, and the name and picture for an empty one.</summary>
    static readonly (StuffKind Kind, int Name, string Picture)[] batter =
    [
        (StuffKind.Bat, TextId.Bat, "Bat_B"), (StuffKind.BatterGlove, TextId.BattingGloves, "Glove_B"), (StuffKind.BatterGoggles, TextId.Goggles, "Sunglass_B"),
        (StuffKind.BatterGuard, TextId.Guard, "Guard_B"), (StuffKind.BatterSpikes, TextId.Spikes, "Spike_B"),
    ];

    /// <summary>
    /// The position in the array is the slot number, so the order matters here and in the batters'
    /// array. Slot 1, for example, is a necklace for a pitcher and batting gloves for a batter.
    /// </summary>
    static readonly (StuffKind Kind, int Name, string Picture)[] pitcher =
    [
        (StuffKind.PitcherGlove, TextId.Glove, "Glove_P"), (StuffKind.PitcherNecklace, TextId.Necklace, "Necklace_P"), (StuffKind.PitcherGoggles, TextId.Goggles, "Sunglass_P"),
        (StuffKind.PitcherRosinbag, TextId.RosinBag, "Rosin_P"), (StuffKind.PitcherSpikes, TextId.Spikes, "Spike_P"),
    ];

    [Authored("0 to 4")] public int slot;
    [Authored("name and gains stand at the left of the picture")] bool isLeft = false;
    [Authored("while it is empty")] RawImage? texture_Default = null;
    [Authored] RawImage? texture_Stuff = null;
    [Authored] UISpriteAtlas? img_iconBG = null;
    [Authored] SceneObject? img_Select = null;
    [Authored("not opened by the tendency tree yet")] SceneObject? img_Lock = null;
    [Authored("what could be worn here")] Label? label_DefaultName = null;
    [Authored] SceneObject? goRightGroup = null;
    [Authored] SceneObject? goLeftGroup = null;
    [Authored("what the balloon points at")] SceneObject goToolTipRoot = null!;
    [Authored] Label? label_StuffName = null;
    [Authored] Label? label_StuffAddStat = null;

    int playerTID;
    PlayerBase.SlotUnit? slotUnit;
    bool isPitcher;
    /// <summary>
    /// The tooltip that this place opened last, kept so that it can be closed before something else
    /// opens.
    /// </summary>
    ToolTipUI? uiToolTip;

    public Action<int>? onClickItem { get; set; }
    public Action<StuffBase>? onClickEquip { get; set; }
    /// <summary>
    /// Gets the uID of the piece, not the slot number that onClickItem gets.
    /// </summary>
    public Action<int>? onClickUnEquip { get; set; }

    public StuffData? stuffData => slotUnit?.stuffData;
    public bool isValid => stuffData != null;

    public void Apply(int playerTID, bool isPitcher, PlayerBase.SlotUnit? unit)
    {
        // Without slot data, the place keeps what it showed before.
        if (unit == null) return;
        (this.playerTID, this.isPitcher, slotUnit) = (playerTID, isPitcher, unit);
        // At most one of the two groups is visible: the one on the side given by isLeft if there
        // is a piece, and neither if the place is empty.
        UIUtil.SetActive(goLeftGroup, isValid && isLeft);
        UIUtil.SetActive(goRightGroup, isValid && !isLeft);
        UIUtil.SetActive(img_Lock, unit.isLock);
        UIUtil.SetActive(label_DefaultName, !isValid);
        // A locked place without a piece shows the lock instead of this picture, but still the
        // name of what fits there.
        UIUtil.SetActive(texture_Default, !unit.isLock && !isValid);
        UIUtil.SetActive(texture_Stuff, isValid);
        UIUtil.SetActive(img_iconBG, isValid);
        // Drawing the place again removes its selection mark, so a caller that wants to keep it
        // has to set it again afterwards.
        UIUtil.SetActive(img_Select, false);
        StuffPicture.ShowIcon(GetDefaultTexture(isPitcher), texture_Default);
        UIUtil.SetText(label_DefaultName, isPitcher ? GetDefaultPitcher(slot) : GetDefaultBatter(slot));
        // The name and gains of an earlier piece may remain in the labels, but their groups were
        // hidden above.
        if (stuffData is not { } row) return;
        StuffPicture.Show(row, texture_Stuff, img_iconBG);
        UIUtil.SetText(label_StuffName, Manage.Utility.GetStuffGradeByName(unit.stuffGrade, row.nameStr));
        UIUtil.SetText(label_StuffAddStat, Manage.Utility.GetStuffAddStat(unit.lstAddStat!, "\n"));
    }

    /// <summary>
    /// A slot outside 0 to 4 doesn't throw but gives a default tuple, with 0 as Name and null as
    /// Picture. That is why GetDefaultTexture has a fallback.
    /// </summary>
    static (StuffKind Kind, int Name, string Picture) Place(int slot, bool isPitcher) => (isPitcher ? pitcher : batter).ElementAtOrDefault(slot);
    public static int GetDefaultBatter(int slot) => Place(slot, isPitcher: false).Name;
    public static int GetDefaultPitcher(int slot) => Place(slot, isPitcher: true).Name;
    public string GetDefaultTexture(bool isPitcher) => Place(slot, isPitcher).Picture ?? "";

    // --- Selecting

    [Authored]
    public void OnClickItem()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        onClickItem?.Invoke(slot);
    }

    public void SelectItem(bool value) => UIUtil.SetActive(img_Select, value);

    /// <summary>
    /// Selects the place or removes the selection. Selecting it opens the piece's tooltip, or the choice of a piece if
    /// the place is empty.
    /// </summary>
    public void SetSelected(bool value)
    {
        SelectItem(value);
        if (value) ToolTipActive();
    }

    public void ToolTipActive()
    {
        if (stuffData is not { } row)
        {
            ChangeEquip();
            return;
        }
        uiToolTip = StuffToolTipUI.Open(goToolTipRoot, out var content);
        if (content == null) return;
        content.onChangeEquip = ChangeEquip;
        content.onClickUnEquip = OnClickUnEquip;
        // This also gives the tooltip the slot data. Its button for taking the piece off needs
        // both that and the callback set above; with either missing, it would call onClickResolve
        // instead.
        content.Apply(slotUnit, Manage.Utility.GetStuffSetUnitList(playerTID, row.setID));
    }

    void CloseToolTip()
    {
        uiToolTip?.Close(true);
        uiToolTip = null;
    }

    // --- Changing

    public void ChangeEquip()
    {
        // Comes first, because this method is also called by the tooltip's own button. If the
        // place was empty, there is usually no tooltip and nothing happens.
        CloseToolTip();
        // The pattern also matches null, so a place that never got slot data is treated like a
        // locked one.
        if (slotUnit is not { isLock: false })
        {
            ToastUI.Active(TextId.DevelopThePlayersTendencyToOpen);
            return;
        }
        // Asks for pieces that suit this slot and kind of player, so that the window for choosing
        // doesn't open with nothing in it.
        if (Manage.Utility.GetUnEquipList(isPitcher, slot).Count == 0)
        {
            ToastUI.Active(TextId.YouHaveNoEquipment);
            return;
        }
        var info = new ChangeStuffInfo();
        info.SetSlot(slot);
        info.SetIsPitcher(isPitcher);
        // Tells the window which piece is worn now; the slot data may also hold none.
        info.SetTargetStuff(slotUnit);
        if (StuffBoxUI.Open(info) is { } box) box.onClickEquip = OnClickEquip;
    }

    void OnClickEquip(StuffBase stuff) => onClickEquip?.Invoke(stuff);

    /// <summary>
    /// The uID comes from the slot data that the tooltip was given in ToolTipActive.
    /// </summary>
    void OnClickUnEquip(int uID)
    {
        CloseToolTip();
        onClickUnEquip?.Invoke(uID);
    }
}
