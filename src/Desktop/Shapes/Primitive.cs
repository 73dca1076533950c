using System.Numerics;

namespace Ballclub.Desktop.Shapes;

/// <summary>A shape that is defined by a signed distance (in cm, negative inside). It also knows which bones move it.</summary>
abstract class Primitive
{
    /// <summary>The width in cm over which it blends into the shapes before it.</summary>
    public float Blend { get; init; } = 2;
    /// <summary>True if the shape is cut out instead of added.</summary>
    public bool Carves { get; init; }

    public abstract float Distance(Vector3 p);
    /// <summary>
    /// Returns a value that is never greater than <see cref="Distance"/>, but faster to calculate. Most parts of a solid are far
    /// away from most points, so this is often enough.
    /// </summary>
    public abstract float AtLeast(Vector3 p);
    public abstract void AddWeights(Vector3 p, float amount, Span<float> bones);
    public abstract (Vector3 Min, Vector3 Max) Bounds { get; }

    protected const float Rounding = 0.01f;

    /// <summary>
    /// Returns the distance along the line from the centre of an oval. The sign is exact, and the size is good enough for blending.
    /// </summary>
    protected static float Radial(float length, float scaled, float smallest) => scaled < 1e-3f ? -smallest : length * (1 - 1 / scaled);
}

/// <summary>An ellipsoid on one bone.</summary>
sealed class Ball(int bone, Vector3 middle, Vector3 radius, Quaternion turn) : Primitive
{
    readonly Quaternion back = Quaternion.Inverse(turn);

    public override float Distance(Vector3 p)
    {
        var q = Vector3.Transform(p - middle, back);
        return Radial(q.Length(), (q / radius).Length(), MathF.Min(radius.X, MathF.Min(radius.Y, radius.Z)));
    }

    public override float AtLeast(Vector3 p) => Vector3.Distance(p, middle) - MathF.Max(radius.X, MathF.Max(radius.Y, radius.Z)) - Rounding;

    public override void AddWeights(Vector3 p, float amount, Span<float> bones) => bones[bone] += amount;

    public override (Vector3, Vector3) Bounds
    {
        get
        {
            var r = new Vector3(MathF.Max(radius.X, MathF.Max(radius.Y, radius.Z)));
            return (middle - r, middle + r);
        }
    }
}

/// <summary>
/// An oval plate of even thickness (its y), for the peaks of caps, guards and webs. With a bend, its sides are lower by bend *
/// x². A thin shell between two ellipsoids would get holes in the grid, but a plate doesn't.
/// </summary>
sealed class Plate(int bone, Vector3 middle, Vector3 radius, Quaternion turn, float bend) : Primitive
{
    readonly Quaternion back = Quaternion.Inverse(turn);

    public override float Distance(Vector3 p)
    {
        var q = Vector3.Transform(p - middle, back);
        float round = radius.Y * 0.6f;
        var flat = new Vector2(q.X, q.Z);
        float rim = Radial(flat.Length(), (flat / new Vector2(radius.X, radius.Z)).Length(), MathF.Min(radius.X, radius.Z)) + round;
        float side = MathF.Abs(q.Y + bend * q.X * q.X) / MathF.Sqrt(1 + 4 * bend * bend * q.X * q.X) - radius.Y + round;
        return new Vector2(MathF.Max(rim, 0), MathF.Max(side, 0)).Length() + MathF.Min(MathF.Max(rim, side), 0) - round;
    }

    public override float AtLeast(Vector3 p)
    {
        var q = Vector3.Transform(p - middle, back);
        return new Vector2(q.X, q.Z).Length() - MathF.Max(radius.X, radius.Z) - Rounding;
    }

    public override void AddWeights(Vector3 p, float amount, Span<float> bones) => bones[bone] += amount;

    public override (Vector3, Vector3) Bounds
    {
        get
        {
            var r = new Vector3(MathF.Max(radius.X, radius.Z) + MathF.Abs(bend) * radius.X * radius.X);
            return (middle - r, middle + r);
        }
    }
}
