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

    /// <summary>The defense has had the ball already. If a runner starts now, somebody has to cover his next base.</summary>
    bool IsAdditionalDefenseSituation;

    void OnRunnerStarts()
    {
        if (IsAdditionalDefenseSituation)
        {
            var (b, first, second) = (ParameterBase, Owner(ParameterBase), GetBaseOwner(ParameterBase, true));
            if (!SetCoverNextBase(b, first) && SetCoverNextBase(b, second))
            {
                SetBaseOwner(b, second);
                SetSecondaryBaseOwner(b, first);
            }
        }
        ParameterBase = MBaseType.None;
    }

    /// <summary>Sends somebody to the base where a runner goes. False when he can't.</summary>
    bool SetCoverNextBase(MBaseType b, DPlayer? man)
    {
        if (man == null) return false;
        if (GetBaseCoverLevel(b) is DEFENSE_BASE_COVER_LEVEL.Fast or DEFENSE_BASE_COVER_LEVEL.On or DEFENSE_BASE_COVER_LEVEL.Near) return true;
        var active = GetFormationBehaviour(man);
        float start;
        switch (active?.actionType)
        {
            case null or Look_Hit_Ball or Idle_Stand or Base_BackUp_1B or Base_BackUp_1B_Ready or Base_BackUp_HB or Base_BackUp_HB_Ready or Pitcher_1B_Cover_Try:
                start = Now;
                break;
            case Look_Hit_Ball_Pitcher or Dash_To_Ball or Stop_Dash_To_Ball or Hustle_To_Ball or Hustle_To_Ball_Action
                or Hustle_LineDrive_Pitcher or Hustle_To_Texas_Fly_Ball or Hustle_LineDrive_Infielder:
                start = active.endTime;
                break;
            default:
                return false;
        }
        var loose = dManager.LOSE_BALL_CATCH_MANAGER;
        if (b >= MBaseType.Relay || IsBusy(man) || Plan.IsDueFrom(man) || loose.IsBallLoose && loose.CatchPlayer == man) return false;
        AddFormationBehaviour(man, Cover_Near_Base, Utility.GetBaseNearPos(b), start);
        return true;
    }

    static float DistanceTo(DPlayer player, MBaseType b) => Vector3.Distance(player.FootStepPos, Utility.GetBasePos(b));

    /// <summary>Whether a fielder has the ball, or still has something to do with it.</summary>
    bool IsBusy(DPlayer player) => dManager.BallHavePlayer == player.DefenseRole || dManager.THROW_MANAGER.IsDueFrom(player) || dManager.HasPlay(player);
}
