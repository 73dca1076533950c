/*
 * Describes how a throw is received: the receiver, the thrower, the base, the motion, the times
 * and the flags.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DThrowCatchInfo
{
    public DPlayer? Player, ThrowPlayer;
    public RunnerAI? BangBangPlayRunner;
    public DThrowCatchMotionInfo? MotionInfo;
    public MBaseType TargetBase = default!;
    public BallAttachType AttachType;
    /// <summary>
    /// Anything but None lets DefenseManager.BaseDefense go straight to a tag at home after this
    /// catch.
    /// </summary>
    public HOME_BASE_TAG_TYPE BangBangPlayAtHomeType;
    public DEFENSE_DIRECTION Dir, DetailDir;
    public float ActionTime, ReachTime;
    public float CatchAnimationStartTime, ThrowCatchAngle, Dist;
    public float Height;
    public float TimeDiffWithRunner;
    /// <summary>
    /// With IsRounding set, DefenseManager.BaseDefense never gets as far as ChoosePlay. IsHold
    /// makes it skip its end-of-turn check after a throw catch.
    /// </summary>
    public bool IsOnBaseCatch, IsRunCatch, IsThrowWide, IsTagNeed, IsCatchMiss, IsRounding, IsTossCatch, IsHold;
    public void Init() { }
    public D_THROW_FLAG GetFlags(D_THROW_FLAG throwFlags) => default!;
    public void ParseFlag(D_THROW_FLAG flag) { }
}
