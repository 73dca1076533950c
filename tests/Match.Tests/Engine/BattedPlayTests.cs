using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;
using HitResult = Ballclub.Vell.Mechanism.HitResult;

namespace Ballclub.Tests;

/// <summary>Whole plays in a running match, with nine fielders, with runners, and with the match that judges them.</summary>
public sealed class BattedPlayTests : MatchTest, IDisposable
{
    readonly WatchedMatch match;
    readonly BattedPlay play;
    readonly IDisposable quiet = Log.Listen(static (_, _) => { });

    public BattedPlayTests()
    {
        AppTables.Initialize();
        var clubs = AiTeamTBL.GetDicData().Keys.Order().Take(2).ToArray();
        match = new WatchedMatch(host, 1, clubs[0], clubs[1], StadiumTBL.GetFirstUsedData()!.TID);
        play = new BattedPlay(match);
    }

    public void Dispose() => quiet.Dispose();

    /// <summary>
    /// The fielder who had run out for the ball used to jog to the middle of the field, and then jumped to the others who come in.
    /// </summary>
    [Theory]
    [InlineData(30, 58, 5)]
    [InlineData(30, 58, -5)]
    public void After_a_third_out_everybody_leaves_the_field(float speed, float up, float side)
    {
        Assert.True(play.Hit(speed, up, side, "", 2));
        Assert.Equal(1, play.Outs);
        var field = Engine.DEFENSE_MANAGER;
        Assert.All(field.DefensePlayer, man => Assert.Equal(Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR.Go_Dugout, field.FIELD_FORMATION_MANAGER.GetFormationBehaviour(man)?.actionType));
    }

    /// <summary>
    /// A camera high above the field shows all fielders. After a foul, those who had run after the ball used to be back in their
    /// places from one frame to the next.
    /// </summary>
    [Theory]
    [InlineData(29, 32, 76)]
    [InlineData(29, 32, -76)]
    [InlineData(19, -4, 48)]
    public void After_a_foul_no_fielder_jumps_back_to_his_place(float speed, float up, float side)
    {
        Assert.True(match.RunTo(GameStateType.Ready2Hit));
        while (match.Match.gameCamera.NextViewCamera() != CameraType.AutoPlayCamera_04) { }
        // From the second foul on, the camera moves by itself.
        for (int i = 0; i < 2; i++)
        {
            Assert.True(play.Hit(speed, up, side, "", 0));
            Assert.Equal(HitResult.Foul, match.Match.gameInfo.hitResult);
            Assert.True(match.RunTo(GameStateType.Ready2Hit));
        }
        Assert.Empty(match.Match.watch.Found);
    }

    [Theory]
    [InlineData(28, -2, -15, "", 0, "shortstop throws to first", "  first: batter in ", "batter is out")]
    [InlineData(38, -8, -14, "1", 0, "shortstop tosses to second", "  first: batter in ", "second baseman throws to first", "runner on first is out")]
    [InlineData(36, 13, 0, "", 0, "center fielder has the ball", "center fielder throws to the relay man")]
    [InlineData(33, 42, -24, "3", 1, "left fielder has the ball", "batter is out", "runner on third scores")]
    [InlineData(38.6f, 15, -1, "12", 0, "  third baseman near base ready", "center fielder has the ball", "runner on second scores")]
    public void Fielders_and_runners_do_what_is_expected(float speed, float up, float side, string runners, int outs, params string[] expected)
    {
        // A lucky dive of another fielder or a wild throw would also be possible, but would lead to a different play.
        Engine.OPTION.SetFlag(Vell.Mechanism.Option.Flag.Always_Safe_Catch);
        Engine.OPTION.SetFlag(Vell.Mechanism.Option.Flag.Disable_ThrowError);
        Assert.True(play.Hit(speed, up, side, runners, outs));
        int at = 0;
        foreach (var (_, what) in play.Moments)
            if (at < expected.Length && what.StartsWith(expected[at], StringComparison.Ordinal)) at++;
        Assert.True(at == expected.Length, $"missing '{expected[Math.Min(at, expected.Length - 1)]}' in\n{string.Join('\n', play.Moments)}");
    }

    /// <summary>
    /// Here somebody else is put out at home, and the batter is neither out nor on a base. If this didn't count as his turn, he
    /// would also begin the next inning.
    /// </summary>
    [Fact]
    public void A_batter_has_had_his_turn_when_a_runner_is_the_third_out()
    {
        Assert.True(match.RunTo(GameStateType.Ready2Hit));
        var (batter, info) = (match.Match.attackTeam.curBatter!, match.Match.gameInfo);
        int before = batter.recorder!.GetRecord(BatterRecord.Type.Bat);
        info.SetOutCount(3);
        info.SetHitResult(HitResult.GroundBall);
        ((BasePlayModule)match.Match.gameModule.curModule!).OnRecording_Batter(isForceOut: false, isAdvance: false, outRunners: 1, runs: 0);
        Assert.Equal((before + 1, 0), (batter.recorder.GetRecord(BatterRecord.Type.Bat), batter.recorder.GetRecord(BatterRecord.Type.Hit1)));
    }

    /// <summary>
    /// In the first case, another runner was forced out, and then the batter ran too far: that used to count as a single. In the
    /// second case, the ball got away behind a single, and the batter was put out at third: that used to count as a double.
    /// </summary>
    [Theory]
    [InlineData(MBaseType.Base1, false, 1)]
    [InlineData(MBaseType.Base1, true, 0)]
    [InlineData(MBaseType.Base2, false, 1)]
    public void A_batter_who_is_put_out_past_first_base_is_credited_with_his_hit_unless_another_was_forced_out(MBaseType reached, bool isForceOut, int hits)
    {
        Assert.True(match.RunTo(GameStateType.Ready2Hit));
        var batter = match.Match.attackTeam.curBatter!.recorder!;
        match.Match.gameInfo.SetHitResult(HitResult.GroundBall);
        var runner = Engine.GetRunner(E_PLAYER_POSITION.ePP_BATTER)!;
        runner.currentBase = MBaseType.Base1;
        Engine.DEFENSE_MANAGER.ERROR_JUDGE_MANAGER.NoteMishap(null);
        runner.currentBase = reached;
        runner.SetOut(true);
        ((BasePlayModule)match.Match.gameModule.curModule!).OnRecording_Batter(isForceOut, isAdvance: false, outRunners: isForceOut ? 1 : 0, runs: 0);
        Assert.Equal((1, hits), (batter.GetRecord(BatterRecord.Type.Bat), batter.GetRecord(BatterRecord.Type.Hit1)));
    }

