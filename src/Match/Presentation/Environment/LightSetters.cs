/*
 * Mixes the parts of a park's light and carries them into the shared Daylight.Now. Each EnvData
 * class says in LerpBy how two of its rows mix; the matching ValueSetter has a GET that reads the
 * current values into such a row and a SET that writes a row back. Graphics_LightSetter is the
 * exception: it reads and writes the Sun on its own object, and that Sun passes its values on to
 * Daylight.Now in its late step. A colour set there therefore isn't in Daylight.Now until Shine
 * has run.
 */
using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Model;

// The parts of a park's light. Colours are amounts of red, green and blue, which may be larger than 1.
public static partial class Graphics
{
    /// <summary>
    /// Mixes two lights as the eye sees them. If their amounts were mixed, a sky would stay grey almost to the end and then
    /// suddenly turn black.
    /// </summary>
    static Vector3 Fade(Vector3 a, Vector3 b, float t)
    {
        // Halfway from 1 to 0 the roots give 0.5 and the result is 0.25, where a plain mix would
        // give 0.5. Amounts must not be negative, because their root isn't a number.
        var root = Maths.Lerp(Vector3.SquareRoot(a), Vector3.SquareRoot(b), t);
        return root * root;
    }

    public sealed class Ambient : EnvData<Ambient>
    {
        [Authored("from above")] public Vector3 ambientColor;
        [Authored("thrown back by the ground")] public Vector3 groundColor;

        /// <summary>
        /// These amounts are mixed directly, without Fade, so halfway from 1 to 0 is 0.5.
        /// </summary>
        public override void LerpBy(Ambient a, Ambient b, float t) =>
            (ambientColor, groundColor) = (Maths.Lerp(a.ambientColor, b.ambientColor, t), Maths.Lerp(a.groundColor, b.groundColor, t));
    }

    public sealed class LightData : EnvData<LightData>
    {
        [Authored] public Vector3 color;
        [Authored("how dark the shadows are that it throws, 0..1")] public float strength;

        public override void LerpBy(LightData a, LightData b, float t) => (color, strength) = (Maths.Lerp(a.color, b.color, t), Maths.Lerp(a.strength, b.strength, t));
    }

    public sealed class SkyBox : EnvData<SkyBox>
    {
        [Authored] public Vector3 zenith;
        [Authored] public Vector3 horizon;
        /// <summary>
        /// A new object starts with this value instead of 0, so it holds wherever nothing else is
        /// set.
        /// </summary>
        [Authored("how soon the colour of the horizon gives way to that above")] public float rise = 4.5f;
        [Authored] public Vector3 cloudLight;
        [Authored("single clouds up to 0.4; at 1 nothing is left of the sky")] public float clouds;
        [Authored("degrees in a second that the clouds turn about the park")] public float force;
        [Authored("how much of them falls, 0..1")] public float rain;
        [Authored] public float stars;
        [Authored("what far things fade into")] public Vector3 hazeLight;
        [Authored("share of a thing's light that is lost on each metre")] public float haze;

        /// <summary>
        /// Colours go through Fade, plain amounts through Lerp. Each tuple is worked out before it
        /// is assigned, and no later line reads a field that an earlier one has set, so this object
        /// may itself be a or b. A field added to the class must be added here too, or it is never
        /// mixed or copied.
        /// </summary>
        public override void LerpBy(SkyBox a, SkyBox b, float t)
        {
            (zenith, horizon, rise) = (Fade(a.zenith, b.zenith, t), Fade(a.horizon, b.horizon, t), Maths.Lerp(a.rise, b.rise, t));
            (cloudLight, clouds, force, rain) = (Fade(a.cloudLight, b.cloudLight, t), Maths.Lerp(a.clouds, b.clouds, t), Maths.Lerp(a.force, b.force, t), Maths.Lerp(a.rain, b.rain, t));
            (stars, hazeLight, haze) = (Maths.Lerp(a.stars, b.stars, t), Fade(a.hazeLight, b.hazeLight, t), Maths.Lerp(a.haze, b.haze, t));
        }
    }

