using System.Numerics;
using Ballclub.Platform.Content;
using Ballclub.Platform.Flow;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>What happens at the end of the content: it moves on freely, it is pulled back like a rubber band, or it stops.</summary>
public enum Movement { Free, Elastic, Clamped }

/// <summary>An upright area in the units of some object.</summary>
public readonly record struct Bounds(Vector2 Min, Vector2 Max)
{
    public Vector2 Size => Max - Min;
    public Vector2 Center => (Min + Max) / 2;
}

/// <summary>Scrolls content that is larger than its window: by finger, by mouse wheel or by code.</summary>
[Authored("scrolls content that is larger than itself")]
public class ScrollView : Component, IBeginDrag, IDrag, IEndDrag, IWheel, ILate, IPointerDown
{
    const float WheelStep = 90, WheelPull = 18, Slow = 150;

    [Authored("the content that is scrolled")] SceneObject content = null!;
    [Authored("the area in which the content is visible; without one, the whole object")] SceneObject? view = null;

    [Authored("the content was scrolled; 0 is the left and the lower end, 1 the right and the upper end")] public readonly Signal<Vector2> Changed = new();
    [Authored] public bool Horizontal { get; set; }
    [Authored] public bool Vertical { get; set; } = true;
    [Authored] public Movement Movement { get; set; } = Movement.Elastic;
    [Authored("seconds it takes to come back from beyond its end")] public float Elasticity { get; set; } = 0.1f;
    [Authored("keeps moving after the finger is lifted")] public bool Inertia { get; set; } = true;
    [Authored("the mouse wheel scrolls it")] public bool TakesWheel { get; set; } = true;
    [Authored("the part of its speed that is left after a second")] public float Slowing { get; set; } = 0.135f;

    Vector2 told = new(float.NaN), fingerStart, wheelRest;
    Bounds toldContent, toldView;

    public Rect Rect => Object.MakeRect();
    public Rect View => (view ?? Object).MakeRect();