    /// <summary>
    /// For each man, there is the base where he started (0 for the batter) and the last one that he has touched (4 for home). An x means
    /// that he is out, and an s that he has tried to steal.
    /// </summary>
    [Theory]
    [InlineData(HitResult.GroundBall, 0, "00x 34", "RBI Runs")]
    [InlineData(HitResult.GroundBall, 0, "11x 00x 34", "Runs")]
    [InlineData(HitResult.GroundBall, 0, "11x 01", "")]
    [InlineData(HitResult.GroundBall, 0, "11x 01 33x", "")]
    [InlineData(HitResult.GroundBall, 0, "01x 34", "Hit1 RBI Runs")]
    [InlineData(HitResult.GroundBall, 0, "04 14", "Homerun RBI2 Runs2")]
    [InlineData(HitResult.GroundDouble, 0, "02 24", "Hit2 RBI Runs")]
    [InlineData(HitResult.FlyOut, 0, "00x 34", "SacrificeHit RBI Runs")]
    [InlineData(HitResult.FlyOut, 0, "00x 34 11x", "SacrificeHit Runs")]
    [InlineData(HitResult.FlyOut, 0, "00x 23", "")]
    [InlineData(HitResult.GroundBall, 0, "00x 12", "SacrificeHit", true)]
    [InlineData(HitResult.GroundBall, 2, "00x 12", "", true)]
    [InlineData(HitResult.GroundBall, 0, "33x 00x 12", "", true)]
    [InlineData(HitResult.BuntOut, 0, "00x", "StrikeOut", true)]
    [InlineData(HitResult.NotOut, 0, "01", "StrikeOut")]
    [InlineData(HitResult.HitByPitch, 0, "01 12 23 34", "RBI Runs BallD")]
    [InlineData(HitResult.HitByPitch, 0, "00 s11", "BallD")]
    [InlineData(HitResult.Balls, 0, "00 s11", "Balls")]
    [InlineData(HitResult.StrikeOut, 1, "00x s12", "StrikeOut StealTry StealSuccess")]
    [InlineData(HitResult.StrikeOut, 2, "00x s11", "StrikeOut")]
    public void The_statistics_show_how_a_turn_has_ended(HitResult result, int outs, string men, string expected, bool isBunt = false)
    {
        Assert.True(match.RunTo(GameStateType.Ready2Hit));
        var (game, info) = (match.Match, match.Match.gameInfo);
        var (side, pitcher) = (game.gameRecorder.awayTeam.playerRecorders, game.defenseTeam.pitcher!.recorder!);
        info.SetOutCount(outs);
        info.SetHitResult(result);
        info.SetHitInfo(new HitInfo { active = result is HitResult.GroundBall or HitResult.GroundDouble or HitResult.FlyOut or HitResult.BuntOut });
        info.SetBuntReady(isBunt);
        string[] all = men.Split(' ');
        foreach (string man in all)
            if (From(man) is > 0 and var from) game.playerMgr.CreateRunner(E_PLAYER_POSITION.ePP_BATTER + from, game.attackTeam.batters[(game.attackTeam.curBattingOrder + 9 - from) % 9]!.cardTID);
        foreach (string man in all)
        {
            var runner = Engine.OFFENSE_MANAGER.GetRunner(From(man))!;
            if (man[0] == 's') info.SetStealBase(BaseType.Base_1 + From(man), 1, 0);
            runner.currentBase = (MBaseType)(man.TrimStart('s')[1] - '0');
            if (man[^1] == 'x') ActState.OnJudgeRunnerOut(runner.playerRole, isOut: true, isFlyOut: result == HitResult.FlyOut && From(man) == 0);
        }
        foreach (string man in all) Engine.OFFENSE_MANAGER.GetRunner(From(man))!.isScore = man[^1] == '4';

        int[] before = Lines();
        int outsBefore = pitcher.GetRecord(PitcherRecord.Type.Outs);
        if (men.Contains('4')) game.SetGameState(GameStateType.Score, true);
        ((BasePlayModule)game.gameModule.curModule!).OnRecording();
        int[] now = Lines();
        Assert.Equal(expected, string.Join(' ', Enumerable.Range(2, 12).Where(type => now[type] > before[type])
            .Select(type => $"{(BatterRecord.Type)type}{(now[type] > before[type] + 1 ? now[type] - before[type] : "")}")));
        Assert.Equal((before[1] + 1, men.Count(static letter => letter == 'x')), (now[1], pitcher.GetRecord(PitcherRecord.Type.Outs) - outsBefore));

        static int From(string man) => man.TrimStart('s')[0] - '0';
        int[] Lines() => [.. Enumerable.Range(0, (int)BatterRecord.Type.RecordMax).Select(type => side.Sum(player => player.GetRecord((BatterRecord.Type)type)))];
    }

    [Theory]
    [InlineData(0, HitResult.GroundBall, false, true)]
    [InlineData(3, HitResult.GroundBall, false, false)]
    [InlineData(0, HitResult.GroundDouble, false, false)]
    [InlineData(0, HitResult.Foul, true, false)]
    [InlineData(0, HitResult.FlyOut, true, true)]
    public void Nobody_is_out_once_the_ball_is_dead(int outs, HitResult result, bool isFoul, bool isOut)
    {
        Assert.True(match.RunTo(GameStateType.Ready2Hit));
        var info = match.Match.gameInfo;
        info.SetOutCount(outs);
        info.SetHitResult(result);
        info.SetFoul(isFoul);
        ActState.OnJudgeReport(AI_REPORT.eAR_FLY_CATCH, E_PLAYER_POSITION.ePP_LF, MBaseType.None);
        Assert.Equal(isOut, Engine.GetRunner(E_PLAYER_POSITION.ePP_BATTER)!.isOut);
    }

    /// <summary>The second ball bounces out of the field. It used to bring in both runners.</summary>
    [Theory]
    [InlineData(40, 16, 17, BatterRecord.Type.Hit1)]
    [InlineData(48, 18, 18, BatterRecord.Type.Hit2)]
    public void The_hit_that_wins_a_match_counts_and_brings_in_one_run(float speed, float up, float side, BatterRecord.Type hit)
    {
        var batter = Tie(9, "23");
        Assert.True(play.Meet(speed, up, side));
        Assert.True(match.RunTo(GameStateType.GameEnd));
        Assert.Equal((1, 1, 1), (Lead, batter.GetRecord(hit), batter.GetRecord(BatterRecord.Type.RBI)));
    }

