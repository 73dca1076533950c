using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>Plays a run as fast as the runner moves, so that his feet don't slide.</summary>
[Authored]
public sealed class SetMotionMoveSync : PlayerStateMachineBase
{
    /// <summary>Metres a second that the motion covers at its own speed.</summary>
    [Authored] public float motionMoveSpeed = 1;
    /// <summary>The speed is adapted between these two parts of the state, from 0 to 1.</summary>
    [Authored] public float startNormalT;
    [Authored] public float endNormalT = 1;
    [Authored] public string applyParam = "MotionSpeed";
    /// <summary>Moves the model along with the motion.</summary>
    [Authored] public bool move = true;
    [Authored] public bool rotate;

    bool setUp, isDone;
    float modelSpeed, multiVal = 1;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        setUp = isDone = false;
        // A runner without a path has no speed; a negative one would play the motion backwards.
        modelSpeed = aiRunner?.GetRunSpeed() is > 0 and var speed ? speed : motionMoveSpeed;
        multiVal = modelSpeed / motionMoveSpeed;
    }

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        if (!setUp && state.Time >= startNormalT)
        {
            setUp = true;
            animator.SetFloat(applyParam, multiVal);
        }
        if (!isDone && state.Time >= endNormalT)
        {
            isDone = true;
            animator.SetFloat(applyParam, multiVal = 1);
        }
        if (move) FollowRoot(animator);
    }

    public override void OnStateExit(Animator animator, in StateInfo state, int layer) => animator.SetFloat(applyParam, multiVal = 1);
}
