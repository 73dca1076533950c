/*
 * Plans the catch of one throw and passes it to the receiver. Setup fills Info from the defense
 * plan, works out the side from which the ball comes, lets DThrowCatchFunc choose the motion and
 * then writes motion and times into the receiver. Setup_Rounding does the same for a throw around
 * the infield, without directions, and marks the step as played at once. The order is fixed, since
 * each step reads what the earlier ones left in Info.
 */
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>Plans how a throw is caught.</summary>
public sealed partial class DThrowCatchManager : FieldingStep
{
    readonly DefenseManager dManager;

    /// <summary>The horizontal direction in which the ball comes.</summary>
    public Vector3 BallDir;

    public DThrowCatchInfo Info { get; } = new();
    /// <summary>
    /// This is the arrival as planned, whereas the receiver's busy times are counted from
    /// Info.ActionTime.
    /// </summary>
    public float Time => Info.ReachTime;
    public override DPlayer? Player => Info.Player;
    public MBaseType Base => Info.TargetBase;
    public BallAttachType AttachType => Info.AttachType;

    public DThrowCatchManager(DefenseManager cm)
    {
        dManager = cm;
        Reset();
    }

    public void Reset()
    {
        (SetupDone, PlayDone) = (false, false);
        Info.Init();
        // Until a motion is chosen, the one with key 1 stands in.
        Info.MotionInfo = DThrowCatchMotionInfoTBL.GetData(1);
    }

    public void Setup(DBaseDefenseTimeInfo info, float curTime, bool bOnBaseCatch, bool bThrowWide, bool bToEndMotion, bool bTossCatch, HOME_BASE_TAG_TYPE bangbangPlayType, RunnerAI? bangbangPlayRunner)
    {
        Reset();
        // In this plan, Player is the thrower and Target the receiver. If either is missing, the
        // step stays reset and SetupDone false.
        if (info is not { Player: { } thrower, Target: { } receiver }) return;
        (Info.Player, Info.ThrowPlayer, Info.TargetBase) = (receiver, thrower, info.Base);
        Info.CatchAnimationStartTime = info.ActionStartTime;
        // Both times start out equal. They must be set before SetupDirection, which compares the
        // ball's arrival with the runner's.
        Info.ActionTime = Info.ReachTime = info.GetReachTime(curTime);
        Info.Dist = Vector3.Distance(receiver.FootStepPos, thrower.FootStepPos);
        (Info.IsOnBaseCatch, Info.IsThrowWide, Info.IsTossCatch) = (bOnBaseCatch, bThrowWide, bTossCatch);
        (Info.BangBangPlayAtHomeType, Info.BangBangPlayRunner) = (bangbangPlayType, bangbangPlayRunner);
        (Info.IsRunCatch, Info.IsTagNeed, Info.IsHold) = (info.ThrowTargetRunCatch, info.tagNeed, info.Hold);
        // Has to come before SelectMotion, because the conditions of the table ask for Dir,
        // DetailDir and TimeDiffWithRunner.
        SetupDirection(receiver, thrower, curTime);

        AniParamFunc.SetBool(receiver.GetActor(), "ThrowCatchToEndMotion", bToEndMotion);
        SelectMotion();
        SetupMotion();
        SetupDone = true;
    }

    void SetupDirection(DPlayer receiver, DPlayer thrower, float curTime)
    {
        var basePos = Utility.GetBasePos(Info.TargetBase);
        Vector3 to = receiver.FootStepPos, from = thrower.FootStepPos;
        // There are three cases. On the run, the receiver's way to the base counts, and the finer
        // DetailDir is set too. Without a tag at the base, the ball's side is judged from the
        // base. For a tag it is judged from the receiver's feet towards the runner; with no runner
        // in sight, the glove side for a right-hander or the backhand for a left-hander is
        // assumed.
        if (Info.IsRunCatch)
        {
            Info.Dir = DPlayerFunc.CalcDirection(to, basePos, receiver.isLeftHand, from - basePos);
            Info.DetailDir = DPlayerFunc.CalcDirection_ThrowCatchWide(to, basePos, receiver.isLeftHand, from - basePos, out Info.ThrowCatchAngle);
        }
        else if (!Info.IsOnBaseCatch || !Info.IsTagNeed)
            Info.Dir = DPlayerFunc.CalcDirection(to - basePos, receiver.isLeftHand, from - basePos, out Info.ThrowCatchAngle);
        else if (AIFunc.GetBaseAheadRunner(Info.TargetBase, false) is { } runner)
        {
            var feet = runner.GetFootStepPos();
            Info.Dir = DPlayerFunc.CalcDirection_Tag(feet - to, receiver.isLeftHand, from - to, out Info.ThrowCatchAngle);
            // If the runner needs 2 seconds more and the ball 1.5, the result is 0.5. It is
            // negative when the runner comes first. In the other cases the value stays at its
            // maximum.
            Info.TimeDiffWithRunner = AIFunc.CalcExpectedRunTime(runner, feet, Utility.GetBaseNearPos(Info.TargetBase)) - (Info.ReachTime - curTime);
        }
        else Info.Dir = receiver.isLeftHand ? DEFENSE_DIRECTION.BackHand : DEFENSE_DIRECTION.ForeHand;
    }

    /// <summary>
    /// Changes Info alone. The receiver learns of a new motion through SetupMotion, which must
    /// follow.
    /// </summary>
    public void SelectMotion() => Info.MotionInfo = DThrowCatchFunc.SelectMotion(Info);

    /// <summary>Gives the receiver the motion of his catch, and the times until which it keeps him busy.</summary>
    public void SetupMotion()
    {
        if (Info.Player is not { } receiver) return;
        // Without a motion, the receiver keeps his earlier state and times, and just the animation
        // parameter below is set to 0.
        if (Info.MotionInfo is { } motion)
        {
            receiver.IsThrowCatchState = true;
            receiver.StateParameter = motion.ParameterValue;
            // The delays of the motion count from the catch: one at 12 seconds with a DelayTime of
            // 0.4 keeps him busy until 12.4.
            receiver.CatchDelayEndTime = Info.ActionTime + motion.DelayTime;
            receiver.EndMotionTime = Info.ActionTime + motion.EndMotionTime;
            receiver.ThrowCatchToThrowMotionEndTime = Info.ActionTime + DDefine.Throw_Catch_Delay;
            Info.AttachType = motion.AttachToHand ? BallAttachType.Hand : BallAttachType.Glove;
        }
        receiver.SetParameter("ThrowCatchType", Info.MotionInfo?.ParameterValue ?? 0);
    }

    /// <summary>Plans the catch of a throw with which the ball goes around the infield after a play.</summary>
    public void Setup_Rounding(DPlayer receiver, DPlayer thrower, float throwStartTime)
    {
        Reset();
        (Info.Player, Info.ThrowPlayer) = (receiver, thrower);
        Info.Dist = Vector3.Distance(receiver.FootStepPos, thrower.FootStepPos);
        Info.ActionTime = Info.ReachTime = throwStartTime + DThrowManager.RoundingTime(thrower, receiver);
        // Must be set before the selection, which takes the fixed rounding motion because of it.
        Info.IsRounding = true;
        SelectMotion();
        SetupMotion();
        (SetupDone, PlayDone) = (true, true);
    }
}
