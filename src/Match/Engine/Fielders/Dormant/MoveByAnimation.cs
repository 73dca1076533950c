using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>From a part of the state on, the clip moves him.</summary>
[Authored]
public sealed class MoveByAnimation : PlayerStateMachineBase
{
    [Authored("part of the state")] public float transPercent;
    [Authored] public bool move = true;
    [Authored] public bool rotate = true;

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        if (state.Time <= transPercent) return;
        if (rotate) animator.Object.LocalRotation = animator.DeltaRotation * animator.Object.LocalRotation;
        if (move) FollowRoot(animator);
    }
}

/// <summary>He moves and turns by a multiple of what his clip does.</summary>
[Authored]
public sealed class MotionDeltaMultiplier : StateHook
{
    [Authored] public bool isMove = true;
    [Authored] public bool isRotate = true;
    [Authored] public float moveMultiVal = 1;
    [Authored] public float rotateMultiVal = 1;

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        var o = animator.Object;
        if (isMove) o.Position += animator.DeltaPosition * moveMultiVal;
        if (isRotate) o.Rotation *= Turn.FromEuler(Half(Turn.ToEuler(animator.DeltaRotation)) * rotateMultiVal);
    }

    /// <summary>A turn of -1 degree is given as 359 degrees, and half of that would be a large turn.</summary>
    static Vector3 Half(Vector3 euler) => new(Half(euler.X), Half(euler.Y), Half(euler.Z));
    static float Half(float angle) => angle > 180 ? angle - 360 : angle;
}
