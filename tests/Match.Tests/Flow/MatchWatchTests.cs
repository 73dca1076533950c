/*
 * Runs matches under a watch that collects impossible events in Found, and tests it from both
 * sides. The theory spoils a match on purpose, one case at a time, and expects the matching words;
 * the other tests bring about unusual but legal play and expect Found to stay empty. Each case in
 * the table names the state to run to and the action that does the damage. The order is fixed:
 * bring the match to a state, make sure that nothing has been reported, interfere, then go on
 * stepping.
 */
using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tests;

public sealed class MatchWatchTests : MatchTest
{
    /// <summary>
    /// What the umpire of the program has to report, the state in which the test brings it about, and how. There
    /// are runners on first and second base.
    /// </summary>
    static readonly Dictionary<string, (GameStateType When, Action<GameManager> Break)> cases = new()
    {
        ["ePP_RUNNER_1B has not touched Base2"] = (GameStateType.Throw, static _ => Runner.currentBase = MBaseType.Base3),
        ["ePP_RUNNER_1B passes the runner ahead"] = (GameStateType.Throw, static _ =>
        {
            // Only second base is entered here, the next one for a runner from first, so no base
            // is skipped as in the case above. His position alone then puts him at third, ahead of
            // the man who started on second.
            Runner.currentBase = MBaseType.Base2;
            Runner.SetPosition(Utility.GetBasePos(MBaseType.Base3));
        }),
        ["0 men have scored, and the board counts 1"] = (GameStateType.Throw, static match => match.gameInfo.AddScore(1, InningType.Top)),
        ["0 men are out, and the board goes from 0 to 1"] = (GameStateType.Throw, static match => match.gameInfo.IncOutCount()),
        ["now there is nobody"] = (GameStateType.TurnEnd, static _ => Engine.DestroyRunner(E_PLAYER_POSITION.ePP_RUNNER_1B)),
        ["ePP_CF isn't seen"] = (GameStateType.TurnEnd, static _ => Engine.SetActorActive(E_PLAYER_POSITION.ePP_CF, false)),
        ["ePP_SS is played by somebody else"] = (GameStateType.TurnEnd, static match => match.defenseTeam.defender[PlayerPosition.SS] = match.defenseTeam.batters[10]!),
        ["ePP_P jumps"] = (GameStateType.Throw, static _ => Engine.SetActorPosAndResetRotate(E_PLAYER_POSITION.ePP_P, Utility.MoundPos + 5 * Vector3.UnitX, true)),
        ["ePP_P jumps 0.2"] = (GameStateType.Throw, static _ => Engine.GetActor(E_PLAYER_POSITION.ePP_P)!.model!.gameObject!.Position += 0.2f * Vector3.UnitX),
        ["Top: runs on the board and of the batters differ"] = (GameStateType.Throw, static match => match.attackTeam.curBatter!.recorder!.AddRecord(BatterRecord.Type.Runs, 1)),
        ["Top: hits of the batters and of the pitchers differ"] = (GameStateType.Throw, static match => match.defenseTeam.pitcher!.recorder!.AddRecord(PitcherRecord.Type.PHit, 1)),
        ["Top: 1 earned runs of 0"] = (GameStateType.Throw, static match => match.defenseTeam.pitcher!.recorder!.AddRecord(PitcherRecord.Type.ER, 1)),
        // Mistakes that don't show in any sum.
        ["has OpponentBat 0 in the book, and 1 by the plays"] = (GameStateType.Throw, static match => match.attackTeam.curBatter!.recorder!.OnEnterAtBat(match.defenseTeam.pitchers[5]!.recorder!)),
        ["has StealTry 1 in the book, and 0 by the plays"] = (GameStateType.Throw, static match => match.attackTeam.batters[3]!.recorder!.OnStolenBase(false)),
        ["has BError 1 in the book, and 0 by the plays"] = (GameStateType.Throw, static match => GameRecorder.OnError(match.defenseTeam.GetDefender(PlayerPosition.CF), 1)),
        // The man on first got on base against another pitcher, and scores on a home run.
        ["has ER 1 in the book, and 0 by the plays"] = (GameStateType.Throw, static match =>
        {
            // Entering an at-bat against pitchers[5] ties the runner to a pitcher other than the
            // one who now gives up the home run.
            match.playerMgr.GetPlayer(E_PLAYER_POSITION.ePP_RUNNER_1B)!.recorder!.OnEnterAtBat(match.defenseTeam.pitchers[5]!.recorder!);
            // The force is a speed of 55 times the mass of the ball, passed through RevertForce to
            // get the value that a HitInfo takes.
            match.gameInterface.OnHit(new HitInfo { active = true, hitPos = BallYard.Contact, LHValue = 32, hitForce = BallPhysicsUtil.RevertForce(55 * BallPhysicsUtil.cfBallMass) });
        }),
        ["is credited with a tie"] = (GameStateType.TurnEnd, static match =>
        {
            // The win has to be in the book before the state changes, as the end of the match is
            // what brings the records together with the result.
            match.defenseTeam.pitcher!.recorder!.AddRecord(PitcherRecord.Type.Win, 1);
            match.SetGameState(GameStateType.GameEnd);
        }),
        ["the ball has lain"] = (GameStateType.Control, static _ => DInvokeManager.Reset()),
        ["in TurnEnd for"] = (GameStateType.TurnEnd, static match => ((BasePlayModule)match.gameModule.curModule!).timer.Active = false),
        ["over in inning 1"] = (GameStateType.TurnEnd, static match => match.SetGameState(GameStateType.GameEnd)),
        ["an error in the log: of anybody"] = (GameStateType.Throw, static _ => Log.Error("of anybody")),
    };

