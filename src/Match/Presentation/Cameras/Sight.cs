using System.Numerics;

namespace Ballclub.Match;

/// <summary>What a camera has before it that stands in one place and is turned one way.</summary>
readonly record struct Sight(Vector3 Eye, Quaternion Rotation)
{
    /// <summary>How much wider than high a picture is.</summary>
    const float Aspect = 16f / 9;

    /// <summary>Whether a place, or one about so many metres beside it, is in the picture that has this upper right corner.</summary>
    public bool Has(Vector3 place, Vector2 corner, float around = 0)
    {
        var seen = Vector3.Transform(place - Eye, Quaternion.Inverse(Rotation));
        var room = corner * MathF.Max(0, seen.Z) + new Vector2(around);
        return seen.Z > -around && MathF.Abs(seen.X) <= room.X && MathF.Abs(seen.Y) <= room.Y;
    }

    /// <summary>The upper right corner of the picture that a lens makes: metres to the right and up for each metre ahead.</summary>
    public static Vector2 Corner(float lens) => new Vector2(Aspect, 1) * MathF.Tan(float.DegreesToRadians(lens) / 2);
}
