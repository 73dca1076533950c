using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// One leg of a runner's way as a formula of time, so that a play can be rewound to any moment. Asking for the position at a time
/// after its end marks it as ended.
/// </summary>
public abstract partial class RMovePath
{
    public Vector3 startPos { get; protected set; }
    public Vector3 endPos { get; protected set; }
    public RMoveType moveType { get; private set; }
    public float startTime { get; private set; }
    public float reachTime { get; private set; }
    public bool isLookAt { get; private set; }
    public bool moveEnd;

    protected void Begin(RMoveInfo info)
    {
        (startPos, endPos, moveType, isLookAt) = (info.startPos, info.endPos, info.moveType, info.isLookAt);
        (startTime, reachTime, moveEnd) = (info.startTime, info.endTime, false);
    }

    public float GetRemainTime(float time) => startTime + reachTime - time;
    public abstract Vector3 GetPathPos(float time);
    public void StopMove() => moveEnd = true;
}

/// <summary>A straight way with increasing speed.</summary>
public sealed class RAccelMovePath : RMovePath
{
    float distance;
    AccelData accelData;

    public RMovePath Setup(RMoveInfo info, float startSpeed)
    {
        Begin(info);
        distance = Vector3.Distance(startPos, endPos);
        accelData = new(reachTime, distance, startSpeed);
        return this;
    }

    public override Vector3 GetPathPos(float time)
    {
        float passed = time - startTime;
        if (passed < 0) return startPos;
        if (passed > reachTime) moveEnd = true;
        return passed >= reachTime || distance <= 0 ? endPos : Maths.Lerp(startPos, endPos, accelData.GetDistance(passed) / distance);
    }
}

/// <summary>A straight way at constant speed.</summary>
public sealed partial class RLinearMovePath : RMovePath
{
    public RMovePath Setup(RMoveInfo info)
    {
        Begin(info);
        return this;
    }

    public override Vector3 GetPathPos(float time)
    {
        float passed = time - startTime;
        if (passed <= 0 && reachTime > 0) return startPos;
        if (passed < reachTime) return Maths.Lerp(startPos, endPos, passed / reachTime);
        moveEnd = true;
        return endPos;
    }
}

/// <summary>A way round a base: straight up to the bend, then along it.</summary>
public sealed partial class RCurveMovePath : RMovePath
{
    RunPathData section = new();

    public RMovePath Setup(RMoveInfo info, RunPathData section)
    {
        Begin(info);
        this.section = section;
        (startPos, endPos) = (section.startPos, section.endPos);
        // If the leg takes longer or shorter than the section itself, the section's times are scaled.
        if (section.reachTime > 0) section.linearMoveTime *= reachTime / section.reachTime;
        section.reachTime = reachTime;
        return this;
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

    /// <summary>
    /// The parameter of the curve at a distance. Equal steps of the parameter aren't equally long, but
    /// he should run at constant speed.
    /// </summary>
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
