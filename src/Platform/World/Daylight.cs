using System.Numerics;

namespace Ballclub.Platform.World;

/// <summary>The light of an hour. Colours are amounts of red, green and blue, not limited to 1.</summary>
[Authored]
public sealed class Daylight
{
    /// <summary>Where the sun stands: degrees from centre field towards first base, and its height.</summary>
    [Authored] public Vector2 sun = new(222, 52);
    /// <summary>A second light that throws shadows, as masts do at night. Height 0 is none.</summary>
    [Authored] public Vector2 secondSun;
    [Authored] public Vector3 sunLight = new(1.72f, 1.58f, 1.36f);
    [Authored] public Vector3 skyLight = new(0.38f, 0.46f, 0.6f);
    [Authored] public Vector3 groundLight = new(0.27f, 0.28f, 0.18f);
    [Authored] public Vector3 hazeLight = new(0.4f, 0.52f, 0.68f);
    /// <summary>Share of a thing's light that is lost on each metre.</summary>
    [Authored] public float haze = 0.0006f;
    [Authored] public Vector3 zenith = new(0.055f, 0.16f, 0.42f);
    [Authored] public Vector3 horizon = new(0.34f, 0.52f, 0.74f);
    /// <summary>How soon the colour of the horizon gives way to that above.</summary>
    [Authored] public float rise = 4.5f;
    [Authored] public Vector3 cloudLight = new(0.95f, 0.98f, 1.02f);
    /// <summary>Single ones up to 0.4; at 1 nothing is left of the sky.</summary>
    [Authored] public float clouds = 0.35f;
    /// <summary>How much of it falls, 0..1.</summary>
    [Authored] public float rain;
    [Authored] public float stars;
    /// <summary>How bright the masts shine, 0..1.</summary>
    [Authored] public float lamps;
    /// <summary>How dark shadows on the ground are.</summary>
    [Authored] public float shadow = 0.56f;

    /// <summary>What falls on the scene now.</summary>
    public static Daylight Now { get; set; } = new();

    public int Suns => secondSun.Y > 0 ? 2 : 1;

    /// <summary>The direction towards a light that throws shadows.</summary>
    public Vector3 Way(int number = 0)
    {
        var at = (number == 0 ? sun : secondSun) * (MathF.PI / 180);
        return new Vector3(MathF.Sin(at.X) * MathF.Cos(at.Y), MathF.Sin(at.Y), MathF.Cos(at.X) * MathF.Cos(at.Y));
    }

    /// <summary>What draws a bright line round people from behind: the second light, or the sky opposite the sun.</summary>
    public Vector3 RimWay => Suns > 1 ? Way(1) : Vector3.Normalize(Way() * new Vector3(-1, 0, -1) + new Vector3(0, 0.45f, 0));
    public Vector3 RimLight => Suns > 1 ? sunLight : horizon;

    /// <summary>An hour between two others.</summary>
    public static Daylight Between(Daylight a, Daylight b, float share)
    {
        var hour = new Daylight();
        hour.Mix(a, b, share);
        return hour;
    }

    /// <summary>Becomes an hour between two others: for light that changes in each frame.</summary>
    public void Mix(Daylight a, Daylight b, float share)
    {
        sun = Maths.Lerp(a.sun, b.sun, share);
        secondSun = Maths.Lerp(a.secondSun, b.secondSun, share);
        sunLight = Maths.Lerp(a.sunLight, b.sunLight, share);
        skyLight = Maths.Lerp(a.skyLight, b.skyLight, share);
        groundLight = Maths.Lerp(a.groundLight, b.groundLight, share);
        hazeLight = Maths.Lerp(a.hazeLight, b.hazeLight, share);
        haze = Maths.Lerp(a.haze, b.haze, share);
        zenith = Maths.Lerp(a.zenith, b.zenith, share);
        horizon = Maths.Lerp(a.horizon, b.horizon, share);
        rise = Maths.Lerp(a.rise, b.rise, share);
        cloudLight = Maths.Lerp(a.cloudLight, b.cloudLight, share);
        clouds = Maths.Lerp(a.clouds, b.clouds, share);
        rain = Maths.Lerp(a.rain, b.rain, share);
        stars = Maths.Lerp(a.stars, b.stars, share);
        lamps = Maths.Lerp(a.lamps, b.lamps, share);
        shadow = Maths.Lerp(a.shadow, b.shadow, share);
    }
}
