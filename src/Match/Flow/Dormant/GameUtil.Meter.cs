using System.Numerics;

namespace Ballclub.Match;

public static partial class GameUtil
{
    /// <summary>The meter may shrink to nothing.</summary>
    public static Vector2 GetPitchingMeterMinSize() => Vector2.Zero;

    /// <summary>The smallest size of the meter for the current position of the ball. It shrinks with the distance that is left.</summary>
    public static Vector2 CalcBatterTimingSize() => IUtility.gameMgr?.ballMgr is not { throwDistance: > 0 } ball ? Vector2.Zero
        : GetPitchingMeterMinSize() * (ball.GetBallPos().Z / ball.throwDistance / resolutionToWorld);

    public const float resolutionToUI = 1;
    public static Vector2 CanvasWorldToScreen(Vector3 point) => new(point.X, point.Y);
    public static Vector3 ScreenToCanvasWorld(Vector2 point) => new(point, 0);
    public static Vector3 WorldToCanvasWorld(Vector3 point) => ScreenToCanvasWorld(GameWorldToScreen(point));
    public static Vector3 CanvasWorldToWorld(Vector3 point) => ScreenToGameWorld(CanvasWorldToScreen(point));

    /// <summary>Converts kilometres to miles, in spite of its name.</summary>
    public static int ConvertMileToKM(float value) => (int)MathF.Round(value * 0.621371f, MidpointRounding.AwayFromZero);
}
