using System.Numerics;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Motion;

public enum Stripes { None, Pin, Side }

/// <summary>How words and numbers on a jersey are written: with cut corners, with round ones, or leaning forward.</summary>
public enum Lettering { Block, Round, Slanted }

/// <summary>What a club's clothes look like.</summary>
[Authored]
public sealed record Kit
{
    [Authored] public Colour jersey = Colour.White;
    [Authored] public Colour trousers = Colour.White;
    /// <summary>The colour of letters and numbers, and of their outline.</summary>
    [Authored] public Colour letters = Colour.Black;
    [Authored] public Colour rim = Colour.White;
    [Authored] public Colour cap = Colour.Black;
    [Authored] public Colour brim = Colour.Black;
    [Authored] public Colour sleeve = Colour.Black;
    [Authored] public Colour sock = Colour.Black;
    [Authored] public Stripes stripes;
    [Authored] public Lettering lettering;
    /// <summary>The word across the chest, and the sign on the cap.</summary>
    [Authored] public string chest = "";
    [Authored] public string mark = "";
    /// <summary>
    /// An emblem on the cap instead of the sign, as the corners of a polygon: mm to the right and up, as seen from the front.
    /// "|" begins another polygon, "!" one in the colour of the cap.
    /// </summary>
    [Authored] public string badge = "";
}

/// <summary>
/// Where the name and the numbers are on a jersey, and how high they are. Positions are in metres from the middle of its back
/// or front: to the right, as one sees it, and up. NameWidth is the room for the name, and Bend is how much higher its middle
/// is than its ends.
/// </summary>
public sealed record Print
{
    public Vector2 Name { get; init; } = new(0, 0.162f);
    public float NameWidth { get; init; } = 0.28f;
    public float NameHeight { get; init; } = 0.044f;
    public float Bend { get; init; } = 0.011f;
    public Vector2 Back { get; init; } = new(0, -0.005f);
    public float BackHeight { get; init; } = 0.17f;
    public Vector2 Front { get; init; } = new(0.082f, -0.035f);
    /// <summary>0 for no number on the front.</summary>
    public float FrontHeight { get; init; } = 0.075f;
    /// <summary>Null for the lettering of the kit.</summary>
    public Lettering? NameFont { get; init; }
    public Lettering? BackFont { get; init; }
    public Lettering? FrontFont { get; init; }
}

/// <summary>The features of a person that are painted on the model.</summary>
public sealed record Look(Kit Kit)
{
    public string Name { get; init; } = "";
    public string Number { get; init; } = "";
    /// <summary>The colour of the skin: 0 is the lightest of five.</summary>
    public int Skin { get; init; } = 1;
    public int Hair { get; init; }
    /// <summary>Brows, eyes and beard; any number gives a face.</summary>
    public int Face { get; init; }
    public bool LongSleeves { get; init; }
    public bool BattingGloves { get; init; }
    public Print Print { get; init; } = new();
    public Colour Bat { get; init; } = Colour.Parse("#CFA468");
    public Colour Glove { get; init; } = Colour.Parse("#A5612E");
    public Colour Shoes { get; init; } = Colour.Parse("#1E1F24");
    public Colour Goggles { get; init; } = Colour.Parse("#1E1F24");
    public Colour Necklace { get; init; } = Colour.Parse("#1E1F24");
    public Colour Rosin { get; init; } = Colour.Parse("#1E1F24");
    /// <summary>The colours of a batter's guard and gloves; null for the club's colour.</summary>
    public Colour? Guard { get; init; }
    public Colour? BatterGlove { get; init; }
}

/// <summary>
/// Makes a person visible. He wears the shapes of all <see cref="Worn"/> components below his object that are shown, so a cap
/// is taken off by hiding its object. On an object without a <see cref="Figure"/>, the same shapes are loose things: a dropped
/// cap, a bat on the grass.
/// </summary>
[Authored]
public sealed class Looks : Component
{
    static readonly List<Looks> all = [];

    /// <summary>All people who are shown.</summary>
    public static IReadOnlyList<Looks> All => all;

    public Look Look { get; set; } = new(new Kit());

    /// <summary>People who will soon be shown. The window paints their clothes in advance, one after the other.</summary>
    public static Queue<Look> Ahead { get; } = new();

    /// <summary>The mood of his face, which near cameras show: -1 annoyed, 0 calm, 1 beaming.</summary>
    public float Mood { get; set; }

    /// <summary>The point in the world at which his eyes look; null lets them wander.</summary>
    public Vector3? Sight { get; set; }

    /// <summary>For a loose thing: the bone whose place its object takes, such as "head" for a cap and "bat" for a bat.</summary>
    [Authored] public string pivot = "head";

    /// <summary>Adds a child object with a shape.</summary>
    public Worn Wear(string shape)
    {
        var worn = new SceneObject(shape, Object).Add<Worn>();
        worn.shape = shape;
        return worn;
    }

    protected override void OnEnabled() => all.Add(this);
    protected override void OnDisabled() => all.Remove(this);
}

/// <summary>One part of a person: a jersey, a cap, a bat. Its shape is a file in the folder of models.</summary>
[Authored]
public sealed class Worn : Component
{
    [Authored] public string shape = "";
}
