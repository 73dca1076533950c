using Ballclub.Net;

namespace Ballclub;

/// <summary>What the open shop makes of the server's answers.</summary>
public sealed class ShopBoxUIProtocol
{
    readonly PacketRegister packetReg = new();

    public void Register(ShopBoxUI shop)
    {
        List(PROTOCOL_TYPE.A_SHOPPRODUCT_DAILY_LIST, ShopGroupType.Daily);
        List(PROTOCOL_TYPE.A_SHOPPRODUCT_RUBY_LIST, ShopGroupType.Ruby);
        List(PROTOCOL_TYPE.A_SHOPPRODUCT_MONTH_LIST, ShopGroupType.Month);
        List(PROTOCOL_TYPE.A_SHOPPRODUCT_PACKAGE_LIST, ShopGroupType.Package);
        List(PROTOCOL_TYPE.A_SHOPPRODUCT_MISSION_LIST, ShopGroupType.LevelUp);
        List(PROTOCOL_TYPE.A_SHOPPRODUCT_VIP_LIST, ShopGroupType.VIP);
        packetReg.Register<Product>(PROTOCOL_TYPE.A_SHOPPRODUCT_PURCHASE, UI.ShopBoxUI, OnPurchase);
        packetReg.Register<Product>(PROTOCOL_TYPE.A_IAP_PURCHASE_PROGRESS, UI.ShopBoxUI, product =>
        {
            if (product != null) shop.Renew(IsPackage(product));
        });
        packetReg.Register(PROTOCOL_TYPE.A_SHOPPRODUCT_ATTEND_REWARD, UI.ShopBoxUI, shop.OnRewarded);
        packetReg.Register(PROTOCOL_TYPE.A_SHOPPRODUCT_MISSION_REWARD, UI.ShopBoxUI, shop.OnRewarded);
        packetReg.Register(PROTOCOL_TYPE.A_ITEM_USE, UI.ShopBoxUI, () => shop.Renew(clear: false));

        void List(PROTOCOL_TYPE id, ShopGroupType group) => packetReg.Register(id, UI.ShopBoxUI, () => shop.Refresh(group));

        void OnPurchase(Product? product)
        {
            if (product == null) return;
            // The next step of the line takes its place.
            if (IsPackage(product)) ShopPurchaseBoxUI.Close();
            shop.Renew(IsPackage(product));
        }
    }

    static bool IsPackage(Product product) => product.groupType == (int)ShopGroupType.Package;

    public void Clear() => packetReg.Clear();
}
