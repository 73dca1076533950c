namespace Ballclub.Desktop.Space;

/// <summary>A lawn with a line every metre, for looking at people without a park: the lines show feet that slide.</summary>
sealed class LawnPart : ISpacePart
{
    const float Half = 160;
    readonly GpuProgram lawn = new("lawn");
    readonly GpuMesh square = GpuMesh.Square(Half);

    public void Draw(in Frame frame)
    {
        frame.Use(lawn);
        square.Draw();
    }
}
