/*
 * Keeps two ends and a timing as public fields, which Set, Stop and Tick leave untouched.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class SmoothNear : Component, ITick
{
    public float orig, target, delay, duration, playbackTime;
    public void Set(float fOrig, float fTarget, float fDelay, float fDuration) { }
    public void Stop() { }
    public void Tick() { }
}
