using System.Numerics;
using Ballclub.Campaign;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tests;

/// <summary>States, modules and commands in a match that really runs.</summary>
public sealed class MatchFlowTests : MatchTest
{
    readonly WatchedMatch run;
    readonly GameManager match;

    public MatchFlowTests()
    {
        TestTables.Load();
        run = new WatchedMatch(host, 7, 3103, 3203, 0);
        match = run.Match;
    }

    GameStateType State => match.GetGameState();

    [Fact]
    public void Of_two_wishes_the_last_one_comes_and_the_other_is_named()
    {
        run.Step();
        using (Log.Capture(out var lines))
        {
            match.SetGameState(GameStateType.TeamIntro);
            match.SetGameState(GameStateType.PitcherAdmission);
            Assert.Equal(GameStateType.StadiumIntro, State);
            run.Step();
            Assert.Contains(lines, static line => line.EndsWith("Already Change GameState : TeamIntro"));
            Assert.DoesNotContain("#GameStateType: TeamIntro", lines);
        }
        Assert.Equal(GameStateType.PitcherAdmission, State);
        match.SetGameState(GameStateType.BatterAdmission, force: true);
        Assert.Equal(GameStateType.BatterAdmission, State);
    }

    [Fact]
    public void Sides_change_before_anything_else_can_begin()
    {
        run.RunTo(GameStateType.Ready2Hit);
        var batting = match.attackTeam;
        match.gameInfo.SetOutCount(3);
        match.SetGameState(GameStateType.ChangeInning, force: true);
        match.SetGameState(GameStateType.BatterAdmission);
        Assert.Equal(GameStateType.ChangeInningEnd, State);
        Assert.Equal((InningType.Bottom, 0), (match.gameInfo.inningType, match.gameInfo.outCount));
        Assert.Same(batting, match.defenseTeam);
        run.Step();
        Assert.Equal(GameStateType.BatterAdmission, State);
    }

    /// <summary>A field that stands empty between two scenes would flash up. Between innings those are enough who trot in.</summary>
    [Fact]
    public void Whenever_the_field_is_shown_nine_men_stand_on_it()
    {
        run.RunTo(GameStateType.BatterAdmission);
        for (; match.gameInfo.inning < 6; run.Step())
        {
            if (match.isBetweenScenes) continue;
            int men = Enumerable.Range(1, 9).Count(role => Engine.GetActor((E_PLAYER_POSITION)role) is { model: { gameObject.Shown: true } man } actor
                && Vector3.Distance(man.GetPosition(), Utility.GetDugOutPos(actor.isHomeTeam)) > 1);
            Assert.True(men == 9 || men > 0 && State == GameStateType.ChangeInning, $"{men} men in {State} of inning {match.gameInfo.inning}");
        }
    }

    /// <summary>No state waits for a picture, nor for somebody on his way back; and all the same nobody is seen to jump.</summary>
    [Fact]
    public void Pitches_follow_one_another_in_their_own_time()
    {
        var seen = new HashSet<(GameStateType, HitResult)>();
        run.RunTo(GameStateType.Ready2Hit);
        var (state, result, begun) = (State, HitResult.None, double.NaN);
        while (match.gameInfo.inning < 4)
        {
            run.Step();
            if (State == state) continue;
            double lasted = Time.Now - begun, tick = 1.5 * Time.Step;
            double? due = state switch
            {
                GameStateType.Ready2Hit or GameStateType.ThrowWait => 0,
                GameStateType.ThrowEnd when State is GameStateType.TurnEnd or GameStateType.Score => result == HitResult.StrikeOut && match.gameInfo.outCount < 3 ? 2 : 1.7,
                GameStateType.TurnEnd => 1,
                _ => null,
            };
            if (due is { } time && begun > 0)
            {
                Assert.True(lasted > time - tick && lasted < time + 2 * tick, $"{state} after {result}: {lasted:f2} s");
                seen.Add((state, result));
            }
            (state, result, begun) = (State, match.gameInfo.hitResult, Time.Now);
        }
        Assert.Contains((GameStateType.TurnEnd, HitResult.Foul), seen);
        Assert.Contains((GameStateType.ThrowEnd, HitResult.StrikeOut), seen);
        Assert.Equal(0, match.watch.Faults);
    }

