using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>The place of a <see cref="CameraView"/> among the elements of a screen.</summary>
[Authored("a picture of the park's things inside a screen")]
public class ViewImage : Graphic
{
    public CameraView View { get; } = new();

    protected override void Shape(Pen pen)
    {
        View.Size = Rect.Size * pen.Scale;
        // Drawn pictures stand on their head, as the graphics card counts rows from below.
        pen.Quad(View, Rect.Low, Rect.High, 0, 1, 1, 0);
    }
}
