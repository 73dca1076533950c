using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public partial struct PitchInfo
{
    public int pitchTID;
    public Vector2 pitchPos, indicatorPos, indicatorStartPos;
    public PitchRelease pitchRelease;
    public CarelessPitchType carelessPitch;
    public float ballSpeedRatio, ballReachTime, ballMovement;
    public void Reset() { }
}
