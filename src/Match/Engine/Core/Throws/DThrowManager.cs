/*
 * Turns a chosen play into one throw plan, held in a single DThrowInfo that is cleared and
 * refilled for each throw. Setup aims at a base or at the receiver, then settles direction, flight
 * time, first launch values, motion and clock times, in that order because the later steps read
 * the earlier ones. CalcDetail or CalcDetailEvenSpeed then replaces direction, speed and angle for
 * a given start position and flight time. Bobbled throws and throws around the infield have their
 * own setups, which take fixed delays or a simple distance rule and calculate no launch values.
 * SetupDone tells whether a plan exists.
 */
using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>Plans throws: who, where to, with which motion, when, and how the ball leaves the hand.</summary>
public sealed partial class DThrowManager : FieldingStep
{
    readonly DefenseManager dManager;

    /// <summary>
    /// One instance for the life of the manager: a new plan overwrites it in place, so whoever
    /// keeps a reference sees the next throw's values.
    /// </summary>
    public DThrowInfo Info { get; } = new();
    public float Time => Info.Time;
    public override DPlayer? Player => Info.Player;
    public Vector3 TargetPos => Info.TargetPos;
    public float LH => Info.LHAngle;
    public float SPEED => Info.Speed;
    public bool IsRounding => Info.IsRounding;
    /// <summary>
    /// Without a chosen motion, this and IsGloveThrow are true.
    /// </summary>
    public bool IsAttachBall => Info.MotionInfo?.IsAttachBall ?? true;
    public bool IsGloveThrow => Info.MotionInfo?.IsGloveThrow ?? true;

    public DThrowManager(DefenseManager cm)
    {
        dManager = cm;
        Reset();
    }

    public void Reset()
    {
        (SetupDone, PlayDone) = (false, false);
        Info.Init();
    }

    /// <summary>Plans the throw of a play: to a base or, without <paramref name="bOnBaseCatch"/>, to the receiver himself.</summary>
    public void Setup(DBaseDefenseTimeInfo info, bool bOnBaseCatch)
    {
        Reset();
        // Reset has already run, so a play without thrower or receiver leaves SetupDone false and
        // no remains of the last throw.
        if (info is not { Player: { } thrower, Target: { } receiver }) return;
        var feet = thrower.FootStepPos;
        (Info.Player, Info.TargetPlayer, Info.TargetBase) = (thrower, receiver, info.Base);
        Info.IsOnBaseCatch = bOnBaseCatch;
        Info.TargetPos = bOnBaseCatch && info.Base <= MBaseType.BaseH ? Utility.GetBasePos(info.Base) : receiver.FootStepPos;

        (Info.IsToss, Info.IsHold, Info.IsCatcherStealThrow, Info.IsCancelDelay) = (info.Toss, info.Hold, info.CatcherStealThrow, info.CancelDelay);
        if (info.CatcherNotoutBlockThrow)
        {
            // One draw sets exactly one of the two sides. With a percentage of 30, a draw of 20
            // gives left and a draw of 50 gives right.
            Info.IsCatcherNotoutBlockThrow_R = DDefine.NotOutThrowLeft_Percent < Chance.Match.Range(0, 100);
            Info.IsCatcherNotoutBlockThrow_L = !Info.IsCatcherNotoutBlockThrow_R;
        }
        (Info.IsAfterRunningCatch, Info.IsAfterDivingCatch) = (info.PlayerOnRunningCatch, info.PlayerOnDivingCatch);
        (Info.IsAfterBareHandCatch, Info.IsOnHitCatch) = (info.PlayerOnBareHandCatch, info.PlayerOnHitCatch);
        (Info.IsEasyTo1B_SS_3B, Info.IsEasyTo1B_P, Info.IsEasyTo1B_Common) = (info.easyTo1B_SS_3B, info.easyTo1B_P, info.easyTo1B_Common);

        bool waits = info.FrontDelay > 0;
        var front = info.PlayerOnRunningCatch ? info.RunCatchMoveVector : thrower.forwardVector();
        // The order of the cases matters: a relay throw counts as Front even with a front delay,
        // and a delay gives ForeHand without looking at the angle. Only the last case compares the
        // target with the way he faces or, after a running catch, runs.
        Info.Dir = info.Base == MBaseType.Relay ? DEFENSE_DIRECTION.Front
            : waits ? DEFENSE_DIRECTION.ForeHand
            : DPlayerFunc.CalcDirection_WideForeHand(front, thrower.isLeftHand, Info.TargetPos - feet);
        Info.LRAngle = info.throwLRAngle;
        // The longer of two times wins. If the distance needs 1.0 s at his speed, but the expected
        // time is 1.8 s and the action starts 0.5 s after the start, the result is 1.3 s and the
        // ball flies more slowly than he could throw it.
        Info.RealReachTime = DThrowFunc.CalcRealReachTime(thrower, Info.Dir, info.ReachTime, info.ActionStartTime - info.StartTime, Vector3.Distance(Info.TargetPos, feet));
        // IsThrowWide and IsThrowBound are still false here, so these first values describe a
        // straight throw to the proper target. The two flags take effect in a later call.
        CalcDetail(Info.RealReachTime, feet);

        Info.MotionInfo = DThrowFunc.SelectMotion(Info, waits);
        Info.WaitTime = info.FrontDelay;
        // Needs MotionInfo, and must come before the easy-throw step below, which subtracts
        // BallStartTime.
        SetTimes(info.StartTime + (Info.MotionInfo?.BeforeDelay ?? 0));
        // A thrower who isn't in a hurry throws so softly that the first baseman reaches his base before the ball.
        if (info is { ThrowTargetRunCatch: false } and ({ easyTo1B_P: true } or { easyTo1B_SS_3B: true } or { easyTo1B_Common: true }))
            Info.RealReachTime = MathF.Max(Info.RealReachTime, DTimeExpectFunc.GetBaseCoverTime(info.Base, dManager.CurTime, receiver, Info.TargetPos) - Info.BallStartTime);
        // After a pick-off the pitcher stays turned to the base.
        if (Info.IsHold) Info.DelayEndTime += 1;
        (Info.IsThrowWide, Info.IsThrowBound) = (info.ThrowError, info.ThrowBound);
        SetupDone = true;
    }

