/*
 * Plays a running match through its screens and checks what the match makes of the input. The
 * constructor starts a season match with the home team as the player's own and waits for the
 * stadium intro. From there a test moves on with Enter, which waits for a state, or with Play,
 * which lets a PlayingHand work the controls until a condition holds. Keys and Touches are shared
 * and only take effect when the host steps, so a press, some steps and a release have to follow in
 * this order. Where a situation is hard to reach by playing, a test sets it up directly in the
 * match.
 */
using System.Numerics;
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Input;

namespace Ballclub.Tests;

/// <summary>A match as its player experiences it. Everything is done with fingers and keys on the controls of the screens.</summary>
public sealed class MatchControlTests : GameTest
{
    public MatchControlTests()
    {
        TestTables.Load();
        var match = DataLoader.BetweenClubs(3103, 3203)!;
        // The home team fields first. That is why the first Ready2Hit shows the pitcher's
        // controls, and why tests of batting have to wait for the bottom half.
        match.teamMgr.homeTeam!.myTeam = true;
        match.SetModule(PlayModuleType.SeasonSinglePlay);
        // The scene takes its match from GameData, so the match has to be complete and handed over
        // before the scene is loaded.
        GameData.SetMatchData(match);
        AppScene.Load(SceneType.GamePlayScene, force: true);
        Wait(static () => TheMatch.gameMgr?.GetGameState() == GameStateType.StadiumIntro, "the match to begin");
    }

    /// <summary>
    /// Both are looked up at each use and are only valid once the scene has created its match.
    /// </summary>
    static GameManager match => TheMatch.gameMgr!;
    static GamePlaySceneUI screens => ((GamePlayScene)AppScene.scene!).sceneUI!;

    /// <summary>
    /// Arguments are evaluated from left to right, so the message names the state in which the
    /// waiting ended, not the one in which it began.
    /// </summary>
    void Wait(Func<bool> until, string what, float seconds = 120) => Assert.True(host.StepUntil(until, seconds), $"waited in vain for {what}; the match is in {TheMatch.gameMgr?.GetGameState()}");

    void Enter(GameStateType state) => Wait(() => match.GetGameState() == state, state.ToString());

    void Play(Func<bool> until, string what, float seconds = 3600)
    {
        // The hand acts each time the loop reads input, until it is taken off again below. The
        // long limit leaves room for whole half innings.
        var hand = new PlayingHand(host);
        host.Loop.ReadInput += hand.Move;
        Wait(until, what, seconds);
        host.Loop.ReadInput -= hand.Move;
        // Lifts any finger that the hand still had on the screen, so that it doesn't disturb the
        // input of the test.
        Touches.Set();
    }

    [Fact]
    public void A_slow_connection_is_shown_until_it_is_fast_again()
    {
        Enter(GameStateType.Ready2Hit);
        var router = new GamePlaySceneProtocol();
        string told = "";
        // The box comes with the third slow report in a row and again with each further one. A
        // single fast report starts the count anew, so after the 100 it takes three more: "..!!!",
        // ".", "..!!".
        foreach (uint latency in (uint[])[3000, 3000, 3000, 3000, 3000, 100, 3000, 3000, 3000, 3000])
        {
            var body = new BodyWriter(new WireBuffer());
            body.Serialize(1u);
            body.Serialize(latency);
            router.OnRecvMessageAx(PROTOCOL_TYPE_AX.E_MATCH_LATENCY, new PacketRead(SERVER_TYPE.ASERVER, (ushort)PROTOCOL_TYPE_AX.E_MATCH_LATENCY, body.Written.ToArray()));
            bool isTold = MessageBoxUI.main is { isActive: true };
            told += isTold ? "!" : ".";
            // Closes the box before the next report, so that each "!" stands for a box that was
            // opened anew.
            if (isTold) Walk("see The connection is unstable.\ntap MessageBoxUI.OnOk\nseconds 0.5");
        }
        Assert.Equal("..!!!...!!", told);
    }

