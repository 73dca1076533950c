/*
 * Checks what a club builds up over time: upgrades, team buffs, decks, emblems, uniforms,
 * equipment, notices and level rewards. Most state lives in singleton managers that the
 * constructor sets up again for each test. The tests report states as a server would and then read
 * the totals, ratings or card layers that follow from them. Many of them apply the same thing
 * twice or out of order, since a bonus must neither count twice nor stay after its reason is gone.
 */
using Ballclub.TeamBuff;

namespace Ballclub.Tests;

/// <summary>Upgrades, buffs and emblems of a club.</summary>
public class DevelopmentTests
{
    /// <summary>
    /// The tables come first because the managers build on them. The upgrades are also destroyed,
    /// so that nodes completed by one test don't count in the next.
    /// </summary>
    public DevelopmentTests()
    {
        TestTables.Load();
        UserInfo.Initialize();
        UserTeamManager.Inst.Initialize();
        TeamUpgradeManager.Inst.Destroy();
        TeamUpgradeManager.Inst.Initialize();
        TeamBuffManager.Inst.Initialize();
        CardManager.Inst.Initialize(100);
        StuffManager.Inst.Initialize();
    }

    static TeamUpgradeManager Upgrades => TeamUpgradeManager.Inst;

    /// <summary>
    /// A price can be one above the exact result: 50 less 40 percent is 30, but Up gives 31. The
    /// last row has more digits than a float can hold, where it would become 123,456,792, so a
    /// reduction of 0 must leave the value exact.
    /// </summary>
    [Theory]
    [InlineData(3600, 10, 3240, 3240)]
    [InlineData(50, 40, 30, 31)]
    [InlineData(50, 0, 50, 50)]
    [InlineData(123_456_789, 0, 123_456_789, 123_456_789)]
    public void Reductions_round_times_down_and_prices_up(int value, float percent, int down, int up) =>
        Assert.Equal((down, up), (Reduction.Down(value, percent), Reduction.Up(value, percent)));

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_upgrade_counts_once_in_whatever_order_it_is_reported(bool lastFirst)
    {
        // Finds the second node of a chain, whose predecessor has none before it, so the expected
        // sum has exactly two parts.
        var last = TeamUpgradeTBL.GetDicData().Values.First(static row => row.prevUID > 0 && TeamUpgradeTBL.GetData(row.prevUID)!.prevUID == 0);
        var first = TeamUpgradeTBL.GetData(last.prevUID)!;
        // Reporting the last node completes the one before it as well. If that one is then
        // reported itself, its value must not be added again.
        foreach (var row in lastFirst ? [last, first] : (TeamUpgradeData[])[first, last]) Upgrades.SetNodeData(row.tID, 1, 0);
        Assert.Equal(first.value + last.value, Upgrades.GetTypeTotalValue((TeamUpgradeType)last.type));
        Assert.Equal(first.rating + last.rating, Upgrades.GetRating());
    }

    [Fact]
    public void A_node_whose_time_has_passed_no_longer_blocks_others()
    {
        var last = TeamUpgradeTBL.GetDicData().Values.First(static row => row.prevUID > 0);
        Upgrades.SetNodeData(last.tID, 0, 0);
        Assert.True(Upgrades.IsPossibleDevelop());
        // The last argument is the remaining time. At 0 the node blocks nothing, and with 3600
        // left no other node can be developed.
        Upgrades.SetNodeData(last.tID, 0, 3600);
        Assert.False(Upgrades.IsPossibleDevelop());
        // The previous node was never reported. It counts as complete because its successor has
        // been started, and only its value is in the total while the successor is unfinished.
        Assert.True(Upgrades.FindData(last.prevUID)!.isComplete);
        Assert.Equal(TeamUpgradeTBL.GetData(last.prevUID)!.value, Upgrades.GetTypeTotalValue((TeamUpgradeType)last.type));
    }

