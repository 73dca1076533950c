using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>Plays a run as fast as the fielder really moves: he comes to his speed and slows down again with his steps.</summary>
[Authored]
public sealed class PlayerDefenderRunPace() : PlayerStateMachineBase("DEFENDER.DEFENSE")
{
    const float Slowest = 0.55f, Fastest = 1.7f, Ease = 0.15f;

    [Authored("metres a second that the motion covers by itself")] public float motionMoveSpeed = 1;
    [Authored("the parameter that the state's speed is tied to")] public string applyParam = "RunPace";

    Vector3 before;
    float pace;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer) => (before, pace) = (animator.Object.Position, 1);

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        if (Time.Delta <= 0) return;
        var now = animator.Object.Position;
        float speed = ((now - before) with { Y = 0 }).Length() / Time.Delta;
        before = now;
        pace += (Math.Clamp(speed / motionMoveSpeed, Slowest, Fastest) - pace) * Ease;
        animator.SetFloat(applyParam, pace);
    }
}
