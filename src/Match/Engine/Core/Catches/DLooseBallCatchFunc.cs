using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static class DLooseBallCatchFunc
{
    const float FirstTry = 1, LastTry = 9.5f, TryStep = 0.5f, Never = 10;

    /// <summary>Seconds until a fielder who starts after a delay reaches the moving ball.</summary>
    public static float CalcLooseBallCatchTime(DPlayer player, BallPhysics ball, float delay)
    {
        for (float time = FirstTry; time <= LastTry; time += TryStep)
        {
            float distance = Vector3.Distance(ball.GetPosition(time + delay), player.FootStepPos);
            if (distance / player.Safe_Speed_By_Dist(distance) < time) return time + delay;
        }
        return Never + delay;
    }
}
