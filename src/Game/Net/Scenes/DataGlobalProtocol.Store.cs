using Ballclub.Net;

namespace Ballclub;

public sealed partial class DataGlobalProtocol
{
    /// <summary>The server had nothing to hand out. Nobody needs to hear of it.</summary>
    const int NothingBooked = 2;

    void HandleStore() => handlers.Add(PROTOCOL_TYPE.A_IAP_PURCHASE_PROGRESS, static reader =>
    {
        var result = GProtocol.OnRecv_A_IAP_PURCHASE_PROGRESS(reader, out byte type);
        if (result.server == NothingBooked || !Succeeded(result)) return;
        if (type == GProtocol.CouponGoods) MessageUI.Active(1103537, MessageUI.Type.Check, 2);
        Fire(PROTOCOL_TYPE.A_IAP_PURCHASE_PROGRESS, null);
    });
}
