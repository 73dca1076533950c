/*
 * Turns authored numbers into shadows, outlines and gradients on a text. TextSetUnit picks one of
 * several fixed presets and takes only the colours from its fields, while EffectUnit holds
 * colours, distance and direction itself. In both, Set finds the object's Graphic and gives it an
 * Effect, and does nothing if there is no Graphic or the effect is None. Set doesn't check the
 * state, so the caller has to choose the unit or pass isOn.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Vell.UI;

/// <summary>One of several predefined text effects, for one state.</summary>
public sealed partial class TextSetUnit
{
    public enum TextEffect { None, Shadow_001, Shadow_002, Shadow_003, OutLine_001, OutLine_002, OutLine_003, OutLine_004, OutLine_005, Gradation_001, Gradation_002 }

    [Authored] State mState = State.Normal;
    [Authored("a number to know it by")] int mID;
    [Authored] TextEffect mEffect = TextEffect.None;
    [Authored("number of the effect's colour")] int mColor = 0;
    [Authored("numbers of a gradient's colours")] Vector2 mGradientColor = default;
    [Authored("it belongs to a state of the screen's own")] bool mCustom = false;
    [Authored("number of that state")] int mCustomState = 0;

    public State state => mState;
    public TextEffect effect => mEffect;
    public int color => mColor;

    /// <summary>
    /// The flag keeps the two kinds of state apart: a unit for Normal has mCustomState 0 by
    /// default, yet must not answer to the screen's own state 0.
    /// </summary>
    public bool IsFor(State state) => !mCustom && mState == state;
    public bool IsFor(int state) => mCustom && mCustomState == state;

    public void Set(SceneObject o)
    {
        // Make gives null for None, so an effect that the element already has stays.
        if (o.Get<Graphic>() is { } element && Make() is { } made) element.Set(made);
    }

    /// <summary>
    /// Each preset fixes the distance and alpha: Shadow_001 lies at (2, -2) with alpha 0.6. The
    /// outlines aren't numbered by strength, as their alphas run 0.9, 0.5, 0.4, 0.61, 0.3.
    /// </summary>
    Effect? Make() => mEffect switch
    {
        TextEffect.Shadow_001 => Of(EffectKind.Shadow, 2, -2, 0.6f),
        TextEffect.Shadow_002 => Of(EffectKind.Shadow, 1, -2, 0.6f),
        TextEffect.Shadow_003 => Of(EffectKind.Shadow, 1, -1, 0.3f),
        TextEffect.OutLine_001 => Of(EffectKind.Outline, 2, -2, 0.9f),
        TextEffect.OutLine_002 => Of(EffectKind.Outline, 2, -2, 0.5f),
        TextEffect.OutLine_003 => Of(EffectKind.Outline, 1, -1, 0.4f),
        TextEffect.OutLine_004 => Of(EffectKind.Outline, 1, 1, 0.61f),
        TextEffect.OutLine_005 => Of(EffectKind.Outline, 2, -2, 0.3f),
        TextEffect.Gradation_001 => Ramp(-0.5f),
        TextEffect.Gradation_002 => Ramp(0.2f),
        _ => null,
    };

    Effect Of(EffectKind kind, float x, float y, float alpha) =>
        new() { Kind = kind, Colour = ColorRegister.GetColor(mColor).WithAlpha(alpha), Distance = new Vector2(x, y) };

    /// <summary>
    /// X and Y are two colour numbers and not a position: (3, 7) runs from colour 3 to colour 7.
    /// The cast cuts off fractions.
    /// </summary>
    Effect Ramp(float offset) => new()
    {
        Kind = EffectKind.Gradient, Offset = offset,
        Colour = ColorRegister.GetColor((int)mGradientColor.X), To = ColorRegister.GetColor((int)mGradientColor.Y),
    };
}

/// <summary>A text effect with its own values, for one state. In other states the text doesn't have it.</summary>
public sealed partial class EffectUnit
{
    /// <summary>
    /// Inside this class the name hides the State of buttons and toggles. The numbers don't match
    /// in meaning: 1 is Custom0 here but Pressed there, so don't cast between them.
    /// </summary>
    public enum State { Normal, Custom0, Custom1, Custom2, Custom3, Custom4, Custom5, Custom6, Custom7, Custom8, Custom9 }
    public enum TextEffect { None, Shadow, Outline, Gradient }

    [Authored] State mState;
    [Authored] TextEffect mEffect;
    [Authored("number of the colour")] int mColorID01;
    [Authored("0 to 255")] int mAlpha01 = 255;
    [Authored("number of a gradient's second colour")] int mColorID02 = 1;
    [Authored("0 to 255")] int mAlpha02 = 255;
    [Authored] Vector2 mDistance = new(1, -1);
    [Authored("which way a gradient runs")] Flow mDirection = Flow.Up;

    public EffectUnit() { }
    public EffectUnit(State state, TextEffect effect = TextEffect.None) => (mState, mEffect) = (state, effect);

    public State state => mState;
    public TextEffect effect => mEffect;
    /// <summary>
    /// The alpha is authored from 0 to 255 and divided by 255, so 128 gives about 0.5.
    /// </summary>
    public Colour color01 => Of(mColorID01, mAlpha01);
    public Colour color02 => Of(mColorID02, mAlpha02);
    public Vector2 distance => mDistance;
    public Flow direction => mDirection;

    /// <summary>Magenta makes it obvious that the table of colours isn't loaded.</summary>
    static Colour Of(int id, int alpha) => ColorRegister.colorSize > 0 ? ColorRegister.GetColor(id).WithAlpha(alpha / 255f) : new Colour(1, 0, 1);

    /// <summary>
    /// Turning off clears by kind, so the unit needs the same mEffect that it had when it was
    /// turned on.
    /// </summary>
    public void Set(SceneObject o, bool isOn)
    {
        if (mEffect == TextEffect.None || o.Get<Graphic>() is not { } element) return;
        // None has already returned above, so of the named effects only Gradient reaches the last
        // case.
        var kind = mEffect switch { TextEffect.Shadow => EffectKind.Shadow, TextEffect.Outline => EffectKind.Outline, _ => EffectKind.Gradient };
        if (!isOn) element.Clear(kind);
        else element.Set(new Effect { Kind = kind, Colour = color01, To = color02, Distance = mDistance, Flow = mDirection, UseAlpha = false });
    }
}