    /// <summary>
    /// The computer's substitution or the player's own is on its way to the server. If the player went on in the meantime, he
    /// would face another man than on the server.
    /// </summary>
    [Fact]
    public void The_substitutions_can_t_be_left_while_the_server_decides()
    {
        Enter(GameStateType.Ready2Hit);
        // The first Escape stops the match, and the button in the pause menu leads to the
        // substitutions.
        Walk("key Escape\nseconds 0.5\ntap MatchPausePopupUI.OnPlayerChange\nseconds 0.5");
        // The lock is what a request leaves behind while its answer is still on the way.
        Packet.Lock(PROTOCOL_TYPE_AX.R_MATCH_PLAYER_CHANGE);
        Walk("key Escape\nseconds 0.5");
        Assert.Equal(GameStateType.Pause, match.GetGameState());
        Packet.UnlockAllAX();
        // The same key that had no effect under the lock now leads back to the match.
        Walk("key Escape\nseconds 0.5");
        Assert.Equal(GameStateType.Ready2Hit, match.GetGameState());
    }

    [Fact]
    public void A_pitch_goes_where_it_is_aimed_and_stops_during_a_time_out()
    {
        Enter(GameStateType.Ready2Hit);
        var pitcher = screens.uiPitcher!;
        Assert.True(pitcher.isActive);
        Assert.False(screens.uiBatter!.isActive);

        // The arrow keys move the aim, and it stays there.
        Keys.Press(Key.Left);
        // The aim moves with each step while the key is down, so twelve steps take it clearly away
        // from the centre.
        host.Step(12);
        Keys.Release(Key.Left);
        host.Step(2);
        var aim = pitcher.pitchThrowPointUI!.pitchingPosition;
        // The camera looks towards the plate, so first base is on the left.
        Assert.InRange(aim.X, 0.05f, 0.6f);
        // The left arrow must not change the height.
        Assert.Equal(MatchUtility.strikeZoneCenter.Y, aim.Y, 0.02f);
        // The aim has to be in the right place on the screen too.
        Assert.True(Vector2.Distance(GameUtil.GameWorldToScreen(aim), GameUtil.GameWorldToScreen(MatchUtility.strikeZoneCenter)) > 10);

        Keys.Press(Key.Space);
        host.Step(20);
        Assert.Equal(GameStateType.ThrowRelease, match.GetGameState());
        // While the key is down, the gauge keeps moving until the ball is thrown.
        pitcher.Object.GetBelow<Slider>()!.Value = 0.45f;
        host.Step(15);
        // The slider's 0.45 isn't taken over as it stands: the total settles near 0.4.
        Assert.Equal(0.4f, pitcher.pitcherControlUI!.uiVelocity.totalValue, 0.02f);
        float needle = pitcher.pitcherGaugeUI!.indicatorValue;
        // The needle has to be on its way, neither at the start nor at the end. Otherwise its
        // standing still later would prove nothing.
        Assert.InRange(needle, 0.01f, 0.99f);

        // During a time-out nothing moves, and releasing the key throws no pitch.
        AppScene.scene!.OnBack();
        // Long enough for a needle that went on to leave the tolerance of 0.03 below.
        host.Step(30);
        Keys.Release(Key.Space);
        host.Step(30);
        Assert.Equal(GameStateType.ThrowRelease, match.GetGameState());
        Assert.Equal(needle, pitcher.pitcherGaugeUI.indicatorValue, 0.03f);
        // Going back a second time ends the time-out.
        Assert.True(AppMaster.OnBack());
        Assert.False(match.pause);

        // At the end of the gauge, the pitch is thrown automatically.
        Enter(GameStateType.Throw);
        Assert.True(Vector2.Distance(match.gameInfo.pitchPos, new Vector2(aim.X, aim.Y)) < 1, "the pitch has nothing to do with the aim");
    }

