using Ballclub.Match;
using Pitch = Ballclub.PitcherRecord.Type;

namespace Ballclub.Tests;

/// <summary>Statistics and pitchers of record. No match runs here: the tests report each event themselves.</summary>
public sealed class RecorderTests : MatchTest
{
    readonly GameManager manager;
    readonly GameRecorder recorder;
    readonly PlayerRecorder[] home, away;
    readonly PlayerRecorder batter;

    public RecorderTests()
    {
        TestTables.Load();
        manager = new WatchedMatch(host, 1, 3103, 3203, 220001).Match;
        recorder = manager.gameRecorder;
        home = Staff(recorder.homeTeam);
        away = Staff(recorder.awayTeam);
        batter = recorder.homeTeam.GetBatterByOrder(0, 1)!;
    }

    /// <summary>The starter and three pitchers who can replace him.</summary>
    static PlayerRecorder[] Staff(TeamRecorder team) =>
        [team.GetPitcherByOrder(1)!, .. team.playerRecorders.Where(static player => player.isChangeable && player.pitcherRecord.position >= (byte)PlayerPosition.SP).Take(3)];

    GameScoreboard Score => manager.gameInfo.gameScore;

    void At(int inning, InningType half)
    {
        Score.SetInning(inning);
        Score.SetInningType(half);
    }

    /// <summary>A home run with runners on base. All of its runs are charged to the pitcher.</summary>
    void Runs(int runs, PlayerRecorder pitcher)
    {
        batter.OnEnterAtBat(pitcher);
        for (int i = 0; i < runs; i++) batter.OnRunsScored();
        Score.AddScore(runs, InningType.Bottom);
        recorder.ChangeScore();
    }

    void Outs(PlayerRecorder pitcher, int outs)
    {
        for (int i = 0; i < outs; i++) pitcher.OnRunnerOut();
        recorder.ChangeScore();
    }

    void Relieve(int who, int inning)
    {
        At(inning, InningType.Top);
        home[who - 1].OnChangePitcher(home[who], inning);
        recorder.ChangePitcher(home[who]);
    }

    static string Credits(PlayerRecorder pitcher) =>
        $"{pitcher.GetRecord(Pitch.Win)}{pitcher.GetRecord(Pitch.Lose)}{pitcher.GetRecord(Pitch.Hold)}{pitcher.GetRecord(Pitch.Save)}";

    // Each group of four digits has the wins, losses, holds and saves of one pitcher: the starter and his relievers,
    // then the starter of the other club.
    [Theory]
    [InlineData(2, new[] { 18, 3, 3, 3 }, "1000 0010 0010 0001", "0100")]
    [InlineData(4, new[] { 18, 3, 3, 3 }, "1000 0000 0000 0000", "0100")]
    [InlineData(2, new[] { 14, 7, 6 }, "0000 1000 0001", "0100")]
    [InlineData(9, new[] { 18, 9 }, "1000 0001", "0100")]
    [InlineData(1, new[] { 27 }, "1000", "0100")]
    [InlineData(2, new[] { 18, 1, 8 }, "1000 0010 0001", "0100")]
    [InlineData(3, new[] { 18, 2, 7 }, "1000 0000 0001", "0100")]
    [InlineData(3, new[] { 25, 2 }, "1000 0000", "0100")]
    public void Wins_holds_and_saves_follow_from_the_lead(int lead, int[] outs, string expected, string loser)
    {
        At(1, InningType.Bottom);
        Runs(lead, away[0]);
        int all = 0;
        for (int i = 0; i < outs.Length; i++)
        {
            manager.gameInfo.SetOutCount(all % 3);
            if (i > 0) Relieve(i, 1 + all / 3);
            Outs(home[i], outs[i]);
            all += outs[i];
        }
        recorder.GameEnd();
        Assert.Equal(expected, string.Join(' ', home.Take(outs.Length).Select(Credits)));
        Assert.Equal(loser, Credits(away[0]));
        Assert.Equal(outs.Length == 1 ? 1 : 0, home[0].GetRecord(Pitch.CG));
    }

