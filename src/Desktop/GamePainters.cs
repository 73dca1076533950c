using Ballclub.Desktop.Park;
using Ballclub.Desktop.People;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;

namespace Ballclub.Desktop;

/// <summary>Everything that a player sees: the ballpark with its people, the people on screens, and the screens themselves.</summary>
public sealed class GamePainters
{
    readonly Lazy<PeoplePart> people;
    readonly Lazy<ParkPart> park = new();

    /// <summary>In drawing order: the lowest layer comes first.</summary>
    public IReadOnlyList<IPainter> All { get; }

    public GamePainters(GameWorld world)
    {
        // At the first start, creating the people's meshes takes some seconds. It begins now, so that they are ready for the first match.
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

    /// <summary>
    /// Returns true if the ballpark can be drawn, or if there is none. This is called while a match is loaded; meanwhile it also
    /// paints the textures of the people.
    /// </summary>
    public bool CanBeDrawn()
    {
        if (ParkOutline.Shown == null) return true;
        people.Value.PaintAhead();
        return park.Value.CanBeDrawn();
    }

    /// <summary>False if the last picture lacks the ballpark, or somebody whose clothes aren't finished yet.</summary>
    public bool IsComplete => (!people.IsValueCreated || people.Value.IsComplete) && (!park.IsValueCreated || park.Value.IsComplete);
}
