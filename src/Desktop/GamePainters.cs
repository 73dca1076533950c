using Ballclub.Desktop.Park;
using Ballclub.Desktop.People;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;

namespace Ballclub.Desktop;

/// <summary>All that a player sees: the park with everybody in it, men in the windows of screens, the screens.</summary>
public sealed class GamePainters
{
    readonly Lazy<PeoplePart> people;
    readonly Lazy<ParkPart> park = new();

    /// <summary>The lowest layer first.</summary>
    public IReadOnlyList<IPainter> All { get; }

    public GamePainters(GameWorld world)
    {
        // The first start cuts the shapes for seconds. Begun now, they are ready for the first match.
        var wardrobe = Wardrobe.LoadLater();
        MotionLibrary.Main.ReadLater();
        people = new(() => new PeoplePart(wardrobe));
        All =
        [
            new SpacePainter(() => [people.Value, park.Value, new BoardsPart(world), new SkyPart(), new FireworksPart(), new RainPart(), new SignsPart(), new BallPart()]),
            new ViewPainter(people),
            new CanvasPainter(world),
        ];
    }

    /// <summary>Whether the park stands, where there is one. Asked while a match is loaded, its people are painted meanwhile.</summary>
    public bool CanBeDrawn()
    {
        if (ParkOutline.Shown == null) return true;
        people.Value.PaintAhead();
        return park.Value.CanBeDrawn();
    }

    /// <summary>False while the last picture lacks somebody whose clothes are still being made, or the park.</summary>
    public bool IsComplete => (!people.IsValueCreated || people.Value.IsComplete) && (!park.IsValueCreated || park.Value.IsComplete);
}
