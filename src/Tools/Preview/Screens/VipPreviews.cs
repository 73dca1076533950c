/*
 * Shows the VIP boxes and the special offers. The VIP information boxes read products loaded by
 * MadeUpShop.Fill, while the level-up box needs only its argument. The offer boxes rely on
 * MadeUpOffers.Make, which loads the CRM products and registers three of them as running offers in
 * the shared ProductManager.
 */
namespace Ballclub.Tools;

// A player with a VIP level, and offers that only he gets.

sealed class VIPInfoBoxUIPreview
{
    public void Usual(VIPInfoBoxUI box) => Open(box, 360);
    public void Highest(VIPInfoBoxUI box) => Open(box, 99999);

    static void Open(VIPInfoBoxUI box, int points)
    {
        MadeUpShop.Fill(ShopGroupType.VIP);
        // Set after Fill, which clears the manager, so the points can't be lost to it.
        ProductManager.Inst.SetVIPPoint(points);
        box.Init();
        box.Apply();
    }
}

sealed class VIPInfoDetailBoxUIPreview
{
    public void Usual(VIPInfoDetailBoxUI box) => Open(box, 3);
    public void Highest(VIPInfoDetailBoxUI box) => Open(box, 10);

    static void Open(VIPInfoDetailBoxUI box, int level)
    {
        MadeUpShop.Fill(ShopGroupType.VIP);
        box.Init();
        box.Refresh(level);
    }
}

sealed class VIPLevelUpBoxUIPreview
{
    public void Usual(VIPLevelUpBoxUI box)
    {
        box.Init();
        box.Apply(new EffectVIPLevelUpInfo(4));
    }
}

sealed class CRMPopupBoxUIPreview
{
    public void Usual(CRMPopupBoxUI box) => Open(box, 7003);
    public void RealMoney(CRMPopupBoxUI box) => Open(box, 7006);
    public void Welcome(CRMPopupBoxUI box) => Open(box, 7001);

    static void Open(CRMPopupBoxUI box, int uid)
    {
        MadeUpOffers.Make();
        box.Init();
        box.Apply(ProductManager.Inst.GetCRMProduct(uid));
    }
}

sealed class CRMListBoxUIPreview
{
    public void Open(CRMListBoxUI box)
    {
        // Builds the closed list first, then opens it with a click as a player would.
        Closed(box);
        box.OnClick();
    }

    public void Closed(CRMListBoxUI box)
    {
        MadeUpOffers.Make();
        box.Init();
        box.SetActive(true);
        box.Show(ProductManager.Inst.GetListCRMProduct());
    }
}

static class MadeUpOffers
{
    public static void Make()
    {
        MadeUpShop.Fill(ShopGroupType.CRM);
        var shelf = ProductManager.Inst;
        shelf.ClearCRM();
        int hours = 0;
        // Only these three offers are registered, so a popup case with another uid needs it added
        // here.
        foreach (var offer in TableReader.ReadAll<OfferData>("ShopOffer", TableReader.BuiltIn("TBL", "ShopOffer")!).Where(static offer => offer.product is 7001 or 7003 or 7006))
        {
            shelf.AddCRMProduct(shelf.FindProduct(offer.product)!);
            // Each offer runs 36000 seconds longer than the one before: 600, 36600, then 72600.
            shelf.UpdateCRMProduct(offer.product, new CRMProductInfo(offer.reason, offer.value, 0, 600 + 36000 * hours++));
        }
    }
}