    public sealed class LightMap : EnvData<LightMap>
    {
        [Authored("0 where all light on the ground is the sun's, 1 where it is the masts'")] public float blend;
        public override void LerpBy(LightMap a, LightMap b, float t) => blend = Maths.Lerp(a.blend, b.blend, t);
    }

    public sealed class BloomData : EnvData<BloomData>
    {
        [Authored("how bright the air is round the lamps")] public float intensity;
        public override void LerpBy(BloomData a, BloomData b, float t) => intensity = Maths.Lerp(a.intensity, b.intensity, t);
    }

    public sealed class Reflection : EnvData<Reflection>
    {
        [Authored("how much helmets, leather and water mirror; 1 by day")] public float intensity = 1;
        public override void LerpBy(Reflection a, Reflection b, float t) => intensity = Maths.Lerp(a.intensity, b.intensity, t);
    }

    public sealed class ShadowData : EnvData<ShadowData>
    {
        [Authored("of the darkest shadow; the Sun says how dark they are")] public Colour color;
        /// <summary>
        /// The share is limited to 0..1 here, so a t outside that range gives one of the two
        /// colours.
        /// </summary>
        public override void LerpBy(ShadowData a, ShadowData b, float t) => color = Colour.Lerp(a.color, b.color, Math.Clamp(t, 0, 1));
    }
}

/// <summary>A light that casts shadows. It shines in the direction in which its object looks.</summary>
[Authored("a light that throws shadows: the sun, or the masts of one side; it falls the way its object looks")]
public sealed class Sun : Component, ILate
{
    /// <summary>
    /// Shine writes no colour for such a light, only its direction and strength.
    /// </summary>
    [Authored("only its shadows are seen beside those of the first")] public bool isSecond;

    public Vector3 color { get; set; }
    public float strength { get; set; }

    /// <summary>
    /// The rotation for which the direction below was calculated. It starts as all zeros, which no
    /// real rotation equals, so the first call of Shine calculates the direction.
    /// </summary>
    Quaternion turn;
    /// <summary>The direction from which the light comes, opposite to that in which its object looks.</summary>
    Vector2 from;

    void ILate.Late() => Shine();

    public void Shine()
    {
        // PERF: the light hardly ever turns, and calculating its angles takes as long as a fielder's step.
        if (Object.Rotation != turn)
        {
            turn = Object.Rotation;
            var angles = Turn.ToEuler(turn);
            // Turning by 180 degrees makes the way the light falls into the side it comes from:
            // 270 becomes 90.
            from = new Vector2((angles.Y + 180) % 360, angles.X);
        }
        var light = Daylight.Now;
        // Direction, colour and strength are written in every late step, even if nothing has
        // turned, so values that a setter has changed since then are taken over. Two lights with
        // the same isSecond would overwrite each other.
        if (isSecond) (light.secondSun, light.secondShadow) = (from, strength);
        else (light.sun, light.sunLight, light.shadow) = (from, color, strength);
    }
}

[Authored("light from everywhere")]
public sealed class Graphics_AmbientSetter : ValueSetter<Graphics.Ambient>
{
    protected override bool GET(Graphics.Ambient data)
    {
        (data.ambientColor, data.groundColor) = (Daylight.Now.skyLight, Daylight.Now.groundLight);
        return true;
    }

    protected override void SET(Graphics.Ambient data) => (Daylight.Now.skyLight, Daylight.Now.groundLight) = (data.ambientColor, data.groundColor);
}

[Authored("colour and shadows of the Sun beside it")]
public sealed class Graphics_LightSetter : ValueSetter<Graphics.LightData>
{
    /// <summary>
    /// Found by the first successful GET and kept. As long as there is no Sun, each GET looks for
    /// it again.
    /// </summary>
    Sun? setlight;

