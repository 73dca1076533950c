using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub;

// Values that a clip sets for the fielder who plays it.

/// <summary>His height follows the ground while he comes off the mound.</summary>
[Authored]
public sealed class PlayerDefenderActiveMoundChecker : PlayerStateMachineBase
{
    public override void OnStateEnter(Animator animator, in StateInfo state, int layer) => dPlayer?.ActiveMoundCheck();
}

/// <summary>Lets him rest after a part of his clip.</summary>
[Authored]
public sealed class PlayerDefenderSetIdle : PlayerStateMachineBase
{
    [Authored] public bool PosChange;
    [Authored] public float TargetRate = 1;

    bool idle;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer) => idle = false;

    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        if (animator.CurrentState(layer).ShortHash != state.ShortHash) return;
        if (PosChange && dPlayer is not { IsCarried: true }) model?.SetPosition(model.GetPlayerPos_YZero() + animator.DeltaPosition with { Y = 0 });
        // The trigger is set only once. A second one would remain set and take effect in another state.
        if (idle || state.Time < TargetRate) return;
        idle = true;
        animator.SetTrigger("Idle");
    }
}
