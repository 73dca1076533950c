using Ballclub.Desktop.Space;
using Ballclub.Platform.Motion;
using Raylib_cs;

namespace Ballclub.Desktop.People;

/// <summary>The texture of a person. It is painted on another thread, and uploaded to the graphics card when it is finished.</summary>
sealed class Paintwork
{
    // In a match, half the size is enough, as people are seldom larger than the picture.
    readonly int shrink;
    /// <summary>Null when the texture has been uploaded.</summary>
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
    /// <summary>The last frame in which somebody wore or requested it.</summary>
    public long Worn { get; set; }
    /// <summary>True if it has been deleted. Whoever still refers to it must request a new one.</summary>
    public bool IsGone { get; private set; }
    public bool IsDry => painting is not { IsCompleted: false };

    /// <summary>The texture on the graphics card. If it isn't painted yet, this waits.</summary>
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
