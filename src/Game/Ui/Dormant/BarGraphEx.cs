/*
 * Draws a value as a slider with the value written beside it, and turns numbered scene objects
 * into screen areas. SetValue hands the bar's own parts to the static Show, which works on
 * whatever slider and text it is given, so other graphs can use it too.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Vell.UI;

/// <summary>A bar with its number beside it.</summary>
[Authored("a bar with its number")]
public sealed class BarGraphEx : UIBase
{
    [Authored] UILabel? label_Value = null;
    [Authored] Slider? slider = null;
    [Authored] UISprite? sprite_Fill = null;
    [Authored] UISprite? sprite_Handle = null;

    public float value => slider?.Value ?? 0;
    public UISprite? Fill => sprite_Fill;
    public UISprite? Handle => sprite_Handle;

    public void SetValue(float min, float max, float value) => Show(this, slider, label_Value, min, max, value);

    /// <summary>
    /// The number is rounded to a whole one, so 12.6 is written as "13". Without a slider the text
    /// isn't changed either.
    /// </summary>
    internal static void Show(UIBase graph, Slider? slider, Label? text, float min, float max, float value)
    {
        if (slider == null)
        {
            Platform.Base.Log.Error($"slider is null : {graph.Object.Name}");
            return;
        }
        UIUtil.SetSlider(slider, value, min, max);
        UIUtil.SetText(text, value.ToString("0"));
    }
}

/// <summary>A list of areas of a screen, found by index.</summary>
[Authored("areas by number")]
public sealed class UIColorGroup : Component
{
    [Authored] SceneObject[]? uis = null;

    /// <summary>
    /// The cast to uint turns a negative index into a huge one, so one comparison rejects both ends
    /// and gives null.
    /// </summary>
    public Rect? this[int index] => uis != null && (uint)index < (uint)uis.Length ? uis[index].MakeRect() : null;
}
