/*
 * Plays real matches without a screen and checks how states, modules, commands, counts and scenes
 * work together. The constructor starts a match with a fixed seed. A test brings it to a state
 * with RunTo, or forces one with SetGameState, then gives a command and steps on. What is asked
 * for normally may wait for a step or the end of the turn, while forced changes are there at once,
 * so many tests look both before and after stepping. The last test compares whole half innings by
 * their traces.
 */
using System.Numerics;
using Ballclub.Campaign;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.Sound;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tests;

/// <summary>States, modules and commands in a match that really runs.</summary>
public sealed class MatchFlowTests : MatchTest
{
    /// <summary>
    /// Stepping goes through run, which also keeps a Failure. Both fields belong to the same match.
    /// </summary>
    readonly WatchedMatch run;
    readonly GameManager match;

    /// <summary>
    /// The tables have to be loaded before the match is created. The 7 is the seed, the same
    /// argument that HalfInning varies.
    /// </summary>
    public MatchFlowTests()
    {
        TestTables.Load();
        run = new WatchedMatch(host, 7, 3103, 3203, 0);
        match = run.Match;
    }

    /// <summary>
    /// Read anew each time, so a loop that steps the match sees the new state.
    /// </summary>
    GameStateType State => match.GetGameState();

    [Fact]
    public void Of_two_requested_states_the_last_one_comes_and_the_other_is_logged()
    {
        run.Step();
        using (Log.Capture(out var lines))
        {
            // Requests without force wait for the next step. The second one replaces the first,
            // which must leave a line in the log but never begin.
            match.SetGameState(GameStateType.TeamIntro);
            match.SetGameState(GameStateType.PitcherAdmission);
            Assert.Equal(GameStateType.StadiumIntro, State);
            run.Step();
            Assert.Contains(lines, static line => line.EndsWith("Already Change GameState : TeamIntro"));
            Assert.DoesNotContain("#GameStateType: TeamIntro", lines);
        }
        Assert.Equal(GameStateType.PitcherAdmission, State);
        // With force, the state changes within the call.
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
        // This request finds the change of sides still unfinished. It has to be completed within
        // the call, so ChangeInningEnd is current before any step, with the sides swapped and the
        // outs cleared. BatterAdmission follows one step later.
        match.SetGameState(GameStateType.BatterAdmission);
        Assert.Equal(GameStateType.ChangeInningEnd, State);
        Assert.Equal((InningType.Bottom, 0), (match.gameInfo.inningType, match.gameInfo.outCount));
        Assert.Same(batting, match.defenseTeam);
        run.Step();
        Assert.Equal(GameStateType.BatterAdmission, State);
    }

    /// <summary>
    /// If the field were empty between two scenes, it would flash up. Between innings, it is enough
    /// that some fielders are on their way in.
    /// </summary>
    [Fact]
    public void Whenever_the_field_is_shown_it_has_nine_fielders()
    {
        run.RunTo(GameStateType.BatterAdmission);
        for (; match.gameInfo.inning < 6; run.Step())
        {
            // Nothing is shown in this moment, so it doesn't matter who is on the field.
            if (match.isBetweenScenes) continue;
            // Roles 1 to 9 are the fielders. A man counts if his model is shown and he is more
            // than a metre from his dugout.
            int men = Enumerable.Range(1, 9).Count(role => Engine.GetActor((E_PLAYER_POSITION)role) is { model: { gameObject.Shown: true } man } actor
                && Vector3.Distance(man.GetPosition(), Utility.GetDugOutPos(actor.isHomeTeam)) > 1);
            // Fewer than nine men are allowed only in ChangeInning, and even there at least one
            // has to be on the field.
            Assert.True(men == 9 || men > 0 && State == GameStateType.ChangeInning, $"{men} men in {State} of inning {match.gameInfo.inning}");
        }
    }

