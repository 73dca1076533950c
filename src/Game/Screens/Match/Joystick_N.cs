/*
 * Keeps the data of a virtual stick apart from its drawing: options as settings, caches for the
 * current touch, and result for what the callbacks report. It isn't a screen itself; JoyStickUI
 * uses its Result type for its events.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell;
using Ballclub.Vell.Mechanism;
using System.Numerics;

namespace Ballclub;

public sealed partial class Joystick_N
{
    public Action<Vector2>? onInit { get; set; }
    public Action<Joystick_N.Result>? onBegin { get; set; }
    public Action<Joystick_N.Result>? onMove { get; set; }
    public Action<Joystick_N.Result>? onEnd { get; set; }
    /// <summary>
    /// Result is a class, so a handler that stores the object holds a reference and not a snapshot.
    /// Copy the fields if they have to outlast the call.
    /// </summary>
    public Joystick_N.Result result { get; private set; } = new();
    public Joystick_N.Option options { get; private set; } = new();
    /// <summary>
    /// Starts as null, unlike result and options, so it has to be assigned within this class before
    /// anything reads it.
    /// </summary>
    public Joystick_N.Cache caches { get; private set; } = default!;
    public void Init(Bounds inputArea) { }
    public void OnResize(Bounds inputArea) { }
    public void OnRePotiion(Bounds controlRect, Vector2 center) { }
    public void OnTouchEvent() { }
    public void OnUpdate() { }
    public void ResetData() { }
    public void Clear() { }
    public sealed partial class Result
    {
        public Vector2 inputPosition, deltaPosition, referPosition;
        public int direction;
    }
    public sealed partial class Option
    {
        public bool isAvailable;
        public float sensitivity;
    }
    public sealed partial class Cache
    {
        public int fingerID;
        public bool isDragStart;
        public Vector2 centerPosition;
        public Bounds controlRect = default!, inputArea = default!;
    }
}
