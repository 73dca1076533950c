using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>Parts of <see cref="DTimeExpectManager"/> that need no state.</summary>
public static class DTimeExpectFunc
{
    /// <summary>Where the play ends: the base, or the relay man.</summary>
    public static Vector3 GetDefenseTargetPos(DPlayer? baseOwner, MBaseType baseType) =>
        baseType == MBaseType.Relay && baseOwner != null ? baseOwner.FootStepPos : Utility.GetBasePos(baseType);

    /// <summary>When the fielder who covers a base can be there. The relay man counts as being in his place already.</summary>
    public static float GetBaseCoverTime(MBaseType baseType, float curTime, DPlayer owner, Vector3 targetPos) =>
        baseType > MBaseType.BaseH ? curTime : curTime + DFieldFormationFunction.Calc_SpeedBaseCover(owner.FootStepPos, targetPos) + DDefine.Default_Base_Cover_Delay;

    /// <summary>The place from which a fielder can continue the play.</summary>
    public static Vector3 CalcPlayerDefenseStartPos(DPlayer p)
    {
        var director = Engine.DEFENSE_MANAGER;
        return p.State switch
        {
            DEFENSE_STATE_TYPE.ThrowCatch => director.THROW_MANAGER.TargetPos,
            DEFENSE_STATE_TYPE.LooseBallCatch => director.LOSE_BALL_CATCH_MANAGER.CatchPos,
            DEFENSE_STATE_TYPE.HitCatch when director.CurTime < director.HIT_CATCH_MANAGER.Time => director.HIT_CATCH_MANAGER.CatchPos,
            _ => p.FootStepPos,
        };
    }

    /// <summary>When a fielder can continue the play: normally, and if he throws without the usual pause after his catch.</summary>
    public static void CalcPlayerDefenseStartTime(DPlayer p, float curTime, bool setupDouble, out float start, out float startRemoveDelay)
    {
        var director = Engine.DEFENSE_MANAGER;
        start = startRemoveDelay = curTime;
        switch (p.State)
        {
            case DEFENSE_STATE_TYPE.CatcherCatch or DEFENSE_STATE_TYPE.HaveBall:
                start = startRemoveDelay = p.CatchDelayEndTime;
                break;
            case DEFENSE_STATE_TYPE.HitCatch:
                start = p.CatchDelayEndTime;
                startRemoveDelay = director.HIT_CATCH_MANAGER.Time;
                if (director.HIT_CATCH_MANAGER.IsOnDivingCatch()) startRemoveDelay += DDefine.Diving_Special_Throw_Delay;
                break;
            case DEFENSE_STATE_TYPE.RunToBase:
                start = p.CatchDelayEndTime;
                break;
            case DEFENSE_STATE_TYPE.LooseBallCatch:
                startRemoveDelay = director.LOSE_BALL_CATCH_MANAGER.Time;
                start = startRemoveDelay + DDefine.Minimum_Catch_Delay;
                break;
            case DEFENSE_STATE_TYPE.ThrowCatch:
                startRemoveDelay = director.THROW_CATCH_MANAGER.Time;
                start = startRemoveDelay + DDefine.Throw_Catch_Delay;
                break;
        }
        start = MathF.Max(start, curTime);
        startRemoveDelay = MathF.Max(startRemoveDelay, curTime);
    }

    /// <summary>
    /// Whether there is time for a throw to first without any hurry: only the batter counts, and he is still far away.
    /// </summary>
    public static bool EasyThrowCheck(DPlayer p, MBaseType Base, out float easyThrowTime, out float easyThrowTotalTime, float CurTime, float ThrowStartTime, float motionTime, Vector3 StartPos, Vector3 TargetPos)
    {
        (easyThrowTime, easyThrowTotalTime) = (0, 0);
        if (Engine.INFO_CONTAINER.outCount < 2 && AIFunc.GetRunnerCount(RunnerCountType.alive_include_batter) != 1) return false;
        if (Engine.OFFENSE_MANAGER.GetRunner(0) is not { isOut: false, isScore: false, isBaseReach: false, runState: RunDirection.OnBatterBox or RunDirection.RunTo1B } batter) return false;
        if (!DThrowFunc.CalcThrowTime(p, StartPos, TargetPos, Base, out easyThrowTime, true)) return false;
        easyThrowTotalTime = ThrowStartTime + motionTime + easyThrowTime - CurTime;
        float distance = CalculateUtility.CalcDistance_Runner2Base(E_PLAYER_POSITION.ePP_BATTER, MBaseType.Base1);
        return distance > DDefine.Easy_To_1B_Min_Dist_Margin && distance / AIFunc.CalcRunnerSpeed(batter) > easyThrowTotalTime + DDefine.Easy_To_1B_Min_Time_Margin;
    }
}
