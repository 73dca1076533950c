using System.Numerics;
using Ballclub.Desktop.Paint;
using Raylib_cs;

namespace Ballclub.Desktop.Space;

/// <summary>Sky, clouds, stars and the town behind the stands. Belongs at the end of the list: it fills what is left.</summary>
sealed class SkyPart : ISpacePart
{
    readonly GpuProgram sky = new("sky");
    readonly GpuMesh screen = GpuMesh.Screen();

    /// <summary>Smooth random patterns that repeat: fine ones in red, large ones in green, middle ones in blue.</summary>
    public static uint Grain => grain != 0 ? grain : grain = MakeGrain();
    static uint grain;

    static uint MakeGrain()
    {
        const int size = 256;
        var area = new PaintArea(size, size);
        Parallel.For(0, size, y =>
        {
            for (int x = 0; x < size; x++)
                area.Pixels[y * size + x] = new Vector4(
                    0.55f * Noise.Smooth(x / 1.6f, y / 4f, 64, 1) + 0.45f * Noise.Smooth(x / 4f, y / 2f, 64, 2),
                    Stretch(Noise.Layers(x / 32f, y / 32f, 5, 8, 3)), Stretch(Noise.Layers(x / 8f, y / 8f, 3, 32, 9)), 1);
        });
        // PERF: lawn and sky read it a dozen times a pixel. Without blending between its sizes, which nobody sees in a
        // random pattern, a picture of a park takes a tenth less where the processor draws.
        return CardTexture.Of(area.Bytes(), size, size, PixelFormat.UncompressedR8G8B8A8, repeat: true, TextureFilter.Bilinear);

        static float Stretch(float v) => Math.Clamp((v - 0.5f) * 1.9f + 0.5f, 0, 1);
    }

    public void Draw(in Frame frame)
    {
        frame.Use(sky);
        var light = frame.Light;
        sky.Set("zenith", light.zenith);
        sky.Set("horizon", light.horizon);
        sky.Set("rise", light.rise);
        sky.Set("cloudLight", light.cloudLight);
        sky.Set("clouds", light.clouds);
        sky.Set("stars", light.stars);
        sky.Set("ahead", frame.View.Ahead);
        sky.Set("right", frame.View.Right * (frame.Aspect / frame.View.Zoom));
        sky.Set("up", frame.View.Up / frame.View.Zoom);
        sky.Texture("grain", 0, Grain);
        screen.Draw();
    }
}
