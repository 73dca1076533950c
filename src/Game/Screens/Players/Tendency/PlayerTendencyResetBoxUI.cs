/*
 * Offers two ways to pay for taking all points out of a tendency tree. Apply stores the tree, and
 * CheckMoneyAndItem works out a State for each way, which Show turns into text, button and colour.
 * Either button ends in OnResetOK, which sends the request but leaves the window as it is.
 * CloseBox lets other code close it without holding a reference.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// Gives the player all points of a tree back, for money or an item. The window stays open until the server has agreed.
/// </summary>
[Authored("takes all points out of a tendency tree")]
public sealed class PlayerTendencyResetBoxUI : BoxUI
{
    enum State { Unavailable, NoPointsUsed, Available }

    [Authored] Graphic? spriteAtlas_Cash = null;
    [Authored] Graphic? spriteAtlas_Item = null;
    [Authored] Label? label_Notice = null;
    [Authored] Label? label_TendencyPoint = null;
    [Authored] Label? label_UseCash = null;
    [Authored] Label? label_UseItem = null;
    [Authored] Button? button_UseCash = null;
    [Authored] Button? button_UseItem = null;

    PlayerTendency.SetInfo? setInfo;
    State cashState = State.Unavailable, itemState = State.Unavailable;

    public Action<bool>? onClickClose { get; set; }

    static PlayerTendencyResetData price => TendencyResetTBL.GetData();
    /// <summary>
    /// Can be null, which the code below treats as not having the item.
    /// </summary>
    static ItemBase? held => ItemManager.Inst.GetItemBase(price.itemUnit.itemTID);

    public static PlayerTendencyResetBoxUI? OpenBox(PlayerTendency.SetInfo setInfo)
    {
        var box = MainUI.ActiveUI<PlayerTendencyResetBoxUI>(eUIRootType.Overlay, UI.PlayerTendencyResetBoxUI, new UIResc("PlayerTendency", "PlayerTendencyResetBoxUI"), 940);
        box?.Apply(setInfo);
        return box;
    }

    public static void CloseBox()
    {
        if (MainUI.GetUI<PlayerTendencyResetBoxUI>(UI.PlayerTendencyResetBoxUI) is { isActive: true } box) box.OnClose();
    }

    public override void Init() => UIUtil.SetText(label_Notice, TextId.AllPointsComeBackThePlayers);

    public void Apply(PlayerTendency.SetInfo setInfo)
    {
        this.setInfo = setInfo;
        UIUtil.SetText(label_TendencyPoint, TextId.NPoints, setInfo.tendencyBase?.usedPoint ?? 0);
        CheckMoneyAndItem();
    }

    void CheckMoneyAndItem()
    {
        bool isUsed = setInfo?.tendencyBase is { usedPoint: > 0 };
        // The states are a snapshot taken by Apply. A later change of money or items shows only
        // after another Apply.
        cashState = StateOf(Manage.Utility.CheckUserMoney(price.costType, price.costValue), isUsed);
        itemState = StateOf(held is { } item && item.itemCount >= price.itemUnit.itemCount, isUsed);
        Show(cashState, price.costValue, label_UseCash, button_UseCash, spriteAtlas_Cash);
        Show(itemState, price.itemUnit.itemCount, label_UseItem, button_UseItem, spriteAtlas_Item);
    }

    /// <summary>
    /// Lack of means goes first: too little money with 5 points used is Unavailable, while enough
    /// money with 0 points used is NoPointsUsed.
    /// </summary>
    static State StateOf(bool isEnough, bool isUsed) => !isEnough ? State.Unavailable : isUsed ? State.Available : State.NoPointsUsed;

    static void Show(State state, int cost, Label? text, Button? button, Graphic? picture)
    {
        // Only Unavailable changes the text of the price. NoPointsUsed keeps the normal one,
        // although its button is off as well.
        UIUtil.SetText(text, state == State.Unavailable ? TextId.TreePlain2 : TextId.TreePlain, NumberTexts.Of(cost));
        UIUtil.SetButtonEnabled(button, state == State.Available);
        UIUtil.SetColor(picture, state == State.Available ? ColourId.On : ColourId.Off);
    }

    [Authored]
    public void OnClickUseCash()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        // An item ID of 0 stands for paying with money.
        OnResetOK(0);
    }

    [Authored]
    public void OnClickUseItem()
    {
        // Looked up again at the press, as the item may have gone since Apply; then nothing is
        // sent. The request takes the itemID of the held item, while the price names an itemTID.
        if (held is { } item) OnResetOK(item.itemID);
    }

    void OnResetOK(int itemID)
    {
        // The toast also appears when the tree or its card is missing.
        if (setInfo is { player: { } card, tendencyBase.lstCompleteNodes.Count: > 0 }) GProtocol.OnSend_R_PLAYER_TENDENCY_CLEAR(card.playerTID, itemID);
        else ToastUI.Active(TextId.NoTendencyIsCompleteYet);
    }

    public override void OnClose()
    {
        onClickClose?.Invoke(true);
        base.OnClose();
    }
}
