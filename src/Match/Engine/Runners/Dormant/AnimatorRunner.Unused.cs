using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>In stops, turns and steps back to the base, the motion moves the runner. In all other states he follows his own way.</summary>
[Authored]
public sealed class AnimatorRunner_EventAction : PlayerStateMachineBase
{
    readonly int[] moves;

    public AnimatorRunner_EventAction() : base("ATTACKER.RUNNER.EVENT_ACTION") => moves =
    [
        AddHash("TURN.forward_2_back", true), AddHash("TURN.back_2_forward", true), AddHash("BALL_DEAD.stop", true),
        AddHash("TAG_UP.return_1b2b", true), AddHash("TAG_UP.ready_1b2b", true), AddHash("TAG_UP.return_3b", true), AddHash("TAG_UP.ready_3b", true),
    ];

    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        if (model == null || moves.Contains(state.FullHash)) FollowRoot(animator);
    }
}

/// <summary>Brings the object and the body together again after a motion in which the body has moved away.</summary>
[Authored]
public sealed class RepositionFootStepStateMachine : PlayerStateMachineBase
{
    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        actorGraphic?.RepositionFootStep(true);
        animator.Object.Position = animator.RootPosition;
    }
}
