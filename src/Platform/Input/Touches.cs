using System.Numerics;

namespace Ballclub.Platform.Input;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

/// <summary>A finger on the screen. Pixels, from the lower left corner, y up. The mouse is finger 0.</summary>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Position)
{
    /// <summary>
    /// One of the two fingers that stand in for a turned mouse wheel. They zoom what counts fingers; buttons and
    /// scroll views pass them by.
    /// </summary>
    public bool IsPinch => Finger >= PinchFinger;

    internal const int PinchFinger = 100;
}

/// <summary>What the fingers did since the last frame. Each host fills it before a frame.</summary>
public static class Touches
{
    static readonly List<Touch> now = [];

    public static IReadOnlyList<Touch> All => now;

    /// <summary>Where the mouse is, pressed or not: for hover and tooltips. Far outside when there is none.</summary>
    public static Vector2 Pointer { get; set; } = new(-10000);

    /// <summary>Notches that the wheel turned since the last frame, left and up are positive. Scroll views move by it.</summary>
    public static Vector2 Wheel { get; set; }

    /// <summary>
    /// Real seconds by which the game stands past what was on the screen at the last press of a finger or key. Where a moment counts,
    /// that decides, and not what it has come to in a slow picture since. Below 0 the picture has stood still meanwhile.
    /// </summary>
    public static float SincePress { get; set; }

    /// <summary>The same for the last one that was let go.</summary>
    public static float SinceRelease { get; set; }

    /// <summary>A finger went down anywhere, over screens too.</summary>
    public static bool AnyBegan
    {
        get
        {
            foreach (var touch in now)
                if (touch.Phase == TouchPhase.Began && !touch.IsPinch) return true;
            return false;
        }
    }

    public static void Set(params ReadOnlySpan<Touch> touches)
    {
        now.Clear();
        foreach (var touch in touches) now.Add(touch);
    }

    /// <summary>The frame is over: a finger that began stays down, one that ended is gone.</summary>
    public static void Forget()
    {
        Wheel = default;
        for (int i = now.Count - 1; i >= 0; i--)
            if (now[i].Phase is TouchPhase.Ended or TouchPhase.Cancelled) now.RemoveAt(i);
            else now[i] = now[i] with { Phase = TouchPhase.Stationary };
    }
}
