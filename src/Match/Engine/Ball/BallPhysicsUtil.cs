using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>Constants of the ball, and the geometry that is needed to follow it.</summary>
public static partial class BallPhysicsUtil
{
    public const float cfRadian = 0.017453292f;
    public const float cfRad2Angle = 57.29578f;
    public const float cfGravity = 9.81f;
    /// <summary>Half the real gravity. It makes the first flight of a throw flatter.</summary>
    public const float cfGravity_ThrowBall = 4.905f;
    public const float cfBallMass = 0.145f;
    /// <summary>This many units of a bat's force are <see cref="cfUnitConvertForce"/> units of the ball's force.</summary>
    public const float cfUnitForce = 160;
    public const float cfUnitConvertForce = 2.71f;
    /// <summary>Height of the ball's middle when it touches the ground.</summary>
    public const float cfBallImpactY = 0.02f;

    /// <summary>Flights of one launch: the first and its bounces.</summary>
    public const int cfBallImpactCount = 10;
    public const int cfBallRollCount = 3;
    /// <summary>The part of its force that a rolling ball keeps when it hits a wall, and when it hits a fence or net.</summary>
    public const float cfRollingNormal = 0.85f, cfRollingFence = 0.55f;

    public static readonly int LayerFloor = CalculateUtility.MakeLayer(GameObjectLayer.Floor);
    public static readonly int LayerInvisible = CalculateUtility.MakeLayer(GameObjectLayer.InvCollision);
    public static readonly int LayerVisible = CalculateUtility.MakeLayer(GameObjectLayer.VisCollision);

    public static float ConvertForce(float force) => force * cfUnitConvertForce / cfUnitForce;
    public static float RevertForce(float force) => force * cfUnitForce / cfUnitConvertForce;

    /// <summary>The last moment at which a launched ball is at a height; NaN if it never gets there.</summary>
    public static float CalcImpactTime(float gravity, float velocity, float lhDegree, float startY, float targetY)
    {
        float rise = velocity * MathF.Sin(lhDegree * cfRadian);
        return (rise + MathF.Sqrt(rise * rise - 2 * gravity * (targetY - startY))) / gravity;
    }

    /// <summary>Distance on the ground.</summary>
    public static float TriangleXDist(Vector3 from, Vector3 to) => new Vector2(to.X - from.X, to.Z - from.Z).Length();

    /// <summary>
    /// The direction in which a ball bounces off a surface. On the ground it is flatter than an exact reflection,
    /// most of all at the first bounce.
    /// </summary>
    public static void CalcReflectDir(int bounceIdx, Vector3 direction, Vector3 normal, bool ground, out float lhDegree, out float lrDegree, out Vector3 away)
    {
        away = Vector3.Reflect(direction.Unit(), normal);
        float x = new Vector2(away.X, away.Z).Length(), y = MathF.Abs(away.Y);
        if (ground)
        {
            float cap = DDefine.Ball_Bounce_Correction_Max;
            float flatter = x * BallPhysicsConstantsTBL.GetData(bounceIdx == 0
                ? BallPhysicsConstantsType.BallFirstBounce_XAngle_Correction
                : BallPhysicsConstantsType.BallAfterFirstBounce_XAngle_Correction);
            x = flatter < cap ? flatter : MathF.Max(x, cap);
            y = MathF.Sqrt(1 - x * x);
            if (float.IsNaN(y)) y = 0;
        }
        lhDegree = MathF.Atan(y / x) * cfRad2Angle;
        if (!(away.Y > 0)) lhDegree = -lhDegree;
        lrDegree = MathF.Atan2(away.X, away.Z) * cfRad2Angle;
    }

