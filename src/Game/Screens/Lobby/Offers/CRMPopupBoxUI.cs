using Ballclub.Net;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>An offer for this player only. Each new offer pops up once. Closing it shows the next one.</summary>
[Authored("an offer for this player")]
public sealed class CRMPopupBoxUI : BoxUI, IFrame
{
    [Authored] BoxFrameRC uiFrame = null!;
    [Authored] ShopProductUI uiProduct = null!;
    [Authored] RawImage? texture_CRM_BG = null;

    readonly PacketRegister packetReg = new();

    Product? offer;
    /// <summary>The offered product; 0 while the window is closed.</summary>
    public int productUID => offer?.prdUID ?? 0;
    /// <summary>When the current offer was shown.</summary>
    double began;

    /// <summary>
    /// Shows the next new offer, if there is one. An offer that is still open stays, as the next one would replace it
    /// before the player has read it.
    /// </summary>
    public static void Open()
    {
        if (Box() is { } box) box.Apply(box.offer ?? ProductManager.Inst.GetNewCRM());
    }

    public static void Open(Product offer) => Box()?.Apply(offer);

    static CRMPopupBoxUI? Box() => MainUI.ActiveUI<CRMPopupBoxUI>(eUIRootType.Overlay, UI.CRMPopupBoxUI, new UIResc("Shop", "CRMPopupBoxUI"), 960);

    public override void Init()
    {
        packetReg.Register<Product>(PROTOCOL_TYPE.A_SHOPPRODUCT_PURCHASE, UI.CRMPopupBoxUI, _ => Apply());
        packetReg.Register<Product>(PROTOCOL_TYPE.A_IAP_PURCHASE_PROGRESS, UI.CRMPopupBoxUI, _ => Apply());
    }

    public override void Clear() => packetReg.Clear();

    public void Apply() => Apply(ProductManager.Inst.GetNewCRM());

    public void Apply(Product? offer)
    {
        (this.offer, began) = (offer, Time.RealNow);
        SetActive(offer != null);
        if (offer != null)
        {
            uiProduct.Apply(offer);
            uiFrame.SetTitle(offer.crmProductInfo is { } info ? ProductManager.GetCRMProductName(info) : "");
            UIUtil.SetRawImage(texture_CRM_BG, AssetLoader.LoadAsset<Texture>("Texture/ShopPackage", offer.iconFile));
        }
        CRMListBoxUI.Open();
    }

    /// <summary>Replaces an expired offer with the next one.</summary>
    void IFrame.Frame()
    {
        if (offer is { crmProductInfo.timer.isExpire: true }) Apply();
    }

    [Authored]
    public void OnPurchase()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (productUID > 0) ShopPurchaseBoxUI.Open(productUID);
    }

    /// <summary>
    /// Closes the offer and shows the next one. The second half of a double click is ignored, as it would close an offer
    /// that the player hasn't seen.
    /// </summary>
    public override void OnClose()
    {
        if (Time.RealNow >= began + Pointers.DoubleClick) Apply();
    }
}
