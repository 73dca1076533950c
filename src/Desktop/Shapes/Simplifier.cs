using System.Numerics;

namespace Ballclub.Desktop.Shapes;

/// <summary>Removes edges from a mesh, those with the smallest effect first, until it has the wanted number of triangles.</summary>
sealed class Simplifier
{
    /// <summary>The summed squared distances to a set of planes: the ten different numbers of a symmetric 4x4 matrix.</summary>
    readonly record struct Error(double A, double B, double C, double D, double E, double F, double G, double H, double I, double J)
    {
        public static Error Of(Vector3 n, float d, double weight) => new(
            n.X * n.X * weight, n.X * n.Y * weight, n.X * n.Z * weight, n.X * d * weight, n.Y * n.Y * weight,
            n.Y * n.Z * weight, n.Y * d * weight, n.Z * n.Z * weight, n.Z * d * weight, d * d * weight);

        public static Error operator +(Error l, Error r) =>
            new(l.A + r.A, l.B + r.B, l.C + r.C, l.D + r.D, l.E + r.E, l.F + r.F, l.G + r.G, l.H + r.H, l.I + r.I, l.J + r.J);

        public double At(Vector3 p) =>
            p.X * (A * p.X + 2 * (B * p.Y + C * p.Z + D)) + p.Y * (E * p.Y + 2 * (F * p.Z + G)) + p.Z * (H * p.Z + 2 * I) + J;
    }

    /// <summary>The cost of removing an edge across a joint, relative to that of the change to the surface.</summary>
    const double Joint = 0.3;

    readonly record struct Edge(int A, int B, int VersionA, int VersionB, Vector3 To);

    readonly Vector3[] points;
    readonly int[][] faces;
    readonly bool[] alive;
    readonly List<int>[] around;
    readonly Error[] errors;
    /// <summary>The weight of each bone at each vertex.</summary>
    readonly float[][] carriers;
    readonly int[] versions;
    readonly PriorityQueue<Edge, double> queue = new();
    int count;

    Simplifier(List<Vector3> source, List<int> triangles, Func<Vector3, float[]> carry)
    {
        points = [.. source];
        faces = [.. triangles.Chunk(3)];
        alive = new bool[faces.Length];
        around = [.. points.Select(static _ => new List<int>())];
        errors = new Error[points.Length];
        carriers = [.. points.Select(carry)];
        versions = new int[points.Length];
        (seen, marked) = (new int[points.Length], new int[points.Length]);
        for (int f = 0; f < faces.Length; f++)
        {
            var t = faces[f];
            if (t[0] == t[1] || t[1] == t[2] || t[2] == t[0]) continue;
            alive[f] = true;
            count++;
            var n = Normal(t, -1, default);
            float area = n.Length();
            if (area > 1e-12f) n /= area;
            var error = Error.Of(n, -Vector3.Dot(n, points[t[0]]), area);
            foreach (int v in t)
            {
                around[v].Add(f);
                errors[v] += error;
            }
        }
    }

    /// <param name="carry">
    /// Returns the weight of each bone at a point. Limbs are modelled straight, so this keeps vertices where they will bend.
    /// </param>
    public static (List<Vector3>, List<int>) Reduce(List<Vector3> points, List<int> triangles, int target, Func<Vector3, float[]> carry)
    {
        var work = new Simplifier(points, triangles, carry);
        work.Run(target);
        return work.Result();
    }

    void Run(int target)
    {
        for (int v = 0; v < points.Length; v++) Offer(v, onlyHigher: true);
        while (count > target && queue.TryDequeue(out var edge, out _))
            if (versions[edge.A] == edge.VersionA && versions[edge.B] == edge.VersionB && Allowed(edge.A, edge.B, edge.To)) Collapse(edge);
    }

