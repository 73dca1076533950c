/*
 * Puts a local relay between the game and the publisher, which passes a request on but cuts the
 * connection instead of answering. Each test prepares a purchase or a coupon over the normal
 * connection, and hands only the last step to Deafly. The player's cash must then rise although
 * the answer was lost, and the publisher must have exactly one purchase on record.
 */
using Ballclub.Net;
using Ballclub.service;

namespace Ballclub.Tests;

/// <summary>The connection to the publisher breaks just after the publisher has received the money or the coupon.</summary>
public sealed class PaymentTests : LeagueTest
{
    /// <summary>Requests in here reach the publisher, but their answers are lost.</summary>
    void Deafly(Action ask)
    {
        // Kept before svrName is redirected below, as the relay needs the real address.
        string till = Config.svrName;
        using var listener = LocalWeb.Open(out string address);
        _ = Task.Run(async () =>
        {
            // Takes a single request, so ask may send only the one whose answer is to be lost.
            var call = await listener.GetContextAsync();
            using var web = new HttpClient();
            await web.PostAsync($"{till}{call.Request.Url!.AbsolutePath}", new StringContent(await new StreamReader(call.Request.InputStream).ReadToEndAsync(), null, "application/json"));
            // The post above has been awaited, so the publisher has already dealt with the request
            // when the connection breaks.
            call.Response.Abort();
        });
        Config.svrName = address;
        int before = UserInfo.Inst.cash;
        ask();
        Assert.True(host.StepUntil(() => UserInfo.Inst.cash > before), log.LastOrDefault());
        Assert.Single(league.Servers.Publisher.Purchases(ServiceKit.UID()));
    }

    [Fact]
    public void A_player_who_never_learns_that_he_has_paid_still_gets_his_product()
    {
        const int Rubies = 2002;
        SignIn();
        bool isStocked = false;
        ServiceKit.getPurchase!.Init((_, _) => isStocked = true);
        GProtocol.OnSend_R_SHOPPRODUCT_RUBY_LIST();
        Assert.True(host.StepUntil(() => isStocked && !Packet.IsLock(PROTOCOL_TYPE.R_SHOPPRODUCT_RUBY_LIST)));
        GProtocol.OnSend_R_IAP_PURCHASE_CHECK(Rubies);
        Assert.True(host.StepUntil(() => host.World.FindAll<StoreDialogUI>().Any()));
        // OnBuy is passed on without being called, so it runs only after the address has changed.
        Deafly(Assert.Single(host.World.FindAll<StoreDialogUI>()).OnBuy);
    }

    [Fact]
    public void A_player_who_never_learns_that_his_coupon_was_accepted_still_gets_its_reward()
    {
        SignIn();
        File.WriteAllText(Path.Combine(league.Folder, "publisher.json"), """{ "coupons": { "HomeRun": "ballclub.ruby_80" } }""");
        OptionBoxUI.Open()!.Apply(OptionBoxUI.OptionMenu.Coupon);
        Walk("tap OptionCouponUI.inputField\ntype HomeRun");
        Deafly(() => Walk("tap OptionCouponUI.OnSendCoupon"));
    }
}
