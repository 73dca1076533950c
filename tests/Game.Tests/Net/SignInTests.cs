using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

/// <summary>A real client at a real server, from a new account to a whole one.</summary>
public sealed class SignInTests : GameTest, IDisposable
{
    const int DataMessages = 6;

    readonly LeagueLine league = new();
    readonly NotedActions actions = new();
    readonly IDisposable listening = Log.Capture(out _);
    readonly LoginSceneProtocol login = new();

    static NetworkManager Net => NetworkManager.Inst;
    static UserInfo User => UserInfo.Inst;
    static UserTeamManager Team => UserTeamManager.Inst;

    public SignInTests()
    {
        host.Loop.ReadInput += league.Step;
        MainUI.SettingUI();
    }

    public void Dispose()
    {
        Net.Release();
        AppData.Destroy();
        league.Dispose();
        listening.Dispose();
    }

    /// <summary>Up to the answer; the scene isn't running, so nothing goes on by itself.</summary>
    void SignIn(string member)
    {
        AppData.Destroy();
        AppData.Initialize();
        Packet.UnlockAll();
        // One more than there are, or the scene would leave for the lobby.
        GServer.OnDefault(DataMessages + 1);
        Net.Initialize(actions);
        Assert.True(login.Initialize(new LoginScene()));
        Net.UpdateAddress(SERVER_TYPE.GSERVER, "127.0.0.1", league.Port);
        Net.ConnectToServerEx((_, _) => GProtocol.OnSend_R_ACCOUNT_LOGIN(member, "1.0.0", 1, "test", 23, 0, 45000.5), SERVER_TYPE.GSERVER);
        Assert.True(host.StepUntil(() => Packet.IsLock(PROTOCOL_TYPE.R_ACCOUNT_LOGIN)));
        Assert.True(host.StepUntil(() => !Packet.IsLock(PROTOCOL_TYPE.R_ACCOUNT_LOGIN)));
    }

    void Create(int club)
    {
        Assert.True(new TeamCreateSceneProtocol().Initialize(new TeamCreateScene()));
        GProtocol.OnSend_R_ACCOUNT_CREATE(club);
        Assert.True(host.StepUntil(() => !Packet.IsLock(PROTOCOL_TYPE.R_ACCOUNT_CREATE)));
    }

    void Load()
    {
        Assert.True(host.StepUntil(() => GServer.loadDataCount == DataMessages));
        host.Step(5);
        Assert.Equal(DataMessages, GServer.loadDataCount);
        Assert.False(Packet.IsDisorder(0));
        Assert.Equal("", actions.Take());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    public void A_new_account_gets_a_club_that_can_play(int club)
    {
        string member = league.SignIn();
        SignIn(member);
        Assert.Equal(0, GServer.loadDataCount);
        Create(club);
        Load();
        Check();
        // The second time all of it is there at once.
        string first = Summary();
        SignIn(member);
        Load();
        Check();
        Assert.Equal(first, Summary());

        void Check()
        {
            Assert.Equal((club, 202100 + club, false), (Team.teamGroupTID, Team.teamTID, Team.isTeamCreateState));
            Assert.Equal((50000, 300, 1, 1, 1), (User.gameMoney, User.cash, User.accountLevel, User.tutorialIDX, User.lastRewardLevel));
            Assert.Equal(User.account.accountRating, Team.GetRating());
            Assert.InRange(User.nextLoginSecond, 2, 86401);
            Assert.Equal([club], TeamBuffManager.Inst.lstActiveDeckID);
            Assert.Equal(club * 100 + 1, Assert.Single(TeamUniformManager.Inst.lstData).uniformID);
            Assert.True(TeamUniformManager.Inst.lstData[0] is { isUnlimited: true, isDefault: true });
            Assert.Equal([Team.badgeID], Team.lstBadgeID);
            Assert.Equal((201, 1), (ItemManager.Inst.itemList[0].itemID, ItemManager.Inst.itemList[0].itemCount));

            // A whole squad; eighteen play, and the others wait for the places that upgrades open.
            Assert.Equal(26, CardManager.Inst.cardCount);
            Assert.Equal(LineupRules.Rosters, Team.rosterCount);
            foreach (var roster in Team.rosters.rosters)
            {
                Assert.Equal((Team.uniformID, Team.badgeID, 2), (roster.uniformID, roster.badgeID, roster.teamBuffs.openCount));
                var men = roster.GetLineupPlayers();
                Assert.Equal(TeamCreateLineupTBL.GetData(club)!.lstLineupData.Select(static row => row.playerTID).Order(), men.Select(static man => man.playerTID).Order());
                Assert.Equal(men.Count, men.DistinctBy(static man => man.playerNO).Count());
                Assert.All(men, static man => Assert.True(Manage.Utility.IsEnablePosition(man.lineupPosition, man)));
                Assert.Equal(Enumerable.Range(2, 8).Prepend(0), roster.GetStartLineupBatters().Select(static man => (int)man.lineupPosition).Order());
                Assert.All(roster.lineupPlayers, static place => Assert.Equal(place.isOpen, place.playerBase != null));
            }
        }
    }

    /// <summary>All that the messages brought, in one text.</summary>
    static string Summary() => string.Join('\n',
    [
        $"{User.accountID} {User.accountName} {User.account.accountRating} {User.accountExp} {User.gameMoney} {User.cash} {User.createDate:s} {User.nameChangeCount} {User.selectRosterNo}",
        .. CardManager.Inst.cards.cards.Select(static card =>
            $"{card.playerTID} x{card.playerCount} {card.playerEnchant} {card.playerExp} {card.btNew} {card.isLock} {card.createData:s} [{string.Join(' ', card.playerSkill!.lstPlayerSkill.Select(static skill => skill.skillLevel))}]"),
        .. Team.rosters.rosters.SelectMany(static roster => roster.lineupPlayers.Select(place => $"{roster.rosterNo} {place.index} {place.position} {place.uniqueID} {place.isOpen}")),
        .. ItemManager.Inst.itemList.Select(static item => $"{item.itemID} x{item.itemCount}"),
    ]);

    [Fact]
    public void A_club_is_chosen_once_and_only_one_that_is_offered()
    {
        SignIn(league.SignIn());
        Create(6);
        Assert.Equal(0, GServer.loadDataCount);
        Create(2);
        Load();
        Create(3);
        host.Step(5);
        Assert.Equal((DataMessages, 2), (GServer.loadDataCount, Team.teamGroupTID));
    }
}
