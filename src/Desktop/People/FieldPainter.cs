using Ballclub.Desktop.Space;

namespace Ballclub.Desktop.People;

/// <summary>Draws everybody who stands on the field, on a plain lawn or, to measure them, alone.</summary>
public sealed class FieldPainter(bool alone = false) : IPainter
{
    readonly SpacePainter space = new(() => alone ? [new PeoplePart()] : [new PeoplePart(), new LawnPart(), new SkyPart()]);

    /// <summary>Waits until everybody is dressed.</summary>
    public void Settle() => ((PeoplePart)space.Parts[0]).Settle();

    public void Paint(in Picture picture) => space.Paint(picture);
}
