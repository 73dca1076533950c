/*
 * Plays the campaign from both sides: requests to the game server open chapters, start stages and
 * claim rewards, while the matches run on the match server. Play leads from the start request to a
 * connection there, and End reports the goals and reads the result. Closing the connection in
 * between means leaving the match. Two tests build the setups of all stages directly through
 * CampaignMatches instead. Where earlier wins are needed, Arrange writes them: a row in stage is a
 * won stage, and cleared in chapter is the number of cleared stages.
 */
using Ballclub.Campaign;
using Ballclub.Match;
using Ballclub.Mission;
using Ballclub.Net;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;

namespace Ballclub.Tests;

/// <summary>A chapter opens when its conditions are met, its stages open one after the other, and each reward is given once.</summary>
public sealed class CampaignTests : PlayerTest
{
    int Code(PROTOCOL_TYPE id, int number) => Ask(id, w => w.Serialize(number)).ReadByte();
    List<ChapterProgress> Chapters() => Ask(PROTOCOL_TYPE.R_CAMPAIGN).ReadList(ChapterProgress.Read);

    /// <summary>
    /// Returns how many chapters the answer lists, or the result code as a negative number, so that
    /// a refusal can't be mistaken for a count.
    /// </summary>
    int Open(params int[] chapters)
    {
        var answer = Ask(PROTOCOL_TYPE.R_CAMPAIGN_NEW_CHAPTER, w => w.SerializeList(chapters, static (to, chapter) => to.Serialize(chapter)));
        return answer.ReadByte() is var code and not 0 ? -code : answer.ReadList(static chapter => chapter.ReadInt32()).Count;
    }

    int Start(int stage, byte roster = 0, byte player = 0) => Ask(PROTOCOL_TYPE.R_CAMPAIGN_MATCH_START, new StageStart(stage, roster, player).Write).ReadByte();

    [Fact]
    public void A_chapter_opens_when_its_conditions_are_met()
    {
        Assert.Empty(Chapters());
        // Chapters that can't be opened are left out without a refusal as long as one can. Only
        // chapter 1 opens here, while chapter 2 alone is refused.
        Assert.Equal(1, Open(1, 2, 3, 77));
        Assert.Equal([new ChapterProgress(1, 0, false)], Chapters());
        Assert.Equal(-(int)ResultCode.NotOpen, Open(2));

        Arrange("UPDATE chapter SET cleared = 8 WHERE account = ?1");
        Assert.Equal(-(int)ResultCode.NotOpen, Open(2));
        // The 8 cleared stages of chapter 1 aren't enough for chapter 2. The club's experience has
        // to be high enough too.
        Arrange("UPDATE account SET experience = 100000 WHERE id = ?1");
        Assert.Equal(1, Open(2, 3));
        // Opening it once more is no mistake.
        Assert.Equal(1, Open(2));
    }

    [Fact]
    public void The_first_win_is_rewarded_once_and_opens_the_next_stage()
    {
        Assert.Equal((int)ResultCode.NotOpen, Start(1001));
        Open(1);
        Assert.Equal((int)ResultCode.NotOpen, Start(1002));
        Assert.Equal((int)ResultCode.NotOpen, Code(PROTOCOL_TYPE.R_CAMPAIGN_STAGE_CLEARREWARD, 1001));
        Assert.Equal((int)ResultCode.NotOpen, Code(PROTOCOL_TYPE.R_CAMPAIGN_STAGE_REWARD, 1001));

        Arrange("INSERT INTO stage (account, stage) VALUES (?1, 1001)");
        var row = Tables.StageRewards[1001];
        var answer = Ask(PROTOCOL_TYPE.R_CAMPAIGN_STAGE_CLEARREWARD, w => w.Serialize(1001));
        Assert.Equal(0, answer.ReadByte());
        var paid = StageClearReward.Read(answer);
        Assert.Equal((1001, 50000 + row.costValue, row.teamExp, 1), (paid.Stage, paid.Gold, paid.Experience, paid.Cleared));
        Assert.Equal(row.lstRewardItems.Count, paid.Items.Count);
        Assert.Equal((int)ResultCode.AlreadyDone, Code(PROTOCOL_TYPE.R_CAMPAIGN_STAGE_CLEARREWARD, 1001));

        // The stage stays marked until both rewards have been taken.
        Assert.Equal([1001], Marked(NType.nCAMPAIGN_STAGE));
        Assert.Equal(0, Code(PROTOCOL_TYPE.R_CAMPAIGN_STAGE_REWARD, 1001));
        Assert.Empty(Marked(NType.nCAMPAIGN_STAGE));
        Assert.Equal((int)ResultCode.AlreadyDone, Code(PROTOCOL_TYPE.R_CAMPAIGN_STAGE_REWARD, 1001));
        var stages = Ask(PROTOCOL_TYPE.R_CAMPAIGN_STAGE, w => w.Serialize(1));
        Assert.Equal(1, stages.ReadInt32());
        Assert.Equal([new(1001, true, true, true), new(1002, false, false, false)], stages.ReadList(StageProgress.Read)[..2]);

        Assert.Equal((int)ResultCode.NotOpen, Start(1003));
        // Stage 1002 is open by now, so these refusals can only come from the roster and the
        // player. They start nothing: the same stage begins without trouble right after them.
        Assert.Equal((int)ResultCode.NotValid, Start(1002, roster: 9));
        Assert.Equal((int)ResultCode.NotValid, Start(1002, player: 200));
        Assert.Equal(0, Start(1002));
    }

