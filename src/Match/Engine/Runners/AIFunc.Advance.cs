using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>
/// Decides whether a runner takes the next base: he runs if he expects to be there before the defense can make a play. His
/// attributes make him braver or more cautious by some seconds.
/// </summary>
public static partial class AIFunc
{
    static float DefenseTime(MBaseType Base, bool isForce) => Utility.GetDefenseExpectTimeFromNow(Base, isForce);

    /// <summary>The computer decides for these runners. The runners of a user only move by his orders.</summary>
    static bool IsEnableUseAI => Offense.IsAIControl() || Offense.IsReplayRecording();
    public static bool IsEnableAIRunCheck() => IsEnableUseAI && !Offense.isTagupScene;

    // --- How long he needs

    /// <summary>Metres a second; 0 without a runner.</summary>
    public static float CalcRunnerSpeed(RunnerAI? runner) =>
        runner == null ? 0 : runner.GetAttrib(ActorAttributeType.R_Default_Speed) + runner.GetAttrib(ActorAttributeType.R_AddRun_Normal);

    public static float GetAccelMoveDist() => DefaultRunnerConstTBL.GetData(DefaultRunnerConstType.AccelRunDefaultDistance);
    public static float GetAccelFirstSpeed() => DefaultRunnerConstTBL.GetData(DefaultRunnerConstType.AccelRunDefaultSpeed);

    /// <summary>Seconds from one point to another; -1 without a runner.</summary>
    /// <param name="isNextBase">The way after the one that he runs now.</param>
    public static float CalcExpectedRunTime(RunnerAI? runner, Vector3 start, Vector3 end, bool isNextBase = false)
    {
        if (runner == null) return -1;
        if (runner.curvedMove)
        {
            if (!isNextBase) return runner.MoveEndTime - runner.curTime;
            return runner.GetCurvePathData()?.reachTime ?? -1;
        }
        float speed = CalcRunnerSpeed(runner), distance = Vector3.Distance(start, end);
        if (runner.isAdvance && runner.targetBase > runner.startBase + 1) return distance / speed;
        return (distance - GetAccelMoveDist()) / speed + 2 * GetAccelMoveDist() / (speed + GetAccelFirstSpeed());
    }

    static float TimeToTarget(RunnerAI runner) => CalcExpectedRunTime(runner, runner.GetPosition(), Utility.GetBasePos(runner.targetBase));

    /// <summary>Seconds to the base after the one where he started.</summary>
    static float TimeToNextBase(RunnerAI runner) => CalcExpectedRunTime(runner, runner.GetPosition(), Utility.GetBasePos(runner.startBase + 1));

    /// <summary>How far he goes during a fly: to a place from which he can still get back.</summary>
    public static Vector3 CalcHalfwayPosition(RunnerAI? runner)
    {
        if (runner == null) return Vector3.Zero;
        float distance = DefaultRunnerConstTBL.GetData(DefaultRunnerConstType.BaseAdvCheckDistanceFlyBall) + runner.GetAttrib(ActorAttributeType.R_AddDist_Halfway);
        return Utility.GetAwayPosition(Utility.GetBasePos(runner.startBase), Utility.GetBasePos(runner.targetBase), distance);
    }

    /// <summary>
    /// The speed with which he returns before a pick-off throw. If he has taken too long a lead, luck
    /// decides which of two times he needs.
    /// </summary>
    public static float CalcHoldReturnRunSpeed(RunnerAI runner, Vector3 start, Vector3 end)
    {
        float normal = CalcRunnerSpeed(runner);
        if (!Info.GetIsOverLead(runner.playerRole)) return normal;
        bool isLate = Chance.Match.Value > runner.GetAttrib(ActorAttributeType.R_Hold_Out_Percentage);
        float time = DefaultRunnerConstTBL.GetData(isLate ? DefaultRunnerConstType.OverLeadHoldOutReturnTime : DefaultRunnerConstType.OverLeadHoldSafeReturnTime);
        float speed = (Vector3.Distance(start, end) - RunnerMotionConstTBL.GetData(RunnerMotionConstType.HoldSlidingCalibDist)) / time;
        // If he is closer to the base than his dive is long, this gives no usable speed, and he runs at his normal one.
        return speed > 0 && float.IsFinite(speed) ? speed : normal;
    }

