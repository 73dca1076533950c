using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Buys a single product with the game's own money.</summary>
[Serves(PROTOCOL_TYPE.R_SHOPPRODUCT_PURCHASE)]
sealed class ShopPurchase : Request
{
    byte group;
    int uid, count;

    public override void Read(PacketRead body) => (group, uid, count) = ProductOrder.Read(body);

    public override ResultCode Run(Call call)
    {
        if (count != 1 || Tables.ShopProducts.Find(uid) is not { } product || product.groupType != group) return ResultCode.NotValid;
        Shop.Check(call, product);
        Shop.Pay(call, product);
        Shop.Deliver(call, product, call.Answer);
        Missions.Count(call, MissionType.ShopBuy);
        return ResultCode.Success;
    }
}

/// <summary>Checks before a payment whether the account can buy the product at all.</summary>
[Serves(PROTOCOL_TYPE.R_IAP_PURCHASE_CHECK)]
sealed class StorePurchaseCheck : Request
{
    int uid;

    public override void Read(PacketRead body) => uid = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        if (Tables.ShopProducts.Find(uid) is not { buyMethod: (int)ShopProductData.BuyMethod.IAP } product) return ResultCode.NotValid;
        Shop.Check(call, product);
        call.Answer.Serialize(uid);
        return ResultCode.Success;
    }
}

/// <summary>
/// Delivers all products that are paid for. The publisher is asked for the payments, not the client. Each product is sent in the
/// same message as after a purchase with the game's own money.
/// </summary>
[Serves(PROTOCOL_TYPE.R_IAP_PURCHASE_PROGRESS)]
sealed class StorePurchaseProgress : Request
{
    const ResultCode NothingBooked = (ResultCode)2;

    byte source;

    public override void Read(PacketRead body) => source = body.ReadByte();

    public override ResultCode Run(Call call)
    {
        int bought = 0, coupons = 0;
        foreach (var (purchase, product) in Shop.TakePaid(call))
        {
            var goods = call.Push(PROTOCOL_TYPE.A_SHOPPRODUCT_PURCHASE);
            goods.Serialize((byte)ResultCode.Success);
            Shop.Deliver(call, product, goods);
            if (purchase.IsCoupon) coupons++;
            else bought = product.prdUID;
        }
        if (bought == 0 && coupons == 0) return NothingBooked;
        bool isCoupon = bought == 0 || source == GoodsFetched.Won && coupons > 0;
        (isCoupon ? new GoodsFetched(GoodsFetched.Won, coupons) : new GoodsFetched(GoodsFetched.Bought, bought)).Write(call.Answer);
        return ResultCode.Success;
    }
}
