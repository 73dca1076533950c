using System.Numerics;
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Input;

namespace Ballclub.Tests;

/// <summary>A match as its player has it: all by fingers and keys on what the screens offer.</summary>
public sealed class MatchControlTests : GameTest
{
    public MatchControlTests()
    {
        TestTables.Load();
        var match = DataLoader.BetweenClubs(3103, 3203)!;
        match.teamMgr.homeTeam!.myTeam = true;
        match.SetModule(PlayModuleType.SeasonSinglePlay);
        GameData.SetMatchData(match);
        AppScene.Load(SceneType.GamePlayScene, force: true);
        Wait(static () => Match.Instance.gameMgr?.GetGameState() == GameStateType.StadiumIntro, "the match to begin");
    }

    static GameManager match => Match.Instance.gameMgr!;
    static GamePlaySceneUI screens => ((GamePlayScene)AppScene.scene!).sceneUI!;

    void Wait(Func<bool> until, string what, float seconds = 120) => Assert.True(host.StepUntil(until, seconds), $"waited in vain for {what}; the match is in {Match.Instance.gameMgr?.GetGameState()}");

    void Enter(GameStateType state) => Wait(() => match.GetGameState() == state, state.ToString());

    void Play(Func<bool> until, string what, float seconds = 3600)
    {
        var hand = new PlayingHand(host);
        host.Loop.ReadInput += hand.Move;
        Wait(until, what, seconds);
        host.Loop.ReadInput -= hand.Move;
        Touches.Set();
    }

    /// <summary>It is measured all the time, and a box lies over the ball.</summary>
    [Fact]
    public void A_line_that_stays_slow_is_told_of_once()
    {
        Enter(GameStateType.Ready2Hit);
        var router = new GamePlaySceneProtocol();
        string told = "";
        foreach (uint latency in (uint[])[3000, 3000, 3000, 3000, 3000, 100, 3000, 3000, 3000, 3000])
        {
            var body = new BodyWriter(new WireBuffer());
            body.Serialize(1u);
            body.Serialize(latency);
            router.OnRecvMessageAx(PROTOCOL_TYPE_AX.E_MATCH_LATENCY, new PacketRead(SERVER_TYPE.ASERVER, (ushort)PROTOCOL_TYPE_AX.E_MATCH_LATENCY, body.Written.ToArray()));
            bool isTold = MessageBoxUI.main is { isActive: true };
            told += isTold ? "!" : ".";
            if (isTold) Walk("see The connection is unstable.\ntap MessageBoxUI.OnOk\nseconds 0.5");
        }
        Assert.Equal("..!.....!.", told);
    }

    /// <summary>The computer's new man, or the player's own, is on his way: who played on meanwhile would meet another one than the server has.</summary>
    [Fact]
    public void Nobody_leaves_the_substitutions_while_the_server_decides()
    {
        Enter(GameStateType.Ready2Hit);
        Walk("key Escape\nseconds 0.5\ntap MatchPausePopupUI.OnPlayerChange\nseconds 0.5");
        Packet.Lock(PROTOCOL_TYPE_AX.R_MATCH_PLAYER_CHANGE);
        Walk("key Escape\nseconds 0.5");
        Assert.Equal(GameStateType.Pause, match.GetGameState());
        Packet.UnlockAllAX();
        Walk("key Escape\nseconds 0.5");
        Assert.Equal(GameStateType.Ready2Hit, match.GetGameState());
    }

    [Fact]
    public void A_pitch_goes_where_it_is_aimed_and_stands_still_in_a_time_out()
    {
        Enter(GameStateType.Ready2Hit);
        var pitcher = screens.uiPitcher!;
        Assert.True(pitcher.isActive);
        Assert.False(screens.uiBatter!.isActive);

        // The arrows move the aim, and it stays there.
        Keys.Press(Key.Left);
        host.Step(12);
        Keys.Release(Key.Left);
        host.Step(2);
        var aim = pitcher.pitchThrowPointUI!.pitchingPosition;
        // He looks towards the plate: first base is at his left.
        Assert.InRange(aim.X, 0.05f, 0.6f);
        Assert.Equal(MatchUtility.strikeZoneCenter.Y, aim.Y, 0.02f);
        // What is aimed at is where the camera sees it.
        Assert.True(Vector2.Distance(GameUtil.GameWorldToScreen(aim), GameUtil.GameWorldToScreen(MatchUtility.strikeZoneCenter)) > 10);

        Keys.Press(Key.Space);
        host.Step(20);
        Assert.Equal(GameStateType.ThrowRelease, match.GetGameState());
        // The speed goes after the slider, and rests where that does.
        pitcher.Object.GetBelow<Slider>()!.Value = 0.45f;
        host.Step(15);
        Assert.Equal(0.45f, pitcher.pitcherControlUI!.uiVelocity.totalValue);
        float needle = pitcher.pitcherGaugeUI!.indicatorValue;
        Assert.InRange(needle, 0.01f, 0.99f);

        // Time: nothing moves, and letting go throws nothing.
        AppScene.scene!.OnBack();
        host.Step(30);
        Keys.Release(Key.Space);
        host.Step(30);
        Assert.Equal(GameStateType.ThrowRelease, match.GetGameState());
        Assert.Equal(needle, pitcher.pitcherGaugeUI.indicatorValue, 0.03f);
        Assert.True(AppMaster.OnBack());
        Assert.False(match.pause);

        // The gauge's end throws by itself.
        Enter(GameStateType.Throw);
        Assert.True(Vector2.Distance(match.gameInfo.pitchPos, new Vector2(aim.X, aim.Y)) < 1, "the pitch has nothing to do with the aim");
    }

