/*
 * Links the server's answers to the open shop. An arriving list goes to Refresh, while purchases,
 * rewards and used items make the shop request its current page again. ShopBoxUI calls Register
 * from its Init and Clear from its own Clear.
 */
using Ballclub.Net;

namespace Ballclub;

/// <summary>Updates the open shop after answers of the server.</summary>
public sealed class ShopBoxUIProtocol
{
    readonly PacketRegister packetReg = new();

    public void Register(ShopBoxUI shop)
    {
        // Each handler keeps the group of its own page, by which Refresh notices a list that
        // belongs to another page.
        foreach (var page in ShopBoxUI.Pages) packetReg.Register(page.Answer, UI.ShopBoxUI, () => shop.Refresh(page.Group));
        packetReg.Register<Product>(PROTOCOL_TYPE.A_SHOPPRODUCT_PURCHASE, UI.ShopBoxUI, OnPurchase);
        packetReg.Register<Product>(PROTOCOL_TYPE.A_IAP_PURCHASE_PROGRESS, UI.ShopBoxUI, product =>
        {
            if (product != null) shop.Renew(IsPackage(product));
        });
        packetReg.Register(PROTOCOL_TYPE.A_SHOPPRODUCT_ATTEND_REWARD, UI.ShopBoxUI, shop.OnRewarded);
        packetReg.Register(PROTOCOL_TYPE.A_SHOPPRODUCT_MISSION_REWARD, UI.ShopBoxUI, shop.OnRewarded);
        packetReg.Register(PROTOCOL_TYPE.A_ITEM_USE, UI.ShopBoxUI, () => shop.Renew(clear: false));

        void OnPurchase(Product? product)
        {
            if (product == null) return;
            // The next package of the same series replaces this one.
            if (IsPackage(product)) ShopPurchaseBoxUI.Close();
            // Packages need a full rebuild: an update reaches only tiles whose prdUID is in the
            // new list, and the next package has no tile yet.
            shop.Renew(IsPackage(product));
        }
    }

    static bool IsPackage(Product product) => product.groupType == (int)ShopGroupType.Package;

    public void Clear() => packetReg.Clear();
}
