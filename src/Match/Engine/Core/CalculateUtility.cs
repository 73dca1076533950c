using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Geometry on the ground. Angles are counted in two ways: <see cref="GetAngle"/> and <see cref="AngleToXZNormal"/> count from +z
/// towards +x, <see cref="GetAngleXZ"/> and <see cref="RotateVectorToAngle"/> the other way round.
/// </summary>
public static partial class CalculateUtility
{
    public const float Rad2Angle = 180 / MathF.PI;
    public const float Radian = MathF.PI / 180;

    static Vector2 Flat(Vector3 v) => new(v.X, v.Z);

    /// <summary>The angle for <see cref="RotateVectorToAngle"/> that turns the first direction into the second.</summary>
    public static float GetAngleXZ(Vector3 v3Pos1, Vector3 v3Pos2)
    {
        var (a, b) = (Flat(v3Pos1).Unit(), Flat(v3Pos2).Unit());
        if (a == Vector2.Zero || b == Vector2.Zero) return 0;
        float angle = MathF.Acos(Math.Clamp(Vector2.Dot(a, b), -1, 1)) * Rad2Angle;
        return a.X * b.Y - a.Y * b.X > 0 ? angle : -angle;
    }

    /// <summary>Direction of a way in a plane, from +x, 0 to 360.</summary>
    public static float Vector2Angle(Vector2 pos1, Vector2 pos2)
    {
        float angle = MathF.Atan2(pos2.Y - pos1.Y, pos2.X - pos1.X) * Rad2Angle;
        return angle < 0 ? angle + 360 : angle;
    }

    /// <summary>Heading from +z towards +x.</summary>
    public static float GetAngle(Vector3 vSrc, Vector3 vDst) => MathF.Atan2(vDst.X - vSrc.X, vDst.Z - vSrc.Z) * Rad2Angle;

    public static Vector3 RotateVectorToAngle(Vector3 vS, float fAngle)
    {
        var (sin, cos) = MathF.SinCos(fAngle * Radian);
        return new Vector3(vS.X * cos - vS.Z * sin, 0, vS.Z * cos + vS.X * sin);
    }

    public static Vector3 AngleToXZNormal(float fAngle)
    {
        var (sin, cos) = MathF.SinCos(fAngle * Radian);
        return new Vector3(sin, 0, cos);
    }

    /// <summary>The angle between a point and straightaway centre, seen from where the ball was hit.</summary>
    public static float GetHitBallAngle(Vector3 v3pos)
    {
        var hit = Engine.INFO_CONTAINER.hitPos;
        return GetAngleXZ(v3pos - hit with { Y = 0 }, Vector3.UnitZ);
    }

    // --- Offsets

    /// <summary>
    /// Adds an offset to a position. The offset is given for somebody who looks along <paramref name="baseFront"/>, and is turned
    /// to fit <paramref name="baseVector"/>.
    /// </summary>
    public static Vector3 CalcAdjustXZPosition(Vector3 baseFront, Vector3 baseVector, Vector3 pos, float adjustX, float adjustZ) =>
        pos + RotateVectorToAngle(new Vector3(adjustX, 0, adjustZ), GetAngleXZ(baseFront, baseVector));

    public static Vector3 CalcAdjustXZPosition(Vector3 baseVector, Vector3 pos, float adjustX, float adjustZ) =>
        CalcAdjustXZPosition(Vector3.UnitZ, baseVector, pos, adjustX, adjustZ);

    public static Vector3 CalcAdjustXZPosition(Vector3 pos, float adjustX, float adjustZ) => CalcAdjustXZPosition(pos, pos, adjustX, adjustZ);

    /// <summary>
    /// A catcher who has come out in front of the plate looks out to the field, not home like the other fielders, so
    /// his left and right are swapped.
    /// </summary>
    public static Vector3 CalcAdjustXZPosition(Vector3 pos, float adjustX, float adjustZ, E_PLAYER_POSITION role) =>
        CalcAdjustXZPosition(pos, role == E_PLAYER_POSITION.ePP_C && pos.Z > 0 ? -adjustX : adjustX, adjustZ);

    /// <summary>A point some way ahead, to the left of the straight line. A runner's path bends through it.</summary>
    public static Vector3 CalcCurveMarkPoint(Vector3 startPos, Vector3 endPos, float angle, float dist) =>
        startPos with { Y = 0 } + AngleToXZNormal(GetAngle(startPos, endPos) - angle) * dist;

    // --- Where a ball passes a fielder

    /// <summary>
    /// The distance from home, along a ball's direction, to the point beside a fielder. A fielder behind the plate counts
    /// as if he stood in front of it.
    /// </summary>
    static float AlongBall(Vector2 player, Vector2 ball)
    {
        float between = Vector2Angle(Vector2.Zero, player) - Vector2Angle(Vector2.Zero, ball);
        return player.Length() * MathF.Abs(MathF.Cos(between * Radian));
    }

    public static bool GetNearestPosition(BallPhysics ball, Vector3 playerPos, out Vector3 v3NearPos, out float fballTime) =>
        Reached(ball, AlongBall(Flat(playerPos), Flat(ball.GetImpactPosition(0))), out v3NearPos, out fballTime);

    static bool Reached(BallPhysics ball, float distance, out Vector3 position, out float time)
    {
        position = new Vector3(0, 0, distance);
        time = ball.Calc_Distance_Time(distance);
        if (!(time > 0)) return false;
        position = Vector3.Transform(position, ball.Rotate);
        return true;
    }

    /// <summary>The distance between a point and a line that runs outward from home plate.</summary>
    public static float DistanceBetweenPointAndLine(Vector3 pointVector, Vector3 lineVectorStart, Vector3 lineVectorEnd)
    {
        float along = AlongBall(Flat(pointVector), Flat(lineVectorEnd)), start = lineVectorStart.Length();
        float part = (along - start) / (lineVectorEnd.Length() - start);
        return Vector3.Distance(Maths.Lerp(lineVectorStart, lineVectorEnd, part), pointVector);
    }

    // --- The park

    public static int MakeLayer(params ReadOnlySpan<GameObjectLayer> layers)
    {
        int mask = 0;
        foreach (var layer in layers) mask |= Layers.Mask(layer.ToString());
        return mask;
    }

    /// <summary>The horizontal direction halfway between two facings, on the left or on the right side as seen from the end.</summary>
    public static Vector3 CalcMidRotPosition(bool bLeft, Quaternion qStart, Quaternion qEnd)
    {
        float start = Half(Turn.ToEuler(qStart).Y), end = Half(Turn.ToEuler(qEnd).Y);
        // The direction halfway along the shorter turn, or the opposite one. Seen from the end, the first of them is on the
        // left if he turns to the right.
        float way = Half(end - start);
        float inner = start + way / 2;
        bool innerIsLeft = way > 0;
        if (float.IsNaN(inner)) return Vector3.UnitZ;
        return AngleToXZNormal(bLeft == innerIsLeft ? inner : inner + 180);

        static float Half(float angle) => angle > 180 ? angle - 360 : angle < -180 ? angle + 360 : angle;
    }
}
