using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;
using Ballclub.service;

namespace Ballclub;

/// <summary>Lets the player enter a coupon. The publisher checks it, and the game server delivers the goods.</summary>
[Authored("the options' page of the coupons")]
public sealed class OptionCouponUI : OptionPageUI, IFrame
{
    [Authored] InputField inputField = null!;
    [Authored("seen while nothing is written")] Label label_Before = null!;
    [Authored("what is written")] Label label_After = null!;
    [Authored] Button btn_Send = null!;
    [Authored] Label label_Title = null!;
    [Authored("on the button")] Label label_Reward = null!;

    string couponString = "";

    public override void Apply()
    {
        couponString = "";
        UIUtil.SetText(inputField, "");
        UIUtil.SetText(label_After, "");
        UIUtil.SetText(label_Before, TextId.EnterACouponCode);
        UIUtil.SetText(label_Title, TextId.DoYouHaveACoupon);
        UIUtil.SetText(label_Reward, TextId.ReceiveReward);
        UIUtil.SetButtonEnabled(btn_Send, false);
    }

    [Authored("with every letter and at the end")]
    public void OnEndInput()
    {
        couponString = inputField.Text;
        UIUtil.SetButtonEnabled(btn_Send, couponString.Length > 0);
    }

    // The input field receives the key after this page, and would only end its input then.
    void IFrame.Frame()
    {
        if (!Keys.Began(Key.Enter)) return;
        OnEndInput();
        OnSendCoupon();
    }

    [Authored]
    public void OnSendCoupon()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        ServiceKit.getPurchase?.Coupon(couponString, ServiceKit.UID(), OnCouponResult);
        Apply();
    }

    void OnCouponResult(bool success, ServiceError? error)
    {
        if (!success) ShowError(error?.message);
        // Even after a failure, the coupon may have been redeemed and only the answer been lost. The next try would be refused.
        GProtocol.OnSend_R_IAP_PURCHASE_PROGRESS(GProtocol.CouponGoods);
    }
}
