using System.Numerics;
using Ballclub.Vell.Mechanism;
using static Ballclub.Match.ComingRunners;

namespace Ballclub.Match;

/// <summary>Where the ball is thrown in a play, who meets it there, and what has become of it.</summary>
static class ComingThrow
{
    static DThrowCatchManager Catch => Engine.DEFENSE_MANAGER.THROW_CATCH_MANAGER;
    static float Now => Engine.DEFENSE_MANAGER.CurTime;

    // --- It is about to come

    /// <summary>Somebody is about to throw: the picture opens before the ball leaves his hand, and needn't swing after it. Outfielders take their time, and who has dived must get up.</summary>
    public static bool IsWindingUp
    {
        get
        {
            const float before = 0.4f;
            return Engine.DEFENSE_MANAGER.THROW_MANAGER is { SetupDone: true, IsRounding: false, Info.BallStartTime: var start } && start - Now < before;
        }
    }

    /// <summary>
    /// An infielder has had a batted ball, and it goes to first, second or third base: between two outs there is no time to look home,
    /// and with the third one nobody has scored.
    /// </summary>
    public static bool IsInfieldPlay => Engine.DEFENSE_MANAGER is
        { HIT_CATCH_MANAGER.CatchPlayer.isInfielder: true, THROW_MANAGER: { SetupDone: true, Info.TargetBase: >= MBaseType.Base1 and <= MBaseType.Base3 } };

    /// <summary>Seconds until somebody has it.</summary>
    static float TimeLeft => Catch.Time - Now;

    /// <summary>The base to which it flies.</summary>
    public static MBaseType? Goal => Catch is { IsUnderWay: true, Base: >= MBaseType.Base1 and <= MBaseType.BaseH and var goal } ? goal : null;

    /// <summary>Where he is to whom it is thrown.</summary>
    public static Vector3? Receiver => Catch is { IsUnderWay: true, Player: { } player } ? player.FootStepPos : null;

    /// <summary>It is about to come down at a base for somebody who runs there.</summary>
    public static bool IsDueForRunner
    {
        get
        {
            const float soon = 1.25f;
            return Goal is { } goal && AIFunc.GetBaseAheadRunner(goal, false) is { isBaseReach: false } && TimeLeft < soon;
        }
    }

    /// <summary>Somebody comes home before it is at another base.</summary>
    public static bool IsRunFirst => NextScorer is { } scorer && Left(scorer) < TimeLeft;

    // --- It is there

    /// <summary>It has been thrown home for somebody.</summary>
    public static bool IsPlayedHome => Catch is { SetupDone: true, Base: MBaseType.BaseH };

    /// <summary>Ball and runner have just met at second or third base: he is out or safe there, whoever comes home.</summary>
    public static bool IsCallDue
    {
        get
        {
            const float called = 0.7f;
            return Catch is { PlayDone: true, Base: MBaseType.Base2 or MBaseType.Base3, Time: var met } && Now - met < called
                && Find(static runner => runner.targetBase == Catch.Base && Left(runner) > -called - Arrived) != null;
        }
    }

    // --- It has got away

    public static bool IsMissed => Catch is { PlayDone: true, Info.IsCatchMiss: true };

    /// <summary>Where he is who runs after it, until one has seen that he has it.</summary>
    public static Vector3? Chaser
    {
        get
        {
            const float seen = 0.45f;
            return IsMissed && Engine.DEFENSE_MANAGER.LOSE_BALL_CATCH_MANAGER is { SetupDone: true, CatchPlayer: { } chaser, Time: var end } && Now < end + seen ? chaser.FootStepPos : null;
        }
    }
}