    /// <summary>The keys once began in the middle again.</summary>
    [Fact]
    public void Keys_go_on_aiming_where_the_finger_has_left_it()
    {
        Enter(GameStateType.Ready2Hit);
        host.Step(5);
        var (low, high) = screens.uiPitcher!.joystickUI!.rectTransform.Pixels;
        var finger = (low + high) / 2;
        foreach (var phase in new[] { TouchPhase.Began, TouchPhase.Moved, TouchPhase.Ended })
        {
            Touches.Set(new Touch(0, phase, finger));
            host.Step(2);
            finger.X = (low.X + 3 * high.X) / 4;
        }
        Touches.Set();
        var aim = screens.uiPitcher.pitchThrowPointUI!.pitchingPosition;
        Assert.True(MathF.Abs(aim.X) > 0.05f);
        Keys.Press(Key.Up);
        host.Step(6);
        Keys.Release(Key.Up);
        host.Step(2);
        var then = screens.uiPitcher.pitchThrowPointUI.pitchingPosition;
        Assert.Equal(aim.X, then.X, 0.02f);
        Assert.True(then.Y > aim.Y + 0.02f);
    }

    /// <summary>After F11 the stick was once deaf until the next pitch, and an arrow key threw the guess far beside the plate.</summary>
    [Fact]
    public void In_a_window_of_another_size_aim_and_guess_still_follow_the_stick()
    {
        Enter(GameStateType.Ready2Hit);
        Steer(screens.uiPitcher!.joystickUI!, 2.7f, static () => GameUtil.GameWorldToScreen(screens.uiPitcher!.pitchThrowPointUI!.pitchingPosition));
        Play(static () => match.attackTeam.isMyTeam && match.GetGameState() == GameStateType.Ready2Hit, "the player's first batter");
        Steer(screens.uiBatter!.joystickUI!, 1, static () => new(screens.uiBatter!.predictionUI!.Object.Position.X, screens.uiBatter.predictionUI.Object.Position.Y));

        void Steer(JoyStickUI stick, float size, Func<Vector2> aim)
        {
            Screen.Size = Screen.Reference * size;
            host.Step(2);
            var (low, high) = stick.rectTransform.Pixels;
            var finger = (low + high) / 2;
            foreach (var phase in new[] { TouchPhase.Began, TouchPhase.Moved })
            {
                Touches.Set(new Touch(0, phase, finger));
                host.Step(2);
                finger.X = (low.X + 3 * high.X) / 4;
            }
            Touches.Set();
            var way = (aim() - GameUtil.GameWorldToScreen(MatchUtility.strikeZoneCenter)) / size;
            Assert.InRange(way.X, 10, 100);
            Assert.Equal(0, way.Y, 1f);
        }
    }

    /// <summary>They once showed the same way for every pitch.</summary>
    [Fact]
    public void Arrows_at_the_aim_show_which_way_the_chosen_pitch_breaks()
    {
        Enter(GameStateType.Ready2Hit);
        var arrows = screens.uiPitcher!.pitchThrowPointUI!.Object.Find("rct_pitchPoint")!;
        var seen = new List<(BallKind, float)>();
        for (int slot = 0; match.defenseTeam.pitcher!.playerAttribute.GetPitch((PitchType)slot, false) is { isValid: true } pitch; slot++)
        {
            Keys.Press(Key.D1 + slot);
            host.Step();
            Keys.Release(Key.D1 + slot);
            host.Step(2);
            seen.Add((PlayerDefinePitchTBL.GetData(pitch.pitchTID)!.ballKind, MathF.Round(arrows.LocalEuler.Z)));
        }
        // A fastball rises, and what a right-hander cuts goes to his left.
        Assert.Equal([(BallKind._4FB, 0), (BallKind._K_CRV, 135), (BallKind._CHU, 180), (BallKind._CUT, 90)], seen);
    }

