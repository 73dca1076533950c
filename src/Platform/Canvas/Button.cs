/*
 * Turns touches and an optional key into presses. PressControl keeps its key registered with the
 * Pointers of its world between OnEnabled and OnDisabled, and passes a click on to Press, which
 * the derived class defines. Button invokes Click there, while Down and Up follow the finger
 * itself, linked by isHeld.
 */
using Ballclub.Platform.Content;
using Ballclub.Platform.Input;

namespace Ballclub.Platform.Canvas;

/// <summary>A control that can be pressed, by touch or with a key.</summary>
public abstract class PressControl : Control, IPointerClick
{
    Key key;

    [Authored("a key that presses it, as one more finger")]
    public Key Key
    {
        get => key;
        set
        {
            // Removed before the field changes and added again after it, so a running control
            // isn't registered twice. Otherwise only the field is set, and OnEnabled registers it.
            if (IsRunning) Pointers.Of(World).RemoveKey(this);
            key = value;
            if (IsRunning && key != Key.None) Pointers.Of(World).AddKey(this);
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (key != Key.None) Pointers.Of(World).AddKey(this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Pointers.Of(World).RemoveKey(this);
    }

    public virtual void PointerClick(Pointer pointer)
    {
        Log.Info($"[PRESS] {Describe()}");
        Press();
    }

    /// <summary>Does the same as a tap. Nothing happens while the control is disabled.</summary>
    public abstract void Press();
}

/// <summary>Triggers an action when it is pressed and released.</summary>
[Authored("does something when it is pressed")]
public class Button : PressControl
{
    [Authored("it was pressed and released")] public readonly Signal Click = new();
    [Authored("a finger goes down on it")] public readonly Signal Down = new();
    [Authored("the finger is lifted, wherever it is by then")] public readonly Signal Up = new();

    bool isHeld;

    public override void PointerDown(Pointer pointer)
    {
        base.PointerDown(pointer);
        if (!IsInteractable) return;
        isHeld = true;
        Down.Invoke();
    }

    public override void PointerUp(Pointer pointer)
    {
        base.PointerUp(pointer);
        // Asks for isHeld, not IsInteractable: a button that is locked while held still invokes Up
        // after its Down.
        if (!isHeld) return;
        isHeld = false;
        Up.Invoke();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // Up is not invoked here, and a later PointerUp does nothing.
        isHeld = false;
    }

    public override void Press()
    {
        // Checked here because code can call this without a pointer.
        if (IsRunning && IsInteractable) Click.Invoke();
    }
}
