using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;
using Event = Ballclub.Vell.Mechanism.FIELD_FORMATION_EVENT;

namespace Ballclub.Vell.Mechanism;

/// <summary>What the fielders do while the ball is thrown, when runners arrive, and at the end.</summary>
public sealed partial class DFieldFormationManager
{
    void OnPlayEvent(Event eType)
    {
        switch (eType)
        {
            case Event.Throw_Decision: OnThrowDecision(); break;
            case Event.Throw_Ball_Start: OnThrowBall(); break;
            case Event.Throw_Ball_After: OnAfterThrow(); break;
            case Event.Throw_Ball_Catch_Miss: OnThrowMissed(); break;
            case Event.Defender_Run_To_Base: OnRunToBase(); break;
            case Event.Runner_Reach_Base:
                SetClearBase(ParameterBase);
                ParameterBase = MBaseType.None;
                break;
            case Event.Runner_Start_To_Base: OnRunnerStarts(); break;
            case Event.Inning_End: OnInningEnd(); break;
            case Event.Outfielder_DivingMiss: OnOutfieldMiss(DDefine.DivingMissDelay); break;
            case Event.Outfielder_FenceHitCatchMiss: OnOutfieldMiss(DDefine.FenceHitMissDelay); break;
            case Event.Second_Relay_Setup: OnSecondRelay(); break;
            case Event.NotOut: OnNotOut(); break;
        }
    }

    // --- Throws

    void OnThrowDecision()
    {
        var receive = dManager.THROW_CATCH_MANAGER;
        AddFormationBehaviour(dManager.THROW_MANAGER.Player, None, default, 0);
        var receiver = receive.Player;
        var (b, at) = (receive.Base, Utility.GetBasePos(receive.Base));
        if (receive.Info is { IsThrowWide: true, ThrowPlayer: { isInfielder: false } }) Give(receiver, Cover_To_Base_Full_Speed, Utility.GetBaseThrowWidePos(b));
        else
        {
            var active = GetFormationBehaviour(receiver);
            bool go = active?.actionType is not (Base_Ready or Approching_Base or Base_Hold_Ready);
            if (active?.actionType == Base_Ready) Give(receiver, Base_Ready_Throw, at);
            if (active?.actionType == Approching_Base) ReserveFormationBehaviour(receiver, Base_Ready_Throw, at, active.endTime);
            if (b > MBaseType.BaseH)
            {
                if (active != null) Give(receiver, Relay_Ready);
            }
            else if (go) Give(receiver, Cover_To_Base_Full_Speed, receiver != null && DActManager.Met(receive) is { } runner
                ? DActManager.ClearOf(runner, receiver, receive) : dManager.THROW_MANAGER.TargetPos);
        }

        // Over the mound the catcher's throw to second comes at the height of a man's head.
        const float onMound = 3;
        if (dManager.THROW_MANAGER.Info is not { Player.DefenseRole: E_PLAYER_POSITION.ePP_C } thrown ||
            Fielder(E_PLAYER_POSITION.ePP_P) is not { } pitcher || Vector3.Distance(pitcher.FootStepPos, Utility.MoundPos) > onMound) return;
        if (thrown.TargetBase == MBaseType.Base2) Give(pitcher, Avoid_Throw_Ball);
        else if (Instance.OFFENSE_MANAGER.isStealScene) Give(pitcher, Idle_Stand);
    }