    /// <summary>In some views the plate lies far to the left, and the gauge with it.</summary>
    [Fact]
    public void No_view_hides_the_gauge_behind_the_score()
    {
        Enter(GameStateType.Ready2Hit);
        var pitcher = screens.uiPitcher!;
        var places = new HashSet<Vector3>();
        for (int view = 0; view < 4; view++)
        {
            pitcher.pitcherControlUI!.OnCameraChange();
            host.Step(120);
            pitcher.OnSetGaugePosition();
            places.Add(pitcher.strikeZoneUI!.Object.Position);
            Assert.True(pitcher.pitcherGaugeUI!.rectTransform.Pixels.Low.X >= screens.uiActionPlay!.scoreBoardUI!.rectTransform.Pixels.High.X);
        }
        Assert.Equal(4, places.Count);
    }

    [Fact]
    public void After_a_walk_the_guess_does_not_hang_over_the_batter()
    {
        // Who never swings is walked soon.
        var hand = new PlayingHand(host, new(PlayingHand.Kind.Idle));
        host.Loop.ReadInput += hand.Move;
        Wait(static () => match.attackTeam.isMyTeam && match.gameInfo.hitResult == Vell.Mechanism.HitResult.Balls && match.GetGameState() == GameStateType.ThrowEnd, "a walk", 3600);
        host.Loop.ReadInput -= hand.Move;
        Assert.False(screens.uiBatter!.predictionUI!.isActive);
    }

    /// <summary>He was once back behind the plate from one moment to the next.</summary>
    [Fact]
    public void A_catcher_who_runs_after_a_foul_comes_back_while_one_sees_the_batter()
    {
        Play(static () => match is { attackTeam.isControl: true, gameInfo.isSwing: false } && match.GetGameState() == GameStateType.Throw
            && match.ballMgr.pitchTiming > match.gameInfo.ballReachTime - GameGlobal.Inst.swingHitTiming - 0.02f, "a pitch that nobody swings at");
        const float speed = 15, up = 30, side = 70;
        match.gameInterface.OnHit(new HitInfo { active = true, hitPos = new(0, 0.8f, 0.3f), LHValue = up, LRValue = side, hitForce = BallPhysicsUtil.RevertForce(speed * BallPhysicsUtil.cfBallMass) });
        float away = 0;
        var (shot, place) = (GameCamera.Inst.cameraType, Catcher());
        Wait(() =>
        {
            if (GameCamera.Inst.cameraType == shot) Assert.InRange(Vector3.Distance(place, Catcher()), 0, 1);
            (shot, place) = (GameCamera.Inst.cameraType, Catcher());
            away = Math.Max(away, place.Length());
            return match.GetGameState() == GameStateType.Ready2Hit;
        }, "the next pitch");
        Assert.True(away > 4, $"he only went {away} m");

        static Vector3 Catcher() => Vell.Mechanism.Utility.GetActorPos(E_PLAYER_POSITION.ePP_C);
    }

    /// <summary>Escape while a pitch is on its way, and while a hit is: everything stays where it is until Escape comes again.</summary>
    [Fact]
    public void A_time_out_holds_the_ball_in_the_air()
    {
        static BallBody? ball() => BallBody.Shown;
        foreach (var state in new[] { GameStateType.Throw, GameStateType.Control })
        {
            Play(() => match.GetGameState() == state && ball()?.Object.Position.Y > (state == GameStateType.Throw ? 0.5f : 3), $"a ball in the air, {state}");
            Press(Key.Escape);
            Assert.True(match.pause);
            var before = Places();
            host.Step(120);
            Assert.Equal(before, Places());
            Press(Key.Escape);
            Assert.False(match.pause);
            host.Step(6);
            // The ball flies on from there, and so do the men who run.
            var after = Places();
            Assert.InRange(Vector3.Distance(before[0], after[0]), 0.1f, 8);
            Assert.NotEqual(before[1..], after[1..]);
        }

        void Press(Key key)
        {
            Keys.Press(key);
            host.Step(2);
            Keys.Release(key);
            host.Step(2);
        }

        static Vector3[] Places() => [ball()!.Object.Position, .. Enumerable.Range((int)E_PLAYER_POSITION.ePP_P, (int)E_PLAYER_POSITION.ePP_RUNNER_3B)
            .Select(static role => Vell.Mechanism.Instance.GetActor((E_PLAYER_POSITION)role)?.model?.GetFootStepPos() ?? default)];
    }

