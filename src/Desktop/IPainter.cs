using Raylib_cs;

namespace Ballclub.Desktop;

/// <summary>
/// Draws one layer of the picture: the ballpark with its people, or the screens above it. The window calls its painters in the
/// order of their list. Before each one, it sets the drawing area to the picture, with raylib's usual 2D settings (pixels, from
/// the upper left corner, y down) and without depth test.
/// </summary>
public interface IPainter
{
    void Paint(in Picture picture);

    /// <summary>True if the picture would look the same as the last time.</summary>
    bool IsStill => false;
}

/// <summary>
/// The part of the window that shows the game, in pixels. Y counts from the lower edge, as on the graphics card.
/// </summary>
public readonly record struct Picture(int X, int Y, int Width, int Height)
{
    public float Aspect => (float)Width / Height;

    /// <summary>
    /// The whole window, if it is neither wider than the widest screens (3440 by 1440) nor narrower than 16:10. Otherwise, what is
    /// left of it between two bars.
    /// </summary>
    public static Picture In(int width, int height)
    {
        int w = Math.Min(width, height * 12 / 5), h = Math.Min(height, width * 10 / 16);
        return new Picture((width - w) / 2, (height - h) / 2, Math.Max(w, 1), Math.Max(h, 1));
    }

    /// <summary>
    /// Sets the drawing area to this picture again. This is necessary after drawing to a texture, which resets the area to the
    /// whole window. BeginMode3D also uses the aspect ratio of the whole window, so a 3D painter must set its own projection.
    /// </summary>
    public void Begin()
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.Viewport(X, Y, Width, Height);
        Rlgl.MatrixMode(MatrixMode.Projection);
        Rlgl.LoadIdentity();
        Rlgl.Ortho(0, Width, Height, 0, 0, 1);
        Rlgl.MatrixMode(MatrixMode.ModelView);
        Rlgl.LoadIdentity();
        Rlgl.DisableDepthTest();
    }
}
