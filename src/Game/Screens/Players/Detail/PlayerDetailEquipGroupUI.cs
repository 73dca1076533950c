/*
 * Shows a card's equipment in the places set up in the scene, and passes requests to equip or
 * unequip on through two callbacks. Init connects the places to this page; Refresh then hands the
 * card's StuffInfo to Apply, which fills each place by its slot number. The StuffInfo is kept
 * because a tap on a place also has to report its slot there.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.PlayerDetail;

namespace Ballclub;

/// <summary>The page with a card's equipment: five places around the player, and the total of their effects.</summary>
[Authored("the page of a card's equipment")]
public sealed class PlayerDetailEquipGroupUI : PlayerDetailPageUI
{
    [Authored("who he is, in a line")] Unit.UnitPlayerUI? playerBaseUI = null;
    [Authored] StuffEffectGroupUI? effectGroup = null;
    [Authored] StuffSlotItemUI[] stuffs = [];

    StuffInfo? stuffInfo;

    public Action<StuffBase>? onClickEquip { get; set; }
    public Action<int>? onClickUnEquip { get; set; }

    public override void Init()
    {
        foreach (var place in stuffs)
        {
            place.Init();
            place.onClickItem = OnClickItem;
            // The callback is looked up at the time of the tap, so the owner may set it after
            // Init.
            place.onClickEquip = stuff => onClickEquip?.Invoke(stuff);
            place.onClickUnEquip = uID => onClickUnEquip?.Invoke(uID);
        }
        effectGroup?.Init();
    }

    public void Apply(StuffInfo? info)
    {
        if (info == null) return;
        stuffInfo = info;
        info.ResetSelSlot();
        playerBaseUI?.Apply(info.playerBase);
        playerBaseUI?.SetAlignRatingLabel(Align.Left);
        foreach (var place in stuffs) place.Apply(info.playerTID, info.isPitcher, info.stuffBases?.GetStuffUnitBySlot(place.slot));
        effectGroup?.SetActive(info.stuffBases?.IsEquip() == true);
        effectGroup?.Apply(info);
    }

    public override void Refresh(PlayerInfo info) => Apply(info.stuffInfo);

    void OnClickItem(int slot)
    {
        stuffInfo?.SetSlotIndex(slot);
        // Goes through all places, so that the mark of the earlier choice goes away too.
        foreach (var place in stuffs) place.SetSelected(place.slot == slot);
    }
}
