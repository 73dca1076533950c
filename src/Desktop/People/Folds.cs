using System.Numerics;
using Ballclub.Desktop.Paint;
using static Ballclub.Desktop.People.PaintMap;

namespace Ballclub.Desktop.People;

/// <summary>
/// Creases in the cloth, which are painted as light and dark areas. The light comes from above, so the upper side of a crease is bright.
/// </summary>
static class Folds
{
    // From x y to x y, then width and strength, in cm on the pattern. Each is also mirrored.
    static readonly float[][] jerseyFront =
    [
        [18, 133, 8, 129.5f, 1.4f, 0.11f], [17, 128, 6, 120, 1.5f, 0.10f], [16, 122, 9, 113, 1.5f, 0.08f],
        [15, 104, 13, 113, 1.3f, 0.12f], [10.5f, 103, 9.5f, 111, 1.1f, 0.11f],
        [6, 103, 5, 110, 1.2f, 0.10f], [2.5f, 103, 3.2f, 108, 0.9f, 0.08f], [19, 147, 25, 134, 1.5f, 0.10f],
        [25, 143.5f, 30, 130, 1.4f, 0.10f], [35, 134, 30, 127, 1.3f, 0.10f], [16, 107, 4, 106, 1.2f, 0.08f]
    ];
    static readonly float[][] jerseyBack =
    [
        [15, 147, 10, 134, 1.8f, 0.09f], [18, 132, 7, 125, 1.5f, 0.10f], [17, 125, 7, 115, 1.5f, 0.09f],
        [14, 104, 12, 114, 1.3f, 0.12f], [8.5f, 103, 7.5f, 112, 1.2f, 0.11f],
        [3.5f, 103, 3, 110, 1.1f, 0.10f], [20, 147, 26, 134, 1.5f, 0.10f], [27, 142, 31, 130, 1.4f, 0.10f], [14, 109, -9, 108, 1.3f, 0.08f]
    ];
    static readonly float[][] trousersFront =
    [
        [1.5f, 90, 13, 98, 1.3f, 0.13f], [1.8f, 87, 15, 92, 1.3f, 0.12f], [2.5f, 83, 15, 84, 1.5f, 0.10f],
        [4, 76, 12, 80, 1.5f, 0.07f], [5, 56, 15, 53, 1.3f, 0.10f], [6, 50, 16, 48, 1.2f, 0.12f],
        [6, 45, 15, 44.5f, 1.3f, 0.10f], [7, 31, 16, 28, 1.3f, 0.08f], [7, 19, 17, 17, 1.2f, 0.12f],
        [7, 14, 17, 13.5f, 1.1f, 0.14f], [8, 10.5f, 18, 9.5f, 1, 0.12f], [13, 72, 11, 58, 1.8f, 0.08f]
    ];
    static readonly float[][] trousersBack =
    [
        [1.5f, 85, 14, 86.5f, 1.5f, 0.14f], [2, 81, 14, 80, 1.5f, 0.10f], [1, 92, 8, 86, 1.6f, 0.10f],
        [5, 56, 16, 57, 1.2f, 0.10f], [4.5f, 52, 17, 52.5f, 1.2f, 0.15f], [5, 48, 17, 47.5f, 1.1f, 0.15f],
        [6, 44, 16, 43, 1.3f, 0.11f], [7, 19, 17, 18, 1.2f, 0.12f], [7, 14, 17, 14.5f, 1.1f, 0.14f], [8, 10.5f, 18, 10.5f, 1, 0.12f], [13, 74, 9, 60, 1.8f, 0.08f]
    ];

    // Light (+) and dark (-) for each pixel of the texture. It is the same for all clubs, so it is calculated only once.
    static readonly Lazy<float[]> relief = new(MakeRelief);
    // The height of the cloth at each pixel, around 0.
    static readonly float[] height = new float[Size * Size];

