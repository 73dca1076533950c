/*
 * Sets an animator trigger at most once per entry into a state, on the first update whose state
 * time exceeds a threshold.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>Sets the trigger of the next motion before this one has ended.</summary>
[Authored]
public sealed class DeadHeatTrigger : StateHook
{
    [Authored("part of the state")] public float activeNorTime = 0.75f;
    [Authored] public string triggerName = "DeadHeatForce";

    bool fired;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer) => fired = false;

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        // At exactly 0.75 it still waits; a later update must pass the threshold.
        if (fired || state.Time <= activeNorTime) return;
        // Otherwise every later update would set the trigger again.
        fired = true;
        animator.SetTrigger(triggerName);
    }
}
