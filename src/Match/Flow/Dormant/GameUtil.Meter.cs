using System.Numerics;

namespace Ballclub.Match;

public static partial class GameUtil
{
    /// <summary>The meter may shrink to nothing.</summary>
    public static Vector2 GetPitchingMeterMinSize() => Vector2.Zero;

    /// <summary>The least size of the meter while the ball is where it is; it shrinks with the way that is left.</summary>
    public static Vector2 CalcBatterTimingSize() => IUtility.gameMgr?.ballMgr is not { throwDistance: > 0 } ball ? Vector2.Zero
        : GetPitchingMeterMinSize() * (ball.GetBallPos().Z / ball.throwDistance / resolutionToWorld);
}
