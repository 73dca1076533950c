using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub;

// These classes decide how much of a clip's movement a fielder takes over. Without one of them he stays
// where he is while the clip plays.

/// <summary>The clip moves him, but never through a wall. Umpires and coaches step out of his way.</summary>
[Authored]
public sealed class PlayerDefenderStateLockRotation_Move() : PlayerStateMachineBase("DEFENDER.DEFENSE")
{
    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        if (model != null && dPlayer is { } player)
        {
            animator.ApplyRootMotion = true;
            player.SetPosition_CheckOutSide(RootPlace(animator));
            var place = player.GetPlayerPosNoY();
            WayRound.Clear(place, place + 4 * player.forwardVector());
        }
        else FollowRoot(animator);
    }
}

/// <summary>The clip moves and turns him.</summary>
[Authored]
public sealed class PlayerDefenderStateRotationAndMove() : PlayerStateMachineBase("DEFENDER.DEFENSE")
{
    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        if (model?.gameObject is { } o) o.Rotation = animator.RootRotation;
        FollowRoot(animator);
    }
}