    // --- Whether he goes

    public static bool IsEnableRunGroundBall(RunnerAI runner, bool isHitTime)
    {
        if (runner.isForce || Info.OnReserveSteal(runner.playerRole)) return true;
        if (runner.startBase == MBaseType.Base3 && Info.outCount > 0 && GetBaseRunnerState() == BaseRunnerState.Base1B3B) return true;
        if (!IsEnableUseAI) return false;

        if (runner.startBase != MBaseType.Base1)
        {
            if (!isHitTime) return false;
            if (Offense.GetRunner(runner.playerRole + 1) is { } ahead)
            {
                if (ahead.runState is not (RunDirection.RunTo2B or RunDirection.RunTo3B or RunDirection.RunToH)) return false;
            }
            else if (DefenseTime(runner.currentBase + 1, false) - TimeToTarget(runner) <= OffenseConstTBL.GetData(OffenseConst.GroundBallEnableTime)) return false;
        }
        return IsFaster(runner, ActorAttributeType.R_AddTime_Groundball);
    }

    static bool IsFaster(RunnerAI runner, ActorAttributeType allowance) =>
        TimeToNextBase(runner) - runner.GetAttrib(allowance) < DefenseTime(runner.startBase + 1, runner.isForce);

    /// <summary>Whether he runs after a caught fly. A runner on the next base has to want to run too.</summary>
    /// <param name="nextRunner">True if this is asked for the runner behind him. Then he needn't be on his base yet.</param>
    public static bool IsEnableRunFlyBall(RunnerAI runner, bool nextRunner, bool isHitTime)
    {
        bool isDeep = Info.hitBallCatchType is HITBALL_CATCH_TYPE.EasyOutfieldFly_Long or HITBALL_CATCH_TYPE.HardOutfieldFly;
        if (!IsEnableUseAI || !isDeep || Info.isFoul || runner.currentBase == MBaseType.Base1 || !nextRunner && !runner.isBaseReach) return false;
        if (runner.startBase != MBaseType.Base3 && Offense.GetRunner(runner.playerRole + 1) is { } ahead && !IsEnableRunFlyBall(ahead, true, isHitTime)) return false;
        return TimeToNextBase(runner) < DefenseTime(runner.startBase + 1, false) && IsFaster(runner, ActorAttributeType.R_AddTime_Flyball);
    }

    public static bool IsEnableRunWildPitch(RunnerAI runner)
    {
        if (Info.OnReserveSteal(runner.playerRole)) return true;
        bool isFree = runner.startBase != MBaseType.Base3 && Offense.GetRunner(runner.playerRole + 1) is { } ahead
            ? ahead.runState == (RunDirection)(ahead.currentBase + 1)
            : DefenseTime(runner.currentBase + 1, false) > TimeToNextBase(runner);
        return isFree && IsFaster(runner, ActorAttributeType.R_AddTime_Groundball);
    }

    /// <summary>
    /// Whether he goes on to the base after the one that he runs to. If he can't, a runner close behind him has to turn back.
    /// </summary>
    public static bool IsEnableRunDefault(RunnerAI runner)
    {
        if (Info.hitResult == HitResult.Homerun) return false;
        var next = runner.targetBase + 1;
        if (next > MBaseType.BaseH || !IsEnableRun2TargetBase(ConvertPositionToRunnerIndex(runner.playerRole), next, true) || !IsEnableOverrun_HitBallType())
        {
            Offense.ForceBackRun_PrevRunner(runner.playerRole, runner.targetBase);
            return false;
        }
        return HasTimeFor(runner, next);
    }

    /// <summary>
    /// Additional seconds for a user. He has to see the chance and press a button, and his runner
    /// doesn't decide again at the base.
    /// </summary>
    const float Reaction = 0.4f;

    /// <summary>
    /// Whether the computer would let him go on to the base after the one that he runs to, or run home after a caught fly.
    /// </summary>
    public static bool IsWorthRunning(RunnerAI runner) => IsWorthTaggingUp(runner) || IsWorthGoingOn(runner);

