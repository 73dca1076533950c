using System.Numerics;
using Ballclub.Platform.Casts;

namespace Ballclub.Match;

/// <summary>What a ray of the ball met.</summary>
public readonly record struct BallContact(Vector3 Point, Vector3 Normal, SceneObject Object, Vell.Mechanism.Attribute? Attribute);

public static partial class MatchUtility
{
    const float BallRadius = 0.077f;

    /// <summary>The first thing on these layers between two points; with the flag for the whole ball, else for its middle.</summary>
    public static bool IsBallCollideToObject(int mask, Vector3 start, Vector3 end, out BallContact contact, bool sphere = false)
    {
        var surfaces = Surfaces.Current;
        if (!(sphere ? surfaces.Sphere(start, end, BallRadius, mask, out var hit) : surfaces.Ray(start, end, mask, out hit)))
        {
            contact = default;
            return false;
        }
        contact = new BallContact(hit.Point, hit.Normal, hit.Object, hit.Object.Get<Vell.Mechanism.Attribute>());
        return true;
    }

    /// <summary>How far a point is from the fence behind it.</summary>
    public static float DistanceFromFenseToPosition(Vector3 position)
    {
        var flat = position with { Y = 0 };
        var fence = Surfaces.Current.Ray(Vector3.UnitY, Vector3.Normalize(flat), 150, BallPhysicsUtil.LayerVisible, out var hit) ? hit.Point : Vector3.Zero;
        return Vector3.Distance(flat, fence with { Y = 1 });
    }
}
