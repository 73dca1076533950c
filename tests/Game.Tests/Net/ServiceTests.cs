/*
 * Runs ServiceKit and its sign-in, store, notification, environment and download services against
 * servers that the test class starts for itself. The constructor turns Config.svrName to the web
 * address of those servers before it initialises ServiceKit, and Dispose destroys the singletons
 * and puts the old address back, because all of this is shared static state. The services answer
 * through callbacks, which Answer turns into return values by stepping the host until one has
 * come. Tests of the store and of notifications sign in first, as those services come with a
 * sign-in.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Settings;
using Ballclub.Platform.World;
using Ballclub.Publishing;
using Ballclub.service;

namespace Ballclub.Tests;

public sealed class ServiceTests : GameTest, IDisposable
{
    readonly LeagueLine league = new();
    readonly IDisposable quiet = Log.Capture(out _);
    /// <summary>
    /// Field initialisers run before the constructor's body, so this still holds the address from
    /// before the test.
    /// </summary>
    readonly string before = Config.svrName;

    public ServiceTests()
    {
        Config.svrName = league.Servers.WebAddress.AbsoluteUri;
        AppString.Initialize();
        MainUI.SettingUI();
        ServiceKit.Inst.Init();
    }

    public void Dispose()
    {
        // The services go while their servers are still running, and the log capture ends last so
        // that it covers the whole teardown.
        ServiceKit.Inst.Destroy();
        IAPProductTBL.Inst.Destroy();
        Config.svrName = before;
        league.Dispose();
        quiet.Dispose();
    }

    /// <summary>Waits for the only answer of a service.</summary>
    T Answer<T>(Action<Action<T>> ask)
    {
        var answers = new List<T>();
        ask(answers.Add);
        Assert.True(host.StepUntil(() => answers.Count > 0));
        // A second call of the same callback would arrive in these extra steps, and then
        // Assert.Single fails. Without them, a service that answers twice would pass.
        host.Step(3);
        return Assert.Single(answers);
    }

    LoginResult Login(int type) => Answer<LoginResult>(done => ServiceKit.Inst.Login(type, (result, _, _) => done(result)));

    [Fact]
    public void A_sign_in_opens_the_other_services_and_is_remembered()
    {
        // Has to be written before the sign-in, after which the season is read through getEnv. A
        // key that isn't in the file gives an empty text, not null.
        File.WriteAllText(Path.Combine(league.Folder, "publisher.json"), """{ "config": { "season": "spring" } }""");
        Assert.Equal(0, ServiceKit.getLogin.LastLoginType());
        // Null until somebody has signed in, so callers have to expect that.
        Assert.Null(ServiceKit.getPurchase);
        Assert.Equal(LoginResult.Success, Login(LoginKind.Guest));
        Assert.Equal(0, WaitingUI.main!.activeCount);
        Assert.Equal(("spring", ""), (ServiceKit.getEnv.getConfig("season"), ServiceKit.getEnv.getConfig("none")));
        string member = ServiceKit.UID();
        Assert.Equal(member, league.Servers.Publisher.FindMember(ServiceKit.Token()));
        Assert.Equal(LoginKind.Guest, ServiceKit.getLogin.LastLoginType());

        // Links type 4 to the member who came in as a guest. The list then holds 1 and 4, and
        // signing in with either leads to the same UID.
        Assert.Equal(StoreResult.Success, Answer<StoreResult>(done => ServiceKit.getAuth!.Link(4, (result, _) => done(result))));
        Assert.Equal([1, 4], ServiceKit.getAuth!.getLinkList());
        Assert.Equal(LoginResult.Success, Login(4));
        Assert.Equal(member, ServiceKit.UID());

        Assert.True(Answer<bool>(done => ServiceKit.getEnv.PushSetting(true, true, false, (ok, _) => done(ok))));
        Assert.Equal(new PushState(true, true, false), ServiceKit.getEnv.getPushState());

        Assert.True(Answer<bool>(done => ServiceKit.Inst.Logout((ok, _) => done(ok))));
        Assert.Equal(0, PublisherSdk.LastLoginType);
        // Searches the server's database as plain text, since the secret must not be stored there
        // as it is.
        Assert.DoesNotContain(PublisherSdk.DeviceSecret, File.ReadAllText(Path.Combine(league.Folder, "publisher.db")));
    }

    /// <summary>The settings may be damaged. A wrong way of signing in must not be tried again at every start.</summary>
    [Fact]
    public void A_refused_way_to_sign_in_is_forgotten_and_a_damaged_secret_is_ignored()
    {
        string secret = PublisherSdk.DeviceSecret;
        // Three characters are too few for a secret, so the property has to return one of the
        // usual length instead of this text.
        SettingsFile.Main.SetText("Publisher_device", "abc");
        Assert.Equal(secret.Length, PublisherSdk.DeviceSecret.Length);
        PublisherSdk.LastLoginType = 77;
        // The tuple is evaluated from left to right, so the remembered type is read after the
        // refused sign-in, which has to set it from 77 back to 0.
        Assert.Equal((LoginResult.Failed, 0), (Login(77), PublisherSdk.LastLoginType));
    }

    /// <summary>Somebody may copy only the clubs into the folder of another device, or only its settings into this one.</summary>
    [Fact]
    public void The_settings_of_another_device_lead_to_the_clubs_of_the_folder()
    {
        Login(LoginKind.Guest);
        string member = ServiceKit.UID();
        // This secret is a different one but has the right length, so it can't be told from a real
        // one by its size. The guest still has to become the same member as before.
        SettingsFile.Main.SetText("Publisher_device", new string('A', PublisherSdk.DeviceSecret.Length));
        Assert.Equal((LoginResult.Success, member), (Login(LoginKind.Guest), ServiceKit.UID()));
    }

    [Fact]
    public void Requests_to_a_closed_or_missing_service_are_answered_too()
    {
        File.WriteAllText(Path.Combine(league.Folder, "publisher.json"), """{ "maintenance": { "message": "Mowing" } }""");
        string told = "";
        Assert.Equal(LoginResult.Maintenance, Answer<LoginResult>(done => ServiceKit.Inst.Login(1, (result, status, _) =>
        {
            told = status.message;
            done(result);
        })));
        Assert.Equal("Mowing", told);

        // Nothing is expected to answer at this address, so the sign-in fails without any status
        // from a server, and the text comes from the error instead.
        Config.svrName = "http://127.0.0.1:1";
        Assert.Equal(LoginResult.Failed, Answer<LoginResult>(done => ServiceKit.Inst.Login(1, (result, _, error) =>
        {
            told = error!.message;
            done(result);
        })));
        Assert.Equal(Troubles.Unreached, told);
        // Counts both failures: each of them has to take back the waiting display that it has
        // opened.
        Assert.Equal(0, WaitingUI.main!.activeCount);
    }

    [Fact]
    public void Only_a_paid_purchase_is_recorded()
    {
        IAPProductTBL.Inst.dicData[7] = new IAPProductData { productNo = 7, productID_AOS = "ball.bag", price = 5900 };
        IAPProductTBL.Inst.dicData[8] = new IAPProductData { productNo = 8, productID_AOS = "not.sold", price = 100 };
        Login(1);
        var store = ServiceKit.getPurchase!;
        Assert.True(Answer<bool>(done => store.Init((ok, _) => done(ok))));
        // Product 7 costs 5900 and is shown with currency sign and separator. Product 8 is in the
        // table but the store doesn't sell it, and 99999 isn't added here at all; both give an
        // empty text.
        Assert.Equal(("₩5,900", "", ""), (store.getCost(7), store.getCost(8), store.getCost(99999)));

        // The dialog is looked up right after Purchase returns, before the host takes a step, so
        // Purchase has to open it at once. The given action then presses one of its buttons, and
        // Answer waits for the result.
        StoreResult Buy(Action<StoreDialogUI> answer) => Answer<StoreResult>(done =>
        {
            store.Purchase(7, 77, (result, _) => done(result));
            answer(Assert.Single(host.World.FindAll<StoreDialogUI>()));
        });
        Assert.Equal(StoreResult.Cancelled, Buy(dialog => dialog.OnCancel()));
        Assert.Equal(StoreResult.Failed, Buy(dialog => dialog.OnFail()));
        // Checked before the successful purchase, so the single record found afterwards can only
        // come from OnBuy.
        Assert.Empty(league.Servers.Publisher.Purchases(ServiceKit.UID()));
        Assert.Equal(StoreResult.Success, Buy(dialog => dialog.OnBuy()));
        var purchase = Assert.Single(league.Servers.Publisher.Purchases(ServiceKit.UID()));
        Assert.Equal(("ball.bag", "77"), (purchase.ProductId, purchase.UniqueId));

        store.Purchase(8, 1, (_, _) => Assert.Fail("a product that isn't sold"));
        Assert.Empty(host.World.FindAll<StoreDialogUI>());
    }

    [Fact]
    public void Local_notifications_appear_when_they_are_due_and_enabled()
    {
        Login(1);
        var push = ServiceKit.getPush!;
        var type = LOCAL_PUSH_TYPE.LOCALPUSH_TEAM_BUFF;
        Assert.True(push.isEnableLocalPush(type));
        push.SendLocalPush(type, 5, "too early");
        push.SendLocalPush(type, 1, "ready");
        push.SendLocalPush(LOCAL_PUSH_TYPE.LOCALPUSH_TEAM_UPGRADE, 1, "complete");
        // Sixty steps make a second: a delay of 1 is not yet over after 50 steps, but it is after
        // 70.
        host.Step(50);
        Assert.False(ToastUI.main!.isActive);
        host.Step(20);
        Assert.True(ToastUI.main.isActive);
        Walk("""
            see ready
            see complete
            """);
        push.SendLocalPush(type, 1, "never");
        // One notification is already waiting when its type is switched off, and another is sent
        // afterwards. Neither may be on display when six seconds have passed.
        push.SetLocalPush(type, false);
        push.SendLocalPush(type, 1, "never");
        host.Step(60 * 6);
        Assert.False(ToastUI.main.isActive);
        // The default of 7 would come back if nothing had been stored, so 0 proves that the choice
        // was written.
        Assert.Equal(0, SettingsFile.Main.GetInt("LOCALPUSH_TEAM_BUFF_setting", 7));
    }

    [Fact]
    public void A_local_notification_waits_for_the_player_it_belongs_to()
    {
        Login(LoginKind.Guest);
        ServiceKit.getPush!.SendLocalPush(LOCAL_PUSH_TYPE.LOCALPUSH_TEAM_BUFF, 1, "ready");
        // Type 4 isn't linked to the guest here, so this is another player. The notification falls
        // due during his two seconds, has to stay hidden, and appears within two steps once the
        // guest is back.
        Login(4);
        host.Step(60 * 2);
        Assert.False(ToastUI.main!.isActive);
        Login(LoginKind.Guest);
        host.Step(2);
        Assert.True(ToastUI.main.isActive);
    }

    [Fact]
    public void The_device_has_a_version_a_market_and_a_language()
    {
        var env = ServiceKit.getEnv;
        Assert.Equal(env.VersionName().Replace(".", ""), env.VersionNameShort());
        Assert.Equal((int)Market.Android, env.MarketCode());
        Assert.InRange(env.LanguageCode(), 0, 42);
        Assert.Matches("^[0-9A-F]{32}$", ServiceKit.getLogin.BuildRandomUID());
    }

    [Fact]
    public void Texts_are_downloaded_in_the_background()
    {
        var component = new SceneObject("loader").Add<ServiceListener>();
        // The caller passes the same list twice, inside the request as the receiver of the result
        // and here as the thing to wait for. It has to be cleared between two loads, or the old
        // result would end the wait at once.
        www.Result Load(IEnumerator<Wait> routine, List<www.Result> into)
        {
            component.Run(routine);
            Assert.True(host.StepUntil(() => into.Count > 0));
            return Assert.Single(into);
        }
        var results = new List<www.Result>();
        Assert.Contains("patchMode", Load(www.Request.LoadRemoteUri($"{Config.svrName}/100/Android/config.json", results.Add), results).resultStr);
        results.Clear();
        Assert.Equal(new www.Result(false, "404 Not Found"), Load(www.Request.LoadRemoteUri($"{Config.svrName}/nothing", results.Add), results));
        results.Clear();
        Assert.Equal(new www.Result(false, "server/none not exists asset"), Load(www.Request.LoadLocalUri("server/none", results.Add), results));
        results.Clear();
        Assert.StartsWith("Terms", Load(www.Request.LoadLocalUri("Pages/terms", results.Add), results).resultStr);
    }
}
