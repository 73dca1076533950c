using System.Numerics;
using Ballclub.Desktop.Paint;
using Ballclub.Platform.Base;
using Raylib_cs;

namespace Ballclub.Desktop.Space;

/// <summary>
/// Draws sky, clouds, stars and the town behind the stands. This must be the last part in the list, as it fills the remaining pixels.
/// </summary>
sealed class SkyPart : ISpacePart
{
    /// <summary>How far up land and roofs reach, as the height in a direction of length 1.</summary>
    const float Roofs = 0.06f;

    // PERF: most of the sky is above all roofs. The program for that part doesn't draw any.
    readonly GpuProgram above = new("sky", "#define ABOVE"), horizon = new("sky");
    readonly GpuMesh square = GpuMesh.Square();

    /// <summary>Smooth random patterns that repeat: fine ones in red, large ones in green, middle ones in blue.</summary>
    public static uint Grain => (grain is { IsThere: true } ? grain : grain = new CardCopy(MakeGrain())).Id;
    static CardCopy? grain;

    static uint MakeGrain()
    {
        const int size = 256;
        using var area = new PaintArea(size, size);
        Parallel.For(0, size, y =>
        {
            for (int x = 0; x < size; x++)
                area.Pixels[y * size + x] = new Vector4(
                    0.55f * Noise.Smooth(x / 1.6f, y / 4f, 64, 1) + 0.45f * Noise.Smooth(x / 4f, y / 2f, 64, 2),
                    Stretch(Noise.Layers(x / 32f, y / 32f, 5, 8, 3)), Stretch(Noise.Layers(x / 8f, y / 8f, 3, 32, 9)), 1);
        });
        // PERF: the lawn and the sky read this a dozen times for each pixel. Without blending between mipmaps, which nobody
        // notices in a random pattern, a picture of a ballpark takes a tenth less time when the processor draws.
        return CardTexture.Of(area.Bytes(), size, size, PixelFormat.UncompressedR8G8B8A8, repeat: true, TextureFilter.Bilinear);

        static float Stretch(float v) => Math.Clamp((v - 0.5f) * 1.9f + 0.5f, 0, 1);
    }

    public void Draw(in Frame frame)
    {
        Vector3 right = frame.View.Right * (frame.Aspect / frame.View.Zoom), up = frame.View.Up / frame.View.Zoom;
        var ahead = frame.View.Ahead;
        float border = -1;
        while (border < 1 && !(IsAbove(right) && IsAbove(-right))) border += 0.05f;
        border = MathF.Min(border, 1);
        if (border < 1) Draw(frame, above, right, up, new Vector2(border, 1));
        if (border > -1) Draw(frame, horizon, right, up, new Vector2(-1, border));

        bool IsAbove(Vector3 side) => (ahead + side + up * border).Unit().Y > Roofs;
    }

    void Draw(in Frame frame, GpuProgram sky, Vector3 right, Vector3 up, Vector2 rows)
    {
        frame.Use(sky);
        var light = frame.Light;
        sky.Set("zenith", light.zenith);
        sky.Set("horizon", light.horizon);
        sky.Set("rise", light.rise);
        sky.Set("cloudLight", light.cloudLight);
        sky.Set("clouds", light.clouds);
        var (sin, cos) = MathF.SinCos(light.cloudTurn * (MathF.PI / 180));
        sky.Set("drift", new Vector2(sin, cos));
        sky.Set("stars", light.stars);
        sky.Set("ahead", frame.View.Ahead);
        sky.Set("right", right);
        sky.Set("up", up);
        sky.Set("rows", rows);
        sky.Texture("grain", 0, Grain);
        square.Draw();
    }
}
