/*
 * Checks how the game stops or recovers when a server is lost, doesn't answer or reports that the
 * player has signed in elsewhere. The constructor connects the real AppNetwork to a fake game
 * server, so reports from NetworkManager lead to the actual scenes and notices. A final stop goes
 * through AppBreak to the break scene and a page for its reason, whereas a lost connection opens
 * NetworkUI, where a press can restore it. NetworkManager.Inst is shared, so Dispose releases it.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Input;
using Ballclub.Publishing;
using Ballclub.service;

namespace Ballclub.Tests;

public sealed class FatalStopTests : GameTest, IDisposable
{
    readonly FakeServer game = new();
    readonly IDisposable quiet = Log.Capture(out _);

    static NetworkManager Net => NetworkManager.Inst;

    public FatalStopTests()
    {
        AppString.Initialize();
        MainUI.SettingUI();
        Net.Initialize(new AppNetwork());
        Connect(SERVER_TYPE.GSERVER, game);
    }

    /// <summary>
    /// No callback is passed, so success is read from the status of the socket. The pattern also
    /// covers a socket that is still null.
    /// </summary>
    void Connect(SERVER_TYPE type, FakeServer server)
    {
        Net.UpdateAddress(type, "127.0.0.1", server.Port);
        Net.ConnectToServerEx(null, type);
        Assert.True(host.StepUntil(() =>
        {
            server.Read();
            return Net.SocketNetwork(type) is { ConnectStatus: CONNECTION_STATUS.eCS_AUTH };
        }));
        host.Step(2);
    }

    public void Dispose()
    {
        Net.Release();
        game.Dispose();
        quiet.Dispose();
    }

    static string Text(UIBase? popup, string label) => popup!.Object.Find(label)!.Get<Label>()!.Text;

    /// <summary>
    /// A row has the reason, the class of the notice, and the text numbers of its title and
    /// description. A description of 0 means that the notice shows the message of the status. The
    /// undefined value 99 has to be treated like Break_AppError.
    /// </summary>
    public static TheoryData<BreakType, string, int, int> Reasons => new()
    {
        { BreakType.Break_NetworkConnectError, "NetworkFailUI", 900960, 999013 },
        { BreakType.Break_LoginOverlap, "NotAvailableUI", 900974, 999014 },
        { BreakType.Break_NetworkDelay, "NotAvailableUI", 900976, 999016 },
        { BreakType.Break_Maintenance, "MaintenanceUI", 900961, 0 },
        { BreakType.Break_VersionUpdate, "NewVersionUI", 900978, 0 },
        { BreakType.Break_BlockUser, "NotAvailableUI", 900975, 0 },
        { BreakType.Break_AppError, "NotAvailableUI", 900957, 999017 },
        { (BreakType)99, "NotAvailableUI", 900957, 999017 },
    };

    [Theory]
    [MemberData(nameof(Reasons))]
    public void Each_reason_to_stop_closes_the_connections_and_has_its_notice(BreakType reason, string notice, int title, int text)
    {
        AppBreak.Break(reason, new AppStatus { message = "because" });
        host.Step(3);
        Assert.False(Net.IsConnected(SERVER_TYPE.GSERVER));
        Assert.True(AppScene.scene!.OnBack());
        // Single also fails if a second notice is open. Notices are recognized by the name of
        // their base class, so renaming that class breaks this line.
        var shown = host.World.FindAll<UIBase>().Single(p => p.GetType().BaseType!.Name.StartsWith("NetworkPopup"));
        Assert.Equal(notice, shown.GetType().Name);
        Assert.Equal(Manage.Utility.GetString(title), Text(shown, "text_Title"));
        Assert.Equal(text > 0 ? Manage.Utility.GetString(text) : "because", Text(shown, "label_Desc"));
    }

    [Theory, InlineData(0.02f, 0.98f), InlineData(0.5f, 0.5f), InlineData(0.98f, 0.02f)]
    public void A_touch_anywhere_starts_again(float across, float up)
    {
        AppBreak.Break(BreakType.Break_NetworkDelay);
        host.Step(3);
        // The values are fractions of the screen, so 0.02 and 0.98 lie near its edges. Began and
        // Ended need a step each, and the empty Set then takes the finger away.
        var place = new Vector2(across, up) * Screen.Size;
        Touches.Set(new Touch(0, TouchPhase.Began, place));
        host.Step();
        Touches.Set(new Touch(0, TouchPhase.Ended, place));
        host.Step();
        Touches.Set();
        host.Step(3);
        Assert.True(AppScene.sceneType is SceneType.LogoScene or SceneType.LoginScene, $"{AppScene.sceneType}");
    }

    /// <summary>A player who paid now might have to wait for his product for a long time.</summary>
    [Fact]
    public void Nothing_can_be_paid_once_the_game_has_stopped()
    {
        // The dialog is already open when the game stops, so the stop has to remove it and not
        // just prevent new ones.
        StoreDialogUI.Open(new ProductData(new IAPProductData(), ""), "Rubies", static _ => { });
        host.Step(2);
        Assert.Single(host.World.FindAll<StoreDialogUI>());
        AppBreak.Break(BreakType.Break_LoginOverlap);
        host.Step(3);
        Assert.Empty(host.World.FindAll<StoreDialogUI>());
    }

    /// <summary>
    /// The player's machine sleeps while he signs in on another one. When it wakes up, it is told about that and about both
    /// closed connections at the same time.
    /// </summary>
    [Fact]
    public void A_player_who_has_signed_in_elsewhere_is_told_however_late_it_is()
    {
        using var match = new FakeServer();
        Connect(SERVER_TYPE.ASERVER, match);
        Net.CallBackRecv(GlobalProtocol.OnRecvMessage);
        // Messages are read one per tick, so the heartbeat in front keeps the logout waiting while
        // both lines are already closed. The logout must still win over the two losses, and only
        // its notice may be visible.
        game.Send((ushort)PROTOCOL_SYSTEM.HEART_BEAT, 0, 0, 0, 0);
        game.Send((ushort)Ballclub.Net.PROTOCOL_TYPE.E_ACCOUNT_LOGOUT, 0);
        game.Close();
        match.Close();
        host.Frame(1);
        host.Step(5);
        Assert.Equal((SceneType.BreakScene, BreakType.Break_LoginOverlap), (AppScene.sceneType, AppBreak.bt));
        Assert.Equal(["NotAvailableUI"], host.World.FindAll<UIBase>().Where(static page => page.isActiveInHierarchy && page.GetType().BaseType!.Name.StartsWith("NetworkPopup")).Select(static page => page.GetType().Name));
    }

    [Fact]
    public void A_press_restores_a_lost_connection_only_once()
    {
        Net.UpdateTicket(SERVER_TYPE.GSERVER, 1, 2);
        game.Close();
        host.Step(3);
        var notice = NetworkUI.networkUI!;
        // This also has to work if a scene ends before the player has read the notice.
        MainUI.CleanUIs();
        host.Step();
        Assert.True(notice is { IsAlive: true, isActive: true });
        // A second attempt would introduce itself once more. The list 1, 1, 3 holds the
        // introductions of the old and the new connection and a single request to restore.
        notice.OnClickTouch();
        notice.OnClickTouch();
        Assert.True(host.StepUntil(() => game.Read() == "3"));
        Assert.Equal([1, 1, 3], game.All);
        Assert.Equal("Connecting to the server...", Text(notice, "label_Desc"));
        // After the first byte come three 32-bit numbers, lowest byte first: 0, 1 and 9. The last
        // two take the place of 1 and 2 in the ticket.
        game.Send((ushort)PROTOCOL_SYSTEM.NET_USER_RECONNECT_RESULT, 0, 0, 0, 0, 0, 1, 0, 0, 0, 9, 0, 0, 0);
        host.Step(2);
        Assert.False(notice.isActive);
        Assert.Equal(new ReconnectTicket(5, 1, 9), Net.FindTicket(SERVER_TYPE.GSERVER));

        // After E_CONNECT_FAIL, a press must not begin another restore.
        notice.Apply(SERVER_TYPE.GSERVER, NETWORK_ERROR_TYPE.E_CONNECT_FAIL);
        notice.OnClickTouch();
        Assert.False(Net.IsReconnect(SERVER_TYPE.GSERVER));
    }

    /// <summary>The notice stays when the scene changes, and the language may change with the scene.</summary>
    [Fact]
    public void The_notice_about_a_lost_connection_has_the_present_language()
    {
        foreach (var language in (Registry.LanguageType[])[Registry.LanguageType.CHI, Registry.LanguageType.KOR])
        {
            GameSetting.language = language;
            var notice = NetworkUI.Open(SERVER_TYPE.GSERVER, NETWORK_ERROR_TYPE.E_DISCONNECTED);
            Assert.Equal((Manage.Utility.GetString(TextId.Disconnected), Manage.Utility.GetString(TextId.TheConnectionWasLostTouch)), (Text(notice, "text_Title"), Text(notice, "label_Desc")));
            NetworkUI.Quit();
        }
    }

    [Fact]
    public void A_lost_connection_is_explained_as_soon_as_the_servers_say_why()
    {
        Config.DiskFault = DiskFault.None;
        game.Close();
        host.Step(3);
        string before = Text(NetworkUI.networkUI, "label_Desc");
        // The fault is set while the notice is already open, so the notice has to follow it by
        // itself and get its old text back when the fault is gone.
        Config.DiskFault = DiskFault.Full;
        host.Step(2);
        Assert.Equal(Troubles.Of(DiskFault.Full), Text(NetworkUI.networkUI, "label_Desc"));
        Config.DiskFault = DiskFault.None;
        host.Step(2);
        Assert.Equal(before, Text(NetworkUI.networkUI, "label_Desc"));
    }

    [Fact]
    public void A_request_without_an_answer_stops_the_game_in_time()
    {
        // The later lock decides how long the wait lasts: after 8 + 9 = 17 s it is 9 s old and
        // nothing happens, and some 2 s later the game stops. The stop also unlocks the older
        // request.
        Packet.Lock(Ballclub.Net.PROTOCOL_TYPE.R_USER_NAME);
        host.Step(60 * 8);
        Packet.Lock(Ballclub.Net.PROTOCOL_TYPE.R_LOBBY_ENTER);
        host.Step(60 * 9);
        Assert.Empty(host.World.FindAll<BreakScene>());
        host.Step(60 * 2 + 10);
        Assert.Single(host.World.FindAll<BreakScene>());
        Assert.Equal(BreakType.Break_NetworkDelay, AppBreak.bt);
        Assert.False(Packet.IsLock(Ballclub.Net.PROTOCOL_TYPE.R_USER_NAME));
    }

    /// <summary>The disk was slow, or a laptop was closed and opened again. The messages of the servers arrive a moment later.</summary>
    [Fact]
    public void Time_during_which_the_game_was_halted_is_no_delay_of_the_servers()
    {
        Packet.Lock(Ballclub.Net.PROTOCOL_TYPE.R_USER_NAME);
        // The watchdog checks once a second.
        for (int i = 0; i < 12; i++)
        {
            game.Send((ushort)PROTOCOL_SYSTEM.HEART_BEAT, 0, 0, 0, 0);
            Time.Start = Time.Start.AddSeconds(15);
            // Twelve frames of 15 s make 180 s, far more than the wait that stops the game in the
            // test above. Long frames must not count as waiting, so the request stays locked.
            host.Frame(15);
        }
        Assert.Empty(host.World.FindAll<BreakScene>());
        Assert.True(Packet.IsLock(Ballclub.Net.PROTOCOL_TYPE.R_USER_NAME));
    }
}
