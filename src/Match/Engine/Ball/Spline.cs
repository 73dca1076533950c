using System.Numerics;

namespace Ballclub;

/// <summary>The curve of a pitch through its control points, from the hand to the plate. It needs three points or more.</summary>
public sealed partial class Spline
{
    Vector3[] m_OrigPoints = [];
    Quaternion m_Rotation = Quaternion.Identity;
    Vector3 m_StartPos;
    float m_fRatio, m_fThrowRatio = 1;
    bool m_bApplyRotate;

    public bool bInitialize => m_OrigPoints.Length > 0;

    public bool Initialize(int count, ReadOnlySpan<Vector3> points)
    {
        m_fRatio = 0;
        // The array is kept, as the same pitch is calculated many times with the same number of points.
        if (m_OrigPoints.Length != count) m_OrigPoints = new Vector3[count];
        points[..count].CopyTo(m_OrigPoints);
        return true;
    }

    public void SetRatio(float ratio) => m_fRatio = ratio;
    public void SetRotation(Quaternion rotation) => m_Rotation = rotation;
    public void SetApplyRotate(bool apply) => m_bApplyRotate = apply;
    public void SetStartPos(Vector3 start) => m_StartPos = start;

    public static Vector3 tangent(Vector3 p1, Vector3 p2) => (p1 - p2) * 0.5f;

    /// <summary>A point of the curve, in its own coordinates. Parts below 0 and above 1 count as the ends.</summary>
    public Vector3 FindSplinePoint(float part)
    {
        if (!bInitialize) return Vector3.Zero;
        var p = m_OrigPoints;
        int last = p.Length - 1;
        part = Math.Clamp(part, 0, 1);
        int a = Math.Min((int)(last * part), last - 1);
        float b = part >= 1 ? 1 : last * part - a;

        var out0 = a == 0 ? tangent(p[1], p[0]) : tangent(p[a + 1], p[a - 1]);
        var in1 = a < last - 1 ? tangent(p[a + 2], p[a]) : tangent(p[a + 1], p[a]);
        float c = 1 - b;
        var point = c * c * (1 + 2 * b) * p[a] + b * c * c * out0 + b * b * (3 - 2 * b) * p[a + 1] + b * b * (b - 1) * in1;
        if (a < last - 2)
        {
            // Height and depth follow a parabola through three points, so that the ball falls steadily and doesn't go up and down.
            // Sideways it follows the softer curve.
            var d1 = p[a + 1] - p[a];
            var bend = p[a + 2] - p[a + 1] - d1;
            var fall = p[a] + b * d1 + 0.5f * b * (b - 1) * bend;
            point = new Vector3(point.X, fall.Y, fall.Z);
        }
        point.Z *= m_fThrowRatio;
        return point;
    }

    public Vector3 FindPosition(float part) => m_bApplyRotate ? FindPosition(m_Rotation, m_StartPos, part) : FindSplinePoint(part);
    public Vector3 FindPosition(Quaternion rotation, Vector3 start, float part) => Vector3.Transform(FindSplinePoint(part), rotation) + start;
}
