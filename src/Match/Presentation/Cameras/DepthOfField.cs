using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>What of a camera's picture is sharp. Nothing draws it yet.</summary>
[Authored]
public sealed class DepthOfField : Component
{
    public float focusDistance, aperture, focalLength;
}
