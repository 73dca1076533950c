using System.Numerics;
using Ballclub.Platform.Flow;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>A curve through points that were placed in the scene.</summary>
sealed class BSpline : Component
{
    readonly List<Vector3> m_controlPoints = [];
    CameraCurve? m_Spline;

    public IReadOnlyList<Vector3> Points => m_controlPoints;

    /// <summary>False as long as there are too few points for a curve.</summary>
    public bool IsCurve => m_Spline != null;

    public void Add(Vector3 point)
    {
        m_controlPoints.Add(point);
        if (m_controlPoints.Count >= CameraCurve.LeastPoints) m_Spline = new CameraCurve([.. m_controlPoints]);
    }

    public void Clean()
    {
        m_controlPoints.Clear();
        m_Spline = null;
    }

    public Vector3 FindPosition(float part) => m_Spline?.FindPosition(part) ?? Vector3.Zero;

    /// <summary>The points of the line to draw.</summary>
    public IReadOnlyList<Vector3> Line => IsCurve ? [.. Enumerable.Range(0, 101).Select(i => FindPosition(i / 100f))] : m_controlPoints;
}

/// <summary>Moves a camera along a curve while it looks at something, or at a point that moves along a curve of its own.</summary>
sealed class BSplineMover : Component, IFrame
{
    public BSpline m_MoveSpline = null!;
    public BSpline? camTarget;
    public Vector3 m_CameraTarget;
    public SceneObject m_RenderCamera = null!;
    public float fMoveTime = 6;
    float fAnimTime;

    public bool bActive { get; private set; }

    public void SetActive() => (bActive, fAnimTime) = (true, 0);

    public void Frame()
    {
        if (!bActive) return;
        fAnimTime += Time.Delta;
        float part = MathF.Min(fAnimTime / fMoveTime, 1);
        m_RenderCamera.Position = m_MoveSpline.FindPosition(part);
        m_RenderCamera.LookAt(camTarget is { IsCurve: true } ? camTarget.FindPosition(part) : m_CameraTarget);
        bActive = part < 1;
    }
}
