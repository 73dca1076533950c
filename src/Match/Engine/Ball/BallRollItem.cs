using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using static Ballclub.BallPhysicsUtil;

namespace Ballclub;

/// <summary>A segment in which the ball rolls, until it stops or hits a stadium object.</summary>
public sealed partial class BallRollItem : BallItemBase
{
    /// <summary>Below 0, since a rolling ball slows down.</summary>
    public float Accel;

    public BallRollItem() => Initialize();

    public override void Initialize()
    {
        base.Initialize();
        Accel = 0;
        ImpactMesh = MeshAttribute.Max;
    }

    public float CalcVelocity2Force(float velocity) => Mass * velocity;

    public override Vector3 CalcPosition(float time) =>
        StartPos + Vector3.Transform(new Vector3(0, cfBallImpactY, Velocity * time + 0.5f * Accel * time * time), Rotate);

    public bool AddForce(float force)
    {
        Force = force;
        Velocity = force / Mass;
        ImpactTime = -Velocity / Accel;
        Check_Stadium_Impact();
        IsUse = !float.IsNaN(ImpactTime);
        if (IsUse) EndTime = StartTime + ImpactTime;
        return IsUse;
    }

    void Check_Stadium_Impact()
    {
        var stop = CalcPosition(ImpactTime);
        IsImpact = MatchUtility.IsBallCollideToObject(LayerVisible, StartPos, stop, out var hit) && hit.Attribute != null;
        if (!IsImpact)
        {
            ImpactPos = stop;
            return;
        }
        ImpactTime = CalcTimeFromDistance(Vector3.Distance(StartPos, hit.Point), out float speed);
        ImpactForce = CalcVelocity2Force(speed);
        ImpactMesh = hit.Attribute!.m_MeshAttrib;
        ImpactPos = hit.Point;
        ImpactLRDegree = Calc_Reflect_Angle(StartPos, stop, hit.Normal, ImpactMesh);
    }

    /// <summary>The time in which the ball rolls a distance, and the speed that it has then.</summary>
    float CalcTimeFromDistance(float distance, out float speed)
    {
        // At the point where the ball stops, the sum may be slightly below 0 because of rounding.
        speed = MathF.Sqrt(MathF.Max(0, Velocity * Velocity + 2 * Accel * distance));
        return (speed - Velocity) / Accel;
    }

    /// <summary>A fence gives way, so a ball leaves it more directly than an exact reflection would.</summary>
    static float Calc_Reflect_Angle(Vector3 start, Vector3 end, Vector3 normal, MeshAttribute surface)
    {
        var away = Vector3.Reflect((end - start).Unit(), normal);
        if (surface == MeshAttribute.FS_Fence) away = (2 * normal.Unit() + away.Unit()) / 3;
        return MathF.Atan2(away.X, away.Z) * cfRad2Angle;
    }

    /// <summary>
    /// Counts from the launch, unlike the same method of <see cref="BallBounceItem"/>, which counts from the start of the segment.
    /// </summary>
    public override float Calc_Distance_Time(float distance) => StartTime + CalcTimeFromDistance(distance, out _);

    public override float Calc_Impact_Distance() => Vector3.Distance(StartPos, ImpactPos);
}
