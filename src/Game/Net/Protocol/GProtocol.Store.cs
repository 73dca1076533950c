using Ballclub.Platform.Base;

namespace Ballclub.Net;

// Goods that were paid for, or won with a coupon, outside of the game.
public static partial class GProtocol
{
    /// <summary>What such goods came from.</summary>
    public const byte StoreGoods = 0, CouponGoods = 2;

    /// <summary>Asks for what the publisher has booked for this player and the game server hasn't handed out yet.</summary>
    public static Result OnSend_R_IAP_PURCHASE_PROGRESS(byte btLoadType) => Request(PROTOCOL_TYPE.R_IAP_PURCHASE_PROGRESS, message => message.Serialize(btLoadType));

    public static Result OnRecv_A_IAP_PURCHASE_PROGRESS(PacketRead reader, out byte type)
    {
        type = 0;
        var result = Answer(reader);
        if (!result.isOK) return result;
        type = reader.ReadByte();
        if (type == CouponGoods) Log.Error($"#iap : coupos Count -> {reader.ReadInt32()}");
        return result;
    }
}
