/*
 * Shows a piece of equipment with the price for dismantling it, and sends the request when the
 * player agrees. Open brings up the box and Apply fills it. OnClickOK checks the price and the
 * money again, sends the piece's uID and hides the box without waiting for the answer.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Asks the player to confirm before a piece of equipment is taken apart for materials.</summary>
[Authored("asks before a piece of equipment is taken apart")]
public sealed class StuffInvenResolveBoxUI : BoxUI
{
    [Authored] RawImage? texture_Stuff = null;
    [Authored] Image? texture_Cash = null;
    [Authored] UISpriteAtlas? img_iconBG = null;
    [Authored] Label? label_Item_Name = null;
    [Authored] Label? label_Notice_A = null;
    [Authored] Label? label_Notice_B = null;
    [Authored("the price")] Label? label_OK = null;
    [Authored] Label? label_NO = null;
    [Authored] Button? btn_OK = null;

    StuffBase? stuffBase;

    /// <summary>The price for taking the piece apart. If the table has none, it isn't possible.</summary>
    StuffRemoveData? price => stuffBase?.stuffData is { } row ? StuffRemoveTBL.GetData(row.grade, row.kind) : null;

    public static StuffInvenResolveBoxUI? Open(StuffBase stuff)
    {
        var box = MainUI.ActiveUI<StuffInvenResolveBoxUI>(eUIRootType.Overlay, UI.StuffInvenResolveBoxUI, new UIResc("StuffManagerBoxUI", "StuffInvenResolveBoxUI"), 950);
        box?.Apply(stuff);
        return box;
    }

    public override void Init()
    {
        UIUtil.SetText(label_Notice_A, TextId.DismantleThisEquipment);
        UIUtil.SetText(label_Notice_B, TextId.ItTurnsIntoMaterialsForGood);
        UIUtil.SetText(label_NO, TextId.Keep);
    }

    public void Apply(StuffBase stuff)
    {
        // Must come first, because price is worked out from this field each time it is read.
        stuffBase = stuff;
        StuffPicture.Show(stuff.stuffData, texture_Stuff, img_iconBG);
        UIUtil.SetText(label_Item_Name, stuff.stuffData?.nameStr ?? 0);
        // Without a price the button is disabled, and the method ends before the price is written.
        UIUtil.SetButtonEnabled(btn_OK, price != null);
        if (price is not { } row) return;
        UIUtil.SetMoneyIcon(texture_Cash, row.moneyType);
        // Too little money changes only the look of the price. The button stays enabled, and
        // OnClickOK explains the refusal.
        UIUtil.SetText(label_OK, Manage.Utility.CheckUserMoney(row.moneyType, row.moneyValue) ? TextId.StuffPlain : TextId.StuffTooDear, Manage.Utility.GetMoneyText(row.moneyValue));
    }

    [Authored]
    public void OnClickOK()
    {
        if (stuffBase == null || price is not { } row) return;
        // Here the box stays open, so the player can still press the other button.
        if (!Manage.Utility.CheckUserMoney(row.moneyType, row.moneyValue))
        {
            ToastUI.Active(TextId.NotEnoughMoney);
            return;
        }
        GProtocol.OnSend_R_PLAYER_STUFF_RELEASE(stuffBase.uID);
        SetActive(false);
    }
}
