using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class Utility
{
    static readonly Vector3 OverCentreField = new(0, 0, 100);

    /// <summary>Turns someone to a point, upright.</summary>
    public static void SetLookAt(ActorObject? model, Vector3 target)
    {
        if (model?.gameObject is { } o && o.Position != target) model.LookAt(target.X, target.Y, target.Z);
    }

    /// <summary>As <see cref="SetLookAt"/>, for somebody whom one may see meanwhile: his body stays over its feet and turns as fast as a man can.</summary>
    public static void TurnTo(Actor? actor, Vector3 target)
    {
        if (actor?.model?.gameObject is not { } o) return;
        var before = o.Rotation;
        SetLookAt(actor.model, target);
        actor.animator?.ComeRound(before);
    }

    /// <summary>
    /// Brings someone back to where a pitch finds him. Fielders stay, since formations place them, and look home; batter
    /// and runners go to their bases. Officials are left alone.
    /// </summary>
    public static void ResetPosition(Actor actor)
    {
        if (actor.model is not { } model) return;
        var role = (E_PLAYER_POSITION)actor.playerRole;
        if (IsDefender(role))
        {
            TurnTo(actor, Vector3.Zero);
            return;
        }
        if (role != E_PLAYER_POSITION.ePP_BATTER && !IsRunner(role)) return;
        model.SetPosition(GetDefaultPosition(role, actor.isLeftHand));
        if (role == E_PLAYER_POSITION.ePP_BATTER) SetLookAt(model, OverCentreField);
        else TurnTo(actor, role switch
        {
            E_PLAYER_POSITION.ePP_RUNNER_2B => GetBasePos(MBaseType.Base1),
            E_PLAYER_POSITION.ePP_RUNNER_3B => GetBasePos(MBaseType.Base2),
            _ => Vector3.Zero,
        });
    }

    public static Vector3 GetActorPos(E_PLAYER_POSITION role) => Engine.GetActor(role)?.model?.GetPosition() ?? Vector3.Zero;

    /// <summary>Seconds of a clip: his own of exactly this name, else the first with the name in its own; -1 without one.</summary>
    public static float GetPlayerAnimationPlayTime(E_PLAYER_POSITION role, string aniclip)
    {
        if (Engine.GetActor(role)?.actorAnim?.animOverrideCtrl is not { } clips) return -1;
        return (clips[aniclip] ?? clips.Source.FindClip(aniclip))?.Length ?? -1;
    }
}
