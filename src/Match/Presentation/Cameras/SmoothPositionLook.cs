/*
 * Keeps two points and a timing as public fields; Set ignores its arguments, and Tick moves
 * nothing.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class SmoothPositionLook : Component, ITick
{
    public Vector3 orig, target;
    public float delay, duration, playbackTime;
    public void Set(Vector3 vOrig, Vector3 vTarget, float fDelay, float fDuration) { }
    public void Stop() { }
    public void Tick() { }
}
