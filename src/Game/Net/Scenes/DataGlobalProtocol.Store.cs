using Ballclub.Net;
using Ballclub.Publishing;
using Ballclub.service;

namespace Ballclub;

public sealed partial class DataGlobalProtocol
{
    /// <summary>The result if there was nothing to deliver. The player needn't be told.</summary>
    const int NothingBooked = 2;

    void HandleStore()
    {
        int wanted = 0;
        On(PROTOCOL_TYPE.A_IAP_PURCHASE_CHECK, reader => GProtocol.OnRecv_A_IAP_PURCHASE_CHECK(reader, out wanted), () =>
        {
            if (ProductManager.Inst.FindAny(wanted) is { } product) ServiceKit.getPurchase?.Purchase(product.buyCost, product.prdUID, OnPurchaseResult);
        });
        handlers.Add(PROTOCOL_TYPE.A_IAP_PURCHASE_PROGRESS, static reader =>
        {
            var result = GProtocol.OnRecv_A_IAP_PURCHASE_PROGRESS(reader, out byte type, out var product);
            if (result.server == NothingBooked || !Succeeded(result)) return;
            MessageUI.Active(type == GProtocol.CouponGoods ? TextId.YouReceivedTheCouponsReward : TextId.ThePurchaseIsComplete, MessageUI.Type.Check, 2);
            Fire(PROTOCOL_TYPE.A_IAP_PURCHASE_PROGRESS, product);
        });
    }

    static void OnPurchaseResult(StoreResult result, ServiceError? error)
    {
        if (result == StoreResult.Cancelled)
        {
            ToastUI.Active(TextId.ThePurchaseWasCancelled);
            return;
        }
        if (result == StoreResult.Failed) ToastUI.Active(error?.message ?? "");
        // Even after a failure, the payment may have been made and only the answer been lost. Without this request, the
        // player wouldn't get the goods and would pay again.
        GProtocol.OnSend_R_IAP_PURCHASE_PROGRESS(GProtocol.StoreGoods);
    }
}
