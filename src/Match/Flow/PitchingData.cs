using System.Numerics;

namespace Ballclub.Match;

/// <summary>One pitch to the current batter, for the chart on the screen.</summary>
public sealed class PitchingData
{
    public HitResult result;
    public Vector2 pitchPos;
}
