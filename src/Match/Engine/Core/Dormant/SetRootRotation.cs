using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>Turns the object to the direction in which the body looks, and keeps it upright.</summary>
[Authored]
public sealed class SetRootRotation : PlayerStateMachineBase
{
    public override void OnStateEnter(Animator animator, in StateInfo state, int layer) =>
        animator.Object.Rotation = Turn.FromEuler(0, Turn.ToEuler(animator.BodyRotation).Y, 0);
}