    /// <summary>A tap throws as well, so nothing but words says that there is more to it.</summary>
    [Fact]
    public void Who_only_taps_Pitch_is_told_to_hold_it_until_he_has_done_so()
    {
        var gauge = screens.uiPitcher!.pitcherGaugeUI!;
        Assert.True(IsToldAfter(PitchRelease.Normal));
        Assert.False(IsToldAfter(PitchRelease.Good));
        Assert.False(IsToldAfter(PitchRelease.Normal));

        bool IsToldAfter(PitchRelease release)
        {
            Play(static () => match.GetGameState() == GameStateType.Ready2Hit && screens.uiPitcher!.isActive, "the next pitch");
            Keys.Press(Key.Space);
            Wait(() => gauge.isActive && gauge.pitchRelease == release, "the needle", 5);
            Keys.Release(Key.Space);
            Wait(static () => match.GetGameState() > GameStateType.ThrowRelease, "the throw", 5);
            return gauge.Object.Find("hold")!.Shown;
        }
    }

    /// <summary>A fielder keeps the ball until he is told where to throw. Nobody knows that at his first ground ball.</summary>
    [Fact]
    public void A_new_player_is_told_to_throw_and_why_a_late_throw_was_in_vain()
    {
        var lesson = screens.uiDefender!.lessonUI!;
        Ground();
        Wait(() => lesson.isSpeaking, "the coach");
        Assert.True(match.pause);
        Press(lesson, "OnClickWords");
        Press(screens.uiDefender.defenderCtrlUI!, "OnRelay");
        Wait(() => Vell.Mechanism.Instance.INFO_CONTAINER.outCount == 1, "the out at first", 10);

        Ground();
        var late = lesson.Object.Find("late")!;
        Wait(() => late.Shown, "the reason why he is safe", 20);
        Assert.False(lesson.isSpeaking);
        Assert.Equal(1, Vell.Mechanism.Instance.INFO_CONTAINER.outCount);
        Wait(() => !late.Shown, "the next batter", 10);
    }

    /// <summary>He once stood there with the ball while a run came in: the command that had brought it to him meant him.</summary>
    [Fact]
    public void The_relay_man_throws_on_by_the_same_command()
    {
        var director = Vell.Mechanism.Instance.DEFENSE_MANAGER;
        // A little farther, and he would be on third.
        Hit(47.5f, 17, -14);
        BringIn();
        // From second base he tries to score.
        Hit(40, 15, 6);
        BringIn();
        Wait(() => director.GetDPlayer(director.BallHavePlayer) is { isInfielder: true } && DefenderControlUI.isAsked, "the relay man's question", 10);
        Press(screens.uiDefender!.defenderCtrlUI!, "OnRelay");
        Wait(() => director.THROW_MANAGER is { IsUnderWay: true, Info.TargetBase: MBaseType.BaseH }, "his throw home", 3);

        void BringIn()
        {
            Wait(() => director.GetDPlayer(director.BallHavePlayer) is { isInfielder: false }, "an outfielder with the ball", 15);
            Press(screens.uiDefender!.defenderCtrlUI!, "OnRelay");
        }
    }

    /// <summary>The first baseman once stood there with the ball, and no button was for him.</summary>
    [Fact]
    public void A_thief_who_sets_off_on_a_pick_off_can_be_thrown_out()
    {
        Enter(GameStateType.Ready2Hit);
        match.gameInterface.OnIBBThrow();
        Enter(GameStateType.TurnEnd);
        Enter(GameStateType.Ready2Hit);
        match.gameInterface.OnSteal(E_PLAYER_POSITION.ePP_RUNNER_1B, true);
        match.gameInterface.OnHold(BaseType.Base_1);
        Enter(GameStateType.Control);
        var director = Vell.Mechanism.Instance.DEFENSE_MANAGER;
        Wait(() => director.BallHavePlayer == E_PLAYER_POSITION.ePP_1B, "the first baseman with the ball", 5);
        Keys.Press(Key.Space);
        host.Step(2);
        Keys.Release(Key.Space);
        Wait(() => director.THROW_MANAGER is { IsUnderWay: true, Info.TargetBase: MBaseType.Base2 }, "his throw to second", 1);
    }

