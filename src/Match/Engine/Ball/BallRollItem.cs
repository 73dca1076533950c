using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using static Ballclub.BallPhysicsUtil;

namespace Ballclub;

/// <summary>A ball that rolls out, until it stops or meets a stadium object.</summary>
public sealed partial class BallRollItem : BallItemBase
{
    /// <summary>Below 0: the roll slows down.</summary>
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

    /// <summary>The time to roll so far, and the speed that is left then.</summary>
    float CalcTimeFromDistance(float distance, out float speed)
    {
        // Where it stops, rounding may leave less than nothing.
        speed = MathF.Sqrt(MathF.Max(0, Velocity * Velocity + 2 * Accel * distance));
        return (speed - Velocity) / Accel;
    }

    /// <summary>A fence gives way: the ball leaves it closer to its normal than a mirror would send it.</summary>
    static float Calc_Reflect_Angle(Vector3 start, Vector3 end, Vector3 normal, MeshAttribute surface)
    {
        var away = Vector3.Reflect((end - start).Unit(), normal);
        if (surface == MeshAttribute.FS_Fence) away = (2 * normal.Unit() + away.Unit()) / 3;
        return MathF.Atan2(away.X, away.Z) * cfRad2Angle;
    }

    /// <summary>Here a time of the whole flight, unlike that of a bounce.</summary>
    public override float Calc_Distance_Time(float distance) => StartTime + CalcTimeFromDistance(distance, out _);

    public override float Calc_Impact_Distance() => Vector3.Distance(StartPos, ImpactPos);
}
