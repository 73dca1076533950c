using System.Numerics;
using System.Runtime.InteropServices;

namespace Ballclub.Platform.Input;

/// <summary>
/// What a mouse does at this moment. Hold is true while the key is down that keeps the first finger where it is. Touchpads turn
/// the wheel sideways, too.
/// </summary>
public readonly record struct MouseState(Vector2 Position, bool Left, bool Right, bool Hold, Vector2 Wheel);

/// <summary>
/// Turns a mouse into fingers. The left button is finger 0. Batting and zooming ask for two fingers at once: the right
/// button is a second one, and the first rests meanwhile. With the hold key down the first finger also stays when its
/// button is let go, and the left button then presses the second. The wheel is a pinch around the pointer.
/// </summary>
public sealed class MouseFingers
{
    const float PinchReach = 100, PinchStep = 1.12f, PinchRest = 0.25f;
    const int None = -1;

    readonly List<Touch> touches = [];
    readonly bool[] down = new bool[2];
    readonly Vector2[] places = new Vector2[2];
    Vector2 offset, pinchMiddle;
    int leftPresses = None;
    float pinch, pinchLeft;

    /// <summary>Puts the fingers of this frame into <see cref="Touches"/>.</summary>
    public void Read(in MouseState mouse, float seconds)
    {
        touches.Clear();
        if (!mouse.Left) leftPresses = None;
        else if (leftPresses == None) leftPresses = down[0] ? 1 : 0;
        bool first = leftPresses == 0 || (down[0] && mouse.Hold), second = leftPresses == 1 || mouse.Right;

        // A finger that has rested continues from its own place, not from where the mouse has moved meanwhile.
        if (!down[0]) offset = Vector2.Zero;
        else if (second || leftPresses != 0) offset = places[0] - mouse.Position;
        Move(0, first, mouse.Position + offset);
        Move(1, second, mouse.Position);
        Pinch(mouse, seconds);

        Touches.Set(CollectionsMarshal.AsSpan(touches));
        Touches.Pointer = mouse.Position;
        Touches.Wheel = mouse.Wheel;
    }

    void Move(int finger, bool now, Vector2 place)
    {
        if (!now && !down[finger]) return;
        var phase = !now ? TouchPhase.Ended : !down[finger] ? TouchPhase.Began : place != places[finger] ? TouchPhase.Moved : TouchPhase.Stationary;
        down[finger] = now;
        places[finger] = place;
        touches.Add(new Touch(finger, phase, place));
    }

    void Pinch(in MouseState mouse, float seconds)
    {
        if (mouse.Wheel.Y == 0 && pinchLeft <= 0) return;
        bool begins = pinchLeft <= 0;
        if (begins) (pinch, pinchMiddle) = (1, mouse.Position);
        // The frame in which a pinch begins must show the two fingers before they move: otherwise the game has no first
        // distance to compare with.
        pinch *= MathF.Pow(PinchStep, mouse.Wheel.Y);
        pinchLeft = mouse.Wheel.Y != 0 ? PinchRest : pinchLeft - seconds;
        var phase = begins ? TouchPhase.Began : pinchLeft <= 0 ? TouchPhase.Cancelled : TouchPhase.Moved;
        var reach = new Vector2(PinchReach * (begins ? 1 : pinch), 0);
        touches.Add(new Touch(Touch.PinchFinger, phase, pinchMiddle - reach));
        touches.Add(new Touch(Touch.PinchFinger + 1, phase, pinchMiddle + reach));
    }
}
