using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>The moments at which a runner decides about the next base.</summary>
public enum EnableRunCheck { not_reach_base_default, on_reach_base, on_groundball, on_wildPitch, on_flyball, on_throw, total }

// Checks that no play uses at present.
public static partial class AIFunc
{
    /// <summary>Somebody has been forced out already.</summary>
    public static bool IsDoublePlay()
    {
        for (int i = 0; i < 4; i++)
            if (Offense.GetRunner(i) is { isOut: true, isForce: true }) return true;
        return false;
    }

    /// <summary>Calls one of the checks.</summary>
    public static bool IsEnableRunAI(EnableRunCheck kind, RunnerAI? runner, bool isNextRunner, bool isHitBall) => runner != null && kind switch
    {
        EnableRunCheck.not_reach_base_default => IsEnableRunDefault(runner),
        EnableRunCheck.on_reach_base => IsEnableRunOnReach(runner),
        EnableRunCheck.on_groundball => IsEnableRunGroundBall(runner, isHitBall),
        EnableRunCheck.on_wildPitch => IsEnableRunWildPitch(runner),
        EnableRunCheck.on_flyball => IsEnableRunFlyBall(runner, isNextRunner, isHitBall),
        EnableRunCheck.on_throw => IsEnableRunThrow(runner),
        _ => DefenseTime(MBaseType.None, runner.isForce) > 0,
    };

    /// <summary>
    /// For the time while the ball is thrown: a runner who would be too late turns back if he still can,
    /// and so does the one behind him.
    /// </summary>
    static bool IsEnableRunThrow(RunnerAI runner)
    {
        if (!IsEnableUseAI || !IsFreeToTurn(runner)) return false;
        var next = Utility.GetBasePos(runner.currentBase + 1);
        if (CalcExpectedRunTime(runner, runner.GetPosition(), next) <= GetNextBaseDefenseExpectTime(runner.currentBase)) return true;
        var target = runner.targetBase;
        runner.SetTargetBase(runner.currentBase, force: true);
        Offense.ForceBackRun_PrevRunner(runner.playerRole, target);
        return true;
    }

    static bool IsFreeToTurn(RunnerAI runner)
    {
        if (runner.runState == RunDirection.RunTo1B || runner.targetBase == MBaseType.Base1 || runner.isForce || runner.isBaseReach || runner.isSteal) return false;
        if (Offense.isTagupScene || Offense.currOutCount == 2 || Info.outCount == 2 && runner.targetBase == runner.startBase + 1) return false;
        if (runner.startBase == MBaseType.Base3 && Offense.currOutCount == 1 && GetBaseRunnerState() == BaseRunnerState.Base1B3B) return false;
        float way = Vector3.Distance(Utility.GetBasePos(runner.currentBase), Utility.GetBasePos(runner.currentBase + 1));
        return DistanceToNextBase(runner) >= way * OffenseConstTBL.GetData(OffenseConst.ReturnRunPreventPercent);
    }

    /// <summary>Seconds of all steps of a swing from one to another.</summary>
    public static float GetHitStepSectionTime(batter_hitstep start, batter_hitstep end, batter_swing swingType, bool bBunt, bool isLeft)
    {
        float time = 0;
        for (var step = start; step <= end; step++) time += GetHitStepTime(step, swingType, bBunt, isLeft);
        return time;
    }

    public static float GetNextBaseDefenseExpectTime(MBaseType Base) => DefenseTime(Base + 1, false);

    /// <summary>
    /// Whether a base stealer runs on although the pitcher throws to his base, since the way back takes longer
    /// than a throw to the next base.
    /// </summary>
    public static bool IsReverseReturnOnHold(RunnerAI runner, bool isSteal)
    {
        if (!isSteal) return false;
        float back = CalcExpectedRunTime(runner, runner.GetPosition(), Utility.GetBasePos(runner.startBase))
            + DefaultRunnerConstTBL.GetData(DefaultRunnerConstType.Steal_ReverseReturn_Delay) + runner.GetAttrib(ActorAttributeType.R_AddStat_Steal_Return_Delay);
        return back > GetNextBaseDefenseExpectTime(runner.startBase) + DThrowFunc.GetGeneralThrowTime() + DDefine.Default_Tag_Ready_Time
            && Utility.CheckRandomPer100(DefaultRunnerConstTBL.GetData(DefaultRunnerConstType.Steal_ReverseReturn_Percentage) + runner.GetAttrib(ActorAttributeType.R_AddStat_Steal_Return_Percentage));
    }
}

public sealed partial class RunnerAI
{
    /// <summary>He is at this base, and will stay there.</summary>
    public void ClearBaseInfo(MBaseType Base)
    {
        currentBase = Base;
        HeadFor(Base);
    }

    /// <summary>Puts him at the end of his first lead, where he stops.</summary>
    public void SetRunnerOnLeadPosition()
    {
        SetStopMove(MBaseType.None);
        SetupLead();
        StandOff(0);
    }
}
