using System.Numerics;
using System.Runtime.CompilerServices;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>
/// Notifies objects of the fingers that touch them. Each finger has its own pressed control, so two buttons can be held at
/// once. The key of a button counts as one more finger on that button.
/// </summary>
public sealed class Pointers
{
    const int KeyFinger = 1000;
    /// <summary>
    /// If a finger comes back to the same place within this many seconds, it is still meant for the object that was there before.
    /// </summary>
    public const double DoubleClick = 0.35;
    static readonly ConditionalWeakTable<GameWorld, Pointers> all = [];

    readonly GameWorld world;
    readonly Canvases canvases;
    readonly List<Pointer> pointers = [];
    readonly List<PressControl> keyed = [];
    Kept<SceneObject> selected;

    Pointers(GameWorld world) => (this.world, canvases) = (world, Canvases.Of(world));
    public static Pointers Of(GameWorld world) => all.GetValue(world, static w => new Pointers(w));

    /// <summary>Pixels that a finger has to move before it drags.</summary>
    public float DragThreshold { get; set; } = 30;

    /// <summary>If false, touches have no effect, and controls that are held down are released.</summary>
    public bool Enabled { get; set; } = true;

    /// <summary>The object with an <see cref="ISelect"/> component that was touched last, or that code has selected.</summary>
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

    /// <summary>True while the player types into an input field.</summary>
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
        // The key is released even if its button is gone by now: otherwise the next button with the same key couldn't be pressed.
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
                // A quick finger may have moved further since the last frame.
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
        // A key presses only what a finger could press too, and not a button that is covered by a popup.
        if (canvases.Hit(pointer.Position) is { } over && over.IsBelow(button.Object)) Press(pointer);
    }

    /// <summary>True for a key that types a character while the player writes a text: then it doesn't press a button.</summary>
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
        // The player wants to stop the list. What passes below his finger is there by chance.
        if (Nearest<IDrag>(over) is { } list && list.Get<ScrollView>() is { IsGliding: true }) over = list;
        Enter(pointer, over);
        Selected = Nearest<ISelect>(over);
        pointer.Clicked = Nearest<IPointerClick>(over);
        pointer.Dragged = Nearest<IDrag>(over);
        pointer.Pressed = Listener(over);
        if (pointer.Pressed != null) Call<IPointerDown>(pointer.Pressed, static (c, p) => c.PointerDown(p), pointer);
    }

    /// <summary>
    /// True for the second press of a double click if the first press has put another object in this place: the player didn't
    /// mean that one. If the object of the first press is still there, as with small buttons beside each other, a quick second
    /// press does count.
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
            // The list that contains the pressed button takes over, and the button is released without a click.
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
        // Only the mouse can be over an object without pressing anything.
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

    /// <summary>Notifies the objects that the finger has left, from the inside out, then those that it has entered.</summary>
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

    /// <summary>The object that is notified when a finger goes down on <paramref name="on"/>: itself or one above it.</summary>
    internal static SceneObject? Listener(SceneObject? on) => Nearest<IPointerDown>(on) ?? Nearest<IPointerClick>(on);

    static SceneObject? Nearest<T>(SceneObject? from) where T : class
    {
        for (var o = from; o != null; o = o.Parent)
            foreach (var component in o.ComponentSpan)
                if (component is T && component.IsRunning) return o;
        return null;
    }

    /// <summary>Notifies every component of an object that implements the interface, unless it has been hidden meanwhile.</summary>
    void Call<T>(SceneObject o, Action<T, Pointer> call, Pointer pointer) where T : class
    {
        for (int i = 0; i < o.Components.Count; i++)
            if (o.Components[i] is { IsRunning: true } component && component is T listener)
                try { call(listener, pointer); }
                catch (Exception e) { world.Report(component, e); }
    }
}
