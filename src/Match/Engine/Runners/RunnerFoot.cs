using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using static Ballclub.Vell.Mechanism.Utility;

namespace Ballclub;

/// <summary>Puts a runner's foot on a base when he runs over it.</summary>
sealed class RunnerFoot(RunnerAI runner)
{
    public void Update(Vector3 aside, bool isUp)
    {
        // Metres from the base at which his foot begins to leave its normal movement, and at which it is on the base.
        const float far = 1.2f, near = 0.5f, height = 0.08f;
        // Metres between his foot and the middle of the base, on the side on which he passes.
        const float edge = 0.15f;
        // Seconds in which a runner who has slid in and got up puts his foot there.
        const float rise = 0.3f;
        var place = runner.GetFootStepPos();
        var at = MBaseType.None;
        for (var b = MBaseType.Base1; b <= MBaseType.BaseH; b++)
            if (Vector3.Distance(GetBasePos(b), place) < far) at = b;
        if (runner.currState is not (RunnerState.Run or RunnerState.Reach)) left = at;
        else if (at != left) left = MBaseType.None;
        if (at != left && (isUp || !runner.OnReachmotion || !runner.runnerMotion!.RunnerSlidingReach()))
        {
            var bag = GetBasePos(at);
            float share = Math.Clamp((far - Vector3.Distance(bag, place)) / (far - near), 0, 1);
            share *= share * (3 - 2 * share);
            if (runner.currState == RunnerState.Reach) share = MathF.Min(share, stepped + Time.Step / rise);
            StepOn(Maths.MoveTowards(bag, bag + aside, edge) with { Y = at == MBaseType.BaseH ? 0 : height }, share);
            return;
        }
        if (stepped > 0) StepOn(default, 0);
    }

    /// <summary>The base near which he set off, such as home plate for a batter. He doesn't step on it until he comes back.</summary>
    MBaseType left;

    /// <summary>How far his foot has left its normal movement, from 0 to 1.</summary>
    float stepped;

    void StepOn(Vector3 bag, float share)
    {
        stepped = share;
        runner.model?.gameObject?.Get<Figure>()?.StepOn(bag, share);
    }
}
