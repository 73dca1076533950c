/*
 * Describes one throw: the thrower, the receiver, the target, the motion, the times, the angles
 * and the flags. DThrowManager owns one, and DThrowFunc takes it as input for its choice of a
 * motion.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DThrowInfo
{
    public DPlayer? Player, TargetPlayer;
    public DThrowMotionInfo? MotionInfo;
    public MBaseType TargetBase = default!;
    public DEFENSE_DIRECTION Dir;
    public Vector3 vDir, TargetPos;
    public float Time, BallStartTime;
    public float RealReachTime, WaitTime, DelayEndTime, LHAngle, LRAngle, Speed;
    public bool IsThrowWide, IsThrowBound, IsOnBaseCatch, IsToss, IsCancelDelay, IsHold, IsRounding, IsCatcherStealThrow;
    public bool IsAfterRunningCatch, IsAfterDivingCatch, IsAfterBareHandCatch, IsOnHitCatch;
    public bool IsCatcherNotoutBlockThrow_L, IsCatcherNotoutBlockThrow_R;
    /// <summary>
    /// The same three cases as the easyTo1B fields of DBaseDefenseTimeInfo, the estimate from which
    /// a throw is set up.
    /// </summary>
    public bool IsEasyTo1B_SS_3B, IsEasyTo1B_P, IsEasyTo1B_Common;
    public void Init() { }
    public D_THROW_FLAG GetFlags() => default!;
    public void ParseFlag(D_THROW_FLAG flag) { }
}
