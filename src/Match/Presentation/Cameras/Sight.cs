using System.Numerics;

namespace Ballclub.Match;

/// <summary>The view of a camera from one place in one direction.</summary>
readonly record struct Sight(Vector3 Eye, Quaternion Rotation)
{
    /// <summary>The width of the picture divided by its height.</summary>
    const float Aspect = 16f / 9;

    /// <summary>
    /// Returns whether a place is in the picture, or less than <paramref name="around"/> metres outside it.
    /// <paramref name="corner"/> is the picture's upper right corner.
    /// </summary>
    public bool Has(Vector3 place, Vector2 corner, float around = 0)
    {
        var seen = Vector3.Transform(place - Eye, Quaternion.Inverse(Rotation));
        var room = corner * MathF.Max(0, seen.Z) + new Vector2(around);
        return seen.Z > -around && MathF.Abs(seen.X) <= room.X && MathF.Abs(seen.Y) <= room.Y;
    }

    /// <summary>The upper right corner of the picture for an angle of the lens: metres to the right and up for each metre ahead.</summary>
    public static Vector2 Corner(float lens) => new Vector2(Aspect, 1) * MathF.Tan(float.DegreesToRadians(lens) / 2);
}
