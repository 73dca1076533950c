using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// Colours parts of a screen by state. On a button or toggle it can follow the control's state by itself. The ten custom
/// states belong to the screens and are set by code.
/// </summary>
[Authored("colours parts of a screen by state")]
public sealed partial class ColorSetter : Component, IFrame, ISelect, IDeselect, IPointerDown, IPointerUp
{
    public enum State { Normal, Highlight, Press, Disable, Custom0, Custom1, Custom2, Custom3, Custom4, Custom5, Custom6, Custom7, Custom8, Custom9 }
    public enum Effect { None, Outline, Shadow }
    public enum FontStyle { None = -1, Medium, Bold, Max }

    [Authored("follows the button or toggle on its object")] bool mIsInteractable = false;
    [Authored("what is coloured, by state")] List<ColorUnit> mList = [];

    bool mInit, mParentEnable = true;
    Button? mButton;
    Toggle? mToggle;

    bool IsControlOn => mToggle?.IsInteractable ?? mButton?.IsInteractable ?? true;

    /// <summary>Applies the colours for the control's present state.</summary>
    public void StartColor()
    {
        mButton = Object.Get<Button>();
        mToggle = Object.Get<Toggle>();
        mParentEnable = IsControlOn;
        SetColor(mIsInteractable && !mParentEnable ? State.Disable : State.Normal);
    }

    protected override void OnEnabled()
    {
        mInit = true;
        StartColor();
    }

    /// <summary>Applies the colours of an object that hasn't been shown yet.</summary>
    public void Init()
    {
        if (!mInit) OnEnabled();
    }

    void IFrame.Frame()
    {
        if (mButton == null && mToggle == null || IsControlOn == mParentEnable) return;
        mParentEnable = !mParentEnable;
        OnDisableSelectable(mParentEnable);
    }

    public void OnDisableSelectable(bool bEnable)
    {
        if (mIsInteractable) SetColorGraphics(bEnable ? State.Normal : State.Disable);
    }

    void ISelect.Selected() => Follow(State.Highlight, always: true);
    void IDeselect.Deselected() => Follow(State.Normal);
    void IPointerDown.PointerDown(Pointer pointer) => Follow(State.Press);
    void IPointerUp.PointerUp(Pointer pointer) => Follow(State.Highlight);

    void Follow(State state, bool always = false)
    {
        if (mIsInteractable && (always || mButton is null or { IsInteractable: true })) SetColorGraphics(state);
    }

    // --- Colours set by code

    /// <summary>Returns null, not an empty list, if the state has no colours.</summary>
    public List<ColorUnit>? FindUnits(State state) => mList.FindAll(u => u.state == state) is { Count: > 0 } found ? found : null;
    public ColorUnit? FindUnit(State state) => mList.Find(u => u.state == state);

    public void SetColor(State state) => SetColor(FindUnits(state));

    public void SetColor(List<ColorUnit>? units)
    {
        foreach (var unit in units ?? [])
            if ((unit.isRegisterColor || unit.isRegisterEffect) && unit.target == null) Log.Info($"not exist mTarget : {this}");
            else unit.Apply();
    }

    public void SetColorGraphics(State state) => SetColorGraphics(FindUnits(state));
    public void SetColorGraphics(List<ColorUnit>? units) => units?.ForEach(static u => u.ApplyGraphic());

    public static void SetColor(SceneObject? o, State state) => o?.Get<ColorSetter>()?.SetColor(state);
    public static void SetColorGraphics(SceneObject? o, State state) => o?.Get<ColorSetter>()?.SetColorGraphics(state);
}

public static partial class ColorSetterUtil
{
    public static void SetColorSetter(SceneObject? o, ColorSetter.State state) => ColorSetter.SetColor(o, state);
    public static void SetColorSetter(Component? element, ColorSetter.State state) => ColorSetter.SetColor(element?.Object, state);
}
