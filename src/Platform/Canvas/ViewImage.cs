using System.Numerics;

namespace Ballclub.Platform.Canvas;

/// <summary>A picture that the window draws itself in every frame, such as players in a screen. Headless it stays empty.</summary>
public sealed class View
{
    /// <summary>The texture's number on the graphics card; 0 while there is none.</summary>
    public uint Handle { get; set; }

    /// <summary>Pixels that are asked for: its area on the screen.</summary>
    public Vector2 Size { get; internal set; }
}

/// <summary>The place of a <see cref="Canvas.View"/> among the elements of a screen.</summary>
[Authored("a picture of the park's things inside a screen")]
public class ViewImage : Graphic
{
    public View View { get; } = new();

    protected override void Shape(Pen pen)
    {
        View.Size = Rect.Size * pen.Scale;
        // Drawn pictures stand on their head, as the graphics card counts rows from below.
        pen.Quad(View, Rect.Low, Rect.High, 0, 1, 1, 0);
    }
}