    /// <summary>
    /// Only the words go into a row. The test looks up the state and the action in the table by
    /// them, since xUnit can't serialize a delegate, and the words also tell the cases apart in the
    /// test list.
    /// </summary>
    public static IEnumerable<TheoryDataRow<string>> Cases => cases.Keys.Select(static words => new TheoryDataRow<string>(words));

    /// <summary>
    /// Looked up again at each access, so it may only be used once the test has put a runner on
    /// first base.
    /// </summary>
    static RunnerAI Runner => Engine.GetRunner(E_PLAYER_POSITION.ePP_RUNNER_1B)!;

    /// <summary>
    /// The words serve as key and as expected text. They are searched as a case-sensitive part of a
    /// report, so a key has to be copied from the wording of the watch, and a change of that
    /// wording has to be made here too.
    /// </summary>
    [Theory]
    [MemberData(nameof(Cases))]
    [BreaksRules("")]
    public void The_umpire_of_the_program_reports_each_impossible_event(string words)
    {
        TestTables.Load();
        using var log = Log.Capture(out _);
        var run = new WatchedMatch(host, 1, 3103, 3203, 0);
        var match = run.Match;
        Assert.True(run.RunTo(GameStateType.Ready2Hit));
        // Place 1 gives the runner on first and batters[8], place 2 the runner on second and
        // batters[7]. So the man further ahead comes earlier in the batting list.
        for (int place = 1; place < 3; place++) match.playerMgr.CreateRunner(E_PLAYER_POSITION.ePP_BATTER + place, match.attackTeam.batters[9 - place]!.cardTID);
        // The match had got to this state without runners, so it is set once more now that they
        // stand on their bases.
        match.SetGameState(GameStateType.Ready2Hit, true);
        // The runners didn't get on base by any play. The watch has to start afresh from the new
        // situation, or it could report them before the case has done anything.
        match.watch.Renew();
        Assert.True(run.RunTo(cases[words].When));
        // Shows that the match was in order up to here, so whatever is found later comes from the
        // action of the case.
        Assert.Empty(match.watch.Found);
        cases[words].Break(match);
        // Some faults show at once and others only after a play or a long wait, so the loop allows
        // up to 5400 steps and ends as soon as the words turn up.
        for (int i = 0; i < 90 * 60 && !match.watch.Found.Any(fault => fault.Contains(words)); i++) run.Step();
        // All reports are joined into one text, so that a failure shows what the watch found
        // instead.
        Assert.Contains(words, string.Join('\n', match.watch.Found));
    }

    /// <summary>A player may leave a paused match alone for as long as he likes.</summary>
    [Fact]
    public void A_paused_play_is_not_a_long_one()
    {
        TestTables.Load();
        var run = new WatchedMatch(host, 1, 3103, 3203, 0);
        // Control is a state within the play, so the pause interrupts a ball that is still live.
        Assert.True(run.RunTo(GameStateType.Control));
        GameGlobal.timeScale = 1;
        run.Match.gameInterface.OnPause(true);
        // The host is stepped directly, 3600 times, while the match is paused. If the watch
        // counted these steps as part of the play, it would report a play that takes too long.
        host.Step(60 * 60);
        run.Match.gameInterface.OnPause(false);
        // Going on to the next Ready2Hit lets the interrupted play end under the watch before the
        // reports are read.
        Assert.True(run.RunTo(GameStateType.Ready2Hit));
        Assert.Empty(run.Match.watch.Found);
    }

    /// <summary>If a club has slow men in the outfield, they need a long time to reach a soft fly behind first base.</summary>
    [Fact]
    public void A_ball_may_lie_on_the_field_as_long_as_a_fielder_runs_to_it()
    {
        TestTables.Load();
        using var log = Log.Capture(out _);
        var run = new WatchedMatch(host, 1, 3103, 3203, 0);
        Assert.True(run.RunTo(GameStateType.Ready2Hit));
        // The paces are written whenever the run calls Stepped, not just once, so a value that the
        // game sets in between lasts no longer than until the next call.
        run.Stepped = static () =>
        {
            // Both loops count through enum values, with the last one included. They rely on the
            // fielders lying between ePP_P and ePP_RF, and the paces between the two named
            // attributes, without anything else in between.
            for (var role = E_PLAYER_POSITION.ePP_P; role <= E_PLAYER_POSITION.ePP_RF; role++)
            {
                var slow = Engine.GetActor(role)!.actorAttrib;
                for (var pace = ActorAttributeType.Safe_Zone_Speed; pace <= ActorAttributeType.Dynamic_Zone_Start_Speed; pace++) slow.SetPositionStat(pace, 3);
                slow.SetIsDefenseRefresh(true);
            }
        };
        Assert.True(new BattedPlay(run).Hit(27, 41, 43, "", 0));
        Assert.Empty(run.Match.watch.Found);
    }

    /// <summary>
    /// The counterpart of the case with an error in the log: a line about a closed connection,
    /// written in the middle of a play by Log.Step and not by Log.Error, must not lead to a report.
    /// </summary>
    [Fact]
    public void A_slow_connection_to_the_servers_is_no_fault_of_the_match()
    {
        TestTables.Load();
        using var log = Log.Capture(out _);
        var run = new WatchedMatch(host, 1, 3103, 3203, 0);
        Assert.True(run.RunTo(GameStateType.Throw));
        Log.Step("#Network GSERVER : closed");
        Assert.True(run.RunTo(GameStateType.TurnEnd));
        Assert.Empty(run.Match.watch.Found);
    }
}
