namespace Ballclub.Vell.Mechanism;

/// <summary>A sign that a coach gives at its time.</summary>
public sealed class CoachMotionInfo(CoachEvent eventType, float playTime, int paramValue, bool isMirror = false)
{
    public CoachEvent eventType { get; } = eventType;
    public int paramValue { get; } = paramValue;
    public float playTime { get; } = playTime;
    public bool isMirror { get; } = isMirror;
    public bool isPlay;

    /// <summary>The same, not yet given.</summary>
    public CoachMotionInfo(CoachMotionInfo original) : this(original.eventType, original.playTime, original.paramValue, original.isMirror) { }
}
