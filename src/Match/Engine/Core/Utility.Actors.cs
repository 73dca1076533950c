using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class Utility
{
    static readonly Vector3 OverCentreField = new(0, 0, 100);

    /// <summary>Turns somebody towards a point and keeps him upright.</summary>
    public static void SetLookAt(ActorObject? model, Vector3 target)
    {
        if (model?.gameObject is { } o && o.Position != target) model.LookAt(target.X, target.Y, target.Z);
    }

    /// <summary>
    /// Like <see cref="SetLookAt"/>, for somebody who may be visible at this moment: his body stays above his feet and
    /// turns no faster than a man can.
    /// </summary>
    public static void TurnTo(Actor? actor, Vector3 target)
    {
        if (actor?.model?.gameObject is not { } o) return;
        var before = o.Rotation;
        SetLookAt(actor.model, target);
        actor.animator?.ComeRound(before);
    }

    /// <summary>
    /// Puts somebody where he stands before a pitch. Fielders only turn to home plate, since formations place them; batter and
    /// runners go to their bases. Umpires and coaches are left alone.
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

    /// <summary>
    /// Length of a clip in seconds: his own clip of exactly this name, otherwise the first one whose name
    /// contains it; -1 if there is none.
    /// </summary>
    public static float GetPlayerAnimationPlayTime(E_PLAYER_POSITION role, string aniclip)
    {
        if (Engine.GetActor(role)?.actorAnim?.animOverrideCtrl is not { } clips) return -1;
        return (clips[aniclip] ?? clips.Source.FindClip(aniclip))?.Length ?? -1;
    }
}
