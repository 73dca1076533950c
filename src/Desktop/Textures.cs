using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Ballclub.Platform.Assets;
using Raylib_cs;
using Screen = Ballclub.Platform.Input.Screen;
using Texture = Ballclub.Platform.Assets.Texture;

namespace Ballclub.Desktop;

/// <summary>
/// The copies of pictures on the graphics card. One is made when a picture is first drawn and goes when nobody has the
/// picture any more. Colours are multiplied by their opacity, so smaller steps of a picture get no dark rim: draw them
/// with <see cref="BlendMode.AlphaPremultiply"/>.
/// </summary>
public static unsafe class Textures
{
    /// <param name="missing">Steps that were too large to be seen.</param>
    sealed class Copy(uint id, int missing) : CardCopy(id)
    {
        public readonly int Missing = missing;
    }

    const int MinFilter = 0x2801, MagFilter = 0x2800, WrapAcross = 0x2802, WrapUp = 0x2803;
    const int Linear = 0x2601, LinearSteps = 0x2703, Clamp = 0x812F;

    /// <summary>Pixels, more than any picture has. From 32 MB on the system has memory back at once; what isn't touched takes none.</summary>
    const int RoomSize = 9 << 20;
    /// <summary>Where the next picture is unpacked; none while one is on its way.</summary>
    static nint room;

    static readonly ConditionalWeakTable<Texture, Copy> copies = [];
    static readonly ConcurrentQueue<CardCopy> unused = [];

    /// <summary>A picture that will be wanted before long, and its pixels as soon as they are there.</summary>
    static (Texture Texture, Task<nint> Pixels)? coming;

    /// <summary>The number of a picture's copy.</summary>
    public static uint Of(Texture texture)
    {
        int unseen = Unseen(texture);
        if (copies.TryGetValue(texture, out var known) && known.IsThere && known.Missing <= unseen) return known.Id;
        DropUnused();
        nint pixels;
        if (coming is { } next && next.Texture == texture) (pixels, coming) = (next.Pixels.Result, null);
        else pixels = Unpack(texture);
        var made = new Copy(Upload(texture, pixels, unseen), unseen);
        copies.AddOrUpdate(texture, made);
        return made.Id;
    }

    /// <summary>
    /// What fills the whole screen is drawn for a large window; in a small one its first steps are never seen. PERF: the first one
    /// has three quarters of all pixels, 15 MB of a back.
    /// </summary>
    static int Unseen(Texture texture) =>
        texture.Width < Screen.Reference.X * Sprite.PixelsPerUnit ? 0 : Math.Max((int)MathF.Log2(texture.Width / Screen.Size.X), 0);

    /// <summary>Once a frame: what comes into the picture before long is unpacked beside the game, one after the other.</summary>
    internal static void LoadAhead()
    {
        if (coming is { Pixels.IsCompleted: true } ready) Of(ready.Texture);
        while (coming == null && Texture.Ahead.TryDequeue(out var next))
            if (!copies.TryGetValue(next, out var known) || !known.IsThere) coming = (next, UnpackLater(next));
    }

    // Apart, since whatever is handed to another thread takes memory, and there is nothing to hand over in most frames.
    static Task<nint> UnpackLater(Texture texture) => Task.Run(() => Unpack(texture));

    /// <summary>For finalizers: nobody can draw it any more.</summary>
    internal static void DropLater(CardCopy copy) => unused.Enqueue(copy);

    /// <summary>Frees what nobody can draw any more, as far as the garbage collector has found it.</summary>
    internal static void DropUnused()
    {
        while (unused.TryDequeue(out var old))
            if (old.IsThere) Rlgl.UnloadTexture(old.Id);
    }

    static int StepsOf(Texture texture) => 1 + int.Log2(Math.Max(texture.Width, texture.Height));

    /// <summary>All pixels of a picture, then those of its smaller steps.</summary>
    static nint Unpack(Texture texture)
    {
        int width = texture.Width, height = texture.Height, steps = StepsOf(texture), length = 0;
        for (int i = 0; i < steps; i++) length += Math.Max(width >> i, 1) * Math.Max(height >> i, 1);
        // PERF: no array, which would set off the garbage collector in the middle of a play; and the same memory for one picture after
        // the other, since new one costs as much time as unpacking.
        var data = (uint*)(length > RoomSize ? 0 : Interlocked.Exchange(ref room, 0));
        if (data == null) data = (uint*)NativeMemory.Alloc((nuint)Math.Max(length, RoomSize), sizeof(uint));
        var pixels = new Span<uint>(data, length);
        var whole = MemoryMarshal.AsBytes(pixels[..(width * height)]);
        texture.ReadPixels(whole);
        Multiply(whole);
        for (int i = 1, at = 0; i < steps; i++)
        {
            var (w, h) = (Math.Max(width >> i - 1, 1), Math.Max(height >> i - 1, 1));
            Halve(pixels.Slice(at, w * h), w, h, pixels[(at + w * h)..]);
            at += w * h;
        }
        return (nint)data;
    }

    static uint Upload(Texture texture, nint pixels, int unseen)
    {
        var data = (uint*)pixels;
        for (int i = 0; i < unseen; i++) data += (texture.Width >> i) * (texture.Height >> i);
        uint id = Rlgl.LoadTexture(data, texture.Width >> unseen, texture.Height >> unseen, PixelFormat.UncompressedR8G8B8A8, StepsOf(texture) - unseen);
        Smooth(id, LinearSteps);
        NativeMemory.Free((void*)Interlocked.Exchange(ref room, pixels));
        return id;
    }

    /// <summary>While nothing moves, nothing is unpacked.</summary>
    internal static void GiveBackRoom() => NativeMemory.Free((void*)Interlocked.Exchange(ref room, 0));

    internal static void Smooth(uint id, int smaller = Linear)
    {
        Rlgl.TextureParameters(id, MinFilter, smaller);
        Rlgl.TextureParameters(id, MagFilter, Linear);
        Rlgl.TextureParameters(id, WrapAcross, Clamp);
        Rlgl.TextureParameters(id, WrapUp, Clamp);
    }

    // PERF: the card's own way to make the smaller steps takes ten times as long where there is no real card. Both loops
    // run once over millions of pixels, so they are compiled well at once.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Halve(ReadOnlySpan<uint> from, int width, int height, Span<uint> to)
    {
        const uint High = 0xFCFCFCFC, Low = 0x03030303, Half = 0x02020202;
        int w = Math.Max(width / 2, 1), h = Math.Max(height / 2, 1), right = width > 1 ? 1 : 0, below = height > 1 ? width : 0;
        for (int y = 0; y < h; y++)
        {
            var upper = from[(y * 2 * width)..];
            var row = to.Slice(y * w, w);
            for (int x = 0; x < row.Length; x++)
            {
                // The mean of four pixels, all four colours at once: upper six bits and lower two apart, so nothing runs over.
                int at = x * 2;
                uint a = upper[at], b = upper[at + right], c = upper[at + below], d = upper[at + right + below];
                row[x] = ((a & High) >> 2) + ((b & High) >> 2) + ((c & High) >> 2) + ((d & High) >> 2) + (((a & Low) + (b & Low) + (c & Low) + (d & Low) + Half >> 2) & Low);
            }
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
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