    /// <summary>The keys used to start again in the middle.</summary>
    [Fact]
    public void Keys_continue_from_the_aim_that_was_set_with_a_finger()
    {
        Enter(GameStateType.Ready2Hit);
        host.Step(5);
        // The two opposite corners of the stick on the screen, in pixels.
        var (low, high) = screens.uiPitcher!.joystickUI!.rectTransform.Pixels;
        var finger = (low + high) / 2;
        foreach (var phase in new[] { TouchPhase.Began, TouchPhase.Moved, TouchPhase.Ended })
        {
            Touches.Set(new Touch(0, phase, finger));
            host.Step(2);
            // The finger begins at the centre and then lies at three quarters of the width. With
            // edges at 100 and 300, that is 200 and then 250, a push to the right without any
            // height.
            finger.X = (low.X + 3 * high.X) / 4;
        }
        Touches.Set();
        var aim = screens.uiPitcher.pitchThrowPointUI!.pitchingPosition;
        // Makes sure that the finger did move the aim. From the centre, the comparison below would
        // say nothing.
        Assert.True(MathF.Abs(aim.X) > 0.05f);
        Keys.Press(Key.Up);
        host.Step(6);
        Keys.Release(Key.Up);
        host.Step(2);
        var then = screens.uiPitcher.pitchThrowPointUI.pitchingPosition;
        // Up may only change the height. If the keys began from the centre again, X would fall
        // back.
        Assert.Equal(aim.X, then.X, 0.02f);
        Assert.True(then.Y > aim.Y + 0.02f);
    }

    /// <summary>
    /// After a change of the window's size, the stick used to have no effect until the next pitch, and an arrow key moved the
    /// guess far away from the plate.
    /// </summary>
    [Fact]
    public void Aim_and_guess_follow_the_stick_even_after_the_window_was_resized()
    {
        Enter(GameStateType.Ready2Hit);
        Steer(screens.uiPitcher!.joystickUI!, 2.7f, static () => GameUtil.GameWorldToScreen(screens.uiPitcher!.pitchThrowPointUI!.pitchingPosition));
        Play(static () => match.attackTeam.isMyTeam && match.GetGameState() == GameStateType.Ready2Hit, "the player's first batter");
        // Size 1 is a change as well, because the first call left the window at 2.7.
        Steer(screens.uiBatter!.joystickUI!, 1, static () => new(screens.uiBatter!.predictionUI!.Object.Position.X, screens.uiBatter.predictionUI.Object.Position.Y));

        // Pushes the stick to the right and compares the aim with the centre of the strike zone on
        // the screen. Dividing by size lets the same limits serve for both windows: 135 pixels at
        // 2.7 count as 50.
        void Steer(JoyStickUI stick, float size, Func<Vector2> aim)
        {
            Screen.Size = Screen.Reference * size;
            // The stick gets its new place during these steps, so its corners are read only
            // afterwards.
            host.Step(2);
            var (low, high) = stick.rectTransform.Pixels;
            var finger = (low + high) / 2;
            foreach (var phase in new[] { TouchPhase.Began, TouchPhase.Moved })
            {
                Touches.Set(new Touch(0, phase, finger));
                host.Step(2);
                finger.X = (low.X + 3 * high.X) / 4;
            }
            // The finger disappears without an Ended phase, and the aim has to stay where it was
            // all the same.
            Touches.Set();
            var way = (aim() - GameUtil.GameWorldToScreen(MatchUtility.strikeZoneCenter)) / size;
            Assert.InRange(way.X, 10, 100);
            Assert.Equal(0, way.Y, 1f);
        }
    }

    /// <summary>The arrows used to show the same direction for every pitch.</summary>
    [Fact]
    public void Arrows_at_the_aim_show_which_way_the_chosen_pitch_breaks()
    {
        Enter(GameStateType.Ready2Hit);
        var arrows = screens.uiPitcher!.pitchThrowPointUI!.Object.Find("rct_pitchPoint")!;
        var seen = new List<(BallKind, float)>();
        // Goes through the pitcher's slots until one holds no valid pitch. Slot 0 is on key 1,
        // slot 1 on key 2, and so on.
        for (int slot = 0; match.defenseTeam.pitcher!.playerAttribute.GetPitch((PitchType)slot, false) is { isValid: true } pitch; slot++)
        {
            Keys.Press(Key.D1 + slot);
            host.Step();
            Keys.Release(Key.D1 + slot);
            host.Step(2);
            // The angle is rounded to whole degrees so that it can be compared exactly: 0 points
            // up and 180 down.
            seen.Add((PlayerDefinePitchTBL.GetData(pitch.pitchTID)!.ballKind, MathF.Round(arrows.LocalEuler.Z)));
        }
        // A fastball seems to rise, and a right-hander's cutter breaks to his left.
        Assert.Equal([(BallKind._4FB, 0), (BallKind._K_CRV, 135), (BallKind._CHU, 180), (BallKind._CUT, 90)], seen);
    }

