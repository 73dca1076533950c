/*
 * Plans throws, catches of throws and the wait for the next one as timed entries on a fielder's
 * timeline. The times are worked back from the moment at which the ball leaves or arrives. A throw
 * goes through ThrowAct, which resets the player first, to TurnForThrow. A catch goes through
 * ThrowCatchAct, which may add a run after a wide throw, and then either a catch on the run or a
 * plain turn to the thrower. Queued animations have to be cleared before the catch motion is
 * added.
 */
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>Throwing a ball and receiving it.</summary>
public partial class DActManager
{
    /// <summary>Metres before the base at which a receiver who comes running has the ball.</summary>
    const float InStride = -0.7f;

    /// <summary>
    /// Angles are given for a right-hander and mirrored for a left-hander: 90 becomes -90.
    /// </summary>
    static Vector3 Turned(DPlayer player, Vector3 way, float angle) => CalculateUtility.RotateVectorToAngle(way, player.isLeftHand ? -angle : angle);

    public void ThrowAct(DThrowInfo? Info)
    {
        if (Info?.Player is not { } p) return;
        DActFunc.RemoveCatchEndBehaviour(p);
        p.Reset(false);
        p.EndMotionTime = Info.DelayEndTime;
        p.State = DEFENSE_STATE_TYPE.Throw;
        AniParamFunc.ClearTriggers(p.GetActor());
        p.SetParameter("ThrowType", Info.MotionInfo?.ParameterValue ?? 0);

        var (from, target) = (p.FootStepPos, Info.TargetPos);
        // The wait fills the time before the throwing motion: with Time 5 and WaitTime 1.2 he
        // turns to the target and begins to wait at 3.8.
        if (Info.WaitTime > 0 && !Info.IsHold)
        {
            p.AddActAnimation(Info.Time - Info.WaitTime, "WaitForThrow");
            p.AddActRotation(Info.Time - Info.WaitTime, DDefine.Fast_Rotation_Time, from, target, bThrow: true);
        }
        // When the start time has already passed, the motion is triggered at once instead of being
        // queued.
        if (Info.Time < dManager.CurTime) p.SetTrigger("Throw");
        else p.AddActAnimation(Info.Time, "Throw");
        if (Info.MotionInfo is { } row) TurnForThrow(p, row, Info.Time + row.RotateStartDelay, from, target);
    }

    static void TurnForThrow(DPlayer p, DThrowMotionInfo row, float time, Vector3 from, Vector3 target)
    {
        // A negative RotateTime stretches the turn over the motion except its last 0.2 seconds: a
        // MotionTime of 1.0 gives 0.8.
        float duration = row.RotateTime < 0 ? row.MotionTime - 0.2f : row.RotateTime;
        var type = (THROW_ROTATE_TYPE)row.RotateType;
        if (type is THROW_ROTATE_TYPE.TO_TARGET or THROW_ROTATE_TYPE.TO_TARGET_180DEGREE)
        {
            // For 180 degrees the target is mirrored through his feet: from (1, 0, 0) and target
            // (10, 0, 0) give (-8, 0, 0), so he turns his back to it.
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
        // Angle 0 stands for the remaining rotate types, which add no turn.
        if (angle != 0 && p.model != null) p.AddActRotation(time, duration, from, from + Turned(p, target - from, angle));
    }

    // --- The receiver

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
        // The motion has to begin its own length before the ball arrives: ActionTime 4 and a
        // duration of 0.6 give 3.4.
        float start = Info.CatchAnimationStartTime = Info.ActionTime - duration;
        p.ClearNotStartAct(D_ACT_TYPE.Animation, start);
        p.StopHeadLookAt();
        var stand = from;
        if (Info is { IsThrowWide: true, IsCatchMiss: false })
        {
            RunActFunction(p, catchPos, now, Info.ActionTime, start, ball);
            stand = catchPos;
            // The run has just queued animations of its own, which must not cut into the catch
            // motion, so the queue is cleared once more.
            p.ClearNotStartAct(D_ACT_TYPE.Animation, start);
        }
        if (Info.IsRunCatch) CatchInStride(p, motion, from, Info.TargetBase, ball, now, start, duration);
        else p.AddActRotation(start, duration, stand, ball, bThrow: true);
        if (Info.MotionInfo is { End_RotationToMound: true }) p.AddActRotation(p.CatchDelayEndTime, 1, from, Utility.MoundPos, bForceOrigPos: true);
        p.AddActAnimation(start, "ThrowCatch", "ThrowCatchType", motion);
        p.ReachForBall(Info.ActionTime, Info.AttachType == BallAttachType.Hand);
        if (Info is { IsOnBaseCatch: true, IsTagNeed: false, IsOffTarget: false, TargetBase: <= MBaseType.BaseH }) p.StepOn(Info.TargetBase, Info.ActionTime);
    }

