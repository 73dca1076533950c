using Ballclub.Net;
using Ballclub.Publishing;
using Ballclub.Servers.Requests;

namespace Ballclub.Tests;

/// <summary>A real client with a club of its own, connected to the real servers.</summary>
public abstract class LeagueTest : GameTest, IDisposable
{
    private protected readonly LeagueLine league = new();
    protected readonly List<string> log;
    readonly string before = Config.svrName;
    readonly IDisposable listening;

    protected static NetworkManager Net => NetworkManager.Inst;

    protected LeagueTest()
    {
        listening = OwnLog.Gather(out log);
        host.Loop.ReadInput += league.Step;
        MainUI.SettingUI();
        TestTables.Load();
        Config.svrName = league.Servers.WebAddress.AbsoluteUri;
        AppString.Initialize();
        AppData.Initialize();
        ServiceKit.Inst.Init();
    }

    public void Dispose()
    {
        AppScene.Load(SceneType.None, force: true);
        // Boxes that are still open would cover the pages of the next test.
        MainUI.CleanUIs();
        host.Step();
        MatchServerLink.Leave();
        ServiceKit.Inst.Destroy();
        Config.svrName = before;
        Net.Release();
        AppData.Destroy();
        league.Dispose();
        listening.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <param name="actions">What the application does when a connection breaks. By default, it does nothing.</param>
    protected void SignIn(INetworkAction? actions = null)
    {
        bool isIn = false;
        ServiceKit.Inst.Login(LoginKind.Guest, (_, _, _) => isIn = true);
        Assert.True(host.StepUntil(() => isIn));
        Packet.UnlockAll();
        GServer.OnDefault(7);
        Net.Initialize(actions ?? new NotedActions());
        Assert.True(new LoginSceneProtocol().Initialize(new LoginScene()));
        Net.UpdateAddress(SERVER_TYPE.GSERVER, "127.0.0.1", league.Game.Port);
        Net.ConnectToServerEx((_, _) => GProtocol.OnSend_R_ACCOUNT_LOGIN(ServiceKit.Token(), "1.0.0", 1, "test", 23, 0, 45000.5), SERVER_TYPE.GSERVER);
        Assert.True(host.StepUntil(static () => Packet.IsLock(PROTOCOL_TYPE.R_ACCOUNT_LOGIN)));
        Assert.True(host.StepUntil(static () => !Packet.IsLock(PROTOCOL_TYPE.R_ACCOUNT_LOGIN)));
        Assert.True(new TeamCreateSceneProtocol().Initialize(new TeamCreateScene()));
        GProtocol.OnSend_R_ACCOUNT_CREATE(1);
        Assert.True(host.StepUntil(static () => GServer.loadDataCount == 6));
    }

    protected override string LastWords => string.Join('\n', log.TakeLast(5));

    /// <summary>The steps from the ranking into a match.</summary>
    protected const string ToRankedMatch = """
        wait PvpMatchLobbySceneUI
        seconds 1
        tap PvpMatchLobbySceneUI.OnClickMating
        wait PvpMatchingSceneUI
        seconds 1
        tap PvpMatchMatchingItemUI.OnClickPlay
        wait PvpMatchPlaySceneUI
        """;

    /// <summary>The differences between the player's data in the client and on the server.</summary>
    protected string Difference()
    {
        int account = UserInfo.Inst.accountID;
        return Holdings.Compare(() => new Call(league.Servers.Game, null, account, league.Servers.Publisher, league.Now));
    }

    /// <summary>Does something on the server for the only account that exists.</summary>
    private protected void Speak(Action<Call> act) => Assert.True(league.Servers.Game.Speak(1, league.Now, act), log.LastOrDefault());
}
