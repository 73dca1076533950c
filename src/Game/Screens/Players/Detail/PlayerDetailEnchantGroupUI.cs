/*
 * Draws a card's copies, jokers, enchantment and skills from an EnchantInfo, and reports clicks to
 * the window through callbacks. Apply draws the whole page and keeps the info for the click
 * handlers; Refresh runs it again after an answer. Apply also sets whether btn_Enchant can be
 * pressed, and OnClickJoker reads that to tell whether jokers are still needed, so Apply has to
 * come before the clicks.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.PlayerDetail;

namespace Ballclub;

/// <summary>The page for enchanting a card. Each step uses up copies of the card, and jokers can replace missing ones.</summary>
[Authored("the page that enchants a card")]
public sealed class PlayerDetailEnchantGroupUI : PlayerDetailPageUI
{
    const int Ready = ColourId.Gold, Lacking = ColourId.Plain, LackingFill = ColourId.Sky, None = ColourId.Off;
    const int GrowthPictures = 5;

    [Authored("who he is, in a line")] Unit.UnitPlayerUI? playerBaseUI = null;
    [Authored("a copy of the card for each that counts, as far as there is room")] SceneObject[] goCopies = [];
    [Authored("a base for each step that is taken")] RawImage? texture_Growth = null;
    [Authored] RawImage? texture_Joker = null;
    [Authored("jokers wait to be used")] SceneObject? goJokerMark = null;
    [Authored("where the next step is explained")] SceneObject goTooltip = null!;
    [Authored] Label? label_Lv = null;
    [Authored] Label? label_HaveCard = null;
    [Authored] Label? label_CardCount = null;
    [Authored] Label? label_Enchant = null;
    [Authored] Label? label_EnchantValue = null;
    [Authored] Label? label_JokerCard = null;
    [Authored] Slider? slider = null;
    [Authored] Graphic? img_Slider = null;
    [Authored] Button btn_Enchant = null!;
    [Authored] Label? label_Skill = null;
    [Authored] PlayerSkillItemUI[] skillUIs = [];

    EnchantInfo? enchantInfo;

    public Action<int, int, int>? onClickChange { get; set; }
    public Action<int>? onClickEnchant { get; set; }

    public override void Init()
    {
        UIUtil.SetText(label_HaveCard, TextId.CardsHeld);
        UIUtil.SetText(label_Enchant, TextId.CardEnchant2);
        UIUtil.SetText(label_Skill, TextId.Skills);
    }

    public void Apply(EnchantInfo? info)
    {
        if (info?.playerBase is not { } card) return;
        enchantInfo = info;
        playerBaseUI?.Apply(card);
        playerBaseUI?.SetAlignRatingLabel(Align.Left);
        for (int i = 0; i < goCopies.Length; i++)
        {
            // Shows a card for each copy as far as there are places: 7 copies with 5 places show
            // 5. Places beyond the count are hidden and load nothing.
            UIUtil.SetActive(goCopies[i], i < card.playerCount);
            if (i < card.playerCount) Card.CardObjects.LoadPlayerCard<PlayerCard>(goCopies[i], card.cardKind)?.Apply(card);
        }
        // The enchantment counts from 1 and the pictures from 0. Step 1 shows growth_0, step 3
        // shows growth_2, and step 5 and above stay at growth_4.
        UIUtil.SetRawImage(texture_Growth, AssetLoader.LoadAsset<Texture>("Texture/PlayerDetail", $"growth_{Math.Clamp(info.playerEnchant - 1, 0, GrowthPictures - 1)}"));
        UIUtil.SetText(label_EnchantValue, TextId.PlusN, info.playerEnchant);
        UIUtil.SetText(label_Lv, TextId.CardLvNN2, info.playerLv, info.playerMaxLv);

        int jokers = info.itemBase?.itemCount ?? 0;
        UIUtil.SetText(label_JokerCard, TextId.JokersN, NumberTexts.Of(jokers));
        UIUtil.SetColor(label_JokerCard, jokers < 1 ? None : Ready);
        UIUtil.SetTextFontSize(label_JokerCard, jokers < 1 ? 16 : 18);
        UIUtil.SetRawImage(texture_Joker, AssetLoader.LoadAsset<Texture>("Texture/ItemIcon", info.itemData?.itemIcon ?? ""));

        // At the last step enchantNeedCount is 0, so this is true there. The colours then show
        // ready and the joker mark is off, and the button needs its own check of isMaxEnchant.
        bool isEnough = info.playerCount >= info.enchantNeedCount;
        UIUtil.SetActive(goJokerMark, jokers > 0 && !isEnough);
        // The need is 0 at the last step, which would give a range from 0 to 0. A bar of 1 out of
        // 1 is shown as full instead.
        if (info.isMaxEnchant) UIUtil.SetSlider(slider, 1, 0, 1);
        else UIUtil.SetSlider(slider, info.playerCount, 0, info.enchantNeedCount);
        UIUtil.SetText(label_CardCount, TextId.CardCardCount, info.playerCount, info.enchantNeedCount);
        UIUtil.SetColor(label_CardCount, isEnough ? Ready : Lacking);
        UIUtil.SetColor(img_Slider, isEnough ? Ready : LackingFill);
        UIUtil.SetButtonEnabled(btn_Enchant, isEnough && !info.isMaxEnchant);

        // A card without playerSkill counts as having no skills, which hides the entries. The
        // index below is used only when i is less than this count, so playerSkill isn't null
        // there.
        int skills = card.playerSkill?.skillCount ?? 0;
        for (int i = 0; i < skillUIs.Length; i++)
        {
            skillUIs[i].SetActive(i < skills);
            if (i < skills) skillUIs[i].Apply(card.playerSkill!.GetSkillInfoByIndex(i));
        }
    }

    public override void Refresh(PlayerInfo info) => Apply(info.enchantInfo);

    // --- Buttons

    [Authored]
    public void OnClickToolTip()
    {
        // For a card at the last step, enchantData gives that last step and not null, so the text
        // for a full enchantment can still be chosen. Otherwise the text names the next step and
        // the rise of the level limit from playerMaxLv to next.maxLevel.
        if (enchantInfo is not { enchantData: { } next } info) return;
        string text = info.isMaxEnchant
            ? Manage.Utility.GetString(TextId.CardThisCardIsFullyEnchanted)
            : Manage.Utility.GetStringFormat(TextId.EnchantPlusNRaisesTheTop, next.enchant, info.playerMaxLv, next.maxLevel);
        ToolTipUI.Active(goTooltip, text, ToolTipUI.AlignType.DownLeft, world: false);
    }

    [Authored]
    public void OnClickJoker()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        // itemBase is looked up anew at each read, so the count is the present one and not that of
        // the last Apply.
        if (enchantInfo is not { itemBase: { } joker } info) return;
        // The order matters. At the last step btn_Enchant is disabled, just as when copies are
        // lacking, so isMaxEnchant has to be tested before the button, or the joker box would open
        // for a card that can't go further.
        if (joker.itemCount < 1) ToastUI.Active(Manage.Utility.GetStringFormat(TextId.YouHaveNoN, joker.itemData?.itemName));
        else if (info.isMaxEnchant) ToastUI.Active(TextId.CardThisCardIsFullyEnchanted2);
        else if (btn_Enchant.Interactable) ToastUI.Active(TextId.YouAlreadyHaveEnoughCards);
        else if (ChangeJokerBoxUI.Open(info.playerBase) is { } box) box.onClickChange = OnClickChange;
    }

    /// <summary>
    /// Reads the page's own callback only when the box reports a choice, and passes the three
    /// values on in the same order.
    /// </summary>
    void OnClickChange(int cardTID, int itemID, int itemCount) => onClickChange?.Invoke(cardTID, itemID, itemCount);

    [Authored]
    public void OnClickEnchant()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (enchantInfo?.playerBase is { } card) onClickEnchant?.Invoke(card.playerTID);
    }
}
