/*
 * Plays the growth of a newly founded club against the running server: level rewards, uniforms,
 * emblems and upgrades. Found signs a new player in, and where a test needs a special state,
 * Arrange writes it straight into the server's database. The client sees such changes only after a
 * new sign-in, which the overload with a token does itself. Requests then go out through GProtocol
 * or through pressed boxes, and the client's managers are compared with the expected values, in
 * two tests again after another sign-in.
 */
using Ballclub.Net;

namespace Ballclub.Tests;

/// <summary>Levels, uniforms and upgrades of a club.</summary>
public sealed class ClubGrowthTests : ClientTest
{
    /// <summary>
    /// The request is sent once, before the loop. The reward for level 3 must therefore be asked
    /// for by closing the box of level 2, and closing the last box must ask for nothing more.
    /// </summary>
    [Fact]
    public void Each_new_level_shows_its_reward_before_the_next_one()
    {
        string member = Found(2);
        // Both levels are gained at once, so two rewards are due when the client signs in again.
        Arrange(member, "UPDATE account SET experience = 90 + 130 WHERE id = ?1");
        Ballclub.Net.GProtocol.UpdateTeamExpReward();
        for (int level = 2; level <= 3; level++)
        {
            Assert.True(host.StepUntil(() => User.lastRewardLevel == level && !Packet.IsLock(PROTOCOL_TYPE.R_TEAM_LEVELUP_REWARD)));
            var box = MainUI.GetUI<TeamLevelUpFxBoxUI>(UI.TeamLevelUpFxBoxUI)!;
            Assert.Equal(TeamLevelTBL.GetDataByLevel(level)!.lstRewards.Count, box.Object.GetAllBelow<ItemIconUI>().Count(static icon => icon.isActiveInHierarchy));
            // The first press must leave the box open; only Leave ends it.
            Press(box, "OnClose");
            Assert.True(box.isActive);
            Leave(box, "OnClose");
        }
        Assert.False(Packet.IsLock(PROTOCOL_TYPE.R_TEAM_LEVELUP_REWARD));
    }

    [Fact]
    public void A_uniform_that_has_expired_is_replaced_by_the_clubs_own()
    {
        // Times are stored in days, so 60 / 86400.0 lets uniform 102 expire one minute after the
        // account was created. Rosters 0 and 1 wear it, while roster 2 keeps the club's own 101
        // and must not change.
        Arrange(Found(1), $"""
            {ThreeRosters};
            INSERT INTO uniform SELECT id, 102, created + 60 / 86400.0 FROM account WHERE id = ?1;
            UPDATE roster SET uniform = 102 WHERE account = ?1 AND roster < 2
            """);
        Assert.Equal([102, 102, 101], Worn());
        WornUniforms.Watch();
        Assert.True(host.StepUntil(static () => Worn() is [101, 101, 101], 100));

        static int[] Worn() => [.. Team.rosters.rosters.Select(static roster => roster.uniformID)];
    }

    [Fact]
    public void A_uniform_can_be_bought_for_some_days_or_forever_and_worn()
    {
        string member = Found(1);
        Arrange(member, ThreeRosters);
        // Uniform 102 isn't owned yet. The server still answers, as Ask requires, but the roster
        // stays in 101.
        Ask(GProtocol.OnSend_R_UNIFORM_EQUIP(102, 0), PROTOCOL_TYPE.R_UNIFORM_EQUIP);
        Assert.Equal(101, Team.FindRoster(0)!.uniformID);
        // A second purchase extends the first: 7 + 7 = 14 days.
        for (int i = 0; i < 2; i++) Ask(GProtocol.OnSend_R_UNIFORM_BUY(102, 7), PROTOCOL_TYPE.R_UNIFORM_BUY);
        Assert.Equal((38000, 14), (User.gameMoney, (int)Math.Round(TeamUniformManager.Inst.GetUniform(102)!.expireTimer.totalDays)));
        Ask(GProtocol.OnSend_R_UNIFORM_BUY(103, -1), PROTOCOL_TYPE.R_UNIFORM_BUY);
        // Buying the club's own uniform must cost nothing: the gold is still 38000 afterwards.
        Ask(GProtocol.OnSend_R_UNIFORM_BUY(101, 7), PROTOCOL_TYPE.R_UNIFORM_BUY);
        Assert.Equal((38000, 0, true), (User.gameMoney, User.cash, TeamUniformManager.Inst.GetUniform(103)!.isUnlimited));
        Ask(GProtocol.OnSend_R_UNIFORM_EQUIP(103, 0), PROTOCOL_TYPE.R_UNIFORM_EQUIP);
        Ask(GProtocol.OnSend_R_UNIFORM_EQUIP(102, 1), PROTOCOL_TYPE.R_UNIFORM_EQUIP);
        Ask(GProtocol.OnSend_R_UNIFORM_EQUIP(103, 2), PROTOCOL_TYPE.R_UNIFORM_EQUIP);
        // Uniform 0 takes off 103, so roster 2 falls back to 101. That gives the 103, 102, 101
        // which Worn expects, before and after the new sign-in.
        Ask(GProtocol.OnSend_R_UNIFORM_EQUIP(0, 2), PROTOCOL_TYPE.R_UNIFORM_EQUIP);
        Worn();
        SignIn(member);
        Load();
        Worn();

        // An emblem can only be used if it belongs to the club.
        Ask(GProtocol.OnSend_R_BADGE_EQUIP(102), PROTOCOL_TYPE.R_BADGE_EQUIP);
        Assert.Equal(101, User.accountBadgeID);
        // Without a token there is no new sign-in, so the client learns of the emblem only through
        // the answer to the next request. That one request changes all three rosters.
        Arrange("INSERT INTO badge VALUES (?1, 102)");
        Ask(GProtocol.OnSend_R_BADGE_EQUIP(102), PROTOCOL_TYPE.R_BADGE_EQUIP);
        Assert.Equal([102, 102, 102], Team.rosters.rosters.Select(static roster => roster.badgeID));

        static void Worn() => Assert.Equal([103, 102, 101], Team.rosters.rosters.Select(static roster => roster.uniformID));
    }

