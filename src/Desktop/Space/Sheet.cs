using Raylib_cs;

namespace Ballclub.Desktop.Space;

/// <summary>A picture on the graphics card that is drawn to and then used as a texture.</summary>
/// <param name="keepsDepth">Its distances can be read as well.</param>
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

    /// <summary>What is drawn from now on goes here, until the framebuffer is disabled.</summary>
    public void Begin()
    {
        Rlgl.EnableFramebuffer(Buffer);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    public void Drop()
    {
        if (Buffer == 0) return;
        // The depth goes with its buffer.
        Rlgl.UnloadFramebuffer(Buffer);
        Rlgl.UnloadTexture(Colour);
        Buffer = 0;
    }
}
