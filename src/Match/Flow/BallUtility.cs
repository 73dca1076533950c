using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Vell;

public static class BallUtility
{
    static readonly float ToFirstBase = Utility.GetBasePos(MBaseType.Base1).Length();

    public static bool IsFair(Vector3 point) => ParkOutline.IsFair(new Vector2(point.X, point.Z));

    /// <summary>
    /// Returns whether a batted ball is foul. What counts is where it comes down after it has passed the bases, or at the end
    /// of the given bounce.
    /// </summary>
    public static bool CheckFoulBall(BallPhysics? ball, int boundIndex)
    {
        if (ball == null)
        {
            Platform.Base.Log.Error("[BALL] ball is't exist!");
            return false;
        }
        if (ball.GetImpactPosition(0).Z < 0) return true;
        if (ball.IsOverFence(out int index) && index == 0) return false;
        if (boundIndex >= 0) return !IsFair(ball.GetImpactPosition(boundIndex));

        float time = ball.Calc_Distance_Time(ToFirstBase);
        // If the ball hits a wall outside the line before it has passed the bases, it is foul, even if it bounces back into the field.
        if (ball.IsCollision(out var wall, out int met) && !IsFair(wall) && !(time > 0 && time < ball.GetImpactTime(met))) return true;
        if (!(time > 0)) return !IsFair(ball.GetPosition(ball.LiveTime));
        return !IsFair(ball.IsBounce(time, out index) ? ball.GetImpactPosition(index) : ball.GetPosition(time));
    }
}
