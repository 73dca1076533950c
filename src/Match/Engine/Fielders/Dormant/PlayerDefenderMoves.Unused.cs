using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>He turns with the clip and stays where he is.</summary>
[Authored]
public sealed class PlayerDefenderStateLockMove_Rotation() : PlayerStateMachineBase("DEFENDER.DEFENSE")
{
    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        if (model?.gameObject is { } o) o.Rotation = animator.RootRotation;
    }
}

/// <summary>Moves him straight ahead by a number of metres, at constant speed during the state.</summary>
[Authored]
public sealed class PlayerDefenderStateMoveZ() : PlayerStateMachineBase("DEFENDER.DEFENSE")
{
    [Authored] public float vectorZ;

    Vector3 startPos, targetPos;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        if (model?.gameObject is not { } o) return;
        startPos = model.GetFootStepPos_YZero();
        targetPos = startPos + Vector3.Transform(Vector3.UnitZ, o.Rotation) * vectorZ;
    }

    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        if (model?.gameObject is not { } o) return;
        o.Rotation = animator.RootRotation;
        model.SetPosition(Vector3.Lerp(startPos, targetPos, Math.Clamp(state.Time, 0, 1)), true);
    }
}

/// <summary>Turns him at once, for clips that begin or end facing another way. A left-handed fielder turns the other way round.</summary>
public abstract class PlayerDefenderTurn() : PlayerStateMachineBase("DEFENDER.DEFENSE")
{
    [Authored] public float Angle;
    /// <summary>He turns, but the clip doesn't move him.</summary>
    [Authored] public bool ifLockMove;

    /// <summary>How far the root was from his position when he turned. His first movement after the turn mustn't include that.</summary>
    Vector3 RootPosition_before;

    protected void Turn(Animator animator)
    {
        var o = animator.Object;
        var ahead = Vector3.Transform(Vector3.UnitZ, o.Rotation);
        o.LookAt(o.Position + CalculateUtility.RotateVectorToAngle(ahead, _actor is { isLeftHand: true } ? -Angle : Angle));
        RootPosition_before = animator.RootPosition - o.Position;
    }

    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        if (model != null && ifLockMove) return;
        var position = animator.RootPosition - RootPosition_before;
        if (model != null) model.SetPosition(position, true);
        else animator.Object.Position = position;
        RootPosition_before = Vector3.Zero;
    }
}

/// <summary>Turns him when the state begins.</summary>
[Authored]
public sealed class PlayerDefenderStateRotate : PlayerDefenderTurn
{
    /// <summary>Only if the play has set ShouldRotate_OnExit.</summary>
    [Authored] public bool checkShouldRotate;
    [Authored] public bool ClearRotate, DontRecalcRotate;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        if (checkShouldRotate && !animator.GetBool("ShouldRotate_OnExit")) return;
        if (ClearRotate) dPlayer?.ClearRotation(true);
        Turn(animator);
        if (!DontRecalcRotate) dPlayer?.ReCalculateRotate();
    }
}

/// <summary>Turns him when the state ends, if the play has set ShouldRotate_OnExit meanwhile.</summary>
[Authored]
public sealed class PlayerDefenderStateRotateOnExit : PlayerDefenderTurn
{
    [Authored] public bool forceTurn;
    [Authored] public bool clearStartRotation = true;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer) => animator.SetBool("ShouldRotate_OnExit", false);

    public override void OnStateExit(Animator animator, in StateInfo state, int layer)
    {
        if (!forceTurn && !animator.GetBool("ShouldRotate_OnExit")) return;
        dPlayer?.ClearRotation(clearStartRotation);
        Turn(animator);
    }
}
