using System.Numerics;

namespace Ballclub;

public sealed partial class BallManager
{
    /// <summary>
    /// The curve of a pitch as a tool wants it: thrown from the plane of the plate to wherever its end lies. The tool's spline
    /// becomes that of the pitch.
    /// </summary>
    public Spline? BuildSplinePoint_Tool(BallData ballData, float ratio, Vector3 begin, Vector3 end, Spline crSpline)
    {
        SetBallType(BallType.PitchBall);
        if (ballObject == null) return null;
        splineBall = crSpline;
        crSpline.isTool = true;
        Build(ballObject, 0, ballData, ratio, begin, end);
        ballObject.Position = crSpline.FindPosition(0.05f);
        return crSpline;
    }

    public void SetDestroyTime(float time) => DestroyTime = time;

    public void SetThrowDistance(float distance)
    {
        throwDistance = distance;
        splineBall?.SetThrowRatio(distance / PitchingDistance);
    }
}

public sealed partial class Spline
{
    public bool isTool { get; set; }
}
