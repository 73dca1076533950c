using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>Shows a <see cref="CameraView"/> among the elements of a screen.</summary>
[Authored("a picture of the 3D world inside a screen")]
public class ViewImage : Graphic
{
    public CameraView View { get; } = new();

    protected override void Shape(Pen pen)
    {
        View.Size = Rect.Size * pen.Scale;
        // The rendered picture is upside down, as the graphics card counts rows from the bottom.
        pen.Quad(View, Rect.Low, Rect.High, 0, 1, 1, 0);
    }
}
