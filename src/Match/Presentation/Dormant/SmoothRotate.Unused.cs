/*
 * Turns its object from orig to target: Set stores both before Begin starts the timing, and Apply
 * blends them.
 */
using System.Numerics;

namespace Ballclub;

public sealed class SmoothRotate : Smooth
{
    public Quaternion orig, target;

    public void Set(Quaternion qOrig, Quaternion qTarget, float fDelay, float fDuration)
    {
        (orig, target) = (qOrig, qTarget);
        Begin(fDelay, fDuration);
    }

    protected override void Apply(float weight) => Object.Rotation = Quaternion.Lerp(orig, target, weight);
}
