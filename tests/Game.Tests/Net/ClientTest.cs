using Ballclub.Net;

namespace Ballclub.Tests;

/// <summary>A real client connected to a real server, without the scenes that would go on by themselves.</summary>
public abstract class ClientTest : GameTest, IDisposable
{
    protected const int DataMessages = 6;

    private protected readonly LeagueLine league = new();
    private protected readonly NotedActions actions = new();
    readonly IDisposable listening = OwnLog.Gather(out _);
    readonly LoginSceneProtocol login = new();

    protected static NetworkManager Net => NetworkManager.Inst;
    protected static UserInfo User => UserInfo.Inst;
    protected static UserTeamManager Team => UserTeamManager.Inst;

    protected ClientTest()
    {
        host.Loop.ReadInput += league.Step;
        MainUI.SettingUI();
    }

    public void Dispose()
    {
        // Boxes that are still open would receive the answers for the next test.
        MainUI.CleanUIs();
        Net.Release();
        AppData.Destroy();
        league.Dispose();
        listening.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Signs in until the answer has arrived. No scene is running, so nothing goes on by itself.</summary>
    protected void SignIn(string token)
    {
        Begin(token);
        Assert.True(host.StepUntil(() => Packet.IsLock(PROTOCOL_TYPE.R_ACCOUNT_LOGIN)));
        Assert.True(host.StepUntil(() => !Packet.IsLock(PROTOCOL_TYPE.R_ACCOUNT_LOGIN)));
    }

    protected void Begin(string token)
    {
        AppData.Destroy();
        AppData.Initialize();
        Packet.UnlockAll();
        // One more than there are, as otherwise the scene would go on to the lobby.
        GServer.OnDefault(DataMessages + 1);
        Net.Initialize(actions);
        Assert.True(login.Initialize(new LoginScene()));
        Net.UpdateAddress(SERVER_TYPE.GSERVER, "127.0.0.1", league.Game.Port);
        Net.ConnectToServerEx((_, _) => GProtocol.OnSend_R_ACCOUNT_LOGIN(token, "1.0.0", 1, "test", 23, 0, 45000.5), SERVER_TYPE.GSERVER);
    }

    protected void Create(int club)
    {
        Assert.True(new TeamCreateSceneProtocol().Initialize(new TeamCreateScene()));
        GProtocol.OnSend_R_ACCOUNT_CREATE(club);
        Assert.True(host.StepUntil(() => !Packet.IsLock(PROTOCOL_TYPE.R_ACCOUNT_CREATE)));
    }

    protected void Load()
    {
        Assert.True(host.StepUntil(() => GServer.loadDataCount == DataMessages));
        host.Step(5);
        Assert.Equal(DataMessages, GServer.loadDataCount);
        Assert.False(Packet.IsDisorder(0));
        Assert.Equal("", actions.Take());
    }

    /// <summary>All data from the messages in a single text.</summary>
    protected static string Summary() => string.Join('\n',
    [
        $"{User.accountID} {User.accountName} {User.account.accountRating} {User.accountExp} {User.gameMoney} {User.cash} {User.createDate:s} {User.nameChangeCount} {User.selectRosterNo}",
        .. CardManager.Inst.cards.cards.Select(static card =>
            $"{card.playerTID} x{card.playerCount} {card.playerEnchant} {card.playerExp} {card.btNew} {card.isLock} {card.createData:s} [{string.Join(' ', card.playerSkill!.lstPlayerSkill.Select(static skill => skill.skillLevel))}]"),
        .. Team.rosters.rosters.SelectMany(static roster => roster.lineupPlayers.Select(place => $"{roster.rosterNo} {place.index} {place.position} {place.uniqueID} {place.isOpen}")),
        .. ItemManager.Inst.itemList.Select(static item => $"{item.itemID} x{item.itemCount}"),
    ]);

    /// <summary>Three rosters, as upgrades and copies of the first one would create them.</summary>
    protected const string ThreeRosters = """
        INSERT INTO roster SELECT account, 1, uniform, buff1, buff2, buff3, buff4 FROM roster WHERE account = ?1 AND roster = 0;
        INSERT INTO roster SELECT account, 2, uniform, buff1, buff2, buff3, buff4 FROM roster WHERE account = ?1 AND roster = 0;
        INSERT INTO lineup SELECT account, 1, slot, position, card FROM lineup WHERE account = ?1 AND roster = 0;
        INSERT INTO lineup SELECT account, 2, slot, position, card FROM lineup WHERE account = ?1 AND roster = 0
        """;

    /// <summary>Founds one of the five clubs for a new player. The result is the token with which he can sign in again.</summary>
    protected string Found(int club)
    {
        string token = league.SignIn();
        SignIn(token);
        Create(club);
        Load();
        return token;
    }

    /// <summary>Changes the data of the account directly, without the rules of the servers.</summary>
    protected void Arrange(string sql)
    {
        var message = Net.PacketEx(PROTOCOL_TYPE.R_PLAYER_STUFF_ALL_UNEQUIP, PACKET_ENCRYPT_TYPE.pET_NONE);
        message.SerializeA(sql);
        message.SendPacketEx(false);
        host.Step(5);
    }

    /// <summary>Changes the account and signs in again, so that the client gets the new data.</summary>
    protected void Arrange(string token, string sql)
    {
        Arrange(sql);
        SignIn(token);
        Load();
    }

    /// <summary>Checks that the last action has sent this request, and waits for the answer.</summary>
    protected void Answered(PROTOCOL_TYPE id)
    {
        Assert.True(Packet.IsLock(id), $"{id} wasn't asked");
        Assert.True(host.StepUntil(() => !Packet.IsLock(id)), $"{id} has no answer");
    }

    protected void Ask(Result sent, PROTOCOL_TYPE id)
    {
        Assert.True(sent.isOK);
        Answered(id);
    }
}
