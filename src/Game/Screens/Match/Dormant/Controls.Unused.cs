/*
 * Adds small accessors and shortcuts to the match controls, which reach the private fields of
 * their partial classes.
 */
using System.Numerics;

namespace Ballclub;

public sealed partial class JoyStickUI
{
    public void ForceRefresh() => joystick?.OnTouchEvent();
}

public sealed partial class PitchPointUI
{
    public Vector3 pickerPos => img_Picker?.Object.Position ?? default;
}

public sealed partial class StrikeZoneUI
{
    public Vector3 GetStrike2PitchPoint(out Vector3 size)
    {
        // The size as drawn: a rectangle of 100 by 120 at a scale of 0.5 gives 50 by 60. Without
        // an image it is 0 by 0.
        size = new Vector3((img_StrikeZone?.Rect.Size ?? Vector2.Zero) * new Vector2(GetStrikeZoneScale().X, GetStrikeZoneScale().Y), 1);
        return Object.Position;
    }
}

public sealed partial class TimingContactUI
{
    public Vector3 pitchPointPos => go_PitchPoint?.Position ?? default;
}

public sealed partial class Joystick_N
{
    public void OnUpdate() => OnTouchEvent();
}

public sealed partial class PitchThrowPointUI
{
    public void OnPitch() => object_movement?.SetActive(false);
}

public sealed partial class MatchBatterUI
{
    public bool isJoystickMove => joystickUI is { isDragging: true };
}
