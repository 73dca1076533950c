using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>When he may begin to throw the ball around the infield, and how.</summary>
[Authored]
public sealed class PlayerDefenderRoundingStartTime : PlayerStateMachineBase
{
    /// <summary>Seconds after the start of the state.</summary>
    [Authored] public float Time;
    [Authored] public ROUNDING_TYPE ForceRoundingType;
    [Authored] public int ForceRoundingParameter = -1;
    /// <summary>Only after the catch motion with this number.</summary>
    [Authored] public int hitCatchParam = -1;
    [Authored] public bool isOnlyOutfielder, isOnlyInfielder;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        if (dPlayer is not { } player || isOnlyOutfielder && player.isInfielder || isOnlyInfielder && !player.isInfielder) return;
        if (hitCatchParam > 0 && animator.GetInt("HitCatchType") != hitCatchParam) return;
        player.SetupRoundingStartTime(Time, ForceRoundingType, ForceRoundingParameter);
    }
}

/// <summary>How he leaves the field after the last out.</summary>
[Authored]
public sealed class PlayerDefenderSetGoDugOutType : PlayerStateMachineBase
{
    [Authored] public DEFENSE_GO_DUGOUT_TYPE Type;
    /// <summary>Seconds after the start of the state.</summary>
    [Authored] public float Time;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer) => dPlayer?.SetupGoDugoutType(Type, Time);
}

/// <summary>While he runs back, he looks over his shoulder until the ball has passed him.</summary>
[Authored]
public sealed class PlayerDefenderStateRunWatchBack() : PlayerStateMachineBase("DEFENDER.DEFENSE")
{
    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        if (dPlayer != null) animator.SetBool("RunWatchFront", false);
    }

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        if (dPlayer is not { ballOrCatcherPos: { } ball } player) return;
        if ((ball() with { Y = 0 }).Length() > (player.FootStepPos with { Y = 0 }).Length()) animator.SetBool("RunWatchFront", true);
    }
}
