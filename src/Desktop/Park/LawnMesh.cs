using System.Numerics;
using System.Runtime.InteropServices;
using Ballclub.Desktop.Space;

namespace Ballclub.Desktop.Park;

/// <summary>The ground inside the walls. The shader of the field calculates grass, earth and chalk for each pixel.</summary>
sealed class LawnMesh
{
    static readonly float[] rings = [0, 0.12f, 0.25f, 0.37f, 0.5f, 0.6f, 0.7f, 0.85f, 0.93f, 1];
    /// <summary>
    /// Farther than this from the pitcher's plate, in metres, there is only grass, the chalk lines and the warning track.
    /// </summary>
    const float InfieldReach = 31;
    const int MoundSteps = 32;
    const float FarFromWall = 40;

    readonly List<Vector4> corners = [];     // place, and metres to the wall
    readonly List<ushort> inner = [], outer = [];

    public LawnMesh(IReadOnlyList<WallSpot> spots)
    {
        foreach (float ring in rings)
            foreach (var spot in spots)
            {
                var at = Vector2.Lerp(ParkOutline.Middle, spot.At, ring);
                corners.Add(new Vector4(at.X, 0, at.Y, ToWall(spots, at)));
            }
        Grid(0, rings.Length, spots.Count);

        int first = corners.Count;
        float[] radii = [0, ParkOutline.MoundTop, 1.5f, 2, 2.5f, ParkOutline.MoundRadius];
        foreach (float radius in radii)
            for (int i = 0; i <= MoundSteps; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / MoundSteps);
                var at = ParkOutline.MoundMiddle + new Vector2(sin, cos) * radius;
                // Slightly above the lawn, which continues below it.
                corners.Add(new Vector4(at.X, ParkOutline.GroundHeight(at) + 0.003f, at.Y, FarFromWall));
            }
        Grid(first, radii.Length, MoundSteps + 1);
    }

    void Grid(int first, int rows, int columns)
    {
        for (int r = 0; r < rows - 1; r++)
            for (int i = 0; i < columns - 1; i++)
            {
                int a = first + r * columns + i, b = a + 1, c = a + columns, d = c + 1;
                Triangle(a, d, c);
                Triangle(a, b, d);
            }
    }

    void Triangle(int a, int b, int c)
    {
        var list = IsInner(a, b) || IsInner(b, c) || IsInner(c, a) ? inner : outer;
        foreach (int n in (ReadOnlySpan<int>)[a, b, c]) list.Add((ushort)n);
    }

    bool IsInner(int a, int b) => Distance(ParkOutline.MoundMiddle, At(a), At(b)) < InfieldReach;

    Vector2 At(int corner) => new(corners[corner].X, corners[corner].Z);

    static float ToWall(IReadOnlyList<WallSpot> spots, Vector2 p)
    {
        float nearest = float.MaxValue;
        for (int i = 0; i + 1 < spots.Count; i++) nearest = MathF.Min(nearest, Distance(p, spots[i].At, spots[i + 1].At));
        return nearest;
    }

    /// <summary>Returns the distance from a point to a line between two others.</summary>
    static float Distance(Vector2 p, Vector2 from, Vector2 to)
    {
        var along = to - from;
        float part = Math.Clamp(Vector2.Dot(p - from, along) / MathF.Max(along.LengthSquared(), 1e-6f), 0, 1);
        return Vector2.Distance(p, from + along * part);
    }

    public GpuMesh Upload(bool inner) =>
        GpuMesh.Of<Vector4>(CollectionsMarshal.AsSpan(corners), CollectionsMarshal.AsSpan(inner ? this.inner : outer), new VertexValue(3, ValueKind.Float, 0), new VertexValue(1, ValueKind.Float, 12));
}