    static bool IsWorthGoingOn(RunnerAI runner) => Info.hitResult != HitResult.Homerun &&
        runner is { isOut: false, isAdvance: true, currState: RunnerState.Run, targetBase: < MBaseType.BaseH } && runner.reserveBase == runner.targetBase &&
        IsEnableOverrun_HitBallType() && CheckNextBase(runner) && HasTimeFor(runner, runner.targetBase + 1, Reaction);

    static bool IsWorthTaggingUp(RunnerAI runner) => Info.hitResult == HitResult.FlyOut && Info.outCount < 3 && !Offense.isCatchHold &&
        runner is { isOut: false, isEnableRun: true, currState: RunnerState.TagUp, startBase: MBaseType.Base3 } &&
        TimeToNextBase(runner) - runner.GetAttrib(ActorAttributeType.R_AddTime_Flyball) < DefenseTime(MBaseType.BaseH, false);

    static bool HasTimeFor(RunnerAI runner, MBaseType next, float spare = 0)
    {
        float time = TimeToTarget(runner) + CalcExpectedRunTime(runner, Utility.GetBasePos(runner.targetBase), Utility.GetBasePos(next), true);
        return time + spare - runner.GetAttrib(ActorAttributeType.R_AddRun_Normal) < DefenseTime(next, runner.isForce);
    }

    static bool IsEnableOverrun_HitBallType()
    {
        if (Info.outCount == 2) return true;
        return Info.hitBallCatchType switch
        {
            HITBALL_CATCH_TYPE.HardInfieldFly or HITBALL_CATCH_TYPE.HardOutfieldFly or HITBALL_CATCH_TYPE.HardInfieldGround =>
                HitCatch.IsCatchFail() || Engine.BALL_MANAGER.ballPhysics is { IsImpacted: true },
            HITBALL_CATCH_TYPE.InfieldGroundHit or HITBALL_CATCH_TYPE.OutfieldHit_Short or HITBALL_CATCH_TYPE.OutfieldHit_Long => true,
            _ => false,
        };
    }

    /// <summary>Whether a runner who has reached a base and wanted to go on stops after all.</summary>
    public static bool IsOverrunCancel(RunnerAI runner, MBaseType nextBase)
    {
        if (Info.outCount >= 3) return false;
        // A batter who has set out for two bases doesn't stop at first.
        if (IsEnableUseAI && !runner.isMustReturn && runner.currentBase > MBaseType.Base1 && !IsEnableRunOnReach(runner)) return true;
        return Offense.GetRunner(Offense.GetRunnerAheadToBase(nextBase)) is { isAdvance: false };
    }

    static bool IsEnableRunOnReach(RunnerAI runner)
    {
        if (Info.hitResult is HitResult.GroundDouble or HitResult.Homerun) return true;
        var next = runner.currentBase + 1;
        return CalcExpectedRunTime(runner, runner.GetPosition(), Utility.GetBasePos(next), true) + runner.GetAttrib(ActorAttributeType.R_AddRun_Normal) < DefenseTime(next, runner.isForce);
    }

    /// <summary>
    /// The ball has got past an outfielder or a man at a base, and rolls on. Whoever has stopped at a base, or means to stop at the
    /// next one, decides again.
    /// </summary>
    public static void OnBallPast()
    {
        if (!IsEnableUseAI || Info.outCount > 2 || Info.hitResult is HitResult.GroundDouble or HitResult.Homerun) return;
        for (int i = 3; i >= 0; i--)
        {
            if (Offense.GetRunner(i) is not { isOut: false, targetBase: >= MBaseType.Base1 and < MBaseType.BaseH } runner) continue;
            if (runner.currState == RunnerState.Run) runner.aiOverrunCheck = true;
            else if (runner.isBaseReach && CheckNextBase(runner) && IsEnableRunOnReach(runner)) Offense.SetBaseRun(runner, runner.targetBase + 1);
        }
    }

