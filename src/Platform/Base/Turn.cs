using System.Numerics;

namespace Ballclub.Platform.Base;

/// <summary>
/// Rotations of the left-handed world (y up, +z ahead): a positive yaw turns +z towards +x.
/// Euler angles are degrees and apply in the order z, x, y.
/// </summary>
public static class Turn
{
    const float Degree = MathF.PI / 180;

    public static Quaternion FromEuler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    public static Quaternion FromEuler(float x, float y, float z) => FromEuler(new Vector3(x, y, z));

    /// <summary>Angles in 0..360, the inverse of <see cref="FromEuler(Vector3)"/>.</summary>
    public static Vector3 ToEuler(Quaternion q)
    {
        float sinX = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        float x = MathF.Asin(sinX), y, z;
        if (MathF.Abs(sinX) > 0.999999f)
        {
            // When looking straight up or down, yaw and roll are the same rotation, so roll is set to 0.
            y = MathF.Atan2(-2 * (q.X * q.Z - q.W * q.Y), 1 - 2 * (q.Y * q.Y + q.Z * q.Z));
            z = 0;
        }
        else
        {
            y = MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new Vector3(Circle(x), Circle(y), Circle(z));

        static float Circle(float radians)
        {
            float degrees = radians / Degree % 360;
            return degrees < 0 ? degrees + 360 : degrees;
        }
    }

    /// <summary>Looks along <paramref name="ahead"/> with the head towards <paramref name="up"/>; no direction gives no turn.</summary>
    public static Quaternion Look(Vector3 ahead, Vector3 up)
    {
        ahead = ahead.Unit();
        if (ahead == Vector3.Zero) return Quaternion.Identity;
        var right = Vector3.Cross(up, ahead).Unit();
        if (right == Vector3.Zero) right = Vector3.Cross(MathF.Abs(ahead.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitZ, ahead).Unit();
        var top = Vector3.Cross(ahead, right);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0, top.X, top.Y, top.Z, 0, ahead.X, ahead.Y, ahead.Z, 0, 0, 0, 0, 1));
    }

    public static Quaternion Look(Vector3 ahead) => Look(ahead, Vector3.UnitY);
}
