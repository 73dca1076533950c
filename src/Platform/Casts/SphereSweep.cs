using System.Numerics;

namespace Ballclub.Platform.Casts;

/// <summary>Moves a sphere in a straight line until it touches a triangle: on its face, otherwise on an edge or a corner.</summary>
static class SphereSweep
{
    /// <summary>
    /// How far the centre of the sphere gets; -1 if it touches nothing within its reach, or if it overlaps the triangle from the start.
    /// </summary>
    public static float Distance(Vector3 a, Vector3 b, Vector3 c, Vector3 from, Vector3 way, float radius, float reach)
    {
        if (Vector3.DistanceSquared(Closest(a, b, c, from), from) <= radius * radius) return -1;

        var normal = Vector3.Cross(b - a, c - a);
        float area = normal.Length();
        if (area > 1e-12f)
        {
            normal /= area;
            float height = Vector3.Dot(normal, from - a);
            if (height < 0) (normal, height) = (-normal, -height);
            float sink = -Vector3.Dot(normal, way);
            if (height > radius)
            {
                if (sink <= 0 || height - radius > reach * sink) return -1;
                float d = (height - radius) / sink;
                var foot = from + way * d - normal * radius;
                if (Vector3.DistanceSquared(Closest(a, b, c, foot), foot) < 1e-10f) return d;
            }
        }
        float best = reach;
        Edge(a, b, from, way, radius, ref best);
        Edge(b, c, from, way, radius, ref best);
        Edge(c, a, from, way, radius, ref best);
        return best < reach ? best : -1;
    }

    /// <summary>
    /// Tests an edge as a cylinder with the sphere's radius and a ball at its first end. The ball at the other end belongs
    /// to the next edge.
    /// </summary>
    static void Edge(Vector3 a, Vector3 b, Vector3 from, Vector3 way, float radius, ref float best)
    {
        Vector3 axis = b - a, s = from - a;
        float length = axis.LengthSquared(), along = Vector3.Dot(axis, way), ahead = Vector3.Dot(axis, s);
        float across = length - along * along;
        if (across > 1e-9f * length)
        {
            float half = length * Vector3.Dot(s, way) - ahead * along;
            float rest = length * (s.LengthSquared() - radius * radius) - ahead * ahead;
            float root = half * half - across * rest;
            if (root >= 0)
            {
                float d = (-half - MathF.Sqrt(root)) / across, place = ahead + d * along;
                if (d >= 0 && d < best && place >= 0 && place <= length) best = d;
            }
        }
        float middle = Vector3.Dot(s, way), ball = middle * middle - s.LengthSquared() + radius * radius;
        if (ball >= 0 && -middle - MathF.Sqrt(ball) is var t && t >= 0 && t < best) best = t;
    }

    /// <summary>The point of a triangle that is nearest to a given one.</summary>
    public static Vector3 Closest(Vector3 a, Vector3 b, Vector3 c, Vector3 p)
    {
        Vector3 ab = b - a, ac = c - a, ap = p - a;
        float d1 = Vector3.Dot(ab, ap), d2 = Vector3.Dot(ac, ap);
        if (d1 <= 0 && d2 <= 0) return a;
        var bp = p - b;
        float d3 = Vector3.Dot(ab, bp), d4 = Vector3.Dot(ac, bp);
        if (d3 >= 0 && d4 <= d3) return b;
        float vc = d1 * d4 - d3 * d2;
        if (vc <= 0 && d1 >= 0 && d3 <= 0) return a + ab * (d1 / (d1 - d3));
        var cp = p - c;
        float d5 = Vector3.Dot(ab, cp), d6 = Vector3.Dot(ac, cp);
        if (d6 >= 0 && d5 <= d6) return c;
        float vb = d5 * d2 - d1 * d6;
        if (vb <= 0 && d2 >= 0 && d6 <= 0) return a + ac * (d2 / (d2 - d6));
        float va = d3 * d6 - d5 * d4;
        if (va <= 0 && d4 - d3 >= 0 && d5 - d6 >= 0) return b + (c - b) * ((d4 - d3) / (d4 - d3 + (d5 - d6)));
        float sum = va + vb + vc;
        return a + ab * (vb / sum) + ac * (vc / sum);
    }
}
