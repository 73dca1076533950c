using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static class DLoseBallCatchFunc
{
    const float FirstTry = 1, LastTry = 9.9f, TryStep = 0.1f, Never = 10;

    /// <summary>Seconds until a fielder who sets off after a delay has come to where the ball is then.</summary>
    public static float CalcLoseBallCatchTime(DPlayer player, BallPhysics ball, float delay)
    {
        var from = player.FootStepPos;
        for (float time = FirstTry; time <= LastTry; time += TryStep)
        {
            float distance = Vector3.Distance(ball.GetPosition(time + delay), from);
            // Behind an outfielder is nobody else: he runs as fast as he can.
            float speed = Utility.IsOutFielder(player.DefenseRole) ? player.Tough_Speed_By_Dist(distance) : player.Safe_Speed_By_Dist(distance);
            if (distance / speed < time) return time + delay;
        }
        return Never + delay;
    }
}