    /// <summary>He comes to the base together with the ball, which reaches him from any side.</summary>
    static void CatchInStride(DPlayer p, int motion, Vector3 from, MBaseType b, Vector3 ball, float now, float start, float duration)
    {
        var place = Utility.GetBasePos(b);
        // The point opposite the ball across the base. When he faces it, the ball comes from
        // behind him.
        var away = 2 * place - ball;
        var (turnStart, target, end) = motion switch
        {
            StrideMotion.OverShoulder => (start, away, Utility.ExtendVector(from, place, InStride)),
            StrideMotion.ToThrower => (start, ball, CalculateUtility.CalcAdjustXZPosition(Utility.ExtendVector(from, place, InStride), p.isLeftHand ? 0.2f : -0.2f, 0)),
            StrideMotion.Forehand => (start, place + Turned(p, place - ball, -90), Utility.ExtendVector(from, place, -0.3f)),
            StrideMotion.Backhand => (start, place + Turned(p, place - ball, 90), Utility.ExtendVector(from, place, InStride)),
            StrideMotion.StepPast => (start, away, Utility.ExtendVector(from, place, -0.5f)),
            _ => (start - 0.2f, ball, place),
        };
        p.AddActRotation(turnStart, duration, place, target);
        // Start plus duration is the ball's arrival again, so he reaches his end point at the
        // moment of the catch.
        p.AddActMove(now, start + duration, from, end);
    }

    /// <summary>He runs after a wide throw, and gets ready to catch it if there is time.</summary>
    static void RunActFunction(DPlayer player, Vector3 targetPos, float startTime, float finalTargetTime, float waitMotionLimitTime, Vector3 rotateTargetPos)
    {
        var (from, target) = (player.FootStepPos, targetPos with { Y = 0 });
        // If the run would take longer than the ball, it is cut to the ball's arrival and he moves
        // faster: a way of 2 seconds with 1.5 left is done in 1.5.
        float end = MathF.Min(startTime + Vector3.Distance(from, target) / DDefine.Base_Cover_Speed_Best, finalTargetTime), stop = end - DDefine.Base_Reach_Stop_Time;
        if (stop > startTime) player.AddActAnimation(startTime, "Run", "RunType", (int)DEFENSE_RUN_TYPE.Fast);
        player.AddActRotation(startTime, DDefine.Fast_Rotation_Time, from, target);
        player.AddActMove(startTime, end, from, target);
        // There is no stop motion if the catch motion would begin first.
        if (stop < waitMotionLimitTime) player.AddActAnimation(stop, "RunStop", "RunStopType", StopMotion.Soft);
        player.AddActRotation(end, DDefine.Fast_Rotation_Time, target, rotateTargetPos);
    }

    /// <summary>The ball goes around the infield, and he is the next receiver.</summary>
    public void RoundingReadyAct(float fTime, DPlayer? p, DPlayer target)
    {
        if (p == null) return;
        // He gets ready only when the turn below, which begins at fTime, is over.
        p.AddActAnimation(fTime + DDefine.Fast_Rotation_Time, "RoundingReady");
        p.AddActRotation(fTime, DDefine.Fast_Rotation_Time, p.FootStepPos, target.FootStepPos);
    }
}
