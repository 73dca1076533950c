using System.Numerics;
using Ballclub.Desktop.Shapes;

namespace Ballclub.Desktop.People;

/// <summary>
/// Turns pieces of clothes into triangles, with bone weights and texture coordinates. These values are calculated from the solid
/// at the position of each vertex, so they are right after any simplification.
/// </summary>
static class PartCutter
{
    /// <summary>One mesh for near cameras, then one for each level of detail with that share of the triangles.</summary>
    public static PartMesh[] Cut(Piece piece, IReadOnlyList<Solid> neighbours, int boneCount, ReadOnlySpan<float> shares)
    {
        var (points, triangles) = SurfaceNet.Cut(piece.Solid, piece.Cell);
        var levels = new PartMesh[shares.Length + 1];
        for (int i = 0; i < levels.Length; i++)
        {
            int left = i == 0 ? piece.Near : (int)(piece.Triangles * shares[i - 1]);
            if (i > 0 && piece.Triangles == 0) levels[i] = new PartMesh();
            else if (i == 1 && piece.Near == piece.Triangles) levels[i] = levels[0];
            else
            {
                (points, triangles) = Simplifier.Reduce(points, triangles, Math.Max(12, left), Carry);
                levels[i] = Dress(piece, points, triangles, neighbours, boneCount);
            }
        }
        return levels;

        float[] Carry(Vector3 p)
        {
            var weights = new float[boneCount];
            piece.Solid.Weights(p, weights);
            float all = weights.Sum();
            for (int i = 0; i < weights.Length; i++) weights[i] /= all;
            return weights;
        }
    }

    static PartMesh Dress(Piece piece, List<Vector3> points, List<int> triangles, IReadOnlyList<Solid> neighbours, int boneCount)
    {
        var mesh = new PartMesh();
        var plain = new PartVertex[points.Count];
        for (int i = 0; i < plain.Length; i++) plain[i] = Describe(piece, points[i], neighbours, boneCount);
        // Where two patterns meet, a vertex has a place on each, so it is needed twice.
        var made = new Dictionary<(int, Seen), ushort>();
        for (int t = 0; t < triangles.Count; t += 3)
        {
            int a = triangles[t], b = triangles[t + 1], c = triangles[t + 2];
            var outwards = plain[a].Normal + plain[b].Normal + plain[c].Normal;
            // In left-handed coordinates, the front of a triangle is visible if its cross product points inwards.
            if (Vector3.Dot(Vector3.Cross(points[b] - points[a], points[c] - points[a]), outwards) > 0) (b, c) = (c, b);
            var from = PaintMap.Facing(piece.Paint, (points[a] + points[b] + points[c]) / 3, Vector3.Normalize(outwards));
            foreach (int v in (ReadOnlySpan<int>)[a, b, c])
            {
                if (!made.TryGetValue((v, from), out ushort index))
                {
                    made[(v, from)] = index = (ushort)mesh.Vertices.Count;
                    mesh.Vertices.Add(plain[v] with { Paint = PaintMap.Locate(piece.Paint, points[v], from) });
                }
                mesh.Indices.Add(index);
            }
        }
        return mesh;
    }

    static PartVertex Describe(Piece piece, Vector3 p, IReadOnlyList<Solid> neighbours, int boneCount)
    {
        var normal = piece.Solid.Normal(p, 0.6f);
        Span<float> weights = stackalloc float[boneCount];
        weights.Clear();
        piece.Solid.Weights(p, weights);
        var (bones, shares) = TopFour(weights);

        // Folds and the insides of joints are darker: everything close to the front of the surface takes light away.
        float open = 1;
        foreach (float reach in (ReadOnlySpan<float>)[1.5f, 4, 9])
        {
            float room = reach;
            foreach (var solid in neighbours) room = MathF.Min(room, solid.Distance(p + normal * reach));
            open -= Math.Clamp(1 - room / reach, 0, 1) * 0.28f;
        }
        // Eyes are an exception. They would be too dark.
        if (Features.Kind(piece.Paint) > 1) open = MathF.Max(open, 0.85f);
        return new PartVertex
        {
            Position = p / 100, Normal = normal, Bones = bones, Weights = shares,
            Shade = (uint)(Math.Clamp(open, 0.15f, 1) * 255) | (uint)(piece.Gloss * 255) << 8 | (uint)Features.Kind(piece.Paint) << 16 | (uint)(Features.Smile(piece.Paint, p) * 255) << 24,
        };
    }

    static (uint Bones, uint Weights) TopFour(ReadOnlySpan<float> all)
    {
        Span<int> best = stackalloc int[4];
        float total = 0;
        for (int i = 0; i < 4; i++)
        {
            best[i] = 0;
            float top = -1;
            for (int b = 0; b < all.Length; b++)
                if (all[b] > top && !best[..i].Contains(b)) (best[i], top) = (b, all[b]);
            total += top;
        }
        // The strongest bone gets the remainder after rounding.
        uint bones = 0, weights = 0, left = 255;
        for (int i = 3; i >= 0; i--)
        {
            uint share = i == 0 ? left : Math.Min(left, (uint)(all[best[i]] / total * 255 + 0.5f));
            left -= share;
            bones |= (uint)best[i] << 8 * i;
            weights |= share << 8 * i;
        }
        return (bones, weights);
    }
}