    /// <summary>The seconds by which a runner who starts now is at a base before a throw from <paramref name="ball"/>.</summary>
    static float SpareTime(RunnerAI runner, MBaseType Base, Vector3 ball)
    {
        // Seconds until the ball leaves the hand, and its speed in metres a second.
        const float release = 1, flight = 30;
        var place = Utility.GetBasePos(Base);
        return release + Vector3.Distance(ball, place) / flight - Vector3.Distance(runner.GetFootStepPos(), place) / CalcRunnerSpeed(runner);
    }

    // --- Traffic

    /// <summary>Whether a runner may run to a base. Two runners never head for the same one.</summary>
    /// <param name="bAdvance">False: he comes back to it.</param>
    public static bool IsEnableRun2TargetBase(int index, MBaseType targetBase, bool bAdvance)
    {
        if (Offense.GetRunner(index) is not { } runner) return true;
        var heading = Offense.GetRunner(Offense.GetRunnerAheadToBase(targetBase));
        var other = heading ?? Offense.GetRunner(Offense.GetOnBaseRunner(targetBase, true));
        return bAdvance ? CanAdvance(runner, targetBase, other) : CanReturn(runner, heading, other);
    }

    static bool CanAdvance(RunnerAI runner, MBaseType targetBase, RunnerAI? other)
    {
        bool isBatter = runner.startBase == MBaseType.None;
        if (Info.GetStealDelayTime(runner.playerRole) > 0 || Info.isFoul || targetBase == runner.targetBase) return false;
        if (isBatter && runner.isJudgeResultWait || !runner.isEnableRun) return false;
        if (other != null)
        {
            // A runner who is home doesn't block anybody.
            if (targetBase == MBaseType.BaseH) return true;
            if (!CheckNextBase(runner)) return false;
            if (other.currentBase == targetBase && other.isBaseReach) return isBatter && targetBase == MBaseType.Base1;
            if (IsMeeting(runner, other)) return false;
        }
        runner.isMustReturn = false;
        return true;
    }

    static bool CanReturn(RunnerAI runner, RunnerAI? heading, RunnerAI? other)
    {
        if (runner.isForce && !runner.isMustReturn || runner.isSteal) return false;
        if (heading != null && heading != runner && (heading.startBase != MBaseType.None || !heading.isOut && !heading.isJudgeResultWait)) return false;
        if (other is not { isOut: false }) return true;
        return runner.runState != other.runState && (MBaseType)Math.Min((int)other.currentBase, (int)other.targetBase) != runner.currentBase &&
            !(other.isBaseReach && other.currentBase == runner.currentBase) && !IsMeeting(other, runner);
    }

    /// <summary>One runner runs to second or third base while the other returns to it.</summary>
    static bool IsMeeting(RunnerAI ahead, RunnerAI back) => (ahead.runState, back.runState) is
        (RunDirection.RunTo2B, RunDirection.Return2B) or (RunDirection.RunTo3B, RunDirection.Return3B);

    /// <summary>
    /// Whether the base after his target is free, or will be: no runner ahead of him intends to stay
    /// there, or at a base before it.
    /// </summary>
    public static bool CheckNextBase(RunnerAI runner)
    {
        var next = runner.targetBase + 1;
        if (next > MBaseType.Base3) return true;
        for (var role = runner.playerRole + 1; role <= E_PLAYER_POSITION.ePP_RUNNER_3B; role++)
            if (Offense.GetRunner(role) is { isOut: false } ahead && IsInTheWay(ahead, next)) return false;
        return true;
    }

    static bool IsInTheWay(RunnerAI ahead, MBaseType Base) => ahead.reserveBase <= Base || ahead.targetBase == Base && !(IsEnableUseAI && ahead.isAdvance);

    // --- A throw to his base

    /// <summary>Called for a throw to a base. If it will be there before the runner, he slides, and no order can send him on.</summary>
    public static void SetRunnerMotionOnThrow(MBaseType Base)
    {
        if (Base == MBaseType.None || Offense.IsRemote || Info.HoldBase == Base) return;
        if (GetBaseAheadRunner(Base, false) is not { isBaseReach: false } runner || DefenseTime(Base, false) >= runner.TimeLeft) return;
        Offense.SetEnableRun_Throw(runner.playerRole);
        runner.ApplyThrowMotion();
    }
}
