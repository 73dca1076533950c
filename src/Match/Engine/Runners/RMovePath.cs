using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// One leg of a runner's way as a formula of time, so that a play can be wound back to any moment. A question for a
/// time after its end ends it.
/// </summary>
public abstract class RMovePath(RMoveInfo info, float reachTime)
{
    public Vector3 startPos { get; protected init; } = info.startPos;
    public Vector3 endPos { get; protected init; } = info.endPos;
    public RMoveType moveType { get; } = info.moveType;
    public float startTime { get; } = info.startTime;
    public float reachTime { get; } = reachTime;
    public bool isLookAt { get; } = info.isLookAt;
    public bool moveEnd;

    public float GetRemainTime(float time) => startTime + reachTime - time;
    public abstract Vector3 GetPathPos(float time);
    public void StopMove() => moveEnd = true;
}

/// <summary>Straight, ever faster.</summary>
public sealed class RAccelMovePath(RMoveInfo info, float startSpeed) : RMovePath(info, info.endTime)
{
    readonly float distance = Vector3.Distance(info.startPos, info.endPos);
    readonly AccelData accelData = new(info.endTime, Vector3.Distance(info.startPos, info.endPos), startSpeed);

    public override Vector3 GetPathPos(float time)
    {
        float passed = time - startTime;
        if (passed < 0) return startPos;
        if (passed > reachTime) moveEnd = true;
        return passed >= reachTime || distance <= 0 ? endPos : Maths.Lerp(startPos, endPos, accelData.GetDistance(passed) / distance);
    }
}

/// <summary>Straight at one speed.</summary>
public sealed class RLinearMovePath(RMoveInfo info) : RMovePath(info, info.endTime)
{
    public override Vector3 GetPathPos(float time)
    {
        float passed = time - startTime;
        if (passed <= 0 && reachTime > 0) return startPos;
        if (passed < reachTime) return Maths.Lerp(startPos, endPos, passed / reachTime);
        moveEnd = true;
        return endPos;
    }
}

/// <summary>Round a base: straight up to the bend, then along it.</summary>
public sealed class RCurveMovePath : RMovePath
{
    readonly RunPathData section;

    public RCurveMovePath(RMoveInfo info, RunPathData section) : base(info, info.endTime)
    {
        this.section = section;
        (startPos, endPos) = (section.startPos, section.endPos);
        // Another time than the section's own stretches it.
        if (section.reachTime > 0) section.linearMoveTime *= reachTime / section.reachTime;
        section.reachTime = reachTime;
    }

    public override Vector3 GetPathPos(float time)
    {
        float passed = time - startTime;
        if (passed <= 0) return startPos;
        if (passed > reachTime)
        {
            moveEnd = true;
            return endPos;
        }
        if (passed < section.linearMoveTime) return Maths.Lerp(startPos, section.startCurvePos, passed / section.linearMoveTime);

        float bend = section.totalDist - Vector3.Distance(startPos, section.startCurvePos);
        return section.PointAt(ParameterAt(bend * (passed - section.linearMoveTime) / (reachTime - section.linearMoveTime)));
    }

    /// <summary>Equal steps of a curve's parameter are not equally long; he runs at one speed all the same.</summary>
    float ParameterAt(float distance)
    {
        var steps = section.curveSectionList;
        for (int i = 0; i < steps.Count; i++)
        {
            if (distance <= steps[i]) return (i + (steps[i] > 0 ? distance / steps[i] : 0)) / steps.Count;
            distance -= steps[i];
        }
        return 1;
    }
}