    /// <summary>A runner stops at his base unless he is sent on. Nobody knows that at his first hit.</summary>
    [Fact]
    public void A_new_player_is_told_to_send_his_runners_and_when_he_has_missed_it()
    {
        Play(static () => match.attackTeam.isMyTeam && match.GetGameState() == GameStateType.Ready2Hit, "the player's first batter");
        var lesson = screens.uiRunner!.lessonUI!;
        var late = lesson.Object.Find("late")!;
        static RunnerAI? batter() => Vell.Mechanism.Instance.OFFENSE_MANAGER.GetRunner(0);

        Gap();
        Wait(() => lesson.isSpeaking, "the coach", 10);
        Assert.True(match.pause);
        Press(screens.uiRunner.runCtrlUI!, "OnAdvanceAll");
        Assert.False(match.pause);
        // He goes at once: a chance that she speaks of can't be gone when he gets there.
        Assert.Equal(MBaseType.Base2, batter()!.reserveBase);
        // On second he may hear that third was to be had.
        Assert.False(late.Shown);

        Gap();
        Wait(() => late.Shown, "word that he would have got further", 20);
        Assert.Equal(MBaseType.Base1, batter()!.targetBase);
        Assert.False(lesson.isSpeaking);
        Wait(() => !late.Shown, "the next batter", 20);
    }

    /// <summary>Where a fielder had the ball before the view of the play began, the match once stood still for a lesson that nobody saw.</summary>
    [Fact]
    public void Who_leaves_throwing_to_the_computer_has_no_lesson_in_it()
    {
        GameSetting.isPlayOptionAutoDefense = true;
        Ground();
        var field = Vell.Mechanism.Instance.DEFENSE_MANAGER;
        Wait(() => field.BallHavePlayer == E_PLAYER_POSITION.ePP_SS, "the shortstop with the ball", 10);
        // As if he didn't know yet where to throw it.
        field.THROW_MANAGER.Reset();
        Assert.True(DefenderControlUI.isAsked);
        screens.uiDefender!.OnEnter(GameStateType.Control);
        Assert.False(match.pause);
        GameSetting.isPlayOptionAutoDefense = false;
        screens.uiDefender.OnEnter(GameStateType.Control);
        Assert.True(match.pause);
    }

    /// <summary>A pitch that is hit to the shortstop.</summary>
    void Ground() => Hit(32, -6, -14);

    /// <summary>A pitch that is hit between the outfielders.</summary>
    void Gap() => Hit(46, 15, -14);

    /// <summary>Metres a second, degrees up, degrees towards first base.</summary>
    void Hit(float speed, float up, float aside)
    {
        Enter(GameStateType.Ready2Hit);
        Keys.Press(Key.Space);
        host.Step(20);
        Keys.Release(Key.Space);
        Enter(GameStateType.Throw);
        match.gameInfo.SetHitByPitch(false);
        while (match.ballMgr.pitchTiming < match.gameInfo.ballReachTime - GameGlobal.Inst.swingHitTiming - 0.01f)
        {
            match.gameAct.batting.aiSwing = match.gameAct.batting.aiBunt = false;
            host.Step();
        }
        match.gameInterface.OnHit(new HitInfo { active = true, hitPos = BallYard.Contact, LHValue = up, LRValue = aside, hitForce = BallPhysicsUtil.RevertForce(speed * BallPhysicsUtil.cfBallMass) });
    }

    [Fact]
    public void A_pitch_that_gets_away_with_empty_bases_asks_for_no_orders()
    {
        Vell.Mechanism.Instance.OPTION.SetFlag(Vell.Mechanism.Option.Flag.Always_Catcher_Block_Fail);
        // Who never lets go in time throws many into the dirt.
        var hand = new PlayingHand(host, new(PlayingHand.Kind.Idle));
        host.Loop.ReadInput += hand.Move;
        Wait(static () => match.GetGameState() == GameStateType.Control && match.gameInfo is { isWildPitch: true, hitResult: not Vell.Mechanism.HitResult.NotOut } && AIFunc.IsEmptyRunner(), "a pitch in the dirt", 3600);
        host.Loop.ReadInput -= hand.Move;
        Touches.Set();
        var fielders = screens.uiDefender!;
        Assert.False(fielders.defenderCtrlUI!.isActive);
        Assert.False(fielders.minimapUI!.isActive);
    }

