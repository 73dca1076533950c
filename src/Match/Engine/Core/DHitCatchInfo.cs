/*
 * Describes one planned catch: the fielder, the place and time, the manner of the catch and the
 * motion for it. DLooseBallCatchManager keeps a single instance for its whole life, clears it with
 * Init and fills it again for each plan.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DHitCatchInfo
{
    public DPlayer? Player { get; set; }
    public DEFENSE_HIT_CATCH_TYPE Type { get; set; }
    public HIT_CATCH_SPEED_TYPE CatchSpeedType { get; set; }
    public Vector3 StartPos { get; set; }
    public Vector3 Position { get; set; }
    /// <summary>
    /// Kept apart from Position: loose balls are planned with Position.Y set to 0 and a height of
    /// 0.
    /// </summary>
    public float Height { get; set; }
    /// <summary>
    /// For loose balls this is a moment on the defense clock, not a duration; ReSetup_Motion
    /// subtracts StartTime to get back to the ball's flight time.
    /// </summary>
    public float Time { get; set; }
    public bool IsFly { get; set; }
    public bool IsLinedrive { get; set; }
    public bool IsFencePlay { get; set; }
    public bool IsAfterFence { get; set; }
    public bool IsToEndMotion { get; set; }
    public bool IsPlayerFenceHit { get; set; }
    public bool IsOneBoundStopCatch { get; set; }
    public bool IsFumble { get; set; }
    public bool IsOutFielderDivingFail { get; set; }
    public bool IsJumpCatch { get; set; }
    public bool IsFenceHitCatch { get; set; }
    public bool IsFenceHitCatchFail { get; set; }
    public bool IsFoulFenceHitCatch { get; set; }
    public bool IsFoulFenceHitCatchFail { get; set; }
    public Foul_Fence_Catch_Level FoulFenceCatchLevel { get; set; } = default!;
    public DEFENSE_DIRECTION Dir { get; set; }
    public float CatchAngle { get; set; }
    public float BallSpeed { get; set; }
    public float AverageSpeedOfPlayer { get; set; }
    public float RemainTimeWithBestSpeed { get; set; }
    /// <summary>
    /// May be null if the table has no row for the motion, which is why Setup_Fumble falls back to
    /// a length of 0.
    /// </summary>
    public DHitCatchMotionInfo? MotionInfo { get; set; }
    public HitCatchMotionType MotionType { get; set; }
    /// <summary>
    /// The loose ball plan assigns this after calling Setup; keep that order, so that its own value
    /// is the last one written.
    /// </summary>
    public HIT_CATCH_MOVE_TYPE MoveType { get; set; }
    public void Init() { }
    public void Setup(DPlayer? player, bool isFly, Vector3 position, float time, float height, HIT_CATCH_SPEED_TYPE speedType) { }
    public void CalcBallSpeed(Vector3 from, Vector3 to, float time) { }
    public void CheckFencePlay(float fenceImpactTime, float time) { }
    public void CheckAfterFence(float fenceImpactTime, float time) { }
    public void SetupDetail(BallPhysics ball) { }
}
