using Ballclub.Platform.Content;
using Ballclub.Platform.Input;

namespace Ballclub.Platform.Canvas;

/// <summary>Does something when it is pressed and let go.</summary>
[Authored("does something when it is pressed")]
public class Button : Control, IPointerClick
{
    Key key;

    [Authored] public readonly Signal Click = new();

    [Authored("a key that presses it, as one more finger")]
    public Key Key
    {
        get => key;
        set
        {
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

    public virtual void PointerClick(Pointer pointer) => Press();

    /// <summary>As if tapped: nothing happens while it can't be used.</summary>
    public void Press()
    {
        if (IsRunning && IsInteractable) Click.Invoke();
    }
}
