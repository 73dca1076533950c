using Ballclub.Net;
using Ballclub.service;

namespace Ballclub.Tests;

public sealed class PaymentTests : LeagueTest
{
    /// <summary>The line to the till breaks once it has the money.</summary>
    [Fact]
    public void Who_never_hears_that_he_has_paid_gets_his_goods_all_the_same()
    {
        const int Rubies = 2002;
        SignIn();
        bool isStocked = false;
        ServiceKit.getPurchase!.Init((_, _) => isStocked = true);
        GProtocol.OnSend_R_SHOPPRODUCT_RUBY_LIST();
        Assert.True(host.StepUntil(() => isStocked && !Packet.IsLock(PROTOCOL_TYPE.R_SHOPPRODUCT_RUBY_LIST)));
        int before = UserInfo.Inst.cash;
        GProtocol.OnSend_R_IAP_PURCHASE_CHECK(Rubies);
        Assert.True(host.StepUntil(() => host.World.FindAll<StoreDialogUI>().Any()));

        string till = Config.svrName;
        using var listener = LocalWeb.Open(out string address);
        _ = Task.Run(async () =>
        {
            var call = await listener.GetContextAsync();
            using var web = new HttpClient();
            await web.PostAsync($"{till}{call.Request.Url!.AbsolutePath}", new StringContent(await new StreamReader(call.Request.InputStream).ReadToEndAsync(), null, "application/json"));
            call.Response.Abort();
        });
        Config.svrName = address;
        Assert.Single(host.World.FindAll<StoreDialogUI>()).OnBuy();
        Assert.True(host.StepUntil(() => UserInfo.Inst.cash > before), log.LastOrDefault());
        Assert.Single(league.Servers.Publisher.Purchases(ServiceKit.UID()));
    }
}
