using System.Numerics;

namespace Ballclub.Platform.Canvas;

public enum EffectKind { Shadow, Outline, Gradient }

/// <summary>The direction of a gradient. With Angle, <see cref="Effect.Angle"/> decides.</summary>
public enum Flow { Across, Up, Angle, Diagonal }

/// <summary>
/// A hard shadow, an outline or a gradient of two colours on a text or picture. It can't be changed, only replaced by another one.
/// </summary>
[Authored("a shadow, an outline or a gradient")]
public sealed record Effect
{
    [Authored] public EffectKind Kind { get; init; }
    [Authored("the colour of the shadow or outline, or of the upper or left end of a gradient")] public Colour Colour { get; init; } = Colour.White;
    [Authored("the colour of the lower or right end of a gradient")] public Colour To { get; init; } = Colour.White;
    [Authored("units: where the shadow falls, how wide the outline is")] public Vector2 Distance { get; init; } = new(0, -2);
    [Authored("fades with the element")] public bool UseAlpha { get; init; } = true;
    [Authored] public Flow Flow { get; init; } = Flow.Up;
    [Authored("degrees from left to right, counter-clockwise")] public float Angle { get; init; }
    [Authored("moves the middle of the gradient, -1 to 1")] public float Offset { get; init; }

    internal Colour At(Vector2 p, Vector2 low, Vector2 high)
    {
        var size = Vector2.Max(high - low, new(1e-3f));
        var part = (p - low) / size;
        float t = Flow switch
        {
            Flow.Across => part.X,
            Flow.Up => 1 - part.Y,
            Flow.Diagonal => (part.X + 1 - part.Y) / 2,
            _ => 0.5f + (part.X - 0.5f) * MathF.Cos(Angle * MathF.PI / 180) + (part.Y - 0.5f) * MathF.Sin(Angle * MathF.PI / 180),
        };
        return Colour.Lerp(Colour, To, t + Offset);
    }
}
