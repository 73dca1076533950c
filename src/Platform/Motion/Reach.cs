using System.Numerics;

namespace Ballclub.Platform.Motion;

/// <summary>Inverse kinematics for two bones that reach from a joint to a target, and rotations from one direction to another.</summary>
readonly struct Reach
{
    /// <summary>Directions of both bones, and the axis that they bend about.</summary>
    public readonly Vector3 Upper, Lower, Hinge;

    /// <summary>How far the target is out of reach, in metres.</summary>
    public readonly float Short;

    /// <summary>The joint between the two bones bends towards <paramref name="pole"/>.</summary>
    /// <param name="nearest">The least distance between both ends in metres, as flesh and cloth can't be folded completely.</param>
    public Reach(Vector3 from, Vector3 to, Vector3 pole, float upper, float lower, float nearest = 0)
    {
        var way = to - from;
        float wanted = way.Length();
        // The limb never becomes completely straight: in the last millimetres the joint would snap.
        float length = Math.Clamp(wanted, MathF.Max(MathF.Abs(upper - lower) + 0.02f, nearest), (upper + lower) * 0.998f);
        Short = MathF.Max(0, wanted - (upper + lower));
        way = wanted < 1e-5f ? -Vector3.UnitY : way / wanted;
        pole -= way * Vector3.Dot(pole, way);
        pole = pole.LengthSquared() < 1e-8f ? Vector3.Normalize(Vector3.Cross(way, Vector3.UnitX)) : Vector3.Normalize(pole);
        float cos = (upper * upper + length * length - lower * lower) / (2 * upper * length), sin = MathF.Sqrt(MathF.Max(0, 1 - cos * cos));
        Upper = way * cos + pole * sin;
        Lower = Vector3.Normalize(way * length - Upper * upper);
        Hinge = Vector3.Cross(pole, way);
    }

    /// <summary>The rotation that takes direction a to c and brings b as near as possible to d.</summary>
    public static Quaternion Turn(Vector3 a, Vector3 b, Vector3 c, Vector3 d) =>
        Quaternion.CreateFromRotationMatrix(Matrix4x4.Transpose(Basis(a, b)) * Basis(c, d));

    static Matrix4x4 Basis(Vector3 x, Vector3 y)
    {
        x = Vector3.Normalize(x);
        var z = Vector3.Normalize(Vector3.Cross(x, y));
        y = Vector3.Cross(z, x);
        return new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1);
    }

    /// <summary>The shortest rotation from one direction to another.</summary>
    public static Quaternion Turn(Vector3 from, Vector3 to) =>
        Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + Vector3.Dot(from, to) + 1e-5f));
}
