using Raylib_cs;

namespace Ballclub.Desktop.Space;

/// <summary>A texture to which something is drawn.</summary>
/// <param name="keepsDepth">True if its depth can be read as well.</param>
sealed class Sheet(bool keepsDepth = false)
{
    public uint Buffer, Colour, Depth;
    public int Width, Height;

    public void Fit(int width, int height)
    {
        if ((width, height) == (Width, Height)) return;
        Drop();
        (Width, Height) = (width, height);
        Buffer = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(Buffer);
        unsafe { Colour = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1); }
        Textures.Smooth(Colour);
        Depth = Rlgl.LoadTextureDepth(width, height, !keepsDepth);
        Rlgl.FramebufferAttach(Buffer, Colour, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(Buffer, Depth, FramebufferAttachType.Depth, keepsDepth ? FramebufferAttachTextureType.Texture2D : FramebufferAttachTextureType.Renderbuffer, 0);
        if (!Rlgl.FramebufferComplete(Buffer)) throw new InvalidOperationException("this graphics card can't draw into a texture");
        Rlgl.DisableFramebuffer();
    }

    /// <summary>Directs all drawing to this texture, until the framebuffer is disabled.</summary>
    public void Begin()
    {
        Rlgl.EnableFramebuffer(Buffer);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    public void Drop()
    {
        if (Buffer == 0) return;
        // This also deletes the depth buffer.
        Rlgl.UnloadFramebuffer(Buffer);
        Rlgl.UnloadTexture(Colour);
        Buffer = 0;
    }
}