    [Theory]
    [InlineData(Vell.Mechanism.HitResult.StrikeOut)]
    [InlineData(Vell.Mechanism.HitResult.Balls)]
    public void After_a_strikeout_or_a_walk_the_guess_is_no_longer_visible(Vell.Mechanism.HitResult result)
    {
        // Play would bring a hand of the usual kind. This test needs an idle one, so it attaches
        // and removes its own.
        var hand = new PlayingHand(host, new(PlayingHand.Kind.Idle));
        host.Loop.ReadInput += hand.Move;
        // Stops in the very state in which the result is known, before the match goes on to the
        // next pitch or batter.
        Wait(() => match.attackTeam.isMyTeam && match.gameInfo.hitResult == result && match.GetGameState() == GameStateType.ThrowEnd, $"{result}", 3600);
        host.Loop.ReadInput -= hand.Move;
        Assert.False(screens.uiBatter!.predictionUI!.isActive);
    }

    /// <summary>
    /// Presses Escape while a pitch and while a hit is in the air. Everything has to stay in its place until Escape is pressed again.
    /// </summary>
    [Fact]
    public void A_time_out_holds_the_ball_in_the_air()
    {
        // Asked for anew at each use, since the ball on show may be another one later, or none.
        static BallBody? ball() => BallBody.Shown;
        foreach (var state in new[] { GameStateType.Throw, GameStateType.Control })
        {
            // The ball has to be high enough to be still in flight when Escape arrives. Without a
            // ball, the comparison with null is false and the match plays on.
            Play(() => match.GetGameState() == state && ball()?.Object.Position.Y > (state == GameStateType.Throw ? 0.5f : 3), $"a ball in the air, {state}");
            Press(Key.Escape);
            Assert.True(match.pause);
            var before = Places();
            host.Step(120);
            // Compares the ball and all the players at once, without any tolerance.
            Assert.Equal(before, Places());
            Press(Key.Escape);
            Assert.False(match.pause);
            host.Step(6);
            // The ball and the runners continue from there.
            var after = Places();
            // The lower limit proves that the ball flies again, the upper one that it didn't jump
            // ahead by the time of the pause.
            Assert.InRange(Vector3.Distance(before[0], after[0]), 0.1f, 8);
            // It is enough that one of the men has moved.
            Assert.NotEqual(before[1..], after[1..]);
        }

        // Within this test it hides the Press for controls. The steps after the press and after
        // the release let the match see both.
        void Press(Key key)
        {
            Keys.Press(key);
            host.Step(2);
            Keys.Release(key);
            host.Step(2);
        }

        // The ball comes first, then every role from the pitcher to the runner on third. A role
        // without a man gives the zero vector, so the places in the list stay the same.
        static Vector3[] Places() => [ball()!.Object.Position, .. Enumerable.Range((int)E_PLAYER_POSITION.ePP_P, (int)E_PLAYER_POSITION.ePP_RUNNER_3B)
            .Select(static role => Engine.GetActor((E_PLAYER_POSITION)role)?.model?.GetFootStepPos() ?? default)];
    }

    [Fact]
    public void A_ground_ball_goes_to_first_when_the_player_says_so()
    {
        // A ball at 32 metres per second, 6 degrees downwards and 14 degrees away from first base,
        // towards the side of third.
        Hit(32, -6, -14);
        Enter(GameStateType.Control);
        Press(screens.uiDefender!.defenderCtrlUI!, "OnRelay");
        // The short limit leaves no time for an out in a later play.
        Wait(() => Engine.INFO_CONTAINER.outCount == 1, "the out at first", 10);
    }