    /// <summary>Everybody scores on a home run. Otherwise the match ends with the winning run.</summary>
    [Theory]
    [InlineData("single", 10, 1, 1)]
    [InlineData("home run", 9, 4, 4)]
    [InlineData("walk", 10, 1, 1)]
    [InlineData("wild pitch", 9, 1, 0)]
    public void A_tied_match_ends_when_the_home_team_takes_the_lead(string how, int inning, int runs, int battedIn)
    {
        var (game, batter) = (match.Match, Tie(inning, "123"));
        if (how == "single") Assert.True(play.Meet(36, 18, 0));
        else if (how == "home run") Assert.True(play.Meet(46, 30, 0));
        else
        {
            if (how == "walk") game.gameInfo.SetBallCount(3);
            var pitch = game.gameForce.pitchForce;
            (pitch.isForcePitch, pitch.pitchPosition) = (true, 2 * Vector3.UnitY);
            game.gameForce.Start();
            Assert.True(match.RunTo(GameStateType.Throw));
            if (how == "wild pitch")
            {
                Engine.OPTION.AddFlag(Vell.Mechanism.Option.Flag.Disable_WildPitch, false);
                Set(Vell.Mechanism.Option.Flag.Always_Catcher_Block_Fail);
                game.gameInfo.SetPitchInfo(game.gameInfo.pitchInfo with { carelessPitch = CarelessPitchType.WildPitch });
            }
            play.Until(() => game.gameAct.batting.aiSwing = false);
        }
        Assert.True(match.RunTo(GameStateType.GameEnd));
        Assert.Equal((runs, battedIn), (Lead, batter.GetRecord(BatterRecord.Type.RBI)));
    }

    int Lead => match.Match.gameInfo.homeScore - match.Match.gameInfo.awayScore;

    /// <summary>Lets the home team bat with the score tied. Returns the batter's statistics.</summary>
    PlayerRecorder Tie(int inning, string runners)
    {
        var info = match.Match.gameInfo;
        while (info.inningType == InningType.Top) match.Step();
        Assert.True(match.RunTo(GameStateType.Ready2Hit));
        Assert.True(play.Prepare(runners, 0));
        info.SetInning(inning);
        info.AddScore(-Lead, InningType.Bottom);
        match.Match.watch.Renew();
        return match.Match.attackTeam.curBatter!.recorder!;
    }

    /// <summary>
    /// A third baseman who juggled the ball used to get an error, even when he still threw out the last man at
    /// home before the batter reached second.
    /// </summary>
    [Fact]
    public void A_base_reached_after_the_third_out_is_no_error()
    {
        Assert.True(match.RunTo(GameStateType.Ready2Hit));
        var game = match.Match;
        game.playerMgr.CreateRunner(E_PLAYER_POSITION.ePP_RUNNER_1B, game.attackTeam.batters[(game.attackTeam.curBattingOrder + 8) % 9]!.cardTID);
        var (judge, batter) = (Engine.DEFENSE_MANAGER.ERROR_JUDGE_MANAGER, Engine.GetRunner(E_PLAYER_POSITION.ePP_BATTER)!);
        batter.currentBase = MBaseType.Base1;
        judge.NoteMishap(null);
        foreach (int outs in (ReadOnlySpan<int>)[0, 2])
        {
            batter.currentBase = MBaseType.Base1;
            game.gameInfo.SetOutCount(outs);
            ActState.OnJudgeRunnerOut(E_PLAYER_POSITION.ePP_RUNNER_1B, isOut: true, isFlyOut: false);
            batter.currentBase = MBaseType.Base2;
            Assert.Equal(outs < 2, judge.IsCostly);
        }
    }

    /// <summary>If a throw had cost a base, a fielder who had dropped the ball before it used to get an error as well.</summary>
    [Fact]
    public void A_fielder_is_charged_only_with_his_own_error()
    {
        Assert.True(match.RunTo(GameStateType.Ready2Hit));
        var (judge, batter) = (Engine.DEFENSE_MANAGER.ERROR_JUDGE_MANAGER, Engine.GetRunner(E_PLAYER_POSITION.ePP_BATTER)!);
        DPlayer harmless = Engine.GetDPlayer(E_PLAYER_POSITION.ePP_SS)!, costly = Engine.GetDPlayer(E_PLAYER_POSITION.ePP_C)!;
        batter.currentBase = MBaseType.Base1;
        batter.SetTargetBase(MBaseType.Base1, force: true);
        judge.ThrowErrorJudge(harmless, MBaseType.Base1);
        judge.ThrowErrorJudge(costly, MBaseType.Base1);
        batter.currentBase = MBaseType.Base2;
        Assert.Equal((0, 1), (judge.ErrorsOf(harmless), judge.ErrorsOf(costly)));
    }

    /// <summary>An outfielder who had dived in vain used to get an error if another fielder lost the ball later.</summary>
    [Fact]
    public void A_failed_dive_is_no_error()
    {
        var plan = Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER;
        Set(Vell.Mechanism.Option.Flag.Always_OutFielder_Miss_DivingCatch, Vell.Mechanism.Option.Flag.Always_Juggle);
        for (int i = 0; i < 200; i++)
        {
            var charged = Charged(38 + i % 6, 18 + i % 11, i % 23 - 11, "2", 0);
            if (!plan.IsOutFielderDivingFail || charged.Count == 0) continue;
            Assert.DoesNotContain(match.Match.playerMgr.GetPlayer(plan.CatchPlayer!.DefenseRole), charged);
            return;
        }
        Assert.Fail("no outfielder has dived in vain before another fielder lost the ball");
    }

    /// <summary>
    /// With nobody on base, a fielder who fumbled the relay used to get an error for an out at home, though nobody ran there.
    /// </summary>
    [Fact]
    public void There_is_no_error_if_the_batter_would_have_reached_his_base_anyway()
    {
        Set(Vell.Mechanism.Option.Flag.Always_OutFielder_Miss_DivingCatch, Vell.Mechanism.Option.Flag.Always_Juggle);
        for (int i = 0; i < 60; i++)
        {
            var charged = Charged(38 + i % 6, 18 + i % 11, i % 23 - 11, "", 0);
            if (Engine.OFFENSE_MANAGER.GetRunner(0) is { isOut: false } batter && Engine.DEFENSE_MANAGER.ERROR_JUDGE_MANAGER.BatterDue(batter.currentBase) == batter.currentBase) Assert.Empty(charged);
        }
    }

    /// <summary>The runner would have scored without the error as well, unless the batter would have been the third out.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 0)]
    public void A_run_on_a_dropped_grounder_is_batted_in_if_the_inning_would_have_gone_on(int outs, int battedIn)
    {
        Set(Vell.Mechanism.Option.Flag.Always_Fumble);
        for (int i = 0; i < 60; i++)
        {
            Assert.True(match.RunTo(GameStateType.Ready2Hit));
            var batter = match.Match.attackTeam.curBatter!.recorder!;
            int before = batter.GetRecord(BatterRecord.Type.RBI);
            if (Charged(26 + i % 8, -4, i % 9 - 19, "3", outs).Count == 0 || play.Runs == 0) continue;
            Assert.Equal(battedIn, batter.GetRecord(BatterRecord.Type.RBI) - before);
            return;
        }
        Assert.Fail("nobody has scored on an error");
    }

