using System.Numerics;

namespace Ballclub.Platform.Base;

public static class Maths
{
    /// <summary>A value between both ends; the fraction is limited to 0..1.</summary>
    public static float Lerp(float from, float to, float part) => from + (to - from) * Math.Clamp(part, 0, 1);
    public static Vector3 Lerp(Vector3 from, Vector3 to, float part) => from + (to - from) * Math.Clamp(part, 0, 1);

    public static float MoveTowards(float from, float to, float step) =>
        MathF.Abs(to - from) <= step ? to : from + MathF.Sign(to - from) * step;

    public static Vector3 MoveTowards(Vector3 from, Vector3 to, float step)
    {
        var way = to - from;
        float length = way.Length();
        return length <= step || length == 0 ? to : from + way / length * step;
    }

    /// <summary>
    /// Moves something that is off its place back there, without swinging (a critically damped spring). A higher pace takes less time.
    /// </summary>
    public static void ComeBack(ref Vector3 off, ref Vector3 speed, float pace, float seconds)
    {
        var pull = speed + pace * off;
        float left = MathF.Exp(-pace * seconds);
        (off, speed) = ((off + pull * seconds) * left, (speed - pace * seconds * pull) * left);
    }

    /// <summary>The vector with length 1, or zero if it is too short to have a direction.</summary>
    public static Vector3 Unit(this Vector3 v)
    {
        float length = v.Length();
        return length > 1e-5f ? v / length : Vector3.Zero;
    }

    public static Vector2 Unit(this Vector2 v)
    {
        float length = v.Length();
        return length > 1e-5f ? v / length : Vector2.Zero;
    }

    /// <summary>
    /// The distance from the origin to the line between two points, in a direction of length 1. Infinite if the ray misses the line.
    /// </summary>
    public static float Reach(Vector2 way, Vector2 a, Vector2 b)
    {
        var ab = b - a;
        float cross = way.X * ab.Y - way.Y * ab.X;
        if (MathF.Abs(cross) < 1e-6f) return float.MaxValue;
        float distance = (a.X * ab.Y - a.Y * ab.X) / cross, part = (a.X * way.Y - a.Y * way.X) / cross;
        return distance > 0 && part is >= 0 and <= 1 ? distance : float.MaxValue;
    }

    /// <summary>The horizontal direction at a right angle to the right of this one.</summary>
    public static Vector3 ToRight(this Vector3 way) => new(way.Z, 0, -way.X);
}