    [Fact]
    public void An_upgrade_takes_time_or_rubies_and_opens_a_place_in_client_and_server()
    {
        const int Start = 201000, Bench = 207000;
        string member = Found(2);
        GServer.isLogin = true;
        var box = TeamUpgradeBoxUI.Open()!;
        TeamUpgradeDevelopBoxUI Choose(int upgrade)
        {
            // The result is null if the press opened no box, as happens for an upgrade that is
            // still closed.
            Press(box.getNodeItem(upgrade), "OnClickItem");
            return MainUI.GetUI<TeamUpgradeDevelopBoxUI>(UI.TeamUpgradeDevelopBoxUI)!;
        }

        // Later upgrades can't be chosen yet, and the server refuses them too.
        Assert.Null(Choose(Bench));
        // Goes past the box to reach the server's own check. Gold and rubies must stay as they
        // were.
        Ask(GProtocol.OnSend_R_TEAM_UPGRADE_NEW(Bench, 1), PROTOCOL_TYPE.R_TEAM_UPGRADE_NEW);
        Assert.Equal((50000, 300), (User.gameMoney, User.cash));

        Press(Choose(Start), "OnClickDevelop");
        Assert.True(host.StepUntil(() => TeamUpgradeManager.Inst.GetRuneBase(Start)!.state == TeamUpgrade.State.Developing));
        Assert.Equal(49000, User.gameMoney);
        // Asking for completion too early is answered, but must not finish the upgrade.
        Ask(GProtocol.OnSend_R_TEAM_UPGRADE_UPDATE(Start), PROTOCOL_TYPE.R_TEAM_UPGRADE_UPDATE);
        Assert.False(TeamUpgradeManager.Inst.GetRuneBase(Start)!.isComplete);
        // The last minute is paid for with rubies. The next upgrade has no time at all.
        Press(Choose(Start), "OnClickImmediate");
        Assert.True(host.StepUntil(() => TeamUpgradeManager.Inst.GetRuneBase(Start)!.isComplete));
        int places = Team.FindRoster(0)!.lineupPlayers.Count(static place => place.isOpen), cash = User.cash;
        // The price depends on the time that is left, so only a range can be checked here. The
        // next upgrade has a fixed price of 15.
        Assert.InRange(cash, 200, 299);
        Press(Choose(Bench), "OnClickImmediate");
        Assert.True(host.StepUntil(() => TeamUpgradeManager.Inst.GetRuneBase(Bench)!.isComplete));
        Assert.Equal((cash - 15, places + 1), (User.cash, Team.FindRoster(0)!.lineupPlayers.Count(static place => place.isOpen)));

        string grown = Summary();
        SignIn(member);
        Load();
        // The first line is left out because it holds the account's own values, among them the
        // rating, which is compared separately below. Cards, places and items must be the same as
        // before the sign-in.
        Assert.Equal(grown.Split('\n')[1..], Summary().Split('\n')[1..]);
        Assert.Equal(Team.GetRating(), User.account.accountRating);
    }
}
