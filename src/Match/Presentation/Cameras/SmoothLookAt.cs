/*
 * Keeps a number and a flag as public fields; its methods have empty bodies and change nothing.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class SmoothLookAt : Component, ILate
{
    public int camNo;
    public bool smooth;
    public void SetTarget(SceneObject? go) { }
    public void SetOffset(Vector3 offset) { }
    public void SetDamping(float damping) { }
    public void Late() { }
}
