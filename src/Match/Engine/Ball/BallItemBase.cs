using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>
/// One segment of a ball's way: its position is a formula of the time since the start of the segment. Segments are calculated at
/// the launch and don't change afterwards. Angles are degrees: <see cref="LRDegree"/> turns +z towards +x,
/// <see cref="LHDegree"/> rises from the ground.
/// </summary>
public abstract class BallItemBase
{
    /// <summary>Whether the present flight uses this segment. If not, its other values mean nothing.</summary>
    public bool IsUse;
    public float StartTime, EndTime;
    public Vector3 StartPos;
    public float Mass;
    /// <summary>Momentum in model units; divided by the mass it is the speed.</summary>
    public float Force;
    public float Velocity;
    /// <summary>Turns the local frame, in which the ball flies along +z, into the world.</summary>
    public Quaternion Rotate = Quaternion.Identity;
    public float LRDegree, LHDegree;
    /// <summary>A rolling ball met a stadium object.</summary>
    public bool IsImpact;
    /// <summary>The angles at which the ball bounces off at the end of this segment. The next segment starts with them.</summary>
    public float ImpactLRDegree, ImpactLHDegree;
    public Vector3 ImpactPos;
    /// <summary>Time from the start to the end contact.</summary>
    public float ImpactTime;
    public MeshAttribute ImpactMesh;
    public float ImpactForce;
    /// <summary>The ball met the fence in fair territory before this segment.</summary>
    public bool IsAfterFence;

    public virtual void Initialize()
    {
        IsUse = IsImpact = IsAfterFence = false;
        StartTime = EndTime = Mass = Force = Velocity = LRDegree = LHDegree = 0;
        ImpactLRDegree = ImpactLHDegree = ImpactTime = ImpactForce = 0;
        StartPos = ImpactPos = Vector3.Zero;
        Rotate = Quaternion.Identity;
        ImpactMesh = MeshAttribute.NN_Normal;
    }

    /// <summary>The position in the world, a number of seconds after the start of the segment.</summary>
    public abstract Vector3 CalcPosition(float time);

    /// <summary>The time at which the ball has covered a distance.</summary>
    public abstract float Calc_Distance_Time(float distance);

    /// <summary>How far the ball goes in this segment.</summary>
    public abstract float Calc_Impact_Distance();

    public bool Calc_IsMyTimeRange(float flightTime) =>
        IsUse && (StartTime == EndTime || StartTime <= flightTime && flightTime <= EndTime);
}
