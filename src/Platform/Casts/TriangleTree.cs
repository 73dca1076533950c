using System.Numerics;
using System.Runtime.CompilerServices;

namespace Ballclub.Platform.Casts;

/// <summary>What a ray or a moving sphere touched first.</summary>
public struct Touch
{
    /// <summary>How far the ray, or the centre of the sphere, has come.</summary>
    public float Distance;
    public Vector3 Point;
    /// <summary>Away from the surface, towards the side that was hit.</summary>
    public Vector3 Normal;
    /// <summary>The number that the triangle was given.</summary>
    public int Owner;
}

/// <summary>
/// Triangles that don't move, in a tree of boxes. Both sides of a triangle can be hit. Hits nearer than 0.1 mm are ignored: a
/// ball that leaves a wall must not hit it again at once.
/// </summary>
public sealed class TriangleTree
{
    const float Nearest = 1e-4f;
    const int MostInLeaf = 4;
    /// <summary>
    /// How far beside an edge a ray still hits, in metres. So no ray slips through between two neighbouring triangles, even
    /// from 100 m away.
    /// </summary>
    const float Seam = 5e-5f;

    struct Triangle
    {
        public Vector3 A, AB, AC;
        /// <summary><see cref="Seam"/> as a fraction of the triangle's height.</summary>
        public float Slack;
        public int Layer, Owner;
    }

    /// <summary>
    /// The two boxes inside a box are stored one after the other. <see cref="First"/> is the index of the first one, or of the
    /// first triangle of a leaf.
    /// </summary>
    struct Box
    {
        public Vector3 Min;
        public int First;
        public Vector3 Max;
        public int Count;
        /// <summary>The layers of all triangles in it, so that a cast for the ground can skip the stands.</summary>
        public int Layers;
    }

    Triangle[] triangles = [];
    Box[] boxes = [];
    int count, used;

    public int Count => count;

    public void Clear() => count = used = 0;

    public void Add(Vector3 a, Vector3 b, Vector3 c, int layer, int owner = 0)
    {
        if (count == triangles.Length) Array.Resize(ref triangles, Math.Max(64, count * 2));
        Vector3 ab = b - a, ac = c - a;
        float longest = MathF.Sqrt(MathF.Max(Vector3.DistanceSquared(b, c), MathF.Max(ab.LengthSquared(), ac.LengthSquared())));
        float slack = MathF.Min(0.01f, Seam * longest / Vector3.Cross(ab, ac).Length());
        triangles[count++] = new Triangle { A = a, AB = ab, AC = ac, Slack = slack, Layer = layer, Owner = owner };
    }

    /// <summary>Call it once after the last <see cref="Add"/>; casts see nothing of what was added later.</summary>
    public void Build()
    {
        used = 0;
        if (count == 0) return;
        if (boxes.Length < count * 2) boxes = new Box[count * 2];
        used = 1;
        Split(0, 0, count, new float[count]);
    }

    void Split(int at, int first, int length, float[] keys)
    {
        var (min, max, layers) = (new Vector3(float.MaxValue), new Vector3(float.MinValue), 0);
        for (int i = first; i < first + length; i++)
        {
            ref readonly var t = ref triangles[i];
            layers |= 1 << t.Layer;
            Vector3 b = t.A + t.AB, c = t.A + t.AC;
            min = Vector3.Min(min, Vector3.Min(t.A, Vector3.Min(b, c)));
            max = Vector3.Max(max, Vector3.Max(t.A, Vector3.Max(b, c)));
        }
        ref var box = ref boxes[at];
        // A little wider than its triangles: a ray along a shared edge enters the boxes on both sides.
        (box.Min, box.Max, box.First, box.Count, box.Layers) = (min - new Vector3(Nearest), max + new Vector3(Nearest), first, length, layers);
        if (length <= MostInLeaf) return;

        var size = max - min;
        int axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
        for (int i = first; i < first + length; i++) keys[i] = triangles[i].A[axis] * 3 + triangles[i].AB[axis] + triangles[i].AC[axis];
        Array.Sort(keys, triangles, first, length);

        int left = used, half = length / 2;
        used += 2;
        (box.First, box.Count) = (left, 0);
        Split(left, first, half, keys);
        Split(left + 1, first + half, length - half, keys);
    }

