using Ballclub.Platform.Base;

namespace Ballclub.Net;

// Goods that were paid for, or won with a coupon, outside of the game.
public static partial class GProtocol
{
    /// <summary>What such goods came from.</summary>
    public const byte StoreGoods = 0, CouponGoods = GoodsFetched.Won;

    /// <summary>Asks whether the player may have it, before he pays.</summary>
    public static Result OnSend_R_IAP_PURCHASE_CHECK(int nProductUID) => Request(PROTOCOL_TYPE.R_IAP_PURCHASE_CHECK, message => message.Serialize(nProductUID));

    public static Result OnRecv_A_IAP_PURCHASE_CHECK(PacketRead reader, out int prdID)
    {
        var result = Answer(reader);
        prdID = result.isOK ? reader.ReadInt32() : 0;
        productMgr.BeginPayment(prdID);
        return result;
    }

    /// <summary>Asks for what the publisher has booked for this player and the game server hasn't handed out yet.</summary>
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
