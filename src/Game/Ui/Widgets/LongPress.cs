using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>Raises an event once when a finger has been held on its object for a while.</summary>
[Authored("tells when a finger stays on it")]
public sealed class LongPressEventTrigger : Component, IPointerDown, IPointerUp, IPointerExit
{
    [Authored("seconds")] public float pressTime { get; set; } = 1;
    [Authored] public readonly Signal onLongPress = new();

    /// <summary>True if the last press was a long one.</summary>
    public bool isLongPress { get; private set; }

    void IPointerDown.PointerDown(Pointer pointer)
    {
        isLongPress = false;
        this.After(pressTime, nameof(OnLongPress), OnLongPress);
    }

    void IPointerUp.PointerUp(Pointer pointer)
    {
        isLongPress = false;
        this.CancelAfter();
    }

    void IPointerExit.PointerExit(Pointer pointer) => this.CancelAfter();
    protected override void OnDisabled() => this.CancelAfter();

    void OnLongPress()
    {
        isLongPress = true;
        this.CancelAfter();
        onLongPress.Invoke();
    }
}

/// <summary>A button with a second action for a long press. Releasing it then doesn't count as a click.</summary>
[Authored("a button that can be held")]
public sealed class ButtonEx : Button
{
    bool isHold = true;

    [Authored("seconds")] public float pressTime { get; set; } = 1;
    [Authored("held so long")] public readonly Signal onLongPress = new();

    public override void PointerDown(Pointer pointer)
    {
        base.PointerDown(pointer);
        isHold = false;
        if (IsInteractable) this.After(pressTime, nameof(OnLongPress), OnLongPress);
    }

    void OnLongPress()
    {
        isHold = true;
        this.CancelAfter();
        onLongPress.Invoke();
    }

    public override void PointerClick(Pointer pointer)
    {
        if (!isHold) base.PointerClick(pointer);
    }

    public override void PointerUp(Pointer pointer)
    {
        if (isHold) ClearState();
        else base.PointerUp(pointer);
        this.CancelAfter();
    }

    /// <summary>Moving off the button releases it.</summary>
    public override void PointerExit(Pointer pointer)
    {
        PointerUp(pointer);
        base.PointerExit(pointer);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        this.CancelAfter();
    }
}