    [Fact]
    public void Each_stage_has_rewards_of_its_own_and_some_give_a_card()
    {
        const int Other = 1001, Fourth = 1004;
        Open(1);
        // Stage 1004 counts as won without 1002 and 1003, which is enough to claim its rewards.
        // Chapter 3 shows that only the chapter of the stage counts on: it stays at 7 while
        // chapter 1 goes from 0 to 2.
        Arrange($"INSERT INTO stage (account, stage) VALUES (?1, {Fourth}), (?1, {Other}); INSERT INTO chapter VALUES (?1, 3, 7, 0)");
        var card = Tables.StageRewards[Fourth].addRewardItem!;
        var before = Wealth.Of(rig, 1);
        foreach (int stage in new[] { Fourth, Other })
            Assert.Equal([0, 0], [Code(PROTOCOL_TYPE.R_CAMPAIGN_STAGE_REWARD, stage), Code(PROTOCOL_TYPE.R_CAMPAIGN_STAGE_CLEARREWARD, stage)]);
        Assert.Contains(($"card {card.itemTID}", card.itemCount), Wealth.Changes(before, Wealth.Of(rig, 1)));
        Assert.Equal([new(1, 2, false), new(3, 7, false)], Chapters());
    }

    [Fact]
    public void A_chapter_is_rewarded_once_when_all_its_stages_are_cleared()
    {
        Open(1);
        Assert.Equal((int)ResultCode.NotOpen, Code(PROTOCOL_TYPE.R_CAMPAIGN_CHAPTER_REWARD, 1));
        Arrange("UPDATE chapter SET cleared = 8 WHERE account = ?1");
        Assert.Equal([0, (int)ResultCode.AlreadyDone, (int)ResultCode.NotValid],
            [Code(PROTOCOL_TYPE.R_CAMPAIGN_CHAPTER_REWARD, 1), Code(PROTOCOL_TYPE.R_CAMPAIGN_CHAPTER_REWARD, 1), Code(PROTOCOL_TYPE.R_CAMPAIGN_CHAPTER_REWARD, 9)]);
    }

    // --- The matches of the stages