    /// <summary>The catcher once ran after a wild pitch and threw to first, while the man from second took third.</summary>
    [Fact]
    public void A_pitch_that_gets_away_is_thrown_ahead_of_the_runner()
    {
        Vell.Mechanism.Instance.OPTION.SetFlag(Vell.Mechanism.Option.Flag.Always_Catcher_Block_Fail);
        var hand = new PlayingHand(host, new(PlayingHand.Kind.Idle));
        host.Loop.ReadInput += hand.Move;
        Wait(static () =>
        {
            if (match.GetGameState() == GameStateType.Ready2Hit && AIFunc.IsEmptyRunner())
            {
                match.playerMgr.CreateRunner(E_PLAYER_POSITION.ePP_RUNNER_2B, match.attackTeam.batters[(match.attackTeam.curBattingOrder + 8) % 9]!.cardTID);
                match.SetGameState(GameStateType.Ready2Hit, true);
            }
            return match.GetGameState() == GameStateType.Control && match.gameInfo is { isWildPitch: true, hitResult: not Vell.Mechanism.HitResult.NotOut }
                && match.defenseTeam.isMyTeam && AIFunc.GetBaseAheadRunner(MBaseType.Base3, false) is { isBaseReach: false };
        }, "a wild pitch with a man on his way to third", 3600);
        host.Loop.ReadInput -= hand.Move;
        Touches.Set();
        Press(screens.uiDefender!.defenderCtrlUI!, "OnRelay");
        Assert.Equal(MBaseType.Base3, Vell.Mechanism.Instance.DEFENSE_MANAGER.USER_CONTROL_MANAGER.ReservedBase);
    }

    [Fact]
    public void The_player_bats_when_the_sides_have_changed()
    {
        Play(static () => match.gameInfo.inningType == InningType.Bottom && match.GetGameState() == GameStateType.Ready2Hit, "the bottom half");
        var batter = screens.uiBatter!;
        Assert.True(batter.isActive);
        Assert.False(screens.uiPitcher!.isActive);

        // The guess goes with the arrows and is what the match hears of.
        Keys.Press(Key.Up);
        host.Step(12);
        Keys.Release(Key.Up);
        Keys.Press(Key.Space);
        host.Step();
        Keys.Release(Key.Space);
        Assert.True(match.GetGameState() >= GameStateType.ThrowWait);
        Assert.True(Match.Instance.MatchInfo.predictionPos.Y > MatchUtility.strikeZoneCenter.Y + 0.05f);

        Enter(GameStateType.Throw);
        // The box goes to where the ball will be over the plate.
        Assert.True(Vector2.Distance(Match.Instance.MatchInfo.autoTrackingPos, match.ballMgr.splineZeroPos) < 0.02f);
        Keys.Press(Key.Space);
        host.Step();
        Assert.True(match.gameInfo.isSwing);
    }

    /// <summary>The game hears of a press when the next picture begins, and the ball has come nearer by then, and lower.</summary>
    [Fact]
    public void A_swing_meets_the_ball_as_well_on_a_slow_machine()
    {
        Play(static () => match.gameInfo.inningType == InningType.Bottom && match.GetGameState() == GameStateType.Ready2Hit, "the bottom half");
        var (quick, slow) = (Swing(0), Swing(4));
        Assert.Equal(quick.Timing, slow.Timing, 0.02f);
        Assert.Equal(quick.Aim, slow.Aim, 0.01f);

        (float Timing, float Aim) Swing(int late)
        {
            Await(Key.Up, 20);
            float pressed = match.ballMgr.pitchTiming;
            host.Step(late);
            Touches.SincePress = (match.ballMgr.pitchTiming - pressed) / Time.Scale;
            Keys.Press(Key.Space);
            host.Step();
            Keys.Release(Key.Space);
            Touches.SincePress = 0;
            Assert.True(match.gameInfo.isSwing);
            var result = (match.gameInfo.hitTiming, Match.Instance.MatchInfo.predictionPos.Y);
            Enter(GameStateType.Ready2Hit);
            return result;
        }
    }

    /// <summary>The same pitch each time, so many ticks after it was thrown.</summary>
    void Await(Key guess, int ticks)
    {
        match.gameInfo.SetStrikeCount(0);
        match.gameInfo.SetBallCount(0);
        Chance.Match.Begin(3);
        match.SetGameState(GameStateType.Ready2Hit, true);
        host.Step();
        Keys.Press(guess);
        host.Step(12);
        Keys.Release(guess);
        Keys.Press(Key.Space);
        host.Step();
        Keys.Release(Key.Space);
        Enter(GameStateType.Throw);
        host.Step(ticks);
    }