    void SetTimes(float start)
    {
        // With a start of 10, a motion of 0.6 and a delay of 0.4, the ball leaves the hand at 10.6
        // and the thrower is free at 11.0. Without a motion, the general times are used.
        Info.Time = start;
        Info.BallStartTime = start + (Info.MotionInfo?.MotionTime ?? DDefine.General_Throw_Time);
        Info.DelayEndTime = Info.BallStartTime + (Info.MotionInfo?.DelayTime ?? DDefine.General_Throw_Delay_Time);
    }

    /// <summary>
    /// Calculates direction, angle and speed for a ball that slows down on its way. Called again at the release, when the
    /// position of the hand is known.
    /// </summary>
    public void CalcDetail(float ballFlyTime, Vector3 startPos, float fTargetY = -1, float catchDist = -1)
    {
        if (ballFlyTime < 0) ballFlyTime = DDefine.Minimum_Ball_Fly_Time;
        // The relay man may have moved since the plan was made, so his position is read again at
        // each call.
        if (Info.TargetBase == MBaseType.Relay && Info.TargetPlayer is { } receiver) Info.TargetPos = receiver.FootStepPos;
        // Only an outfielder's wide throw gets the wide position; an infielder's target stays the
        // base even when IsThrowWide is set.
        if (Info.IsOnBaseCatch && Info.TargetBase is >= MBaseType.Base1 and <= MBaseType.BaseH)
            Info.TargetPos = Info.IsThrowWide && Info.Player is { isInfielder: false }
                ? Utility.GetBaseThrowWidePos(Info.TargetBase) : Utility.GetBasePos(Info.TargetBase);

        var target = Info.TargetPos with { Y = 0 };
        var ground = startPos with { Y = 0 };
        // The ground speed makes up for the slowdown: 30 m in 1.5 s with a slowdown of 4 gives 30
        // / 1.5 + 4 * 1.5 / 2 = 23. The upward speed gets startPos with its height, as it depends
        // on how far the ball may fall.
        Launch(ground, target,
            DThrowFunc.CalcThrowBall_fXSpeed(ballFlyTime, ground, target, true),
            DThrowFunc.CalcThrowBall_fYSpeed(Info, ballFlyTime, startPos, target, fTargetY, catchDist));
    }

    /// <summary>The same for a toss or an easy throw, whose speed stays constant, to a hand at a given height.</summary>
    public void CalcDetailEvenSpeed(float reachTime, Vector3 startPos, Vector3 endPos, float height)
    {
        var ground = startPos with { Y = 0 };
        // No slowdown is added, so 20 m in 1 s gives 20. The height difference goes into the
        // upward speed alone.
        Launch(ground, endPos with { Y = 0 },
            DThrowFunc.CalcThrowBall_fXSpeed(reachTime, ground, endPos with { Y = 0 }, false),
            DThrowFunc.CalcYSpeed_WithHandHeight(reachTime, startPos.Y, height));
    }