    [Fact]
    public void Every_stage_begins_in_the_situation_of_its_table()
    {
        Assert.True(rig.Servers.Game.Speak(1, rig.Moment, call =>
        {
            foreach (var stage in Tables.StageSettings.All)
            {
                // The number of the player depends on the kind of stage: for a pitcher, 16 has to
                // arrive as starter 2, and for a batter, 2 as batter 2.
                var setup = CampaignMatches.SetupOf(call, new StageStart(stage.stageID, 0, (byte)(stage.playRule == PlayRule.Pitcher ? 16 : 2)));
                var (mine, other) = stage.isMyHome ? (setup.Home, setup.Away) : (setup.Away, setup.Home);
                Assert.Equal((1, stage.isMyHome ? FieldType.Home : FieldType.Away), (mine.Owner, setup.UserSide));
                Assert.Equal((stage.homeData.score, stage.awayData.score), (setup.Home.Innings.Sum(static inning => inning.Runs), setup.Away.Innings.Sum(static inning => inning.Runs)));
                Assert.All(setup.Home.Innings.Concat(setup.Away.Innings), inning => Assert.InRange(inning.Inning, 1, stage.startInning));
                int[] bases = [stage.base1_LineupIndex, stage.base2_LineupIndex, stage.base3_LineupIndex];
                var attack = setup.Half == InningType.Top ? setup.Away : setup.Home;
                // The visitors bat in the top of an inning, so the runners are then looked up
                // among them. The table names a runner by his slot in that team and an empty base
                // by 0, which is also what a runner who isn't found gives.
                Assert.Equal(bases, setup.Runners.Select(runner => attack.Players.Find(player => player.Card == runner.Card)?.Slot ?? 0));
                if (stage.playRule == PlayRule.Batter) Assert.Equal(2, mine.Batter);
                if (stage.playRule == PlayRule.Pitcher) Assert.Equal(2, mine.Starter);
                Assert.True(other.Players.Count > 20 && setup.Stadium > 0);
            }
        }));
    }

    /// <summary>A player who owns the club of a chapter plays against another one there, which has to be as good.</summary>
    [Fact]
    public void Nobody_plays_against_his_own_club()
    {
        foreach (var stage in Tables.StageSettings.All)
        {
            var computer = stage.isMyHome ? stage.awayData : stage.homeData;
            int usual = ClubRating.Of(MatchTeams.OfComputer(computer.aiTeamID));
            foreach (int club in Tables.OfferedClubs.All.Select(static offer => offer.teamGroupTID))
            {
                var setup = CampaignMatches.SetupOf(new StageStart(stage.stageID, 0, 2), club, static starter => MatchTeams.OfComputer(1103, starter));
                var other = stage.isMyHome ? setup.Away : setup.Home;
                Assert.NotEqual(club, Tables.Teams[other.Team].teamGroupTID);
                // The opponent may differ by 5 percent from the usual one: if that is rated 1000,
                // anything from 950 to 1050 will do.
                Assert.InRange(ClubRating.Of(other), usual * 0.95, usual * 1.05);
            }
        }
    }

