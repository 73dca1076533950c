using System.Collections.Concurrent;
using System.Numerics;

namespace Ballclub.Desktop.Paint;

/// <summary>A picture that is drawn with distances to shapes, so that all edges are smooth at any size. Colours go from 0 to 1.</summary>
sealed class PaintArea : IDisposable
{
    /// <summary>
    /// PERF: the picture of one person takes 16 MB, and forty of them are painted for a match. So this memory is used again for
    /// the next one. It is kept for good, since people also change clothes during a play.
    /// </summary>
    static Vector4[]? spare;
    /// <summary>
    /// More such memory, which can be garbage-collected. A pool of the runtime would keep some for each thread that has
    /// painted, long after the match.
    /// </summary>
    static readonly ConcurrentStack<WeakReference<Vector4[]>> others = [];

    public PaintArea(int width, int height)
    {
        (Width, Height, Pixels) = (width, height, Take(width * height));
        Array.Clear(Pixels);
    }

    static Vector4[] Take(int length)
    {
        if (Interlocked.Exchange(ref spare, null) is { } first && first.Length >= length) return first;
        while (others.TryPop(out var other))
            if (other.TryGetTarget(out var pixels) && pixels.Length >= length) return pixels;
        return GC.AllocateUninitializedArray<Vector4>(length);
    }

    public int Width { get; }
    public int Height { get; }
    /// <summary>May be longer than the picture needs.</summary>
    public Vector4[] Pixels { get; }

    public void Dispose()
    {
        if (Interlocked.CompareExchange(ref spare, Pixels, null) != null) others.Push(new(Pixels));
    }

    /// <summary>Calls a function for each pixel of a rectangle. It returns a colour, and how much of the pixel that covers.</summary>
    public void Each(float x0, float y0, float x1, float y1, Func<Vector2, (Vector4 Colour, float Cover)> paint)
    {
        int left = Math.Max(0, (int)x0), right = Math.Min(Width, (int)MathF.Ceiling(x1));
        int top = Math.Max(0, (int)y0), bottom = Math.Min(Height, (int)MathF.Ceiling(y1));
        for (int y = top; y < bottom; y++)
            for (int x = left; x < right; x++)
            {
                var (colour, cover) = paint(new Vector2(x + 0.5f, y + 0.5f));
                if (cover > 0) Pixels[y * Width + x] = Vector4.Lerp(Pixels[y * Width + x], colour, Math.Min(cover, 1));
            }
    }

    public void Fill(float x, float y, float width, float height, Vector4 colour)
    {
        int left = Math.Max(0, (int)x), right = Math.Min(Width, (int)MathF.Ceiling(x + width));
        for (int row = Math.Max(0, (int)y); row < Math.Min(Height, (int)MathF.Ceiling(y + height)); row++)
            if (right > left) Pixels.AsSpan(row * Width + left, right - left).Fill(colour);
    }

    /// <summary>
    /// Draws a line through several points, with a rim in another colour if wanted. "soft" is the width of the blurred edge in pixels.
    /// </summary>
    public void Stroke(ReadOnlySpan<Vector2> points, float thick, Vector4 colour, float rim = 0, Vector4 rimColour = default, float soft = 1, float strength = 1)
    {
        var p = points.ToArray();
        float reach = thick / 2 + rim + soft;
        Vector2 min = p[0], max = p[0];
        foreach (var q in p) (min, max) = (Vector2.Min(min, q), Vector2.Max(max, q));
        Each(min.X - reach, min.Y - reach, max.X + reach, max.Y + reach, at =>
        {
            float distance = float.MaxValue;
            for (int i = 0; i < p.Length - 1; i++) distance = MathF.Min(distance, ToSegment(at, p[i], p[i + 1]));
            distance -= thick / 2;
            float inner = Math.Clamp(0.5f - distance / soft, 0, 1);
            if (rim <= 0) return (colour, inner * strength);
            return (Vector4.Lerp(rimColour, colour, inner), Math.Clamp(0.5f - (distance - rim) / soft, 0, 1) * strength);
        });
    }

