namespace Ballclub;

/// <summary>The values that decide with which motion a runner ends his way.</summary>
public struct RReachMotionCondition
{
    public E_PLAYER_POSITION role;
    public MBaseType currentBase, targetBase;
    public RunnerState state;
    public float runnerSpeed;
    public bool steal, advance, leftHand;
    /// <summary>He rounds the base instead of running straight at it.</summary>
    public bool curve;
    /// <summary>Seconds until the defense can make a play at his base, and until he is there.</summary>
    public float defTime, runTime;
    /// <summary>Direction of the ball.</summary>
    public float LRValue;
    /// <summary>For a return before a pick-off throw, the motion has been chosen already.</summary>
    public RReachMotion forceMotion;
}
