/*
 * Sends fielders to hold runners, cover bases or return to position as a pitch unfolds. Handlers
 * look up the current owner of a base and give him a behaviour with a target point, so ownership
 * must be settled before they run. Returning to position also needs the current formation row.
 */
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_EVENT;

namespace Ballclub.Vell.Mechanism;

/// <summary>What the fielders do around a pitch, and when it gets away.</summary>
public sealed partial class DFieldFormationManager
{
    void OnPitcherReady()
    {
        if (On(1) && Formation1BOnBase && CurFormationShiftData is { } row)
            AddFormationBehaviour(Owner(MBaseType.Base1), Base_Hold_Ready, row.positionFB, 0);
        PlayAct(Now);
    }

    void OnPitcherHold()
    {
        OnEvent(PitcherThrow_Ready);
        // This event keeps the pitcher at the height of the rubber. After a pick-off, he walks off the mound.
        Fielder(E_PLAYER_POSITION.ePP_P)?.SetMoundCheckException(false);
        // Whoever already holds his runner is left alone, since a new order would replace his
        // hold.
        for (var b = MBaseType.Base1; b <= MBaseType.Base3; b++)
            if (Doing(Owner(b)) != Base_Hold_Ready) Give(Owner(b), Cover_To_Base, Utility.GetBasePos(b));
    }

    /// <summary>A fielder who was holding a runner returns to his position.</summary>
    void OnThrowMotion()
    {
        if (CurFormationShiftData is not { } row) return;
        // The row counts from the pitcher at index 0, hence the subtraction.
        if (On(1) && Formation1BOnBase) Give(Owner(MBaseType.Base1), To_Defense_Position_1B, row.position[E_PLAYER_POSITION.ePP_1B - E_PLAYER_POSITION.ePP_P]);
        if (On(3) && Formation3BOnBase) Give(Owner(MBaseType.Base3), Move_To_Defense_Position, row.position[E_PLAYER_POSITION.ePP_3B - E_PLAYER_POSITION.ePP_P]);
    }

    void OnSteal()
    {
        // With runners stealing second and third together, both owners go.
        for (var b = MBaseType.Base2; b <= MBaseType.Base3; b++)
            if (AIFunc.GetBaseAheadRunner(b, false) is { isSteal: true }) Give(Owner(b), Cover_To_Base, Utility.GetBasePos(b));
    }

    void OnWildPitch()
    {
        SetupToughCoverNeedBase();
        // PromoteSecond runs for each base, even one that needs no cover; Owner is read after it,
        // so a change of owner there counts.
        for (var b = MBaseType.BaseH; b >= MBaseType.Base1; b--)
            if (PromoteSecond(b, dManager.LOSE_BALL_CATCH_MANAGER.CatchPlayer) && NeedToughBaseCover(b)) Give(Owner(b), Cover_Near_Base, Utility.GetBaseNearPos(b));
    }

    /// <summary>An uncaught third strike.</summary>
    void OnNotOut()
    {
        SetupToughCoverNeedBase();
        // First base skips the need check because the batter may run there.
        for (var b = MBaseType.BaseH; b >= MBaseType.Base1; b--)
            if (PromoteSecond(b, Fielder(E_PLAYER_POSITION.ePP_C)) && (b == MBaseType.Base1 || NeedToughBaseCover(b))) Give(Owner(b), Cover_Near_Base, Utility.GetBaseNearPos(b));
        // Comes after the covers, so only those still without a behaviour stand idle.
        for (var role = E_PLAYER_POSITION.ePP_1B; role <= E_PLAYER_POSITION.ePP_RF; role++)
            if (GetFormationBehaviour(Fielder(role)) == null) Give(Fielder(role), Idle_Stand);
        CheckPitcherHustleAction(false);
    }
}
