using Ballclub.Desktop.Park;
using Ballclub.Desktop.Space;

namespace Ballclub.Desktop.People;

/// <summary>
/// Draws everybody on the field, with the current ballpark or with a plain lawn if there is none. It can also
/// draw people alone, for measuring.
/// </summary>
public sealed class FieldPainter(bool alone = false) : IPainter
{
    readonly SpacePainter space = new(() => alone ? [new PeoplePart()]
        : ParkOutline.Shown == null ? [new PeoplePart(), new LawnPart(), new SkyPart()]
        : [new PeoplePart(), new ParkPart(), new SkyPart(), new FireworksPart(), new RainPart(), new BallPart()]);

    /// <summary>Waits until all clothes and the ballpark are complete.</summary>
    public void Settle()
    {
        foreach (var part in space.Parts)
            if (part is PeoplePart people) people.Settle();
            else if (part is ParkPart park) park.Settle();
    }

    public void Paint(in Picture picture) => space.Paint(picture);
}
