using System.Numerics;

namespace Ballclub.Match;

/// <summary>The decisions that belong to a pitch, with a class for each of them, and the rules for how a pitch ends.</summary>
public sealed partial class GameAct
{
    public Pitching pitching { get; }
    public Hold hold { get; }
    public Steal steal { get; }
    public OverLead overLead { get; }
    public Batting batting { get; }
    public Change change { get; }
    public Shift shift { get; }

    public GameAct(GameManager gameMgr)
    {
        pitching = new Pitching(gameMgr);
        hold = new Hold(gameMgr);
        steal = new Steal(gameMgr);
        overLead = new OverLead(gameMgr);
        batting = new Batting(gameMgr);
        change = new Change(gameMgr);
        shift = new Shift(gameMgr);
    }

    /// <summary>Clears these decisions. Called after each turn.</summary>
    public void Reset()
    {
        pitching.Reset();
        hold.Reset();
        steal.Reset();
        batting.Reset();
        change.Clear();
        shift.Reset();
    }

    /// <summary>
    /// Returns the result of a batted ball as far as its flight decides it. If the ball is in play, the fielders decide the
    /// rest.
    /// </summary>
    public static HitResult CalcHitResult(GameInfo gameInfo, BallPhysics ball)
    {
        if (ball.IsOverFence(out int index)) return index == 0 ? HitResult.Homerun : HitResult.GroundDouble;
        if (ball.IsOutSideFenceAfterFair(out _)) return HitResult.GroundDouble;
        if (!gameInfo.isFoul) return HitResult.GroundBall;
        return gameInfo.isBuntReady && gameInfo.strikeCount >= 2 ? HitResult.BuntOut : HitResult.Foul;
    }

    /// <summary>Returns the result of a pitch that wasn't hit. The point is where it crossed the plate.</summary>
    public static HitResult CalcNonHitResult(GameInfo gameInfo, Vector2 zeroPos)
    {
        if (gameInfo.isHitByPitch) return HitResult.HitByPitch;
        if (!gameInfo.isSwing && !GameUtil.IsStrike(zeroPos)) return gameInfo.ballCount < 3 ? HitResult.Ball : HitResult.Balls;
        if (gameInfo.strikeCount < 2) return HitResult.Strike;
        return IsNotOutSituation(gameInfo) ? HitResult.NotOut : HitResult.StrikeOut;
    }

    /// <summary>True for a dropped third strike on which the batter may run, because first base is empty or two are out.</summary>
    public static bool IsNotOutSituation(GameInfo gameInfo) =>
        gameInfo.strikeCount >= 2 && gameInfo.isSwing && gameInfo.carelessPitch == CarelessPitchType.WildPitch
        && (gameInfo.outCount > 1 || Engine.GetRunner(E_PLAYER_POSITION.ePP_RUNNER_1B) == null);
}