    /// <summary>How many degrees a batted ball curves. By the table, it is more for balls that are pulled, high or hard.</summary>
    public static float CalculateHitBallSliceValue(float lh, float lr, float hitForce, bool isLeftBatter)
    {
        float high = Between(lh, SliceBattedBallData.BATTING_LH_ANGLE_MAX, SliceBattedBallData.BATTING_LH_ANGLE_BASE, SliceBattedBallData.BATTING_LH_ANGLE_MIN,
            SliceBattedBallData.BATTING_LH_ANGLE_MAX_RATIO, SliceBattedBallData.BATTING_LH_ANGLE_BASE_RATIO, SliceBattedBallData.BATTING_LH_ANGLE_MIN_RATIO);
        float hard = Between(hitForce, SliceBattedBallData.BATTING_SPEED_MAX, SliceBattedBallData.BATTING_SPEED_BASE, SliceBattedBallData.BATTING_SPEED_MIN,
            SliceBattedBallData.BATTING_SPEED_MAX_RATIO, SliceBattedBallData.BATTING_SPEED_BASE_RATIO, SliceBattedBallData.BATTING_SPEED_MIN_RATIO);

        float side = isLeftBatter ? -1 : 1, middle = Slice(SliceBattedBallData.BATTING_LR_ANGLE_BASE);
        bool pulled = isLeftBatter ? lr > middle : lr < middle;
        float end = side * Slice(pulled ? SliceBattedBallData.BATTING_PULL_ANGLE : SliceBattedBallData.BATTING_PUSH_ANGLE);
        float direction = Maths.Lerp(Slice(SliceBattedBallData.BATTING_LR_ANGLE_BASE_RATIO),
            Slice(pulled ? SliceBattedBallData.BATTING_PULL_ANGLE_RATIO : SliceBattedBallData.BATTING_PUSH_ANGLE_RATIO), (lr - middle) / (end - middle));
        return Slice(SliceBattedBallData.SLICE_BALL_BASE_ANGLE) * high * hard * direction;

        static float Between(float value, SliceBattedBallData max, SliceBattedBallData middle, SliceBattedBallData min,
            SliceBattedBallData maxRatio, SliceBattedBallData middleRatio, SliceBattedBallData minRatio)
        {
            float m = Slice(middle);
            return value > m
                ? Maths.Lerp(Slice(middleRatio), Slice(maxRatio), (value - m) / (Slice(max) - m))
                : Maths.Lerp(Slice(minRatio), Slice(middleRatio), (value - Slice(min)) / (m - Slice(min)));
        }
    }

    /// <summary>The part of its flight after which a batted ball begins to curve. Hard ones begin later.</summary>
    public static float CalculateHitBallSliceTimeRate(float hitForce)
    {
        float max1 = Slice(SliceBattedBallData.BATTING_ANGLE_POINT1_MAX_SPEED), min1 = Slice(SliceBattedBallData.BATTING_ANGLE_POINT1_MIN_SPEED);
        float max3 = Slice(SliceBattedBallData.BATTING_ANGLE_POINT3_MAX_SPEED), min3 = Slice(SliceBattedBallData.BATTING_ANGLE_POINT3_MIN_SPEED);
        float middle = Slice(SliceBattedBallData.BATTING_ANGLE_POINT2_RATIO);
        if (min3 <= hitForce && hitForce < max3)
            return Maths.Lerp(middle, Slice(SliceBattedBallData.BATTING_ANGLE_POINT3_RATIO), (hitForce - min3) / (max3 - min3));
        if (Slice(SliceBattedBallData.BATTING_ANGLE_POINT2_MIN_SPEED) <= hitForce && hitForce < Slice(SliceBattedBallData.BATTING_ANGLE_POINT2_MAX_SPEED)) return middle;
        if (min1 <= hitForce && hitForce < max1)
            return Maths.Lerp(Slice(SliceBattedBallData.BATTING_ANGLE_POINT1_RATIO), middle, (hitForce - min1) / (max1 - min1));
        return 0;
    }

    static float Slice(SliceBattedBallData type) => SliceBattedBallTBL.GetData(type);
}
