/*
 * Turns each event of the match into orders for the fielders. OnEvent records and shares the
 * event, sets the pitcher's mound check, lets SetOwners settle who covers which base, and then has
 * Act pick the rule for it. The owners must be settled first, because the rules ask Owner(b) whom
 * to send. The helpers at the end give the rules short access to the clock, the catch plan and
 * what a man is doing now.
 */
using System.Numerics;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_EVENT;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Decides what the fielders do at each event. The rules are in the other files of this class: Pitch, Hit, Reactions, Throws,
/// Runners and End. Bases says who covers which base.
/// </summary>
public sealed partial class DFieldFormationManager
{
    public void OnEvent(FIELD_FORMATION_EVENT eType)
    {
        CurEvent = eType;
        ShareFrom(eType);
        switch (eType)
        {
            // The mound is higher than the grass. When the pitcher leaves it, his height has to follow the ground.
            case Steal_Defense or Wild_Pitch or Batter_Hit_Rewind or NotOut or Inning_End:
                Fielder(E_PLAYER_POSITION.ePP_P)?.SetMoundCheckException(false);
                break;
            case PitcherThrow_Ready or Pitcher_ThrowMotion_Start:
                Fielder(E_PLAYER_POSITION.ePP_P)?.SetMoundCheckException(true);
                break;
        }
        // SetOwners runs even when IsRemote is set, so the base owners stay up to date there, but
        // Act is left out and its rules give no orders.
        if (SetOwners(eType) && !IsRemote) Act(eType);
    }

    /// <summary>Decides who covers which base, before anybody moves. Returns false if the event needs nothing else.</summary>
    bool SetOwners(FIELD_FORMATION_EVENT eType)
    {
        switch (eType)
        {
            case BaseDefenseFunction:
                IsAdditionalDefenseSituation = true;
                return false;
            case Batter_Hit_Pitcher_Reaction:
                // The record is emptied before the first check of the pitcher's reaction.
                // Batter_Hit_Rewind later repeats the check with true and doesn't empty it.
                PitcherRecordedAction = null;
                CheckPitcherHustleAction(false);
                return false;
            case PitcherThrow_Ready:
                // Reset has to come before the seating, and CurEvent is written again after it, so
                // that both hold whatever Reset leaves behind.
                Reset(true, true);
                CurEvent = eType;
                SetPitchOwners();
                return true;
            case Batter_Hit or Batter_Hit_Rewind:
                bool fair = !Engine.INFO_CONTAINER.isFoul;
                // A foul goes through OnEvent a second time as Hit_Foul, which runs OnHitFoul and
                // leaves CurEvent at Hit_Foul. The false returned below then keeps OnBatterHit
                // from running for it.
                if (fair) SetHitOwners();
                else OnEvent(Hit_Foul);
                if (eType == Batter_Hit_Rewind) CheckPitcherHustleAction(true);
                return fair;
            default:
                return true;
        }
    }

    void Act(FIELD_FORMATION_EVENT eType)
    {
        switch (eType)
        {
            case PitcherThrow_Ready: OnPitcherReady(); break;
            case Pitcher_Hold: OnPitcherHold(); break;
            case Pitcher_ThrowMotion_Start: OnThrowMotion(); break;
            case Runner_Steal: OnSteal(); break;
            case Steal_Defense: Give(Fielder(E_PLAYER_POSITION.ePP_P), Avoid_Throw_Ball_Ready); break;
            case Wild_Pitch: OnWildPitch(); break;
            case NotOut: OnNotOut(); break;

            case Batter_Hit or Batter_Hit_Rewind: OnBatterHit(eType == Batter_Hit_Rewind); break;
            case Hit_Foul: OnHitFoul(); break;
            case Hit_Ball_Expect_Done: OnExpectDone(); break;
            case Hit_Ball_Catch or Hit_Ball_Catcher_Arrive_Position: OnHitCaught(); break;
            case Outfielder_DivingMiss: OnOutfieldMiss(DDefine.DivingMissDelay); break;
            case Outfielder_FenceHitCatchMiss: OnOutfieldMiss(DDefine.FenceHitMissDelay); break;
            case Second_Relay_Setup: OnSecondRelay(); break;

            case Throw_Decision: OnThrowDecision(); break;
            case Throw_Ball_Start: OnThrowBall(); break;
            case Throw_Ball_After: OnAfterThrow(); break;
            case Throw_Ball_Catch_Miss: OnThrowMissed(); break;
            case Defender_Run_To_Base: OnRunToBase(); break;

            case Runner_Start_To_Base: OnRunnerStarts(); break;
            case Runner_Reach_Base: OnRunnerReaches(); break;
            case Inning_End: OnInningEnd(); break;
        }
    }

    // --- Short names that the rules use

    float Now => dManager.CurTime;
    DHitCatchManager Plan => dManager.HIT_CATCH_MANAGER;
    DPlayer? Owner(MBaseType b) => GetBaseOwner(b, false);
    DPlayer? Fielder(E_PLAYER_POSITION role) => dManager.GetDPlayer(role);
    static bool On(int b) => Engine.OFFENSE_MANAGER.GetRunner(b) != null;
    /// <summary>
    /// A man without a behaviour reads as None, the same as one who is idle, so rules that accept
    /// None check separately that there is a man.
    /// </summary>
    FIELD_FORMATION_BEHAVIOUR Doing(DPlayer? player) => GetFormationBehaviour(player)?.actionType ?? FIELD_FORMATION_BEHAVIOUR.None;
    void Give(DPlayer? player, FIELD_FORMATION_BEHAVIOUR action, Vector3 at) => AddFormationBehaviour(player, action, at, Now);

    void Give(DPlayer? player, FIELD_FORMATION_BEHAVIOUR action)
    {
        // His own feet serve as the place, so null has to be sorted out before they are read.
        if (player != null) Give(player, action, player.FootStepPos);
    }
}
