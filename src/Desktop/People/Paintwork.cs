using Ballclub.Platform.Motion;
using Raylib_cs;

namespace Ballclub.Desktop.People;

/// <summary>A person's texture on its way: painted on a worker thread, brought to the graphics card when it is dry.</summary>
sealed class Paintwork
{
    // Half size serves a match: a person is seldom higher than the picture.
    readonly int shrink;
    readonly bool isNear;
    /// <summary>Gone when the graphics card has it.</summary>
    Task<byte[]>? painting;
    uint texture;

    public Paintwork(Look look, bool isNear)
    {
        (Look, this.isNear, shrink) = (look, isNear, isNear ? 1 : 2);
        painting = Paint();
    }

    Task<byte[]> Paint() => Task.Run(() => UniformPainter.Paint(Look, isNear).Bytes(shrink));

    public Look Look { get; }
    public bool IsDry => painting is not { IsCompleted: false };

    /// <summary>Waits for the painter, if it must.</summary>
    public unsafe uint Texture
    {
        get
        {
            if (texture != 0) return texture;
            const PixelFormat format = PixelFormat.UncompressedR8G8B8A8;
            int side = PaintMap.Size / shrink;
            fixed (byte* pixels = (painting ?? Paint()).Result)
            {
                var made = new Texture2D { Id = Rlgl.LoadTexture(pixels, side, side, format, 1), Width = side, Height = side, Mipmaps = 1, Format = format };
                Raylib.GenTextureMipmaps(ref made);
                Raylib.SetTextureFilter(made, TextureFilter.Trilinear);
                Raylib.SetTextureWrap(made, TextureWrap.Clamp);
                painting = null;
                return texture = made.Id;
            }
        }
    }

    public void Drop()
    {
        if (texture != 0) Rlgl.UnloadTexture(texture);
        texture = 0;
    }
}
