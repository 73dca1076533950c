using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Ballclub.Platform.Assets;
using Raylib_cs;
using Screen = Ballclub.Platform.Input.Screen;
using Texture = Ballclub.Platform.Assets.Texture;

namespace Ballclub.Desktop;

/// <summary>
/// The textures on the graphics card. Each is created when it is first drawn, and deleted when nothing refers to its picture any
/// more. Colours are multiplied by their opacity, so that mipmaps get no dark edges. So draw them with
/// <see cref="BlendMode.AlphaPremultiply"/>.
/// </summary>
public static unsafe class Textures
{
    /// <param name="missing">How many of the largest mipmap levels were left out.</param>
    sealed class Copy(uint id, int missing) : CardCopy(id)
    {
        public readonly int Missing = missing;
    }

    const int MinFilter = 0x2801, MagFilter = 0x2800, WrapAcross = 0x2802, WrapUp = 0x2803;
    const int Linear = 0x2601, LinearSteps = 0x2703, Clamp = 0x812F;

    /// <summary>
    /// In pixels, more than any picture has. Blocks of 32 MB and more are returned to the system as soon as they are freed, and
    /// memory that is never touched costs nothing.
    /// </summary>
    const int RoomSize = 9 << 20;
    /// <summary>The memory for unpacking the next picture; 0 while it is in use.</summary>
    static nint room;

    static readonly ConditionalWeakTable<Texture, Copy> copies = [];
    static readonly ConcurrentQueue<CardCopy> unused = [];

    /// <summary>A picture that will be needed soon, and its pixels when they are unpacked.</summary>
    static (Texture Texture, Task<nint> Pixels)? coming;

    /// <summary>Returns the number of a picture's texture, and creates it if necessary.</summary>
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
    /// Returns how many of the largest mipmap levels aren't needed. Pictures that fill the whole screen are made for a large
    /// window. PERF: the largest level has three quarters of all pixels, which is 15 MB for a background.
    /// </summary>
    static int Unseen(Texture texture) =>
        texture.Width < Screen.Reference.X * Sprite.PixelsPerUnit ? 0 : Math.Max((int)MathF.Log2(texture.Width / Screen.Size.X), 0);

    /// <summary>Called once in each frame. Unpacks pictures that will be needed soon on another thread, one after another.</summary>
    internal static void LoadAhead()
    {
        if (coming is { Pixels.IsCompleted: true } ready) Of(ready.Texture);
        while (coming == null && Texture.Ahead.TryDequeue(out var next))
            if (!copies.TryGetValue(next, out var known) || !known.IsThere) coming = (next, UnpackLater(next));
    }

    // This is a method of its own because its lambda needs memory, even in frames without anything to unpack.
    static Task<nint> UnpackLater(Texture texture) => Task.Run(() => Unpack(texture));

    /// <summary>Called by finalizers. The texture is deleted later, on the main thread.</summary>
    internal static void DropLater(CardCopy copy) => unused.Enqueue(copy);

    /// <summary>Deletes all textures whose pictures were garbage-collected.</summary>
    internal static void DropUnused()
    {
        while (unused.TryDequeue(out var old))
            if (old.IsThere) Rlgl.UnloadTexture(old.Id);
    }

    static int StepsOf(Texture texture) => 1 + int.Log2(Math.Max(texture.Width, texture.Height));

    /// <summary>Returns all pixels of a picture, then those of its mipmaps.</summary>
    static nint Unpack(Texture texture)
    {
        int width = texture.Width, height = texture.Height, steps = StepsOf(texture), length = 0;
        for (int i = 0; i < steps; i++) length += Math.Max(width >> i, 1) * Math.Max(height >> i, 1);
        // PERF: this isn't an array, which could cause a garbage collection in the middle of a play. The same memory is used for
        // all pictures, since allocating it takes as long as unpacking.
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

    /// <summary>Frees the memory for unpacking. This is called when nothing moves, because then nothing is unpacked.</summary>
    internal static void GiveBackRoom() => NativeMemory.Free((void*)Interlocked.Exchange(ref room, 0));

    internal static void Smooth(uint id, int smaller = Linear)
    {
        Rlgl.TextureParameters(id, MinFilter, smaller);
        Rlgl.TextureParameters(id, MagFilter, Linear);
        Rlgl.TextureParameters(id, WrapAcross, Clamp);
        Rlgl.TextureParameters(id, WrapUp, Clamp);
    }

    // PERF: without a graphics card, its own function for mipmaps takes ten times as long. Both loops process millions of pixels
    // in their first call, so they must be optimised from the start.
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
                // Calculates the average of four pixels, with all four channels at once. The upper six and the lower two bits are
                // added separately, so that nothing overflows.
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
