using System.Numerics;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

public enum ControlState { Normal, Hover, Pressed, Disabled }

/// <summary>
/// Anything on a screen that the player can use. It shows its state on its picture, in one or more ways: another sprite,
/// another tint, lighter under the mouse, its text lower, or the whole a little smaller. Derived classes may add their own.
/// </summary>
public abstract class Control : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit, ISelect, IDeselect, ILens
{
    const float HoverLight = 0.08f, PressTime = 0.06f, ReleaseTime = 0.12f;

    bool created, pressed, over;
    Tween? press;
    Sprite? sprite, shown;

    public Rect Rect => Object.MakeRect();

    [Authored("whether the player can use it")]
    public virtual bool Interactable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Refresh();
        }
    } = true;

    /// <summary>True if neither the control itself nor a group above it is disabled.</summary>
    public bool IsInteractable
    {
        get
        {
            if (!Interactable) return false;
            for (var o = Object; o != null; o = o.Parent)
                foreach (var component in o.ComponentSpan)
                    if (component is CanvasGroup { IsRunning: true, Interactable: false }) return false;
            return true;
        }
    }

    public ControlState State { get; private set; }

    [Authored("its picture, if its object has none")]
    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            sprite = value;
            if (!created) return;
            if (Picture is Image image) shown = image.Sprite;
            Show(atOnce: true);
        }
    }

    [Authored] public Sprite? PressedSprite { get; set; }
    [Authored] public Sprite? DisabledSprite { get; set; }
    [Authored] public Colour Tint { get; set; } = Colour.White;
    [Authored] public Colour HoverTint { get; set; } = Colour.White;
    [Authored] public Colour PressedTint { get; set; } = Colour.White;
    [Authored] public Colour DisabledTint { get; set; } = Colour.White;
    [Authored("colour of the texts on it while it can't be used")] public Colour? DisabledInk { get; set; }
    [Authored("how far its content moves down while it is pressed, in units")] public float PressedSink { get; set; }
    [Authored("its size while it is pressed")] public float PressedZoom { get; set; } = 1;

    /// <summary>The picture that shows the state; at first the one on its own object.</summary>
    public Graphic? Picture { get; set; }

    float zoom = 1;
    float ILens.Zoom => zoom;
    float ILens.Alpha => 1;
    Vector2 ILens.Shift => default;
    internal float Sink { get; private set; }
    internal Colour? Ink => State == ControlState.Disabled ? DisabledInk : null;

    protected override void OnCreated()
    {
        Object.MakeRect();
        Picture ??= Object.Get<Graphic>() ?? (sprite != null ? Object.Add<Image>() : null);
        created = true;
    }

    protected override void OnEnabled()
    {
        pressed = over = false;
        Change(atOnce: true);
    }

    protected override void OnDisabled() => ClearState();

    /// <summary>Returns to the normal look at once, and forgets a finger that is still on the control.</summary>
    public void ClearState()
    {
        pressed = over = false;
        Change(atOnce: true);
    }

    public virtual void PointerDown(Pointer pointer)
    {
        pressed = true;
        Change();
    }

    public virtual void PointerUp(Pointer pointer)
    {
        pressed = false;
        Change();
    }

    public virtual void PointerEnter(Pointer pointer)
    {
        over = pointer.Finger == 0;
        Change();
    }

    public virtual void PointerExit(Pointer pointer)
    {
        over = false;
        Change();
    }

    public virtual void Selected() { }
    public virtual void Deselected() { }

    /// <summary>Call this when <see cref="IsInteractable"/> may have changed.</summary>
    internal void Refresh()
    {
        if (created) Change();
    }

    void Change(bool atOnce = false)
    {
        var state = !IsInteractable ? ControlState.Disabled : pressed ? ControlState.Pressed : over ? ControlState.Hover : ControlState.Normal;
        if (state == State && !atOnce) return;
        State = state;
        OnState(state, atOnce);
    }

    /// <summary>Describes the control for a log: its screen, the object, and the key or the text on it.</summary>
    public string Describe()
    {
        var screen = Object;
        while (screen.Parent?.Parent?.Parent != null && !NameOf(screen).EndsWith("UI", StringComparison.Ordinal)) screen = screen.Parent;
        string? text = Object.GetAllBelow<Label>(shownOnly: true).Find(static label => label.PlainText.Length > 0)?.PlainText;
        string words = this is PressControl { Key: not Key.None and var key } ? $" {key}" : text != null ? $" '{text}'" : "";
        return $"{NameOf(screen)}/{Object.Name}{words}";

        static string NameOf(SceneObject o) => o.Name.Replace("(Clone)", "");
    }

    /// <summary>Shows a state. Derived classes call this one first.</summary>
    protected virtual void OnState(ControlState state, bool atOnce) => Show(atOnce);

    /// <summary>The sprite of the present state.</summary>
    protected virtual Sprite? SpriteNow => State switch
    {
        ControlState.Pressed => PressedSprite,
        ControlState.Disabled => DisabledSprite,
        _ => null,
    } ?? sprite;

    protected void Show(bool atOnce)
    {
        if (Picture is { } picture)
        {
            if (picture is Image image)
            {
                // If code has given the picture another sprite meanwhile, that is the normal one from now on.
                if (image.Sprite != shown && image.Sprite != null) sprite = image.Sprite;
                if (SpriteNow is { } now) image.Sprite = now;
                shown = image.Sprite;
            }
            if (Tint != HoverTint || Tint != PressedTint || Tint != DisabledTint)
                picture.Colour = State switch { ControlState.Hover => HoverTint, ControlState.Pressed => PressedTint, ControlState.Disabled => DisabledTint, _ => Tint };
            picture.Light = State == ControlState.Hover ? HoverLight : 0;
        }
        bool down = State == ControlState.Pressed;
        Sink = down ? PressedSink : 0;
        Object.Touch();
        float from = zoom, to = down ? PressedZoom : 1;
        press?.Stop();
        if (from == to) return;
        if (atOnce) SetZoom(to);
        else press = ZoomTween(from, to, down ? PressTime : ReleaseTime);
    }

    // PERF: a method of its own, because a lambda's captured variables are allocated even if the method around it doesn't reach
    // the lambda. Every button of a list would pay for that.
    Tween ZoomTween(float from, float to, float seconds) =>
        new Tween { Owner = this, Seconds = seconds, RealTime = true, Apply = t => SetZoom(from + (to - from) * t) }.Play();

    void SetZoom(float value)
    {
        zoom = value;
        Object.Touch();
    }
}