    /// <summary>
    /// These states don't wait for frames, nor for people on their way back to their places. Even so, nobody may jump visibly.
    /// </summary>
    [Fact]
    public void The_states_between_two_pitches_have_fixed_lengths()
    {
        var seen = new HashSet<(GameStateType, HitResult)>();
        run.RunTo(GameStateType.Ready2Hit);
        // The start of the first state is unknown. NaN > 0 is false, so its length isn't judged.
        var (state, result, begun) = (State, HitResult.None, double.NaN);
        while (match.gameInfo.inning < 4)
        {
            run.Step();
            if (State == state) continue;
            // A state can only end on a step, so it may be one and a half steps short or three
            // steps long.
            double lasted = Time.Now - begun, tick = 1.5 * Time.Step;
            // The state that has just ended is looked up, and State is already its successor. A
            // ThrowEnd is measured only if TurnEnd or Score follows: 2 seconds after a strikeout
            // that isn't the third out, otherwise 1.7. States without an entry have no fixed
            // length.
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
        // These two pairs must have occurred, otherwise the loop might have passed without
        // measuring them.
        Assert.Contains((GameStateType.TurnEnd, HitResult.Foul), seen);
        Assert.Contains((GameStateType.ThrowEnd, HitResult.StrikeOut), seen);
        Assert.Equal(0, match.watch.Faults);
    }

    [Fact]
    public void A_camera_that_is_chosen_during_a_scene_is_used_from_the_next_pitch_on()
    {
        run.RunTo(GameStateType.BatterAdmission);
        run.Step();
        var camera = match.gameCamera;
        var (scene, before) = (camera.cameraType, camera.curViewCamera);
        match.gameInterface.OnViewCamChange();
        // During the scene, only the choice moves on to the next camera. The picture stays with
        // the camera of the scene.
        Assert.Equal((scene, before + 1), (camera.cameraType, camera.curViewCamera));
        run.RunTo(GameStateType.Ready2Hit);
        Assert.Equal(before + 1, camera.cameraType);
        match.gameInterface.OnViewCamChange();
        // While the pitch is awaited, the same command changes the picture at once.
        Assert.Equal(before + 2, camera.cameraType);
    }

    [Fact]
    public void A_camera_that_is_chosen_during_a_play_isn_t_used_at_once()
    {
        run.RunTo(GameStateType.Ready2Hit);
        match.SetGameState(GameStateType.Control, force: true);
        var camera = match.gameCamera;
        // The camera of the pitch is still in use when the play begins, and it has to stay in use
        // after the choice.
        var (pitch, before) = (camera.cameraType, camera.curViewCamera);
        match.gameInterface.OnViewCamChange();
        Assert.Equal((pitch, before + 1), (camera.cameraType, camera.curViewCamera));
    }

    /// <summary>When a skill of the batter began, the fielders used to jump into a shift, some of them by 13 m.</summary>
    [Fact]
    public void A_skill_that_begins_with_a_pitch_moves_no_fielder()
    {
        run.RunTo(GameStateType.Ready2Hit);
        int shifts = 0;
        for (int order = 0; order < 9; order++)
        {
            // All nine batters are tried, because not everyone is close enough to a limit for 60
            // more points to change the formation.
            match.attackTeam.SetBattingOrder(order);
            var batter = match.attackTeam.curBatter!.playerBase;
            int formation = match.gameAct.shift.GetAutoShiftFormationTID();
            // Skills are kept apart from the base values, and the choice of a formation must not
            // look at them.
            Strengthen(batter.skillStatus!);
            Assert.Equal(formation, match.gameAct.shift.GetAutoShiftFormationTID());
            // The fielders do know what the batter can always do.
            Strengthen(batter.baseStatus!);
            if (match.gameAct.shift.GetAutoShiftFormationTID() != formation) shifts++;
        }
        // At least one batter has to cause a shift through his base values. Otherwise the
        // strengthening would be too weak to prove anything about skills.
        Assert.NotEqual(0, shifts);

        static void Strengthen(StatUnit stats)
        {
            stats.Add(PlayerDetailStat.B_Impact, 60);
            stats.Add(PlayerDetailStat.B_FollowSwing, 60);
        }
    }

    /// <summary>With a runner on first base, the fielders move in if the batter is weak and fast, because they expect a bunt.</summary>
    [Fact]
    public void A_skill_that_makes_the_batter_faster_moves_no_fielder_either()
    {
        run.RunTo(GameStateType.Ready2Hit);
        // The runner is put on first base by hand, without a play that brings him there.
        match.playerMgr.CreateRunner(E_PLAYER_POSITION.ePP_RUNNER_1B, match.attackTeam.batters[8]!.cardTID);
        match.watch.Renew();
        var batter = match.attackTeam.curBatter!.playerBase;
        // Add takes a difference, so the current value is subtracted. A batter with 55 gets -35
        // and ends at 20.
        foreach (var (stat, value) in new[] { (PlayerDetailStat.B_Impact, 20), (PlayerDetailStat.B_FollowSwing, 20), (PlayerDetailStat.R_RunningSense, 40) })
            batter.baseStatus!.Add(stat, value - batter.GetStat(stat));
        int formation = match.gameAct.shift.GetAutoShiftFormationTID();
        batter.skillStatus!.Add(PlayerDetailStat.R_RunningSense, 7);
        Assert.Equal(formation, match.gameAct.shift.GetAutoShiftFormationTID());
        // The same 7 points that had no effect as a skill now count. Running sense goes from 40 to
        // 47, and the bunt is expected. The 25 points of impact below raise it from 20 to 45,
        // which ends that again.
        batter.baseStatus!.Add(PlayerDetailStat.R_RunningSense, 7);
        Assert.NotEqual(formation, match.gameAct.shift.GetAutoShiftFormationTID());
        // A batter with a little more power isn't expected to bunt.
        batter.baseStatus.Add(PlayerDetailStat.B_Impact, 25);
        Assert.Equal(formation, match.gameAct.shift.GetAutoShiftFormationTID());
    }

    /// <summary>The motions of staged scenes are made for right-handed players.</summary>
    [Fact]
    public void A_left_handed_batter_faces_the_plate_too_when_he_is_introduced()
    {
        // Batters are introduced one after another until a left-handed and a right-handed one have
        // been checked.
        for (var seen = new HashSet<bool>(); seen.Count < 2;)
        {
            run.RunTo(GameStateType.BatterAdmission);
            for (int i = 0; i < 180; i++) run.Step();
            // After three seconds the introduction must still be running, or the pose would belong
            // to something else.
            Assert.Equal(GameStateType.BatterAdmission, State);
            var batter = Engine.GetActor(E_PLAYER_POSITION.ePP_BATTER)!;
            var (body, hand) = (batter.model!.body!.Position, batter.model.throwHand_R!.Position);
            // The plate is at X = 0. A batter who faces it has his hand nearer to that line than
            // his body, on whichever side he stands.
            Assert.True(Math.Abs(hand.X) < Math.Abs(body.X), $"left-handed {batter.isLeftHand}: his hand at {hand:f2}, he at {body:f2}");
            seen.Add(batter.isLeftHand);
            // The match has to leave the introduction, so that the next round finds that of
            // another batter.
            run.RunTo(GameStateType.Ready2Hit);
        }
    }

    [Fact]
    public void The_pitcher_has_the_ball_back_and_stands_on_the_rubber_before_his_next_pitch()
    {
        // In metres. A ball within the first distance is in his glove, or will be there within a fifth of a second. A jump by
        // less than the second distance isn't visible.
        const float near = 4, still = 0.1f;
        var (late, away) = (new List<string>(), new List<string>());
        for (int pitches = 0; pitches < 100;)
        {
            run.RunTo(GameStateType.ThrowEnd);
            while (State is GameStateType.ThrowEnd or GameStateType.TurnEnd)
            {
                // Place and ball are measured before the step. If the step leads to Ready2Hit,
                // these are the values of the last picture before the next pitch is prepared, and
                // the distances are the jumps that a viewer would see.
                var pitcher = Utility.GetActorPos(E_PLAYER_POSITION.ePP_P);
                float off = DPlayerFunc.Distance(pitcher, Engine.DEFENSE_MANAGER.PitchersPlace!.Value);
                float ball = DPlayerFunc.Distance(pitcher, match.ballMgr.GetBallPos());
                run.Step();
                // Turns that end in another way, for example with a change of sides, aren't
                // counted.
                if (State != GameStateType.Ready2Hit) continue;
                pitches++;
                if (ball > near) late.Add($"{pitches}: {ball:f1} m");
                if (off > still) away.Add($"{pitches}: {off:f1} m");
            }
        }
        // All pitches are judged first, so that a failure lists each late ball and each jump.
        Assert.Empty(late);
        Assert.Empty(away);
    }

    /// <summary>The pitcher used to stand upright from one frame to the next.</summary>
    [Fact]
    public void After_a_foul_the_pitcher_straightens_up_before_he_goes_back()
    {
        const float soon = 0.2f, little = 0.1f;
        for (int fouls = 0; fouls < 3;)
        {
            // Without the assertion, a match that ends too early would keep this loop running for
            // good. The loop at the end of the round leaves Hit, so that no foul counts twice.
            Assert.True(run.RunTo(GameStateType.Hit));
            if (match.gameInfo.hitResult == HitResult.Foul)
            {
                fouls++;
                var neck = Engine.GetActor(E_PLAYER_POSITION.ePP_P)!.model!.neck!;
                // The neck is at its lowest around the release. Within the next 0.2 seconds it may
                // rise by 10 cm at most, so a sudden upright stance is caught.
                float bentOver = neck.Position.Y;
                for (float t = 0; t < soon; t += Time.Step) run.Step();
                Assert.InRange(neck.Position.Y, 0, bentOver + little);
            }
            while (State == GameStateType.Hit) run.Step();
        }
    }

    /// <summary>
    /// The fielder's glove used to move in the wrong direction. Later it was too high again by the time that the runner slid in below it.
    /// </summary>
    [Fact]
    public void A_tag_reaches_the_runner()
    {
        var tags = Engine.DEFENSE_MANAGER.TAG_MANAGER;
        var misses = new List<float>();
        while (misses.Count < 3 && State != GameStateType.GameEnd)
        {
            run.Step();
            // With empty bases there would be nobody to tag, so a runner is put on first base.
            if (State == GameStateType.Ready2Hit && AIFunc.IsEmptyRunner())
            {
                // He is the man who batted before the current batter: adding 8 and taking the rest
                // by 9 steps back by one. Order 3 gives 2, and order 0 gives 8.
                match.playerMgr.CreateRunner(E_PLAYER_POSITION.ePP_RUNNER_1B, match.attackTeam.batters[(match.attackTeam.curBattingOrder + 8) % 9]!.cardTID);
                // The state is entered once more, so that it begins with the runner in place.
                match.SetGameState(GameStateType.Ready2Hit, true);
                match.watch.Renew();
            }
            // The runner on first always steals.
            if (State == GameStateType.ThrowWait) match.gameInterface.OnSteal(E_PLAYER_POSITION.ePP_RUNNER_1B, true);
            // Only a tag that is set up, done with the glove to either side and neither held nor
            // part of another motion is measured. Both the glove and the runner have to exist.
            if (tags is not { SetupDone: true, Info: { Dir: TAG_TYPE.ForeHandTag or TAG_TYPE.BackHandTag, motionInfo.IncludeActionMotion: false, isHold: false,
                Player.model.glove: { } glove, TargetRunner: { } runner } }) continue;
            float away = float.MaxValue;
            // For one and a half seconds, the glove is compared with the nearest point of the
            // runner's body, and the smallest distance counts.
            for (int i = 0; i < 90; i++, run.Step()) away = MathF.Min(away, Vector3.Distance(glove.Position, runner.NearestTo(glove.Position)));
            misses.Add(away);
            // Moving on to the next pitch keeps the same tag from being measured again.
            run.RunTo(GameStateType.TurnEnd);
            run.RunTo(GameStateType.Ready2Hit);
        }
        // Assert.All passes on an empty list, so at least one tag is required.
        Assert.NotEmpty(misses);
        Assert.All(misses, static away => Assert.True(away < 0.3f, $"{away:f2} m"));
    }

    /// <summary>After scoring, the runner used to jog on the spot.</summary>
    [Fact]
    public void A_runner_who_has_scored_runs_on_to_his_dugout()
    {
        Chance.Seed(4);
        // After a home run the scorers are greeted at the plate, so such a score is passed over.
        while (State != GameStateType.Score || match.gameInfo.hitResult == HitResult.Homerun)
        {
            Assert.NotEqual(GameStateType.GameEnd, State);
            run.Step();
        }
        // The batter and the three bases are places 0 to 3. The first of them who has scored is
        // followed.
        var scorer = Enumerable.Range(0, 4).Select(static place => Engine.OFFENSE_MANAGER.GetRunner(place)).First(static runner => runner is { isScore: true })!;
        // He first ends the motion with which he has come home, which may carry him in another direction.
        for (; scorer.currState != RunnerState.MoveDugOut; run.Step()) Assert.Equal(GameStateType.Score, State);
        float way = Left();
        for (int i = 0; i < 45; i++) run.Step();
        Assert.Equal(GameStateType.Score, State);
        // In 45 steps, three quarters of a second, he has to get more than 2 m closer to his goal.
        // On the spot, the distance would stay the same.
        Assert.True(way - Left() > 2, $"{way:f1} m, then {Left():f1}");
        // The end of the turn takes no longer than usual.
        run.RunTo(GameStateType.TurnEnd);
        double end = Time.Now;
        while (State == GameStateType.TurnEnd) run.Step();
        Assert.InRange(Time.Now - end, 1, 2);

        // The goal is asked for again each time, and so is the place of his feet.
        float Left() => Vector3.Distance(scorer.GetFootStepPos(), scorer.move!.GetEndPos());
    }

    [Fact]
    public void A_player_takes_over_a_watched_match_at_the_end_of_the_turn()
    {
        run.RunTo(GameStateType.Throw);
        // Without force, the new module waits. The old one has to stay until TurnEnd is left, so
        // the turn is finished by the module that began it.
        match.ChangeModule(PlayModuleType.SinglePlay, false);
        var watched = match.curModuleType;
        run.RunTo(GameStateType.TurnEnd);
        Assert.Equal(watched, match.curModuleType);
        while (State == GameStateType.TurnEnd) run.Step();
        Assert.Equal(PlayModuleType.SinglePlay, match.curModuleType);

        using (Log.Capture(out var lines))
        {
            // With force the change is tried at once. This module can't be created here, which is
            // logged, and the current one has to stay in place.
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
        // The host goes on for two seconds while the match is held. Neither the state nor the ball
        // in flight may change.
        host.Step(120);
        Assert.Equal((GameStateType.Throw, ball), (State, match.ballMgr.GetBallPos()));
        GameGlobal.timeScale = 1;
        match.gameInterface.OnPause(false);
        // The same two seconds are enough for the pitch to end once the match runs again.
        host.Step(120);
        Assert.NotEqual(GameStateType.Throw, State);
    }

    // --- The count

    [Theory]
    [InlineData(BallCountRule.Normal, 1, 1, 1)]
    [InlineData(BallCountRule.FullCount, 4, 3, 1)]
    [InlineData(BallCountRule.ClearAllCount, 0, 0, 0)]
    [InlineData(BallCountRule.ClearOutCount, 0, 0, 0)]
    public void Practice_can_have_its_own_rules_for_the_count(BallCountRule rule, int balls, int strikes, int outs)
    {
        // This GameInfo is separate from that of the running match, but its counts are also
        // written to the engine.
        var info = new GameInfo { gameRule = rule };
        info.SetBallCount(0);
        info.SetStrikeCount(0);
        // One ball, one strike and one out are added. With FullCount the results are 4, 3 and 1,
        // as if the count had begun at 3 and 2. With both Clear rules nothing remains.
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
        // A ball or a foul leaves the batter at the plate with his two strikes. A ground ball or
        // NotOut ends his turn, so the next one begins at 0.
        info.ProcessTurnEnd();
        Assert.Equal(strikes, info.strikeCount);
    }

    /// <summary>A runner was the third out. If the batter wasn't finished, he comes up first in the next inning, with a new count.</summary>
    [Theory]
    [InlineData(HitResult.Strike, 0)]
    [InlineData(HitResult.GroundBall, 1)]
    [BreaksRules("outs on the board")]
    public void A_batter_only_loses_his_turn_if_he_has_had_it(HitResult result, int further)
    {
        Assert.True(run.RunTo(GameStateType.Ready2Hit));
        // The team is kept, because it is in the field once the sides have changed, and its
        // batting order is read again at the end.
        var (team, info) = (match.attackTeam, match.gameInfo);
        int batter = team.curBattingOrder;
        // The third out is put on the board by hand, together with a count of 1 and 2 that must be
        // gone in the next inning.
        info.SetOutCount(3);
        info.SetStrikeCount(2);
        info.SetBallCount(1);
        info.SetHitResult(result);
        match.SetGameState(GameStateType.TurnEnd, true);
        Assert.True(run.RunTo(GameStateType.BatterAdmission));
        // After a strike the same man is up again, after a ground ball the next one.
        Assert.Equal((InningType.Bottom, batter + further, 0, 0), (info.inningType, team.curBattingOrder, info.strikeCount, info.ballCount));
    }

    // --- Commands

    [Fact]
    public void A_handler_is_called_once_however_often_it_is_attached()
    {
        int calls = 0;
        void Count(object?[] args) => calls++;
        match.gameInterface.AttachDelegate("OnGamePause", Count);
        match.gameInterface.AttachDelegate("OnGamePause", Count);
        // Going back and leaving the game must together call the handler just once, although it
        // was attached twice.
        TheMatch.OnBack();
        match.gameInterface.OnGameExit();
        Assert.Equal(1, calls);
        // One removal is enough, so going back again no longer reaches the handler.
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
        // The count of the pitcher is compared later, since a walk by command must not add a
        // pitch.
        int pitches = match.defenseTeam.pitcher!.pitchCount;
        match.gameInterface.OnIBBThrow();
        run.RunTo(GameStateType.TurnEnd);
        Assert.Equal((HitResult.Balls, TurnResult.IntentionalWalk, pitches), (match.gameInfo.hitResult, match.gameInfo.turnResult, match.defenseTeam.pitcher!.pitchCount));
        // The state after TurnEnd lasts a single tick and may be missed, so the test waits for the one after it.
        run.RunTo(GameStateType.PlayerCompare);
        // Only first base may be taken, also under the rule that clears the count.
        Assert.Equal(BaseRunnerState.Base1B, AIFunc.GetBaseRunnerState());
    }

    [Fact]
    public void Commands_at_the_wrong_time_do_nothing()
    {
        run.RunTo(GameStateType.Ready2Hit);
        // No pitch is in the air, no runner is on first base, and None and Max are no bases. So
        // neither the state nor the swing may change.
        match.gameInterface.OnSwing(0, 1, true);
        match.gameInterface.OnHold(BaseType.Max);
        match.gameInterface.OnHold(BaseType.Base_1);
        match.gameInterface.OnThrow(BaseType.None);
        Assert.Equal((GameStateType.Ready2Hit, false), (State, match.gameInfo.isSwing));

        match.playerMgr.CreateRunner(E_PLAYER_POSITION.ePP_RUNNER_1B, match.attackTeam.batters[5]!.cardTID);
        // With a runner on first but no pick-offs left, the command leads on to ThrowWait, and the
        // number must not fall below zero.
        match.gameInfo.remainHoldCount = 0;
        match.gameInterface.OnHold(BaseType.Base_1);
        Assert.Equal((GameStateType.ThrowWait, 0), (State, match.gameInfo.remainHoldCount));
    }

    /// <summary>Otherwise, a grounder that moves up a runner would count as a sacrifice, and a foul with two strikes as an out.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_swing_is_no_bunt_even_if_the_other_button_is_pressed_too(bool isBefore)
    {
        run.RunTo(GameStateType.ThrowStart);
        // Pressed before the swing, the bunt has to be given up by it. Pressed after the swing, it
        // must not be accepted.
        if (isBefore) match.gameInterface.OnPressBunt(BuntType.Left);
        run.RunTo(GameStateType.Throw);
        run.Step();
        match.gameInterface.OnSwing(0, 1, false);
        if (!isBefore) match.gameInterface.OnPressBunt(BuntType.Left);
        Assert.Equal((true, false), (match.gameInfo.isSwing, match.gameInfo.isBuntReady));
    }

    /// <summary>No server keeps this match, so the substitution must not wait for one.</summary>
    [Fact]
    public void A_substitution_is_made_and_the_match_goes_on()
    {
        run.RunTo(GameStateType.Ready2Hit);
        match.gameInterface.OnChangePlayer();
        // Asking for a substitution holds the match until the answer comes.
        Assert.Equal((GameStateType.Pause, true), (State, match.pause));
        var fielding = match.defenseTeam;
        var (leaving, coming) = (fielding.pitcher!, fielding.pitchers[6]!);
        // The answer names the man who comes before the one who leaves. It has to take effect
        // within the call, which also ends the pause.
        match.gameInterface.OnChangePlayerComplete([new ChangeData(1, coming.cardTID, leaving.cardTID)]);
        Assert.Equal((GameStateType.ChangePlayer, false), (State, match.pause));
        Assert.Same(coming, fielding.pitcher);
        Assert.True(run.RunTo(GameStateType.Throw));
        // The new pitcher has thrown the first pitch after the change, and it is counted for him.
        Assert.Equal(1, coming.pitchCount);
        Assert.Equal(0, match.watch.Faults);
    }

    /// <summary>During practice, the same batter comes to the plate again, so no new batter makes the others leave.</summary>
    [Theory]
    [InlineData(PlayModuleType.CampaignSingleBatter)]
    [InlineData(PlayModuleType.CampaignSinglePitcher)]
    public void Players_who_celebrate_a_home_run_leave_the_plate_in_practice_too(PlayModuleType practice)
    {
        run.RunTo(GameStateType.Ready2Hit);
        // Nine strikeouts can't be reached in this test, so the goal stays open and the practice
        // goes on.
        match.campaignMission.Add(new QuestData { type = QuestType.StrikeOut, operationType = QuestOperationType.OrAbove }, 9);
        match.ChangeModule(practice, true);
        match.gameDirection.PlayDirection(IngameDirectionType.HomeRun_Score1);
        // The men at the plate are those with an active model, apart from the batter. The list is
        // made now, because a query evaluated later would no longer find them.
        var greeting = match.attackTeam.batters.Where(player => player != match.attackTeam.curBatter && player?.actor?.model?.gameObject is { Active: true }).ToList();
        Assert.NotEmpty(greeting);
        Assert.True(run.RunTo(GameStateType.TurnEnd) && run.RunTo(GameStateType.Ready2Hit));
        Assert.All(greeting, static player => Assert.False(player!.actor!.model!.gameObject!.Active));
    }

    /// <summary>
    /// During practice, the same man bats again. If he were still a runner at this moment, neither his skills nor
    /// the card above his head would work.
    /// </summary>
    [Fact]
    public void After_a_walk_in_practice_the_man_is_the_batter_again_before_his_skills_are_asked()
    {
        run.RunTo(GameStateType.Ready2Hit);
        match.campaignMission.Add(new QuestData { type = QuestType.StrikeOut, operationType = QuestOperationType.OrAbove }, 9);
        match.ChangeModule(PlayModuleType.CampaignSinglePitcher, true);
        // The walk makes the batter a runner, which is what has to be undone before the next turn.
        match.gameInterface.OnIBBThrow();
        Assert.True(run.RunTo(GameStateType.TurnEnd));
        // It stays null if no skill is ever asked for, and then the last assertion fails too.
        bool? isBatter = null;
        MatchLink.SkillCast = _ =>
        {
            isBatter = match.attackTeam.curBatter!.isBatter;
            return default;
        };
        // The hook is static, so it has to be removed even if the assertion fails, or it would
        // stay for other tests.
        try { Assert.True(run.RunTo(GameStateType.Ready2Hit)); }
        finally { MatchLink.SkillCast = null; }
        Assert.True(isBatter);
    }

    /// <summary>The same man may score without an error in his next turn, and then the run is charged to the pitcher.</summary>
    [Fact]
    public void An_error_in_practice_is_forgotten_with_the_turn()
    {
        run.RunTo(GameStateType.Ready2Hit);
        match.campaignMission.Add(new QuestData { type = QuestType.StrikeOut, operationType = QuestOperationType.OrAbove }, 9);
        match.ChangeModule(PlayModuleType.CampaignSinglePitcher, true);
        Assert.True(run.RunTo(GameStateType.TurnEnd));
        // The recorder is taken before the next turn begins, and since the same man bats again, it
        // is still his afterwards.
        var batter = match.attackTeam.curBatter!.recorder!;
        batter.OnBaseByError();
        Assert.True(run.RunTo(GameStateType.Ready2Hit));
        Assert.False(batter.isBaseOfError);
    }

    /// <summary>The score doesn't matter, since nobody ever has a run during practice.</summary>
    [Theory]
    [InlineData(0, EffectSoundType.InGameWin)]
    [InlineData(9, EffectSoundType.InGameLose)]
    public void The_tune_and_the_words_at_the_end_of_a_stage_depend_on_its_goals(int strikeOuts, EffectSoundType tune)
    {
        run.RunTo(GameStateType.Ready2Hit);
        // A goal of 0 or more strikeouts is met from the start, one of 9 or more isn't. This alone
        // decides between the two tunes.
        match.campaignMission.Add(new QuestData { type = QuestType.StrikeOut, operationType = QuestOperationType.OrAbove }, strikeOuts);
        match.SetGameState(GameStateType.GameEnd, force: true);
        Assert.True(match.gameSound.sndEffect!.IsPlaying(tune));
        bool isWon = tune == EffectSoundType.InGameWin;
        // The condition is asked with 0, 1 and 2: the first has to hold after a win, the second
        // after a loss, and the third in neither case.
        Assert.Equal([isWon, !isWon, false], Enumerable.Range(0, 3).Select(CommentaryFunc.Conditions[CommentatorFuncType.GameResult]));
    }

    /// <summary>Organ and commentators have pauses in the opening. Then the people in the stands are heard.</summary>
    [Fact]
    public void From_the_first_picture_on_the_park_is_never_silent()
    {
        // The buffer takes the sound of one step, a sixtieth of a second, so the mixer keeps pace
        // with the match.
        var part = new float[Mixer.Rate / 60 * 2];
        // The loop lasts at least 20 seconds, and longer if the opening isn't over. It relies on
        // the states of the opening coming before Ready2Hit in the enum.
        for (int second = 0; State < GameStateType.Ready2Hit || second < 20; second++)
        {
            float loudest = 0;
            for (int i = 0; i < 60; i++)
            {
                run.Step();
                host.Mixer.Mix(part);
                loudest = Math.Max(loudest, part.Max());
            }
            // Each second is judged by its loudest sample, so short gaps within a second are
            // allowed.
            Assert.True(loudest > 0.01f, $"second {second}, {State}");
        }
    }

    /// <summary>The batter's own run counts as batted in, but only once.</summary>
    [Fact]
    public void A_home_run_that_stays_in_the_park_is_worth_the_runs_it_brings_in()
    {
        run.RunTo(GameStateType.Throw);
        match.gameInfo.SetHitResult(HitResult.GroundBall);
        // The hit is recorded as a grounder. What makes it a home run is that the batter himself
        // is at home and has scored, with an extra value of 1 for his own run.
        var runner = Engine.GetRunner(E_PLAYER_POSITION.ePP_BATTER)!;
        (runner.currentBase, runner.isScore) = (MBaseType.BaseH, true);
        ((BasePlayModule)match.gameModule.curModule!).OnRecording();
        Assert.Equal((GameSituationType.HR, 1), (match.gameSituation.lstInfo[^1].situation, match.gameSituation.lstInfo[^1].extraValue));
    }

    // --- Repeating a match

    /// <summary>The course of a match must depend neither on the length of frames nor on whether people are drawn.</summary>
    [Fact]
    public void A_seed_gives_the_same_match_whether_it_is_drawn_or_not()
    {
        for (ulong seed = 1; seed <= 10; seed++)
        {
            // Both matches have the same seed and differ only in whether they are drawn.
            MatchTrace unseen = HalfInning(seed, isSeen: false), seen = HalfInning(seed, isSeen: true);
            // Difference returns null for equal traces, otherwise a text that names the play in
            // which they part.
            Assert.True(MatchTrace.Difference(unseen, seen) is null, $"seed {seed}, {MatchTrace.Difference(unseen, seen)}");
            Assert.Equal(unseen.Hash, seen.Hash);
        }
        // Two different seeds have to differ in the first play already, which shows that the
        // comparison notices differences at all.
        Assert.StartsWith("play 1, ", MatchTrace.Difference(HalfInning(7, isSeen: false), HalfInning(8, isSeen: false)));

        static MatchTrace HalfInning(ulong seed, bool isSeen)
        {
            // Each half inning gets a host of its own, so nothing carries over from the host of
            // the one before.
            var host = new HeadlessHost();
            GameContent.Into(host);
            var match = new WatchedMatch(host, seed, 3103, 3203, 0) { IsSeen = isSeen };
            match.RunTo(GameStateType.ChangeInning);
            return match.Match.trace;
        }
    }
}
