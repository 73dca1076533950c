using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>
/// For a state of a coach's animator: its clip moves or turns him, and he ends in a pose from which the next sign starts.
/// </summary>
[Authored("the clip of this state moves the coach")]
public sealed class CoachReady : StateHook
{
    [Authored("the clip carries him")] public bool move = true;
    [Authored("the clip turns him")] public bool rotate;
    [Authored("the pose that he is in from the start")] public CoachReadyType readyType;
    [Authored("above 0 his pose stays what it was")] public float changeTypeNorTime;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        if (changeTypeNorTime <= 0) animator.SetInt("ReadyType", (int)readyType);
    }

    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        if (move) animator.Object.Position += animator.DeltaPosition;
        if (rotate) animator.Object.Rotation *= animator.DeltaRotation;
    }
}