    /// <summary>The ball is gone. Who threw it covers a base that he has nearer than its man; an outfielder goes back to his place.</summary>
    void OnThrowBall()
    {
        if (dManager.THROW_MANAGER is { SetupDone: true, Player: { } thrower, Info: var thrown })
        {
            var found = MBaseType.None;
            for (var b = MBaseType.Base1; b <= MBaseType.BaseH; b++)
                if (b != thrown.TargetBase && Owner(b) is { } man && DistanceTo(man, b) > DistanceTo(thrower, b) + 2) found = b;
            if (found != MBaseType.None)
            {
                var (owner, level) = (Owner(found), GetBaseCoverLevel(found));
                Give(owner, Idle_Stand);
                SetBaseOwner(found, thrower);
                SetSecondaryBaseOwner(found, owner);
                if (level is DEFENSE_BASE_COVER_LEVEL.Fast or DEFENSE_BASE_COVER_LEVEL.On) AddFormationBehaviour(thrower, Cover_To_Base, Utility.GetBasePos(found), Now + 1);
                if (level == DEFENSE_BASE_COVER_LEVEL.Near) AddFormationBehaviour(thrower, Cover_Near_Base, Utility.GetBaseNearPos(found), Now + 1);
            }
            else if (!thrown.IsHold)
            {
                var own = GetOwnBase(thrower);
                if (RunnerAtFeet(own, thrower) != null) ReserveFormationBehaviour(thrower, Walk_Near_Base, ClearOf(own, thrower), thrown.DelayEndTime);
                else if (Utility.IsOutFielder(thrower.DefenseRole) && CurFormationShiftData is { } row)
                    ReserveFormationBehaviour(thrower, Move_To_Defense_Position, row.position[thrower.DefenseRole - E_PLAYER_POSITION.ePP_P], thrown.DelayEndTime);
                else ReserveFormationBehaviour(thrower, Idle_Stand, thrower.FootStepPos, thrown.DelayEndTime + 1);
            }
        }
        if (dManager.THROW_CATCH_MANAGER is { SetupDone: true, Player: { } receiver, Info: var receive })
            RemoveReserveFormationBehaviour(receiver, receive.CatchAnimationStartTime, false);
    }

    /// <summary>The runner, out or safe, who comes to the base at which a fielder stands.</summary>
    internal static RunnerAI? RunnerAtFeet(MBaseType b, DPlayer fielder)
    {
        const float near = 1.8f;
        if (b is not (>= MBaseType.Base1 and <= MBaseType.BaseH) || DistanceTo(fielder, b) > near) return null;
        for (int i = 0; i <= (int)MBaseType.Base3; i++)
            if (Instance.OFFENSE_MANAGER.GetRunner(i) is { } runner && runner.targetBase == b) return runner;
        return null;
    }

    static float DistanceTo(DPlayer player, MBaseType b) => Vector3.Distance(player.FootStepPos, Utility.GetBasePos(b));

    void OnAfterThrow()
    {
        if (dManager.THROW_CATCH_MANAGER is { SetupDone: true, Info.IsRounding: false, Base: not MBaseType.Relay } && Doing(Owner(MBaseType.Relay)) == Relay_Ready)
            Give(Owner(MBaseType.Relay), Idle_Stand);
        ReleaseFirstBaseBackups();
    }

    void ReleaseFirstBaseBackups()
    {
        Release(E_PLAYER_POSITION.ePP_C);
        Release(E_PLAYER_POSITION.ePP_RF);

        void Release(E_PLAYER_POSITION role)
        {
            if (GetFormationBehaviour(Fielder(role)) is { actionType: Base_BackUp_1B } backup) Give(Fielder(role), Base_BackUp_1B_Ready, backup.endPos);
        }
    }

    void OnThrowMissed()
    {
        var (receiver, chaser) = (dManager.THROW_CATCH_MANAGER.Player, dManager.LOSE_BALL_CATCH_MANAGER.CatchPlayer);
        var b = GetOwnBase(receiver);
        IsAdditionalDefenseSituation = true;
        // Before a pitch the catcher is still behind the plate, in the way of who comes home.
        if (Owner(MBaseType.BaseH) is { } home && home != receiver && home != chaser && Doing(home) == FIELD_FORMATION_BEHAVIOUR.None && AIFunc.GetBaseAheadRunner(MBaseType.BaseH, false) != null)
            Give(home, Cover_Near_Base, Utility.GetBaseNearPos(MBaseType.BaseH));
        if (receiver != chaser)
        {
            // He stays at his base, but turns to see where it went.
            receiver?.AddActStandAndTurn(true, Now + 0.5f);
            AddFormationBehaviour(receiver, Near_Base_Ready, Utility.GetBasePos(b), Now + 2);
        }
        else if (b != MBaseType.None)
        {
            // He goes after the ball himself: whoever is nearest takes his base.
            DPlayer? nearest = null;
            for (var role = E_PLAYER_POSITION.ePP_P; role <= E_PLAYER_POSITION.ePP_DEF_MAX; role++)
                if (Fielder(role) is { } free && GetOwnBase(free) == MBaseType.None && (nearest == null || DistanceTo(free, b) < DistanceTo(nearest, b))) nearest = free;
            if (nearest == null) return;
            RemoveFromSecondBase(nearest);
            SetBaseOwner(b, nearest);
            Give(nearest, Cover_Near_Base, Utility.GetBaseNearPos(b));
        }
    }

