/*
 * Feeds small inputs to the classes behind cards, experience, pitches, records and computer teams,
 * and compares the results with worked numbers. Some tests build their own rows, while others use
 * the tables that the constructor loads. Several of these classes are reached through shared
 * instances, so a test that adds rows to one has to remove them again. The comments give the sums
 * behind the expected values.
 */
namespace Ballclub.Tests;

/// <summary>Everything that raises the values of a card. The expected numbers were calculated by hand.</summary>
public class GrowthTests
{
    public GrowthTests() => TestTables.Load();

    /// <summary>
    /// first and last are both included. The groups of pitchers (6 to 15) and batters (0 to 9)
    /// share 6 to 9, and even A_AllStat leaves out 16 and 17.
    /// </summary>
    [Theory]
    [InlineData(PlayerDetailStat.A_AllStat, 0, 15)]
    [InlineData(PlayerDetailStat.P_AllStat, 6, 15)]
    [InlineData(PlayerDetailStat.B_AllStat, 0, 9)]
    [InlineData(PlayerDetailStat.B_Impact, 2, 2)]
    public void A_bonus_reaches_its_whole_group(PlayerDetailStat stat, int first, int last)
    {
        var layer = new StatUnit();
        new AddStatData((int)stat, 3).AddStatUnit(layer);
        // All 18 values are compared, so a bonus that leaks out of its group fails too.
        Assert.Equal(Enumerable.Range(0, 18).Select(i => i >= first && i <= last ? 3 : 0), layer.detailStats);
    }

    [Fact]
    public void Values_of_a_card_stay_within_their_limits()
    {
        var step = PlayerBase.Enchant.init;
        // Step 0 is raised to 1, the lowest one.
        step.SetEnchant(0);
        // One point below 100,000,000 still shows 99.99 and not a rounded 100, because the step
        // isn't certain yet. The next point makes it so.
        step.point = 99_999_999;
        Assert.Equal((1, false, 99.99f), (step.enchant, step.isSafeness, step.pointPercent));
        step.point++;
        Assert.True(step.isSafeness);

        // Two uses of 30 would make 60 but stop at the limit of 50. Fatigue ends at the 3 of the
        // second call and isn't added up to 5.
        var stamina = new PlayerBase.Stamina();
        stamina.Calc(limit: 50, used: 30, fatigue: 2);
        stamina.Calc(limit: 50, used: 30, fatigue: 3);
        Assert.Equal((50, 3), (stamina.useStamina, stamina.accFatigue));

        int[] stats = [1, 2, 3, 4, 5];
        // Index 4 is the last that fits, and 5 + 6 gives the 11 below. Index 5 is refused, and so
        // is an array of a single value although index 0 exists in it. A refused call leaves the
        // array alone.
        Assert.Equal((true, false, false), (new AddStatData(4, 6).ApplyToPlayer(stats), new AddStatData(5, 6).ApplyToPlayer(stats), new AddStatData(0, 6).ApplyToPlayer([1])));
        Assert.Equal([1, 2, 3, 4, 11], stats);
    }

    [Fact]
    public void A_node_includes_those_before_it()
    {
        // Three nodes of at most 5 points form a chain in which each needs the one before it, so
        // the whole tree takes 15.
        const int Tree = 900;
        for (int node = 1; node <= 3; node++)
        {
            var row = new PlayerTendencyNodeData { tendencyID = Tree, nodeNo = node, maxCount = 5 };
            if (node > 1) row.AddPrevNode(new PlayerTendency.PrevNodeData { prevNodeNo = node - 1, dirType = PlayerTendency.NodeLineDirectType.Line_01 });
            TendencyListTBL.Inst.AddData(row);
        }
        // The table is shared by the whole process, so the rows have to go even if an assertion
        // fails.
        try
        {
            var tree = new PlayerTendencyBase(Tree);
            Assert.False(tree.isUpgradeAble);
            tree.SetTendencyPoint(15);
            Assert.True(tree.isUpgradeAble);
            // One point in node 3 fills nodes 1 and 2 as well: 5 + 5 + 1 = 11 used, two nodes
            // complete and 4 points left to spend.
            tree.SetNodeBase(3, 1);
            Assert.Equal((3, 11, 2, true), (tree.lstNodes.Count, tree.usedPoint, tree.lstCompleteNodes.Count, tree.isUpgradeAble));
            // 7 is cut to the maximum of 5. All 15 points are then used, so nothing can be raised
            // any more.
            tree.SetNodeBase(3, 7);
            Assert.Equal((15, 3, false), (tree.usedPoint, tree.lstCompleteNodes.Count, tree.isUpgradeAble));
        }
        finally { TendencyListTBL.Inst.dicData.Remove(Tree); }
    }

    /// <summary>
    /// needExp is what it takes to reach a level from the one before, and that of level 1 doesn't
    /// count. The levels start at 0, 100, 300 and 600, so 599 is level 3 with 299 points and 10,000
    /// is level 4 with 9400.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(99, 1, 99)]
    [InlineData(100, 2, 0)]
    [InlineData(599, 3, 299)]
    [InlineData(650, 4, 50)]
    [InlineData(10_000, 4, 9400)]
    public void Levels_by_experience(int exp, int level, int within)
    {
        var levels = new PlayerLevelupExpList(1);
        foreach (var (at, need) in ((int, int)[])[(1, 50), (2, 100), (3, 200), (4, 300)]) levels.Add(new PlayerLevelupExpData { level = at, needExp = need });
        levels.SortData();
        var row = levels.GetDataByExp(exp)!;
        Assert.Equal((level, within, level == 4), (row.level, exp - row.prevExp, row.isMax));
        // A level beyond the table gives the last row instead of null.
        Assert.Equal(4, levels.GetDataByLevel(99)!.level);
    }

