/*
 * Carries the state of buttons and toggles over to other elements. UIButton and UIToggle turn
 * control states and touches into a State, and Tell passes it to each ColorOptions, whose target
 * restyles itself as an IStateHandler. PressScale shrinks and restores the control for both if
 * mUseTween is set. UIScrollRect stands apart from this and only adapts a scroll view.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Vell.UI;

/// <summary>An element whose look depends on the state of a button or toggle, with its colours for the three states.</summary>
public sealed partial class ColorOptions
{
    [Authored("the element")] SceneObject mTarget = null!;
    [Authored] ColorUnit mNormal = new(State.Normal);
    [Authored] ColorUnit mPressed = new(State.Pressed);
    [Authored] ColorUnit mDisable = new(State.Disabled);

    /// <summary>
    /// A target without an IStateHandler is skipped. The false keeps the state from going on to the
    /// elements inside the target.
    /// </summary>
    public void UpdateState(State state) => mTarget.Get<IStateHandler>()?.UpdateState(state, false);
    public void UpdateState(int state) => mTarget.Get<IStateHandler>()?.UpdateState(state, false);
}

/// <summary>A button that changes the look of other elements when it is pressed or disabled.</summary>
[Authored("a button that restyles other elements")]
public class UIButton : Button, IStateHandler
{
    [Authored("elements it restyles")] List<ColorOptions> mColorOptions = [];
    [Authored("becomes a little smaller under the finger")] public bool mUseTween = false;

    protected override void OnState(ControlState state, bool atOnce)
    {
        base.OnState(state, atOnce);
        // Other control states are left out here, since the pressed look comes from PointerDown.
        if (state is ControlState.Normal or ControlState.Disabled) Tell(state == ControlState.Normal ? UI.State.Normal : UI.State.Disabled);
    }

    public override void PointerDown(Pointer pointer)
    {
        base.PointerDown(pointer);
        OnPress(true);
    }

    public override void PointerUp(Pointer pointer)
    {
        base.PointerUp(pointer);
        OnPress(false);
    }

    void OnPress(bool pressed)
    {
        // A disabled button keeps its disabled look and its size when it is touched.
        if (!IsInteractable) return;
        Tell(pressed ? UI.State.Pressed : UI.State.Normal);
        if (mUseTween) PressScale.Play(this, pressed);
    }

    void Tell(State state)
    {
        foreach (var option in mColorOptions) option.UpdateState(state);
    }

    public void UpdateState(State state, bool applyChild)
    {
        Tell(state);
        if (applyChild) UIUtil.UpdateChildState(Object, state, true);
    }

    /// <summary>
    /// Numbers reach only looks marked as custom, so state 0 here isn't the same as Normal.
    /// </summary>
    public void UpdateState(int state, bool applyChild)
    {
        foreach (var option in mColorOptions) option.UpdateState(state);
        if (applyChild) UIUtil.UpdateChildState(Object, state, true);
    }
}

/// <summary>A toggle that changes the look of other elements with its state. While it is on they look pressed.</summary>
[Authored("a toggle that restyles other elements")]
public class UIToggle : Toggle
{
    [Authored("elements it restyles")] List<ColorOptions> mColorOptions = [];
    [Authored("becomes a little smaller under the finger")] bool mUseTween = false;

    protected override void OnCreated()
    {
        base.OnCreated();
        // The new value arrives as pressed, so switching on gives the pressed look and switching
        // off the normal one.
        Changed.Add(OnPress);
    }

    protected override void OnState(ControlState state, bool atOnce)
    {
        base.OnState(state, atOnce);
        if (state == ControlState.Disabled) Tell(UI.State.Disabled);
        else if (state == ControlState.Normal) Tell(IsOn ? UI.State.Pressed : UI.State.Normal);
    }

    public override void PointerDown(Pointer pointer)
    {
        base.PointerDown(pointer);
        OnPress(true);
    }

    public override void PointerUp(Pointer pointer)
    {
        base.PointerUp(pointer);
        // Releasing returns to the look of the current value, not to Normal. With mUseTween a
        // toggle that is on therefore also stays at the small size.
        OnPress(IsOn);
    }

    void OnPress(bool pressed)
    {
        if (!IsInteractable) return;
        Tell(pressed ? UI.State.Pressed : UI.State.Normal);
        if (mUseTween) PressScale.Play(this, pressed);
    }

    void Tell(State state)
    {
        foreach (var option in mColorOptions) option.UpdateState(state);
    }
}

static class PressScale
{
    const float Small = 0.95f, Seconds = 0.1f;

    public static void Play(Control control, bool pressed)
    {
        // Starts from the present scale, so a release halfway through the press doesn't jump: from
        // 0.97 it grows straight to 1.
        var (from, to) = (control.Object.LocalScale, pressed ? new Vector3(Small, Small, 1) : Vector3.One);
        new Platform.Flow.Tween
        {
            // OutBack runs a little past its end before it settles, and t isn't clamped below, so
            // the scale can briefly pass its target.
            Owner = control, Seconds = Seconds, RealTime = true, Ease = Platform.Flow.Ease.OutBack,
            Apply = t => control.Object.LocalScale = from + (to - from) * t,
        }.Play();
    }
}

/// <summary>A scroll view whose own picture is invisible and only takes the touches.</summary>
[Authored("moves what is larger than itself")]
public class UIScrollRect : ScrollView
{
    protected override void OnCreated()
    {
        base.OnCreated();
        if (Object.Get<Image>() is { } image) image.Colour = Colour.Clear;
    }

    /// <summary>Scrolls back to the top left.</summary>
    public void ResetPosition() => NormalizedPosition = new Vector2(0, 1);
}