    /// <summary>A runner who steals home during ball four scores by himself, and not because of the walk.</summary>
    [Theory]
    [InlineData("3", 0)]
    [InlineData("23", 0)]
    [InlineData("123", 1)]
    public void A_walk_brings_in_only_runners_who_are_forced(string runners, int battedIn)
    {
        Assert.True(match.RunTo(GameStateType.Ready2Hit));
        var (game, batter) = (match.Match, match.Match.attackTeam.curBatter!.recorder!);
        foreach (char b in runners) game.playerMgr.CreateRunner(E_PLAYER_POSITION.ePP_BATTER + (b - '0'), game.attackTeam.batters[(game.attackTeam.curBattingOrder + 9 - (b - '0')) % 9]!.cardTID);
        game.gameInfo.SetHitResult(HitResult.Balls);
        Engine.GetRunner(E_PLAYER_POSITION.ePP_RUNNER_3B)!.isScore = true;
        game.SetGameState(GameStateType.Score, true);
        Assert.Equal(battedIn, batter.GetRecord(BatterRecord.Type.RBI));
    }

    static void Set(params ReadOnlySpan<Vell.Mechanism.Option.Flag> flags)
    {
        foreach (var flag in flags) Engine.OPTION.SetFlag(flag);
    }

    /// <summary>Plays a batted ball to the end, and returns the fielders who were charged with an error.</summary>
    List<Match.Player?> Charged(float speed, float up, float side, string runners, int outs)
    {
        Assert.True(match.RunTo(GameStateType.Ready2Hit));
        Match.Player?[] men = [.. match.Match.defenseTeam.defender.Values];
        int[] before = [.. men.Select(Errors)];
        Assert.True(play.Hit(speed, up, side, runners, outs));
        Assert.True(match.RunTo(GameStateType.TurnEnd));
        return [.. men.Where((man, place) => Errors(man) > before[place])];

        static int Errors(Match.Player? man) => man!.recorder!.GetRecord(BatterRecord.Type.BError) + man.recorder.GetRecord(PitcherRecord.Type.PError);
    }

    /// <summary>
    /// The camera behind the plate used to lose such a ball when it came down, and a camera high above showed the fielder as a dot.
    /// </summary>
    [Theory]
    [InlineData(22, 104, 0)]
    [InlineData(25, 99, 25)]
    [InlineData(28, 99, -35)]
    [InlineData(28, 94, 0)]
    public void The_camera_shows_the_catch_of_a_foul_pop(float speed, float up, float side)
    {
        const float last = 0.13f, waits = 1, tall = 0.12f;
        var field = Engine.DEFENSE_MANAGER;
        List<string> lost = [];
        match.Stepped = () =>
        {
            var camera = GameCamera.Inst;
            // If the camera looked up after the ball, it would show nothing but the sky. It has to show the
            // ballpark until it leaves the batter.
            if (match.Match.GetGameState() == GameStateType.Throw) camera.ActiveBatterCamera(false);
            if (match.Match.GetGameState() == GameStateType.Hit && camera.goCamera!.Ahead.Y > 0.35f) lost.Add($"looks up {camera.goCamera.Ahead.Y:f2}");
            if (match.Match.GetGameState() != GameStateType.Control || match.Match.ballMgr.ballType != BallType.HitBall) return;
            var plan = field.HIT_CATCH_MANAGER;
            if (field.CurTime > plan.Time - last && match.Match.ballMgr.GetBallPos() is var ball && !IsSeen(ball)) lost.Add($"{camera.curCamTime:f2} s: {ball:f1}");
            if (field.CurTime > plan.Time - waits && HeightAt(plan.CatchPlayer!.FootStepPos) is < tall and var height) lost.Add($"{camera.curCamTime:f2} s: {height:p0} of the picture");
        };
        Assert.True(play.Hit(speed, up, side, "", 0));
        Assert.Contains(play.Moments, static moment => moment.What.Contains("plays the ball"));
        Assert.Empty(lost);
    }

    /// <summary>
    /// The camera used to show nothing but a dark roof for three seconds, or a fielder who ran to the wall and stood there.
    /// </summary>
    [Theory]
    [InlineData(26, 112, 20)]
    [InlineData(25, 107, -10)]
    public void The_camera_doesn_t_follow_a_high_foul_into_the_crowd_behind_the_plate(float speed, float up, float side)
    {
        int looks = 0;
        match.Stepped = () =>
        {
            if (match.Match.GetGameState() != GameStateType.Hit) return;
            looks++;
            Assert.NotEqual(CameraActionType.TraceHit, GameCamera.Inst.actionType);
        };
        Assert.True(play.Hit(speed, up, side, "", 0));
        Assert.True(looks > 0 && match.Match.gameInfo.isFoul);
    }

    /// <summary>
    /// The camera in centre field used to follow the ball, with nothing but the crowd behind it. Later, it
    /// showed the people at home plate as dots.
    /// </summary>
    [Theory]
    [InlineData(41, 38, 10)]
    [InlineData(40, 55, -30)]
    [InlineData(35, 110, 20)]
    public void After_a_high_hit_the_camera_stays_with_the_batter(float speed, float up, float side)
    {
        var (least, looks) = (1f, 0);
        match.Stepped = () =>
        {
            var state = match.Match.GetGameState();
            if (state == GameStateType.Throw) GameCamera.Inst.ActivePitcherCamera(false);
            if (state != GameStateType.Hit || GameCamera.Inst.actionType == CameraActionType.TraceHit) return;
            looks++;
            least = MathF.Min(least, HeightAt(default));
        };
        play.Hit(speed, up, side, "", 0);
        Assert.True(looks > 30);
        Assert.True(least > 0.25f, $"{least:p0} of the picture");
    }

    /// <summary>The camera high above the foul used to swing past first base, and ended up showing nothing but the ground.</summary>
    [Theory]
    [InlineData(22, 104, 0)]
    [InlineData(25, 99, 25)]
    [InlineData(28, 99, -35)]
    public void A_throw_after_a_caught_foul_stays_in_the_picture(float speed, float up, float side)
    {
        var field = Engine.DEFENSE_MANAGER;
        List<string> lost = [];
        int held = 0;
        match.Stepped = () =>
        {
            if (match.Match.GetGameState() != GameStateType.Control || match.Match.ballMgr.ballType == BallType.HitBall) return;
            // When the ball only goes around the infield, the camera shows the fielder who has caught it.
            if (field.THROW_MANAGER.IsRounding) return;
            if (++held == 30) field.BaseDefense(MBaseType.Base1);
            if (held > 30 && match.Match.ballMgr.GetBallPos() is var ball && !IsSeen(ball)) lost.Add($"{GameCamera.Inst.curCamTime:f2} s: {ball:f1}");
        };
        Assert.True(play.Hit(speed, up, side, "1", 1));
        Assert.Equal((HitResult.FlyOut, true), (match.Match.gameInfo.hitResult, held > 90));
        Assert.Empty(lost);
    }

