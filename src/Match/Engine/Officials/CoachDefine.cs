using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class CoachDefine
{
    public const float RotateMinTime = 0.8f, QuerterFastRotateTime = 0.6f, NormalRotateMotionTime = 1.75f, HitTimeActionDelay = 0.5f, RunSignDelay = 1;
    public const float FoulReactionAngle = 75, FoulReactionDist = 4, TryBallCatchTime = 1.2f, FoulForwardRange = 1.5f, CrouchHeight = 1.3f, CrouchMaxHeight = 2.4f;
    public const float DefenseAwayDistance = 7, ReactionStartDelay_Fast = 0.5f, ReactionStartDelay_Slow = 0.3f, RunnerDeadHeatTime = 0.8f, SafeSignMaxTime = 1.7f;
    public const float coachMoveSpeed = 1.8f, MoveDistMax = 10, FastMoveValue = 1.3f, ChangeIdlePoseDelay = 0.3f, TurnEndReleaseDelay = 1.2f, CoachStandPoseTime = 4, CheerActDist = 2.5f;
    public const int TryCatchBoundCount = 2, OperateAnimValue = 4, EventValue = 10, OverRunSignValue = 20, StopSignValue = 30;
}
