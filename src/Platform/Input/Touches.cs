using System.Numerics;

namespace Ballclub.Platform.Input;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

/// <summary>A finger on the screen. Pixels, from the lower left corner, y up. The mouse is finger 0.</summary>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Position);

/// <summary>What fingers, keys and the text input did since the last frame. Each host fills it before a frame.</summary>
public static class Touches
{
    static readonly List<Touch> now = [];

    public static IReadOnlyList<Touch> All => now;

    /// <summary>A finger went down anywhere, over screens too.</summary>
    public static bool AnyBegan
    {
        get
        {
            foreach (var touch in now)
                if (touch.Phase == TouchPhase.Began) return true;
            return false;
        }
    }

    public static void Set(ReadOnlySpan<Touch> touches)
    {
        now.Clear();
        foreach (var touch in touches) now.Add(touch);
    }
}
