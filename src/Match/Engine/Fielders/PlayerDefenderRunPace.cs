using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>
/// Plays a run as fast as the fielder really moves, so that his steps get faster and slower with him. A slow run is a jog.
/// </summary>
[Authored]
public sealed class PlayerDefenderRunPace() : PlayerStateMachineBase("DEFENDER.DEFENSE")
{
    const float Slowest = 0.4f, Fastest = 1.7f, Ease = 0.15f;
    /// <summary>Metres a second: the speed of a jog's own steps, and the speed from which on he runs.</summary>
    const float JogSpeed = 3, RunSpeed = 5;

    [Authored("metres a second that the motion covers by itself")] public float motionMoveSpeed = 1;
    [Authored("the parameter that the state's speed is tied to")] public string applyParam = "RunPace";
    [Authored("the parameter that blends a jog, at 0, into the run; none if the state only has that")] public string gaitParam = "";

    Vector3 before;
    float pace, gait;

    // The fade into this state has begun with the present mixture of jog and run. To change it at once would cause a visible jerk.
    public override void OnStateEnter(Animator animator, in StateInfo state, int layer) =>
        (before, pace, gait) = (animator.Object.Position, 1, gaitParam.Length > 0 ? animator.GetFloat(gaitParam) : 1);

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        // While the match is paused, he stands still in the middle of his run. That mustn't turn it into a jog.
        if (Time.Delta <= 0 || animator.Speed == 0) return;
        var now = animator.Object.Position;
        float speed = ((now - before) with { Y = 0 }).Length() / Time.Delta;
        before = now;
        float own = motionMoveSpeed;
        if (gaitParam.Length > 0)
        {
            gait += (Math.Clamp((speed - JogSpeed) / (RunSpeed - JogSpeed), 0, 1) - gait) * Ease;
            own = Maths.Lerp(JogSpeed, motionMoveSpeed, gait);
            animator.SetFloat(gaitParam, gait);
        }
        pace += (Math.Clamp(speed / own, Slowest, Fastest) - pace) * Ease;
        animator.SetFloat(applyParam, pace);
    }
}
