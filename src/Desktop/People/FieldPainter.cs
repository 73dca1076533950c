using Ballclub.Desktop.Park;
using Ballclub.Desktop.Space;

namespace Ballclub.Desktop.People;

/// <summary>Draws everybody who stands on the field, in the park that is shown; without one on a plain lawn, or alone, to measure them.</summary>
public sealed class FieldPainter(bool alone = false) : IPainter
{
    readonly SpacePainter space = new(() => alone ? [new PeoplePart()]
        : ParkOutline.Shown == null ? [new PeoplePart(), new LawnPart(), new SkyPart()]
        : [new PeoplePart(), new ParkPart(), new SkyPart(), new FireworksPart(), new RainPart(), new BallPart()]);

    /// <summary>Waits until everybody is dressed and the park stands.</summary>
    public void Settle()
    {
        foreach (var part in space.Parts)
            if (part is PeoplePart people) people.Settle();
            else if (part is ParkPart park) park.Settle();
    }

    public void Paint(in Picture picture) => space.Paint(picture);
}
