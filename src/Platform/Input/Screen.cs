using System.Numerics;

namespace Ballclub.Platform.Input;

/// <summary>
/// The picture in which touches are measured, and the game's settings for it. A window applies them; without one they have no effect.
/// </summary>
public static class Screen
{
    /// <summary>
    /// Screens are designed for this size, in units. On a picture of another shape, there is more room at the sides or above and
    /// below, never less.
    /// </summary>
    public static readonly Vector2 Reference = new(1280, 720);

    /// <summary>Size of the picture in pixels, without the bars beside it.</summary>
    public static Vector2 Size { get; set; } = Reference;

    /// <summary>How many pixels a unit has.</summary>
    public static float Zoom => MathF.Min(Size.X / Reference.X, Size.Y / Reference.Y);

    /// <summary>
    /// Corners of the part that isn't covered by a notch or round corners of the device. For a window, that is the whole picture.
    /// </summary>
    public static Vector2 SafeLow => Vector2.Zero;
    public static Vector2 SafeHigh => Size;

    /// <summary>Frames a second that the window aims at: 60, 50 or 40.</summary>
    public static int FrameRate { get; set; } = 60;

    public static bool FullScreen { get; set; }

    /// <summary>The quality in which the ballpark is drawn: 0 low, 1 medium, 2 high, 3 everything, for scenes without a match.</summary>
    public static int Quality { get; set; } = 3;

    public static ShadowKind Shadows { get; set; }

    /// <summary>Metres from the camera up to which shadows are drawn.</summary>
    public static float ShadowDistance { get; set; } = 150;
}

public enum ShadowKind { Disable, HardOnly, All }
