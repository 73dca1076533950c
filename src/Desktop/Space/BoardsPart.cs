using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;

namespace Ballclub.Desktop.Space;

/// <summary>Draws the layers that stand in the ballpark: the scoreboard, and the names above players.</summary>
sealed class BoardsPart(GameWorld world) : ISpacePart
{
    readonly CanvasPainter painter = new(world);

    public void Draw(in Frame frame) { }

    public void DrawTransparent(in Frame frame)
    {
        foreach (var layer in Canvases.Of(world).Layers)
            if (layer.InWorld) painter.PaintInWorld(layer, frame.View);
    }
}
