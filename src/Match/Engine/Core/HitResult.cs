namespace Ballclub.Vell.Mechanism;

/// <summary>What a pitch has led to.</summary>
public enum HitResult
{
    None, Strike, Ball, HitByPitch, Balls, StrikeOut, FlyOut, BuntOut, SacrificeFly, SacrificeBunt, GroundBall, GroundDouble, Homerun, Foul, NotOut,
}