    /// <summary>The player's connection to the match server after the match has begun.</summary>
    WireClient Play(int stage, out MatchSetup setup)
    {
        // The order matters. The game server answers the start and then sends the address of the
        // match, after a result code that has to be read first. The number in that address is
        // needed to sign in at the match server, and the data of the match is awaited only after
        // the player has reported Init. The caller has to dispose of the connection.
        Assert.Equal(0, Start(stage));
        var news = Receive(PROTOCOL_TYPE.E_MATCH_SERVER);
        Assert.Equal(0, news.ReadByte());
        var line = new WireClient(rig.Servers.Match.Address.Port, rig.Step);
        Assert.True(line.Introduce());
        Assert.Equal(0, line.Login(rig.SignIn(), MatchAddress.Read(news).Number));
        Tell(line, MatchPlayerStatus.Init);
        setup = MatchSetup.Read(line.Receive((ushort)PROTOCOL_TYPE_AX.E_MATCH_DATA));
        line.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_SYNC);
        return line;
    }

    static void Tell(WireClient line, MatchPlayerStatus status) => line.Send((ushort)PROTOCOL_TYPE_AX.N_USER_STATUS, w => w.Serialize((byte)status));

    /// <summary>
    /// A single turn carries all goals as pairs of kind and count. It is sent even without any
    /// goals, as it stands for the first pitch.
    /// </summary>
    static StageMatchEnd End(WireClient line, params List<(int, int)> goals)
    {
        line.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_TURN, new MatchTurn(default, default, default, default, [], [], goals).Write);
        line.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_END);
        var end = line.Receive((ushort)PROTOCOL_TYPE_AX.E_CAMPAIGN_MATCH_END);
        Assert.Equal(0, end.ReadByte());
        return StageMatchEnd.Read(end);
    }

    [Fact]
    public void A_stage_that_is_left_before_its_first_pitch_does_not_count_as_played()
    {
        Open(1);
        // The second round also shows that a player who has left can start the same stage again.
        for (int i = 0; i < 2; i++) Play(1001, out _).Dispose();
        Assert.Equal(0, Missions(MissionTab.Daily, MissionType.CampaignPlay));
        using (var line = Play(1001, out _)) End(line);
        Assert.Equal(1, Missions(MissionTab.Daily, MissionType.CampaignPlay));
    }

    [Fact]
    public void A_stage_that_is_won_again_counts_for_the_week_but_not_for_long_term_goals()
    {
        Open(1);
        for (int i = 0; i < 3; i++)
            using (var line = Play(1001, out _)) Assert.True(End(line, ((int)QuestType.Batting, 3)).IsMet);
        // The week counts each of the three wins, but the long-term goal only the first one, so
        // its count is 1.
        Assert.Equal(3, Missions(MissionTab.Weekly, MissionType.CampaignStageClear));
        int goal = Tables.Achievements.All.Find(static row => row.type == (int)MissionType.CampaignStageClear)!.groupTID;
        Assert.Equal(1, Ask(PROTOCOL_TYPE.R_ACHIEVEMENT_LIST).ReadList(AchievementProgress.Read).Find(row => row.Goal == goal).Count);
    }

    /// <summary>The progress of the mission of a kind.</summary>
    int Missions(MissionTab tab, MissionType type) => MissionTabState.Read(Ask(PROTOCOL_TYPE.R_MISSION_LIST, w => w.Serialize((byte)tab))).Missions
        .Find(row => Tables.Missions[row.Mission].type == (int)type).Count;

    [Fact]
    public void A_stage_is_won_if_its_goals_are_reached_in_time()
    {
        Open(1);
        // With 7 stages cleared, the eighth is open too, so 1003 can be played below without
        // winning 1002.
        Arrange("UPDATE chapter SET cleared = 7 WHERE account = ?1");
        var (met, hits) = ((int)QuestType.Batting, (int)QuestType.Hit);
        using (var line = Play(1001, out var setup))
        {
            Assert.Equal((GameMode.Campaign, BallCountRule.ClearAllCount), (setup.Mode, setup.Rule));
            // Batting has to reach 3 here, so 2 is in time but not enough. Again stays at First
            // until the stage has been won once, as the next two matches show.
            var end = End(line, (met, 2));
            Assert.Equal((1001, true, false, StageMatchEnd.First), (end.Stage, end.IsInTime, end.IsMet, end.Again));
        }
        using (var line = Play(1001, out _)) Assert.Equal((true, StageMatchEnd.First), (End(line, (met, 3)) is var end ? (end.IsMet, end.Again) : default));
        // A stage that has been won once remains won.
        using (var line = Play(1001, out _)) Assert.Equal((false, StageMatchEnd.Repeated), (End(line, (met, 0)) is var end ? (end.IsMet, end.Again) : default));
        // The lost match just before takes nothing away: the reward of the earlier win can still
        // be claimed.
        Assert.Equal(0, Code(PROTOCOL_TYPE.R_CAMPAIGN_STAGE_CLEARREWARD, 1001));

        using (var line = Play(1003, out _)) Assert.True(End(line, (hits, 1)).IsInTime);
        using (var line = Play(1003, out _))
        {
            rig.Step();
            // The start is kept in days and moved back to a minute beyond the time limit: for a
            // limit of 600 seconds, by 660 / 86400.0, about 0.0076 days. Without the .0, SQLite
            // would divide whole numbers and get 0.
            Arrange($"UPDATE running SET since = since - {Tables.Stages[1003].expireSec + 60} / 86400.0 WHERE account = ?1");
            Assert.False(End(line, (hits, 2)).IsInTime);
        }
        // A player who leaves a match has lost it, and can begin again.
        Play(1002, out _).Dispose();
        // 7 cleared stages let 3007 start without any win before it. Its match begins with three
        // balls, two strikes and one out.
        Arrange("INSERT INTO chapter VALUES (?1, 3, 7, 0)");
        using (var line = Play(3007, out var full)) Assert.Equal((3, 2, 1), (full.Balls, full.Strikes, full.Outs));
    }
}
