/*
 * Handles outs made without a throw, as two chains of delayed calls. A tag goes from
 * BaseTagDefense through OnReadyTag and OnTagAction to OnBaseTag, with its state in TAG_MANAGER,
 * and CancelTag can break it off at any step. A run to a base goes from RunToBase_Action to
 * OnBaseReach and then OnBaseReachNextDefense, with its state in RUN_TO_BASE_MANAGER. Both report
 * to the match for judgement.
 */
namespace Ballclub.Vell.Mechanism;

/// <summary>Plays without a throw: the holder tags a runner, or carries the ball to a base himself.</summary>
public partial class DefenseManager
{
    /// <summary>Begins a tag; false when there is nobody to tag.</summary>
    public bool BaseTagDefense(DBaseDefenseTimeInfo SelectedBaseDefense, bool fromThrowCatch)
    {
        if (!TAG_MANAGER.Setup(SelectedBaseDefense, CurTime)) return false;
        // The ball's height is passed in hundredths of its position unit, as with the catch height
        // of a throw.
        TAG_MANAGER.SetDetail(fromThrowCatch, BALL_MANAGER.GetBallPos().Y * 100);
        FIELD_FORMATION_MANAGER.RemoveReserveCatchEndBehaviour(TAG_MANAGER.Player);
        FIELD_FORMATION_MANAGER.RemoveReserveFormationBehaviour(TAG_MANAGER.Player, CurTime, false);
        Match.OnSend_N_MATCH_TAG(TAG_MANAGER.Info, BASE_TAG_TYPE.Base_Tag_Cast);
        ACT_MANAGER.TagCastAct(TAG_MANAGER.Info);
        DInvokeManager.Invoke(nameof(OnReadyTag), static director => director.OnReadyTag(), TAG_MANAGER.Info.motionInfo?.MotionTime ?? 0);
        TellRunners(TAG_MANAGER.Base);
        return true;
    }

    /// <summary>
    /// OnThrowBallStart takes the same two steps for a thrown ball, so runners and coaches react
    /// alike to each kind of play.
    /// </summary>
    static void TellRunners(MBaseType target)
    {
        AIFunc.SetRunnerMotionOnThrow(target);
        Engine.EVENT_MANAGER.OnEvent_Coach(COACH_EVENT_TYPE.StartDefense, target);
    }

    /// <summary>Called when the fielder is ready to tag. He waits for the runner, or tags at once if the runner is there already.</summary>
    public void OnReadyTag()
    {
        if (!TAG_MANAGER.IsUnderWay || TAG_MANAGER.Info is not { TargetRunner: { } runner } tag) return;
        if (tag.motionInfo is not { IncludeActionMotion: true })
        {
            // The time the runner still needs, less the time the tag itself takes. If he needs 1.2
            // s and motion delay plus hand reach come to 0.4 s, the fielder waits 0.8 s. At zero
            // or below the runner is too close to wait for, and TagOut becomes false.
            float wait = Utility.CalcDistance_ReachTime(runner.GetFootStepPos(), Utility.GetBasePos(tag.Base), AIFunc.CalcRunnerSpeed(runner)) -
                ((tag.motionInfo?.DelayTime ?? 0) + DDefine.Tag_Hand_Reach_Time);
            tag.TagOut = wait > 0;
            if (tag.TagOut)
            {
                // His glove is already down, so the motion almost stops until the runner arrives.
                tag.Player?.SetParameterFloat("TagMotionSpeed", DActManager.NearlyStill);
                tag.Time = CurTime + wait;
                DInvokeManager.Invoke(nameof(OnTagAction), static director => director.OnTagAction(), wait);
                return;
            }
        }
        tag.Time = CurTime;
        OnTagAction();
    }

    /// <summary>
    /// Starts the tagging motion; OnBaseTag follows after the motion's DelayTime, which OnReadyTag
    /// has already subtracted from the wait.
    /// </summary>
    public void OnTagAction()
    {
        ACT_MANAGER.TagAct(TAG_MANAGER.Info);
        DInvokeManager.Invoke(nameof(OnBaseTag), static director => director.OnBaseTag(), TAG_MANAGER.Info.motionInfo?.DelayTime ?? 0);
    }

