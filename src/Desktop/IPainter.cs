using Raylib_cs;

namespace Ballclub.Desktop;

/// <summary>
/// Draws one layer of the picture: the park with its people, the screens above it. A window calls its painters in the
/// order of its list. Before each one the drawing area is the picture, in raylib's usual two dimensions (pixels, from
/// the upper left corner, y down), without depth test.
/// </summary>
public interface IPainter
{
    void Paint(in Picture picture);

    /// <summary>Painted now, it would look as the last time.</summary>
    bool IsStill => false;
}

/// <summary>
/// The part of the window that shows the game, always 16:9, in pixels of the window; Y is counted from the lower edge,
/// as the graphics card does.
/// </summary>
public readonly record struct Picture(int X, int Y, int Width, int Height)
{
    public float Aspect => (float)Width / Height;

    /// <summary>The largest 16:9 area in the middle of a window.</summary>
    public static Picture In(int width, int height)
    {
        int w = Math.Min(width, height * 16 / 9), h = Math.Min(height, width * 9 / 16);
        return new Picture((width - w) / 2, (height - h) / 2, Math.Max(w, 1), Math.Max(h, 1));
    }

    /// <summary>
    /// Makes it the drawing area again. Needed after drawing to a texture, since that ends with the whole window, and
    /// BeginMode3D takes its shape from the whole window too: a 3D painter sets its own projection.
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
