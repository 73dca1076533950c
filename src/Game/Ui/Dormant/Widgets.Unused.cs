using System.Numerics;

namespace Ballclub;

public sealed partial class InactiveTimer
{
    /// <summary>Sets after how many seconds the object is hidden, from the next time it is shown.</summary>
    public static void SetTime(SceneObject? o, float fTime)
    {
        if (Of(o) is { } timer) timer.seconds = Math.Max(Least, fTime);
    }
}

public sealed partial class BarGraph
{
    public void SetColor(ColorSetter.State state)
    {
        ColorSetterUtil.SetColorSetter(text_Value, state);
        ColorSetterUtil.SetColorSetter(slider?.FillObject, state);
        ColorSetterUtil.SetColorSetter(slider?.KnobObject, state);
    }
}

public sealed partial class UIMoveRect
{
    /// <summary>Converts a position on the screen to one relative to the view's parent.</summary>
    public Vector2 WorldToAnchoredByMyParent(Vector3 point)
    {
        var parent = Object.Parent?.Position ?? default;
        return new Vector2(point.X - parent.X, point.Y - parent.Y);
    }
}
