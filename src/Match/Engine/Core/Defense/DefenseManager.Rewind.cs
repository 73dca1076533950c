namespace Ballclub.Vell.Mechanism;

/// <summary>Begins the fielding of a hit for good. The user's buttons for bases are also here.</summary>
public partial class DefenseManager
{
    /// <summary>
    /// Everybody starts from where he stood at contact. If the hit has already been shown, the fielders are taken back there.
    /// </summary>
    public void OnRewind(DEFENSE_REWIND_TIMING timing)
    {
        if (timing != DEFENSE_REWIND_TIMING.Timing_Ball_Hit) return;
        bool isShownAgain = !Utility.IsNoRewind();
        isAfterRewind = true;
        CurTime = 0;
        ResetThrows();
        FIELD_FORMATION_MANAGER.Reset(false, false);
        LOSE_BALL_CATCH_MANAGER.Reset();
        HIT_CATCH_MANAGER.PlayDone = false;
        DInvokeManager.Reset();
        foreach (var player in DefensePlayer)
        {
            if (player == null) continue;
            player.ClearNotStartAct(D_ACT_TYPE.None, -1);
            if (player == Pitcher)
            {
                if (!isShownAgain) continue;
                player.PlayAnimation("DEFENDER.DEFENSE.READY.Infielder_Defense_Wait1", 0, 0);
            }
            else
            {
                AniParamFunc.ClearTriggers(player.GetActor());
                player.SetParameterBool("ShouldRotate_OnExit", false);
                if (isShownAgain) player.TakeRecordedPose(timing);
                player.SetReady(Info.LRValue, Info.LHValue, -1, true);
            }
            player.ClearMovement();
            player.SetPosition(player.GetRecordPosition(timing));
            player.TurnTo(player.GetRecordRotation(timing));
            player.SetParameterBool("PRewind", isShownAgain);
        }
        FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Batter_Hit_Rewind);
        FIELD_FORMATION_MANAGER.Update(CurTime);
        DInvokeManager.Invoke(nameof(OnHitExpectDone), static director => director.OnHitExpectDone(), 0.5f);

        if (Info.hitResult is HitResult.BuntOut or HitResult.Homerun or HitResult.GroundDouble || Info.isFoul && !HIT_CATCH_MANAGER.IsFly) return;
        OnHitActionStart(true);
        TIME_EXPECT_MANAGER.ExpectTime_Simple(HIT_CATCH_MANAGER.CatchPlayer, MBaseType.None);
        SetupHitCommentary();
    }

    /// <summary>The play is set up shortly before the bat hits the ball, so its clock starts below 0.</summary>
    public void WaitForContact(float seconds) => CurTime = -seconds;

    /// <summary>Called when everybody has had the time to see where the ball will go.</summary>
    public void OnHitExpectDone() => FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Hit_Ball_Expect_Done);

    /// <summary>The user wants the ball thrown to this base, now or as soon as somebody can throw.</summary>
    public void OnBaseButton(MBaseType Base)
    {
        if (USER_CONTROL_MANAGER.OnBaseButton(Base)) BaseDefense(Base);
    }
}