    /// <summary>The ball has got away from an infielder: who stands idle near it goes for it too, until the other one has it.</summary>
    public void BackUpDrop()
    {
        const float near = 9, room = 3.2f, worth = 0.5f;
        var loose = dManager.LOSE_BALL_CATCH_MANAGER;
        for (var role = E_PLAYER_POSITION.ePP_1B; role <= E_PLAYER_POSITION.ePP_SS; role++)
        {
            if (Fielder(role) is not { FootStepPos: var feet } player || player == loose.CatchPlayer || Doing(player) is not (Dash_To_Ball or Stop_Dash_To_Ball or Idle_Stand)) continue;
            float way = Vector3.Distance(feet, loose.CatchPos) - room;
            if (way is < worth or > near) continue;
            var goal = Utility.GetAwayPosition(feet, loose.CatchPos, way);
            Give(player, Dash_To_Ball, goal);
            ReserveFormationBehaviour(player, Stop_Dash_To_Ball, goal, loose.Time);
        }
    }

    /// <summary>Somebody carries the ball to a base: its man steps aside.</summary>
    void OnRunToBase()
    {
        var (b, runner) = (dManager.RUN_TO_BASE_MANAGER.Base, dManager.RUN_TO_BASE_MANAGER.Player);
        if (Owner(b) is { } man && man != runner)
        {
            switch (GetBaseCoverLevel(b))
            {
                case DEFENSE_BASE_COVER_LEVEL.Fast: Give(man, Jog_Near_Base, PullUp(man, b)); break;
                case DEFENSE_BASE_COVER_LEVEL.On or DEFENSE_BASE_COVER_LEVEL.Near: Give(man, Walk_Near_Base, Utility.GetBaseClearPos(b)); break;
                // On his last steps to it he turns back the way he came: the other one needs the whole bag.
                default: Give(man, DistanceTo(man, b) < Close ? Jog_Near_Base : Idle_Stand, AwayFrom(runner, man, b)); break;
            }
            SetBaseOwner(b, runner);
            SetSecondaryBaseOwner(b, man);
        }
        if (b == MBaseType.Base1) ReleaseFirstBaseBackups();
    }

    /// <summary>Metres from a base at which a man is in the way of whoever has a play there.</summary>
    const float Close = 2;

    /// <summary>Who needn't go on to a base runs out in a few steps, well before it.</summary>
    static Vector3 PullUp(DPlayer man, MBaseType b)
    {
        const float steps = 6, before = 4.5f;
        float left = DistanceTo(man, b) - before;
        return left > 0 ? Utility.GetAwayPosition(man.FootStepPos, Utility.GetBasePos(b), MathF.Min(steps, left)) : Utility.GetBaseClearPos(b);
    }

    static Vector3 AwayFrom(DPlayer? other, DPlayer man, MBaseType b)
    {
        const float steps = 2.5f;
        return other == null ? man.FootStepPos : Utility.GetBasePos(b) + steps * (man.FootStepPos - other.FootStepPos).Unit();
    }

    // --- Runners

    /// <summary>Whether somebody has to do with the ball now.</summary>
    bool IsBusy(DPlayer player) => dManager.BallHavePlayer == player.DefenseRole || HasMoreToDo(player);

    bool HasMoreToDo(DPlayer player) => dManager.THROW_MANAGER.IsDueFrom(player) || dManager.HasPlay(player);

