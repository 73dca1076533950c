/*
 * Presents one PackageContentInfo at a time. Apply stores it, Refresh hides the groups and fills
 * either the card or the item, and SetSkipAnimation plays the entrance from its beginning. The end
 * is reported by a timer computed from the tweener's length, not by the tweener's own callbacks:
 * EndAfter schedules OnEndFX, which calls onEndFx. HurryAnimation changes speed and timer
 * together, and they must stay in step.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Shows what a package or a combination contains, one thing after another: an item, or a card with its progress.</summary>
[Authored("an item or card out of a package")]
public sealed class ItemPackageIconUI : UIBase
{
    /// <summary>
    /// Speeds for the tweener. HurryAnimation compares with Usual, so an animation at any other
    /// speed can't be hurried.
    /// </summary>
    const float Usual = 1, Skipping = 2;

    [Authored("the card is new")] UISpriteAtlas? spriteAtlas_NewPlayer = null;
    [Authored] UISpriteAtlas? spriteAtlas_SliderFill = null;
    [Authored] UISpriteAtlas? spriteAtlas_EnchantBG = null;
    [Authored] UISpriteAtlas? spriteAtlas_Podium = null;
    [Authored] Label? label_CardCount = null;
    [Authored] Label? label_CardEnchant = null;
    [Authored] Label? label_CardSlider = null;
    [Authored] Label? label_ItemName = null;
    [Authored] ItemIconUI? itemIcon = null;
    [Authored] SceneObject? cardGroup = null;
    [Authored] SceneObject? itemGroup = null;
    [Authored("where the card goes")] SceneObject? cardRoot = null;
    [Authored("copies on the way to the next step")] Slider? slider_enchant = null;
    [Authored] SceneObject? FX_NormalGroup = null;
    [Authored] SceneObject? FX_LegendGroup = null;
    [Authored] UISpriteAtlas? FX_NormalEmblem = null;
    [Authored] UISpriteAtlas? FX_LegendEmblem = null;
    [Authored("how it comes in")] UnitTweener? animation = null;

    PackageContentInfo? info;
    PlayerCard? cardUI;
    /// <summary>
    /// The moment at which OnEndFX is due, on the clock of Time.Now. HurryAnimation works out the
    /// remaining time from it.
    /// </summary>
    double end;

    public bool isCard => info?.isCard == true;
    public Action? onEndFx;

    public override void Init()
    {
        base.Init();
        UIUtil.SetSpritePatchImage(spriteAtlas_Podium, SpriteAtlasType.Item, "B_ICON_PODIUM_DUMMY");
        UIUtil.SetSpritePatchImage(spriteAtlas_EnchantBG, SpriteAtlasType.PlayerSkill, "PS_SKILL_CARD_S");
    }

    public void Apply(PackageContentInfo? info, bool isSkip)
    {
        // Without content the old one stays, and no animation or end callback is started.
        if (info == null) return;
        this.info = info;
        Refresh();
        SetSkipAnimation(isSkip);
    }

    public void Refresh()
    {
        SetNewPlayer(false);
        // SetPlayerCard and SetItemIcon only show their own groups, so what the previous content
        // showed must be hidden first.
        foreach (var group in (ReadOnlySpan<SceneObject?>)[cardGroup, itemGroup, FX_NormalGroup, FX_LegendGroup]) UIUtil.SetActive(group, false);
        SetContentByType();
    }

    public void SetContentByType()
    {
        if (isCard) SetPlayerCard();
        else SetItemIcon();
    }

    public void SetNewPlayer(bool isNew) => UIUtil.SetActive(spriteAtlas_NewPlayer, isNew);

    /// <summary>Shows the content. If the player has chosen to skip, the animation runs faster but nothing is left out.</summary>
    public void SetSkipAnimation(bool isSkip)
    {
        if (animation == null) return;
        // The speed must be set before length is read, because length depends on it: one part of
        // 1.2 seconds without delays ends after 1.2 at Usual and after 0.6 at Skipping.
        animation.speed = isSkip ? Skipping : Usual;
        animation.SetBeginState();
        animation.PlayForward();
        EndAfter(animation.length);
    }

    /// <summary>Speeds up the rest of the running animation.</summary>
    public void HurryAnimation()
    {
        // A second call does nothing, since the speed is Skipping by then. The same goes for a
        // call after the end, when no OnEndFX is pending.
        if (animation is not { speed: Usual } || !this.IsAwaiting(nameof(OnEndFX))) return;
        animation.speed = Skipping;
        // The remaining time shrinks by the ratio of the speeds: with 0.8 seconds left, the end
        // comes after 0.8 * 1 / 2 = 0.4.
        EndAfter((float)(end - Time.Now) * Usual / Skipping);
    }

    void EndAfter(float seconds)
    {
        // The earlier timer must go first, or onEndFx would be called once for each of them.
        this.CancelAfter(nameof(OnEndFX));
        end = Time.Now + seconds;
        this.After(seconds, nameof(OnEndFX), OnEndFX);
    }

    public void OnEndFX() => onEndFx?.Invoke();

    // --- An item

    public void SetItemIcon()
    {
        if (itemIcon == null || info == null) return;
        var item = new ItemBase(new ItemUnit(info.contentID, info.contentCount));
        // Type.None turns the button off, so this icon can't be tapped.
        itemIcon.Apply(item, ItemIconUI.Type.None, isDisplayCount: true);
        SetItemName(item);
        UIUtil.SetActive(spriteAtlas_Podium, true);
        UIUtil.SetActive(itemGroup, true);
    }

    public void SetItemName(ItemBase item)
    {
        // An item that isn't valid leaves the former name in place.
        if (item.IsValid()) UIUtil.SetText(label_ItemName, item.itemData!.itemName);
    }

    // --- A card

    public void SetPlayerCard()
    {
        // Prefers the card that CardManager finds and builds a new one for the id otherwise. If
        // neither gives a card, the method ends with the card group still hidden by Refresh.
        if (info == null || (CardManager.Inst.FindCard2CardID(info.contentID) ?? PlayerFactory.BuildNewCard(info.contentID)) is not { } card) return;
        cardUI = Card.CardObjects.LoadPlayerCard<PlayerCard>(cardRoot, card.cardKind);
        cardUI?.Apply(card);
        bool isLegend = PlayerDefineKindTBL.GetFXType(card.cardKind) == ItemFX_Type.Legend;
        UIUtil.SetActive(isLegend ? FX_LegendGroup : FX_NormalGroup, true);
        // Both emblems are set, though only the group chosen above is visible.
        foreach (var emblem in (ReadOnlySpan<UISpriteAtlas?>)[FX_NormalEmblem, FX_LegendEmblem])
            UIUtil.SetSpritePatchImage(emblem, Card.Utility.GetCardKindAtlasType(card.cardKind), Card.Utility.GetCardEmblem(card.cardEmblemID));
        // The needed count comes from the row of the next step. At the highest step 0 is passed
        // instead, which SetCardSlider shows as a full bar.
        if (PlayerEnchantTBL.GetData(card.cardKind, card.nextEnchant) is { } next)
            SetCardSlider(card.playerCount, PlayerEnchantTBL.IsMaxEnchant(card.cardKind, card.playerEnchant) ? 0 : next.needCount);
        SetEnchant(card.playerEnchant);
        // This is the number of copies in the package, while the slider above uses the card's own
        // playerCount.
        SetCardCount(info.contentCount);
        SetNewPlayer(card.isNewCard && card.playerCount != 0);
        UIUtil.SetActive(cardGroup, true);
    }

    /// <param name="needVal">0 if there is no further step. The bar is full then.</param>
    public void SetCardSlider(int currVal, int needVal)
    {
        // With 3 of 10 the bar runs to 10 and stands at 3. With 12 of 10 it stops at 10, in state
        // 1, while the label still gets 12. With 3 and no further step, the bar runs to 3 and is
        // full.
        int most = needVal >= 1 ? needVal : currVal;
        spriteAtlas_SliderFill?.UpdateState(currVal >= most ? 1 : 0, applyChild: false);
        UIUtil.SetSlider(slider_enchant, Math.Min(currVal, most), 0, most);
        UIUtil.SetText(label_CardSlider, TextId.NOfN, currVal, needVal);
    }

    public void SetEnchant(int enchant) => UIUtil.SetText(label_CardEnchant, NumberTexts.Of(TextId.GainPlusN, enchant));
    public void SetCardCount(int count) => UIUtil.SetText(label_CardCount, NumberTexts.Of(TextId.XN, count));
}