    [Fact]
    public void A_batter_goes_on_to_second_when_the_player_sends_him()
    {
        Play(static () => match.attackTeam.isMyTeam && match.GetGameState() == GameStateType.Ready2Hit, "the player's first batter");
        // Runner 0 is the batter himself. The engine is asked each time.
        static RunnerAI? batter() => Engine.OFFENSE_MANAGER.GetRunner(0);
        Hit(46, 15, -14);
        // The order has to come while he is still on his way, less than 8 metres from first base.
        Wait(static () => match.GetGameState() == GameStateType.Control && Vector3.Distance(batter()!.GetFootStepPos(), Vell.Mechanism.Utility.GetBasePos(MBaseType.Base1)) < 8, "him near first", 10);
        Press(screens.uiRunner!.runCtrlUI!, "OnAdvanceAll");
        // Only the order is checked, not whether he reaches second base.
        Assert.Equal(MBaseType.Base2, batter()!.reserveBase);
    }

    /// <summary>In metres per second, degrees upwards, and degrees towards first base.</summary>
    void Hit(float speed, float up, float aside)
    {
        // Works for both sides. If the player pitches, holding Space and letting it go throws the
        // ball; if he bats, it says that he is ready.
        Enter(GameStateType.Ready2Hit);
        Keys.Press(Key.Space);
        host.Step(20);
        Keys.Release(Key.Space);
        Enter(GameStateType.Throw);
        // A pitch that hits the batter would end the play before the ball could be hit.
        match.gameInfo.SetHitByPitch(false);
        // Stops just before the moment at which a swing would meet the ball. If the ball arrives
        // at 0.5 and the swing takes 0.1, the loop ends at about 0.39.
        while (match.ballMgr.pitchTiming < match.gameInfo.ballReachTime - GameGlobal.Inst.swingHitTiming - 0.01f)
        {
            // Cleared before each step, so that the computer's batter neither swings nor bunts
            // before the hit is made by hand.
            match.gameAct.batting.aiSwing = match.gameAct.batting.aiBunt = false;
            host.Step();
        }
        // The match expects a force, so it is worked back from the wanted speed times the mass of
        // the ball.
        match.gameInterface.OnHit(new HitInfo { active = true, hitPos = BallYard.Contact, LHValue = up, LRValue = aside, hitForce = BallPhysicsUtil.RevertForce(speed * BallPhysicsUtil.cfBallMass) });
    }

    [Fact]
    public void The_player_bats_when_the_sides_have_changed()
    {
        Play(static () => match.gameInfo.inningType == InningType.Bottom && match.GetGameState() == GameStateType.Ready2Hit, "the bottom half");
        var batter = screens.uiBatter!;
        Assert.True(batter.isActive);
        Assert.False(screens.uiPitcher!.isActive);

        // The arrow keys move the guess, which the match takes over.
        Keys.Press(Key.Up);
        host.Step(12);
        Keys.Release(Key.Up);
        Keys.Press(Key.Space);
        host.Step();
        Keys.Release(Key.Space);
        // Relies on the order of the enum: the match may already be further than ThrowWait after a
        // single step.
        Assert.True(match.GetGameState() >= GameStateType.ThrowWait);
        Assert.True(TheMatch.MatchInfo.predictionPos.Y > MatchUtility.strikeZoneCenter.Y + 0.05f);

        Enter(GameStateType.Throw);
        // The box moves to the place where the ball will cross the plate.
        Assert.True(Vector2.Distance(TheMatch.MatchInfo.autoTrackingPos, match.ballMgr.splineZeroPos) < 0.02f);
        // Before the pitch Space meant that the batter was ready. While the ball is in the air it
        // is the swing.
        Keys.Press(Key.Space);
        host.Step();
        Assert.True(match.gameInfo.isSwing);
    }

