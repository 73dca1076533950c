/*
 * Describes animated elements and holds the callbacks for the end of a movement. Way reads the
 * target's state at the moment of the call and returns a function of progress, where 0 is that
 * state and 1 is the chosen end. Duration, delay, easing and the end signal are only stored here;
 * Way doesn't apply them.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;

namespace Ballclub.Unit;

partial class UnitTweener
{
    /// <summary>Callbacks for the end of a movement. They receive its direction.</summary>
    public sealed class TweenCompete
    {
        Action<bool>? listeners;

        /// <summary>
        /// Changes and returns the same object, so everyone who holds it sees the new listener,
        /// unlike += on a plain delegate.
        /// </summary>
        public static TweenCompete operator +(TweenCompete e, Action<bool> listener)
        {
            e.listeners += listener;
            return e;
        }

        public static TweenCompete operator -(TweenCompete e, Action<bool> listener)
        {
            e.listeners -= listener;
            return e;
        }

        public void Action(bool bForward) => listeners?.Invoke(bForward);
        public void Clear() => listeners = null;
    }

    public sealed class TweenColorData
    {
        [Authored] public Colour color = Colour.White;
        [Authored("number in the table of colours")] public int ID = 0;
        [Authored("0 to 255")] public int alpha = 255;

        /// <summary>
        /// For example, 255 gives 1, 51 gives 0.2 and 0 gives 0.
        /// </summary>
        public float colorA => alpha / 255f;
    }

    /// <summary>One element that is animated.</summary>
    public sealed class TweenData
    {
        [Authored("several parts may share one; it starts them alone")] public string id = "";
        [Authored] public SceneObject? target = null;
        [Authored] public TweenType tweenType = TweenType.Scale;
        [Authored("size, place in its parent, angles or extent at the beginning")] public Vector3 vecFrom = default;
        [Authored("and at the end")] public Vector3 vecTo = default;
        [Authored("colours by number")] public bool isUseID = false;
        [Authored] public TweenColorData fromColor = new();
        [Authored] public TweenColorData toColor = new();
        [Authored("seconds")] public float duration = 1;
        [Authored("seconds before it begins")] public float delay = 0;
        [Authored("how it gets there")] public Ease ease = Ease.OutCubic;
        [Authored("called once it has arrived")] public Signal end = new();

        public Colour ColorOf(bool forward)
        {
            var side = forward ? toColor : fromColor;
            // With a number, the alpha comes from the side's own alpha field and replaces that of
            // the table; otherwise the colour is used as it is.
            return isUseID ? ColorRegister.GetColor(side.ID).WithAlpha(side.colorA) : side.color;
        }

        /// <summary>Returns the animation from the target's present state to one of its two ends.</summary>
        public Action<float> Way(bool forward)
        {
            // The target must be set before this is called.
            var (o, end) = (target!, forward ? vecTo : vecFrom);
            var rect = o.MakeRect();
            switch (tweenType)
            {
                case TweenType.Scale:
                    // The start is captured once, here and in the other cases, so a movement that
                    // is reversed halfway continues from where it is without a jump.
                    var scale = o.LocalScale;
                    return t => o.LocalScale = Vector3.Lerp(scale, end, t);
                case TweenType.Position:
                    var (place, to) = (rect.Position, new Vector2(end.X, end.Y));
                    return t => rect.Position = Vector2.Lerp(place, to, t);
                case TweenType.Rotation:
                    var (turn, turned) = (o.LocalRotation, Turn.FromEuler(end));
                    // Slerp takes the shorter way round: from 0 to 270 degrees it turns 90 degrees
                    // backwards.
                    return t => o.LocalRotation = Quaternion.Slerp(turn, turned, t);
                case TweenType.Size:
                    var (size, wanted) = (rect.SizeDelta, new Vector2(end.X, end.Y));
                    return t => rect.SizeDelta = Vector2.Lerp(size, wanted, t);
                case TweenType.Color when o.Get<Graphic>() is { } element:
                    var (colour, painted) = (element.Colour, ColorOf(forward));
                    return t => element.Colour = Colour.Lerp(colour, painted, t);
                case TweenType.Canvas_A when o.Get<CanvasGroup>() is { } group:
                    // Only the alpha of the side counts here; its colour and number are ignored.
                    var (alpha, seen) = (group.Alpha, (forward ? toColor : fromColor).colorA);
                    return t => group.Alpha = alpha + (seen - alpha) * t;
                default:
                    // Also reached when the target lacks the Graphic or CanvasGroup that its type
                    // needs; the caller still gets a function, which does nothing.
                    return static _ => { };
            }
        }
    }
}
