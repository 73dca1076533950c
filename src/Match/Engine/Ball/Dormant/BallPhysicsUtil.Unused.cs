/*
 * Adds stateless helpers that measure angles and height differences between points, directions and
 * rotations.
 */
using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub;

public static partial class BallPhysicsUtil
{
    /// <summary>Horizontal direction from one point to another.</summary>
    public static float XZNormalAngle(Vector3 from, Vector3 to) => MathF.Atan2(to.X - from.X, to.Z - from.Z) * cfRad2Angle;
    public static float TriangleYDist(Vector3 from, Vector3 to) => MathF.Abs(to.Y - from.Y);
    public static float CalcDegreeDiff(Quaternion q1, Quaternion q2) => MathF.Abs(Turn.ToEuler(q1).Y - Turn.ToEuler(q2).Y);

    /// <summary>The angle between two directions seen from the side.</summary>
    public static float GetAngleYZ(Vector3 a, Vector3 b)
    {
        var (p, q) = (new Vector2(a.Z, a.Y).Unit(), new Vector2(b.Z, b.Y).Unit());
        if (p == Vector2.Zero || q == Vector2.Zero) return 0;
        // Rounding can push the dot product of two unit vectors just past 1, for which Acos would
        // return NaN.
        float angle = MathF.Acos(Math.Clamp(Vector2.Dot(p, q), -1, 1)) * cfRad2Angle;
        // From (Z 1, Y 0) to (Z 0, Y 1) the cross product is 1, so the result is +90.
        return a.Z * b.Y - a.Y * b.Z > 0 ? angle : -angle;
    }
}
