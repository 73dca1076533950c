using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tests;

/// <summary>The effects of a player's orders to his runners, and to the fielders who hold them.</summary>
public sealed class RunnerOrderTests : MatchTest
{
    /// <summary>
    /// The worst that a player can do: he sends each runner off as soon as he stands on a base, and calls
    /// him back before he has gone too far.
    /// </summary>
    [Fact]
    public void Sending_runners_to_and_fro_neither_prolongs_a_play_nor_helps_them()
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
                // After a third out, the player's club would be in the field, so the test begins a new match.
                if (run == null || run.Match.gameInfo.outCount > 2) run = Play(isAtBat: true, (match, before) =>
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

    /// <summary>A match of a player in its first half inning.</summary>
    /// <param name="hand">Called after each step, with the state before the step. It does what the player would do.</param>
    static WatchedMatch Play(bool isAtBat, Action<GameManager, GameStateType> hand)
    {
        // In the old host, the match before this one would go on as well.
        var host = new HeadlessHost();
        GameContent.Into(host);
        var run = new WatchedMatch(host, 1, 3103, 3203, 0);
        var (match, before) = (run.Match, GameStateType.None);
        (isAtBat ? match.awayTeam : match.homeTeam).teamInfo.myTeam = true;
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

    /// <summary>Puts a runner on a base before a pitch. There are no outs, balls or strikes.</summary>
    static void Place(WatchedMatch run, E_PLAYER_POSITION role, Func<IEnumerable<Match.Player>, Match.Player> choose)
    {
        var match = run.Match;
        Assert.True(run.RunTo(GameStateType.Ready2Hit));
        match.gameInfo.SetOutCount(0);
        match.gameInfo.SetBallCount(0);
        match.gameInfo.SetStrikeCount(0);
        match.gameInfo.ResetHoldCount();
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.ClearRunner);
        match.playerMgr.CreateRunner(role, choose(match.attackTeam.batters.OfType<Match.Player>().Where(player => player != match.attackTeam.curBatter)).cardTID);
        match.SetGameState(GameStateType.Ready2Hit, true);
        match.watch.Renew();
    }

    static int Speed(Match.Player player) => player.playerAttribute.GetStat(PlayerDetailStat.R_Speed, false);

    /// <summary>The test sends the fastest men. Home is different, since the ball is there before them.</summary>
    [Theory]
    [InlineData(1, 0.6, 0.96)]
    [InlineData(2, 0.55, 0.95)]
    public void Second_and_third_base_can_be_stolen(int from, double least, double most)
    {
        const int tries = 60;
        TestTables.Load();
        using var log = Log.Capture(out _);
        var role = E_PLAYER_POSITION.ePP_BATTER + from;
        var run = Play(isAtBat: true, (match, before) =>
        {
            if (match.GetGameState() != GameStateType.Ready2Hit || before != GameStateType.Ready2Hit) return;
            match.gameInterface.OnSteal(role, true);
            match.gameInterface.OnBatterReady();
        });
        foreach (var flag in (Option.Flag[])[Option.Flag.Disable_AI_Hold, Option.Flag.Disable_WildPitch]) Engine.OPTION.SetFlag(flag);
        int stolen = 0;
        for (int i = 0; i < tries; i++)
        {
            Place(run, role, static men => men.MaxBy(Speed)!);
            Assert.True(run.RunTo(GameStateType.ThrowStart));
            var thief = Engine.GetRunner(role)!;
            Assert.True(run.RunTo(GameStateType.TurnEnd));
            if (!thief.isOut) stolen++;
        }
        Assert.InRange((double)stolen / tries, least, most);
    }

    /// <summary>
    /// During a slow pitch, a fast runner nearly reaches the next base. After a foul, he used to be back on his
    /// old one from one frame to the next.
    /// </summary>
    [Fact]
    public void A_stealing_runner_doesn_t_jump_back_after_a_foul()
    {
        const float slowest = 0.75f;
        TestTables.Load();
        using var log = Log.Capture(out _);
        var role = E_PLAYER_POSITION.ePP_RUNNER_1B;
        var run = Play(isAtBat: true, (match, before) =>
        {
            if (match.GetGameState() != GameStateType.Ready2Hit || before != GameStateType.Ready2Hit) return;
            match.gameInterface.OnSteal(role, true);
            match.gameInterface.OnBatterReady();
        });
        foreach (var flag in (Option.Flag[])[Option.Flag.Disable_AI_Hold, Option.Flag.Disable_WildPitch]) Engine.OPTION.SetFlag(flag);
        var match = run.Match;
        Place(run, role, static men => men.MaxBy(Speed)!);
        Assert.True(run.RunTo(GameStateType.ThrowStart));
        var pitch = match.gameInfo.pitchInfo;
        (pitch.ballReachTime, pitch.carelessPitch) = (slowest, CarelessPitchType.Max);
        match.gameInfo.SetPitchInfo(pitch);
        Assert.True(run.RunTo(GameStateType.Throw));
        while (match.ballMgr.pitchTiming < slowest - GameGlobal.Inst.swingHitTiming - 0.01f) run.Step();
        match.gameInterface.OnHit(new HitInfo { active = true, hitPos = BallYard.Contact, LHValue = 30, LRValue = 100, hitForce = BallPhysicsUtil.RevertForce(30 * BallPhysicsUtil.cfBallMass) });
        Assert.True(run.RunTo(GameStateType.TurnEnd));
        Assert.Equal(HitResult.Foul, match.gameInfo.hitResult);
        Assert.True(run.RunTo(GameStateType.ThrowStart));
        Assert.Empty(match.watch.Found);
    }

    /// <summary>The umpire of the program used to report that this steal was missing in the statistics.</summary>
    [Fact]
    public void A_runner_who_is_sent_on_while_another_steals_has_not_stolen_a_base()
    {
        TestTables.Load();
        using var log = Log.Capture(out _);
        int sent = 0;
        var run = Play(isAtBat: true, (match, before) =>
        {
            var now = match.GetGameState();
            if (now == GameStateType.Ready2Hit && before == now)
            {
                match.gameInterface.OnSteal(E_PLAYER_POSITION.ePP_RUNNER_2B, true);
                match.gameInterface.OnBatterReady();
            }
            else if (now == GameStateType.Throw) match.gameInterface.OnRun(BaseType.Base_2, true);
        });
        for (int i = 0; i < 10; i++)
        {
            // Only a runner who is fast enough to feint a steal can still be sent on.
            Place(run, E_PLAYER_POSITION.ePP_RUNNER_1B, static men => men.MaxBy(Speed)!);
            run.Match.playerMgr.CreateRunner(E_PLAYER_POSITION.ePP_RUNNER_2B, run.Match.attackTeam.batters[8]!.cardTID);
            run.Match.SetGameState(GameStateType.Ready2Hit, true);
            run.Match.watch.Renew();
            Assert.True(run.RunTo(GameStateType.Throw));
            var runner = Engine.GetRunner(E_PLAYER_POSITION.ePP_RUNNER_1B)!;
            Assert.True(run.RunTo(GameStateType.TurnEnd));
            if (runner.currentBase == MBaseType.Base2) sent++;
        }
        Assert.True(sent > 0);
        Assert.Empty(run.Match.watch.Found);
    }

    /// <summary>
    /// A runner with an ordinary lead is back in time. A stealing runner starts during the throw to his old base, and a quick
    /// throw reaches the next one before him.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_pick_off_only_catches_runners_who_try_to_steal(int from)
    {
        const int tries = 40, thinks = 12;
        TestTables.Load();
        using var log = Log.Capture(out _);
        Assert.Equal(0, OutsOf(isThief: false));
        Assert.True(OutsOf(isThief: true) > tries / 2);

        int OutsOf(bool isThief)
        {
            var role = E_PLAYER_POSITION.ePP_BATTER + from;
            int held = 0, outs = 0;
            var run = Play(isAtBat: false, (match, before) =>
            {
                var now = match.GetGameState();
                held = now == GameStateType.Control && Engine.DEFENSE_MANAGER.BallHavePlayer > E_PLAYER_POSITION.ePP_P ? held + 1 : 0;
                if (held == thinks) match.gameInterface.OnThrow((BaseType)from + 1);
                if (now != GameStateType.Ready2Hit || before != now) return;
                match.gameAct.steal.SetStealRunner(role, isThief);
                match.gameInterface.OnHold((BaseType)from);
            });
            Engine.OPTION.SetFlag(Option.Flag.Disable_ThrowError);
            for (int i = 0; i < tries; i++)
            {
                Place(run, role, men => men.ElementAt(i % 8));
                Assert.True(run.RunTo(GameStateType.ThrowWait));
                var runner = Engine.GetRunner(role)!;
                Assert.False(Engine.INFO_CONTAINER.GetIsOverLead(role));
                Assert.True(run.RunTo(GameStateType.TurnEnd));
                if (runner.isOut) outs++;
            }
            return outs;
        }
    }
}