    [Fact]
    public void Signing_in_again_doesn_t_change_the_remaining_times()
    {
        int[] seen = new int[3];
        for (int login = 0; login < seen.Length; login++)
        {
            Upgrades.Destroy();
            Upgrades.Initialize();
            TeamBuffManager.Inst.Initialize();
            // With every node complete, the reductions of time are at their largest, so a
            // reduction applied twice would show clearly.
            foreach (var row in TeamUpgradeTBL.GetDicData().Values) Upgrades.SetNodeData(row.tID, 1, 0);
            Manage.Utility.ApplyTeamUpgradeAll();
            // Adds the time of an upgrade node and that of a buff, so a change in either one
            // shows. If a login reduced times that were already reduced, the sum would shrink from
            // one login to the next.
            seen[login] = Upgrades.GetDicData().Values.First().upgradeRemainTime + new TeamBuffInfo(TeamBuffTBL.GetData(11014)!).upgradeRemainTime;
        }
        Assert.Equal(seen[0], seen[1]);
        Assert.Equal(seen[0], seen[2]);
        // Without a reduction, the equal sums above would prove nothing.
        Assert.True(Upgrades.timeReducePer > 0);
    }

    [Fact]
    public void A_buff_in_development_completes_those_before_it()
    {
        var buffs = TeamBuffManager.Inst;
        buffs.AddBuff(11013, BuffState.Progress, 600);
        Assert.Equal([BuffState.Progress, BuffState.Complete, BuffState.Complete], ((int[])[11013, 11012, 11011]).Select(tid => buffs.GetTeamBuffBase(tid)!.state));
        // Only the two completed buffs are rated, not 11013, which is still in progress.
        Assert.Equal(TeamBuffTBL.GetData(11011)!.TRating + TeamBuffTBL.GetData(11012)!.TRating, buffs.GetRatingByTeam());

        var tree = new TeamBuffInfoList(TeamBuffTBL.GetDataListByTeamID(1)!);
        // SetBase brings in the states of the user's buffs, and SetState then works out the rest.
        // 11014 stays closed until 11013 is complete, while 11021 can already be started.
        tree.SetBase(buffs.lstBuffBase);
        tree.SetState([1]);
        Assert.Equal([BuffState.Complete, BuffState.Complete, BuffState.Progress, BuffState.None], ((int[])[11011, 11012, 11013, 11014]).Select(tid => tree.GetInfo(tid)!.state));
        Assert.Equal(BuffState.Possible, tree.GetInfo(11021)!.state);
        Assert.Equal(BuffState.None, tree.GetInfo(12011)!.state);
    }

    [Fact]
    public void Decks_open_with_the_account()
    {
        var buffs = TeamBuffManager.Inst;
        buffs.SetDeckInfoList();
        var deck = buffs.GetTeamDeck(2)!;
        Assert.Equal(DeckState.Lock, deck.state);
        // The totalExp of a level completes it, so that of level openValue - 1 lifts the account
        // to exactly openValue.
        UserInfo.Inst.SetExp(TeamLevelTBL.GetDataByLevel(deck.openValue - 1)!.totalExp);
        buffs.SetDeckState();
        Assert.Equal(DeckState.Open, deck.state);
        buffs.AddDeck(2);
        // With no time left, the buff still counts as in progress and not as complete, but the
        // deck reports that it is finished.
        buffs.AddBuff(21011, BuffState.Progress, 0);
        buffs.SetDeckState(deck);
        Assert.Equal((DeckState.Possible, 0, 1, true), (deck.state, deck.completeCount, deck.progressCount, deck.isFinish));
    }

    /// <summary>A roster of the first club from 2021.</summary>
    static Roster Club(int rosterNo)
    {
        var roster = new Roster(rosterNo);
        foreach (var place in TeamCreateLineupTBL.GetData(1)!.lstLineupData)
            roster.ApplyLineup(place.lineupIndex, (PlayerPosition)place.position, PlayerFactory.BuildNewCard(place.playerTID));
        return roster;
    }

