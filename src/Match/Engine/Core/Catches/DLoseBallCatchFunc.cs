using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static class DLoseBallCatchFunc
{
    const float FirstTry = 1, AtFeet = 0.5f, LastTry = 9.9f, TryStep = 0.1f, Never = 10;

    /// <summary>Seconds until a fielder who sets off after a delay has come to where the ball is then.</summary>
    public static float CalcLoseBallCatchTime(DPlayer player, BallPhysics ball, float delay)
    {
        bool isOutfielder = Utility.IsOutFielder(player.DefenseRole);
        // Who has to get up first lies stretched out, from where the ball got past him to some way behind his last step, and takes it as he rises.
        const float slides = 1;
        bool isDown = isOutfielder && delay > 0;
        var hands = isDown ? ball.GetPosition(0) with { Y = 0 } : player.FootStepPos;
        var feet = isDown ? Utility.ExtendVector(hands, player.FootStepPos, slides) : hands;
        for (float time = isOutfielder ? AtFeet : FirstTry; time <= LastTry; time += TryStep)
        {
            var at = ball.GetPosition(time + delay);
            float distance = MathF.Min(Vector3.Distance(at, hands), Vector3.Distance(at, feet));
            // Behind an outfielder is nobody else: he runs as fast as he can.
            float speed = isOutfielder ? player.Tough_Speed_By_Dist(distance) : player.Safe_Speed_By_Dist(distance);
            if (distance / speed < time) return time + delay;
        }
        return Never + delay;
    }
}
