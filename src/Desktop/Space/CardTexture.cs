/*
 * Uploads pixels to the graphics card and returns only the texture's id, so the caller must keep
 * that to unload it.
 */
using Raylib_cs;

namespace Ballclub.Desktop.Space;

/// <summary>Creates textures with mipmaps from painted pixels.</summary>
static unsafe class CardTexture
{
    public static uint Of(ReadOnlySpan<byte> pixels, int width, int height, PixelFormat format, bool repeat, TextureFilter filter = TextureFilter.Trilinear)
    {
        fixed (byte* first = pixels)
        {
            var texture = new Texture2D { Id = Rlgl.LoadTexture(first, width, height, format, 1), Width = width, Height = height, Mipmaps = 1, Format = format };
            // This must precede the filter: it updates the count in texture.Mipmaps, and raylib
            // only picks a filter that reads mipmaps if that exceeds 1.
            Raylib.GenTextureMipmaps(ref texture);
            Raylib.SetTextureFilter(texture, filter);
            Raylib.SetTextureWrap(texture, repeat ? TextureWrap.Repeat : TextureWrap.Clamp);
            return texture.Id;
        }
    }
}
