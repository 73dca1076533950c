using System.Numerics;

namespace Ballclub.Desktop.Space;

/// <summary>A lawn with a line every metre, for looking at people without a park: the lines show feet that slide.</summary>
sealed class LawnPart : ISpacePart
{
    const float Half = 160;
    readonly GpuProgram lawn = new("lawn");
    readonly GpuMesh square = GpuMesh.Of<Vector2>([new(-Half, -Half), new(-Half, Half), new(Half, Half), new(Half, -Half)], [0, 2, 1, 0, 3, 2], new VertexValue(2, ValueKind.Float, 0));

    public void Draw(in Frame frame)
    {
        frame.Use(lawn);
        square.Draw();
    }
}