    void Collapse(Edge edge)
    {
        if (edge.To == points[edge.B]) carriers[edge.A] = carriers[edge.B];
        else if (edge.To != points[edge.A]) carriers[edge.A] = [.. carriers[edge.A].Zip(carriers[edge.B], static (a, b) => (a + b) / 2)];
        points[edge.A] = edge.To;
        errors[edge.A] += errors[edge.B];
        versions[edge.A]++;
        versions[edge.B]++;
        foreach (int f in around[edge.B])
        {
            if (!alive[f]) continue;
            var t = faces[f];
            if (t.Contains(edge.A))
            {
                alive[f] = false;
                count--;
                continue;
            }
            t[Array.IndexOf(t, edge.B)] = edge.A;
            around[edge.A].Add(f);
        }
        around[edge.B].Clear();
        around[edge.A].RemoveAll(f => !alive[f]);
        Offer(edge.A, onlyHigher: false);
    }

    (List<Vector3>, List<int>) Result()
    {
        var kept = new List<Vector3>();
        var place = new Dictionary<int, int>();
        var triangles = new List<int>();
        for (int f = 0; f < faces.Length; f++)
        {
            if (!alive[f]) continue;
            foreach (int v in faces[f])
            {
                if (!place.TryGetValue(v, out int to))
                {
                    place[v] = to = kept.Count;
                    kept.Add(points[v]);
                }
                triangles.Add(to);
            }
        }
        return (kept, triangles);
    }

    Vector3 Normal(int[] face, int moved, Vector3 to)
    {
        Vector3 At(int v) => v == moved ? to : points[v];
        return Vector3.Cross(At(face[1]) - At(face[0]), At(face[2]) - At(face[0]));
    }

    // PERF: this is called half a million times.
    readonly List<int> neighbours = [];
    readonly int[] seen, marked;
    int look;

    /// <summary>Returns each neighbour once. The list is valid until the next call.</summary>
    List<int> Neighbours(int v)
    {
        neighbours.Clear();
        seen[v] = ++look;
        foreach (int f in around[v])
        {
            if (!alive[f]) continue;
            foreach (int other in faces[f])
            {
                if (seen[other] == look) continue;
                seen[other] = look;
                neighbours.Add(other);
            }
        }
        return neighbours;
    }

    static float Difference(float[] a, float[] b)
    {
        float sum = 0;
        for (int i = 0; i < a.Length; i++) sum += (a[i] - b[i]) * (a[i] - b[i]);
        return sum;
    }

    int CommonNeighbours(int a, int b)
    {
        Neighbours(a);
        int ofA = look, common = 0;
        // The neighbours of the first vertex are marked, and then those of the second are compared with them.
        foreach (int other in neighbours) marked[other] = ofA;
        foreach (int other in Neighbours(b))
            if (marked[other] == ofA) common++;
        return common;
    }

    void Offer(int v, bool onlyHigher)
    {
        foreach (int other in Neighbours(v))
        {
            if (onlyHigher && other < v) continue;
            var error = errors[v] + errors[other];
            var best = points[v];
            foreach (var p in (ReadOnlySpan<Vector3>)[points[other], (points[v] + points[other]) / 2])
                if (error.At(p) < error.At(best)) best = p;
            // The length has a small effect on the cost, so that some triangles remain even on flat surfaces.
            double length = 1e-4 + Joint * Difference(carriers[v], carriers[other]);
            queue.Enqueue(new Edge(v, other, versions[v], versions[other], best), error.At(best) + length * (points[v] - points[other]).LengthSquared());
        }
    }

    /// <summary>Returns false if removing the edge would fold a triangle or pinch the surface.</summary>
    bool Allowed(int a, int b, Vector3 to)
    {
        if (CommonNeighbours(a, b) != 2) return false;
        foreach (int v in (ReadOnlySpan<int>)[a, b])
            foreach (int f in around[v])
            {
                var t = faces[f];
                if (!alive[f] || t.Contains(a) && t.Contains(b)) continue;
                Vector3 before = Normal(t, -1, default), after = Normal(t, v, to);
                if (Vector3.Dot(before, after) < 0.3f * before.Length() * after.Length()) return false;
            }
        return true;
    }
}
