using System.Numerics;

namespace Ballclub.Desktop.Shapes;

/// <summary>One cross-section of a tube: half its width to the side, its depth to the front and to the back.</summary>
readonly record struct Ring(int Bone, Vector3 Middle, float Width, float Front, float Back);

/// <summary>
/// A limb or a trunk, as cross-sections along an axis. Each ring has a bone, so the same list defines both the shape and the weights.
/// </summary>
sealed class Tube : Primitive
{
    const int Steps = 6;
    readonly Ring[] rings;
    readonly (int A, int B, float Mix)[] carriers;
    readonly Vector3 side;
    readonly float square, capStart, capEnd;
    /// <summary>The whole tube is within this many centimetres of the line between its ends.</summary>
    readonly float reach;

    /// <param name="side">The direction in which the width of the rings is measured.</param>
    /// <param name="square">2 for an oval; larger numbers give boxes with round corners.</param>
    public Tube(List<Ring> given, Vector3 side, float square, float capStart, float capEnd)
    {
        (this.side, this.square, this.capStart, this.capEnd) = (side, square, capStart, capEnd);
        var fine = new List<Ring>();
        var carry = new List<(int, int, float)>();
        for (int i = 0; i < given.Count - 1; i++)
            for (int s = 0; s < Steps; s++) Add(i, s / (float)Steps);
        Add(given.Count - 2, 1);
        (rings, carriers) = ([.. fine], [.. carry]);
        foreach (var ring in rings) reach = MathF.Max(reach, FromLine(ring.Middle) + Widest(ring));

        void Add(int i, float t)
        {
            Ring a = given[Math.Max(i - 1, 0)], b = given[i], c = given[i + 1], d = given[Math.Min(i + 2, given.Count - 1)];
            fine.Add(new Ring(b.Bone, Vector3.Lerp(b.Middle, c.Middle, t),
                Curve(a.Width, b.Width, c.Width, d.Width, t), Curve(a.Front, b.Front, c.Front, d.Front, t), Curve(a.Back, b.Back, c.Back, d.Back, t)));
            carry.Add((b.Bone, c.Bone, t * t * (3 - 2 * t)));
        }
    }

    /// <summary>
    /// Returns how far a ring can extend. Corners extend further than sides, and where the axis bends, the cross-section is oblique.
    /// </summary>
    float Widest(Ring ring)
    {
        float deep = MathF.Max(ring.Front, ring.Back), cap = MathF.Min(ring.Width, deep) * MathF.Max(capStart, capEnd);
        return MathF.Max(MathF.Max(ring.Width, deep), cap) * (square > 2 ? 1.7f : 1.2f);
    }

    float FromLine(Vector3 p)
    {
        Vector3 a = rings[0].Middle, along = rings[^1].Middle - a;
        float t = Math.Clamp(Vector3.Dot(p - a, along) / MathF.Max(along.LengthSquared(), 1e-6f), 0, 1);
        return Vector3.Distance(p, a + along * t);
    }

    public override float AtLeast(Vector3 p) => FromLine(p) - reach - Rounding;

    static float Curve(float a, float b, float c, float d, float t)
    {
        float leave = (c - a) / 2, arrive = (d - b) / 2, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * b + (t3 - 2 * t2 + t) * leave + (3 * t2 - 2 * t3) * c + (t3 - t2) * arrive;
    }

    (int Index, float T) Nearest(Vector3 p)
    {
        int best = 0;
        float bestT = 0, bestDistance = float.MaxValue;
        for (int i = 0; i < rings.Length - 1; i++)
        {
            Vector3 a = rings[i].Middle, along = rings[i + 1].Middle - a;
            float t = Math.Clamp(Vector3.Dot(p - a, along) / along.LengthSquared(), 0, 1);
            float distance = (p - a - along * t).LengthSquared();
            if (distance < bestDistance - 1e-4f) (best, bestT, bestDistance) = (i, t, distance);
        }
        return (best, bestT);
    }

    public override float Distance(Vector3 p)
    {
        var (i, t) = Nearest(p);
        Ring a = rings[i], b = rings[i + 1];
        var along = Vector3.Normalize(b.Middle - a.Middle);
        var across = Vector3.Normalize(side - along * Vector3.Dot(side, along));
        var depth = Vector3.Cross(across, along);
        var q = p - Vector3.Lerp(a.Middle, b.Middle, t);
        float x = Vector3.Dot(q, across), z = Vector3.Dot(q, depth), y = Vector3.Dot(q, along);
        float width = float.Lerp(a.Width, b.Width, t);
        float deep = z > 0 ? float.Lerp(a.Front, b.Front, t) : float.Lerp(a.Back, b.Back, t);
        float cap = MathF.Min(width, deep) * (i == 0 && t <= 0 ? capStart : i == rings.Length - 2 && t >= 1 ? capEnd : 1000);
        float sx = MathF.Abs(x / width), sz = MathF.Abs(z / deep);
        float flat = square == 2 ? MathF.Sqrt(sx * sx + sz * sz) : MathF.Pow(MathF.Pow(sx, square) + MathF.Pow(sz, square), 1 / square);
        return Radial(q.Length(), MathF.Sqrt(flat * flat + y * y / (cap * cap)), MathF.Min(width, deep));
    }

    public override void AddWeights(Vector3 p, float amount, Span<float> bones)
    {
        var (i, t) = Nearest(p);
        var (a, b, mix) = carriers[i];
        mix = float.Lerp(mix, i + 1 < carriers.Length && carriers[i + 1].A == a ? carriers[i + 1].Mix : 1, t);
        bones[a] += amount * (1 - mix);
        bones[b] += amount * mix;
    }

    public override (Vector3, Vector3) Bounds
    {
        get
        {
            Vector3 min = new(1e9f), max = new(-1e9f);
            foreach (var ring in rings)
            {
                var r = new Vector3(MathF.Max(ring.Width, MathF.Max(ring.Front, ring.Back)));
                (min, max) = (Vector3.Min(min, ring.Middle - r), Vector3.Max(max, ring.Middle + r));
            }
            return (min, max);
        }
    }
}
