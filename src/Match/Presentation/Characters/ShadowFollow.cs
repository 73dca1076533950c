/*
 * Holds an optional reference to a scene object, which Frame leaves untouched.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class ShadowFollow : Component, IFrame
{
    public SceneObject? TargetTransform;
    public void Frame() { }
}