    /// <summary>The first triangle on the way from one point to another, on any layer of the mask.</summary>
    public bool Ray(Vector3 from, Vector3 to, int layers, out Touch touch)
    {
        touch = default;
        var way = to - from;
        float length = way.Length();
        if (length == 0 || used == 0) return false;
        way /= length;
        var inverse = Vector3.One / way;
        float reach = length;
        int best = -1;

        Span<int> waiting = stackalloc int[64];
        int top = 0, at = 0;
        if (Enter(boxes[0], layers, from, inverse, 0, reach) == float.MaxValue) return false;
        while (true)
        {
            ref readonly var box = ref boxes[at];
            if (box.Count == 0)
            {
                // PERF: the nearer box first, so that the farther one is mostly out of reach when its turn comes.
                int near = box.First, far = near + 1;
                float toNear = Enter(boxes[near], layers, from, inverse, 0, reach), toFar = Enter(boxes[far], layers, from, inverse, 0, reach);
                if (toFar < toNear) (near, far, toNear, toFar) = (far, near, toFar, toNear);
                if (toFar != float.MaxValue) waiting[top++] = far;
                if (toNear != float.MaxValue)
                {
                    at = near;
                    continue;
                }
            }
            else
                for (int i = box.First; i < box.First + box.Count; i++)
                {
                    ref readonly var t = ref triangles[i];
                    if ((layers >> t.Layer & 1) != 0 && Distance(t, from, way) is var d && d > Nearest && d < reach) (reach, best) = (d, i);
                }
            if (top == 0) break;
            at = waiting[--top];
        }
        if (best < 0) return false;
        ref readonly var hit = ref triangles[best];
        touch.Distance = reach;
        touch.Point = from + way * reach;
        touch.Normal = Vector3.Normalize(Vector3.Cross(hit.AB, hit.AC));
        if (Vector3.Dot(touch.Normal, way) > 0) touch.Normal = -touch.Normal;
        touch.Owner = hit.Owner;
        return true;
    }

    /// <summary>
    /// The first triangle that a sphere touches while its middle moves from one point to another. What it overlaps at
    /// the start doesn't count.
    /// </summary>
    public bool Sphere(Vector3 from, Vector3 to, float radius, int layers, out Touch touch)
    {
        touch = default;
        var way = to - from;
        float length = way.Length();
        if (length == 0 || used == 0) return false;
        way /= length;
        var inverse = Vector3.One / way;
        float reach = length;
        bool found = false;

        Span<int> waiting = stackalloc int[64];
        int top = 1;
        waiting[0] = 0;
        while (top > 0)
        {
            ref readonly var box = ref boxes[waiting[--top]];
            if (Enter(box, layers, from, inverse, radius, reach) == float.MaxValue) continue;
            if (box.Count == 0)
            {
                waiting[top++] = box.First + 1;
                waiting[top++] = box.First;
                continue;
            }
            for (int i = box.First; i < box.First + box.Count; i++)
            {
                ref readonly var t = ref triangles[i];
                if ((layers >> t.Layer & 1) == 0) continue;
                float d = SphereSweep.Distance(t.A, t.A + t.AB, t.A + t.AC, from, way, radius, reach);
                if (d <= Nearest || d >= reach) continue;
                found = true;
                reach = d;
                var middle = from + way * d;
                touch.Distance = d;
                touch.Point = SphereSweep.Closest(t.A, t.A + t.AB, t.A + t.AC, middle);
                touch.Normal = Vector3.Normalize(middle - touch.Point);
                touch.Owner = t.Owner;
            }
        }
        return found;
    }

    /// <summary>
    /// Where the ray enters the box. The largest number if it doesn't within its reach, or if the box has no triangles on these layers.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float Enter(in Box box, int layers, Vector3 from, Vector3 inverse, float margin, float reach)
    {
        if ((box.Layers & layers) == 0) return float.MaxValue;
        var wide = new Vector3(margin);
        Vector3 one = (box.Min - wide - from) * inverse, two = (box.Max + wide - from) * inverse;
        // PERF: the native forms don't treat NaN specially, which would otherwise take half the time of a cast. NaN only occurs
        // for a ray that lies exactly in a side of the box, where there is nothing to hit.
        Vector3 low = Vector3.MinNative(one, two), high = Vector3.MaxNative(one, two);
        float enter = float.MaxNative(float.MaxNative(low.X, low.Y), float.MaxNative(low.Z, 0));
        float leave = float.MinNative(float.MinNative(high.X, high.Y), float.MinNative(high.Z, reach));
        return enter <= leave ? enter : float.MaxValue;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float Distance(in Triangle t, Vector3 from, Vector3 way)
    {
        var p = Vector3.Cross(way, t.AC);
        float det = Vector3.Dot(t.AB, p);
        if (MathF.Abs(det) < 1e-9f) return -1;
        float inverse = 1 / det;
        var s = from - t.A;
        float u = Vector3.Dot(s, p) * inverse;
        if (u < -t.Slack || u > 1 + t.Slack) return -1;
        var q = Vector3.Cross(s, t.AB);
        float v = Vector3.Dot(way, q) * inverse;
        if (v < -t.Slack || u + v > 1 + t.Slack) return -1;
        return Vector3.Dot(t.AC, q) * inverse;
    }
}
