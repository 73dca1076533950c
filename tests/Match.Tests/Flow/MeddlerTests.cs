using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Tests;

/// <summary>Presses whatever there is at any moment: nothing that a player can do may stop a match.</summary>
public sealed class MeddlerTests : MatchTest
{
    [Theory]
    [InlineData(1, false)]
    [InlineData(3, true)]
    [InlineData(17, true)]
    [InlineData(190, true)]
    [InlineData(325, true)]
    public void No_command_stops_a_match(ulong seed, bool isPlayed)
    {
        TestTables.Load();
        using var log = Log.Capture(out _);
        var run = new WatchedMatch(host, seed, 3103, 3203, 0);
        var (match, hand) = (run.Match, new Chance(seed));
        GameGlobal.timeScale = 1;
        if (isPlayed)
        {
            match.homeTeam.teamInfo.myTeam = true;
            match.ChangeModule(PlayModuleType.SinglePlay, true);
        }
        run.Stepped = () =>
        {
            if (hand.Range(0, 20) == 0) Press(match, hand);
        };
        run.RunTo(GameStateType.GameEnd);
        Assert.Null(run.Failure);
    }

    /// <summary>The worst that somebody can do: each of his runners sets off as soon as he stands, and is called back before he has gone too far.</summary>
    [Fact]
    public void Runners_who_are_sent_to_and_fro_neither_keep_a_play_alive_nor_gain_by_it()
    {
        const int plays = 60, pace = 6;
        TestTables.Load();
        using var log = Log.Capture(out _);
        var (still, moved) = (OutsOf(isMoving: false), OutsOf(isMoving: true));
        Assert.True(moved > still, $"{moved} outs, else {still}");

        int OutsOf(bool isMoving)
        {
            var dice = new Chance(1);
            WatchedMatch? run = null;
            float far = 0;
            int outs = 0;
            for (int i = 0; i < plays; i++)
            {
                // With the third out he would take the field.
                if (run == null || run.Match.gameInfo.outCount > 2) run = Bat((match, before) =>
                {
                    var now = match.GetGameState();
                    if (now == GameStateType.Ready2Hit && before == now) match.gameInterface.OnBatterReady();
                    else if (now == GameStateType.Control && isMoving && Time.Ticks % pace == 0) SendToAndFro(match.gameInterface, far);
                });
                far = dice.Range(2f, 20f);
                var play = new BattedPlay(run);
                Assert.True(play.Hit(dice.Range(24f, 46f), dice.Range(-12f, 25f), dice.Range(-40f, 40f), "13", 0), $"{run.Failure}");
                Assert.InRange(play.Length, 0, 30);
                outs += play.Outs;
            }
            return outs;
        }
    }

    /// <summary>A match in which a player is at bat.</summary>
    /// <param name="hand">What he does after each step; told is also the state before it.</param>
    static WatchedMatch Bat(Action<GameManager, GameStateType> hand)
    {
        // In the same host the match before it would go on, too.
        var host = new HeadlessHost();
        GameContent.Into(host);
        var run = new WatchedMatch(host, 1, 3103, 3203, 0);
        var (match, before) = (run.Match, GameStateType.None);
        match.awayTeam.teamInfo.myTeam = true;
        match.ChangeModule(PlayModuleType.SinglePlay, true);
        run.Stepped = () =>
        {
            hand(match, before);
            before = match.GetGameState();
        };
        return run;
    }

    static void SendToAndFro(GameInterface pad, float far)
    {
        for (int i = 3; i >= 0; i--)
        {
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is not { isOut: false, currentBase: >= MBaseType.Base1 and <= MBaseType.Base3 } runner) continue;
            if (runner.isBaseReach) pad.OnRun((BaseType)runner.currentBase + 1, true);
            else if (runner.isAdvance && Vector3.Distance(runner.GetFootStepPos(), Utility.GetBasePos(runner.currentBase)) > far) pad.OnRun((BaseType)runner.currentBase, false);
        }
    }

    static void Press(GameManager match, Chance hand)
    {
        var pad = match.gameInterface;
        bool flag = hand.Range(0, 2) == 0;
        var place = (BaseType)hand.Range(0, 6);
        if (match.GetGameState() is GameStateType.Ready2Hit or GameStateType.ThrowRelease) Pitch(match, pad, hand);
        switch (hand.Range(0, 15))
        {
            case 0: pad.OnRunAll(flag); break;
            case 1 or 2: pad.OnRun((BaseType)hand.Range(1, 5), flag); break;
            case 3 or 4: pad.OnThrow(place); break;
            case 5: pad.OnStealThrow(); break;
            case 6: pad.OnSteal(E_PLAYER_POSITION.ePP_RUNNER_1B + hand.Range(0, 3), flag); break;
            case 7 when !match.gameAct.batting.aiBunt: pad.OnSwing(hand.Range(-0.3f, 0.3f), hand.Range(0.4f, 1.2f), flag); break;
            case 8: pad.OnPressBunt(BuntType.Left); break;
            // The computer's bat isn't his, and one that isn't held out can't bunt.
            case 9 when !match.gameAct.batting.aiBunt: pad.OnReleaseBunt(BuntType.Left); break;
            case 10 when match.gameInfo.isBuntReady: pad.OnBunt(flag); break;
            case 11: pad.OnViewCamChange(); break;
            case 12: match.gameJumper.OnSkip(); break;
            case 13:
                pad.OnChangePlayer();
                if (match.GetGameState() == GameStateType.Pause) pad.OnChangePlayerCancel();
                break;
            case 14:
                pad.OnPause(true);
                pad.OnPause(false);
                break;
        }
    }

    static void Pitch(GameManager match, GameInterface pad, Chance hand)
    {
        if (!match.defenseTeam.isControl) pad.OnBatterReady();
        else if (hand.Range(0, 30) == 0) pad.OnIBBThrow();
        else if (hand.Range(0, 6) == 0) pad.OnHold((BaseType)hand.Range(1, 4));
        else pad.OnPitch(hand.Range(-0.4f, 0.4f), hand.Range(0.3f, 1.3f), PitchType.Pitch01, (PitchRelease)hand.Range(0, 4), 1, PitchVelocity.Normal, hand.Range(0, 4) == 0);
    }
}
