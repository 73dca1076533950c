using System.Numerics;

namespace Ballclub.Platform.Input;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

/// <summary>A finger on the screen. Pixels, from the lower left corner, y up. The mouse is finger 0.</summary>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Position)
{
    /// <summary>
    /// True for one of the two artificial fingers that represent a turned mouse wheel. They zoom in scenes that react to two
    /// fingers; buttons and scroll views ignore them.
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

    /// <summary>Notches by which the wheel was turned since the last frame; left and up are positive. Scroll views use this.</summary>
    public static Vector2 Wheel { get; set; }

    /// <summary>
    /// Real seconds by which the game is now past the picture that the player saw at the last press of a finger or key. Where
    /// timing matters, the game goes by that picture, so that a low frame rate is no disadvantage. Negative if the picture was
    /// frozen meanwhile.
    /// </summary>
    public static float SincePress { get; set; }

    /// <summary>The same for the last finger or key that was released.</summary>
    public static float SinceRelease { get; set; }

    /// <summary>True if a finger went down anywhere in this frame, even on a screen.</summary>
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

    /// <summary>Called at the end of a frame: a finger that began stays down, one that ended is removed.</summary>
    public static void Forget()
    {
        Wheel = default;
        for (int i = now.Count - 1; i >= 0; i--)
            if (now[i].Phase is TouchPhase.Ended or TouchPhase.Cancelled) now.RemoveAt(i);
            else now[i] = now[i] with { Phase = TouchPhase.Stationary };
    }
}
