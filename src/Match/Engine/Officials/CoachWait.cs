/*
 * Counts time while the coach stands and, after CoachStandPoseTime, picks an idle motion and
 * triggers it once for each entry into the state.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>For the state in which a coach just stands: now and then he does something.</summary>
[Authored("stands around, and now and then does something")]
public sealed class CoachWait : StateHook
{
    readonly CustomTimer timer = new();

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        animator.SetInt("IdleType", 0);
        timer.Active = true;
    }

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        if (!timer.Active) return;
        timer.AddDeltaTime();
        // During a transition the timer stays active, so the motion is put off to a later update
        // and not lost.
        if (timer.Time <= CoachDefine.CoachStandPoseTime || animator.IsInTransition()) return;
        timer.Active = false;
        animator.SetInt("IdleType", Chance.Show.Range(1, 3));
        animator.SetTrigger("Idle");
    }
}
