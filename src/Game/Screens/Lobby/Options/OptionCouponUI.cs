using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;
using Ballclub.service;

namespace Ballclub;

/// <summary>Takes the number of a coupon. The publisher judges it; what it gives comes from the game server.</summary>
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

    // The field hears of the key after this page does and would end its input then.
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
        // Only the word of it may be lost: the next try would find the coupon used.
        GProtocol.OnSend_R_IAP_PURCHASE_PROGRESS(GProtocol.CouponGoods);
    }
}
