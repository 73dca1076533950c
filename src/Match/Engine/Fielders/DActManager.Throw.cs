using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>Throwing a ball and receiving it.</summary>
public partial class DActManager
{
    /// <summary>Metres before the base at which a receiver who comes running has the ball.</summary>
    const float InStride = -0.7f;

    static Vector3 Turned(DPlayer player, Vector3 way, float angle) => CalculateUtility.RotateVectorToAngle(way, player.isLeftHand ? -angle : angle);

    public void ThrowAct(DThrowInfo? Info)
    {
        if (Info?.Player is not { } p) return;
        bool halfTurned = p.HasTurnedForRelay;
        DActFunc.RemoveCatchEndBehaviour(p);
        p.ResetOnTheRun();
        p.EndMotionTime = Info.DelayEndTime;
        p.State = DEFENSE_STATE_TYPE.Throw;
        AniParamFunc.ClearTriggers(p.GetActor());
        p.SetParameter("ThrowType", Info.MotionInfo?.ParameterValue ?? 0);

        var (from, target) = (p.FootStepPos, Info.TargetPos);
        if (Info.WaitTime > 0 && !Info.IsHold)
        {
            p.AddActAnimation(Info.Time - Info.WaitTime, "WaitForThrow");
            p.AddActRotation(Info.Time - Info.WaitTime, DDefine.Fast_Rotation_Time, from, target, bThrow: true);
        }
        if (Info.Time < dManager.CurTime) p.SetTrigger("Throw");
        else p.AddActAnimation(Info.Time, "Throw");
        if (Info.MotionInfo is { } row) TurnForThrow(p, row, Info.Time + row.RotateStartDelay, from, target, halfTurned);

        // From a base he throws with a step out of the way of who comes there.
        var own = dManager.FIELD_FORMATION_MANAGER.GetOwnBase(p);
        if (DFieldFormationManager.RunnerAtFeet(own, p) is not { } runner) return;
        if (own > MBaseType.Base1)
        {
            const float hop = 0.35f;
            float start = MathF.Max(Info.Time, dManager.CurTime);
            p.AddActMove(start, MathF.Min(start + hop, Info.BallStartTime), from, BesideWay(own, runner, from), bAtStartTimePos: true);
        }
        else if (Info.IsRounding) LeaveBagToBatter(p, dManager.CurTime);
    }

    static void TurnForThrow(DPlayer p, DThrowMotionInfo row, float time, Vector3 from, Vector3 target, bool halfTurned)
    {
        // The rest of a turn is done as soon as his body is in the throw.
        const float quick = 0.14f;
        float duration = halfTurned ? quick : row.RotateTime < 0 ? row.MotionTime - 0.2f : row.RotateTime;
        var type = (THROW_ROTATE_TYPE)row.RotateType;
        if (type is THROW_ROTATE_TYPE.TO_TARGET or THROW_ROTATE_TYPE.TO_TARGET_180DEGREE)
        {
            p.AddActRotation(time, duration, from, type == THROW_ROTATE_TYPE.TO_TARGET ? target : 2 * from - target, bThrow: true);
            return;
        }
        float angle = type switch
        {
            THROW_ROTATE_TYPE.TO_TARGET_90DEGREE => 90,
            THROW_ROTATE_TYPE.TO_TARGET_MINUS90DEGREE => -90,
            THROW_ROTATE_TYPE.TO_TARGET_45DEGREE => 45,
            THROW_ROTATE_TYPE.TO_TARGET_MINUS45DEGREE => -45,
            _ => 0,
        };
        if (angle != 0 && p.model != null) p.AddActRotation(time, duration, from, from + Turned(p, target - from, angle));
    }

    // --- The other end

    public void ThrowCatchAct(DThrowCatchInfo? Info, Vector3 catchPos)
    {
        if (Info is not { Player: { } p, ThrowPlayer: { } thrower }) return;
        var (from, ball) = (p.FootStepPos, thrower.FootStepPos);
        float duration = DDefine.CatchReactionTime, now = dManager.CurTime;
        int motion = 0;
        p.State = DEFENSE_STATE_TYPE.ThrowCatch;
        if (Info.MotionInfo is { } row)
        {
            (duration, motion) = (row.MotionTime, row.ParameterValue);
            p.StateParameter = motion;
            p.CatchDelayEndTime = Info.ActionTime + row.DelayTime;
            p.EndMotionTime = Info.ActionTime + row.EndMotionTime;
        }
        p.RemoveStandAndTurn();
        float start = Info.CatchAnimationStartTime = Info.ActionTime - duration;
        p.ClearNotStartAct(D_ACT_TYPE.Animation, start);
        p.StopHeadLookAt();
        var stand = from;
        if (Info is { IsThrowWide: true, IsCatchMiss: false })
        {
            RunActFunction(p, catchPos, now, Info.ActionTime, start, ball);
            stand = catchPos;
            p.ClearNotStartAct(D_ACT_TYPE.Animation, start);
        }
        if (Info.IsRunCatch) CatchInStride(p, motion, from, Info.TargetBase, ball, now, start, duration);
        else p.AddActRotation(start, duration, stand, ball, bThrow: true);
        if (Info.MotionInfo is { End_RotationToMound: true }) p.AddActRotation(p.CatchDelayEndTime, 1, from, Utility.MoundPos, bForceOrigPos: true);
        p.AddActAnimation(start, "ThrowCatch", "ThrowCatchType", motion);
        p.ReachForBall(Info.ActionTime, Info.AttachType == BallAttachType.Hand);
        if (Info is not { IsOnBaseCatch: true, IsTagNeed: false, IsOffTarget: false, TargetBase: <= MBaseType.BaseH }) return;
        p.StepOn(Info.TargetBase, Info.ActionTime);
        if (Info is { TargetBase: MBaseType.Base1, IsRunCatch: false }) LeaveBagToBatter(p, Info.ActionTime);
    }