    protected override bool GET(Graphics.LightData data)
    {
        // Without a Sun there is no current value to read, and false reports that.
        if ((setlight ??= Object.Get<Sun>()) is not { } light) return false;
        (data.color, data.strength) = (light.color, light.strength);
        return true;
    }

    /// <summary>
    /// Relies on an earlier GET that returned true; before that, setlight is null and this throws.
    /// </summary>
    protected override void SET(Graphics.LightData data) => (setlight!.color, setlight.strength) = (data.color, data.strength);
}

[Authored("sky, clouds, rain and haze")]
public sealed class Graphics_SkyBoxSetter : ValueSetter<Graphics.SkyBox>
{
    /// <summary>
    /// The speed of the clouds is kept here, not read from Daylight.Now, since Changing needs it in
    /// each frame and GET must be able to return it.
    /// </summary>
    float force;

    protected override bool GET(Graphics.SkyBox data)
    {
        var now = Daylight.Now;
        (data.zenith, data.horizon, data.rise, data.cloudLight, data.clouds) = (now.zenith, now.horizon, now.rise, now.cloudLight, now.clouds);
        (data.force, data.rain, data.stars, data.hazeLight, data.haze) = (force, now.rain, now.stars, now.hazeLight, now.haze);
        return true;
    }

    protected override void SET(Graphics.SkyBox data)
    {
        // The local refers to the shared object, so these assignments change the light itself.
        var now = Daylight.Now;
        (now.zenith, now.horizon, now.rise, now.cloudLight, now.clouds) = (data.zenith, data.horizon, data.rise, data.cloudLight, data.clouds);
        (force, now.rain, now.stars, now.hazeLight, now.haze) = (data.force, data.rain, data.stars, data.hazeLight, data.haze);
    }

    /// <summary>Clouds keep moving while the hour stays the same.</summary>
    public override void Changing(float deltaTime)
    {
        // The base goes first, so that a force it sets already counts in this frame.
        base.Changing(deltaTime);
        // The angle grows from its last value, so a new force changes the speed without a jump.
        // The remainder keeps it small: 359.5 plus 1 becomes 0.5.
        Daylight.Now.cloudTurn = (Daylight.Now.cloudTurn + force * deltaTime) % 360;
    }
}

[Authored("how much of the light on field and stands comes from the masts")]
public sealed class Graphics_LightMapSetter : ValueSetter<Graphics.LightMap>
{
    protected override bool GET(Graphics.LightMap data)
    {
        // The blend of a row and the lamps of Daylight.Now are the same amount under two names.
        data.blend = Daylight.Now.lamps;
        return true;
    }

    protected override void SET(Graphics.LightMap data) => Daylight.Now.lamps = data.blend;
}

[Authored("the halo of the lamps")]
public sealed class Graphics_BloomSetter : ValueSetter<Graphics.BloomData>
{
    protected override bool GET(Graphics.BloomData data)
    {
        data.intensity = Daylight.Now.bloom;
        return true;
    }

    protected override void SET(Graphics.BloomData data) => Daylight.Now.bloom = data.intensity;
}

[Authored("the shine of helmets, leather and water")]
public sealed class Graphics_ReflectionSetter : ValueSetter<Graphics.Reflection>
{
    protected override bool GET(Graphics.Reflection data)
    {
        // The row's intensity is kept as mirror in Daylight.Now; SET must write the same field, or
        // a change would start from a wrong value.
        data.intensity = Daylight.Now.mirror;
        return true;
    }

    protected override void SET(Graphics.Reflection data) => Daylight.Now.mirror = data.intensity;
}

[Authored("the colour of shadows on the ground")]
public sealed class Graphics_ShadowSetter : ValueSetter<Graphics.ShadowData>
{
    protected override bool GET(Graphics.ShadowData data)
    {
        data.color = Daylight.Now.shade;
        return true;
    }

    /// <summary>
    /// Only the colour is set here. How dark a shadow is comes from the strength of the Sun, which
    /// Shine writes separately.
    /// </summary>
    protected override void SET(Graphics.ShadowData data) => Daylight.Now.shade = data.color;
}