    static bool IsSeen(Vector3 place) =>
        Vector3.Dot(place - GameCamera.Inst.CurrentCameraPos(), GameCamera.Inst.goCamera!.Ahead) > 0 && GameUtil.GameWorldToScreen(place) / Screen.Size is { X: > 0 and < 1, Y: > 0 and < 1 };

    /// <summary>How much of the picture's height a man at this place takes. It is 0 if his feet aren't in the picture.</summary>
    static float HeightAt(Vector3 feet) => IsSeen(feet) ? (GameUtil.GameWorldToScreen(feet + 2 * Vector3.UnitY).Y - GameUtil.GameWorldToScreen(feet).Y) / Screen.Size.Y : 0;

    /// <summary>The camera used to tilt when it turned after the ball from below.</summary>
    [Fact]
    public void The_horizon_is_level_behind_a_long_home_run()
    {
        float tilt = 0;
        match.Stepped = () =>
        {
            if (match.Match.GetGameState() == GameStateType.Hit) tilt = MathF.Max(tilt, MathF.Abs(Vector3.Transform(Vector3.UnitX, GameCamera.Inst.goCamera!.Rotation).Y));
        };
        Assert.True(play.Hit(53, 32, -35, "", 0));
        Assert.Equal((HitResult.Homerun, true), (match.Match.gameInfo.hitResult, match.Match.gameInfo.impactDistance > 130));
        Assert.True(tilt < 0.01f, $"{tilt:f3}");
    }

    /// <summary>
    /// The camera used to swing from the outfield to the plate. After an earlier throw, it even began in the stand behind first base.
    /// </summary>
    [Theory]
    [InlineData(40, 20, 9, "2")]
    [InlineData(33, 42, -24, "3")]
    [InlineData(38, -10, -43, "2")]
    [InlineData(32, -3, -18, "")]
    [InlineData(48, -4, 8, "3")]
    [InlineData(42, -6, 0, "")]
    public void The_camera_follows_each_throw_smoothly_and_never_from_inside_a_stand(float speed, float up, float side, string runners)
    {
        var (ahead, beside, flown) = (Vector3.Zero, Vector3.Zero, 0);
        List<string> wrong = [];
        match.Stepped = () =>
        {
            if (match.Match.GetGameState() != GameStateType.Control) return;
            var (camera, ball) = (GameCamera.Inst, match.Match.ballMgr.GetBallPos());
            var before = beside;
            beside = (camera.CurrentCameraPos() - ball) with { Y = 0 };
            if (IsInStand(camera.CurrentCameraPos())) wrong.Add($"the camera is at {camera.CurrentCameraPos():f1}");
            if (match.Match.ballMgr.ballType != BallType.ThrowBall) ahead = default;
            else
            {
                flown++;
                if (!IsSeen(ball)) wrong.Add($"the ball is at {ball:f1}");
                if (Vector3.Distance(before, beside) is > 0.5f and var jump) wrong.Add($"it jumps by {jump:f2} m");
                if (ahead != default && Vector3.Dot(ahead, camera.goCamera!.Ahead) < 0.9999f) wrong.Add("it turns");
                ahead = camera.goCamera!.Ahead;
            }
        };
        Assert.True(play.Hit(speed, up, side, runners, 1));
        Assert.True(flown > 30);
        Assert.Empty(wrong);
    }

    /// <summary>
    /// After showing a runner, the camera used to begin behind the plate again, and a throw home took it behind the stand.
    /// </summary>
    [Fact]
    public void A_camera_that_returns_to_the_ball_begins_beside_it()
    {
        float? away = null;
        match.Stepped = () =>
        {
            if (away != null || match.Match.ballMgr.ballType != BallType.CatchBall) return;
            GameCamera.Inst.ActiveCamera(CameraType.TurnEndCamera);
            GameCamera.Inst.FollowHit();
            away = Vector3.Distance(GameCamera.Inst.CurrentCameraPos(), match.Match.ballMgr.GetBallPos());
        };
        Assert.True(play.Hit(36, 13, -4, "2", 1));
        Assert.InRange(away ?? 0, 1, 40);
    }

    /// <summary>Whether a place is in the lower deck, between its first and its last row, and less than a metre above the seats.</summary>
    static bool IsInStand(Vector3 place)
    {
        var wall = ParkOutline.Shown!.Spots.MinBy(spot => Vector2.Distance(spot.At, new(place.X, place.Z)));
        float behind = Vector2.Dot(new Vector2(place.X, place.Z) - wall.At, wall.Out), part = (behind - ParkOutline.LowerStart) / (wall.LowerBack - ParkOutline.LowerStart);
        return part > 0 && place.Y < float.Lerp(wall.Wall, wall.LowerTop, part) + 1;
    }

    /// <summary>The camera used to turn to a base when an outfielder threw, and for a second the ball wasn't in the picture.</summary>
    [Theory]
    [InlineData(35, 40, 20, "1")]
    [InlineData(36, 11, -6, "2")]
    [InlineData(40, 5, 25, "1")]
    public void A_throw_from_the_outfield_stays_in_the_picture(float speed, float up, float side, string runners)
    {
        var (flown, seen) = (0, 0);
        match.Stepped = () =>
        {
            if (match.Match.GetGameState() != GameStateType.Control || match.Match.ballMgr.ballType != BallType.ThrowBall
                || Engine.DEFENSE_MANAGER.THROW_MANAGER is not { Player.isInfielder: false }) return;
            flown++;
            if (IsSeen(match.Match.ballMgr.GetBallPos())) seen++;
        };
        Assert.True(play.Hit(speed, up, side, runners, 1));
        Assert.True(flown > 30 && seen > 0.8f * flown, $"{seen} of {flown} steps");
    }

    /// <summary>
    /// The camera used to show a fielder who stood in the grass with the ball while a run scored, and also at the end of a double.
    /// If the run had come in before, or during an out at first base, nobody saw who had scored.
    /// </summary>
    [Theory]
    [InlineData(38.6f, 15, -1, "2", 2)]
    [InlineData(36, 11, -6, "2", 2)]
    [InlineData(47, 16, -14, "2", 2)]
    [InlineData(34, -3, -18, "3", 3)]
    [InlineData(48, 18, 18, "", 0)]
    public void At_the_end_of_a_play_the_camera_shows_the_leading_runner(float speed, float up, float side, string runners, int who)
    {
        float? height = null;
        match.Stepped = () =>
        {
            if (match.Match.GetGameState() is GameStateType.Score or GameStateType.TurnEnd) height ??= HeightAt(Engine.OFFENSE_MANAGER.GetRunner(who)!.GetFootStepPos());
        };
        Assert.True(play.Hit(speed, up, side, runners, 0));
        Assert.True(height > 0.2f, $"{height:p0} of the picture");
    }

