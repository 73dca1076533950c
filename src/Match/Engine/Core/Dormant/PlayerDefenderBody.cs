using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Casts;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>Turns the body little by little while the clip plays, and then lets the fielder rest.</summary>
[Authored]
public sealed class PlayerDefenderBodyCalibrate : PlayerStateMachineBase
{
    /// <summary>Degrees at the end; a left-handed fielder turns the other way.</summary>
    [Authored] public float CalibrationAngle;
    /// <summary>Parts of the state between which he turns.</summary>
    [Authored] public float StartTime;
    [Authored] public float EndTime = 1;
    /// <summary>The clip moves him over the ground.</summary>
    [Authored] public bool PosChange;
    [Authored] public bool setIdle = true;

    bool idle;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        idle = false;
        if (_actor != null) _actor.IKStateMachineHash = state.ShortHash;
    }

    public override void OnStateBody(Animator animator, in StateInfo state, int layer)
    {
        if (animator.IsInTransition(layer) || _actor == null || _actor.IKStateMachineHash != state.ShortHash) return;
        float part = Math.Clamp((state.Time - StartTime) / (EndTime - StartTime), 0, 1);
        float angle = (_actor.isLeftHand ? -CalibrationAngle : CalibrationAngle) * part;
        animator.BodyRotation = Turn.FromEuler(0, angle, 0) * animator.BodyRotation;
    }

    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        if (PosChange && dPlayer is not { IsCarried: true }) model?.SetPosition(model.GetPlayerPos_YZero() + animator.DeltaPosition with { Y = 0 });
        if (!setIdle || idle || state.Time < 1 || animator.CurrentState(layer).ShortHash != state.ShortHash) return;
        idle = true;
        dPlayer?.AddActAnimation(Engine.DEFENSE_MANAGER.CurTime, "Idle");
    }
}

/// <summary>Lowers the pitcher gradually when he leaves the mound, so that his feet stay on the ground.</summary>
[Authored]
public sealed class PlayerDefenderFeetCalibrate : PlayerStateMachineBase
{
    const float Above = 20, Reach = 200, LeastHeight = 0.0001f;
    static readonly int Ground = CalculateUtility.MakeLayer(GameObjectLayer.Floor) | CalculateUtility.MakeLayer(GameObjectLayer.Floor_Mound);

    /// <summary>Measures the height of the ground below him. If false, he stays at his present height.</summary>
    [Authored] public bool newSetup = true;
    [Authored] public float DurationTime = 0.2f;
    /// <summary>Brings the body back up later.</summary>
    [Authored] public bool bounceBackOption;
    [Authored] public float bounceBackStartTime, bounceBackTime;

    float fTime, yDiff;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        if (dPlayer is not { } player) return;
        _actor!.IKStateMachineHash = state.ShortHash;
        fTime = 0;
        yDiff = player.MoundCheckYModify;
        if (!newSetup || yDiff == 0 || animator.GetBool("PRewind")) return;
        var from = animator.Object.Position + new Vector3(0, Above, 0);
        yDiff -= Surfaces.Current.Ray(from, -Vector3.UnitY, Reach, Ground, out var hit) ? MathF.Max(LeastHeight, hit.Point.Y) : 0;
        player.SetMoundCheckException(false);
        player.MoundCheckYModify = yDiff;
    }

    public override void OnStateBody(Animator animator, in StateInfo state, int layer)
    {
        if (dPlayer is not { } player) return;
        fTime += Time.Delta;
        float lower = yDiff;
        if (newSetup && DurationTime > 0 && fTime <= DurationTime) lower = yDiff * (1 - MathF.Cos(fTime / DurationTime * MathF.PI / 2));
        if (bounceBackOption && fTime > bounceBackStartTime)
            player.MoundCheckYModify = lower = yDiff * MathF.Max(0, 1 - (fTime - bounceBackStartTime) / bounceBackTime);
        animator.BodyPosition -= new Vector3(0, lower, 0);
    }
}