    /// <summary>
    /// The third pitcher has replaced the second one, who got his hold. Then the other club takes the lead by two runs for which one
    /// of them is responsible.
    /// </summary>
    [Theory]
    [InlineData(1, 0, "0000 0100 0000")]
    [InlineData(1, 2, "0000 0000 1000")]
    [InlineData(2, 0, "0000 0010 0100")]
    public void A_hold_is_lost_with_the_lead(int who, int answer, string expected)
    {
        At(1, InningType.Bottom);
        Runs(1, away[0]);
        Outs(home[0], 18);
        Relieve(1, 7);
        Outs(home[1], 2);
        Relieve(2, 7);
        Outs(home[2], 1);
        Assert.Equal("0010", Credits(home[1]));
        var runner = recorder.awayTeam.GetBatterByOrder(0, 1)!;
        runner.OnEnterAtBat(home[who]);
        for (int i = 0; i < 2; i++) runner.OnRunsScored();
        Score.AddScore(2, InningType.Top);
        recorder.ChangeScore();
        At(8, InningType.Bottom);
        if (answer > 0) Runs(answer, away[0]);
        recorder.GameEnd();
        Assert.Equal(expected, string.Join(' ', home.Take(3).Select(Credits)));
    }

    /// <summary>No pitcher is charged with the run that decides the match.</summary>
    [Fact]
    public void Whoever_pitched_when_an_error_cost_the_lead_gets_the_loss()
    {
        Outs(away[0], 15);
        At(5, InningType.Bottom);
        batter.OnEnterAtBat(away[0]);
        batter.OnBaseByError();
        batter.OnRunsScored();
        Score.AddScore(1, InningType.Bottom);
        recorder.ChangeScore();
        away[0].OnChangePitcher(away[1], 6);
        recorder.ChangePitcher(away[1]);
        Outs(away[1], 9);
        recorder.GameEnd();
        Assert.Equal(("0100", "0000"), (Credits(away[0]), Credits(away[1])));
    }

    [Theory]
    [InlineData(17, 0, "")]
    [InlineData(18, 3, "QS")]
    [InlineData(18, 4, "")]
    [InlineData(27, 1, "QS CG")]
    [InlineData(27, 0, "QS CG SHO")]
    public void A_start_is_judged_by_its_outs_and_runs(int outs, int runs, string expected)
    {
        Outs(away[0], outs);
        At(6, InningType.Bottom);
        if (runs > 0) Runs(runs, away[0]);
        if (outs < 27) away[0].OnChangePitcher(away[1], 7);
        recorder.GameEnd();
        Assert.Equal(expected, string.Join(' ', new[] { Pitch.QS, Pitch.CG, Pitch.SHO }.Where(award => away[0].GetRecord(award) > 0)));
    }

    /// <summary>The second pitcher came in with a narrow lead and left with a wide one, after too few outs for a hold.</summary>
    [Fact]
    public void A_pitcher_gets_no_save_if_another_one_ends_the_match()
    {
        At(1, InningType.Bottom);
        Runs(3, away[0]);
        Outs(home[0], 18);
        Relieve(1, 7);
        Outs(home[1], 2);
        At(7, InningType.Bottom);
        Runs(1, away[0]);
        Relieve(2, 8);
        Outs(home[2], 7);
        recorder.GameEnd();
        Assert.Equal("1000 0000 0000", string.Join(' ', home.Take(3).Select(Credits)));
    }

    [Fact]
    public void A_tie_clears_all_decisions()
    {
        At(1, InningType.Bottom);
        Runs(2, away[0]);
        Assert.Same(away[0], recorder.losePitcher);
        At(9, InningType.Top);
        Score.AddScore(2, InningType.Top);
        recorder.ChangeScore();
        recorder.GameEnd();
        Assert.Equal((0, 0, 0), (recorder.winPitcherUID, recorder.losePitcherUID, recorder.savePitcherUID));
        Assert.All(home.Concat(away), static pitcher => Assert.Equal("0000", Credits(pitcher)));
    }

