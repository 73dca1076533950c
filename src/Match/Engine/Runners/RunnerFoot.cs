using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using static Ballclub.Vell.Mechanism.Utility;

namespace Ballclub;

/// <summary>Whoever runs over a base has a foot on it.</summary>
sealed class RunnerFoot(RunnerAI runner)
{
    public void Update(Vector3 aside, bool isUp)
    {
        // Metres from the bag at which his foot leaves the way of its own, and is on it.
        const float far = 1.2f, near = 0.5f, height = 0.08f;
        // As far from its middle, on the side on which he passes.
        const float edge = 0.15f;
        // Seconds in which he puts it there who has slid in and is up again.
        const float rise = 0.3f;
        var place = runner.GetFootStepPos();
        for (var b = MBaseType.Base1; b <= MBaseType.BaseH && runner.currState is RunnerState.Run or RunnerState.Reach; b++)
        {
            var bag = GetBasePos(b);
            if (Vector3.Distance(bag, place) >= far || !isUp && runner.OnReachmotion && runner.runnerMotion!.RunnerSlidingReach()) continue;
            float share = Math.Clamp((far - Vector3.Distance(bag, place)) / (far - near), 0, 1);
            share *= share * (3 - 2 * share);
            if (runner.currState == RunnerState.Reach) share = MathF.Min(share, stepped + Time.Step / rise);
            StepOn(Maths.MoveTowards(bag, bag + aside, edge) with { Y = b == MBaseType.BaseH ? 0 : height }, share);
            return;
        }
        if (stepped > 0) StepOn(default, 0);
    }

    /// <summary>How far his foot has left the way of its own.</summary>
    float stepped;

    void StepOn(Vector3 bag, float share)
    {
        stepped = share;
        runner.model?.gameObject?.Get<Figure>()?.StepOn(bag, share);
    }
}