    static float[] MakeRelief()
    {
        var light = new float[Size * Size];
        foreach (var (pattern, folds) in (ReadOnlySpan<(Pattern, float[][])>)[(JerseyFront, jerseyFront), (JerseyBack, jerseyBack), (TrousersFront, trousersFront), (TrousersBack, trousersBack)])
        {
            foreach (var f in folds)
                foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                {
                    float sway = 1.2f * (Noise.Hash((int)(f[0] * 10), (int)f[1], side) - 0.5f);
                    Crease(light, pattern, pattern.At(f[0] * side, f[1] + sway), pattern.At(f[2] * side, f[3] - sway), f[4] * pattern.Scale, f[5]);
                }
            Hollows(light, pattern);
        }
        return light;
    }

    /// <summary>Adds large soft hollows, so that plain cloth doesn't look like plastic.</summary>
    static void Hollows(float[] light, Pattern p) => Parallel.For(p.Y, p.Y + p.Height, y =>
    {
        for (int x = p.X; x < p.X + p.Width; x++)
        {
            float at = Noise.Layers(x / p.Scale / 5, y / p.Scale / 9, 3), above = Noise.Layers(x / p.Scale / 5 + 0.1f, (y / p.Scale - 1.2f) / 9, 3);
            light[y * Size + x] += (at - above) * 0.5f;
            height[y * Size + x] += (at - 0.5f) * 0.5f;
        }
    });

    /// <summary>Paints the creases. Near cameras show the real folds of the mesh as well, so there half the strength is enough.</summary>
    public static void Shade(PaintArea area, bool isNear)
    {
        float strength = isNear ? 0.45f : 1;
        var dark = new Vector4(0, 0, 0.035f, 1);
        var light = relief.Value;
        for (int i = 0; i < light.Length; i++)
        {
            var p = area.Pixels[i];
            float amount = light[i] * strength;
            if (amount > 0) area.Pixels[i] = p + (p * 0.9f + new Vector4(0.06f)) * MathF.Min(amount, 0.4f);
            else if (amount < 0) area.Pixels[i] = Vector4.Lerp(p, dark, MathF.Min(-amount, 0.6f));
        }
    }

    /// <summary>Stores the height of the cloth in the alpha channel, where the shader reads it.</summary>
    public static void Raise(PaintArea area)
    {
        _ = relief.Value;
        for (int i = 0; i < height.Length; i++) area.Pixels[i].W = 0.5f + height[i];
    }

    static void Crease(float[] light, Pattern p, Vector2 a, Vector2 b, float width, float strength)
    {
        var along = b - a;
        float length = along.Length();
        along /= length;
        var across = new Vector2(-along.Y, along.X);
        if (Vector2.Dot(across, new Vector2(0.45f, 0.9f)) < 0) across = -across;
        float reach = width * 2.6f;
        int x0 = (int)Math.Max(p.X, MathF.Min(a.X, b.X) - reach), x1 = (int)Math.Min(p.X + p.Width, MathF.Max(a.X, b.X) + reach);
        int y0 = (int)Math.Max(p.Y, MathF.Min(a.Y, b.Y) - reach), y1 = (int)Math.Min(p.Y + p.Height, MathF.Max(a.Y, b.Y) + reach);
        for (int y = y0; y < y1; y++)
            for (int x = x0; x < x1; x++)
            {
                var at = new Vector2(x, y) - a;
                float t = Vector2.Dot(at, along) / length, s = Vector2.Dot(at, across) / width;
                if (t is <= 0 or >= 1) continue;
                // Makes the crease slightly curved.
                s += 0.5f * MathF.Sin(t * 5);
                float amount = -s * MathF.Exp(-s * s) * 2.3f * strength * MathF.Pow(MathF.Sin(t * MathF.PI), 0.7f);
                light[y * Size + x] += amount < 0 ? amount * 1.5f : amount;
                height[y * Size + x] += MathF.Exp(-s * s) * strength * MathF.Pow(MathF.Sin(t * MathF.PI), 0.7f) * 1.6f;
            }
    }
}
