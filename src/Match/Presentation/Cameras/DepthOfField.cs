using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>What of a camera's picture is sharp; the richest quality of graphics shows it.</summary>
[Authored]
public sealed class DepthOfField : Component
{
    public float focusDistance, aperture, focalLength;
}
