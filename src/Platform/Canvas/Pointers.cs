using System.Numerics;
using System.Runtime.CompilerServices;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>
/// Brings fingers to what they touch. Each has its own pressed control, so two buttons can be held at once. A key that a
/// button names is one more finger on that button.
/// </summary>
public sealed class Pointers
{
    const int KeyFinger = 1000;
    /// <summary>Seconds within which a finger that comes back to the same place still means what was there.</summary>
    public const double DoubleClick = 0.35;
    static readonly ConditionalWeakTable<GameWorld, Pointers> all = [];

    readonly GameWorld world;
    readonly Canvases canvases;
    readonly List<Pointer> pointers = [];
    readonly List<PressControl> keyed = [];
    Kept<SceneObject> selected;

    Pointers(GameWorld world) => (this.world, canvases) = (world, Canvases.Of(world));
    public static Pointers Of(GameWorld world) => all.GetValue(world, static w => new Pointers(w));

    /// <summary>Pixels that a finger moves before it drags.</summary>
    public float DragThreshold { get; set; } = 30;

    /// <summary>False: fingers do nothing, and what is held is let go.</summary>
    public bool Enabled { get; set; } = true;

    /// <summary>The object that was touched last and wants to know it, or that code has chosen.</summary>
    public SceneObject? Selected
    {
        get => selected.Value;
        set
        {
            var old = selected.Value;
            if (old == value) return;
            selected = value;
            if (old != null) Call<IDeselect>(old, static (c, _) => c.Deselected(), null!);
            if (value != null) Call<ISelect>(value, static (c, _) => c.Selected(), null!);
        }
    }

    /// <summary>The keys go into a text.</summary>
    public bool IsWriting => Selected?.Get<InputField>() is { IsRunning: true };

    public IReadOnlyList<Pointer> All => pointers;

    internal void AddKey(PressControl control) => keyed.Add(control);
    internal void RemoveKey(PressControl control) => keyed.Remove(control);

    internal void Route()
    {
        canvases.FitScreen();
        var touches = Touches.All;
        for (int i = 0; i < touches.Count; i++)
            if (!touches[i].IsPinch) Take(touches[i]);
        // Also where the button has gone meanwhile: the next one with this key must find it up.
        for (int i = 0; i < pointers.Count; i++)
            if (pointers[i] is { Finger: >= KeyFinger, IsDown: true } held && !Keys.IsDown((Key)(held.Finger - KeyFinger))) Lift(held, Enabled);
        for (int i = 0; i < keyed.Count; i++) TakeKey(keyed[i]);
        Hover();
    }

    Pointer Of(int finger)
    {
        foreach (var known in pointers)
            if (known.Finger == finger) return known;
        var pointer = new Pointer(finger);
        pointers.Add(pointer);
        return pointer;
    }

    void Take(in Touch touch)
    {
        var pointer = Of(touch.Finger);
        pointer.Delta = touch.Phase == TouchPhase.Began ? default : touch.Position - pointer.Position;
        pointer.Position = touch.Position;
        switch (touch.Phase)
        {
            case TouchPhase.Began:
                if (pointer.IsDown) Lift(pointer, false);
                if (Enabled) Press(pointer);
                break;
            case TouchPhase.Ended when Enabled:
                // A quick finger has gone on since the last picture.
                if (pointer.IsDown && pointer.Delta != Vector2.Zero) Move(pointer);
                Lift(pointer, true);
                break;
            case TouchPhase.Ended or TouchPhase.Cancelled:
                Lift(pointer, false);
                break;
            default:
                if (!Enabled) Lift(pointer, false);
                else if (pointer.IsDown && pointer.Delta != Vector2.Zero) Move(pointer);
                break;
        }
    }

    void TakeKey(PressControl button)
    {
        if (!Keys.Began(button.Key) || IsTyped(button.Key) || !Enabled || !button.IsRunning) return;
        var (low, high) = button.Rect.Pixels;
        var pointer = Of(KeyFinger + (int)button.Key);
        if (pointer.IsDown) return;
        pointer.Position = (low + high) / 2;
        pointer.Delta = default;
        // A key reaches only what a finger would: not a button below a popup.
        if (canvases.Hit(pointer.Position) is { } over && over.IsBelow(button.Object)) Press(pointer);
    }

    /// <summary>What belongs into a text goes there while one is being written.</summary>
    bool IsTyped(Key key) => key is >= Key.Space and <= Key.BackQuote && IsWriting;

    void Press(Pointer pointer)
    {
        var over = canvases.Hit(pointer.Position);
        pointer.IsDown = true;
        pointer.IsDragging = false;
        pointer.WaitsToDrag = true;
        if (IsAfterthought(pointer, Listener(over))) return;
        pointer.PressPosition = pointer.Position;
        (pointer.PressTime, pointer.LastPressed) = (Time.RealNow, Listener(over));
        Enter(pointer, over);
        Selected = Nearest<ISelect>(over);
        pointer.Clicked = Nearest<IPointerClick>(over);
        pointer.Dragged = Nearest<IDrag>(over);
        pointer.Pressed = Listener(over);
        if (pointer.Pressed != null) Call<IPointerDown>(pointer.Pressed, static (c, p) => c.PointerDown(p), pointer);
    }

