using System.Numerics;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;

namespace Ballclub.Vell.Mechanism;

/// <summary>How fielders and runners share the bases.</summary>
public sealed partial class DFieldFormationManager
{
    void OnRunnerReaches()
    {
        SetClearBase(ParameterBase);
        ParameterBase = MBaseType.None;
    }

    /// <summary>A runner has arrived, so the fielder at the base walks off it.</summary>
    void SetClearBase(MBaseType b)
    {
        if (Owner(b) is not { } man || Plan.IsUnderWay || GetBaseCoverLevel(b) != DEFENSE_BASE_COVER_LEVEL.On ||
            dManager.LOSE_BALL_CATCH_MANAGER.IsUnderWay || IsBusy(man)) return;
        ReserveFormationBehaviour(man, Walk_Near_Base, Utility.GetBaseClearPos(b), Now + 1);
    }

    static float DistanceTo(DPlayer player, MBaseType b) => Vector3.Distance(player.FootStepPos, Utility.GetBasePos(b));

    /// <summary>Whether a fielder has the ball, or still has something to do with it.</summary>
    bool IsBusy(DPlayer player) => dManager.BallHavePlayer == player.DefenseRole || dManager.THROW_MANAGER.IsDueFrom(player) || dManager.HasPlay(player);
}