    /// <summary>The game only hears of a press at the beginning of the next frame, when the ball is already nearer and lower.</summary>
    [Fact]
    public void A_swing_hits_the_ball_just_as_well_on_a_slow_machine()
    {
        Play(static () => match.gameInfo.inningType == InningType.Bottom && match.GetGameState() == GameStateType.Ready2Hit, "the bottom half");
        // Both press at the same moment of the same pitch, but in the second case the match hears
        // of it four steps later.
        var (quick, slow) = (Swing(0), Swing(4));
        Assert.Equal(quick.Timing, slow.Timing, 0.02f);
        Assert.Equal(quick.Aim, slow.Aim, 0.01f);

        (float Timing, float Aim) Swing(int late)
        {
            Await(Key.Up, 20);
            // The moment of the press. The ball flies on while the host makes the late steps.
            float pressed = match.ballMgr.pitchTiming;
            host.Step(late);
            // Tells the match how long ago the key went down. The time of the pitch is scaled, so
            // it is divided by the scale: 0.03 at half speed are 0.06 seconds of the player's
            // time. Without late steps it is 0.
            Touches.SincePress = (match.ballMgr.pitchTiming - pressed) / Time.Scale;
            Keys.Press(Key.Space);
            host.Step();
            Keys.Release(Key.Space);
            // The value is shared and would otherwise make every later press look old.
            Touches.SincePress = 0;
            Assert.True(match.gameInfo.isSwing);
            // Noted before the match goes on, as both values belong to this pitch only.
            var result = (match.gameInfo.hitTiming, TheMatch.MatchInfo.predictionPos.Y);
            Enter(GameStateType.Ready2Hit);
            return result;
        }
    }

    /// <summary>Throws the same pitch each time, and waits so many ticks after it.</summary>
    void Await(Key guess, int ticks)
    {
        // With the counts at 0, a missed swing can't become a strikeout and bring another batter
        // for the second throw.
        match.gameInfo.SetStrikeCount(0);
        match.gameInfo.SetBallCount(0);
        // Starts the match's chance from the same number each time, so that the pitch is the same.
        Chance.Match.Begin(3);
        // Forced, because the match is usually in this state already and has to enter it again.
        match.SetGameState(GameStateType.Ready2Hit, true);
        host.Step();
        // Moves the guess for as many steps each time, so that both swings begin with the same
        // one.
        Keys.Press(guess);
        host.Step(12);
        Keys.Release(guess);
        Keys.Press(Key.Space);
        host.Step();
        Keys.Release(Key.Space);
        Enter(GameStateType.Throw);
        host.Step(ticks);
    }

    /// <summary>
    /// The player is ready but never swings. So the last out is a strikeout, and the camera ends on the batter instead of the pitcher.
    /// </summary>
    [Fact]
    public void After_the_players_strikeout_the_pitcher_walks_off_on_the_ground()
    {
        Play(static () => match.attackTeam.isMyTeam && match.GetGameState() == GameStateType.Ready2Hit, "the player's first batter");
        // Each round declares the batter ready for one pitch and lets it pass. The wait ends with
        // the next pitch or with the end of the half inning, whichever comes first.
        while (match.GetGameState() != GameStateType.ChangeInning)
        {
            Keys.Press(Key.Space);
            host.Step();
            Keys.Release(Key.Space);
            Wait(static () => match.GetGameState() is GameStateType.Ready2Hit or GameStateType.ChangeInning, "the next pitch");
        }
        host.Step(60);
        // The pitcher has to be looked at while the sides are still changing.
        Assert.Equal(GameStateType.ChangeInning, match.GetGameState());
        float hips = Engine.DEFENSE_MANAGER.GetDPlayer(E_PLAYER_POSITION.ePP_P)!.FootStepPosY.Y;
        // The range fits a man who stands on the ground: lower he would have sunk in, higher he
        // would float.
        Assert.InRange(hips, 0.5f, 1.5f);
    }