    [Fact]
    public void A_camera_chosen_in_a_scene_is_on_with_the_next_pitch()
    {
        run.RunTo(GameStateType.BatterAdmission);
        run.Step();
        var camera = match.gameCamera;
        var (scene, before) = (camera.cameraType, camera.curViewCamera);
        match.gameInterface.OnViewCamChange();
        Assert.Equal((scene, before + 1), (camera.cameraType, camera.curViewCamera));
        run.RunTo(GameStateType.Ready2Hit);
        Assert.Equal(before + 1, camera.cameraType);
        match.gameInterface.OnViewCamChange();
        Assert.Equal(before + 2, camera.cameraType);
    }

    [Fact]
    public void A_camera_that_is_chosen_in_a_play_leaves_its_picture_alone()
    {
        run.RunTo(GameStateType.Ready2Hit);
        match.SetGameState(GameStateType.Control, force: true);
        var camera = match.gameCamera;
        var (pitch, before) = (camera.cameraType, camera.curViewCamera);
        match.gameInterface.OnViewCamChange();
        Assert.Equal((pitch, before + 1), (camera.cameraType, camera.curViewCamera));
    }

    /// <summary>Infield and outfield were seen to jump into a shift by up to 13 m when the batter's skill began.</summary>
    [Fact]
    public void A_skill_that_begins_with_a_pitch_moves_no_fielder()
    {
        run.RunTo(GameStateType.Ready2Hit);
        int shifts = 0;
        for (int order = 0; order < 9; order++)
        {
            match.attackTeam.SetBattingOrder(order);
            var batter = match.attackTeam.curBatter!.playerBase;
            int formation = match.gameAct.shift.GetAutoShiftFormationTID();
            Strengthen(batter.skillStatus!);
            Assert.Equal(formation, match.gameAct.shift.GetAutoShiftFormationTID());
            // What he always can they know.
            Strengthen(batter.baseStatus!);
            if (match.gameAct.shift.GetAutoShiftFormationTID() != formation) shifts++;
        }
        Assert.NotEqual(0, shifts);

        static void Strengthen(StatUnit stats)
        {
            stats.Add(PlayerDetailStat.B_Impact, 60);
            stats.Add(PlayerDetailStat.B_FollowSwing, 60);
        }
    }

    /// <summary>With a runner on first base they come in for a bunt of somebody who is weak and fast.</summary>
    [Fact]
    public void Nor_does_one_that_makes_the_batter_faster()
    {
        run.RunTo(GameStateType.Ready2Hit);
        match.playerMgr.CreateRunner(E_PLAYER_POSITION.ePP_RUNNER_1B, match.attackTeam.batters[8]!.cardTID);
        match.watch.Renew();
        var batter = match.attackTeam.curBatter!.playerBase;
        foreach (var (stat, value) in new[] { (PlayerDetailStat.B_Impact, 20), (PlayerDetailStat.B_FollowSwing, 20), (PlayerDetailStat.R_RunningSense, 40) })
            batter.baseStatus!.Add(stat, value - batter.GetStat(stat));
        int formation = match.gameAct.shift.GetAutoShiftFormationTID();
        batter.skillStatus!.Add(PlayerDetailStat.R_RunningSense, 7);
        Assert.Equal(formation, match.gameAct.shift.GetAutoShiftFormationTID());
        batter.baseStatus!.Add(PlayerDetailStat.R_RunningSense, 7);
        Assert.NotEqual(formation, match.gameAct.shift.GetAutoShiftFormationTID());
        // Who has half a point more power than the weak ones isn't expected to bunt.
        batter.baseStatus.Add(PlayerDetailStat.B_Impact, 25);
        Assert.Equal(formation, match.gameAct.shift.GetAutoShiftFormationTID());
    }

    /// <summary>Staged motions are those of right-handers.</summary>
    [Fact]
    public void A_left_handed_batter_faces_the_plate_too_when_he_is_introduced()
    {
        for (var seen = new HashSet<bool>(); seen.Count < 2;)
        {
            run.RunTo(GameStateType.BatterAdmission);
            for (int i = 0; i < 180; i++) run.Step();
            Assert.Equal(GameStateType.BatterAdmission, State);
            var batter = Engine.GetActor(E_PLAYER_POSITION.ePP_BATTER)!;
            var (body, hand) = (batter.model!.body!.Position, batter.model.throwHand_R!.Position);
            Assert.True(Math.Abs(hand.X) < Math.Abs(body.X), $"left-handed {batter.isLeftHand}: his hand at {hand:f2}, he at {body:f2}");
            seen.Add(batter.isLeftHand);
            run.RunTo(GameStateType.Ready2Hit);
        }
    }

