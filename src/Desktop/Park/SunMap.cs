using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Desktop.Park;

/// <summary>
/// A square map of the field. It says where the sun isn't blocked by walls and stands, and how bright the light masts are. It is
/// calculated again when the sun has moved.
/// </summary>
sealed class SunMap
{
    public const int Side = 280;
    /// <summary>The width of the map in metres, and how much of it is behind home plate.</summary>
    public const float Span = 280, Behind = 0.34f;

    /// <summary>
    /// For each point the light of the sun, then that of the masts, so that the shader of the ground can read both at once.
    /// </summary>
    readonly byte[] light = new byte[Side * Side * 2];

    public ReadOnlySpan<byte> Light => light;
    public Vector3 SunWay { get; }

    public SunMap(IReadOnlyList<WallSpot> spots, Vector3[] lamps, Vector3 sunWay)
    {
        SunWay = sunWay;
        var edges = Edges(spots);
        Parallel.For(0, Side, y =>
        {
            for (int x = 0; x < Side; x++)
            {
                var at = new Vector2((x + 0.5f) / Side - 0.5f, (y + 0.5f) / Side - Behind) * Span;
                int i = (y * Side + x) * 2;
                (light[i], light[i + 1]) = ((byte)(255 * FromSun(edges, at)), (byte)(255 * FromLamps(lamps, at)));
            }
        });
    }

    /// <param name="masts">How much of the total light comes from the masts.</param>
    public float At(Vector3 place, float masts)
    {
        int x = (int)((place.X / Span + 0.5f) * Side), y = (int)((place.Z / Span + Behind) * Side), i = (y * Side + x) * 2;
        return (uint)x < Side && (uint)y < Side ? Maths.Lerp(light[i], light[i + 1], masts) / 255 : 1;
    }

    static float FromLamps(Vector3[] lamps, Vector2 at)
    {
        float sum = 0.1f;
        foreach (var lamp in lamps) sum += 1050 / (new Vector2(lamp.X - at.X, lamp.Z - at.Y).LengthSquared() + lamp.Y * lamp.Y);
        return MathF.Min(sum, 1);
    }

    readonly record struct Edge(Vector2 A, Vector2 Along, float Height);

    static Edge[] Edges(IReadOnlyList<WallSpot> spots)
    {
        var edges = new List<Edge>();
        for (int i = 0; i + 1 < spots.Count; i++)
        {
            WallSpot a = spots[i], b = spots[i + 1];
            Add(0, 0, a.Wall);
            if (a.Lower >= 1) Add(a.LowerBack, b.LowerBack, a.LowerTop + 1);
            if (a.Upper >= 2) Add(a.UpperBack - 8, b.UpperBack - 8, a.UpperTop + 4);

            void Add(float outA, float outB, float height)
            {
                var from = a.At + a.Out * outA;
                edges.Add(new Edge(from, b.At + b.Out * outB - from, height));
            }
        }
        return [.. edges];
    }

    float FromSun(Edge[] edges, Vector2 at)
    {
        var flat = new Vector2(SunWay.X, SunWay.Z);
        float slope = SunWay.Y / MathF.Max(flat.Length(), 1e-3f), lit = 1;
        flat = flat.Unit();
        foreach (var (a, along, height) in edges)
        {
            float cross = flat.X * along.Y - flat.Y * along.X;
            if (MathF.Abs(cross) < 1e-5f) continue;
            float distance = ((a.X - at.X) * along.Y - (a.Y - at.Y) * along.X) / cross, part = ((a.X - at.X) * flat.Y - (a.Y - at.Y) * flat.X) / cross;
            if (distance > 0 && part is >= 0 and <= 1) lit = MathF.Min(lit, Math.Clamp(0.5f + (distance * slope - height) / 1.2f, 0, 1));
        }
        return lit;
    }
}
