using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Which part of the camera's picture is sharp. Only shown with the highest quality of graphics.</summary>
[Authored]
public sealed class DepthOfField : Component
{
    public float focusDistance, aperture, focalLength;
}

/// <summary>Lets bright objects light up the air around them. How much depends on the hour.</summary>
[Authored]
public sealed class Bloom : Component;

/// <summary>Colours as on television. Only shown with the highest quality of graphics.</summary>
[Authored]
public sealed class ColorGrading : Component;