    [Fact]
    public void The_pitcher_has_the_ball_back_and_stands_on_the_rubber_before_his_next_pitch()
    {
        // Metres: the ball is in his glove, or there within a fifth of a second, and he makes no visible jump.
        const float near = 4, still = 0.1f;
        var (late, away) = (new List<string>(), new List<string>());
        for (int pitches = 0; pitches < 100;)
        {
            run.RunTo(GameStateType.ThrowEnd);
            while (State is GameStateType.ThrowEnd or GameStateType.TurnEnd)
            {
                var pitcher = Utility.GetActorPos(E_PLAYER_POSITION.ePP_P);
                float off = DPlayerFunc.Distance(pitcher, Engine.DEFENSE_MANAGER.PitchersPlace!.Value);
                float ball = DPlayerFunc.Distance(pitcher, match.ballMgr.GetBallPos());
                run.Step();
                if (State != GameStateType.Ready2Hit) continue;
                pitches++;
                if (ball > near) late.Add($"{pitches}: {ball:f1} m");
                if (off > still) away.Add($"{pitches}: {off:f1} m");
            }
        }
        Assert.Empty(late);
        Assert.Empty(away);
    }

    /// <summary>He once stood upright from one moment to the next.</summary>
    [Fact]
    public void After_a_foul_the_pitcher_comes_up_from_his_pitch_before_he_goes_back()
    {
        const float soon = 0.2f, little = 0.1f;
        for (int fouls = 0; fouls < 3;)
        {
            Assert.True(run.RunTo(GameStateType.Hit));
            if (match.gameInfo.hitResult == HitResult.Foul)
            {
                fouls++;
                var neck = Engine.GetActor(E_PLAYER_POSITION.ePP_P)!.model!.neck!;
                float bentOver = neck.Position.Y;
                for (float t = 0; t < soon; t += Time.Step) run.Step();
                Assert.InRange(neck.Position.Y, 0, bentOver + little);
            }
            while (State == GameStateType.Hit) run.Step();
        }
    }

    /// <summary>His glove once went the other way, and later was up at his head again when the runner slid in below it.</summary>
    [Fact]
    public void A_tag_reaches_the_runner()
    {
        var tags = Engine.DEFENSE_MANAGER.TAG_MANAGER;
        var misses = new List<float>();
        while (misses.Count < 3 && State != GameStateType.GameEnd)
        {
            run.Step();
            if (State == GameStateType.Ready2Hit && AIFunc.IsEmptyRunner())
            {
                match.playerMgr.CreateRunner(E_PLAYER_POSITION.ePP_RUNNER_1B, match.attackTeam.batters[(match.attackTeam.curBattingOrder + 8) % 9]!.cardTID);
                match.SetGameState(GameStateType.Ready2Hit, true);
                match.watch.Renew();
            }
            // Whoever is on first steals.
            if (State == GameStateType.ThrowWait) match.gameInterface.OnSteal(E_PLAYER_POSITION.ePP_RUNNER_1B, true);
            if (tags is not { SetupDone: true, Info: { Dir: TAG_TYPE.ForeHandTag or TAG_TYPE.BackHandTag, motionInfo.IncludeActionMotion: false, isHold: false,
                Player.model.glove: { } glove, TargetRunner: { } runner } }) continue;
            float away = float.MaxValue;
            for (int i = 0; i < 90; i++, run.Step()) away = MathF.Min(away, Vector3.Distance(glove.Position, runner.NearestTo(glove.Position)));
            misses.Add(away);
            run.RunTo(GameStateType.TurnEnd);
            run.RunTo(GameStateType.Ready2Hit);
        }
        Assert.NotEmpty(misses);
        Assert.All(misses, static away => Assert.True(away < 0.3f, $"{away:f2} m"));
    }