    /// <summary>
    /// The club takes the lead after this reliever's first out, so it isn't certain until the end who gets the win. Continuing a
    /// stored match must not decide that earlier.
    /// </summary>
    [Fact]
    public void A_match_that_is_continued_keeps_its_pitchers_of_record()
    {
        Outs(home[0], 18);
        Relieve(1, 7);
        Outs(home[1], 3);
        At(7, InningType.Bottom);
        Runs(1, away[0]);
        recorder.ApplyPitchers(recorder.winPitcherUID, recorder.losePitcherUID, recorder.savePitcherUID, 0, 0);
        recorder.GameEnd();
        Assert.Equal("0000 1000 0100", $"{Credits(home[0])} {Credits(home[1])} {Credits(away[0])}");
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 1)]
    public void A_run_after_an_error_is_charged_to_no_pitcher_and_that_of_a_pinch_runner_like_any_other(bool isError, int charged)
    {
        var runner = recorder.homeTeam.GetBatterByOrder(1, 1)!;
        batter.OnEnterAtBat(away[0]);
        if (isError) batter.OnBaseByError();
        else batter.OnSingleHit();
        batter.OnChangePlayer(runner);
        runner.OnRunsScored();
        Assert.Equal(charged, away[0].GetRecord(Pitch.ER));
        runner.OnEnterAtBat(away[0]);
        runner.OnRunsScored();
        Assert.Equal((charged + 1, 2), (away[0].GetRecord(Pitch.ER), runner.GetRecord(BatterRecord.Type.Runs)));
    }

    /// <summary>The scoreboard counts one for each fielder and play.</summary>
    [Fact]
    public void Errors_of_pitchers_and_fielders_are_on_the_scoreboard()
    {
        home[0].OnPError(2);
        batter.OnError(1);
        Assert.Equal((2, 0), (Score.homeRecord.errors, Score.awayRecord.errors));
    }

    [Fact]
    public void A_walk_keeps_the_batters_streak_and_ends_the_pitchers()
    {
        // Only the players of a user have streaks.
        var hitter = recorder.homeTeam.NewPlayerRecorder(manager.homeTeam.curBatter!.playerBase, isUser: true)!;
        var pitcher = recorder.awayTeam.NewPlayerRecorder(manager.awayTeam.pitcher!.playerBase, isUser: true)!;
        hitter.OnEnterAtBat(pitcher);
        hitter.OnStrikeOut();
        hitter.OnSingleHit();
        pitcher.OnStreakRecord(StreakRecord.Type.Bat_Out, isRenew: true);
        hitter.OnBaseOnBalls();
        Assert.Equal(1, hitter.GetRecord(StreakRecord.Type.Bat_Hit).ongoing);
        Assert.Equal((0, 1), (pitcher.GetRecord(StreakRecord.Type.Bat_Out).ongoing, pitcher.GetRecord(StreakRecord.Type.Bat_Strikeout).maximum));
        Assert.Equal((3, 1, 1), (pitcher.GetRecord(Pitch.OpponentBat), pitcher.GetRecord(Pitch.Outs), pitcher.GetRecord(Pitch.PHit)));
    }

    [Fact]
    public void A_strikeout_that_the_catcher_dropped_is_no_out()
    {
        var (hitter, pitcher) = (home[0], away[0]);
        hitter.OnEnterAtBat(pitcher);
        hitter.OnStrikeOut(isOut: false);
        Assert.Equal((1, 1, 0), (hitter.GetRecord(BatterRecord.Type.StrikeOut), pitcher.GetRecord(Pitch.PStrikeOut), pitcher.GetRecord(Pitch.Outs)));
    }
}
