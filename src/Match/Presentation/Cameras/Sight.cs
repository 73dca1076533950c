using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>
/// What a camera has before it that stands in one place and is turned one way. Where in its picture something is, is told as a
/// slope: metres to the right and up for each metre ahead.
/// </summary>
readonly record struct Sight(Vector3 Eye, Quaternion Rotation)
{
    /// <summary>How much wider than high a picture is.</summary>
    const float Aspect = 16f / 9;

    public static Sight Towards(Vector3 eye, Vector3 place) => new(eye, Turn.Look(place - eye));

    /// <summary>The slope means nothing for what isn't ahead.</summary>
    public (Vector2 Slope, float Ahead) Find(Vector3 place)
    {
        var seen = Vector3.Transform(place - Eye, Quaternion.Inverse(Rotation));
        return (new Vector2(seen.X, seen.Y) / seen.Z, seen.Z);
    }

    /// <summary>Whether a place, or one about so many metres beside it, is in the picture that has this upper right corner.</summary>
    public bool Has(Vector3 place, Vector2 corner, float around = 0)
    {
        var seen = Vector3.Transform(place - Eye, Quaternion.Inverse(Rotation));
        var room = corner * MathF.Max(0, seen.Z) + new Vector2(around);
        return seen.Z > -around && MathF.Abs(seen.X) <= room.X && MathF.Abs(seen.Y) <= room.Y;
    }

    /// <summary>Widens a part of the picture, told by two of its corners, until a place and so many metres around it are inside; what isn't ahead is left out.</summary>
    public void Include(Vector3 place, float around, ref Vector2 low, ref Vector2 high)
    {
        var (slope, ahead) = Find(place);
        if (ahead < 1) return;
        var room = new Vector2(around / ahead);
        (low, high) = (Vector2.Min(low, slope - room), Vector2.Max(high, slope + room));
    }

    /// <summary>The place that it finds there.</summary>
    public Vector3 At(Vector2 slope, float ahead) => Eye + Vector3.Transform(new Vector3(slope, 1), Rotation) * ahead;

    /// <summary>The upper right corner of the picture that a lens makes.</summary>
    public static Vector2 Corner(float lens) => new Vector2(Aspect, 1) * MathF.Tan(float.DegreesToRadians(lens) / 2);

    /// <summary>Degrees of the lens that has a slope just within its picture.</summary>
    public static float Lens(Vector2 slope) => float.RadiansToDegrees(2 * MathF.Atan(Math.Max(Math.Abs(slope.X) / Aspect, Math.Abs(slope.Y))));
}
