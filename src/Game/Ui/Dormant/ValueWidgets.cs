using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>A toggle that colours its text by its state, and shows another object while it is on.</summary>
[Authored("a toggle that shows something while it is on")]
public sealed class ToggleEx : Toggle
{
    [Authored("colours its text")] ColorSetter? mTextColor = null;
    [Authored("shown while it is on")] SceneObject? mObject = null;
    [Authored] ColorSetter.State mOffState = ColorSetter.State.Custom0;
    [Authored] ColorSetter.State mOnState = ColorSetter.State.Custom1;

    bool isInit;

    /// <summary>Setting this updates the look even if the state stays the same.</summary>
    public bool isOn
    {
        get => IsOn;
        set
        {
            IsOn = value;
            OnToggle(value);
        }
    }

    protected override void OnStart()
    {
        base.OnStart();
        Changed.Add(OnToggle);
        if (!isInit) OnToggle(false);
    }

    public void OnToggle(bool isOn)
    {
        isInit = true;
        mTextColor?.SetColor(isOn ? mOnState : mOffState);
        if (mObject == null || mObject.Active == isOn) return;
        if (mObject.Get<UIBase>() is { } screen) screen.SetActive(isOn);
        else mObject.Active = isOn;
    }
}

/// <summary>A slider that remembers the values it was given, even if its range changes them.</summary>
[Authored("a slider for code")]
public sealed class SliderUI : UIBase
{
    [Authored] Slider slider = null!;
    float _value, _min, _max;

    public float value { get => _value; set => slider.Value = _value = value; }
    public float min { get => _min; set => slider.Min = _min = value; }
    public float max { get => _max; set => slider.Max = _max = value; }

    public void SetValue(float value) => this.value = value;

    public void SetValue(float value, float min, float max)
    {
        this.min = min;
        this.max = max;
        this.value = value;
    }
}

/// <summary>A bar with its number, coloured by state.</summary>
[Authored("a bar with its number, in colours by state")]
public sealed class BarGraph : UIBase
{
    [Authored] Label? text_Value = null;
    [Authored] Slider? slider = null;

    public float value => slider?.Value ?? 0;

    public void SetValue(float min, float max, float value) => BarGraphEx.Show(this, slider, text_Value, min, max, value);

    public void SetColor(ColorSetter.State state)
    {
        ColorSetterUtil.SetColorSetter(text_Value, state);
        ColorSetterUtil.SetColorSetter(slider?.FillObject, state);
        ColorSetterUtil.SetColorSetter(slider?.KnobObject, state);
    }
}
