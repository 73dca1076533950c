/*
 * Decides what a membership's single button does now. Show loads the terms and fills the tile, and
 * SetButtonText picks one of three states: collect the reward, buy, or wait. While the player has
 * to wait, OnTick brings the text up to date or asks for a new list when a timer is over.
 * OnClickBuy relies on isCanBuy as SetButtonText last set it.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>A membership. Its button buys it, collects the day's reward, or shows when the membership can be extended.</summary>
[Authored("a membership of the shop")]
public sealed class ShopMonthlyProductUI : ShopTileUI
{
    const int Day = 86400;

    [Authored("the button buys")] SceneObject? sprite_Purchase = null;
    [Authored("the button gives the day's reward")] SceneObject? sprite_Receive = null;
    [Authored("all that it brings")] Label? label_ProductDetail = null;
    [Authored] Label? label_MembershipDays = null;

    MonthlyShopData? monthlyData;
    /// <summary>
    /// True only if no reward is due and the wait is over; it decides what a click sends.
    /// </summary>
    bool isCanBuy;

    protected override void Show(Product product, ItemData item)
    {
        monthlyData = MonthlyShopTBL.GetData(product.attachTBLIndex);
        // Without terms nothing below can be worked out, so the tile is left as it was.
        if (monthlyData == null) return;
        UIUtil.SetText(label_MembershipDays, TextId.ShopNDays, monthlyData.addDate);
        ShowItem(product, item);
        // This and ShowPeriod read the inherited product and not the parameter, so it must be set
        // before Show runs.
        SetButtonText();
        ShowPeriod();
        ShowTags(product);
        SetProductDetail(product, item);
    }

    public void SetActiveReceive(bool value)
    {
        UIUtil.SetActive(sprite_Receive, value);
        UIUtil.SetActive(sprite_Purchase, !value);
    }

    /// <summary>
    /// How many seconds the player has to wait before he can extend the membership without going over its longest time.
    /// </summary>
    static double SecondsToWait(Product product, MonthlyShopData terms) =>
        Math.Max(0, product.monthlyMemberTimer.totalSeconds) + Math.Max(0, terms.addDate) * Day - Math.Max(0, terms.maxDate) * Day;

    void SetButtonText()
    {
        if (product == null || monthlyData == null) return;
        // With 25 days left, 30 added by a purchase and a longest time of 50, the wait is 25 + 30
        // - 50 = 5 days, or 432000 seconds. With 20 days left it is 0, and the player can buy.
        double wait = SecondsToWait(product, monthlyData);
        bool isRewardDue = product.isMemberRewardDue;
        // A due reward comes before buying, even if the membership could be extended already.
        isCanBuy = !isRewardDue && wait <= 0;
        SetActiveReceive(isRewardDue);
        UIUtil.SetButtonEnabled(button_Buy, isRewardDue || isCanBuy);
        SetCostColour(PlainColour);
        if (isRewardDue) ShowInstead(Manage.Utility.GetString(TextId.ShopReceive), hidesOldPrice: true);
        else if (isCanBuy)
        {
            ShowPrice(product);
            ShowWhetherAffordable(product);
        }
        else
        {
            ShowInstead(Manage.Utility.GetStringFormat(TextId.ShopInN, Manage.Utility.ToExpireTimerString((int)wait)), hidesOldPrice: true);
            // Only the waiting state starts the countdown here, because its text changes with
            // time.
            CountDown(1, OnTick);
        }
    }

    void OnTick()
    {
        // Either the offer itself or the membership may run out. In both cases the tile's data is
        // out of date, so the page is requested again instead of redrawn.
        if (product is { timer.isExpire: true } or { monthlyMemberTimer.isExpire: true })
        {
            onResetProduct?.Invoke();
            return;
        }
        SetButtonText();
        ShowPeriod();
    }

    void ShowPeriod() => SetLimit(product is { monthlyMemberTimer.days: >= 1 } member ? Manage.Utility.GetStringFormat(TextId.NDaysLeft, member.monthlyMemberTimer.days) : "");

    /// <summary>Shows what the player gets at once, and the total with all daily rewards.</summary>
    void SetProductDetail(Product product, ItemData item)
    {
        if (monthlyData == null || ItemTBL.GetData(monthlyData.rewardItemID) is not { } reward) return;
        // With 300 rubies at once and 100 on each of 30 days, now is 300 and all is 300 + 1 * 30 *
        // 100 = 3300. Worth returns a long, so the products are calculated as long too.
        long now = Worth(item) * product.itemCount, all = now + Worth(reward) * monthlyData.addDate * monthlyData.rewardItemCount;
        UIUtil.SetText(label_ProductDetail, monthlyData.rewardStringID, $"{now:n0}", $"{all:n0}");
    }

    /// <summary>The value of one item in points or minutes. Items without one, such as rubies, count as 1.</summary>
    static long Worth(ItemData item) => Math.Max(1, (ItemEffectType)item.itemEffectType == ItemEffectType.AccelItem ? item.itemEffectValue / 60 : item.itemEffectValue);

    public override void OnClickBuy()
    {
        // SetButtonText enables the button only for buying or for a due reward, so a click that
        // isn't a purchase collects the reward.
        if (isCanBuy)
        {
            base.OnClickBuy();
            return;
        }
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (product != null) GProtocol.OnSend_R_SHOPPRODUCT_ATTEND_REWARD(product.groupType, product.attachTBLIndex);
    }
}
