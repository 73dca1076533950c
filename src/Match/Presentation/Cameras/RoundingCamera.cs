using System.Numerics;
using Ballclub.Vell.Mechanism;
using static Ballclub.Match.ComingRunners;

namespace Ballclub.Match;

/// <summary>
/// Shows a runner as he rounds a base while a batted ball rolls on and nobody will have it for a while, or as he comes home from third base. Once in a play,
/// and then the ball again.
/// </summary>
sealed class RoundingCamera(GameManager match) : FieldCamera(match)
{
    /// <summary>Seconds for which he is seen, and from how long before he is at the base that he rounds.</summary>
    const float Shot = 1.4f, BeforeBase = 0.6f;
    /// <summary>
    /// Seconds for which the ball is seen after it has come down or to the wall, and at least before somebody has it: with others than the batter on base
    /// it matters more. With a run nothing is missed but how an outfielder picks it up, unless he is about to.
    /// </summary>
    const float BallAfter = 0.8f, BallBefore = 0.5f, BallBeforeOthers = 1.5f, BallBeforeRun = 0.3f;
    /// <summary>Metres from the lower to the upper edge round him, and by which the picture goes before him who runs.</summary>
    const float AroundRunner = 7.5f, Lead = 3.5f;

    RunnerAI? runner;
    /// <summary>From where the ball was followed, while he is seen.</summary>
    Vector3? before;
    /// <summary>When the ball is seen again.</summary>
    float end;

    public override void Setup(SceneObject? target)
    {
        base.Setup(target);
        (runner, before) = (null, null);
    }

    /// <summary>He is seen now, or somebody should be.</summary>
    public bool IsDue => before != null ? Engine.DEFENSE_MANAGER.CurTime < end && ballType != BallType.LooseBall : runner == null && Next != null;

    RunnerAI? Next
    {
        get
        {
            if (!match.isWatched || view.curCamTime < LeastShot || Engine.DEFENSE_MANAGER is not
                { HIT_CATCH_MANAGER: { IsUnderWay: true, Time: var caught, CatchPlayer: var catcher }, CurTime: var now } || !IsRollingOn(now)) return null;
            float left = caught - now;
            return left > Shot + (AIFunc.IsEmptyRunner() ? BallBefore : BallBeforeOthers) && Rounding is { } rounding ? rounding
                : left > BallBeforeRun && catcher is { isInfielder: false } ? Scoring : null;
        }
    }

    /// <summary>The ball has been down for a while, and doesn't come to the wall while he is seen.</summary>
    bool IsRollingOn(float now) => match.ballMgr.ballPhysics is { FenceImpactTime: var wall } ball
        && now - ball.GetImpactTime(0) > BallAfter && (now - wall > BallAfter || wall - now > Shot);

    /// <summary>The foremost who is about to round a base.</summary>
    static RunnerAI? Rounding => Find(static runner => runner is { isOut: false, isBaseReach: false } && runner.reserveBase > runner.targetBase && Left(runner) is > WorthCut and < BeforeBase);

    /// <summary>Who is about to come home from third base, while nobody else is on his way there for whom the ball would matter.</summary>
    static RunnerAI? Scoring => NextScorer is { startBase: MBaseType.Base3 } scorer && Left(scorer) is > WorthCut and < BeforeBase
        && Find(static runner => runner is { isOut: false, startBase: not MBaseType.Base3, reserveBase: MBaseType.BaseH }) == null ? scorer : null;

    public override void UpdateTrace()
    {
        if (before == null)
        {
            (runner, before) = (Next!, view.CurrentCameraPos());
            end = Engine.DEFENSE_MANAGER.CurTime + Shot;
            view.MoveCamera(runner.targetBase >= MBaseType.Base3 ? behindPlate : besideThird);
            Cut(Scene(runner));
        }
        else Steer(Scene(runner!));
    }

    static (Vector3, float) Scene(RunnerAI runner)
    {
        var man = runner.GetFootStepPos() with { Y = 1 };
        var way = (Utility.GetBasePos(runner.targetBase) - man) with { Y = 0 };
        return (man + way * (Lead / MathF.Max(way.Length(), Lead)), LensFor(AroundRunner, man));
    }

    /// <summary>Goes back to where the ball was followed from. Says whether it has been away.</summary>
    public bool End()
    {
        if (before is not { } stand) return false;
        view.MoveCamera(stand);
        before = null;
        return true;
    }
}