    [Fact]
    public void A_buff_works_with_enough_cards_and_affects_those_in_its_table()
    {
        var roster = Club(103);
        roster.SetTeamBuff(0, 11011);
        roster.ApplyTeamBuff();
        var buff = TeamBuffTBL.GetData(11011)!;
        // Takes a card that the first effect of the buff applies to, since the buff doesn't have
        // to change every card in the lineup.
        var card = roster.GetLineupPlayers().Find(c => TeamBuff.Utility.IsEnableEffect(buff.effectData[0], c))!;
        Assert.Equal([11011], card.teamBuff.lstTeamBuff);
        Assert.True(card.teamBuffStatus!.IsHaveStatValue());
        // Other sources may add to the rating too, so the buff's share is only a lower limit.
        Assert.True(Manage.Rating.Utility.GetAddRating(0, roster, card) >= buff.PRating);

        // One card fewer than the buff needs.
        var counting = roster.GetLineupPlayers().FindAll(c => TeamBuff.Utility.IsEnableAtPlayer(buff, c));
        // Keeps conditionValue - 1 of the cards that count and empties the places of the others:
        // if 5 were needed, 4 would stay. FindAll returned a list of its own, so the roster can
        // change during the loop.
        foreach (var c in counting.Skip(buff.conditionValue - 1)) roster.ApplyLineup(c.lineupIndex, c.lineupPosition, null);
        // Applying again has to clear the bonuses of the first call as well as add none.
        roster.ApplyTeamBuff();
        Assert.All(roster.GetLineupPlayers(), c => Assert.False(c.teamBuffStatus!.IsHaveStatValue()));
    }

    [Fact]
    public void Two_buffs_for_the_same_cards_can_t_be_combined()
    {
        var roster = new Roster(0);
        roster.SetTeamBuff(0, 11011);
        // 11011 is in place 0. 11012 can't join it in place 2 but may replace it in place 0, and
        // 11021 fits beside it.
        Assert.Equal((false, true, true), (TeamBuff.Utility.IsEnableEquipList(roster, 11012, 2), TeamBuff.Utility.IsEnableEquipList(roster, 11012, 0), TeamBuff.Utility.IsEnableEquipList(roster, 11021, 2)));
    }

    [Fact]
    public void Each_team_has_the_bonus_of_its_own_emblem()
    {
        // The user's emblem belongs to another club. The computer's emblem belongs to its own club and goes with uniform 102.
        UserInfo.Inst.SetTeamBadge(201);
        var roster = Club(103);
        roster.SetBadge(102);
        roster.SetTeamUniform(102);
        TeamBadge.Utility.ApplyBadge(roster);
        // The bonus of 3 is for fielders only, and the user's emblem 201 must not affect this
        // roster.
        Assert.All(roster.GetLineupPlayers(), card => Assert.Equal(card.isPitcher ? 0 : 3, card.uniformBadgeStatus!.Get(PlayerDetailStat.B_Impact)));

        // The emblem stays and only the uniform changes, so the bonus given before has to be taken
        // away again.
        roster.SetTeamUniform(101);
        TeamBadge.Utility.ApplyBadge(roster);
        Assert.All(roster.GetLineupPlayers(), card => Assert.False(card.uniformBadgeStatus!.IsHaveStatValue()));
    }

    [Fact]
    public void Resetting_the_tree_takes_off_equipment_in_places_that_it_opened()
    {
        var card = CardManager.Inst.AddCard(20211101, 3)!;
        Assert.Equal((3, true, 1), (card.playerCount, card.isNewCard, card.playerSkill!.lstPlayerSkill[0].skillLevel));
        // A card that is already owned isn't added a second time, and the caller gets the existing
        // object.
        Assert.Same(card, CardManager.Inst.AddCard(20211101, 1));
        StuffBase bat = StuffManager.Inst.AddStuff(1, 611, [new AddStatData(2, 5)]), other = StuffManager.Inst.AddStuff(2, 612, [new AddStatData(2, 7)]);
        Manage.Utility.OnEquipStuff(1, card.playerTID);
        // Both bats go into the same place, so the second pushes out the first. The stat is 7, not
        // 5 + 7 = 12.
        Manage.Utility.OnEquipStuff(2, card.playerTID);
        Assert.Equal((0, card.playerTID, 7), (bat.playerID, other.playerID, card.stuffStatus!.Get(PlayerDetailStat.B_Impact)));

        // This tendency opens the place that the bat is in. The reset closes it again, so the bat
        // has to come off and take its bonus along.
        card.mechanismTendency.Add(TendencyType.M_JumpCatch);
        Manage.Utility.ResetTendency(card);
        Assert.Equal((0, 0, 0, true), (other.playerID, card.stuffStatus.Get(PlayerDetailStat.B_Impact), card.mechanismTendency.GetCount(), card.equipment!.IsLock(other.index)));
    }