    /// <summary>Null only while code is still creating the view.</summary>
    public Rect? Content
    {
        get => content?.MakeRect();
        set => content = value!.Object;
    }

    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get; set; }
    public bool IsDragging { get; private set; }

    /// <summary>True if it still moves after a drag, too fast for a finger to find something in it.</summary>
    internal bool IsGliding => !IsDragging && Velocity.LengthSquared() > Slow * Slow;

    /// <summary>Where the content was when the drag began. Lists that move their rows shift it with them.</summary>
    public Vector2 ContentStart { get; set; }

    /// <summary>Where the content was a frame ago, to measure its speed.</summary>
    public Vector2 Previous { get; set; }

    /// <summary>The window and the content, both as seen from the window's pivot.</summary>
    public Bounds ViewBounds { get; private set; }
    public Bounds ContentBounds { get; private set; }

    protected override void OnCreated()
    {
        Object.MakeRect();
        (view ?? Object).GetOrAdd<Mask>();
    }

    protected override void OnEnabled()
    {
        Velocity = wheelRest = default;
        IsDragging = false;
        RememberPrevious();
    }

    /// <summary>Measures the window and the content again.</summary>
    public virtual void UpdateBounds()
    {
        var window = View;
        ViewBounds = new Bounds(window.Low, window.High);
        ContentBounds = ViewBounds;
        if (Content is not { } inner) return;
        // For content directly below the window, the local position is exact. With other objects in between, it is calculated
        // from positions in the world.
        bool direct = inner.Object.Parent == window.Object;
        var scale = direct ? inner.Object.LocalScale : inner.Object.Scale / window.Object.Scale;
        var at = direct ? inner.Object.LocalPosition : window.Object.ToLocal(inner.Object.Position);
        var (factor, place) = (new Vector2(scale.X, scale.Y), new Vector2(at.X, at.Y));
        ContentBounds = new Bounds(place + inner.Low * factor, place + inner.High * factor);
    }

    public virtual void RememberPrevious()
    {
        if (Content is { } inner) Previous = inner.Position;
    }

    public virtual void StopMovement() => Velocity = wheelRest = default;

    /// <summary>Ends a drag, even if the finger is still down.</summary>
    public void LetGo()
    {
        StopMovement();
        IsDragging = false;
    }

    /// <summary>Moves the content; an axis that doesn't scroll keeps its place.</summary>
    public virtual void SetContentPosition(Vector2 position)
    {
        if (Content is not { } inner) return;
        var now = inner.Position;
        if (!Horizontal) position.X = now.X;
        if (!Vertical) position.Y = now.Y;
        if (position == now) return;
        inner.Position = position;
        UpdateBounds();
        Tell();
    }

    /// <summary>
    /// Moves the content without changing its speed or disturbing a finger that drags it. This is for lists that reuse a row
    /// from one end at the other end.
    /// </summary>
    public void Shift(Vector2 by)
    {
        if (Content is not { } inner) return;
        inner.Position += by;
        ContentStart += by;
        Previous += by;
    }

    /// <summary>How much of the whole content lies before the window (to the left or above it) and behind it, in units.</summary>
    public (float Before, float Behind) Beyond(int axis)
    {
        UpdateBounds();
        var whole = Whole;
        float low = ViewBounds.Min[axis] - whole.Min[axis], high = whole.Max[axis] - ViewBounds.Max[axis];
        return axis == 0 ? (low, high) : (high, low);
    }

    /// <summary>The distance from the left or upper edge of the window to the beginning of an element of the content.</summary>
    public float DistanceOf(Rect thing, int axis)
    {
        if (Content is not { } inner) return 0;
        UpdateBounds();
        var (place, scale) = (thing.Object.LocalPosition, ContentBounds.Size / Vector2.Max(inner.Size, Vector2.One));
        return axis == 0
            ? ContentBounds.Min.X - ViewBounds.Min.X + (place.X + thing.Low.X - inner.Low.X) * scale.X
            : ViewBounds.Max.Y - ContentBounds.Max.Y + (inner.High.Y - place.Y - thing.High.Y) * scale.Y;
    }

    /// <summary>From 0 at the left or bottom end to 1 at the other; a vertical list begins at 1. An axis that doesn't scroll keeps its place.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(NormalizedAt(0), NormalizedAt(1));
        set
        {
            if (Horizontal) SetNormalizedPosition(value.X, 0);
            if (Vertical) SetNormalizedPosition(value.Y, 1);
        }
    }

    public float NormalizedAt(int axis)
    {
        UpdateBounds();
        var (inner, window) = (Reaching(), ViewBounds);
        float rest = inner.Size[axis] - window.Size[axis];
        if (rest <= 0.01f) return axis == 0 ? 0 : 1;
        return (window.Min[axis] - inner.Min[axis]) / rest;
    }

    public virtual void SetNormalizedPosition(float value, int axis)
    {
        if (Content is not { } inner) return;
        UpdateBounds();
        var bounds = Reaching();
        float rest = bounds.Size[axis] - ViewBounds.Size[axis], move = ViewBounds.Min[axis] - value * rest - bounds.Min[axis];
        if (Math.Abs(move) < 0.01f) return;
        var to = inner.Position;
        to[axis] += move;
        inner.Position = to;
        Velocity = axis == 0 ? new(0, Velocity.Y) : new(Velocity.X, 0);
        UpdateBounds();
        Tell();
    }

    /// <summary>
    /// The area that can be scrolled through. It is larger than the content for a list that only has objects for the rows in view.
    /// </summary>
    protected virtual Bounds Whole => ContentBounds;

    /// <summary>
    /// The whole area. If it is smaller than the window, it is extended to fill the window, so that the content rests at the
    /// side of its pivot.
    /// </summary>
    Bounds Reaching()
    {
        var whole = Whole;
        if (Content is not { } inner) return whole;
        var less = Vector2.Max(ViewBounds.Size - whole.Size, Vector2.Zero);
        return new Bounds(whole.Min - less * inner.Pivot, whole.Max + less * (Vector2.One - inner.Pivot));
    }

    /// <summary>The position nearest to <paramref name="position"/> at which the content may come to rest.</summary>
    public Vector2 Within(Vector2 position)
    {
        if (Content is not { } inner) return position;
        UpdateBounds();
        return position + WayBack(position - inner.Position);
    }

    /// <summary>How far the content would have to come back into its limits after a move.</summary>
    Vector2 WayBack(Vector2 move)
    {
        var back = Vector2.Zero;
        if (Movement == Movement.Free) return back;
        var inner = Reaching();
        for (int axis = 0; axis < 2; axis++)
        {
            if (!(axis == 0 ? Horizontal : Vertical)) continue;
            float low = inner.Min[axis] + move[axis] - ViewBounds.Min[axis], high = ViewBounds.Max[axis] - inner.Max[axis] - move[axis];
            if (low > 0.001f) back[axis] = -low;
            else if (high > 0.001f) back[axis] = high;
        }
        return back;
    }

    // --- Fingers

    public virtual void PointerDown(Pointer pointer) => StopMovement();

    public virtual void BeginDrag(Pointer pointer)
    {
        if (!IsRunning || Content is not { } inner) return;
        UpdateBounds();
        View.TryFromPixels(pointer.Position, out fingerStart);
        ContentStart = inner.Position;
        IsDragging = true;
    }

    public virtual void Drag(Pointer pointer)
    {
        if (!IsDragging || Content is not { } inner || !View.TryFromPixels(pointer.Position, out var finger)) return;
        UpdateBounds();
        var to = ContentStart + finger - fingerStart;
        var back = WayBack(to - inner.Position);
        to += back;
        if (Movement == Movement.Elastic)
            for (int axis = 0; axis < 2; axis++)
                if (back[axis] != 0) to[axis] -= Stretched(back[axis], ViewBounds.Size[axis]);
        SetContentPosition(to);
    }

    public virtual void EndDrag(Pointer pointer) => IsDragging = false;

    /// <summary>The further the content is pulled past its end, the less it follows the finger.</summary>
    static float Stretched(float pull, float room) => (1 - 1 / (Math.Abs(pull) * 0.55f / Math.Max(room, 1) + 1)) * room * Math.Sign(pull);

    void IWheel.Wheel(Pointer pointer)
    {
        if (!TakesWheel) return;
        Velocity = default;
        var turn = pointer.Wheel * WheelStep;
        // Most mouse wheels only turn up and down, so that also scrolls a horizontal list.
        wheelRest += Vertical ? new Vector2(turn.X, -turn.Y) : new Vector2(turn.X + turn.Y, 0);
    }

    // --- Frames

    public virtual void Late()
    {
        if (Content is not { } inner) return;
        float time = Time.RealDelta;
        UpdateBounds();
        if (!IsDragging && time > 0) Glide(inner, time);
        if (IsDragging && Inertia && time > 0) Velocity = Vector2.Lerp(Velocity, (inner.Position - Previous) / time, Math.Min(time * 10, 1));
        Tell();
        RememberPrevious();
    }

    void Glide(Rect inner, float time)
    {
        var back = WayBack(default);
        if (back == default && Velocity == default && wheelRest == default) return;
        var (to, speed) = (inner.Position, Velocity);
        if (wheelRest != default)
        {
            var step = wheelRest.LengthSquared() < 1 ? wheelRest : wheelRest * Math.Min(time * WheelPull, 1);
            wheelRest -= step;
            to += step;
            to += WayBack(to - inner.Position);
        }
        else
            for (int axis = 0; axis < 2; axis++)
                if (Movement == Movement.Elastic && back[axis] != 0)
                {
                    float place = to[axis], v = speed[axis];
                    Easing.Damp(ref place, to[axis] + back[axis], ref v, Elasticity, time);
                    (to[axis], speed[axis]) = Math.Abs(v) < 1 ? (to[axis] + back[axis], 0) : (place, v);
                }
                else if (Inertia)
                {
                    speed[axis] *= MathF.Pow(Slowing, time);
                    if (Math.Abs(speed[axis]) < 1) speed[axis] = 0;
                    to[axis] += speed[axis] * time;
                }
                else speed[axis] = 0;
        if (Movement == Movement.Clamped)
        {
            var stop = WayBack(to - inner.Position);
            to += stop;
            for (int axis = 0; axis < 2; axis++)
                if (stop[axis] != 0) speed[axis] = 0;
        }
        Velocity = speed;
        SetContentPosition(to);
    }

    void Tell()
    {
        if (Content is not { } inner || inner.Position == told && ContentBounds.Size == toldContent.Size && ViewBounds == toldView) return;
        (told, toldContent, toldView) = (inner.Position, ContentBounds, ViewBounds);
        if (Changed.IsBound) Changed.Invoke(NormalizedPosition);
    }
}
