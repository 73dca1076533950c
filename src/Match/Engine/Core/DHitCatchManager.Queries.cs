/*
 * Lets other code read the current catch plan without being able to change these properties, as
 * their setters are private. CatchPlayer is read from Info at each call, while the others here are
 * stored separately and don't follow a change to Info by themselves.
 */
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>What others ask about the plan while the play runs.</summary>
public partial class DHitCatchManager
{
    /// <summary>
    /// Null has two causes: there is no plan, or the plan names no fielder.
    /// </summary>
    public DPlayer? CatchPlayer => Info?.Player;
    public E_PLAYER_POSITION CatchPlayerRole { get; private set; } = default!;
    public Vector3 CatchPos { get; private set; }
    public Vector3 StartPos { get; private set; }
    public DHitCatchMotionInfo? MotionData { get; private set; }
    public DEFENSE_HIT_CATCH_TYPE CatchType { get; private set; }
    public HIT_CATCH_SPEED_TYPE CatchSpeedType { get; private set; }
    public HIT_CATCH_MOVE_TYPE MoveType { get; private set; }
    public bool IsToEndMotion { get; private set; }
    public bool IsFly { get; private set; }
    public bool IsLinedrive { get; private set; }
    public bool IsFumble { get; private set; }
    public bool IsOutFielderDivingFail { get; private set; }
    public bool IsFenceHitCatchFail { get; private set; }
    public bool IsFoulFenceHitCatchFail { get; private set; }
    public bool IsCatchInfoExist { get; private set; }
    public bool IsOnCatch() => default!;
    public bool IsOnRunningCatch() => default!;
    public bool IsOnDivingCatch() => default!;
    public bool IsOnHandCatch() => default!;
    public bool IsDivingCatchMotion() => default!;
    public bool IsHandCatchMotion() => default!;
    public bool IsCatchFail() => default!;
    public Vector3 GetMoveVector() => default!;
    /// <summary>
    /// Several choices arrive as bytes and need a cast to their enums. The place comes as X and Z
    /// only, with the height as a value of its own.
    /// </summary>
    public void Setup_By_Network(HITBALL_CATCH_TYPE hitCatchType, E_PLAYER_POSITION role, byte catchType, byte catchSpeedType, byte dir, byte moveType, bool isFly, float catchPosX, float catchPosZ, float height, float time, float catchAngle, float ballSpeed, float averageSpeed, float remainTime, bool isFencePlay, int motionParameter) { }
}