    /// <summary>He is ready and never swings, so the last out is a strikeout, and the last look is at the batter instead of the pitcher.</summary>
    [Fact]
    public void The_pitcher_walks_off_on_the_ground_when_the_player_has_struck_out()
    {
        Play(static () => match.attackTeam.isMyTeam && match.GetGameState() == GameStateType.Ready2Hit, "the player's first batter");
        while (match.GetGameState() != GameStateType.ChangeInning)
        {
            Keys.Press(Key.Space);
            host.Step();
            Keys.Release(Key.Space);
            Wait(static () => match.GetGameState() is GameStateType.Ready2Hit or GameStateType.ChangeInning, "the next pitch");
        }
        host.Step(60);
        Assert.Equal(GameStateType.ChangeInning, match.GetGameState());
        float hips = Vell.Mechanism.Instance.DEFENSE_MANAGER.GetDPlayer(E_PLAYER_POSITION.ePP_P)!.FootStepPosY.Y;
        Assert.InRange(hips, 0.5f, 1.5f);
    }

    [Fact]
    public void Substitutes_stand_where_they_were_sent()
    {
        Play(static () => match.GetGameState() == GameStateType.Ready2Hit && match.defenseTeam.pitcher!.recorder!.GetRecord(PitcherRecord.Type.OpponentBat) > 0, "a second batter");
        match.gameInterface.OnChangePlayer();
        Assert.Equal(GameStateType.Pause, match.GetGameState());
        var manager = match.gameAct.change.manager;
        int relief = manager.subPitchers[0].cardTID, left = manager.subBatters[0].cardTID, right = manager.subBatters[1].cardTID;
        Assert.True(manager.Change(relief, manager.mainPlayers![0].cardTID));
        Assert.True(manager.Change(left, manager.mainPlayers[6].cardTID));
        Assert.True(manager.Change(right, manager.mainPlayers[8].cardTID));
        Assert.True(manager.ChangeComplete(out var changes));
        match.gameInterface.OnPlayerChange(changes);
        Enter(GameStateType.Ready2Hit);

        Assert.Equal(relief, match.defenseTeam.pitcher!.cardTID);
        Assert.Equal(left, match.defenseTeam.GetDefender(PlayerPosition.LF)!.cardTID);
        Assert.Equal(right, match.defenseTeam.GetDefender(PlayerPosition.RF)!.cardTID);
        Assert.Equal(relief, Match.Instance.GetPlayer(E_PLAYER_POSITION.ePP_P)!.cardTID);
        Assert.Equal(left, Match.Instance.GetPlayer(E_PLAYER_POSITION.ePP_LF)!.cardTID);

        // Whoever came from the bench is told to have played where he stood.
        match.gameInterface.OnChangePlayer();
        Assert.True(manager.Change(manager.subBatters[0].cardTID, left));
        Assert.True(manager.ChangeComplete(out changes));
        match.gameInterface.OnPlayerChange(changes);
        Enter(GameStateType.ChangePlayer);
        Assert.Equal("LF", screens.uiActionPlay!.changeInfoUI!.Object.Find("txtPosition")!.Get<Label>()!.Text);
    }

    [Fact]
    public void An_empty_seat_of_the_bench_takes_back_who_was_chosen()
    {
        Play(static () => match.attackTeam.isMyTeam && match.GetGameState() == GameStateType.Ready2Hit, "the player's first batter");
        match.gameInterface.OnChangePlayer();
        host.Step(30);
        var bench = screens.Object.GetAllBelow<GamePlayerChangeItemUI>(shownOnly: true).ToList();
        var seat = bench.Find(static item => item.cardTID == 0)!;
        Assert.True(IsDisabled(seat, "OnClickItem"));
        Press(bench.Find(static item => item.cardTID > 0), "OnClickItem");
        Assert.Single(bench, static item => item.Object.Find("go_Selected")!.Shown);
        Press(seat, "OnClickItem");
        Assert.DoesNotContain(bench, static item => item.Object.Find("go_Selected")!.Shown);
    }

    /// <summary>The lamp of the man behind once stayed lit, and he didn't go.</summary>
    [Fact]
    public void A_runner_who_is_to_stay_after_all_keeps_the_man_behind_him()
    {
        Play(static () => match.attackTeam.isMyTeam && match.GetGameState() == GameStateType.Ready2Hit, "the player's first batter");
        Vell.Mechanism.Instance.EVENT_MANAGER.OnEvent_Offense(Vell.Mechanism.OFFENSE_EVENT_TYPE.ClearRunner, -1);
        for (int i = 1; i <= 2; i++)
            match.playerMgr.CreateRunner(E_PLAYER_POSITION.ePP_BATTER + i, match.attackTeam.batters[(match.attackTeam.curBattingOrder + 9 - i) % 9]!.cardTID);
        match.SetGameState(GameStateType.Ready2Hit, true);
        match.watch.Renew();
        var buttons = screens.uiBatter!.controlButtonUI!;
        Press(buttons, "OnSteal1B");
        Assert.Equal((true, true), Lit());
        Press(buttons, "OnSteal2B");
        Assert.Equal((false, false), Lit());
        Assert.False(match.gameAct.steal.isSteal1Bto2B);

        (bool, bool) Lit() => (buttons.button_Steal1B!.toggle!.IsOn, buttons.button_Steal2B!.toggle!.IsOn);
    }

