using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Turns decisions about a fielder into his timeline: when he starts, where he runs, and when his motion has to begin so that its
/// catch, release or touch comes in time. It keeps no state.
/// </summary>
public sealed partial class DActManager(DefenseManager cm)
{
    readonly DefenseManager dManager = cm;

    /// <summary>Starts a run to a point. A fielder who has it behind him turns over his shoulder first.</summary>
    internal static void Run(DPlayer player, float time, int runType, Vector3 from, Vector3 target, float duration = DDefine.Run_Rotate_Duration)
    {
        player.AddActAnimation(time, "Run", "RunType", runType);
        TurnWithRun(player, time, runType, from, target, duration);
    }

    internal static void TurnWithRun(DPlayer player, float time, int runType, Vector3 from, Vector3 target, float duration = DDefine.Run_Rotate_Duration) =>
        player.AddActRotation(time + AIFunc.GetRunStartRotateDelay(player.DefenseRole, runType), duration, from, DPlayerFunc.GetRotateTarget_ByRunType(runType, from, target, player.isLeftHand));

    // --- Catches

    /// <summary>Plans a whole catch, from the first step on. Returns the time at which he stops running.</summary>
    public float CatchAct(DPlayer player, float CurTime, BallPhysics ball, DHitCatchInfo? catchInfo, bool LooseBallCatch)
    {
        dManager.FIELD_FORMATION_MANAGER.RemoveReserveFormationBehaviour(player, CurTime, true);
        player.Reset(false);
        if (catchInfo == null) return 0;

        float time = catchInfo.Time, reaction = DDefine.CatchReactionTime;
        int motion = 0;
        if (catchInfo.MotionInfo is { } row)
        {
            (reaction, motion) = (row.MotionTime, row.ParameterValue);
            player.StateParameter = motion;
            player.CatchDelayEndTime = time + row.DelayTime;
            player.EndMotionTime = time + row.CommonEndMotionTime;
            if (row.DelayRotateType == 1 && !catchInfo.IsToEndMotion) player.AddActRotation(time + 0.2f, row.DelayTime, catchInfo.Position, Utility.MoundPos);
        }
        player.SetParameterBool("HitCatchToEndMotion", catchInfo.IsToEndMotion);
        player.SetParameter("HitCatchType", motion);
        float start = !LooseBallCatch && player.OnDelay ? CurTime + DDefine.Pitcher_Delay : CurTime;
        float end = new CatchMove(player, ball, start, catchInfo, reaction).Compose(catchInfo.MoveType);
        BeginCatch(player, CurTime, time - reaction, catchInfo);
        // His glove doesn't reach for a ball that comes down too far in the crowd, where he only leans over the fence, nor for
        // one that he dives for and misses.
        if (catchInfo is { IsFoulFenceHitCatchFail: false, IsOutFielderDivingFail: false }) player.ReachForBall(time, catchInfo.MotionInfo is { IsHandCatch: true });
        return end;
    }

    static void BeginCatch(DPlayer player, float now, float motionStart, DHitCatchInfo plan)
    {
        if (!plan.IsLinedrive || plan.IsJumpCatch)
        {
            if (plan.IsLinedrive) StayDown(player);
            player.ClearNotStartAct(D_ACT_TYPE.Animation, motionStart);
            player.AddActAnimation(motionStart, "HitCatch");
            return;
        }
        // For a line drive there is no time to lose. The motion begins at once, but almost stands still until the ball is near.
        player.ClearNotStartAct(D_ACT_TYPE.Animation, now);
        bool delivers = player.DefenseRole == E_PLAYER_POSITION.ePP_P && !player.GetParameterBool("PRewind");
        if (delivers) HoldDelivery(player, motionStart);
        HoldReaction(player, motionStart);
        player.AddActAnimation(delivers ? motionStart : MathF.Min(motionStart, now), "HitCatch");
    }

    /// <summary>Lets him stand bent over with empty hands, as before a pitch.</summary>
    internal static void StayDown(DPlayer player) => player.CrossFadeInFixedTime("DEFENDER.DEFENSE.READY.Infielder_Defense_Wait1", 0.2f, 0, 0);

    /// <summary>Speed of a motion that has begun early and almost stands still until its moment comes.</summary>
    internal const float NearlyStill = 0.1f;

    /// <summary>The pitcher's delivery has almost stopped this many seconds before the ball reaches him.</summary>
    const float BeforeBall = 0.2f;

    /// <summary>Slows down the delivery of a pitcher who is still in it when the ball comes back at him.</summary>
    static void HoldDelivery(DPlayer pitcher, float until)
    {
        pitcher.SetParameterFloat("PitchMotionSpeed", 0.25f);
        pitcher.AddActParameter(until - BeforeBall, "PitchMotionSpeed", NearlyStill, true);
    }

    static void HoldReaction(DPlayer player, float until, float speed = NearlyStill)
    {
        player.SetParameterFloat("LineDriveMotionSpeed", speed);
        player.AddActParameter(until, "LineDriveMotionSpeed", 1, false);
    }

    /// <summary>He wants to throw, and the ball jumps out of his glove.</summary>
    public void JuggleAct(DPlayer p, float time, Vector3 targetPos)
    {
        DActFunc.RemoveCatchEndBehaviour(p);
        p.ClearNotStartAct(D_ACT_TYPE.Animation, -1);
        p.CrossFadeInFixedTime("DEFENDER.DEFENSE.ERROR.JUGGLE", 0.2f, 0, 0);
        p.AddActRotation(time, DDefine.Default_Rotation_Time, p.FootStepPos, targetPos);
    }
}
