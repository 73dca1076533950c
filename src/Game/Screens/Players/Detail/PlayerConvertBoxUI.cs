/*
 * Shows how many jokers a finished card gives and asks the server for the exchange. Open activates
 * the box and calls Apply, which keeps the card's uniqueID and fills the texts, while
 * SetSliderText decides whether the button can be pressed. OnConvertOK only sends the request; the
 * handler registered in Init hides the box when the answer comes.
 */
using Ballclub.Net;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Exchanges a card that has reached its highest level for jokers of its kind. The server's answer closes the window.</summary>
[Authored("turns a full card into jokers")]
public sealed class PlayerConvertBoxUI : BoxUI
{
    [Authored] SceneObject cardRoot = null!;
    [Authored] RawImage? texture_Joker = null;
    [Authored] Label? label_JokerType = null;
    [Authored] Label? label_JokerCount = null;
    [Authored] Label? label_Notice = null;
    [Authored] Label? label_Level = null;
    [Authored] Label? label_Enchant = null;
    [Authored] Slider? slider_Level = null;
    [Authored] Button? btn_Ok = null;
    [Authored] Label? label_Ok = null;

    readonly PacketRegister packetReg = new();
    int playerUID;

    public static PlayerConvertBoxUI? Open(PlayerBase card)
    {
        var box = MainUI.ActiveUI<PlayerConvertBoxUI>(eUIRootType.Overlay, UI.PlayerConvertBoxUI, new UIResc("PlayerDetailUI", "PlayerConvertBoxUI"), 960);
        box?.Apply(card);
        return box;
    }

    public override void Init()
    {
        // Only the answer hides the box, so it stays visible while the request is under way. Clear
        // removes this registration again.
        packetReg.Register(PROTOCOL_TYPE.A_CARD_EXCHANGE_ITEM_JOKER, UI.PlayerConvertBoxUI, () => SetActive(false));
        UIUtil.SetText(label_Ok, TextId.RosterOK);
    }

    public override void Clear() => packetReg.Clear();

    public void Apply(PlayerBase card)
    {
        // Kept for OnConvertOK, because the request names the card by its uniqueID and not by its
        // playerTID.
        playerUID = card.uniqueID;
        Card.CardObjects.LoadPlayerCard<PlayerCard>(cardRoot, card.cardKind)?.Apply(card);
        if (PlayerDefineKindTBL.GetData(card.cardKind) is not { } kind) return;
        UIUtil.SetText(label_JokerType, TextId.NJoker, Card.Utility.GetCardGradeName(card.cardKind));
        UIUtil.SetText(label_Notice, TextId.NWillLeaveTheClub, Manage.Utility.GetPlayerYearNameText(card.playerTID));
        UIUtil.SetText(label_JokerCount, TextId.XN, kind.value);
        SetSliderText(card);
        // The bar ends at card.GetMaxLevel(), the limit for the current enchantment, while the
        // text from SetSliderText counts up to the top level of the kind. A full bar therefore
        // doesn't mean that the card is ready.
        UIUtil.SetSlider(slider_Level, card.playerLevel, 0, card.GetMaxLevel());
        if (ItemTBL.GetData(kind.jokerItemID) is { } joker) UIUtil.SetRawImage(texture_Joker, AssetLoader.LoadAsset<Texture>("Texture/ItemIcon", joker.itemIcon));
    }

    /// <summary>Shows the card's level and enchantment. If one of them isn't at its maximum, shows what is missing.</summary>
    void SetSliderText(PlayerBase card)
    {
        int topLevel = PlayerEnchantTBL.GetMaxLevel(card.cardKind), topStep = PlayerEnchantTBL.GetMaxEnchant(card.cardKind);
        // Both limits have to be reached. If the kind ends at step 5 and level 60, a card at step
        // 5 and level 59 shows 59 of 60 and 5 of 5, and the button stays disabled.
        bool isReady = card.playerEnchant >= topStep && card.playerLevel >= topLevel;
        UIUtil.SetButtonEnabled(btn_Ok, isReady);
        if (isReady) UIUtil.SetText(label_Level, TextId.MAX);
        else UIUtil.SetText(label_Level, TextId.NOfN, card.playerLevel, topLevel);
        UIUtil.SetText(label_Enchant, isReady ? "" : Manage.Utility.GetStringFormat(TextId.NOfN, card.playerEnchant, topStep));
    }

    [Authored]
    public void OnConvertOK()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        GProtocol.OnSend_R_CARD_EXCHANGE_ITEM_JOKER(playerUID);
    }
}
