using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;

namespace Ballclub.Vell.Mechanism;

/// <summary>What the fielders do while the ball is thrown or carried to a base.</summary>
public sealed partial class DFieldFormationManager
{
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
            foreach (var free in dManager.Men())
                if (GetOwnBase(free) == MBaseType.None && (nearest == null || DistanceTo(free, b) < DistanceTo(nearest, b))) nearest = free;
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
        foreach (var player in dManager.Basemen)
        {
            var feet = player.FootStepPos;
            if (player == loose.CatchPlayer || Doing(player) is not (Dash_To_Ball or Stop_Dash_To_Ball or Idle_Stand)) continue;
            float way = Vector3.Distance(feet, loose.CatchPos) - room;
            if (way is < worth or > near) continue;
            var goal = Utility.GetAwayPosition(feet, loose.CatchPos, way);
            DashTo(player, goal, loose.Time);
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
}
