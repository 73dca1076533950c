using System.Numerics;
using Ballclub.Platform.World;

namespace Ballclub.Desktop.Space;

/// <summary>Who sees the scene, in which light, into how large a picture.</summary>
readonly record struct Frame(Camera Camera, View View, Daylight Light, IGround Ground, int Height, float Aspect)
{
    /// <summary>All that lies before or behind somebody becomes soft.</summary>
    public bool IsBlurred { get; init; }

    /// <summary>The air round the lamps is bright, unless the player doesn't want that.</summary>
    public bool HasBloom => Light.bloom > 0 && Camera.Object.Get<Bloom>() is not { Enabled: false };

    /// <summary>Pixels that a metre has at a place.</summary>
    public float PixelsPerMetre(Vector3 at) => Height * View.Zoom / 2 / MathF.Max(Vector3.Distance(at, View.Eye), 0.1f);

    /// <summary>Chooses a program and tells it what all of them share.</summary>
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

/// <summary>What stands under people's feet, as far as their shadows need to know. The park answers.</summary>
interface IGround
{
    /// <summary>Distance of its middle from home, radius of its flat top, width of the slope, height.</summary>
    Vector4 Mound { get; }

    /// <summary>Share of the sun that reaches a place on the ground past roofs and stands.</summary>
    float Sunlit(Vector3 at);
}

/// <summary>A lawn without end.</summary>
sealed class FlatGround : IGround
{
    public Vector4 Mound => new(0, 1, 1, 0);
    public float Sunlit(Vector3 at) => 1;
}

/// <summary>
/// A part of the scene: the people, the park, the sky. All parts do their first step, then all the second, then all
/// the third; within each they come in the order of the painter's list, near things first, so that little is painted twice.
/// </summary>
interface ISpacePart
{
    /// <summary>Pictures that the frame needs later, such as shadows.</summary>
    void Prepare(in Frame frame) { }

    /// <summary>Whatever hides what is behind it.</summary>
    void Draw(in Frame frame);

    /// <summary>What one sees through: shadows on the ground, glow, the trail of the ball. Blending is on, depth is only read.</summary>
    void DrawTransparent(in Frame frame) { }

    /// <summary>What is before everything in a blurred picture: fine lines would be lost in the blur of what is behind them.</summary>
    void DrawOverlay(in Frame frame) { }
}
