/*
 * Shifts the fielders' duties as a throw is decided, leaves the hand, ends or is missed, and when
 * a fielder carries the ball to a base. The receiver is prepared according to what he is doing at
 * that moment, so his active behaviour is read before a new one is given. Where a fielder takes
 * over a base, the one who had it usually stays on as its secondary owner, so that owners, cover
 * levels and behaviours keep matching. Backups and the relay man are released once the play no
 * longer needs them.
 */
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;

namespace Ballclub.Vell.Mechanism;

/// <summary>What the fielders do while the ball is thrown or carried to a base.</summary>
public sealed partial class DFieldFormationManager
{
    void OnThrowDecision()
    {
        var receive = dManager.THROW_CATCH_MANAGER;
        // None only cancels, so the thrower drops whatever he was doing or had reserved.
        AddFormationBehaviour(dManager.THROW_MANAGER.Player, None, default, 0);
        var receiver = receive.Player;
        var (b, at) = (receive.Base, Utility.GetBasePos(receive.Base));
        if (receive.Info is { IsThrowWide: true, ThrowPlayer: { isInfielder: false } }) Give(receiver, Cover_To_Base_Full_Speed, Utility.GetBaseThrowWidePos(b));
        else
        {
            var active = GetFormationBehaviour(receiver);
            // Taken from the behaviour he had before the lines below change it. A receiver who is
            // at the base or just arriving mustn't start a new run to it.
            bool go = active?.actionType is not (Base_Ready or Approaching_Base or Base_Hold_Ready);
            if (active?.actionType == Base_Ready) Give(receiver, Base_Ready_Throw, at);
            // He finishes his last steps first. This replaces the plain Base_Ready that
            // Approaching_Base may have reserved for the same moment.
            if (active?.actionType == Approaching_Base) ReserveFormationBehaviour(receiver, Base_Ready_Throw, at, active.endTime);
            if (b > MBaseType.BaseH)
            {
                if (active is { actionType: not Relay_Ready }) Give(receiver, Relay_Ready);
            }
            else if (go) Give(receiver, Cover_To_Base_Full_Speed, dManager.THROW_MANAGER.TargetPos);
        }
        // A throw to second base passes over the mound at the height of a man's head, so the pitcher ducks.
        var pitcher = Fielder(E_PLAYER_POSITION.ePP_P);
        if (Doing(pitcher) == Avoid_Throw_Ball_Ready) Give(pitcher, dManager.THROW_MANAGER.Info.TargetBase == MBaseType.Base2 ? Avoid_Throw_Ball : Idle_Stand);
    }

    /// <summary>The ball has left the hand. The thrower now covers a base if he is closer to it than its own fielder.</summary>
    void OnThrowBall()
    {
        if (dManager.THROW_MANAGER is { SetupDone: true, Player: { } thrower, Info: var thrown })
        {
            // The margin of 2 avoids a swap for a small gain: with the owner 10 away, a thrower at
            // 7.5 takes over (10 > 9.5), one at 8 doesn't. The thrower's own base can't match, as
            // both distances are equal. If several bases match, the last one wins.
            var found = MBaseType.None;
            for (var b = MBaseType.Base1; b <= MBaseType.BaseH; b++)
                if (b != thrown.TargetBase && Owner(b) is { } man && DistanceTo(man, b) > DistanceTo(thrower, b) + 2) found = b;
            if (found != MBaseType.None)
            {
                // The level is read before the owner gets Idle_Stand, because a new behaviour
                // resets the level of his base to None.
                var (owner, level) = (Owner(found), GetBaseCoverLevel(found));
                Give(owner, Idle_Stand);
                SetBaseOwner(found, thrower);
                SetSecondaryBaseOwner(found, owner);
                if (level is DEFENSE_BASE_COVER_LEVEL.Fast or DEFENSE_BASE_COVER_LEVEL.On) AddFormationBehaviour(thrower, Cover_To_Base, Utility.GetBasePos(found), Now + 1);
                if (level == DEFENSE_BASE_COVER_LEVEL.Near) AddFormationBehaviour(thrower, Cover_Near_Base, Utility.GetBaseNearPos(found), Now + 1);
            }
            else if (!thrown.IsHold) ReserveFormationBehaviour(thrower, Idle_Stand, thrower.FootStepPos, thrown.DelayEndTime + 1);
        }
        // Whatever he has reserved for after the start of the catch animation would interrupt the
        // catch.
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
            // Only a backup still on his run is changed. He keeps the end position of that run.
            if (GetFormationBehaviour(Fielder(role)) is { actionType: Base_BackUp_1B } backup) Give(Fielder(role), Base_BackUp_1B_Ready, backup.endPos);
        }
    }

    void OnThrowMissed()
    {
        var (receiver, chaser) = (dManager.THROW_CATCH_MANAGER.Player, dManager.LOSE_BALL_CATCH_MANAGER.CatchPlayer);
        var b = GetOwnBase(receiver);
        if (receiver != chaser) AddFormationBehaviour(receiver, Near_Base_Ready, Utility.GetBasePos(b), Now + 2);
        else if (b != MBaseType.None)
        {
            // The receiver goes after the ball himself, so the nearest free fielder covers his base.
            DPlayer? nearest = null;
            // Men without a base of their own are the candidates, which leaves out the receiver.
            // On equal distance the first one found stays.
            foreach (var free in dManager.Men())
                if (GetOwnBase(free) == MBaseType.None && (nearest == null || DistanceTo(free, b) < DistanceTo(nearest, b))) nearest = free;
            if (nearest == null) return;
            RemoveFromSecondBase(nearest);
            SetBaseOwner(b, nearest);
            Give(nearest, Cover_Near_Base, Utility.GetBaseNearPos(b));
        }
    }

    /// <summary>A fielder carries the ball to a base, so the one who covers it steps aside.</summary>
    void OnRunToBase()
    {
        var (b, runner) = (dManager.RUN_TO_BASE_MANAGER.Base, dManager.RUN_TO_BASE_MANAGER.Player);
        if (Owner(b) is { } man && man != runner)
        {
            // A man still running jogs aside, one who stands there walks, and with level Slow or
            // None he just stops. This comes before the change of owner, so that the new level is
            // still written to the base he is leaving.
            switch (GetBaseCoverLevel(b))
            {
                case DEFENSE_BASE_COVER_LEVEL.Fast: Give(man, Jog_Near_Base, Utility.GetBaseClearPos(b)); break;
                case DEFENSE_BASE_COVER_LEVEL.On or DEFENSE_BASE_COVER_LEVEL.Near: Give(man, Walk_Near_Base, Utility.GetBaseClearPos(b)); break;
                default: Give(man, Idle_Stand); break;
            }
            SetBaseOwner(b, runner);
            SetSecondaryBaseOwner(b, man);
        }
        if (b == MBaseType.Base1) ReleaseFirstBaseBackups();
    }
}