    /// <summary>A runner has arrived: the man at the base walks off it.</summary>
    void SetClearBase(MBaseType b)
    {
        if (Owner(b) is not { } man || Plan.IsUnderWay || GetBaseCoverLevel(b) != DEFENSE_BASE_COVER_LEVEL.On ||
            dManager.LOSE_BALL_CATCH_MANAGER.IsUnderWay || IsBusy(man)) return;
        ReserveFormationBehaviour(man, Walk_Near_Base, ClearOf(b, man), Now);
    }

    /// <summary>Who waits at a base or right before it in vain, or has put his man out there, is off it before the runner slides in or rounds it.</summary>
    void LeaveToRunners()
    {
        // Metres that the runner still has to go: his slide alone takes four.
        const float before = 6.5f;
        // A thief is met at the base, and while an infielder has yet to pick up the ball a throw may come.
        if (Instance.INFO_CONTAINER.StealOrHoldOrWildPitch || Plan.IsUnderWay && Utility.IsInFielder(Plan.CatchPlayerRole)) return;
        LeavePlate();
        StepOntoThird();
        for (var b = MBaseType.Base1; b <= MBaseType.Base3; b++)
        {
            // Over first base the batter runs on: who stands on the foul side stays there, rather than cross his way.
            if (Owner(b) is not { } man || RunnerAtFeet(b, man) is not { } runner || b == MBaseType.Base1 && man.FootStepPos.X > man.FootStepPos.Z) continue;
            // Beside the bag he would be in the way of who runs on.
            bool isInVain = b > MBaseType.Base1 && (Doing(man) == Base_Ready || Doing(man) == Near_Base_Ready && runner.reserveBase == b) && runner.currState is RunnerState.Run or RunnerState.Reach &&
                (runner.reserveBase > b || Vector3.Distance(runner.GetFootStepPos(), Utility.GetBasePos(b)) < before) && !IsBusy(man);
            bool isDone = Doing(man) is Base_Ready_Throw or Cover_To_Base_Full_Speed or FIELD_FORMATION_BEHAVIOUR.None &&
                runner.isOut && dManager.BallHavePlayer == man.DefenseRole && !HasMoreToDo(man) && Now > man.CatchDelayEndTime;
            // For a runner who stops there the throw may still come: he awaits it beside the bag.
            if (isInVain && runner.reserveBase == b) Give(man, Base_Ready_Throw);
            else if (isInVain || isDone) Give(man, Walk_Near_Base, ClearOf(b, man));
        }
    }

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
            if (Owner(b) is { } man && Doing(man) != Walk_Near_Base && (Doing(man) == Base_Ready_Throw || man.State is DEFENSE_STATE_TYPE.ThrowCatch or DEFENSE_STATE_TYPE.HaveBall) &&
                Now > man.CatchDelayEndTime && !HasMoreToDo(man) && RunnerAtFeet(b, man) is { isOut: false }) Give(man, Walk_Near_Base, ClearOf(b, man));
        if (!Utility.IsInFielder(dManager.BallHavePlayer)) return;
        for (var role = E_PLAYER_POSITION.ePP_P; role <= E_PLAYER_POSITION.ePP_SS; role++)
            if (Fielder(role) is { } man && Doing(man) is Base_Ready or Near_Base_Ready or Relay_Ready && !IsBusy(man)) Give(man, Idle_Stand);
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

    // --- Ends

    /// <summary>A third of the time that two steps of a jog take: neighbours who set off so far apart aren't in step.</summary>
    const float OutOfStep = 0.24f;

