/*
 * Lets the player choose how many jokers to spend on one card, and hands the choice to the opener
 * through onClickChange. Open shows the box and fills it with Apply, which sets the ranges of the
 * three sliders. After that, OnValueChanged works out the texts, the preview slider and the button
 * again from the slider values. Confirming neither sends a request here nor closes the box: the
 * detail window calls Close when the answer arrives.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Asks how many jokers to turn into copies of a card. The window stays open until the server has agreed.</summary>
[Authored("turns jokers into copies of a card")]
public sealed class ChangeJokerBoxUI : BoxUI
{
    [Authored] SceneObject goCardRoot = null!;
    [Authored] RawImage? texture_Joker = null;
    [Authored] Label? label_Desc = null;
    [Authored] Label? label_JokerCard = null;
    [Authored] Label? label_JokerCount = null;
    [Authored] Label? label_CardCount = null;
    [Authored] Label? label_UseCount = null;
    [Authored] Label? label_Change = null;
    [Authored] Label? label_Enchant = null;
    [Authored("the copies that are there")] Slider slider_Card = null!;
    [Authored("the copies with the jokers")] Slider slider_Add = null!;
    [Authored("the jokers; moved by the player")] Slider slider_Use = null!;
    [Authored] Button? btn_Change = null;

    PlayerBase? playerBase;
    ItemBase? itemBase;

    /// <summary>
    /// The arguments are the card's playerTID, the joker's itemID and the number of jokers, in that
    /// order. The first two are both ints, so swapping them would still compile. The opener sets
    /// this after Open has returned.
    /// </summary>
    public Action<int, int, int>? onClickChange { get; set; }

    public static ChangeJokerBoxUI? Open(PlayerBase? card) =>
        card != null && PlayerDefineKindTBL.GetData(card.cardKind) is { } kind ? Open(ItemManager.Inst.GetItemBase(kind.jokerItemID), card) : null;

    public static ChangeJokerBoxUI? Open(ItemBase? joker, PlayerBase card)
    {
        var box = MainUI.ActiveUI<ChangeJokerBoxUI>(eUIRootType.Overlay, UI.ChangeJokerBoxUI, new UIResc("PlayerDetailUI", "ChangeJokerBoxUI"), 930);
        box?.Apply(joker, card);
        return box;
    }

    public static void Close() => MainUI.GetUI<ChangeJokerBoxUI>(UI.ChangeJokerBoxUI)?.OnClose();

    public override void Init()
    {
        UIUtil.SetText(label_Desc, TextId.JokersBecomeCopiesOfThisCard);
        UIUtil.SetText(label_Change, TextId.CardChange);
    }

    public void Apply(ItemBase? joker, PlayerBase? card)
    {
        if (joker?.itemData is not { } item || card == null) return;
        (itemBase, playerBase) = (joker, card);
        Card.CardObjects.LoadPlayerCard<PlayerCard>(goCardRoot, card.cardKind)?.Apply(card);
        UIUtil.SetRawImage(texture_Joker, AssetLoader.LoadAsset<Texture>("Texture/ItemIcon", item.itemIcon));
        UIUtil.SetText(label_JokerCard, item.itemName);
        UIUtil.SetText(label_JokerCount, TextId.XN, NumberTexts.Of(joker.itemCount));
        UIUtil.SetText(label_Enchant, TextId.GainPlusN, card.playerEnchant);
        if (PlayerEnchantTBL.GetData(card.cardKind, card.playerEnchant + 1) is not { } next) return;
        // Offers no more jokers than the player holds, and no more than the next step still lacks.
        // With 10 jokers, 3 copies and a need of 8, this is Min(10, 5) = 5. The card must still
        // lack copies, or the result is zero or less.
        int most = Math.Min(joker.itemCount, next.needCount - card.playerCount);
        UIUtil.SetSlider(slider_Card, card.playerCount, 0, next.needCount);
        UIUtil.SetSlider(slider_Add, card.playerCount, 0, next.needCount);
        UIUtil.SetSlider(slider_Use, most, 0, most);
        // Fills the texts, the preview and the button for the starting amount, whether or not
        // setting a slider reports a change.
        OnValueChanged();
    }

    [Authored]
    public void OnValueChanged()
    {
        // slider_Card holds the present copies as its value and the need as its maximum, so the
        // card isn't looked up again. With 3 copies of 8 and 5 jokers chosen, the text shows 8 of
        // 8 and slider_Add moves to 8.
        int used = (int)slider_Use.Value, copies = (int)slider_Card.Value + used;
        UIUtil.SetText(label_UseCount, NumberTexts.Of(used));
        UIUtil.SetText(label_CardCount, TextId.CardNOfN3, copies, (int)slider_Card.Max);
        slider_Add.Value = copies;
        UIUtil.SetButtonEnabled(btn_Change, used > 0);
    }

    [Authored]
    public void OnClickChange()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (playerBase != null && itemBase != null) onClickChange?.Invoke(playerBase.playerTID, itemBase.itemID, (int)slider_Use.Value);
    }
}