    /// <summary>The first baseman wasn't in a hurry, and used to catch the throw some metres before his base.</summary>
    [Fact]
    public void The_first_baseman_is_at_his_base_when_the_pitcher_throws_there()
    {
        float? away = null;
        match.Stepped = () =>
        {
            if (Engine.DEFENSE_MANAGER.BallHavePlayer == E_PLAYER_POSITION.ePP_1B && play.Moments.Any(static moment => moment.What.StartsWith("pitcher throws to first", StringComparison.Ordinal)))
                away ??= Vector3.Distance(Engine.GetDPlayer(E_PLAYER_POSITION.ePP_1B)!.FootStepPos, Vell.Mechanism.Utility.GetBasePos(MBaseType.Base1));
        };
        Engine.OPTION.SetFlag(Vell.Mechanism.Option.Flag.Always_Line_Drive_Catch);
        Engine.OPTION.SetFlag(Vell.Mechanism.Option.Flag.Disable_ThrowError);
        Assert.True(play.Hit(42, -8, 0, "", 0));
        Assert.True(away < 1.2f, $"{away:f1} m");
    }

    /// <summary>The camera used to show the whole infield during an out at first.</summary>
    [Fact]
    public void The_camera_is_close_to_an_out_at_first()
    {
        float? height = null;
        match.Stepped = () =>
        {
            if (height != null || Engine.OFFENSE_MANAGER.GetRunner(0) is not { isOut: true } batter) return;
            height = HeightAt(batter.GetFootStepPos());
        };
        // At least one of these grounders is fielded in time.
        for (int side = -15; height == null && side < -5; side++) Assert.True(play.Hit(28, -2, side, "", 0));
        Assert.True(height > 0.1f, $"{height:p0} of the picture");
    }

    /// <summary>
    /// The camera used to follow a man who went on to third. First base was at the edge of the picture or
    /// outside, and everybody looked like a dot.
    /// </summary>
    [Fact]
    public void After_an_out_at_first_the_camera_stays_there()
    {
        var (least, looks) = (1f, 0);
        match.Stepped = () =>
        {
            if (match.Match.GetGameState() != GameStateType.Control || Engine.OFFENSE_MANAGER.GetRunner(0) is not { isOut: true }) return;
            looks++;
            least = MathF.Min(least, HeightAt(Vell.Mechanism.Utility.GetBasePos(MBaseType.Base1)));
        };
        Assert.True(play.Hit(32, -4, 15, "2", 1));
        Assert.True(looks > 30);
        Assert.True(least > 0.1f, $"{least:p0} of the picture");
    }

    /// <summary>The camera used to show the waiting fielder as a dot, or the ball came down outside the picture.</summary>
    [Theory]
    [InlineData(38, 45, -8)]
    [InlineData(36, 38, 25)]
    public void The_camera_shows_the_fielder_and_the_ball_when_a_fly_comes_down(float speed, float up, float side)
    {
        var field = Engine.DEFENSE_MANAGER;
        var (least, looks, lost) = (1f, 0, 0);
        match.Stepped = () =>
        {
            if (match.Match.GetGameState() != GameStateType.Control || match.Match.ballMgr.ballType != BallType.HitBall
                || field.HIT_CATCH_MANAGER is not { SetupDone: true, CatchPlayer: { } fielder } plan || plan.Time - field.CurTime > 0.2f) return;
            looks++;
            least = MathF.Min(least, HeightAt(fielder.FootStepPos));
            if (!IsSeen(match.Match.ballMgr.GetBallPos())) lost++;
        };
        Assert.True(play.Hit(speed, up, side, "", 0));
        Assert.Equal((true, 0), (looks > 10, lost));
        Assert.True(least > 0.1f, $"{least:p0} of the picture");
    }

    /// <summary>
    /// When a ball had bounced out of the field, the batter used to stand at first base, though the scoreboard showed him at second.
    /// </summary>
    [Fact]
    public void A_batter_who_is_awarded_two_bases_runs_to_second()
    {
        float away = float.MaxValue;
        match.Stepped = () =>
        {
            if (match.Match is var running && running.GetGameState() == GameStateType.Control && running.gameInfo.hitResult == HitResult.GroundDouble)
                away = Vector3.Distance(Engine.OFFENSE_MANAGER.GetRunner(0)!.GetFootStepPos(), Vell.Mechanism.Utility.GetBasePos(MBaseType.Base2));
        };
        Assert.True(play.Hit(48, 18, 18, "2", 0));
        Assert.Equal((1, 1), (play.Runs, play.LeftOn));
        Assert.True(away < 1, $"{away:f1} m");
    }

    /// <summary>These fielders used to take a short step and then just look after the ball.</summary>
    [Theory]
    [InlineData(26, E_PLAYER_POSITION.ePP_1B)]
    [InlineData(28, E_PLAYER_POSITION.ePP_1B)]
    [InlineData(-25, E_PLAYER_POSITION.ePP_3B)]
    public void A_corner_infielder_tries_to_reach_a_grounder_that_passes_him(float side, E_PLAYER_POSITION role)
    {
        const float passed = 1.1f;
        float way = 0;
        match.Stepped = () =>
        {
            if (Engine.GetDPlayer(role) is { CurTime: < passed } player)
                way = Vector3.Distance(player.FootStepPos, player.GetRecordPosition(Vell.Mechanism.DEFENSE_REWIND_TIMING.Timing_Ball_Hit));
        };
        Engine.OPTION.SetFlag(Vell.Mechanism.Option.Flag.Always_Safe_Catch);
        Assert.True(play.Hit(41.7f, -2, side, "", 0));
        Assert.True(way > 1.4f, $"{way:f1} m");
    }

    /// <summary>
    /// A first baseman used to stop a step before his base, and a pitcher who came to cover it was beside it when he caught the ball.
    /// </summary>
    [Theory]
    [InlineData(39, -12, 36, "2", 0, "first baseman runs to first")]
    [InlineData(18, -12, 28, "2", 0, "pitcher takes it on the base")]
    [InlineData(31, -4, 2, "12", 0, "second baseman runs to second")]
    [InlineData(26, 0, -36, "12", 0, "third baseman runs to third")]
    [InlineData(32, -8, -17, "1", 0, "throws to second")]
    public void A_fielder_who_puts_somebody_out_at_a_base_has_a_foot_on_it(float speed, float up, float side, string runners, int outs, string how)
    {
        var field = Engine.DEFENSE_MANAGER;
        List<float> away = [];
        match.Stepped = () =>
        {
            GameWorld.Current.IsSeen = true;
            if (match.Match.GetGameState() != GameStateType.Control || match.Match.gameInfo.outCount - outs <= away.Count || field.GetDPlayer(field.BallHavePlayer) is not { } player) return;
            var figure = player.model!.gameObject!.Get<Figure>()!;
            away.Add(Enumerable.Range((int)MBaseType.Base1, 4).Min(b => MathF.Min(Away("toe.R", b), Away("toe.L", b))));

            float Away(string toe, int b) => Vector3.Distance(figure.Bone(toe).Position, Vell.Mechanism.Utility.GetBasePos((MBaseType)b));
        };
        Engine.OPTION.SetFlag(Vell.Mechanism.Option.Flag.Always_Safe_Catch);
        Assert.True(play.Hit(speed, up, side, runners, outs));
        Assert.Contains(play.Moments, moment => moment.What.Contains(how));
        Assert.NotEmpty(away);
        Assert.All(away, static metres => Assert.True(metres < 0.3f, $"{metres:f2} m"));
    }

