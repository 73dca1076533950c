using System.Numerics;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;

namespace Ballclub.Vell.Mechanism;

/// <summary>How fielders and runners share the bases.</summary>
public sealed partial class DFieldFormationManager
{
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
        // Who is behind the plate makes way there in time.
        if (GetBaseCoverLevel(b) != DEFENSE_BASE_COVER_LEVEL.None || b == MBaseType.BaseH && DistanceTo(man, b) < Close) return true;
        var active = GetFormationBehaviour(man);
        float start;
        switch (active?.actionType)
        {
            case null or Look_Hit_Ball or Idle_Stand or Walk_Near_Base or Base_BackUp_1B or Base_BackUp_1B_Ready or Base_BackUp_HB or Base_BackUp_HB_Ready or Pitcher_1B_Cover_Try:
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

    void OnRunnerReaches()
    {
        SetClearBase(ParameterBase);
        ParameterBase = MBaseType.None;
    }

    /// <summary>A runner has arrived: the man at the base walks off it.</summary>
    void SetClearBase(MBaseType b)
    {
        if (Owner(b) is not { } man || Plan.IsUnderWay || GetBaseCoverLevel(b) != DEFENSE_BASE_COVER_LEVEL.On ||
            dManager.LOSE_BALL_CATCH_MANAGER.IsUnderWay || IsBusy(man)) return;
        ReserveFormationBehaviour(man, Walk_Near_Base, ClearOf(b, man), Now);
    }

    // --- Each tick

    /// <summary>Who waits at a base or right before it in vain, or has put his man out there, is off it before the runner slides in or rounds it.</summary>
    void LeaveToRunners()
    {
        // A thief is met at the base, and while an infielder has yet to pick up the ball a throw may come.
        if (Instance.INFO_CONTAINER.StealOrHoldOrWildPitch || Plan.IsUnderWay && Utility.IsInFielder(Plan.CatchPlayerRole)) return;
        LeavePlate();
        StepOntoThird();
        for (var b = MBaseType.Base1; b <= MBaseType.Base3; b++)
        {
            // Over first base the batter runs on: who stands on the foul side stays there, rather than cross his way.
            if (Owner(b) is not { } man || RunnerAtFeet(b, man) is not { } runner || b == MBaseType.Base1 && man.FootStepPos.X > man.FootStepPos.Z) continue;
            bool isInVain = WaitsInVain(man, b, runner);
            // For a runner who stops there the throw may still come: he awaits it beside the bag.
            if (isInVain && runner.reserveBase == b) Give(man, Base_Ready_Throw);
            else if (isInVain || HasPutOut(man, runner)) Give(man, Walk_Near_Base, ClearOf(b, man));
        }
    }

    /// <summary>No ball will come before the runner. Beside the bag he would only be in the way of one who runs on.</summary>
    bool WaitsInVain(DPlayer man, MBaseType b, RunnerAI runner)
    {
        // Metres that the runner still has to go: his slide alone takes four.
        const float before = 6.5f;
        if (b == MBaseType.Base1 || IsBusy(man) || runner.currState is not (RunnerState.Run or RunnerState.Reach)) return false;
        bool isWaiting = Doing(man) == Base_Ready || Doing(man) == Near_Base_Ready && runner.reserveBase == b;
        return isWaiting && (runner.reserveBase > b || Vector3.Distance(runner.GetFootStepPos(), Utility.GetBasePos(b)) < before);
    }

    bool HasPutOut(DPlayer man, RunnerAI runner) => runner.isOut && dManager.BallHavePlayer == man.DefenseRole && IsThrough(man)
        && Doing(man) is Base_Ready_Throw or Cover_To_Base_Full_Speed or FIELD_FORMATION_BEHAVIOUR.None;

    /// <summary>A runner will stop at third, or one at second may go on, and the ball is still far out: who waits before the base steps onto it for a throw.</summary>
    void StepOntoThird()
    {
        // Seconds until the runner is there: with fewer he would hardly stand on it before he leaves it to him.
        const float worth = 1.5f;
        const MBaseType third = MBaseType.Base3;
        if (Owner(third) is { } man && Doing(man) == Near_Base_Ready && !IsBusy(man) && DActManager.IsAwaited(third) && AIFunc.GetRunnerRemainTime(third) is < 0 or > worth)
            Give(man, Approching_Base, Utility.GetBasePos(third));
    }

    /// <summary>
    /// Everybody is safe on his base: who was thrown to there, or awaited it, leaves it to the runner. Once the ball is in, whoever has waited for a
    /// throw in vain lets his glove sink.
    /// </summary>
    void LeaveBags()
    {
        if (dManager.BallHavePlayer == E_PLAYER_POSITION.ePP_NONE || !AIFunc.IsRunnerTurnEnd()) return;
        for (var b = MBaseType.Base1; b <= MBaseType.Base3; b++)
        {
            if (Owner(b) is not { } man || Doing(man) == Walk_Near_Base || !IsThrough(man)) continue;
            bool wasPlayedTo = Doing(man) == Base_Ready_Throw || man.State is DEFENSE_STATE_TYPE.ThrowCatch or DEFENSE_STATE_TYPE.HaveBall;
            if (wasPlayedTo && RunnerAtFeet(b, man) is { isOut: false }) Give(man, Walk_Near_Base, ClearOf(b, man));
        }
        if (!dManager.IsBallIn) return;
        foreach (var man in dManager.Men(last: E_PLAYER_POSITION.ePP_SS))
            if (Doing(man) is Base_Ready or Near_Base_Ready or Relay_Ready && !IsBusy(man)) Give(man, Idle_Stand);
    }

    /// <summary>Nobody throws home any more: the catcher makes way for who scores. He comes out before the plate while there is time to cross his way.</summary>
    void LeavePlate()
    {
        // Metres that aren't worth a walk, and that the runner still has to go: where he wins the match, time is left to await a throw there.
        const float steps = 0.5f;
        float before = Utility.IsWinningRunNext ? 26 : 17;
        if (Owner(MBaseType.BaseH) is not { } man || Doing(man) is not (FIELD_FORMATION_BEHAVIOUR.None or Base_Ready) || IsBusy(man) ||
            AIFunc.GetBaseAheadRunner(MBaseType.BaseH, false) is not { currState: RunnerState.Run } runner || runner.GetFootStepPos().Length() > before) return;
        var aside = man.FootStepPos.Z > 0 || DActManager.CanCrossBefore(runner) ? new Vector3(1.5f, 0, 1) : new Vector3(-2.2f, 0, -0.2f);
        if (Vector3.Distance(man.FootStepPos, aside) > steps) Give(man, Walk_Near_Base, aside);
    }

    // --- At a base

    /// <summary>Metres from a base at which a man is in the way of whoever has a play there.</summary>
    const float Close = 2;

    static float DistanceTo(DPlayer player, MBaseType b) => Vector3.Distance(player.FootStepPos, Utility.GetBasePos(b));

    /// <summary>The runner, out or safe, who comes to the base at which a fielder stands.</summary>
    internal static RunnerAI? RunnerAtFeet(MBaseType b, DPlayer fielder)
    {
        const float near = 1.8f;
        if (b is not (>= MBaseType.Base1 and <= MBaseType.BaseH)) return null;
        // PERF: most bases have nobody who comes, and to know where a fielder stands his hips must be worked out.
        for (int i = 0; i <= (int)MBaseType.Base3; i++)
            if (Instance.OFFENSE_MANAGER.GetRunner(i) is { } runner && runner.targetBase == b) return DistanceTo(fielder, b) > near ? null : runner;
        return null;
    }

    /// <summary>
    /// To the side on which he stands: across the bag he would walk through the runner. Towards the infield that side is the way to the next
    /// base: before somebody who runs on he goes in between.
    /// </summary>
    static Vector3 ClearOf(MBaseType b, DPlayer man)
    {
        const float room = 2.6f;
        if (RunnerAtFeet(b, man) is not { } runner || b == MBaseType.BaseH || b == MBaseType.Base1 && !runner.isOut) return Utility.GetBaseClearPos(b);
        var bag = Utility.GetBasePos(b);
        var aside = DActManager.BesideWay(b, runner, man.FootStepPos, room);
        return runner.reserveBase > b && Vector3.Dot(aside - bag, Utility.MoundPos - bag) > 0 ? Utility.GetAwayPosition(bag, Utility.MoundPos, room) : aside;
    }

    /// <summary>Whether somebody has to do with the ball now.</summary>
    bool IsBusy(DPlayer player) => dManager.BallHavePlayer == player.DefenseRole || HasMoreToDo(player);

    bool HasMoreToDo(DPlayer player) => dManager.THROW_MANAGER.IsDueFrom(player) || dManager.HasPlay(player);

    /// <summary>He has had his part in the play, and the motion of it is over.</summary>
    bool IsThrough(DPlayer player) => Now > player.CatchDelayEndTime && !HasMoreToDo(player);
}
