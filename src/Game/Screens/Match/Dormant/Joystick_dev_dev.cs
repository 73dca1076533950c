/*
 * Follows one finger on a fixed area and reports it through three callbacks. OnTouchEvent or
 * OnMouseEvent passes the frame's touches to Take, which lets the first finger inside the area own
 * the stick until it is lifted. SetResult works out the offset and direction and moves stickObject
 * before the callback for a beginning or a move runs. The second part adds a mouse-only variant to
 * Joystick_N.
 */
using System.Numerics;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>A stick for experiments. It has a fixed place and can move an object itself.</summary>
public sealed class Joystick_dev_dev
{
    /// <summary>The part of the stick's width around the middle that has no direction.</summary>
    const float CenterRange = 0.05f;

    public enum InputType { None = -1, Input_Touch, Input_Mouse }

    public sealed class InputEvent
    {
        public InputType inputType = InputType.None;
        public Vector2 controlPoint, deltaPosition;
        /// <summary>The direction, as in <see cref="Joystick_N.Result.direction"/>.</summary>
        public int controllerDir = Joystick_N.None;
        public TouchPhase touchPhase;
        public int fingerID = Joystick_N.None;
    }

    /// <summary>
    /// Callbacks get this same object each time, and it is overwritten by the next touch, so a
    /// listener that needs values for longer must copy them.
    /// </summary>
    InputEvent input = new();
    ZoneRect controlRect;
    Vector2 center;
    bool isDrag;

    public float sensitivity { get; set; } = 1;
    /// <summary>If false, fingers are reported but don't move the object.</summary>
    public bool isDraggable { get; set; } = true;
    public SceneObject? stickObject { get; set; }
    public Vector3 position => stickObject?.Position ?? Vector3.Zero;

    public Action<InputEvent>? onStickBegin { get; set; }
    public Action<InputEvent>? onStickMove { get; set; }
    public Action<InputEvent>? onStickEnd { get; set; }

    /// <summary>
    /// Also resets sensitivity and isDraggable, so set those afterwards. The callbacks and
    /// stickObject stay. OnResize alone leaves a running drag untouched.
    /// </summary>
    public void Init(ZoneRect controlRect, Vector2 center)
    {
        OnResize(controlRect, center);
        (input, sensitivity, isDraggable, isDrag) = (new InputEvent(), 1, true, false);
    }

    public void OnResize(ZoneRect controlRect, Vector2 center) => (this.controlRect, this.center) = (controlRect, center);

    /// <summary>Call one of these two methods in every frame.</summary>
    public void OnTouchEvent() => Follow(InputType.Input_Touch);
    public void OnMouseEvent() => Follow(InputType.Input_Mouse);

    /// <summary>
    /// Both modes read the same list and skip pinches; the mouse mode accepts only finger 0.
    /// </summary>
    void Follow(InputType type)
    {
        input.inputType = type;
        foreach (var touch in Touches.All)
            if (!touch.IsPinch && (type == InputType.Input_Touch || touch.Finger == Joystick_N.Mouse)) Take(touch);
    }

    void Take(in Touch touch)
    {
        if (touch.Phase == TouchPhase.Began)
        {
            if (isDrag || !controlRect.Contains(touch.Position.X, touch.Position.Y)) return;
            (isDrag, input.fingerID) = (true, touch.Finger);
            SetResult(touch);
            onStickBegin?.Invoke(input);
        }
        else if (!isDrag || touch.Finger != input.fingerID) return;
        else if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
        {
            (input.touchPhase, input.fingerID, isDrag) = (touch.Phase, Joystick_N.None, false);
            // The finger is already released here, while the point, offset and direction are still
            // those of its last move.
            onStickEnd?.Invoke(input);
        }
        else
        {
            SetResult(touch);
            onStickMove?.Invoke(input);
        }
    }

    void SetResult(in Touch touch)
    {
        (input.touchPhase, input.controlPoint) = (touch.Phase, touch.Position);
        input.deltaPosition = isDraggable ? Joystick_N.GetDeltaPosition(touch.Position, controlRect, center) * sensitivity : Vector2.Zero;
        // An area 200 wide passes a dead zone of 200 * 0.05 = 10 around the middle.
        input.controllerDir = isDraggable ? Joystick_N.GetCurrDirection(touch.Position - center, controlRect.width * CenterRange) : Joystick_N.None;
        OnMoveStick(input.deltaPosition);
    }

    /// <summary>
    /// The offset is a place relative to the parent, not a step to add. With isDraggable off,
    /// SetResult passes zero, which holds the object at its local origin.
    /// </summary>
    public void OnMoveStick(Vector2 delta)
    {
        if (stickObject != null) stickObject.LocalPosition = new Vector3(delta, 0);
    }
}

public sealed partial class Joystick_N
{
    /// <summary>The mouse counts as the first finger.</summary>
    public const int Mouse = 0;

    /// <summary>Like <see cref="OnTouchEvent"/>, but only for the mouse.</summary>
    public void OnMouseEvent()
    {
        // Stops at the first mouse touch for which Take returns true.
        foreach (var touch in Touches.All)
            if (touch.Finger == Mouse && Take(touch)) return;
    }
}
