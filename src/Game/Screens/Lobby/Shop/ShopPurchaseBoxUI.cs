using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// Asks the player before a purchase, and lists everything that he gets. The window stays open as long as he can buy more
/// at the same price, but ignores presses that are probably meant for something else.
/// </summary>
[Authored("the question before a purchase")]
public sealed class ShopPurchaseBoxUI : BoxUI
{
    [Authored] Label? label_Notice = null;
    [Authored] Label? label_Cancel = null;
    [Authored] Label? label_Desc = null;
    [Authored] Label? label_DescTitle = null;
    [Authored] ShopProductUI uiProduct = null!;
    [Authored("the item; an offer's own picture has it already")] SceneObject? go_Podium = null;
    [Authored] Label? label_MembershipDays = null;
    [Authored("for real money")] Label? label_IAPnotice = null;

    /// <summary>For this many seconds after a purchase, another press is ignored, as it may be a double click.</summary>
    const double Rest = 0.7;

    readonly PacketRegister packetReg = new();
    int productUID;
    bool isFree;
    double bought = double.MinValue;

    public static ShopPurchaseBoxUI? Open(int uid)
    {
        var box = MainUI.ActiveUI<ShopPurchaseBoxUI>(eUIRootType.Overlay, UI.ShopPurchaseBoxUI, new UIResc("Shop", "ShopPurchaseBoxUI"), 960);
        box?.Apply(uid);
        return box;
    }

    public static void Close() => MainUI.GetUI<ShopPurchaseBoxUI>(UI.ShopPurchaseBoxUI)?.OnClose();

    /// <summary>Updates the window after the shop has received a new list, since the price may have changed.</summary>
    public static void Refresh()
    {
        if (MainUI.GetUI<ShopPurchaseBoxUI>(UI.ShopPurchaseBoxUI) is { isActive: true } box) box.Apply(box.productUID);
    }

    public override void Init()
    {
        packetReg.Register<Product>(PROTOCOL_TYPE.A_SHOPPRODUCT_PURCHASE, UI.ShopPurchaseBoxUI, product =>
        {
            if (!isActive) return;
            bought = Time.RealNow;
            // After a free product, the window closes, since the next one would cost something.
            Apply(isFree ? 0 : product?.prdUID ?? 0);
        });
        packetReg.Register<Product>(PROTOCOL_TYPE.A_IAP_PURCHASE_PROGRESS, UI.ShopPurchaseBoxUI, _ => OnClose());
        UIUtil.SetText(label_Notice, TextId.BuyThis);
        UIUtil.SetText(label_Cancel, TextId.Cancel);
        UIUtil.SetText(label_DescTitle, TextId.WhatYouGet);
        UIUtil.SetText(label_IAPnotice, TextId.YouPayInTheStore);
    }

    public override void Clear() => packetReg.Clear();

    public void Apply(int uid)
    {
        productUID = uid;
        if (ProductManager.Inst.FindAny(uid) is not { } product || !IsOnSale(product))
        {
            OnClose();
            return;
        }
        var terms = product.groupType == (int)ShopGroupType.Month ? MonthlyShopTBL.GetData(product.attachTBLIndex) : null;
        UIUtil.SetActive(label_IAPnotice, product.buyMethod == (int)ShopProductData.BuyMethod.IAP);
        UIUtil.SetActive(label_MembershipDays, terms != null);
        if (terms != null) UIUtil.SetText(label_MembershipDays, TextId.ShopNDays, terms.addDate);
        isFree = product.isDailyFree;
        uiProduct.Apply(product);
        UIUtil.SetActive(go_Podium, product.crmProductInfo == null);
        UIUtil.SetText(label_Desc, Describe(product, terms));
    }

    static bool IsOnSale(Product product) => product.IsValid() && product.IsAffordable()
        && product is not ({ levelUpProductInfo.isPurchase: true } or { crmProductInfo.buyCount: > 0 })
        && !(product.groupType == (int)ShopGroupType.Month && MonthlyShopTBL.GetData(product.attachTBLIndex) is { } terms && product.monthlyMemberTimer.days >= terms.maxDate);

    // --- Contents of the product

    static string Describe(Product product, MonthlyShopData? terms)
    {
        if (ItemTBL.GetData(product.itemID) is not { } item) return "";
        var text = $"<color=#ffffff>{DescribeItem(product, item, terms)}</color>";
        if (Manage.Utility.GetItemData(product.addItemID) is { } more) text += $"\n{Manage.Utility.GetStringFormat(TextId.PlusNXN, more.itemName, NumberTexts.Of(product.addItemCount))}";
        if (product.bonusItemID > 0 && product.isFirstBuy)
        {
            text += $"\n\n{Manage.Utility.GetString(TextId.FirstPurchaseBonus)}";
            if (ItemTBL.GetData(product.bonusItemID) is { } bonus) text += $"\n<color=#ffffff>{CountOf(bonus, product.bonusItemCount)}</color>";
        }
        return text;
    }

    static string DescribeItem(Product product, ItemData item, MonthlyShopData? terms)
    {
        if (terms != null)
            return ItemTBL.GetData(terms.rewardItemID) is { } reward
                ? Manage.Utility.GetStringFormat(TextId.NowNEveryDayN, CountOf(item, product.itemCount), CountOf(reward, terms.rewardItemCount), terms.addDate) : "";
        if ((ItemEffectType)item.itemEffectType is not (ItemEffectType.Box or ItemEffectType.CardDraft)) return CountOf(item, product.itemCount);
        string within = Manage.Utility.GetString(item.tooltipStringTID);
        return product.itemCount > 1 ? $"{CountOf(item, product.itemCount)}\n{within}" : within;
    }

    /// <summary>Cards and recipes need another Korean counting word than other items.</summary>
    static string CountOf(ItemData item, int count) => Manage.Utility.GetStringFormat(
        (ItemEffectType)item.itemEffectType is ItemEffectType.CardDraft or ItemEffectType.JokerCard or ItemEffectType.EquipRecipe ? TextId.ShopNXN3 : TextId.ShopNXN2, item.itemName, NumberTexts.Of(count));

    // --- Buttons

    [Authored]
    public void OnClickBuy()
    {
        if (Time.RealNow < bought + Rest) return;
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (ProductManager.Inst.FindAny(productUID) is not { } product || product.crmProductInfo is { timer.isExpire: true })
        {
            // The offer has expired while this window was open.
            OnClose();
            MessageUI.Active(Manage.Utility.GetString(PROTOCOL_TYPE.A_SHOPPRODUCT_PURCHASE, (int)ResultCode.TooLate), MessageUI.Type.Warning, 2);
            return;
        }
        if (product.buyMethod == (int)ShopProductData.BuyMethod.IAP) GProtocol.OnSend_R_IAP_PURCHASE_CHECK(product.prdUID);
        else GProtocol.OnSend_R_SHOPPRODUCT_PURCHASE(product.groupType, product.prdUID, 1);
    }

    protected override UIEffectSound? closeSound => UIEffectSound.Cancel;

    /// <summary>Called after every purchase, even if the window is closed.</summary>
    public override void OnClose()
    {
        if (isActive) base.OnClose();
    }
}
