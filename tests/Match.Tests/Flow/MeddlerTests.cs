/*
 * Plays matches to their end while random commands are given through the game interface. After a
 * step, one time in twenty, Press draws a command, and Pitch adds one for the pitcher or the
 * batter when the state allows it. The conditions in Press leave out commands that a player
 * couldn't give at that moment, so they define what the match has to withstand. A run passes if
 * the watched match has recorded no failure.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

/// <summary>Presses whatever there is at any moment: nothing that a player can do may stop a match.</summary>
public sealed class MeddlerTests : MatchTest
{
    /// <summary>
    /// The seed drives both the match and the commands, so a failing row can be run again by
    /// itself. The row with false leaves the module and the teams as WatchedMatch sets them up.
    /// </summary>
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
        // The commands draw from a Chance of their own, apart from the match, though it starts
        // from the same seed.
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

    static void Press(GameManager match, Chance hand)
    {
        var pad = match.gameInterface;
        // Flag and place are drawn before the choice of a command, whether or not it uses them.
        // Moving these draws changes all that follows for a given seed.
        bool flag = hand.Range(0, 2) == 0;
        var place = (BaseType)hand.Range(0, 6);
        // This comes on top of the switch, so a single call may throw a pitch and give another
        // command right after it.
        if (match.GetGameState() is GameStateType.Ready2Hit or GameStateType.ThrowRelease) Pitch(match, pad, hand);
        // The upper limit is exclusive, so each number from 0 to 14 has the same chance, and a
        // command with two numbers comes up twice as often. If the condition of a case fails,
        // nothing is pressed.
        switch (hand.Range(0, 15))
        {
            // Runners can only be sent while the ball is in play.
            case 0 when match.GetGameState() == GameStateType.Control: pad.OnRunAll(flag); break;
            case 1 or 2 when match.GetGameState() == GameStateType.Control: pad.OnRun((BaseType)hand.Range(1, 5), flag); break;
            case 3 or 4: pad.OnThrow(place); break;
            case 5: pad.OnStealThrow(); break;
            // Adding 0 to 2 gives the runners of first to third base, whether or not anybody
            // stands there.
            case 6: pad.OnSteal(E_PLAYER_POSITION.ePP_RUNNER_1B + hand.Range(0, 3), flag); break;
            case 7 when !match.gameAct.batting.aiBunt: pad.OnSwing(hand.Range(-0.3f, 0.3f), hand.Range(0.4f, 1.2f), flag); break;
            case 8: pad.OnPressBunt(BuntType.Left); break;
            // The player doesn't control a bunt of the computer's. And a bat that isn't held out can't bunt.
            case 9 when !match.gameAct.batting.aiBunt: pad.OnReleaseBunt(BuntType.Left); break;
            case 10 when match.gameInfo.isBuntReady: pad.OnBunt(flag); break;
            case 11: pad.OnViewCamChange(); break;
            case 12: match.gameJumper.OnSkip(); break;
            case 13:
                pad.OnChangePlayer();
                // The state is read after the command, since only a change that has really paused
                // the match needs to be cancelled. Otherwise the match would stay in Pause.
                if (match.GetGameState() == GameStateType.Pause) pad.OnChangePlayerCancel();
                break;
            case 14:
                // Both calls come within the same step, so the match is paused and resumed without
                // any time passing.
                pad.OnPause(true);
                pad.OnPause(false);
                break;
        }
    }

    /// <summary>
    /// Gives one command to the side that the player controls. If he isn't the defense, the batter
    /// gets ready. Otherwise the draws come one after the other: 1 in 30 is an intentional walk, 1
    /// in 6 of the rest (about 16 percent) a throw to hold a runner, and the remaining 81 percent
    /// or so are pitches.
    /// </summary>
    static void Pitch(GameManager match, GameInterface pad, Chance hand)
    {
        if (!match.defenseTeam.isControl) pad.OnBatterReady();
        else if (hand.Range(0, 30) == 0) pad.OnIBBThrow();
        else if (hand.Range(0, 6) == 0) pad.OnHold((BaseType)hand.Range(1, 4));
        else pad.OnPitch(hand.Range(-0.4f, 0.4f), hand.Range(0.3f, 1.3f), PitchType.Pitch01, (PitchRelease)hand.Range(0, 4), 1, PitchVelocity.Normal, hand.Range(0, 4) == 0);
    }
}
