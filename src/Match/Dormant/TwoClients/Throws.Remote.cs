/*
 * Fills the plans for a throw, its catch and a tag from values that were decided elsewhere, so
 * that little is left to work out here. Each Setup_By_Network resets its manager, looks up the
 * people involved, copies the values and sets SetupDone last. If someone isn't found, it returns
 * right after the reset with nothing filled in.
 */
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

// Throws, their catches and tags that the other client has decided.

public partial class DThrowManager
{
    public void Setup_Rounding_Network(DPlayer thrower, DPlayer receiver, int roundingMotion, float startTime) => PlanRounding(thrower, receiver, roundingMotion, startTime);

    public void Setup_By_Network(EventDefenderThrow packet)
    {
        Reset();
        if (dManager.GetDPlayer((E_PLAYER_POSITION)packet.throwPlayerRole) is not { } thrower ||
            dManager.GetDPlayer((E_PLAYER_POSITION)packet.throwTargetRole) is not { } receiver) return;
        (Info.Player, Info.TargetPlayer) = (thrower, receiver);
        (Info.IsOnBaseCatch, Info.TargetPos, Info.TargetBase) = (packet.bOnBaseCatch, packet.targetPosition, (MBaseType)packet.targetBase);
        (Info.Time, Info.BallStartTime, Info.RealReachTime, Info.WaitTime) = (packet.fThrowStartTime, packet.fBallStartTime, packet.fBallReachTime, packet.WaitTime);
        (Info.LHAngle, Info.Speed, Info.IsThrowWide, Info.IsThrowBound) = (packet.fThrowAngle, packet.fThrowSpeed, packet.bThrowWide, packet.bThrowBound);
        // Comes from the thrower's present state, not from the packet, so that state has to be set
        // before this call.
        Info.IsHold = thrower.State == DEFENSE_STATE_TYPE.PitcherHold;
        // An unknown motion number falls back to row 1. If that is missing too, the general delay
        // is used below.
        Info.MotionInfo = DThrowMotionInfoTBL.GetData(packet.motionParameter) ?? DThrowMotionInfoTBL.GetData(1);
        Info.ParseFlag((D_THROW_FLAG)packet.catchMotionParameter);
        Info.DelayEndTime = Info.BallStartTime + (Info.MotionInfo?.DelayTime ?? DDefine.General_Throw_Delay_Time);
        SetupDone = true;
    }
}

public partial class DThrowCatchManager
{
    public void Setup_By_Network(EventDefenderThrow packet)
    {
        Reset();
        if (dManager.GetDPlayer((E_PLAYER_POSITION)packet.throwTargetRole) is not { } receiver ||
            dManager.GetDPlayer((E_PLAYER_POSITION)packet.throwPlayerRole) is not { } thrower) return;
        (Info.Player, Info.ThrowPlayer, Info.TargetBase) = (receiver, thrower, (MBaseType)packet.targetBase);
        // The reach time counts from the ball's start: a start at 1.2 and a reach time of 0.9 give
        // 2.1.
        Info.ActionTime = Info.ReachTime = packet.fBallStartTime + packet.fBallReachTime;
        Info.Dist = Vector3.Distance(receiver.FootStepPos, thrower.FootStepPos);
        (Info.IsOnBaseCatch, Info.IsThrowWide, Info.IsRunCatch) = (packet.bOnBaseCatch, packet.bThrowWide, packet.bTargetRunCatch);
        Info.IsHold = thrower.State == DEFENSE_STATE_TYPE.PitcherHold;
        Info.ParseFlag((D_THROW_FLAG)packet.catchMotionParameter);
        // The catch motion is chosen here instead of being sent. Row 1 fills in if none was found,
        // before SetupMotion runs.
        SelectMotion();
        Info.MotionInfo ??= DThrowCatchMotionInfoTBL.GetData(1);
        SetupMotion();
        SetupDone = true;
    }
}

public partial class DTagManager
{
    public void Setup_By_Network(DPlayer? player, MBaseType Base, E_PLAYER_POSITION targetRunner, float startTime, float endTime, int motionParameter)
    {
        Reset();
        if (player == null || Engine.GetRunner(targetRunner) is not { } runner) return;
        (Info.Player, Info.Start_Pos, Info.TargetRunner) = (player, player.FootStepPos, runner);
        (Info.StartTime, Info.Time, Info.Base, Info.End_Pos) = (startTime, endTime, Base, Utility.GetBasePos(Base));
        // Without a row for this number, SetDetail takes over.
        if (DTagCastMotionInfoTBL.GetData(motionParameter) is { } motion) Info.motionInfo = motion;
        else SetDetail(false, 0);
        SetupDone = true;
    }
}
