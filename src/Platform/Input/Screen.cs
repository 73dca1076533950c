using System.Numerics;

namespace Ballclub.Platform.Input;

/// <summary>The picture that touches are measured in, and what the game wishes of it. The window obeys; headless it is a note.</summary>
public static class Screen
{
    /// <summary>Screens are designed for this size and scaled whole.</summary>
    public static readonly Vector2 Reference = new(1280, 720);

    /// <summary>Pixels of the picture, bars beside it not counted. Always of the shape of <see cref="Reference"/>.</summary>
    public static Vector2 Size { get; set; } = Reference;

    /// <summary>Corners of the part that no notch or round corner covers. A window has none, so it is the whole picture.</summary>
    public static Vector2 SafeLow => Vector2.Zero;
    public static Vector2 SafeHigh => Size;

    /// <summary>Pictures a second to aim at: 60, 50 or 40.</summary>
    public static int FrameRate { get; set; } = 60;

    public static bool FullScreen { get; set; }

    /// <summary>How richly the park is drawn: 0 plain, 1 middle, 2 rich, 3 everything, for scenes without a match.</summary>
    public static int Quality { get; set; } = 3;

    public static ShadowKind Shadows { get; set; }

    /// <summary>Metres from the camera up to which shadows are drawn.</summary>
    public static float ShadowDistance { get; set; } = 150;
}

public enum ShadowKind { Disable, HardOnly, All }