    /// <summary>A batter starts beside home plate. One of his feet used to jump back onto it, as if he had come running.</summary>
    [Fact]
    public void No_foot_of_a_batter_jumps_when_he_sets_off()
    {
        const float fromPlate = 2;
        var before = new Vector3[2];
        float most = 0;
        match.Stepped = () =>
        {
            GameWorld.Current.IsSeen = true;
            if (match.Match.GetGameState() is not (GameStateType.Hit or GameStateType.Control) || Engine.GetRunner(E_PLAYER_POSITION.ePP_BATTER)?.model?.gameObject?.Get<Figure>() is not { } figure || figure.Bone("hips").Position.Length() > fromPlate) return;
            for (int i = 0; i < 2; i++)
            {
                var now = figure.Bone(i == 0 ? "toe.R" : "toe.L").Position;
                if (before[i] != default) most = MathF.Max(most, Vector3.Distance(before[i], now));
                before[i] = now;
            }
        };
        Assert.True(play.Hit(32, -3, -16, "", 0));
        Assert.True(most is > 0.1f and < 0.35f, $"{most:f2} m in a tick");
    }

    /// <summary>The catcher has to cover home plate. He used to walk there right through the batter, who was only setting off.</summary>
    [Theory]
    [InlineData(43.3f, 8, 13, "123")]
    [InlineData(33, -8, 13, "3")]
    public void The_catcher_lets_the_batter_go_first(float speed, float up, float side, string runners)
    {
        float nearest = float.MaxValue;
        match.Stepped = () =>
        {
            if (match.Match.GetGameState() == GameStateType.Control && Engine.GetDPlayer(E_PLAYER_POSITION.ePP_C) is { } catcher && Engine.OFFENSE_MANAGER.GetRunner(0) is { } batter)
                nearest = MathF.Min(nearest, Vector3.Distance(catcher.FootStepPos, batter.GetFootStepPos()));
        };
        Assert.True(play.Hit(speed, up, side, runners, 2));
        Assert.True(nearest > 0.9f, $"{nearest:f1} m");
    }

    /// <summary>When the others celebrated, this runner used to disappear to the base that he had been running to.</summary>
    [Fact]
    [BreaksRules("over in inning")]
    public void A_runner_who_still_runs_when_the_match_is_won_stays_with_the_others()
    {
        Assert.True(match.RunTo(GameStateType.Ready2Hit));
        var game = match.Match;
        game.playerMgr.CreateRunner(E_PLAYER_POSITION.ePP_RUNNER_1B, game.attackTeam.batters[(game.attackTeam.curBattingOrder + 8) % 9]!.cardTID);
        game.SetGameState(GameStateType.Ready2Hit, true);
        game.watch.Renew();
        Assert.True(match.RunTo(GameStateType.Throw));
        var runner = Engine.GetRunner(E_PLAYER_POSITION.ePP_RUNNER_1B)!;
        runner.SetTargetBase(MBaseType.Base2, true);
        runner.SetRunnerState(RunnerState.Run);
        game.SetGameState(GameStateType.GameEnd, force: true);
        game.gameDirection.PlayDirection(IngameDirectionType.Goodbye_Hit_Team_Run);
        for (int i = 0; i < 5 * 60; i++) match.Step();
        Assert.True(Vector3.Distance(Vell.Mechanism.Utility.GetBasePos(MBaseType.Base1), runner.GetPosition()) < 5, $"{runner.GetPosition()}");
    }

    /// <summary>The outfielder used to jog after the ball while the batter ran around all the bases.</summary>
    [Fact]
    public void An_outfielder_who_has_missed_a_ball_runs_after_it()
    {
        var field = Engine.DEFENSE_MANAGER;
        var (last, way, time, isMissed) = (Vector3.Zero, 0f, 0f, false);
        match.Stepped = () =>
        {
            if (!isMissed && field.HIT_CATCH_MANAGER is { SetupDone: true, CatchPlayer: not null } plan && field.CurTime > plan.Time - 0.05f)
            {
                isMissed = true;
                Vell.Mechanism.DInvokeManager.Reset();
                field.OnHitCatchDivingFail();
            }
            if (!isMissed || field.LOSE_BALL_CATCH_MANAGER is not { IsUnderWay: true, CatchPlayer: { } chaser }) return;
            float step = Vector3.Distance(chaser.FootStepPos, last);
            if (step is > 0.05f and < 0.5f) (way, time) = (way + step, time + Platform.Flow.Time.Step);
            last = chaser.FootStepPos;
        };
        Engine.OPTION.SetFlag(Vell.Mechanism.Option.Flag.Always_Safe_Catch);
        play.Hit(36, 13, 0, "", 0);
        Assert.InRange(way / time, 5.2f, 8);
    }

    [Fact]
    public void The_mark_of_a_foul_ball_disappears_when_the_ball_is_dead()
    {
        bool isMarked = false;
        match.Stepped = () => isMarked |= IsMarked();
        Assert.True(play.Hit(45, 40, 70, "", 0));
        Assert.Equal((GameStateType.TurnEnd, BallType.HitBall), (match.Match.GetGameState(), match.Match.ballMgr.ballType));
        Assert.Equal((true, false), (isMarked, IsMarked()));

        bool IsMarked() => match.Match.ballMgr.ballObject!.Find("BallPos")!.Active;
    }

    /// <summary>Every other fly used to be caught with a leap, because the ball comes in reach far above the head.</summary>
    [Fact]
    public void An_outfielder_who_is_in_time_for_a_fly_catches_it_on_his_feet()
    {
        string? motion = null;
        match.Stepped = () =>
        {
            if (Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER is { SetupDone: true, Info.MotionInfo: { } row }) motion ??= row.MotionName;
        };
        Assert.True(play.Hit(31, 45, 20, "", 0));
        Assert.Equal("High_Front", motion);
    }

