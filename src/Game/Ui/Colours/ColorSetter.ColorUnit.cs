/*
 * Colours one target for one state, as an entry in the list of a ColorSetter. Apply looks for a
 * control, then a picture or text, then a canvas group, and stops at the first that it finds.
 * Controls, pictures and texts take their colour from GetColor and then pass through ApplyEffect,
 * while a group takes only the colour's alpha. ColorSetter also calls ApplyGraphic directly, which
 * skips controls and groups.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

partial class ColorSetter
{
    /// <summary>
    /// The colour of one object in one state, either fixed or by number from the table of colours, and optionally an
    /// outline or shadow.
    /// </summary>
    public sealed partial class ColorUnit
    {
        [Authored("what is coloured")] SceneObject? mTarget = null;
        [Authored] State mState;
        [Authored("a fixed colour")] Colour mColor = Colour.White;
        [Authored("number in the table of colours")] int mID;
        [Authored("0 to 255, for a colour of the table")] int mAlpha = 255;
        [Authored("a registered font for a text")] FontStyle mFont = FontStyle.None;
        [Authored("size of a text; 0 keeps it")] int mFontSize = 0;
        [Authored("on a text or picture")] Effect mEffect = Effect.None;
        [Authored] Colour mEffectColor = Colour.Black;
        [Authored] Vector2 mEffectDistance = default;
        [Authored("the effect fades with its element")] bool mGraphicAlpha = false;
        [Authored("number of a registered effect")] int mEffectID = 0;
        [Authored("takes the colour by number")] bool mIsRegColor = false;
        [Authored("takes the effect by number")] bool mIsRegEffect = false;

        public SceneObject? target => mTarget;
        public State state => mState;
        public Effect effect => mEffect;
        public bool isRegisterColor { get => mIsRegColor; set => mIsRegColor = value; }
        public bool isRegisterEffect { get => mIsRegEffect; set => mIsRegEffect = value; }

        /// <summary>
        /// An empty table falls back to the fixed colour. mAlpha counts only for a table colour: 51
        /// gives 51 / 255 = 0.2.
        /// </summary>
        public Colour GetColor() => mIsRegColor && ColorRegister.colorSize > 0 ? ColorRegister.GetColor(mID).WithAlpha(mAlpha / 255f) : mColor;

        /// <summary>
        /// Changes the fixed colour without repainting anything. The result is the colour in
        /// effect, so a unit that goes by number still returns its table colour.
        /// </summary>
        public Colour SetColor(Colour color)
        {
            mColor = color;
            return GetColor();
        }

        /// <summary>
        /// Colours the button or toggle on the target. If there is none, colours the target's picture or text, or else
        /// sets the transparency of its whole group.
        /// </summary>
        public void Apply()
        {
            // Each step returns true once it has found its element, which ends the chain. With an
            // empty table nothing is applied here, not even a fixed colour.
            if (ColorRegister.colorSize > 0 && !ApplySelectable() && !ApplyGraphic()) ApplyCanvasGroup();
        }

        /// <summary>
        /// The toggle is tried first, so on an object with both the button is left alone.
        /// </summary>
        public bool ApplySelectable() => ApplyControl(mTarget?.Get<Toggle>()) || ApplyControl(mTarget?.Get<Button>());
        public bool ApplyGraphic() => ApplyElement(mTarget?.Get<Image>()) || ApplyText(mTarget?.Get<Label>()) || ApplyElement(mTarget?.Get<RawImage>());

        public bool ApplyCanvasGroup()
        {
            if (mTarget?.Get<CanvasGroup>() is not { } group) return false;
            group.Alpha = GetColor().A;
            return true;
        }

        bool ApplyText(Label? label)
        {
            if (label != null && ColorRegister.GetFont((int)mFont) is { } font) label.Face = font;
            if (label != null && mFontSize > 0) label.FontSize = mFontSize;
            // A missing label gives false here, which lets ApplyGraphic go on to the RawImage.
            return ApplyElement(label);
        }

        bool ApplyElement(Graphic? element)
        {
            if (element == null) return false;
            element.Colour = GetColor();
            ApplyEffect(element);
            return true;
        }

        bool ApplyControl(Control? control)
        {
            if (control == null) return false;
            switch (mState)
            {
                case State.Highlight: control.HoverTint = GetColor(); break;
                case State.Press: control.PressedTint = GetColor(); break;
                case State.Disable: control.DisabledTint = GetColor(); break;
                // Normal and the ten custom states share the control's basic tint, so the one
                // applied last stays.
                default: control.Tint = GetColor(); break;
            }
            control.ClearState();
            // A control without a picture gets no effect but still counts as coloured.
            if (control.Picture is { } picture) ApplyEffect(picture);
            return true;
        }

        void ApplyEffect(Graphic element)
        {
            // The unit's own values hold unless the effect goes by number. A number that isn't
            // registered turns the kind into None, which removes any outline and shadow below.
            var (kind, colour, distance, fades) = (mEffect, mEffectColor, mEffectDistance, mGraphicAlpha);
            if (mIsRegEffect)
                (kind, colour, distance, fades) = ColorRegister.GetEffectData(mEffectID) is { } known
                    ? ((Effect)known.effectType, known.color, known.distance, known.isGraphicAlpha)
                    : (Effect.None, colour, distance, fades);
            if (kind == Effect.None)
            {
                element.Clear(EffectKind.Outline);
                element.Clear(EffectKind.Shadow);
                return;
            }
            // Any kind other than None and Outline becomes a shadow: a registered effectType of 1
            // gives an outline, 2 a shadow.
            element.Set(new Platform.Canvas.Effect
            {
                Kind = kind == Effect.Outline ? EffectKind.Outline : EffectKind.Shadow, Colour = colour, Distance = distance, UseAlpha = fades,
            });
        }
    }
}