    [Fact]
    public void Substitutes_play_in_the_positions_that_were_chosen()
    {
        Play(static () => match.GetGameState() == GameStateType.Ready2Hit && match.defenseTeam.pitcher!.recorder!.GetRecord(PitcherRecord.Type.OpponentBat) > 0, "a second batter");
        match.gameInterface.OnChangePlayer();
        Assert.Equal(GameStateType.Pause, match.GetGameState());
        var manager = match.gameAct.change.manager;
        // Noted beforehand, because these men leave the bench and are looked for on the field
        // below.
        int relief = manager.subPitchers[0].cardTID, left = manager.subBatters[0].cardTID, right = manager.subBatters[1].cardTID;
        // In mainPlayers, 0 is the pitcher, 6 the left fielder and 8 the right fielder, as the
        // checks below confirm.
        Assert.True(manager.Change(relief, manager.mainPlayers![0].cardTID));
        Assert.True(manager.Change(left, manager.mainPlayers[6].cardTID));
        Assert.True(manager.Change(right, manager.mainPlayers[8].cardTID));
        // Until now the changes are only planned. ChangeComplete gives the list, and
        // OnPlayerChange hands it to the match.
        Assert.True(manager.ChangeComplete(out var changes));
        match.gameInterface.OnPlayerChange(changes);
        Enter(GameStateType.Ready2Hit);

        Assert.Equal(relief, match.defenseTeam.pitcher!.cardTID);
        Assert.Equal(left, match.defenseTeam.GetDefender(PlayerPosition.LF)!.cardTID);
        Assert.Equal(right, match.defenseTeam.GetDefender(PlayerPosition.RF)!.cardTID);
        // The team's line-up and the men on the field are kept apart, so both are asked.
        Assert.Equal(relief, TheMatch.GetPlayer(E_PLAYER_POSITION.ePP_P)!.cardTID);
        Assert.Equal(left, TheMatch.GetPlayer(E_PLAYER_POSITION.ePP_LF)!.cardTID);

        // The man from the bench is announced with the position of the man whom he replaces.
        match.gameInterface.OnChangePlayer();
        // The man who has just come in is replaced himself, so the announcement has to follow his
        // new position, not the card's own.
        Assert.True(manager.Change(manager.subBatters[0].cardTID, left));
        Assert.True(manager.ChangeComplete(out changes));
        match.gameInterface.OnPlayerChange(changes);
        Enter(GameStateType.ChangePlayer);
        Assert.Equal("Left fielder", screens.uiActionPlay!.changeInfoUI!.Object.Find("txtPosition")!.Get<Label>()!.Text);
    }

    [Fact]
    public void Pressing_an_empty_place_of_the_bench_cancels_the_selection()
    {
        Play(static () => match.attackTeam.isMyTeam && match.GetGameState() == GameStateType.Ready2Hit, "the player's first batter");
        match.gameInterface.OnChangePlayer();
        host.Step(30);
        var bench = screens.Object.GetAllBelow<GamePlayerChangeItemUI>(shownOnly: true).ToList();
        // An empty place has the card number 0. It can't be pressed as long as nobody is selected.
        var seat = bench.Find(static item => item.cardTID == 0)!;
        Assert.True(IsDisabled(seat, "OnClickItem"));
        Press(bench.Find(static item => item.cardTID > 0), "OnClickItem");
        Assert.Single(bench, static item => item.Object.Find("go_Selected")!.Shown);
        // With a man selected the empty place can be pressed, and takes the selection away.
        Press(seat, "OnClickItem");
        Assert.DoesNotContain(bench, static item => item.Object.Find("go_Selected")!.Shown);
    }

