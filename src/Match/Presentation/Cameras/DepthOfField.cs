using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>What of a camera's picture is sharp; the richest quality of graphics shows it.</summary>
[Authored]
public sealed class DepthOfField : Component
{
    public float focusDistance, aperture, focalLength;
}

/// <summary>What shines lights the air round it, as much as the hour's light says.</summary>
[Authored]
public sealed class Bloom : Component;

/// <summary>Colours as on television; the richest quality of graphics shows it.</summary>
[Authored]
public sealed class ColorGrading : Component;