    public void Oval(Vector2 middle, Vector2 radius, Vector4 colour, float soft = 1, float strength = 1) =>
        Each(middle.X - radius.X - soft, middle.Y - radius.Y - soft, middle.X + radius.X + soft, middle.Y + radius.Y + soft, at =>
        {
            float distance = (((at - middle) / radius).Length() - 1) * MathF.Min(radius.X, radius.Y);
            return (colour, Math.Clamp(0.5f - distance / soft, 0, 1) * strength);
        });

    /// <summary>Fills a polygon with slightly rounded corners.</summary>
    public void Form(Vector2[] corners, float round, Vector4 colour)
    {
        Vector2 min = corners[0], max = corners[0];
        foreach (var q in corners) (min, max) = (Vector2.Min(min, q), Vector2.Max(max, q));
        Each(min.X - round - 1, min.Y - round - 1, max.X + round + 1, max.Y + round + 1, at =>
        {
            float distance = float.MaxValue;
            bool inside = false;
            for (int i = 0, last = corners.Length - 1; i < corners.Length; last = i++)
            {
                Vector2 a = corners[last], b = corners[i];
                distance = MathF.Min(distance, ToSegment(at, a, b));
                if (a.Y > at.Y != b.Y > at.Y && at.X < a.X + (at.Y - a.Y) / (b.Y - a.Y) * (b.X - a.X)) inside = !inside;
            }
            return (colour, Math.Clamp(0.5f + round - (inside ? -distance : distance), 0, 1));
        });
    }

    static float ToSegment(Vector2 p, Vector2 a, Vector2 b)
    {
        var along = b - a;
        float t = Math.Clamp(Vector2.Dot(p - a, along) / MathF.Max(along.LengthSquared(), 1e-6f), 0, 1);
        return Vector2.Distance(p, a + along * t);
    }

    /// <summary>Returns the pixels for the graphics card. If a smaller texture is enough, they are averaged.</summary>
    public byte[] Bytes(int shrink = 1)
    {
        int w = Width / shrink, h = Height / shrink;
        var bytes = new byte[w * h * 4];
        for (int y = 0; y < h; y++)
            for (int x = 0; x < w; x++)
            {
                var sum = Vector4.Zero;
                for (int j = 0; j < shrink; j++)
                    for (int i = 0; i < shrink; i++) sum += Pixels[(y * shrink + j) * Width + x * shrink + i];
                sum = Vector4.Clamp(sum / (shrink * shrink), Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
                int at = (y * w + x) * 4;
                (bytes[at], bytes[at + 1], bytes[at + 2], bytes[at + 3]) = ((byte)sum.X, (byte)sum.Y, (byte)sum.Z, (byte)sum.W);
            }
        return bytes;
    }
}

/// <summary>Smooth random values that repeat after a whole number of cells, for textures that tile.</summary>
static class Noise
{
    public static float Hash(int x, int y, int seed = 0)
    {
        uint h = (uint)(x * 374761393 + y * 668265263 + seed * 1442695041);
        h = (h ^ h >> 13) * 1274126177;
        return ((h ^ h >> 16) & 0xffffff) / 16777216f;
    }

    public static float Smooth(float x, float y, int period = 1 << 20, int seed = 0)
    {
        int ix = (int)MathF.Floor(x), iy = (int)MathF.Floor(y);
        float fx = x - ix, fy = y - iy;
        fx = fx * fx * (3 - 2 * fx);
        fy = fy * fy * (3 - 2 * fy);
        int x0 = Wrap(ix), x1 = Wrap(ix + 1), y0 = Wrap(iy), y1 = Wrap(iy + 1);
        return float.Lerp(float.Lerp(Hash(x0, y0, seed), Hash(x1, y0, seed), fx), float.Lerp(Hash(x0, y1, seed), Hash(x1, y1, seed), fx), fy);

        int Wrap(int i) => (i % period + period) % period;
    }

    /// <summary>Returns the sum of several octaves, from 0 to 1.</summary>
    public static float Layers(float x, float y, int octaves, int period = 1 << 20, int seed = 0)
    {
        float sum = 0, size = 1, total = 0;
        for (int i = 0; i < octaves; i++)
        {
            sum += Smooth(x, y, period, seed + i) * size;
            total += size;
            size /= 2;
            (x, y, period) = (x * 2, y * 2, period * 2);
        }
        return sum / total;
    }
}