    /// <summary>Out of his stretch the first baseman comes up off the bag, over his front foot: the batter runs on across it.</summary>
    static void LeaveBagToBatter(DPlayer p, float caught)
    {
        const float held = 0.2f, until = 0.65f, step = 0.7f;
        p.AddActMove(caught + held, caught + until, p.FootStepPos, Utility.GetAwayPosition(Utility.GetBasePos(MBaseType.Base1), Utility.GetBasePos(MBaseType.Base2), step), bAtStartTimePos: true);
    }

    /// <summary>Unless he throws on, the relay man jogs in with the ball, the runners before his eyes, and round whoever stands at second base.</summary>
    public void BringInAct(DPlayer p)
    {
        const float steps = 7, fromMound = 12, turn = 0.3f, beside = 2;
        var (from, aim, second) = (p.FootStepPos, Utility.MoundPos, Utility.GetBasePos(MBaseType.Base2));
        float way = MathF.Min(steps, Vector3.Distance(from, aim) - fromMound);
        if (way <= 0) return;
        if (from.Z > second.Z && Vector3.Distance(second, Utility.GetLineCrossPoint(second, from, aim)) < beside)
            aim = second with { X = from.X < 0 ? -beside : beside };
        var to = Utility.GetAwayPosition(from, aim, way);
        float start = p.CatchDelayEndTime, end = start + DFieldFormationFunction.Calc_WalkBaseCover(from, to);
        p.AddActMove(start, end, from, to);
        p.AddActRotation(start, turn, from, to, bThrow: true);
        p.AddActAnimation(start, "Run", "RunType", (int)DEFENSE_RUN_TYPE.Slow);
        p.ComeToRest(end);
        p.AddActAnimation(end, "CatchEnd");
    }

    /// <summary>From the bag to a place on the ball's side that is out of the way of the runner who dives back.</summary>
    static Vector3 BesideReturn(MBaseType b, Vector3 ball)
    {
        const float aside = 0.85f;
        var bag = Utility.GetBasePos(b);
        var (back, side) = ((bag - Utility.GetBasePos(b + 1)).Unit(), (ball - bag).Unit());
        return bag + (side - back * Vector3.Dot(side, back)).Unit() * aside;
    }

    /// <summary>He comes to the base together with the ball, which reaches him from any side.</summary>
    static void CatchInStride(DPlayer p, int motion, Vector3 from, MBaseType b, Vector3 ball, float now, float start, float duration)
    {
        var place = Utility.GetBasePos(b);
        var away = 2 * place - ball;
        var (turnStart, target, end) = motion switch
        {
            StrideMotion.OverShoulder => (start, away, Utility.ExtendVector(from, place, InStride)),
            StrideMotion.ToThrower => (start, ball, CalculateUtility.CalcAdjustXZPosition(Utility.ExtendVector(from, place, InStride), p.isLeftHand ? 0.2f : -0.2f, 0)),
            StrideMotion.Forehand => (start, place + Turned(p, place - ball, -90), Utility.ExtendVector(from, place, -0.3f)),
            StrideMotion.Backhand => (start, place + Turned(p, place - ball, 90), Utility.ExtendVector(from, place, InStride)),
            StrideMotion.StepPast => (start, away, Utility.ExtendVector(from, place, -0.5f)),
            StrideMotion.PickOff => (start - 0.2f, ball, BesideReturn(b, ball)),
            _ => (start - 0.2f, ball, place),
        };
        p.AddActRotation(turnStart, duration, place, target);
        // The batter runs over first base at the same time, others slide in: whoever comes from the infield stays on his side of the bag.
        bool isFirst = b == MBaseType.Base1;
        var met = AIFunc.GetBaseAheadRunner(b, false) is { isOut: false, isAdvance: true } comer && (isFirst || comer.isForce) ? comer : null;
        if (met != null) end = BesideWay(b, met, from, isFirst ? AtEdge : AtStep);
        // The throw may be another one than expected.
        p.ClearMovemet();
        p.AddActMove(now, start + duration, from, end);
        if (met != null) p.ComeToRest(start + duration);
        else p.RunThrough(start + duration);
    }

    /// <summary>After a throw that went wide, and ready for it if there is time.</summary>
    static void RunActFunction(DPlayer player, Vector3 targetPos, float startTime, float finalTargetTime, float waitMotionLimitTime, Vector3 rotateTargetPos)
    {
        var (from, target) = (player.FootStepPos, targetPos with { Y = 0 });
        float end = MathF.Min(startTime + Vector3.Distance(from, target) / DDefine.Base_Cover_Speed_Best, finalTargetTime), stop = end - DDefine.Base_Reach_Stop_Time;
        if (stop > startTime) player.AddActAnimation(startTime, "Run", "RunType", (int)DEFENSE_RUN_TYPE.Fast);
        player.AddActRotation(startTime, DDefine.Fast_Rotation_Time, from, target);
        player.ClearMovemet();
        player.AddActMove(startTime, end, from, target);
        if (stop < waitMotionLimitTime) player.AddActAnimation(stop, "RunStop", "RunStopType", StopMotion.Soft);
        player.AddActRotation(end, DDefine.Fast_Rotation_Time, target, rotateTargetPos);
    }

    /// <summary>The ball goes around the infield, and he is next.</summary>
    public void RoundingReadyAct(float fTime, DPlayer? p, DPlayer target)
    {
        if (p == null) return;
        p.AddActAnimation(fTime + DDefine.Fast_Rotation_Time, "RoundingReady");
        p.AddActRotation(fTime, DDefine.Fast_Rotation_Time, p.FootStepPos, target.FootStepPos);
    }
}
