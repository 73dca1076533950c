namespace Ballclub.Vell.Mechanism;

/// <summary>Decides what a fielder does with the ball: throw it to a base or to the relay man, tag a runner, or hold it.</summary>
public partial class DefenseManager
{
    /// <summary>
    /// Makes this decision. It is called after every catch and every arrival at a base, by <see cref="WatchIdleHolder"/>,
    /// and when the user presses a base.
    /// </summary>
    public void BaseDefense(MBaseType UserControl = MBaseType.None, MBaseType arriveBase = MBaseType.None, bool fromThrowCatch = false,
        MBaseType tagBase = MBaseType.None, bool connectTag = false)
    {
        if (!IsPlayDone(true, false, UserControl)) return;
        if (UserControl == MBaseType.None) FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.BaseDefenseFunction);
        TIME_EXPECT_MANAGER.ExpectTime_Simple(Holder, tagBase);
        if (IsRemote) return;

        if (fromThrowCatch && THROW_CATCH_MANAGER.Info.BangBangPlayAtHomeType != HOME_BASE_TAG_TYPE.None &&
            TIME_EXPECT_MANAGER.GetExpectDefense(MBaseType.BaseH) is { Type: DEFENSE_STATE_TYPE.Tag } atHome && BaseTagDefense(atHome, true)) return;

        bool afterPickOff = fromThrowCatch && THROW_CATCH_MANAGER.Info.IsHold;
        // If a runner starts again, the play isn't over after all.
        if (!AIFunc.IsRunnerTurnEnd()) EndSituationOneMoreThrow = hasThrownOnceMore = false;
        if ((FirstDefenseAfterCatchDone && !EndSituationOneMoreThrow || hasThrownOnceMore) && !afterPickOff && Utility.IsEnableTurnEnd(false))
        {
            if (UserControl == MBaseType.None || hasThrownOnceMore) return;
            EndSituationOneMoreThrow = true;
        }
        if (Info.outCount > 2 || THROW_MANAGER.IsUnderWay || RUN_TO_BASE_MANAGER.IsUnderWay) return;

        bool rounding = THROW_CATCH_MANAGER.Info.IsRounding;
        if (rounding && !(EndSituationOneMoreThrow && UserControl != MBaseType.None && DInvokeManager.IsInvoking(nameof(OnThrowBallStart)))) return;
        bool automatic = !rounding && UserControl == MBaseType.None;
        if (EndSituationOneMoreThrow && !automatic) ThrowOnceMore(UserControl);
        else if (ChoosePlay(UserControl, arriveBase, fromThrowCatch, tagBase, connectTag, out var play)) StartPlay(play);
    }

    /// <summary>For a user who throws to a base although the play is over.</summary>
    void ThrowOnceMore(MBaseType UserControl)
    {
        if (UserControl is MBaseType.None or MBaseType.Relay) return;
        if (TIME_EXPECT_MANAGER.GetExpectDefense(UserControl) is { Type: DEFENSE_STATE_TYPE.Throw, Player.isInfielder: true } play) Play_Throw(play);
    }

    /// <summary>False if no play should begin: a tag has begun already, or the user hasn't pressed a base.</summary>
    bool ChoosePlay(MBaseType UserControl, MBaseType arriveBase, bool fromThrowCatch, MBaseType tagBase, bool connectTag, out DBaseDefenseTimeInfo? play)
    {
        play = TIME_EXPECT_MANAGER.SelectBestDefense_Situation(IsPlayerControl(), arriveBase, false);
        if (play != null && fromThrowCatch && connectTag)
        {
            (play.Player, play.Base) = (Holder, tagBase);
            BaseTagDefense(play, true);
            play = null;
        }
        else if (play is { Type: DEFENSE_STATE_TYPE.Tag })
        {
            if (BaseTagDefense(play, fromThrowCatch)) return false;
            play = null;
        }
        if (!IsPlayerControl() && UserControl == MBaseType.None) return true;

        if (UserControl == MBaseType.None)
        {
            UserControl = USER_CONTROL_MANAGER.ReservedBase;
            USER_CONTROL_MANAGER.ReservedBase = MBaseType.None;
            if (UserControl == MBaseType.None)
            {
                if (Holder is { } waiting) waiting.State = DEFENSE_STATE_TYPE.HaveBall;
                return false;
            }
        }
        if (UserControl == MBaseType.Relay && Holder is { isInfielder: true }) return false;
        play = TIME_EXPECT_MANAGER.GetExpectDefense(UserControl);
        return true;
    }

    void StartPlay(DBaseDefenseTimeInfo? play)
    {
        switch (play?.Type)
        {
            case null:
                if (Holder is not { } holder) return;
                holder.State = DEFENSE_STATE_TYPE.HaveBall;
                CATCH_IDLE_MANAGER.Setup(holder, 0);
                break;
            case DEFENSE_STATE_TYPE.Throw or DEFENSE_STATE_TYPE.ThrowToRelay:
                Play_Throw(play);
                break;
            case DEFENSE_STATE_TYPE.RunToBase:
                RUN_TO_BASE_MANAGER.Setup(play, CurTime);
                RunToBase_Action();
                FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Defender_Run_To_Base);
                if (RUN_TO_BASE_MANAGER.SetupDone) Match.OnSend_N_MATCH_DEFENDER_RUN_TO_BASE(RUN_TO_BASE_MANAGER.Info);
                break;
        }
    }

    /// <summary>A quick throw directly from the catch, before the fielder has come to a stop.</summary>
    public void BaseDefenseBeforeCatchDelay()
    {
        TIME_EXPECT_MANAGER.ExpectTime_Simple(Holder, MBaseType.None);
        if (IsRemote || FirstDefenseAfterCatchDone && Utility.IsEnableTurnEnd(false)) return;
        if (Info.outCount > 2 || THROW_MANAGER.IsUnderWay || RUN_TO_BASE_MANAGER.IsUnderWay || THROW_CATCH_MANAGER.Info.IsRounding) return;

        var play = TIME_EXPECT_MANAGER.SelectBestDefense_Situation(IsPlayerControl(), MBaseType.None, false);
        if (IsPlayerControl())
        {
            if (USER_CONTROL_MANAGER.ReservedBase == MBaseType.None) return;
            play = TIME_EXPECT_MANAGER.GetExpectDefense(USER_CONTROL_MANAGER.ReservedBase);
        }
        if (play is not { Type: DEFENSE_STATE_TYPE.Throw, CancelDelay: true })
        {
            // The choice may have begun a double play, but nothing has been thrown yet. Without this, the next choice would be its
            // second throw, to first base, and he would ignore the base beside him.
            (TIME_EXPECT_MANAGER.SetupDouble, TIME_EXPECT_MANAGER.SetupDoubleThrower) = (false, null);
            return;
        }
        USER_CONTROL_MANAGER.ReservedBase = MBaseType.None;
        HIT_CATCH_MANAGER.PlayDone = true;
        DInvokeManager.RemoveInvoke(nameof(OnHitCatchEnd));
        Play_Throw(play);
    }
}
