using System.Numerics;

namespace Ballclub.Match;

/// <summary>A pitch that got away from the catcher, and how the ball goes on from the plate.</summary>
public struct WildPitchInfo
{
    public bool active;
    /// <summary>Degrees above the ground, where more than 90 means backwards, and degrees to the side.</summary>
    public float lh, lr;
    public float power;
    public Vector3 pos;

    public void Reset() => this = default;

    public override readonly string ToString() => $"WP({active}), LH({lh}), LR({lr}), PW({power}), POS(({pos.X:f3}, {pos.Y:f3}, {pos.Z:f3}))";
}
