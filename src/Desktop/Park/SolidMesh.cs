using System.Numerics;
using System.Runtime.InteropServices;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Base;

namespace Ballclub.Desktop.Park;

/// <summary>
/// Collects the faces of everything solid: walls, roofs, masts, houses. Vertices are in clockwise order as seen from the front.
/// In the game's left-handed coordinates, the normal then points to the viewer.
/// </summary>
sealed class SolidMesh
{
    [StructLayout(LayoutKind.Sequential)]
    readonly record struct Corner(Vector3 Position, Vector3 Normal, Vector2 Spot, uint Tint);

    /// <summary>Indices have 16 bits, so a large ballpark needs several meshes.</summary>
    const int MostCorners = 65_000;

    /// <summary>The parts of the mesh by their surface, as each surface has its own shader.</summary>
    readonly List<(Surfacing Surface, List<Corner> Corners, List<ushort> Indices)> pieces = [];

    /// <summary>Returns a colour with the number of the surface in place of its opacity. The shader knows these numbers.</summary>
    public static uint Tint(Colour colour, Surfacing surface = Surfacing.Plain) => colour.Bytes & 0xFFFFFF | (uint)surface * 32 << 24;

    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, uint tint, Vector2? lowerLeft = null, Vector2? upperRight = null)
    {
        Vector2 low = lowerLeft ?? Signs.White, high = upperRight ?? Signs.White;
        var normal = Vector3.Cross(b - a, c - a);
        // If two vertices are the same, the first triangle has no normal. Then that of the other one is used.
        if (normal.LengthSquared() < 1e-8f) normal = Vector3.Cross(c - a, d - a);
        normal = normal.Unit();
        Add(normal, normal, normal, normal, a, b, c, d, tint, low, high);
    }

    void Add(Vector3 na, Vector3 nb, Vector3 nc, Vector3 nd, Vector3 a, Vector3 b, Vector3 c, Vector3 d, uint tint, Vector2 low, Vector2 high)
    {
        var surface = (Surfacing)(tint >> 24 >> 5);
        int piece = pieces.FindIndex(p => p.Surface == surface && p.Corners.Count + 4 <= MostCorners);
        if (piece < 0)
        {
            piece = pieces.Count;
            pieces.Add((surface, [], []));
        }
        var (_, corners, indices) = pieces[piece];
        int first = corners.Count;
        corners.Add(new Corner(a, na, low, tint));
        corners.Add(new Corner(b, nb, new Vector2(low.X, high.Y), tint));
        corners.Add(new Corner(c, nc, high, tint));
        corners.Add(new Corner(d, nd, new Vector2(high.X, low.Y), tint));
        foreach (int i in (ReadOnlySpan<int>)[0, 2, 1, 0, 3, 2]) indices.Add((ushort)(first + i));
    }

    /// <summary>Adds a box. The point is the middle of its lower face, and it can be rotated around the vertical axis.</summary>
    public void Box(Vector3 foot, Vector3 extent, uint tint, float turn = 0) => Prism(foot, extent, 4, 1, tint, turn);

    /// <summary>Adds a column with a number of sides. Its top can be smaller, down to a point.</summary>
    public void Prism(Vector3 foot, Vector3 extent, int sides, float top, uint tint, float turn = 0)
    {
        var q = Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180);
        // The sides of a box are at its extent, but the vertices of a round column are on a circle.
        float reach = sides == 4 ? MathF.Sqrt(0.5f) : 0.5f;
        for (int i = 0; i < sides; i++)
        {
            Vector3 a = P(i, 0, 1), b = P(i, 1, top), c = P(i + 1, 1, top), d = P(i + 1, 0, 1);
            Quad(d, c, b, a, tint);
            if (top > 0) Quad(foot + new Vector3(0, extent.Y, 0), b, c, c, tint);
        }

        Vector3 P(int i, float up, float scale)
        {
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / sides);
            return foot + Vector3.Transform(new Vector3(sin * reach * scale * extent.X, up * extent.Y, cos * reach * scale * extent.Z), q);
        }
    }

    /// <summary>Adds the upper half of a sphere. Hills are flat ones.</summary>
    public void Ball(Vector3 foot, Vector3 extent, uint tint, int sides = 24)
    {
        int rings = sides / 2;
        for (int r = 0; r < rings; r++)
            for (int i = 0; i < sides; i++)
            {
                Vector3 a = N(i, r), b = N(i, r + 1), c = N(i + 1, r + 1), d = N(i + 1, r);
                Add(d, c, b, a, P(d), P(c), P(b), P(a), tint, Signs.White, Signs.White);
            }

        Vector3 N(int i, int r)
        {
            var (up, wide) = MathF.SinCos(((float)r / rings - 0.5f) * MathF.PI);
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
            return new Vector3(sin * wide, up, cos * wide);
        }

        Vector3 P(Vector3 n) => foot + new Vector3(n.X * extent.X / 2, (n.Y + 1) * extent.Y / 2, n.Z * extent.Z / 2);
    }

    public (Surfacing Surface, GpuMesh Mesh)[] Upload() =>
    [
        .. from piece in pieces
           orderby piece.Surface
           select (piece.Surface, GpuMesh.Of<Corner>(CollectionsMarshal.AsSpan(piece.Corners), CollectionsMarshal.AsSpan(piece.Indices),
               new VertexValue(3, ValueKind.Float, 0), new VertexValue(3, ValueKind.Float, 12), new VertexValue(2, ValueKind.Float, 24), new VertexValue(4, ValueKind.Unit, 32))),
    ];
}