    /// <summary>
    /// The second press of a double click isn't meant for what the first one has brought to its place. Where that still is what it was, as with
    /// small buttons beside each other, a quick finger means the next one.
    /// </summary>
    bool IsAfterthought(Pointer pointer, SceneObject? over) =>
        pointer.Finger < KeyFinger && Time.RealNow < pointer.PressTime + DoubleClick && over != pointer.LastPressed.Value && Vector2.Distance(pointer.Position, pointer.PressPosition) < DragThreshold
        && Listener(canvases.Hit(pointer.PressPosition)) != pointer.LastPressed.Value;

    void Move(Pointer pointer)
    {
        Enter(pointer, canvases.Hit(pointer.Position));
        if (pointer.Dragged == null) return;
        if (!pointer.IsDragging)
        {
            if (pointer.WaitsToDrag && Vector2.Distance(pointer.Position, pointer.PressPosition) < DragThreshold) return;
            // The list below a button takes over: the button is let go without a click.
            if (pointer.Pressed != pointer.Dragged) Release(pointer);
            pointer.IsDragging = true;
            pointer.PressTime = double.MinValue;
            Call<IBeginDrag>(pointer.Dragged, static (c, p) => c.BeginDrag(p), pointer);
        }
        if (pointer.Dragged != null) Call<IDrag>(pointer.Dragged, static (c, p) => c.Drag(p), pointer);
    }

    void Release(Pointer pointer)
    {
        var pressed = pointer.Pressed;
        (pointer.Pressed, pointer.Clicked) = (null, null);
        if (pressed != null) Call<IPointerUp>(pressed, static (c, p) => c.PointerUp(p), pointer);
    }

    void Lift(Pointer pointer, bool mayClick)
    {
        if (!pointer.IsDown) return;
        pointer.IsDown = false;
        var clicked = mayClick && !pointer.IsDragging ? pointer.Clicked : null;
        var over = clicked == null ? null : canvases.Hit(pointer.Position);
        Release(pointer);
        if (clicked != null && over != null && Nearest<IPointerClick>(over) == clicked) Call<IPointerClick>(clicked, static (c, p) => c.PointerClick(p), pointer);
        if (pointer is { IsDragging: true, Dragged: { } dragged }) Call<IEndDrag>(dragged, static (c, p) => c.EndDrag(p), pointer);
        pointer.IsDragging = false;
        pointer.Dragged = null;
        // Only the mouse stays above something when its button is up.
        if (pointer.Finger != 0) Enter(pointer, null);
    }

    void Hover()
    {
        var mouse = Of(0);
        if (mouse.IsDown) return;
        mouse.Position = Touches.Pointer;
        Enter(mouse, Enabled && mouse.Position.X >= 0 ? canvases.Hit(mouse.Position) : null);
        if (Touches.Wheel == default || Nearest<IWheel>(mouse.Over) is not { } wheel) return;
        mouse.Wheel = Touches.Wheel;
        Call<IWheel>(wheel, static (c, p) => c.Wheel(p), mouse);
    }

    /// <summary>Tells those that the finger has left, from the inside out, then those that it has come to.</summary>
    void Enter(Pointer pointer, SceneObject? over)
    {
        if (pointer.Over == over && over is not { Shown: false }) return;
        pointer.Over = over;
        for (int i = 0; i < pointer.Entered.Count; i++)
        {
            var left = pointer.Entered[i];
            if (over != null && over.IsBelow(left)) continue;
            pointer.Entered.RemoveAt(i--);
            Call<IPointerExit>(left, static (c, p) => c.PointerExit(p), pointer);
        }
        for (var o = over; o != null; o = o.Parent)
            if (!pointer.Entered.Contains(o))
            {
                pointer.Entered.Add(o);
                Call<IPointerEnter>(o, static (c, p) => c.PointerEnter(p), pointer);
            }
    }

    /// <summary>Who hears of a finger that goes down on an object.</summary>
    internal static SceneObject? Listener(SceneObject? on) => Nearest<IPointerDown>(on) ?? Nearest<IPointerClick>(on);

    static SceneObject? Nearest<T>(SceneObject? from) where T : class
    {
        for (var o = from; o != null; o = o.Parent)
            foreach (var component in o.ComponentSpan)
                if (component is T && component.IsRunning) return o;
        return null;
    }

    /// <summary>Tells every component of an object, unless it has been hidden meanwhile.</summary>
    void Call<T>(SceneObject o, Action<T, Pointer> call, Pointer pointer) where T : class
    {
        for (int i = 0; i < o.Components.Count; i++)
            if (o.Components[i] is { IsRunning: true } component && component is T listener)
                try { call(listener, pointer); }
                catch (Exception e) { world.Report(component, e); }
    }
}
