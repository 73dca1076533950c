/*
 * Accepts a target, an offset and a damping without storing them, and Late does nothing.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class SmoothZoomIn : Component, ILate
{
    public void SetTarget(SceneObject? go) { }
    public void SetOffset(Vector3 offset) { }
    public void SetDamping(float damping) { }
    public void Late() { }
}