    /// <summary>
    /// Both points must lie at height 0, or vDir would no longer be horizontal. Speed combines both
    /// parts: 20 forward and 5 upward give about 20.6 at an angle of about 14 degrees.
    /// </summary>
    void Launch(Vector3 from, Vector3 to, float xSpeed, float ySpeed)
    {
        Info.vDir = (to - from).Unit();
        Info.Speed = DThrowFunc.CalcThrowBallSpeed(xSpeed, ySpeed);
        Info.LHAngle = DThrowFunc.CalcThrowBallLHAngle(xSpeed, ySpeed);
    }

    /// <summary>Plans a throw that fails: the thrower bobbles the ball and has to pick it up again.</summary>
    public void Setup_Juggle(DPlayer thrower, DPlayer receiver, float startTime)
    {
        (Info.Player, Info.TargetPlayer, Info.TargetBase, Info.TargetPos) = (thrower, receiver, MBaseType.Juggle, receiver.FootStepPos);
        (Info.Time, Info.BallStartTime, Info.WaitTime) = (startTime, startTime + DDefine.JuggleDelay, 0);
        Info.DelayEndTime = Info.BallStartTime + DDefine.LooseBallDelay;
        // Reset isn't called in this method, so a flag of the previous plan stays set unless it is
        // cleared here.
        Info.IsToss = Info.IsHold = Info.IsCatcherStealThrow = Info.IsCancelDelay = Info.IsThrowWide = Info.IsThrowBound = Info.IsRounding = false;
        Info.IsAfterRunningCatch = Info.IsAfterDivingCatch = Info.IsAfterBareHandCatch = false;
        // The motion doesn't affect the times above, which come from the fixed juggle and loose
        // ball delays.
        Info.MotionInfo = DThrowMotionInfoTBL.GetData(1);
        (SetupDone, PlayDone) = (true, false);
    }

    /// <summary>Plans a throw with which the ball goes around the infield after a play.</summary>
    public void Setup_Rounding(DPlayer? thrower, DPlayer? receiver, float startTime, bool alreadyRounding)
    {
        Reset();
        if (thrower == null || receiver == null) return;
        Info.Dir = DPlayerFunc.CalcDirection_WideForeHand(thrower.forwardVector(), thrower.isLeftHand, receiver.FootStepPos - thrower.FootStepPos);
        // Must precede the choice of the motion, which reads the type and its parameter: an
        // infielder can't keep the outfielder's running type.
        if (thrower.RoundingType == ROUNDING_TYPE.Outfielder_Running && thrower.isInfielder) thrower.SetRoundingType(ROUNDING_TYPE.Normal, -1);
        DThrowFunc.SelectRoundingThrowMotion(thrower.RoundingType, thrower.RoundingParameter, Info.Dir, thrower.isInfielder, alreadyRounding, out int motion);
        PlanRounding(thrower, receiver, motion, startTime);
    }

    void PlanRounding(DPlayer thrower, DPlayer receiver, int roundingMotion, float startTime)
    {
        (Info.Player, Info.TargetPlayer, Info.TargetPos, Info.WaitTime) = (thrower, receiver, receiver.FootStepPos, 0);
        Info.IsToss = Info.IsHold = Info.IsCatcherStealThrow = Info.IsCancelDelay = Info.IsThrowWide = Info.IsThrowBound = false;
        Info.IsAfterRunningCatch = Info.IsAfterDivingCatch = Info.IsAfterBareHandCatch = false;
        Info.MotionInfo = DThrowMotionInfoTBL.GetData(roundingMotion);
        // Reads the MotionInfo set just before; in the other order, the times would belong to the
        // previous motion.
        SetTimes(startTime);
        Info.RealReachTime = RoundingTime(thrower, receiver);
        Info.IsRounding = true;
        // The throw counts as done already, as no play depends on it.
        (SetupDone, PlayDone) = (true, true);
    }

    /// <summary>
    /// Time grows with distance but has a lower limit. With a divider of 20 and a minimum of 1 s,
    /// 30 m take 1.5 s and 10 m take 1 s.
    /// </summary>
    internal static float RoundingTime(DPlayer thrower, DPlayer receiver) =>
        MathF.Max(DDefine.Rounding_Speed_Min_Time, Vector3.Distance(receiver.FootStepPos, thrower.FootStepPos) / DDefine.Rounding_Speed_Divider);
}
