namespace Ballclub.Vell.Mechanism;

/// <summary>A sign that a coach gives at a certain time.</summary>
public readonly record struct CoachMotionInfo(CoachEvent eventType, float playTime, int paramValue, bool isMirror = false, bool isPlay = false);
