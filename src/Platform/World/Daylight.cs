using System.Numerics;

namespace Ballclub.Platform.World;

/// <summary>The light at a time of day. Colours are amounts of red, green and blue, not limited to 1.</summary>
[Authored]
public sealed class Daylight
{
    /// <summary>Where the sun is: degrees from centre field towards first base, and degrees above the horizon.</summary>
    [Authored] public Vector2 sun = new(222, 52);
    /// <summary>The direction of a second light with shadows, such as the floodlights at night.</summary>
    [Authored] public Vector2 secondSun;
    /// <summary>How dark the shadows of the second light are. 0 means that there is no second light.</summary>
    [Authored] public float secondShadow;
    [Authored] public Vector3 sunLight = new(1.72f, 1.58f, 1.36f);
    [Authored] public Vector3 skyLight = new(0.38f, 0.46f, 0.6f);
    [Authored] public Vector3 groundLight = new(0.27f, 0.28f, 0.18f);
    [Authored] public Vector3 hazeLight = new(0.4f, 0.52f, 0.68f);
    /// <summary>The share of an object's light that is lost in the haze on each metre.</summary>
    [Authored] public float haze = 0.0006f;
    [Authored] public Vector3 zenith = new(0.055f, 0.16f, 0.42f);
    [Authored] public Vector3 horizon = new(0.34f, 0.52f, 0.74f);
    /// <summary>How quickly the colour of the sky changes from the horizon upwards.</summary>
    [Authored] public float rise = 4.5f;
    [Authored] public Vector3 cloudLight = new(0.95f, 0.98f, 1.02f);
    /// <summary>How much of the sky they cover: single clouds up to 0.4, the whole sky at 1.</summary>
    [Authored] public float clouds = 0.35f;
    /// <summary>How heavy the rain is, from 0 to 1.</summary>
    [Authored] public float rain;
    /// <summary>Degrees by which the clouds have moved around the ballpark.</summary>
    public float cloudTurn;
    [Authored] public float stars;
    /// <summary>The share of the light on field and stands that comes from the floodlights.</summary>
    [Authored] public float lamps;
    /// <summary>How bright the air round the lamps is.</summary>
    [Authored] public float bloom;
    /// <summary>How much helmets, leather and water reflect.</summary>
    [Authored] public float mirror = 1;
    /// <summary>How dark shadows on the ground are, and their colour.</summary>
    [Authored] public float shadow = 0.56f;
    [Authored] public Colour shade = new(0.02f, 0.02f, 0.05f);

    /// <summary>The present light.</summary>
    public static Daylight Now { get; set; } = new();

    public int Suns => secondShadow > 0 ? 2 : 1;

    /// <summary>The direction towards a light that casts shadows.</summary>
    public Vector3 Way(int number = 0)
    {
        var at = (number == 0 ? sun : secondSun) * (MathF.PI / 180);
        return new Vector3(MathF.Sin(at.X) * MathF.Cos(at.Y), MathF.Sin(at.Y), MathF.Cos(at.X) * MathF.Cos(at.Y));
    }

    /// <summary>
    /// The direction of the light that draws a bright line round people from behind: the second light, or the sky opposite the sun.
    /// </summary>
    public Vector3 RimWay => Suns > 1 ? Way(1) : Vector3.Normalize(Way() * new Vector3(-1, 0, -1) + new Vector3(0, 0.45f, 0));
    public Vector3 RimLight => Suns > 1 ? sunLight : horizon;
}
