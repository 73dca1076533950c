using System.Numerics;
using Ballclub.Platform.World;

namespace Ballclub.Desktop.Space;

/// <summary>The camera, the light and the size of the picture, for drawing the scene.</summary>
readonly record struct Frame(Camera Camera, View View, Daylight Light, IGround Ground, int Height, float Aspect)
{
    /// <summary>True if everything in front of and behind the subject is blurred.</summary>
    public bool IsBlurred { get; init; }

    /// <summary>People on screens are always drawn as they are now.</summary>
    public Moment Moment { get; init; } = Moment.Latest;

    /// <summary>True if there is a glow around the lamps, and the player hasn't turned it off.</summary>
    public bool HasBloom => Light.bloom > 0 && Camera.Object.Get<Bloom>() is not { Enabled: false };

    /// <summary>Returns how many pixels a metre has at a point.</summary>
    public float PixelsPerMetre(Vector3 at) => Height * View.Zoom / 2 / MathF.Max(Vector3.Distance(at, View.Eye), 0.1f);

    /// <summary>Activates a program, and sets the values that all programs share.</summary>
    public void Use(GpuProgram program)
    {
        program.Use();
        program.Set("view", View.Clip);
        program.Set("eye", View.Eye);
        program.Set("sunWay", Light.Way());
        program.Set("sunLight", Light.sunLight);
        program.Set("skyLight", Light.skyLight);
        program.Set("groundLight", Light.groundLight);
        program.Set("hazeLight", Light.hazeLight);
        program.Set("haze", Light.haze);
        program.Set("lamps", Light.lamps);
        program.Set("mound", Ground.Mound);
    }
}

/// <summary>The ground below people, as far as their shadows need it. The ballpark implements it.</summary>
interface IGround
{
    /// <summary>
    /// The distance from home plate to the middle of the mound, the radius of its flat top, the width of its slope, and its height.
    /// </summary>
    Vector4 Mound { get; }

    /// <summary>Returns how much sunlight reaches a point on the ground, past roofs and stands.</summary>
    float Sunlit(Vector3 at);
}

/// <summary>An endless flat lawn.</summary>
sealed class FlatGround : IGround
{
    public Vector4 Mound => new(0, 1, 1, 0);
    public float Sunlit(Vector3 at) => 1;
}

/// <summary>
/// A part of the scene, such as the people, the ballpark or the sky. All parts do their first step, then all the second, and so
/// on. Within a step, they follow the order of the painter's list. Near things come first, so that little is painted twice.
/// </summary>
interface ISpacePart
{
    /// <summary>Draws textures that the frame needs later, such as shadow maps.</summary>
    void Prepare(in Frame frame) { }

    /// <summary>Draws everything that isn't transparent.</summary>
    void Draw(in Frame frame);

    /// <summary>
    /// Draws transparent things: shadows on the ground, glow, the trail of the ball. Blending is on, and depth is only tested, not written.
    /// </summary>
    void DrawTransparent(in Frame frame) { }

    /// <summary>
    /// Draws what must be in front of everything in a blurred picture. Thin lines would otherwise disappear in the blur behind them.
    /// </summary>
    void DrawOverlay(in Frame frame) { }
}