    /// <summary>The first baseman used to bend his arm back, so that the ball passed his cap before it reached the glove.</summary>
    [Theory]
    [InlineData(28, -2, -15)]
    [InlineData(32, -4, -19)]
    public void The_first_baseman_catches_a_throw_in_front_of_his_face(float speed, float up, float side)
    {
        var field = Engine.DEFENSE_MANAGER;
        float? ahead = null;
        match.Stepped = () =>
        {
            GameWorld.Current.IsSeen = true;
            if (ahead != null || field.BallHavePlayer != E_PLAYER_POSITION.ePP_1B || field.GetDPlayer(field.BallHavePlayer) is not { } player) return;
            ahead = FromBag(player.GlovePos) - FromBag(player.model!.gameObject!.Get<Figure>()!.Bone("head").Position);

            static float FromBag(Vector3 place) => Vector3.Distance(place with { Y = 0 }, Vell.Mechanism.Utility.GetBasePos(MBaseType.Base1) with { Y = 0 });
        };
        Fielders_and_runners_do_what_is_expected(speed, up, side, "", 0, "shortstop throws to first", "batter is out");
        Assert.True(ahead > 0.05f, $"{ahead:f2} m");
    }

    /// <summary>
    /// A first baseman who jumps or steps aside for a throw leaves his base, and the runner is only out when he is back on it.
    /// After throws from near the plate, he used to be back within a tick.
    /// </summary>
    [Theory]
    [InlineData(402, "High_Jump", 34, -19, "shortstop")]
    [InlineData(403, "Wide", 34, -19, "shortstop")]
    [InlineData(403, "Wide", 14, -12, "pitcher")]
    public void Throws_off_their_target_take_the_first_baseman_off_the_bag(int motion, string name, float speed, float side, string thrower)
    {
        var always = DThrowCatchMotionConditionTBL.GetData().First(row => row.Result == motion && row.ConditionType.Contains(THROW_CATCH_CONDITION_TYPE.Base));
        int chance = Array.IndexOf(always.ConditionType, THROW_CATCH_CONDITION_TYPE.Random);
        var (priority, percent) = (always.Priority, always.ConditionParam[chance]);
        (always.Priority, always.ConditionParam[chance]) = (1, 100);
        try { Fielders_and_runners_do_what_is_expected(speed, -4, side, "", 0, $"{thrower} throws to first", $"first baseman takes it: {name}", "first baseman runs to first", "batter is out"); }
        finally { (always.Priority, always.ConditionParam[chance]) = (priority, percent); }
    }

    /// <summary>
    /// With the third out, a first baseman leaves the field at once if he has leapt for a ball before, even while he still
    /// stretches for the throw. He used to swing around his base then.
    /// </summary>
    [Fact]
    public void A_first_baseman_who_leaves_the_field_at_once_gets_up_where_he_is()
    {
        match.Stepped = static () =>
        {
            if (Engine.GetDPlayer(E_PLAYER_POSITION.ePP_1B) is { CurTime: < 1 } first) first.SetupGoDugoutType(Vell.Mechanism.DEFENSE_GO_DUGOUT_TYPE.GoDugout_Run_Clap, 1);
        };
        Fielders_and_runners_do_what_is_expected(28, -2, -15, "", 2, "shortstop throws to first", "first baseman takes it on the base", "  first baseman go dugout");
        Assert.Empty(match.Match.watch.Found);
    }

    /// <summary>In most double plays, the runner used to slide into the fielder who throws on to first.</summary>
    [Fact]
    public void A_runner_who_slides_into_second_base_does_not_overlap_with_the_fielder()
    {
        const float oneBody = 0.45f;
        const int moment = 20;
        Assert.True(play.Hit(48, -3, 11, "1", 0));
        Assert.Equal(2, play.Outs);
        int together = 0;
        foreach (var (thrower, runner) in play.Ways[(int)E_PLAYER_POSITION.ePP_SS].Zip(play.Ways[(int)E_PLAYER_POSITION.ePP_RUNNER_1B]))
        {
            together = Vector3.Distance(thrower, runner) < oneBody ? together + 1 : 0;
            Assert.True(together < moment);
        }
    }

    /// <summary>
    /// Without the setting Disable_HitRewind, the first moments of a hit are shown, taken back and then played. The play has to
    /// end in the same way as with it.
    /// </summary>
    [Fact]
    [BreaksRules("jumps")]
    public void Showing_a_hit_before_it_is_played_changes_nothing()
    {
        var chance = new Chance(11);
        List<string> differ = [];
        for (int i = 0; i < 200; i++)
        {
            // Only close plays could end differently, and flies rarely lead to any.
            float speed = chance.Range(18f, 46), up = chance.Range(-15f, 30), side = chance.Range(-40f, 40);
            string runners = string.Concat("123".Where(_ => chance.Range(0, 3) == 0));
            var (twice, once) = (Ends(true), Ends(false));
            if (twice != once) differ.Add($"{speed:f1} {up:f1} {side:f1} --runners {runners}: {twice} | {once}");

            string Ends(bool isShownFirst)
            {
                var host = new HeadlessHost();
                GameContent.Into(host);
                var run = new WatchedMatch(host, (ulong)i + 1, 3103, 3203, 0);
                // Showing the hit first uses additional random numbers. So both matches get the same new seed when the play itself begins.
                var (before, begins) = (GameStateType.None, isShownFirst ? GameStateType.Control : GameStateType.Hit);
                run.Stepped = () =>
                {
                    var now = run.Match.GetGameState();
                    if (now != before && now == begins) Chance.Match.Begin((ulong)i);
                    before = now;
                };
                var play = new BattedPlay(run);
                Engine.OPTION.AddFlag(Vell.Mechanism.Option.Flag.Disable_HitRewind, !isShownFirst);
                Assert.True(play.Hit(speed, up, side, runners, 0));
                return $"{play.Outs} out, {play.Runs} runs, {play.LeftOn} on base, {Holder(play)}";
            }
        }
        Assert.True(differ.Count == 0, $"{differ.Count}\n{string.Join('\n', differ)}");

        // The place of the catch isn't compared: during a run it can differ by some centimetres.
        static string? Holder(BattedPlay play) => play.Moments.FirstOrDefault(static m => m.What.Contains("has the ball")).What?.Split(" at ")[0];
    }

    /// <summary>Random hits with all numbers of runners and outs. Every play has to end, with everybody out, home or on a base.</summary>
    [Fact]
    public void No_play_loses_a_runner()
    {
        var chance = new Chance(5);
        for (int i = 0; i < 200; i++)
        {
            float speed = chance.Range(15f, 46), up = chance.Range(-15f, 60), side = chance.Range(-50f, 50);
            string runners = string.Concat("123".Where(_ => chance.Range(0, 2) == 0));
            int outs = chance.Range(0, 3);
            Assert.True(play.Hit(speed, up, side, runners, outs));
            string what = $"{speed} {up} {side} --runners {runners} --outs {outs}";
            Assert.True(play.Length < 20, what);
            if (play.Outs + outs < 3) Assert.True(runners.Length + 1 == play.Outs + play.Runs + play.LeftOn, what);
        }
    }
}
