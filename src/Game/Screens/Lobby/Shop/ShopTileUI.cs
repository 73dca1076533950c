using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The base of all tiles in the shop: an item with its price, limit and tags.</summary>
public abstract class ShopTileUI : UIBase
{
    protected const int PlainColour = ColourId.Usual, TooDearColour = ColourId.Warning, OffColour = ColourId.Off;

    const string GoldIcon = "C_CASH_L_002", CashIcon = "C_CASH_L_001";

    [Authored] Label? label_ItemName = null;
    [Authored] protected Label? label_Limited = null;
    [Authored("round the limit; hidden without one")] SceneObject? limitGroup = null;
    [Authored] RawImage? txt_Icon = null;
    [Authored("the kind of money; the price moves to the middle without it")] UISpriteAtlas? sprite_BuyMethod = null;
    [Authored] Label? label_BuyCost = null;
    [Authored] protected Button? button_Buy = null;
    [Authored("struck through")] Label? label_BeforeSale = null;
    [Authored] UISpriteAtlas? atlas_Tag1 = null;
    [Authored] UISpriteAtlas? atlas_Tag2 = null;
    [Authored] UISpriteAtlas? atlas_Tag3 = null;
    [Authored] Label? label_Tag1 = null;
    [Authored] Label? label_Tag2 = null;
    [Authored] Label? label_Tag3 = null;
    [Authored("what the item is; shown when there is something to tell")] SceneObject? tooltipRoot = null;

    public Product? product { get; private set; }
    /// <summary>Called when the product's time is over. Only the server knows what is on sale after that.</summary>
    public Action? onResetProduct { get; set; }

    public bool IsEqual(int uid) => product?.prdUID == uid;

    public void Apply(Product product)
    {
        this.CancelAfter(nameof(CountDown));
        this.product = product;
        SetCostColour(PlainColour);
        if (ItemTBL.GetData(product.itemID) is { } item) Show(product, item);
    }

    protected abstract void Show(Product product, ItemData item);

    // --- The item

    protected void ShowItem(Product product, ItemData item)
    {
        UIUtil.SetText(label_ItemName, NameOf(product, item));
        UIUtil.SetRawImage(txt_Icon, AssetLoader.LoadAsset<Texture>("Texture/ItemIcon", item.itemIcon));
        UIUtil.SetActive(tooltipRoot, item.tooltipStringTID > 0);
    }

    /// <summary>The product's name. A membership is named after its length.</summary>
    static string NameOf(Product product, ItemData item) =>
        product.groupType == (int)ShopGroupType.Month ? MonthlyShopTBL.GetData(product.attachTBLIndex) is { } terms ? Manage.Utility.GetStringFormat(terms.titleStringID, terms.addDate) : ""
        : product.itemCount > 1 ? Manage.Utility.GetStringFormat(TextId.ShopNXN, item.itemName, NumberTexts.Of(product.itemCount))
        : item.itemName;

    protected void ShowTags(Product product)
    {
        ShowTag(atlas_Tag1, label_Tag1, (product.tagFlag & 1) != 0, product.tagString1);
        if (product.tag1Image.Length > 0) UIUtil.SetSpriteImage(atlas_Tag1, product.tag1Image);
        ShowTag(atlas_Tag2, label_Tag2, (product.tagFlag & 2) != 0, Manage.Utility.GetStringFormat(TextId.ShopTag2, product.tagString2));
        ShowTag(atlas_Tag3, label_Tag3, (product.tagFlag & 4) != 0 && product.isFirstBuy, product.tagString3);
    }

    static void ShowTag(UISpriteAtlas? tag, Label? label, bool isShown, string text)
    {
        UIUtil.SetActive(tag, isShown);
        UIUtil.SetText(label, text);
    }

    protected void SetLimit(string text)
    {
        UIUtil.SetText(label_Limited, text);
        UIUtil.SetActive(limitGroup, text.Length > 0);
    }

    // --- The price

    protected void ShowPrice(Product product)
    {
        bool isMoney = product.isGameMoneyType;
        if (isMoney) UIUtil.SetSpritePatchImage(sprite_BuyMethod, SpriteAtlasType.Common_New, (MoneyType)product.buyMethod == MoneyType.Gold ? GoldIcon : CashIcon);
        UIUtil.SetActive(sprite_BuyMethod, isMoney);
        UIUtil.SetText(label_BuyCost, product.getBuyCostDisplay());
        UIUtil.SetText(label_BeforeSale, product.getSaleCostDisplay());
        ShowOldPrice(product.saleCost >= 1 && product.IsValid());
        if (product.buyMethod == (int)ShopProductData.BuyMethod.FREE || product.isDailyFree) ShowInstead(Manage.Utility.GetString(TextId.ShopFree), hidesOldPrice: true);
    }

    protected void ShowOldPrice(bool isShown) => UIUtil.SetActive(label_BeforeSale, isShown);

    /// <summary>Shows a text in place of the price: that the product is free or bought, or when it is on sale again.</summary>
    protected void ShowInstead(string text, bool hidesOldPrice = false)
    {
        if (hidesOldPrice) ShowOldPrice(false);
        UIUtil.SetActive(sprite_BuyMethod, false);
        UIUtil.SetText(label_BuyCost, text);
    }

    protected void SetCostColour(int colour) => UIUtil.SetColor(label_BuyCost, colour);

    /// <summary>Enables the button if the player can pay. If not, the price has another colour.</summary>
    protected void ShowWhetherAffordable(Product product)
    {
        bool can = product.IsAffordable();
        UIUtil.SetButtonEnabled(button_Buy, can);
        SetCostColour(can ? PlainColour : TooDearColour);
    }

    // --- Time

    protected void CountDown(float seconds, Action then) => this.After(seconds, nameof(CountDown), then);

    protected override void OnDisabled() => this.CancelAfter(nameof(CountDown));

    // --- Buttons

    [Authored]
    public virtual void OnClickBuy()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (product != null) ShopPurchaseBoxUI.Open(product.prdUID);
    }

    [Authored]
    public void OnClickTooltip()
    {
        if (tooltipRoot != null && ItemTBL.GetData(product?.itemID ?? 0) is { } item)
            ToolTipUI.Active(tooltipRoot, Manage.Utility.GetString(item.tooltipStringTID), ToolTipUI.AlignType.DownRight, false);
    }
}
