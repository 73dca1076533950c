using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>For a state of the umpires' animator: its clip moves the umpire across the field.</summary>
[Authored("the clip of this state moves the umpire")]
public sealed class JudgeStateMachineBase : StateHook
{
    public override void OnStateMove(Animator animator, in StateInfo state, int layer) => animator.Object.Position = animator.RootPosition;
}