    /// <summary>The button for the runner behind used to stay lit, though he didn't run.</summary>
    [Fact]
    public void If_a_steal_is_cancelled_the_runner_behind_stays_too()
    {
        Play(static () => match.attackTeam.isMyTeam && match.GetGameState() == GameStateType.Ready2Hit, "the player's first batter");
        // Clears the bases first, so that only the runners made here are on them.
        Engine.EVENT_MANAGER.OnEvent_Offense(Vell.Mechanism.OFFENSE_EVENT_TYPE.ClearRunner);
        // Puts the previous batter on first base and the one before him on second. Adding 9 keeps
        // the index from falling below 0: if batter 0 is up, the runners are 8 and 7.
        for (int i = 1; i <= 2; i++)
            match.playerMgr.CreateRunner(E_PLAYER_POSITION.ePP_BATTER + i, match.attackTeam.batters[(match.attackTeam.curBattingOrder + 9 - i) % 9]!.cardTID);
        // Enters the state again, now with the runners on their bases.
        match.SetGameState(GameStateType.Ready2Hit, true);
        match.watch.Renew();
        var buttons = screens.uiBatter!.controlButtonUI!;
        // The runner on first needs second base to be free, so his button sends the man ahead of
        // him too.
        Press(buttons, "OnSteal1B");
        Assert.Equal((true, true), Lit());
        // Calls the front runner back. The one behind would then run to an occupied base, so his
        // steal has to go as well.
        Press(buttons, "OnSteal2B");
        Assert.Equal((false, false), Lit());
        // The button alone isn't enough: the match must have dropped the steal too.
        Assert.False(match.gameAct.steal.isSteal1Bto2B);

        (bool, bool) Lit() => (buttons.button_Steal1B!.toggle!.IsOn, buttons.button_Steal2B!.toggle!.IsOn);
    }

    /// <summary>They used to vanish for one frame, because the match is that short in the state after the pitch.</summary>
    [Fact]
    public void Score_board_and_pause_button_stay_while_a_runner_steals()
    {
        Play(static () => match.attackTeam.isMyTeam && match.GetGameState() == GameStateType.Ready2Hit, "the player's first batter");
        Engine.EVENT_MANAGER.OnEvent_Offense(Vell.Mechanism.OFFENSE_EVENT_TYPE.ClearRunner);
        // The batter before the present one: 8 places further in an order of 9 is one place back.
        match.playerMgr.CreateRunner(E_PLAYER_POSITION.ePP_RUNNER_1B, match.attackTeam.batters[(match.attackTeam.curBattingOrder + 8) % 9]!.cardTID);
        match.SetGameState(GameStateType.Ready2Hit, true);
        match.watch.Renew();
        match.gameInterface.OnSteal(E_PLAYER_POSITION.ePP_RUNNER_1B, true);
        match.gameInterface.OnBatterReady();
        Enter(GameStateType.Throw);
        var (board, menu) = (screens.uiActionPlay!.scoreBoardUI!, screens.uiActionPlay.menuUI!);
        Wait(() =>
        {
            // Checked inside the condition, so at every step. A check after the wait would miss a
            // gap of one frame.
            Assert.True(board.isActive && menu.isActive, $"gone in {match.GetGameState()}");
            return match.GetGameState() == GameStateType.Control;
        }, "the catcher's throw");
    }

    [Fact]
    public void A_player_who_only_watches_can_t_substitute_anybody()
    {
        Enter(GameStateType.Ready2Hit);
        var popup = screens.uiActionPlay!.pausePopupUI!;
        foreach (var side in new[] { ControlType.Player, ControlType.AI })
        {
            // Set before the menu opens, because the menu is to show the button accordingly.
            match.homeTeam.controlType = side;
            AppScene.scene!.OnBack();
            host.Step(30);
            Assert.Equal(side == ControlType.AI, IsDisabled(popup, "OnPlayerChange"));
            // Closed, so that the second round opens it anew with the other side in control.
            popup.Close();
        }
    }

    [Fact]
    public void The_batters_name_is_shown_above_him()
    {
        Enter(GameStateType.Ready2Hit);
        host.Step(30);
        // Exactly one card in the whole world may show its player's details.
        var card = Assert.Single(host.World.FindAll<NameCardUI>(), static card => card.Object.GetBelow<PlayerInfoHudUI>() is { Object.Shown: true });
        var feet = GameUtil.GameWorldToScreen(match.playerMgr.batter!.playerObject!.goPlayer!.Position);
        // Compared in pixels on the screen, with some room sideways. Y grows upwards there, so a
        // greater Y is above his feet.
        Assert.Equal(feet.X, card.Object.Position.X, 80f);
        Assert.True(card.Object.Position.Y > feet.Y);
    }
}
