using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>One throw as it is planned. Times are seconds on the defense clock, angles degrees.</summary>
public sealed partial class DThrowInfo
{
    public DPlayer? Player, TargetPlayer;
    public DThrowMotionInfo? MotionInfo;
    public MBaseType TargetBase;
    /// <summary>The side to which he throws, relative to the direction in which he looks or runs.</summary>
    public DEFENSE_DIRECTION Dir;
    /// <summary>Horizontal direction with length 1.</summary>
    public Vector3 vDir;
    public Vector3 TargetPos;
    /// <summary>Start of the motion, and when the ball leaves the hand; -1 when unset.</summary>
    public float Time = -1, BallStartTime = -1;
    /// <summary>How long the ball flies.</summary>
    public float RealReachTime;
    public float WaitTime;
    /// <summary>The time from which on he is free again.</summary>
    public float DelayEndTime;
    public float LHAngle;
    /// <summary>How far he turns from his run to throw.</summary>
    public float LRAngle;
    public float Speed;
    public bool IsThrowWide, IsThrowBound, IsOnBaseCatch, IsToss, IsCancelDelay, IsHold, IsRounding, IsCatcherStealThrow;
    public bool IsAfterRunningCatch, IsAfterDivingCatch, IsAfterBareHandCatch, IsOnHitCatch;
    public bool IsCatcherNotoutBlockThrow_L, IsCatcherNotoutBlockThrow_R;
    public bool IsEasyTo1B_SS_3B, IsEasyTo1B_P, IsEasyTo1B_Common;

    public void Init()
    {
        (Player, TargetPlayer, MotionInfo) = (null, null, null);
        (TargetBase, Dir) = (MBaseType.None, DEFENSE_DIRECTION.None);
        (vDir, TargetPos) = (Vector3.Zero, Vector3.Zero);
        (Time, BallStartTime) = (-1, -1);
        RealReachTime = WaitTime = DelayEndTime = LHAngle = LRAngle = Speed = 0;
        IsThrowWide = IsThrowBound = IsOnBaseCatch = IsToss = IsCancelDelay = IsHold = IsRounding = IsCatcherStealThrow = false;
        IsAfterRunningCatch = IsAfterDivingCatch = IsAfterBareHandCatch = IsOnHitCatch = false;
        IsCatcherNotoutBlockThrow_L = IsCatcherNotoutBlockThrow_R = false;
        IsEasyTo1B_SS_3B = IsEasyTo1B_P = IsEasyTo1B_Common = false;
    }
}