    public void OnBaseTag()
    {
        // Undoes the slowdown from OnReadyTag, which would otherwise carry over into his later tag
        // motions.
        TAG_MANAGER.Player?.SetParameterFloat("TagMotionSpeed", 1);
        var tag = TAG_MANAGER.Info;
        TAG_MANAGER.PlayDone = true;
        Match.OnSend_N_MATCH_TAG(tag, BASE_TAG_TYPE.Base_Tag_Action);
        // This only reports who was tagged. The match decides whether he is out.
        if (tag is { Base: >= MBaseType.Base1 and <= MBaseType.BaseH, RunnerAlreadyReach: false, TargetRunner: { } runner })
            Match.OnJudgeReport(AI_REPORT.eAR_DEFENDER_BASE_TAG, (E_PLAYER_POSITION)runner.playerRole, tag.Base);
        // The count is read after the report, so a third out that it has brought ends the inning
        // here, and the holder gets no further play.
        if (Info.outCount > 2)
        {
            FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Inning_End);
            return;
        }
        if ((tag.Player ?? Holder) is not { } holder) return;
        SetBallHavePlayer(holder);
        holder.State = DEFENSE_STATE_TYPE.HaveBall;
        ACT_MANAGER.OnTagEndAct(holder, out _);
        CATCH_IDLE_MANAGER.Setup(holder, DDefine.Idle_Check_Time_After_Tag);
    }

    /// <summary>
    /// Callers that have already chosen the next play, such as Play_Throw and RunToBase_Action,
    /// pass false; true lets BaseDefense choose one.
    /// </summary>
    public void CancelTag(bool checkNextDefense)
    {
        // Each step registers the next, so any of the three may be the one pending. One left
        // behind would go on with a tag that has been called off.
        DInvokeManager.RemoveInvoke(nameof(OnReadyTag));
        DInvokeManager.RemoveInvoke(nameof(OnTagAction));
        DInvokeManager.RemoveInvoke(nameof(OnBaseTag));
        TAG_MANAGER.Player?.SetParameterFloat("TagMotionSpeed", 1);
        // When IsRemote is set, only the local timers and the motion speed are reset; the message
        // and the fielder's new state are skipped.
        if (!IsRemote)
        {
            Match.OnSend_N_MATCH_TAG(TAG_MANAGER.Info, BASE_TAG_TYPE.Base_Tag_Cancel);
            TAG_MANAGER.PlayDone = true;
            if (TAG_MANAGER.Player is { } tagger)
            {
                SetBallHavePlayer(tagger);
                tagger.State = DEFENSE_STATE_TYPE.HaveBall;
                tagger.CatchDelayEndTime = CurTime;
                tagger.SetParameter("CatchEndType", (int)DEFENSE_CATCH_END_TYPE.STANDUP_END);
                FIELD_FORMATION_MANAGER.OnEventPlayer(FIELD_FORMATION_EVENT.Tag_End_Act, tagger);
            }
        }
        if (checkNextDefense) BaseDefense();
    }

    // --- To the base on foot

    public void RunToBase_Action()
    {
        if (!RUN_TO_BASE_MANAGER.SetupDone) return;
        // The tag has to end first, or its delayed calls would go on while the fielder runs.
        if (TAG_MANAGER.IsUnderWay) CancelTag(false);
        var run = RUN_TO_BASE_MANAGER.Info;
        ERROR_JUDGE_MANAGER.NoteChoice(run.Base);
        FIELD_FORMATION_MANAGER.RemoveReserveFormationBehaviour(run.Player, CurTime, false);
        ACT_MANAGER.RunToBaseAct(run);
        // run.Time is a moment on the play clock, while Invoke takes a delay. With run.Time 7 and
        // CurTime 5.5, the arrival comes after 1.5 s and the next choice after 1.55 s, so the base
        // is reported before the outs are checked.
        DInvokeManager.Invoke(nameof(OnBaseReach), static director => director.OnBaseReach(), run.Time - CurTime);
        DInvokeManager.Invoke(nameof(OnBaseReachNextDefense), static director => director.OnBaseReachNextDefense(), run.Time + 0.05f - CurTime);
        TellRunners(run.Base);
    }

    public void OnBaseReach()
    {
        // Here runner is the fielder who carries the ball, not a man of the offense.
        if (RUN_TO_BASE_MANAGER is not { SetupDone: true, Info: { Player: { } runner } run }) return;
        FirstDefenseAfterCatchDone = true;
        if (run.Base is >= MBaseType.Base1 and <= MBaseType.BaseH) Match.OnJudgeReport(AI_REPORT.eAR_DEFENDER_BASE_CATCH, runner.DefenseRole, run.Base);
        runner.State = DEFENSE_STATE_TYPE.HaveBall;
        RUN_TO_BASE_MANAGER.PlayDone = true;
    }

    public void OnBaseReachNextDefense()
    {
        var run = RUN_TO_BASE_MANAGER.Info;
        // With fewer than three outs only this fielder gets an event, the same one as after a
        // caught throw; otherwise the whole formation is told that the inning is over.
        if (Info.outCount < 3) FIELD_FORMATION_MANAGER.OnEventPlayer(FIELD_FORMATION_EVENT.Throw_Catch_End_Act, run.Player, run.Base);
        else FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Inning_End);
        BaseDefense(MBaseType.None, run.Base);
    }

    // --- What runners do

    public void OnRunnerArrive(MBaseType targetBase)
    {
        // The base is set before the event is raised, so that the formation reacts with the base
        // just reached.
        FIELD_FORMATION_MANAGER.SetRunnerParameterBase(targetBase);
        FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Runner_Reach_Base);
    }
}
