/*
 * A component that carries three plain float settings, open to reading and writing from outside.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Platform.World;

public sealed partial class DepthOfField : Component
{
    public float focusDistance, aperture, focalLength;
}
