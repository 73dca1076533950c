using System.Numerics;

namespace Ballclub.Match;

/// <summary>A pitch that has been decided. Points are in metres over the plate.</summary>
public struct PitchInfo
{
    public int pitchTID;
    public Vector2 pitchPos;
    /// <summary>The marks that the batter's screen shows.</summary>
    public Vector2 indicatorPos, indicatorStartPos;
    public PitchRelease pitchRelease;
    public CarelessPitchType carelessPitch;
    public float ballSpeedRatio;
    /// <summary>Seconds from the hand to the plate.</summary>
    public float ballReachTime;
    /// <summary>How much the pitch breaks, as a part of the greatest break.</summary>
    public float ballMovement;

    public void Reset()
    {
        var centre = MatchUtility.strikeZoneCenter;
        this = default;
        pitchPos = indicatorPos = new Vector2(centre.X, centre.Y);
        pitchRelease = PitchRelease.Max;
        carelessPitch = CarelessPitchType.Max;
    }

    public override readonly string ToString() => $"{pitchTID}, ({pitchPos.X:f3}, {pitchPos.Y:f3}), ({indicatorPos.X:f3}, {indicatorPos.Y:f3}), {pitchRelease}, {carelessPitch}, {ballSpeedRatio}, {ballReachTime}, {ballMovement}";
}