    /// <summary>He once jogged on the spot there.</summary>
    [Fact]
    public void Who_has_scored_runs_on_to_his_dugout()
    {
        Chance.Seed(4);
        while (State != GameStateType.Score || match.gameInfo.hitResult == HitResult.Homerun)
        {
            Assert.NotEqual(GameStateType.GameEnd, State);
            run.Step();
        }
        var scorer = Enumerable.Range(0, 4).Select(static place => Engine.OFFENSE_MANAGER.GetRunner(place)).First(static runner => runner is { isScore: true })!;
        // He first ends the motion with which he has come home, and that may carry him the other way.
        for (; scorer.currState != RunnerState.MoveDugOut; run.Step()) Assert.Equal(GameStateType.Score, State);
        float way = Left();
        for (int i = 0; i < 45; i++) run.Step();
        Assert.Equal(GameStateType.Score, State);
        Assert.True(way - Left() > 2, $"{way:f1} m, then {Left():f1}");
        // The turn takes as long to end as any other.
        run.RunTo(GameStateType.TurnEnd);
        double end = Time.Now;
        while (State == GameStateType.TurnEnd) run.Step();
        Assert.InRange(Time.Now - end, 1, 2);

        float Left() => Vector3.Distance(scorer.GetFootStepPos(), scorer.move!.GetEndPos());
    }

    [Fact]
    public void Watching_gives_way_to_playing_when_the_turn_is_over()
    {
        run.RunTo(GameStateType.Throw);
        match.ChangeModule(PlayModuleType.SinglePlay, false);
        var watched = match.curModuleType;
        run.RunTo(GameStateType.TurnEnd);
        Assert.Equal(watched, match.curModuleType);
        while (State == GameStateType.TurnEnd) run.Step();
        Assert.Equal(PlayModuleType.SinglePlay, match.curModuleType);

        using (Log.Capture(out var lines))
        {
            match.ChangeModule(PlayModuleType.NetPlay, true);
            Assert.Contains("Failed GameModule Create : NetPlay", lines);
        }
        Assert.Equal(PlayModuleType.SinglePlay, match.curModuleType);
    }

    [Fact]
    public void Pause_holds_the_match()
    {
        run.RunTo(GameStateType.Throw);
        match.gameInterface.OnPause(true);
        var ball = match.ballMgr.GetBallPos();
        host.Step(120);
        Assert.Equal((GameStateType.Throw, ball), (State, match.ballMgr.GetBallPos()));
        GameGlobal.timeScale = 1;
        match.gameInterface.OnPause(false);
        host.Step(120);
        Assert.NotEqual(GameStateType.Throw, State);
    }

    // --- The count

    [Theory]
    [InlineData(BallCountRule.Normal, 1, 1, 1)]
    [InlineData(BallCountRule.FullCount, 4, 3, 1)]
    [InlineData(BallCountRule.ClearAllCount, 0, 0, 0)]
    [InlineData(BallCountRule.ClearOutCount, 0, 0, 0)]
    public void Rules_of_practice_bend_the_count(BallCountRule rule, int balls, int strikes, int outs)
    {
        var info = new GameInfo { gameRule = rule };
        info.SetBallCount(0);
        info.SetStrikeCount(0);
        info.IncBallCount();
        info.IncStrikeCount();
        info.IncOutCount();
        Assert.Equal((balls, strikes, outs), (info.ballCount, info.strikeCount, info.outCount));
        var engine = Engine.INFO_CONTAINER;
        Assert.Equal((balls, strikes, outs), (engine.ballCount, engine.strikeCount, engine.outCount));
    }

    [Theory]
    [InlineData(HitResult.Ball, 2)]
    [InlineData(HitResult.Foul, 2)]
    [InlineData(HitResult.GroundBall, 0)]
    [InlineData(HitResult.NotOut, 0)]
    public void A_count_lasts_as_long_as_the_batter(HitResult result, int strikes)
    {
        var info = match.gameInfo;
        info.SetStrikeCount(2);
        info.SetHitResult(result);
        info.ProcessTurnEnd();
        Assert.Equal(strikes, info.strikeCount);
    }

    // --- Commands

    [Fact]
    public void A_handler_is_called_once_however_often_it_is_attached()
    {
        int calls = 0;
        void Count(object?[] args) => calls++;
        match.gameInterface.AttachDelegate("OnGamePause", Count);
        match.gameInterface.AttachDelegate("OnGamePause", Count);
        TheMatch.OnBack();
        match.gameInterface.OnGameExit();
        Assert.Equal(1, calls);
        match.gameInterface.DelDelegate("OnGamePause");
        TheMatch.OnBack();
        Assert.Equal(1, calls);
    }