    [Fact]
    public void Pitches()
    {
        // The average covers the first three values, 5 / 3 cut to 1. The two speeds would raise it
        // to 55. Without a pitchTID there is no pitch, and the average is 0.
        static PlayerPitchStat Pitch(int tid) => new() { pitchTID = tid, stats = [2, 2, 1, 130, 140] };
        Assert.Equal((1, 0), (Pitch(101).average, Pitch(0).average));
        var pitcher = PlayerFactory.BuildNewCard(PlayerTBL.GetDicData().Values.First(static p => p.IsPitcher).playerTID)!;
        Assert.True(pitcher.GetPitchStat(PitchType.Pitch01, PitchStatType.Control) > 0);
        Assert.Equal(0, pitcher.GetPitchStat(PitchType.Pitch01, PitchStatType.Control, pitcher.addStatFlag));
    }

    [Fact]
    public void Streaks_and_who_has_played_enough()
    {
        var streak = new StreakRecord.Value(2, 5);
        // The current streak grows from 2 to 3. The best one stays at 5 because it hasn't been
        // passed.
        Assert.True(streak.Renew(1));
        Assert.Equal(((ushort)3, (ushort)5), (streak.ongoing, streak.maximum));
        var record = new StreakRecord(1, 1, 1);
        record.SetRecord(StreakRecord.Type.Game_Hit, new StreakRecord.Value(2, 7));
        // With isLastValue, the copy takes the current streak of 2 as its maximum and drops the
        // old 7.
        Assert.Equal(2, record.Clone(isLastValue: true).GetRecord(StreakRecord.Type.Game_Hit).maximum);

        var team = new TeamRecord(1, 202101, isUser: true);
        // A batter needs 3.1 times at bat per game, cut to a whole number: 31 for 10 games, 3 for
        // 1 and 62 for 20. The second and fifth batters are one short.
        foreach (var (games, bats) in ((int, int)[])[(10, 31), (10, 30), (1, 3), (20, 62), (20, 61)])
        {
            var batter = team.MakeBatterRecord(team.batterRecords.Count + 1, 0, 202101);
            batter.SetRecord(BatterRecord.Type.Game, games);
            batter.SetRecord(BatterRecord.Type.Bat, bats);
        }
        Assert.Equal([1, 3, 4], team.getRequiredBatterRecList.Select(static r => r.uniqueID));
    }

    [Fact]
    public void The_users_own_game_comes_first_in_a_round()
    {
        var round = new RoundRecord { myTeamID = 3 };
        // Team 3 is the user's, so match 5 has to come first and the others follow by number.
        // Match 2 occurs twice, and the first record stays. If the second replaced it, match 2
        // would be the user's as well and couldn't stand last.
        foreach (var (match, home) in ((int, int)[])[(2, 1), (5, 3), (1, 2), (2, 3)])
        {
            var record = new Season.MatchRecord();
            record.SetRoundMatch(1, match);
            record.homeRecord.SetTeamID(home);
            round.SetRecord(record);
        }
        round.lstTeamRecord.Sort(round.CompareByRecordList);
        Assert.Equal([5, 1, 2], round.lstTeamRecord.Select(static m => m.matchNo));
    }

    /// <summary>
    /// The final statistics count a batter who was hit as a walk, and errors of pitchers too. The
    /// numbers must not change with the last out.
    /// </summary>
    [Fact]
    public void The_statistics_of_a_running_match_count_like_the_final_ones()
    {
        var away = PvpMatchManager.Inst.InitMatchData().gameLoader.awayTeamInfo;
        // Balls and BallD make the 2 walks. BError here and PError below make the 2 errors.
        foreach (var type in (BatterRecord.Type[])[BatterRecord.Type.Balls, BatterRecord.Type.BallD, BatterRecord.Type.BError]) away.AddBatterRecord(0, 1, (int)type, 1);
        away.AddPitcherRecord(0, 2, (int)PitcherRecord.Type.PError, 1);
        var line = PvpMatchManager.Inst.GetRecordData().lstTeamRecord[0].awayRecord.baseRecord;
        Assert.Equal((2, 2), (line.balls, line.errors));
    }

    [Fact]
    public void Players_of_the_computer_have_the_levels_of_their_tables()
    {
        var row = AiTeamTBL.GetDicData().Values.First();
        var team = TeamFactory.Make_Team_ByAiTeamID(row.tID, FieldType.Home, false)!;
        Assert.Equal((26, row.teamID, row.tID), (team.players.OfType<PlayerBase>().Count(), team.teamTID, team.userCode));
        // The starters begin at place 14, and team.starter is the offset of the one whose turn it
        // is.
        Assert.Equal((team.players[14 + team.starter], UniformListTBL.GetData(row.uniformID)!.homeTID), (team.startPitcher, team.uniformTID));
        // The player needs both equipment and tendency nodes in the table, or the checks of the
        // finished card would have nothing to find.
        var raised = AiPlayerTBL.GetDicData().Values.First(static p => p is { aiStuffID: > 0, lstTendencyNodeNo.Count: > 0 });
        var card = TeamFactory.Make_AiPlayer(raised)!;
        Assert.Equal((raised.exp_, raised.playerEnchant), (card.playerExp, card.playerEnchant));
        Assert.True(card.equipment!.equipCount > 0 && card.GetRating() > card.playerStat!.rating);
        Assert.True(team.GetLineupTotalOverall() > 1);
    }
}
