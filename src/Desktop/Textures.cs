using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Raylib_cs;
using Texture = Ballclub.Platform.Assets.Texture;

namespace Ballclub.Desktop;

/// <summary>
/// The copies of pictures on the graphics card. One is made when a picture is first drawn and goes when nobody has the
/// picture any more. Colours are multiplied by their opacity, so smaller steps of a picture get no dark rim: draw them
/// with <see cref="BlendMode.AlphaPremultiply"/>.
/// </summary>
public static unsafe class Textures
{
    sealed class Copy(uint id)
    {
        public readonly uint Id = id;
        // The finalizer runs on another thread, where the card can't be spoken to.
        ~Copy() => unused.Enqueue(Id);
    }

    const int MinFilter = 0x2801, MagFilter = 0x2800, WrapAcross = 0x2802, WrapUp = 0x2803;
    const int Linear = 0x2601, LinearSteps = 0x2703, Clamp = 0x812F;

    static readonly ConditionalWeakTable<Texture, Copy> copies = [];
    static readonly ConcurrentQueue<uint> unused = [];

    /// <summary>The number of a picture's copy.</summary>
    public static uint Of(Texture texture)
    {
        if (copies.TryGetValue(texture, out var known)) return known.Id;
        while (unused.TryDequeue(out uint old)) Rlgl.UnloadTexture(old);
        var made = new Copy(Load(texture));
        copies.Add(texture, made);
        return made.Id;
    }

    static uint Load(Texture texture)
    {
        var pixels = texture.ReadPixels().ToArray();
        Multiply(pixels);
        uint id;
        fixed (byte* data = pixels) id = Rlgl.LoadTexture(data, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        int steps;
        Rlgl.GenTextureMipmaps(id, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, &steps);
        Smooth(id, LinearSteps);
        return id;
    }

    internal static void Smooth(uint id, int smaller = Linear)
    {
        Rlgl.TextureParameters(id, MinFilter, smaller);
        Rlgl.TextureParameters(id, MagFilter, Linear);
        Rlgl.TextureParameters(id, WrapAcross, Clamp);
        Rlgl.TextureParameters(id, WrapUp, Clamp);
    }

    static void Multiply(Span<byte> pixels)
    {
        for (int i = 0; i < pixels.Length; i += 4)
        {
            int alpha = pixels[i + 3];
            if (alpha == 255) continue;
            // Exact division by 255 without a division.
            for (int c = i; c < i + 3; c++)
            {
                int product = pixels[c] * alpha + 128;
                pixels[c] = (byte)(product + (product >> 8) >> 8);
            }
        }
    }
}
