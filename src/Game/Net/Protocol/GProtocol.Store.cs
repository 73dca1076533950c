using Ballclub.Platform.Base;

namespace Ballclub.Net;

// Goods that the player bought with real money or received for a coupon.
public static partial class GProtocol
{
    /// <summary>Where the goods come from.</summary>
    public const byte StoreGoods = 0, CouponGoods = GoodsFetched.Won;

    /// <summary>Asks whether the player may buy the product, before he pays.</summary>
    public static Result OnSend_R_IAP_PURCHASE_CHECK(int nProductUID) => Request(PROTOCOL_TYPE.R_IAP_PURCHASE_CHECK, message => message.Serialize(nProductUID));

    public static Result OnRecv_A_IAP_PURCHASE_CHECK(PacketRead reader, out int prdID)
    {
        var result = Answer(reader);
        prdID = result.isOK ? reader.ReadInt32() : 0;
        productMgr.BeginPayment(prdID);
        return result;
    }

    /// <summary>Requests goods that the player has paid for and the game server hasn't delivered yet.</summary>
    public static Result OnSend_R_IAP_PURCHASE_PROGRESS(byte btLoadType) => Request(PROTOCOL_TYPE.R_IAP_PURCHASE_PROGRESS, message => message.Serialize(btLoadType));

    public static Result OnRecv_A_IAP_PURCHASE_PROGRESS(PacketRead reader, out byte type, out Product? prd)
    {
        (type, prd) = (0, null);
        var result = Answer(reader);
        if (!result.isOK) return result;
        (type, int uid) = GoodsFetched.Read(reader);
        if (type == GoodsFetched.Won) Log.Error($"#iap : coupos Count -> {uid}");
        if (type != GoodsFetched.Bought) return result;
        Log.Info($"#iap : productUID -> {uid}");
        prd = productMgr.FindProduct(uid);
        if (prd != null) prd.isFirstBuy = false;
        else
        {
            prd = productMgr.GetBoughtCRM(uid);
            productMgr.RemoveCRMProduct(uid);
        }
        return result;
    }
}
