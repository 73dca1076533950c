using Ballclub.Desktop.Space;
using Ballclub.Platform.Motion;
using Raylib_cs;

namespace Ballclub.Desktop.People;

/// <summary>A person's texture on its way: painted on a worker thread, brought to the graphics card when it is dry.</summary>
sealed class Paintwork
{
    // Half size serves a match: a person is seldom higher than the picture.
    readonly int shrink;
    /// <summary>Gone when the graphics card has it.</summary>
    Task<byte[]>? painting;
    uint texture;

    public Paintwork(Look look, bool isNear)
    {
        (Look, IsNear, shrink) = (look, isNear, isNear ? 1 : 2);
        painting = Task.Run(() =>
        {
            using var area = UniformPainter.Paint(look, isNear);
            return area.Bytes(shrink);
        });
    }

    public Look Look { get; }
    public bool IsNear { get; }
    /// <summary>The last frame in which somebody wore it or asked for it.</summary>
    public long Worn { get; set; }
    /// <summary>Whoever still has it must ask for new paint.</summary>
    public bool IsGone { get; private set; }
    public bool IsDry => painting is not { IsCompleted: false };

    /// <summary>Waits for the painter, if it must.</summary>
    public uint Texture
    {
        get
        {
            if (texture != 0) return texture;
            int side = PaintMap.Size / shrink;
            texture = CardTexture.Of(painting!.Result, side, side, PixelFormat.UncompressedR8G8B8A8, repeat: false);
            painting = null;
            return texture;
        }
    }

    public void Drop()
    {
        if (texture != 0) Rlgl.UnloadTexture(texture);
        (texture, IsGone) = (0, true);
    }
}
