using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>A product, both in the list and in the window that asks whether to buy it.</summary>
[Authored("a product of the shop")]
public sealed class ShopProductUI : ShopTileUI
{
    const float Tick = 0.5f;

    [Authored] Label? label_ProductName = null;
    [Authored("what comes with it")] Label? label_AddItem = null;
    [Authored] RawImage? txt_AddIcon = null;
    [Authored("the field behind the item")] RawImage? texture_Package = null;
    [Authored] UISpriteAtlas? sprite_BG = null;

    protected override void Show(Product product, ItemData item)
    {
        UIUtil.SetText(label_ProductName, product.productStringID);
        ShowItem(product, item);
        var more = Manage.Utility.GetItemData(product.addItemID);
        UIUtil.SetRawImage(txt_AddIcon, more == null ? null : AssetLoader.LoadAsset<Texture>("Texture/ItemIcon", more.itemIcon));
        // The text only starts with a plus if the additional item has no picture of its own.
        UIUtil.SetText(label_AddItem, more != null ? Manage.Utility.GetStringFormat(txt_AddIcon != null ? TextId.ShopNXN : TextId.PlusNXN, more.itemName, NumberTexts.Of(product.addItemCount)) : "");
        ShowPrice(product);
        if (ShowState(product)) ShowLimit(product);
        ShowTags(product);
        UIUtil.SetRawImage(texture_Package, AssetLoader.LoadAsset<Texture>("Texture/ShopPackage", product.iconFile));
        if ((ShopGroupType)product.groupType is ShopGroupType.Daily) UIUtil.SetSpritePatchImage(sprite_BG, SpriteAtlasType.ShopTab, "SH_TAB_BG_001");
        if ((ShopGroupType)product.groupType is ShopGroupType.Ruby) UIUtil.SetSpritePatchImage(sprite_BG, SpriteAtlasType.ShopTab, "SH_TAB_BG_003");
    }

    /// <summary>Returns false for a pass that the player has bought, as there is nothing more to show.</summary>
    bool ShowState(Product product)
    {
        if (product.levelUpProductInfo is { isPurchase: true })
        {
            ShowBought();
            return false;
        }
        if (product.IsValid()) ShowWhetherAffordable(product);
        else
        {
            UIUtil.SetButtonEnabled(button_Buy, false);
            SetCostColour(OffColour);
        }
        return true;
    }

    void ShowBought()
    {
        UIUtil.SetButtonEnabled(button_Buy, false);
        ShowInstead(Manage.Utility.GetString(TextId.Bought), hidesOldPrice: true);
        SetCostColour(OffColour);
        SetLimit("");
    }

    void ShowLimit(Product product)
    {
        if (product.groupType == (int)ShopGroupType.Package)
        {
            // Each package of a series can only be bought once, so there is no limit to show.
            SetLimit("");
            if (product.isPackageMax) ShowBought();
            return;
        }
        if (product.buyMaxCount < 1)
        {
            if (product.groupType == (int)ShopGroupType.VIP) ShowVipLock(product);
            SetLimit("");
            return;
        }
        int left = Math.Max(0, product.buyMaxCount - product.buyNowCount);
        SetLimit(Manage.Utility.GetStringFormat(TextId.NNLeft, left, product.buyMaxCount));
        if (left > 0) return;
        ShowTimeLeft(product);
        CountDown(Tick, OnTick);
    }

    void ShowTimeLeft(Product product) => ShowInstead(Manage.Utility.GetStringFormat(TextId.ShopInN, Manage.Utility.ToExpireTimerString(product.timer)));

    void OnTick()
    {
        if (product == null) return;
        if (!product.timer.isExpire) ShowLimit(product);
        else
        {
            ShowTimeLeft(product);
            onResetProduct?.Invoke();
        }
    }

    void ShowVipLock(Product product)
    {
        if (product.needVIPLevel < ProductManager.Inst.vipLevel)
        {
            ShowWhetherAffordable(product);
            return;
        }
        UIUtil.SetButtonEnabled(button_Buy, false);
        ShowInstead(Manage.Utility.GetStringFormat(TextId.ShopVIPN, product.needVIPLevel + 1), hidesOldPrice: true);
        SetCostColour(OffColour);
    }
}
