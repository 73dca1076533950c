using System.Numerics;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>How the lawn is mown: squares across the foul lines, bands towards centre field, rings or rays around home plate, arcs around centre field.</summary>
[Authored]
public enum Mowing { Squares, Bands, Rings, Rays, Arcs }

/// <summary>What a wall or a solid is made of.</summary>
[Authored]
public enum Surfacing { Plain, Lamp, Bricks, Windows, Water, Grass, Moon }

/// <summary>One advertisement on the outfield wall.</summary>
public sealed class WallSign
{
    [Authored] public string text = "";
    [Authored] public Colour back = new(0.1f, 0.2f, 0.16f);
    [Authored] public Colour ink = Colour.White;
}

/// <summary>Colours, lawn and lettering of a ballpark. Its shape is in <see cref="ParkOutline"/>.</summary>
[Authored("colours, lawn and lettering of a ballpark")]
public sealed class ParkLooks : Component
{
    [Authored] public Mowing mowing;
    [Authored("breadth of a mown band in metres")] public float band = 6;
    [Authored] public Colour lawn = Colour.Parse("#3E5E2A");
    [Authored] public Colour earth = Colour.Parse("#95674A");

    [Authored("the wall beside the foul lines")] public Colour wall = Colour.Parse("#1D4A33");
    [Authored("the line along the top of the outfield wall")] public Colour edge = Colour.Parse("#F0C830");
    [Authored("walls higher than a sign are made of it")] public Surfacing highWall;
    [Authored] public Colour highWallColour = Colour.Parse("#1D4A33");
    [Authored] public Colour trim = Colour.Parse("#1D3468");
    [Authored] public Colour roof = Colour.Parse("#C9CED2");
    [Authored] public Colour seats = Colour.Parse("#20355E");
    [Authored("what the home crowd wears")] public Colour shirts = Colour.Parse("#2A4390");
    [Authored("instead of rows in the outfield a grass slope where people sit")] public bool banks;
    [Authored("a line of light along the roof")] public bool lightRing;

    [Authored("runs round the front of the upper deck, parts with |")] public string ribbon = "";
    [Authored("left to right on the outfield wall, eight in turn")] public List<WallSign> signs = [];

    /// <summary>How far the ribbon of light has run, as a multiple of its length.</summary>
    public float run { get; set; }

    /// <summary>How brightly each surface shines by itself now, in amounts of red, green and blue.</summary>
    public readonly Vector3[] glow = new Vector3[Enum.GetValues<Surfacing>().Length];
}

/// <summary>A simple solid in the park or behind it. Its position is the middle of its base.</summary>
[Authored("a house, mast, hill or water of a park")]
public sealed class ParkSolid : Component
{
    [Authored("width, height and depth in metres")] public Vector3 extent = Vector3.One;
    [Authored("number of sides; 4 is a box, 0 a ball")] public int sides = 4;
    [Authored("breadth of the top against the foot")] public float top = 1;
    [Authored] public Colour colour = Colour.Parse("#8A9096");
    [Authored] public Surfacing surface;
}

/// <summary>A mast with lamps that are directed at the field. Its position is the middle of the lamps.</summary>
[Authored("a light tower; its place is the middle of the lamps")]
public sealed class ParkLamps : Component;

/// <summary>The frame of the scoreboard. It shows the park's name until a match shows its own picture there.</summary>
[Authored("the park's one scoreboard; its place is the middle of the lower edge")]
public sealed class ParkBoard : Component
{
    [Authored("width and height of the picture")] public Vector2 extent = new(30, 15);
    [Authored] public string title = "";
    [Authored("height of its legs; 0 hangs it on what is behind")] public float legs;
}

/// <summary>A club's dugout, sunk into the wall beside a foul line.</summary>
[Authored("a dugout; the sign of x in its place is the side")]
public sealed class ParkDugout : Component
{
    /// <summary>The dugout is in the part of the wall between these distances (z) from home plate.</summary>
    public const float From = -3.5f, To = 12;

    [Authored("the cloth on the back wall; a match hangs that of the club there")] public Texture? picture;
}

/// <summary>Trees scattered over a rectangle.</summary>
[Authored("trees strewn over a square")]
public sealed class ParkTrees : Component
{
    [Authored("width and depth in metres")] public Vector2 area = new(60, 20);
    [Authored] public int count = 20;
    [Authored] public float height = 9;
    [Authored("firs, else round crowns")] public bool firs;
    [Authored] public Colour colour = Colour.Parse("#2F5A30");
}
