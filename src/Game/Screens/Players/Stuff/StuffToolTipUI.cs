using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>
/// The tooltip of a piece of equipment, with its effects and its set. On a card, it has buttons to change the piece or
/// take it off. In the inventory, they open the card that wears it, or take the piece apart.
/// </summary>
[Authored("says more about a piece of equipment")]
public sealed class StuffToolTipUI : UIBaseTooltip
{
    const int Worn = ColourId.Sky, NotWorn = ColourId.Off, Plain = ColourId.Usual, Gain = ColourId.Bonus;

    /// <summary>The set that the piece belongs to.</summary>
    public sealed class StuffSetUI
    {
        [Authored("its name and pieces")] SceneObject? goSetGroup = null;
        [Authored] Label? label_SetName = null;
        [Authored] Label? label_SetStat = null;
        [Authored] Label? label_SetStatValue = null;
        [Authored] Label[] label_SetStuffs = [];

        /// <param name="isForce">True if the number of pieces that a card wears isn't shown.</param>
        public void Apply(StuffSetUnit? set, bool isForce)
        {
            var row = set?.setData;
            UIUtil.SetActive(goSetGroup, row != null);
            UIUtil.SetActive(label_SetStatValue, row != null);
            UIUtil.SetText(label_SetStat, row != null ? TextId.SetBonus : TextId.NoSetBonus);
            if (row == null) return;
            string name = Manage.Utility.GetString(row.nameStr);
            UIUtil.SetText(label_SetName, isForce ? name : Manage.Utility.GetStringFormat(TextId.NameAndNOfN, name, set!.Count, row.count));
            UIUtil.SetText(label_SetStatValue, TextId.StuffNPlusN, Manage.Utility.GetPlayerStatName((PlayerDetailStat)row.addStat.statType), row.addStat.statValue);
            for (int i = 0; i < label_SetStuffs.Length; i++)
            {
                var piece = set!.lstStuffData.ElementAtOrDefault(i);
                UIUtil.SetActive(label_SetStuffs[i], piece != null);
                if (piece == null) continue;
                UIUtil.SetText(label_SetStuffs[i], piece.nameStr);
                UIUtil.SetColor(label_SetStuffs[i], isForce ? Plain : set.IsExist(piece.stuffID) ? Worn : NotWorn);
            }
        }
    }

    [Authored] Label? label_Name = null;
    [Authored] Label? label_AddStat = null;
    [Authored("on the left button")] Label? label_Equip = null;
    [Authored("on the right button")] Label? label_UnEquip = null;
    [Authored] StuffSetUI stuffSetUI = null!;
    [Authored] SceneObject? uiButton_Left = null;
    [Authored("who wears it")] SceneObject? uiLabel_IsEquip = null;
    [Authored] Label? label_PlayerName = null;

    PlayerBase.SlotUnit? slotUnit;

    public Action? onChangeEquip { get; set; }
    public Action<int>? onClickUnEquip { get; set; }
    public Action? onClickResolve { get; set; }

    /// <summary>Opens the tooltip beside the piece, on the side where there is room.</summary>
    /// <param name="root">An object in the middle of the piece. It is moved to the piece's edge.</param>
    public static ToolTipUI? Open(SceneObject root, out StuffToolTipUI? content)
    {
        var explained = root.Parent!;
        bool isLeft = explained.Position.X < Screen.Size.X / 2;
        root.MakeRect().Position = new Vector2((isLeft ? 1 : -1) * explained.MakeRect().Width / 2, 0);
        var tip = ToolTipUI.Active(root, new UIResc("PlayerDetailUI", "StuffToolTipUI"), isLeft ? ToolTipUI.AlignType.CenterRight : ToolTipUI.AlignType.CenterLeft, force: true);
        content = tip?.Contents.OfType<StuffToolTipUI>().FirstOrDefault();
        return tip;
    }

    public override void Init()
    {
        UIUtil.SetText(label_Equip, TextId.StuffChange);
        UIUtil.SetText(label_UnEquip, TextId.StuffTakeOff);
        UIUtil.SetActive(uiLabel_IsEquip, false);
    }

    /// <summary>Shows a piece that a card wears, with the card's other pieces of the same set.</summary>
    public void Apply(PlayerBase.SlotUnit? slot, StuffSetUnit? set)
    {
        if (slot?.stuffData is not { } row) return;
        slotUnit = slot;
        stuffSetUI.Apply(set, isForce: false);
        UIUtil.SetText(label_AddStat, Manage.Utility.GetStuffAddStat(slot.lstAddStat!));
        UIUtil.SetText(label_Name, row.nameStr);
    }

    /// <summary>Shows a piece in the inventory.</summary>
    public void ApplyInven(StuffBase? stuff)
    {
        if (stuff?.stuffData is not { } row) return;
        stuffSetUI.Apply(StuffSetItemTBL.GetData(row.setID) != null ? new StuffSetUnit(row.setID) : null, isForce: true);
        UIUtil.SetText(label_Equip, TextId.GoToThePlayer);
        UIUtil.SetText(label_UnEquip, TextId.Dismantle);
        var wearer = stuff.isEquip ? CardManager.Inst.FindCard2CardID(stuff.playerID) : null;
        UIUtil.SetActive(uiButton_Left, stuff.isEquip);
        UIUtil.SetActive(uiLabel_IsEquip, wearer != null);
        if (wearer != null) UIUtil.SetText(label_PlayerName, NameOf(wearer));
        UIUtil.SetText(label_AddStat, Manage.Utility.GetStuffAddStat(stuff.lstAddStat!));
        UIUtil.SetColor(label_AddStat, Gain);
        UIUtil.SetText(label_Name, row.nameStr);
    }

    /// <summary>Returns a name like "Star Kites 21' Adair".</summary>
    static string NameOf(PlayerBase card)
    {
        string club = TeamGroupTBL.GetData(card.teamGroupTID) is { } group ? Manage.Utility.GetString(group.teamNameShortNo) : "";
        return $"{Card.Utility.GetCardGradeName(card.cardKind)} {club} {card.year % 100}' {card.name}";
    }

    [Authored]
    public void OnChangeEquip() => onChangeEquip?.Invoke();

    [Authored]
    public void OnClickUnEquip()
    {
        if (onClickUnEquip != null && slotUnit != null) onClickUnEquip(slotUnit.uID);
        else onClickResolve?.Invoke();
    }
}
