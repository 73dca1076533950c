using System.Numerics;

namespace Ballclub.Match;

/// <summary>How a swing met the ball.</summary>
public struct HitInfo
{
    public bool active, hitSlice;
    /// <summary>Where the bat met the ball. Z is the distance before the plate.</summary>
    public Vector3 hitPos;
    /// <summary>Degrees above the ground. With more than 90, the ball goes back over the batter.</summary>
    public float LHValue;
    /// <summary>Degrees from second base towards first.</summary>
    public float LRValue;
    public float hitForce;
    public float sliceAngle, slicePoint;
    /// <summary>-1 for the earliest swing that can be fair, 1 for the latest.</summary>
    public float hitTiming;

    public void Reset() => this = default;

    public override readonly string ToString() => $"{active}, {hitPos.X:f3} {hitPos.Y:f3} {hitPos.Z:f3}, {LHValue}, {LRValue}, {hitForce}, {hitSlice}, {sliceAngle}, {slicePoint}, {hitTiming}";
}