    /// <summary>The third out: everybody to his dugout, each in his own time.</summary>
    void OnInningEnd()
    {
        const int cheer = 2;
        for (var role = E_PLAYER_POSITION.ePP_P; role <= E_PLAYER_POSITION.ePP_DEF_MAX; role++)
        {
            if (Fielder(role) is not { } player) continue;
            float side = Utility.Is1BDugOut(player.isHomeTeam) ? 1 : -1;
            // From the left of the field to the left end: no two ways cross.
            float end = Math.Clamp(0.45f + player.FootStepPos.X * side / 60, 0, 0.9f);
            var target = role == E_PLAYER_POSITION.ePP_C ? new Vector3(18 * side, 0, -10)
                : Maths.Lerp(new Vector3(24 * side, 0, 3), new Vector3(32 * side, 0, 11), end + Chance.Match.Value * 0.1f);
            float leave = MathF.Max(LeaveTime(player), player.EndMotionTime) + (int)role % 3 * OutOfStep;
            if (role == dManager.BallHavePlayer && HasWonWithBall)
            {
                player.AddActAnimation(MathF.Max(Now + 0.5f, player.CatchDelayEndTime), "tSituationD", "SituationType", cheer);
                leave += 2;
            }
            if (GetOwnBase(player) is var own and (MBaseType.Base2 or MBaseType.Base3) && RunnerAtFeet(own, player) != null)
            {
                // His way would lead through who has slid in.
                const float steps = 1.5f;
                AddFormationBehaviour(player, Walk_Near_Base, ClearOf(own, player), leave);
                ReserveFormationBehaviour(player, Go_Dugout, target, leave + steps);
            }
            else AddFormationBehaviour(player, Go_Dugout, target, leave);
        }
    }

    /// <summary>The last out of the match, and not by a strike-out: who has the ball jumps for joy.</summary>
    static bool HasWonWithBall => Instance.INFO_CONTAINER is { isHit: true } info && info.gameScore.IsGameEnd(info.outCount) && info.gameScore.homeScore != info.gameScore.awayScore;

    float LeaveTime(DPlayer player)
    {
        if (player.goDugoutTime >= 0) return player.goDugoutTime;
        if (dManager.TAG_MANAGER.Player == player && dManager.BallHavePlayer == player.DefenseRole) return Now + 2.5f;
        if (player.State == DEFENSE_STATE_TYPE.HitCatch) return Now + 1;
        if (player.DefenseRole == E_PLAYER_POSITION.ePP_P && Instance.INFO_CONTAINER.hitResult == HitResult.StrikeOut) return Now + 2;
        return Now + 0.3f;
    }

    /// <summary>An outfielder missed the ball: the others run after it, also he, once he is on his feet again.</summary>
    void OnOutfieldMiss(float delay)
    {
        var loose = dManager.LOSE_BALL_CATCH_MANAGER;
        for (var role = E_PLAYER_POSITION.ePP_LF; role <= E_PLAYER_POSITION.ePP_RF; role++)
        {
            if (Fielder(role) is not { } player || player == loose.CatchPlayer) continue;
            float start = Now + (player == Plan.CatchPlayer ? delay : 0), time = MathF.Max(loose.Time - 0.5f, start + 0.1f) - start;
            ReserveFormationBehaviour(player, Backup_OutField_Catch_Fail_Ball,
                Utility.GetAwayPosition(player.FootStepPos, loose.CatchPos, time * player.Tough_Speed_By_Time(time)), start);
        }
        Give(Owner(MBaseType.Relay), Move_To_Relay);
    }

    /// <summary>The relay man went for the ball in vain: those who are nearer take over his spot, he their base.</summary>
    void OnSecondRelay()
    {
        if (!dManager.isAfterRewind || Owner(MBaseType.Relay) is not { } relay) return;
        var target = DFieldFormationFunction.GetRelayTarget();
        var spot = DFieldFormationFunction.BestRelayPos(target, Plan.CatchPos);
        var (first, second, third) = (Owner(MBaseType.Base1), Owner(MBaseType.Base2), Owner(MBaseType.Base3));
        // Times come from what they do now, before anybody is sent elsewhere.
        var (relayTime, firstTime, secondTime, thirdTime) = (Start(relay), Start(first), Start(second), Start(third));
        // Two who stand side by side would only run into each other.
        const float worth = 3;
        bool IsNearer(DPlayer? player) => player != null && Vector3.Distance(player.FootStepPos, spot) + worth < Vector3.Distance(relay.FootStepPos, spot);

        switch (Plan.CatchPlayerRole)
        {
            case E_PLAYER_POSITION.ePP_RF:
                Swap(IsNearer(first) ? first : null, firstTime, Second_Base_Cover_1B);
                break;
            case E_PLAYER_POSITION.ePP_LF:
                Swap(IsNearer(third) ? third : null, thirdTime, Second_Base_Cover_3B);
                break;
            case E_PLAYER_POSITION.ePP_CF when target == MBaseType.BaseH && Plan.CatchPos.Length() < 70:
                Send(first, Second_Base_Cover_RELAY, firstTime);
                bool secondStays = second != null && DistanceTo(second, MBaseType.Base2) < DistanceTo(relay, MBaseType.Base2);
                Send(relay, secondStays ? Second_Base_Cover_1B : Second_Base_Cover_2B, relayTime);
                Send(second, secondStays ? Second_Base_Cover_2B : Second_Base_Cover_1B, secondTime);
                break;
            case E_PLAYER_POSITION.ePP_CF:
                Swap(IsNearer(second) ? second : null, secondTime, Second_Base_Cover_2B);
                break;
        }

        float Start(DPlayer? player) => DFieldFormationFunction.GetSecondPlayStartTime(GetFormationBehaviour(player));
        void Swap(DPlayer? other, float otherTime, FIELD_FORMATION_BEHAVIOUR relaysBase)
        {
            Send(other ?? relay, Second_Base_Cover_RELAY, other == null ? relayTime : otherTime);
            if (other != null) Send(relay, relaysBase, relayTime);
        }
        void Send(DPlayer? player, FIELD_FORMATION_BEHAVIOUR action, float time)
        {
            if (player != null) AddFormationBehaviour(player, action, player.FootStepPos, time);
        }
    }

