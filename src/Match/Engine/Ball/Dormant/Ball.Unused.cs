using System.Numerics;
using static Ballclub.BallPhysicsUtil;

namespace Ballclub;

public sealed partial class BallRollItem
{
    public void SetAcceleration(float accel, float limit) => Accel = MathF.Max(accel, limit);
}

public sealed partial class Spline
{
    public int m_OrigNumPoints => m_OrigPoints.Length;
    public float GetRatio() => m_fRatio;
    /// <summary>Stretches the way to the plate.</summary>
    public void SetThrowRatio(float ratio) => m_fThrowRatio = ratio;
    public Quaternion GetRotation() => m_Rotation;
    public bool GetApplyRotate() => m_bApplyRotate;
    public Vector3 FindABSPosition(float part) => FindSplinePoint(part);
}

public sealed partial class BallBounceItem
{
    /// <summary>The later moment at which the ball is at a height, and where it is then.</summary>
    public Vector3 GetYPos(float y, out float time)
    {
        time = CalcImpactTime(Gravity, Velocity, LHDegree, StartPos.Y, y);
        return CalcPosition(time);
    }
}
