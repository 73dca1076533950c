using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>Sets a runner on the ground under his hips and turns him, before or after a motion.</summary>
public abstract class PlayerSetBody : PlayerStateMachineBase
{
    /// <summary>First moves the model to the point on the ground below its hips.</summary>
    [Authored] public bool setBodyPosition = true;
    /// <summary>Degrees about the model's own upright axis.</summary>
    [Authored] public float rotateYAngle;
    /// <summary>The turn waits for this state of the runner.</summary>
    [Authored] public RunnerState NextState = RunnerState.Reach;

    protected void SetBody(bool isForce)
    {
        if (model is not { } body) return;
        if (setBodyPosition) body.SetPosition(body.GetFootStepPos_YZero());
        if (!isForce && (Engine.INFO_CONTAINER.hitResult == HitResult.Homerun || aiRunner?.currState != NextState)) return;
        if (body.gameObject is { } o) o.LocalRotation *= Turn.FromEuler(0, rotateYAngle, 0);
    }
}

/// <summary>Does this when the state is left.</summary>
[Authored]
public sealed class PlayerObjectSetBodyTransform : PlayerSetBody
{
    /// <summary>Turns him in any case, whatever he does and however the play has ended.</summary>
    [Authored] public bool isForce;

    public override void OnStateExit(Animator animator, in StateInfo state, int layer) => SetBody(isForce);
}

/// <summary>Does this when the state is entered.</summary>
[Authored]
public sealed class PlayerSetBodyPositionOnEnter : PlayerSetBody
{
    public override void OnStateEnter(Animator animator, in StateInfo state, int layer) => SetBody(false);
}
