using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Tests;

/// <summary>What comes of a player's orders to his runners.</summary>
public sealed class RunnerOrderTests : MatchTest
{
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

    /// <summary>Of the fastest men; home is the last thing that anybody tries.</summary>
    [Theory]
    [InlineData(1, 0.6, 0.95)]
    [InlineData(2, 0.55, 0.95)]
    [InlineData(3, 0.01, 0.3)]
    public void Every_base_can_be_stolen(int from, double least, double most)
    {
        const int tries = 60;
        TestTables.Load();
        using var log = Log.Capture(out _);
        var role = E_PLAYER_POSITION.ePP_BATTER + from;
        var run = Bat((match, before) =>
        {
            if (match.GetGameState() != GameStateType.Ready2Hit || before != GameStateType.Ready2Hit) return;
            match.gameInterface.OnSteal(role, true);
            match.gameInterface.OnBatterReady();
        });
        var match = run.Match;
        foreach (var flag in (Option.Flag[])[Option.Flag.Disable_AI_Hold, Option.Flag.Disable_WildPitch]) Engine.OPTION.SetFlag(flag);
        int stolen = 0;
        for (int i = 0; i < tries; i++)
        {
            Assert.True(run.RunTo(GameStateType.Ready2Hit));
            match.gameInfo.SetOutCount(0);
            match.gameInfo.SetBallCount(0);
            match.gameInfo.SetStrikeCount(0);
            Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.ClearRunner, 0);
            var fastest = match.attackTeam.batters.OfType<Match.Player>().Where(player => player != match.attackTeam.curBatter).MaxBy(static player => player.playerAttribute.GetStat(PlayerDetailStat.R_Speed, false))!;
            match.playerMgr.CreateRunner(role, fastest.cardTID);
            match.SetGameState(GameStateType.Ready2Hit, true);
            match.watch.Renew();
            Assert.True(run.RunTo(GameStateType.ThrowStart));
            var thief = Engine.GetRunner(role)!;
            Assert.True(run.RunTo(GameStateType.TurnEnd));
            if (!thief.isOut) stolen++;
        }
        Assert.InRange((double)stolen / tries, least, most);
    }
}