    [Theory]
    [InlineData(BallCountRule.Normal)]
    [InlineData(BallCountRule.ClearAllCount)]
    public void An_intentional_walk_needs_no_pitch(BallCountRule rule)
    {
        run.RunTo(GameStateType.Ready2Hit);
        match.gameInfo.gameRule = rule;
        int pitches = match.defenseTeam.pitcher!.pitchCount;
        match.gameInterface.OnIBBThrow();
        run.RunTo(GameStateType.TurnEnd);
        Assert.Equal((HitResult.Balls, TurnResult.IntentionalWalk, pitches), (match.gameInfo.hitResult, match.gameInfo.turnResult, match.defenseTeam.pitcher!.pitchCount));
        // The state after it lasts a single tick, which a frame may pass over.
        run.RunTo(GameStateType.PlayerCompare);
        Assert.Equal(BaseRunnerState.Base1B, AIFunc.GetBaseRunnerState());
    }

    [Fact]
    public void Commands_out_of_their_time_do_nothing()
    {
        run.RunTo(GameStateType.Ready2Hit);
        match.gameInterface.OnSwing(0, 1, true);
        match.gameInterface.OnHold(BaseType.Max);
        match.gameInterface.OnHold(BaseType.Base_1);
        match.gameInterface.OnThrow(BaseType.None);
        Assert.Equal((GameStateType.Ready2Hit, false), (State, match.gameInfo.isSwing));

        match.playerMgr.CreateRunner(E_PLAYER_POSITION.ePP_RUNNER_1B, match.attackTeam.batters[5]!.cardTID);
        match.gameInfo.remainHoldCount = 0;
        match.gameInterface.OnHold(BaseType.Base_1);
        Assert.Equal((GameStateType.ThrowWait, 0), (State, match.gameInfo.remainHoldCount));
    }

    /// <summary>A grounder that moved a runner up became a sacrifice by it, and a foul with two strikes an out.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_swung_at_is_no_bunt_whenever_the_other_button_is_pressed(bool isBefore)
    {
        run.RunTo(GameStateType.ThrowStart);
        if (isBefore) match.gameInterface.OnPressBunt(BuntType.Left);
        run.RunTo(GameStateType.Throw);
        run.Step();
        match.gameInterface.OnSwing(0, 1, false);
        if (!isBefore) match.gameInterface.OnPressBunt(BuntType.Left);
        Assert.Equal((true, false), (match.gameInfo.isSwing, match.gameInfo.isBuntReady));
    }

    /// <summary>No server keeps this match: the change must not wait for one.</summary>
    [Fact]
    public void A_substitution_is_made_and_the_match_goes_on()
    {
        run.RunTo(GameStateType.Ready2Hit);
        match.gameInterface.OnChangePlayer();
        Assert.Equal((GameStateType.Pause, true), (State, match.pause));
        var fielding = match.defenseTeam;
        var (leaving, coming) = (fielding.pitcher!, fielding.pitchers[6]!);
        match.gameInterface.OnChangePlayerComplete([new ChangeData(1, coming.cardTID, leaving.cardTID)]);
        Assert.Equal((GameStateType.ChangePlayer, false), (State, match.pause));
        Assert.Same(coming, fielding.pitcher);
        Assert.True(run.RunTo(GameStateType.Throw));
        Assert.Equal(1, coming.pitchCount);
        Assert.Equal(0, match.watch.Faults);
    }

    /// <summary>There the same batter stands at the plate again, so nobody else has a reason to.</summary>
    [Theory]
    [InlineData(PlayModuleType.CampaignSingleBatter)]
    [InlineData(PlayModuleType.CampaignSinglePitcher)]
    public void Whoever_greets_a_home_run_leaves_the_plate_in_practice_too(PlayModuleType practice)
    {
        run.RunTo(GameStateType.Ready2Hit);
        match.campaignMission.Add(new QuestData { type = QuestType.StrikeOut, operationType = QuestOperationType.OrAbove }, 9);
        match.ChangeModule(practice, true);
        match.gameDirection.PlayDirection(IngameDirectionType.HomeRun_Score1);
        var greeting = match.attackTeam.batters.Where(player => player != match.attackTeam.curBatter && player?.actor?.model?.gameObject is { Active: true }).ToList();
        Assert.NotEmpty(greeting);
        Assert.True(run.RunTo(GameStateType.TurnEnd) && run.RunTo(GameStateType.Ready2Hit));
        Assert.All(greeting, static player => Assert.False(player!.actor!.model!.gameObject!.Active));
    }

