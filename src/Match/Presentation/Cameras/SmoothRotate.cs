/*
 * Keeps two rotations and a timing as public fields; Set stores nothing, and Tick turns nothing.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class SmoothRotate : Component, ITick
{
    public Quaternion orig, target;
    public float delay, duration, playbackTime;
    public void Set(Quaternion qOrig, Quaternion qTarget, float fDelay, float fDuration) { }
    public void Stop() { }
    public void Tick() { }
}