    /// <summary>An uncaught third strike.</summary>
    void OnNotOut()
    {
        SetupToughCoverNeedBase();
        for (var b = MBaseType.BaseH; b >= MBaseType.Base1; b--)
            if (PromoteSecond(b, Fielder(E_PLAYER_POSITION.ePP_C)) && (b == MBaseType.Base1 || NeedToughBaseCover(b))) Give(Owner(b), Cover_Near_Base, Utility.GetBaseNearPos(b));
        for (var role = E_PLAYER_POSITION.ePP_1B; role <= E_PLAYER_POSITION.ePP_RF; role++)
            if (GetFormationBehaviour(Fielder(role)) == null) Give(Fielder(role), Idle_Stand);
        CheckPitcherHustleAtion(false);
    }

    // --- One man's own follow-ups

    public void OnEventPlayer(Event eType, DPlayer? p, MBaseType Base = MBaseType.None, float startDelay = 0)
    {
        if (p == null) return;
        if (eType == Event.BackupStop) AddLocalBeahviour(p, Stop_Dash_To_Ball, p.FootStepPos, Now);
        if (eType == Event.Catch_Miss_CatchPlayer) AddFormationBehaviour(p, LoseBall_CatchAct, dManager.LOSE_BALL_CATCH_MANAGER.CatchPos, Now + startDelay);
        if (eType is not (>= Event.Hit_Catch_End_Act and <= Event.LoseBall_Catch_End_Act) || !DFieldFormationFunction.IsEndMotionPlay(p)) return;

        // With the ball out of the air or off the ground he looks at once to a runner, else to the mound.
        const float turn = 0.3f;
        bool isFielded = eType is Event.Hit_Catch_End_Act or Event.LoseBall_Catch_End_Act;
        var target = isFielded && AIFunc.GetBaseAheadRunner(BaseToWatch(), false) is { isOut: false } runner ? runner.GetFootStepPos() : Utility.MoundPos;
        if (isFielded && p.isInfielder) p.AddActRotation(p.CatchDelayEndTime, turn, p.FootStepPos, target, bThrow: true);
        AddLocalBeahviour(p, (FIELD_FORMATION_BEHAVIOUR)eType, target, p.EndMotionTime);
    }

    /// <summary>Who still has the longest way to his base may yet be out; with nobody under way it is the runner who is farthest ahead.</summary>
    static MBaseType BaseToWatch()
    {
        var watched = AIFunc.GetFrontRunnerTargetBase();
        for (var b = watched - 1; b >= MBaseType.Base1; b--)
            if (Left(b) > Left(watched)) watched = b;
        return watched;

        static float Left(MBaseType b) => AIFunc.GetBaseAheadRunner(b, false) is { isOut: false, isBaseReach: false } ? AIFunc.GetRunnerRemainTime(b) : 0;
    }
}