    [Fact]
    public void Who_only_watches_has_nobody_to_send_in()
    {
        Enter(GameStateType.Ready2Hit);
        var popup = screens.uiActionPlay!.pausePopupUI!;
        foreach (var side in new[] { ControlType.Player, ControlType.AI })
        {
            match.homeTeam.controlType = side;
            AppScene.scene!.OnBack();
            host.Step(30);
            Assert.Equal(side == ControlType.AI, IsDisabled(popup, "OnPlayerChange"));
            popup.Close();
        }
    }

    /// <summary>Further than ten metres from his base nobody takes an order: the screens keep it until then.</summary>
    [Fact]
    public void A_runner_who_is_sent_early_goes_on_at_his_base()
    {
        static RunnerAI? batter() => Vell.Mechanism.Instance.OFFENSE_MANAGER.GetRunner(0);
        Play(static () => match.attackTeam.isMyTeam && match.GetGameState() == GameStateType.Ready2Hit, "the player's first batter");
        Gap();
        var control = screens.uiRunner!.runCtrlUI!;
        Wait(() => control.isAsking, "a chance to get further", 10);
        Assert.True(Vector3.Distance(batter()!.GetFootStepPos(), Vell.Mechanism.Utility.GetBasePos(MBaseType.Base1)) > 12);
        Press(control, "OnAdvanceAll");
        Assert.Equal(MBaseType.Base1, batter()!.reserveBase);
        Wait(static () => batter() is { reserveBase: MBaseType.Base2 }, "him to be sent on", 10);
    }

    [Fact]
    public void The_batter_has_his_name_over_him()
    {
        Enter(GameStateType.Ready2Hit);
        host.Step(30);
        var card = Assert.Single(host.World.FindAll<NameCardUI>(), static card => card.Object.GetBelow<PlayerInfoHudUI>() is { Object.Shown: true });
        var feet = GameUtil.GameWorldToScreen(match.playerMgr.batter!.playerObject!.goPlayer!.Position);
        Assert.Equal(feet.X, card.Object.Position.X, 80f);
        Assert.True(card.Object.Position.Y > feet.Y);
    }

    /// <summary>The button blinks for who would get further. Whoever presses it then must not lose the man behind him.</summary>
    [Theory]
    [InlineData(36, 10, 4, 2, "a single to the center fielder")]
    [InlineData(34, 42, 5, 3, "a fly that is caught far out")]
    public void Following_the_blinking_brings_a_run_and_costs_no_out(float speed, float up, float aside, int from, string what)
    {
        Play(static () => match.attackTeam.isMyTeam && match.GetGameState() == GameStateType.Ready2Hit, "the player's first batter");
        Vell.Mechanism.Instance.EVENT_MANAGER.OnEvent_Offense(Vell.Mechanism.OFFENSE_EVENT_TYPE.ClearRunner, -1);
        match.playerMgr.CreateRunner(E_PLAYER_POSITION.ePP_BATTER + from, match.attackTeam.batters[(match.attackTeam.curBattingOrder + 8) % 9]!.cardTID);
        match.SetGameState(GameStateType.Ready2Hit, true);
        match.watch.Renew();
        Vell.Mechanism.Instance.OPTION.SetFlag(Vell.Mechanism.Option.Flag.Always_Safe_Catch);
        Vell.Mechanism.Instance.OPTION.SetFlag(Vell.Mechanism.Option.Flag.Disable_ThrowError);
        int runs = match.gameInfo.homeScore;
        Hit(speed, up, aside);
        var control = screens.uiRunner!.runCtrlUI!;
        bool asked = false;
        Wait(() =>
        {
            if (match.GetGameState() == GameStateType.Control && control.isAsking)
            {
                asked = true;
                Press(control, "OnAdvanceAll");
            }
            return match.GetGameState() == GameStateType.TurnEnd;
        }, "the end of the play", 30);
        Assert.True(asked, what);
        Assert.Equal(runs + 1, match.gameInfo.homeScore);
        Assert.Equal(from == 3 ? 1 : 0, match.gameInfo.outCount);
    }
}
