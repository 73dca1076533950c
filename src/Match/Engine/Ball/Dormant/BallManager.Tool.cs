using System.Numerics;

namespace Ballclub;

public sealed partial class BallManager
{
    /// <summary>
    /// Builds the curve of a pitch for a tool. It starts in the plane of the plate and may end anywhere. The pitch uses
    /// the tool's spline from then on.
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
