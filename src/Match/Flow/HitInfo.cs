using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public partial struct HitInfo
{
    public bool active, hitSlice;
    public Vector3 hitPos;
    public float LHValue, LRValue, hitForce, sliceAngle, slicePoint, hitTiming;
    public void Reset() { }
}
