using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>A point at the foot of a park's wall, as it is written in the park's text.</summary>
public sealed class WallPoint
{
    [Authored("x and z in metres; home plate is the origin")] public Vector2 at;
    [Authored("height of the wall")] public float wall = 1.1f;
    [Authored("height of the net above it")] public float net;
    [Authored("rows of seats on the lower deck")] public float lower;
    [Authored("rows of seats on the upper deck")] public float upper;
}

/// <summary>A point on the finished wall line.</summary>
public readonly record struct WallSpot(Vector2 At, Vector2 Out, float Along, float Wall, float Net, float Lower, float Upper)
{
    /// <summary>Returns the point that is this many metres behind the wall, at this height.</summary>
    public Vector3 Behind(float outwards, float height)
    {
        var flat = At + Out * outwards;
        return new Vector3(flat.X, height, flat.Y);
    }

    /// <summary>The lower deck: its first row begins half a metre behind the wall.</summary>
    public float LowerBack => ParkOutline.LowerStart + Lower * ParkOutline.RowDepth;
    public float LowerTop => Wall + 0.3f + Lower * ParkOutline.LowerRise;
    public float UpperBack => ParkOutline.UpperStart + Upper * ParkOutline.RowDepth;
    public float UpperTop => ParkOutline.UpperFloor + 1.2f + Upper * ParkOutline.UpperRise;
}

/// <summary>
/// The shape of a ballpark: a smooth line through the wall points, and the decks behind it. Both what is drawn and what stops
/// the ball are made from it, so they always agree.
/// </summary>
[Authored("the wall line of a ballpark with its decks")]
public sealed class ParkOutline : Component
{
    public const float RowDepth = 0.85f, LowerRise = 0.36f, UpperRise = 0.56f;
    public const float LowerStart = 0.5f, UpperStart = 12.5f, UpperFloor = 12.5f;
    const int StepsBetween = 5;

    /// <summary>A point that is well inside every park.</summary>
    public static readonly Vector2 Middle = new(0, 45);

    /// <summary>
    /// Clockwise as seen from above, starting in centre field, so the first-base side comes first. The line is closed
    /// automatically.
    /// </summary>
    [Authored] public List<WallPoint> points = [];

    /// <summary>The park in which the match is played. Null between two matches.</summary>
    public static ParkOutline? Shown { get; private set; }

    protected override void OnEnabled() => Shown = this;

    protected override void OnDisabled()
    {
        if (Shown == this) Shown = null;
    }

    WallSpot[]? spots;

    /// <summary>The finished line. Its last spot is the same as the first one.</summary>
    public IReadOnlyList<WallSpot> Spots => spots ??= Round();

    WallSpot[] Round()
    {
        if (points.Count < 4) throw new InvalidOperationException($"a park wall needs four points or more, '{Object.Name}' has {points.Count}");
        var line = new WallSpot[points.Count * StepsBetween + 1];
        float along = 0;
        for (int i = 0; i < line.Length; i++)
        {
            float t = i / (float)StepsBetween;
            var at = Curve(t);
            var way = Curve(t + 0.1f) - Curve(t - 0.1f);
            var outwards = new Vector2(-way.Y, way.X).Unit();
            if (Vector2.Dot(outwards, at - Middle) < 0) outwards = -outwards;
            if (i > 0) along += Vector2.Distance(at, line[i - 1].At);
            var (a, b, f) = (Point((int)t), Point((int)t + 1), t - (int)t);
            line[i] = new WallSpot(at, outwards, along, float.Lerp(a.wall, b.wall, f), float.Lerp(a.net, b.net, f), float.Lerp(a.lower, b.lower, f), float.Lerp(a.upper, b.upper, f));
        }
        return line;
    }

    WallPoint Point(int index) => points[(index % points.Count + points.Count) % points.Count];

    Vector2 Curve(float t)
    {
        int i = (int)MathF.Floor(t);
        float f = t - i;
        Vector2 a = Point(i - 1).at, b = Point(i).at, c = Point(i + 1).at, d = Point(i + 2).at;
        return 0.5f * (2 * b + f * (c - a + f * (2 * a - 5 * b + 4 * c - d + f * (3 * b - a - 3 * c + d))));
    }

    public static bool IsFair(Vector2 point) => point.Y > MathF.Abs(point.X);

    /// <summary>How far the fence is from home plate in a direction (degrees from centre field towards first base).</summary>
    public float FenceDistance(float degrees)
    {
        var (x, z) = MathF.SinCos(degrees * MathF.PI / 180);
        var way = new Vector2(x, z);
        float nearest = float.MaxValue;
        for (int i = 0; i + 1 < Spots.Count; i++) nearest = MathF.Min(nearest, Maths.Reach(way, Spots[i].At, Spots[i + 1].At));
        return nearest;
    }

    /// <summary>The ground is flat, except for the mound, which is a disc with sloping sides.</summary>
    public static float GroundHeight(Vector2 at) =>
        MoundHeight * Math.Clamp((MoundRadius - Vector2.Distance(at, MoundMiddle)) / (MoundRadius - MoundTop), 0, 1);

    public const float MoundHeight = DDefine.Mound_Height, MoundRadius = DDefine.Mound_Radius, MoundTop = 1;
    public static readonly Vector2 MoundMiddle = new(0, DDefine.Mound_Dist);
}