    [Fact]
    public void The_clubs_own_uniform_never_expires()
    {
        UserTeamManager.Inst.SetTeamListTID(1);
        var uniforms = TeamUniformManager.Inst;
        uniforms.Initialize();
        uniforms.AddUniform(101, 7 * 86400);
        uniforms.AddUniform(102, -5);
        uniforms.AddUniform(103, 0);
        // Uniform 101 was added for 7 days and becomes unlimited here as the club's own. 102 is
        // unlimited because of its negative time, while 103 has a time of 0 and is not.
        uniforms.SetDefaultUniform(UserTeamManager.Inst.teamUniformID);
        Assert.Equal([true, true, false], uniforms.lstData.Select(static u => u.isUnlimited));
        Assert.Equal(40 + 120, uniforms.GetRating());

        var screen = new TeamUniform.SetInfo();
        Assert.Equal((101, false), (screen.selUniformID, screen.SetUniformInfo(screen.lstData[0])));
        var bought = new TeamUniformBase(102);
        // SetUnlimited takes a number and not a flag: 1 leaves the uniform limited, and 2 makes it
        // unlimited.
        bought.SetUnlimited(1);
        Assert.False(bought.isUnlimited);
        bought.SetUnlimited(2);
        Assert.True(bought.isUnlimited);
    }

    [Fact]
    public void Cards_that_can_develop_are_marked()
    {
        var notices = NoticeManager.Inst;
        notices.Initialize();
        PlayerBase grown = CardManager.Inst.AddCard(20211101, 1)!, young = CardManager.Inst.AddCard(20211102, 1)!;
        (grown.playerCount, young.playerCount) = (0, 0);
        grown.SetExp(50_000);
        // Marks the card that can't develop, so the check below has to remove an outdated notice
        // as well as add the right one.
        notices.Update(new NotifyData.Notify(NType.nPLAYER_UP, young.playerTID, 0), refresh: true);
        Manage.Utility.UpdatePlayerGrowUpCheck();
        Assert.Equal([grown.playerTID], notices.Find(NType.nPLAYER_UP)!.lstData.Select(static n => n.keyValue));

        // A later notice replaces the number of an earlier one, which gives 5 and not 8.
        foreach (int count in (int[])[3, 5]) notices.Update(new NotifyData.Notify(NType.nMAIL, count, 0), refresh: true);
        // A notice that still has 600 to run counts as 0.
        notices.Update(new NotifyData.Notify(NType.nTEAM_BUFF, 1, 600), refresh: true);
        Assert.Equal((5, 0), (notices.Find(NType.nMAIL)!.getCount, notices.Find(NType.nTEAM_BUFF)!.getCount));
    }

    [Fact]
    public void The_reward_of_a_level_is_requested_once()
    {
        // This experience completes level 4, so the account is at level 5. With the last reward at
        // 5 there is nothing to request, and with 3 there is.
        UserInfo.Inst.SetExp(TeamLevelTBL.GetDataByLevel(4)!.totalExp);
        UserInfo.Inst.SetLastRewardLevel(5);
        Net.GProtocol.UpdateTeamExpReward();
        Assert.False(Packet.IsLock(Net.PROTOCOL_TYPE.R_TEAM_LEVELUP_REWARD));
        UserInfo.Inst.SetLastRewardLevel(3);
        Net.GProtocol.UpdateTeamExpReward();
        Assert.True(Packet.IsLock(Net.PROTOCOL_TYPE.R_TEAM_LEVELUP_REWARD));
        // The request is locked while its answer is outstanding, so a second one is refused on the
        // client.
        Assert.Equal(Net.Result.Locked.client, Net.GProtocol.OnSend_R_TEAM_LEVELUP_REWARD(4).client);
        // The locks are static and would otherwise block requests in later tests.
        Packet.UnlockAll();
    }
}
