/*
 * Sends the ball around the infield after an out, one throw per call. Play_Rounding picks a
 * receiver by the thrower's role and by whether the last catch was already part of such a
 * sequence, then sets up the throw and the catch and leaves the release to the delayed calls that
 * Throw_Action registers. The catch ends in OnThrowCatch, which can call Play_Rounding again with
 * the receiver as the new thrower.
 */
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>After an out, the infielders throw the ball to each other before the pitcher gets it back.</summary>
public partial class DefenseManager
{
    const float LeastRoundingDistance = 10, NarrowSideDelay = 0.3f;

    /// <summary>Starts the next of these throws. They end when the pitcher has the ball, or when nobody stands far enough away.</summary>
    public void Play_Rounding(DPlayer? roundingPlayer, float StartTime)
    {
        if (roundingPlayer is not { } thrower || Info.outCount > 2 || IsRemote || Engine.OPTION.GetFlag(Option.Flag.Disable_Rounding)) return;
        if (thrower.roundingStartTime > 0) StartTime = thrower.roundingStartTime;
        // This must be read before Setup_Rounding replaces the catch it looks at. It decides the
        // route: a first baseman starts with a throw to second base, and the second baseman, who
        // now sees true, throws to the pitcher.
        bool already = THROW_CATCH_MANAGER is { SetupDone: true, PlayDone: true, Info.IsRounding: true };

        var (first, second) = RoundingReceivers(thrower, already);
        if (Info.StealOrHoldOrWildPitch) first = E_PLAYER_POSITION.ePP_P;
        // A pitcher who received such a throw gets ePP_NONE as first choice, so the sequence ends
        // here. When the line above forces the pitcher as receiver, a throwing pitcher would be
        // his own receiver and stops here too.
        if (first == E_PLAYER_POSITION.ePP_NONE || GetDPlayer(first) is not { } receiver || receiver == thrower) return;
        // The second choice steps in when the first is still in a motion at StartTime or stands 10
        // or less away. It is checked for distance only.
        if (receiver.EndMotionTime > StartTime || IsTooNear(receiver))
        {
            if (GetDPlayer(second) is not { } other || other == thrower || IsTooNear(other)) return;
            receiver = other;
        }
        if (already && DPlayerFunc.CalcDirection_Narrow_Side(thrower.forwardVector(), thrower.isLeftHand, receiver.FootStepPos - thrower.FootStepPos, out _) == DEFENSE_DIRECTION.Back)
            StartTime += NarrowSideDelay;

        // The order matters: Throw_Action reads the plan made here and stores
        // InvokedThrowStartTime, which the setup of the catch then needs.
        THROW_MANAGER.Setup_Rounding(thrower, receiver, StartTime, already);
        Throw_Action();
        THROW_CATCH_MANAGER.Setup_Rounding(receiver, thrower, InvokedThrowStartTime);
        ACT_MANAGER.RoundingReadyAct(StartTime, receiver, thrower);
        FIELD_FORMATION_MANAGER.RemoveReserveFormationBehaviour(thrower, THROW_MANAGER.Time, false);
        FIELD_FORMATION_MANAGER.RemoveReserveFormationBehaviour(receiver, THROW_MANAGER.Time, false);
        Match.OnSend_N_MATCH_DEFENDER_THROW_ROUNDING(new DThrowRoundingInfo(thrower.DefenseRole, first, StartTime, THROW_MANAGER.Info.MotionInfo?.ParameterValue ?? 0));

        bool IsTooNear(DPlayer player) => Vector3.Distance(player.FootStepPos, thrower.FootStepPos) <= LeastRoundingDistance;
    }

    (E_PLAYER_POSITION First, E_PLAYER_POSITION Second) RoundingReceivers(DPlayer thrower, bool already) => thrower.DefenseRole switch
    {
        E_PLAYER_POSITION.ePP_P => (already ? E_PLAYER_POSITION.ePP_NONE : E_PLAYER_POSITION.ePP_2B, E_PLAYER_POSITION.ePP_SS),
        E_PLAYER_POSITION.ePP_C => (E_PLAYER_POSITION.ePP_P, E_PLAYER_POSITION.ePP_3B),
        E_PLAYER_POSITION.ePP_1B => (already ? E_PLAYER_POSITION.ePP_P : E_PLAYER_POSITION.ePP_2B, E_PLAYER_POSITION.ePP_SS),
        E_PLAYER_POSITION.ePP_2B => (already ? E_PLAYER_POSITION.ePP_P : E_PLAYER_POSITION.ePP_SS, E_PLAYER_POSITION.ePP_3B),
        E_PLAYER_POSITION.ePP_3B => (already ? E_PLAYER_POSITION.ePP_P : E_PLAYER_POSITION.ePP_SS, E_PLAYER_POSITION.ePP_2B),
        E_PLAYER_POSITION.ePP_SS => (already ? E_PLAYER_POSITION.ePP_P : E_PLAYER_POSITION.ePP_3B, E_PLAYER_POSITION.ePP_2B),
        _ => Away(E_PLAYER_POSITION.ePP_SS, thrower) < Away(E_PLAYER_POSITION.ePP_2B, thrower)
            ? (E_PLAYER_POSITION.ePP_SS, E_PLAYER_POSITION.ePP_2B)
            : (E_PLAYER_POSITION.ePP_2B, E_PLAYER_POSITION.ePP_SS),
    };

    /// <summary>
    /// An empty position counts as endlessly far, so the other one is preferred. On a tie, the
    /// second baseman comes first.
    /// </summary>
    float Away(E_PLAYER_POSITION role, DPlayer from) => GetDPlayer(role) is { } player ? Vector3.Distance(player.FootStepPos, from.FootStepPos) : float.MaxValue;

    /// <summary>Moves the ball to where the throw starts. Until then it stays in the hand or glove that caught it.</summary>
    public void OnRoundingBallAttach()
    {
        // This runs from a timer, so the current throw is checked again; an ordinary throw set up
        // in the meantime is left alone.
        if (THROW_MANAGER is { IsRounding: true, IsAttachBall: true, Player: { } thrower })
            AttachBall(thrower.DefenseRole, THROW_MANAGER.IsGloveThrow ? BallAttachType.Glove : BallAttachType.Hand);
    }
}