    /// <summary>In practice the same man bats again. Else his skills wouldn't know him, nor the card above his head.</summary>
    [Fact]
    public void Who_has_walked_in_practice_is_the_batter_again_before_his_skills_are_asked()
    {
        run.RunTo(GameStateType.Ready2Hit);
        match.campaignMission.Add(new QuestData { type = QuestType.StrikeOut, operationType = QuestOperationType.OrAbove }, 9);
        match.ChangeModule(PlayModuleType.CampaignSinglePitcher, true);
        match.gameInterface.OnIBBThrow();
        Assert.True(run.RunTo(GameStateType.TurnEnd));
        bool? isBatter = null;
        MatchLink.SkillCast = _ =>
        {
            isBatter = match.attackTeam.curBatter!.isBatter;
            return default;
        };
        try { Assert.True(run.RunTo(GameStateType.Ready2Hit)); }
        finally { MatchLink.SkillCast = null; }
        Assert.True(isBatter);
    }

    /// <summary>The same man may come home on his own next time, and then the pitcher has to answer for it.</summary>
    [Fact]
    public void An_error_in_practice_is_forgotten_with_the_turn()
    {
        run.RunTo(GameStateType.Ready2Hit);
        match.campaignMission.Add(new QuestData { type = QuestType.StrikeOut, operationType = QuestOperationType.OrAbove }, 9);
        match.ChangeModule(PlayModuleType.CampaignSinglePitcher, true);
        Assert.True(run.RunTo(GameStateType.TurnEnd));
        var batter = match.attackTeam.curBatter!.recorder!;
        batter.OnBaseByError();
        Assert.True(run.RunTo(GameStateType.Ready2Hit));
        Assert.False(batter.isBaseOfError);
    }

    /// <summary>Nobody has a run yet, as always in practice.</summary>
    [Theory]
    [InlineData(0, EffectSoundType.InGameWin)]
    [InlineData(9, EffectSoundType.InGameLose)]
    public void A_stage_ends_with_the_tune_that_its_goals_have_earned(int strikeOuts, EffectSoundType tune)
    {
        run.RunTo(GameStateType.Ready2Hit);
        match.campaignMission.Add(new QuestData { type = QuestType.StrikeOut, operationType = QuestOperationType.OrAbove }, strikeOuts);
        match.SetGameState(GameStateType.GameEnd, force: true);
        Assert.True(match.gameSound.sndEffect!.IsPlaying(tune));
    }

    /// <summary>He has brought himself in, and counts once.</summary>
    [Fact]
    public void A_home_run_that_stays_in_the_park_is_worth_the_runs_it_brings_in()
    {
        run.RunTo(GameStateType.Throw);
        match.gameInfo.SetHitResult(HitResult.GroundBall);
        var runner = Engine.GetRunner(E_PLAYER_POSITION.ePP_BATTER)!;
        (runner.currentBase, runner.isScore) = (MBaseType.BaseH, true);
        ((BasePlayModule)match.gameModule.curModule!).OnRecording();
        Assert.Equal((GameSituationType.HR, 1), (match.gameSituation.lstInfo[^1].situation, match.gameSituation.lstInfo[^1].extraValue));
    }

    // --- The same again

    /// <summary>Neither long frames nor whoever looks at people may change what a seed comes to.</summary>
    [Fact]
    public void A_seed_plays_the_same_whether_it_is_seen_or_not()
    {
        for (ulong seed = 1; seed <= 10; seed++)
        {
            MatchTrace unseen = HalfInning(seed, isSeen: false), seen = HalfInning(seed, isSeen: true);
            Assert.True(MatchTrace.Difference(unseen, seen) is null, $"seed {seed}, {MatchTrace.Difference(unseen, seen)}");
            Assert.Equal(unseen.Hash, seen.Hash);
        }
        Assert.StartsWith("play 1, ", MatchTrace.Difference(HalfInning(7, isSeen: false), HalfInning(8, isSeen: false)));

        static MatchTrace HalfInning(ulong seed, bool isSeen)
        {
            var host = new HeadlessHost();
            GameContent.Into(host);
            var match = new WatchedMatch(host, seed, 3103, 3203, 0) { IsSeen = isSeen };
            match.RunTo(GameStateType.ChangeInning);
            return match.Match.trace;
        }
    }
}
