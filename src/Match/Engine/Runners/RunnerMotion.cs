using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>
/// Decides when a runner plays which motion: one when a state begins, and one that ends his run on the base. The motion that ends
/// a run also decides when the run is over.
/// </summary>
public sealed partial class RunnerMotion(RunnerAI runner) : Runner_Ref<RMotionInfo>(runner)
{
    const string Event = "EventMotion", Reach = "ReachMotion", Cast = "nCastType";
    /// <summary>
    /// The number of the turn. The animator's nCastType is recorded with it, since it has changed by the time a play is rewound.
    /// </summary>
    const int TurnMotion = 10;

    static float Now => Engine.OFFENSE_MANAGER.curTime;
    static CallBackManager Match => Engine.CALLBACK_MANAGER;

    readonly Reused<RMotionInfo> motions = new(16);

    public override void Reset()
    {
        base.Reset();
        motions.FreeAll();
        AniParamFunc.SetBool(runner.actor, "LeadEnd", false);
        Set(Event, 0, 0);
        Set(Reach, 0, 0);
        AniParamFunc.ResetTrigger(runner.actor, Event);
        AniParamFunc.ResetTrigger(runner.actor, Reach);
        if (runner.actor is { isBatter: false }) AniParamFunc.SetTrigger(runner.actor, "Idle");
    }

    void Set(string motion, int param, int detail)
    {
        // Whole names, so that they needn't be put together for each motion.
        bool isEvent = motion == Event;
        AniParamFunc.SetInt(runner.actor, isEvent ? "EventMotionParam" : "ReachMotionParam", param);
        AniParamFunc.SetInt(runner.actor, isEvent ? "EventMotionDetail" : "ReachMotionDetail", detail);
    }

    // --- Playing

    public void Update(float time)
    {
        if (runnerList.CurrentItem is not { } next || time < next.playTime) return;
        if (next.isPlay) currIdx++;
        else PlayMotion();
    }

    void PlayMotion()
    {
        if (runnerList.CurrentItem is not { } info) return;
        info.isPlay = true;
        AniParamFunc.ClearTriggers(runner.actor);
        if (info.motionType == RMotionType.Record)
        {
            runner.actor?.animator?.Play(info.motionParam, 0, info.detailParam / 100f);
            return;
        }
        bool isReach = info.motionType == RMotionType.ReachMotion;
        Set(isReach ? Reach : Event, info.motionParam, info.detailParam);
        AniParamFunc.SetTrigger(runner.actor, isReach ? Reach : Event);
        if (isReach) RunnerUtility.CallBackSlidingSound((RReachMotion)info.detailParam);
        currIdx++;
    }

    void PlayNow(RMotionInfo info)
    {
        info.playTime = Now;
        currIdx = runnerList.IndexOf(info);
        PlayMotion();
    }

    // --- Plans

    void AddMotion(RMotionInfo info)
    {
        runnerList.Add(info);
        runner.AddPacketItem(info, info.motionType == RMotionType.EventMotion);
    }

    /// <summary>Cancels the motions that are planned and haven't been played.</summary>
    public void ClearReserveMotion(bool noPacket)
    {
        runnerList.RemoveReserveItem(currIdx);
        if (!noPacket) Send(RMotionType.Remove, Now, 0, 0);
    }

    void Send(RMotionType type, float time, int param, int detail) => Match.OnSend_N_MATCH_ATTACKER_MOTION(new(runner.playerRole, type, time, param, detail));

    /// <summary>Plays the motion with which a state begins.</summary>
    /// <returns>Seconds that it takes, or that a steal waits.</returns>
    public float SetEventMotion(RunnerState state, int param, bool noPacket)
    {
        if (runner.actor is { isBatter: true } && state <= RunnerState.OverLead) return 0;
        ClearReserveMotion(noPacket);
        // When he passes a base at full speed, he just runs on.
        if (state == RunnerState.Run && runner.move is { OverRun: true } && !OnReachMotion) return 0;
        if (RunnerUtility.SelectEventMotion(state, param) is not { } row)
            return state == RunnerState.Steal ? Engine.INFO_CONTAINER.GetStealDelayTime(runner.playerRole) : 0;
        var info = motions.Take().Setup(row);
        AddMotion(info);
        PlayNow(info);
        return row.motionTime;
    }

    /// <summary>Plans the motion that ends a way.</summary>
    /// <param name="reachTime">When he would touch the base running.</param>
    /// <param name="endTime">When he touches it with this motion; 0 without one.</param>
    /// <returns>For how many seconds before that time the motion moves him.</returns>
    public float SetReachMotion(in RReachMotionCondition condition, float reachTime, out float endTime, bool isForce)
    {
        endTime = 0;
        if (RunnerUtility.SelectReachMotion(condition) is not { } row) return 0;
        float act = Schedule(row, reachTime, condition.runnerSpeed, out float length, out endTime);
        if (isForce)
        {
            act = Now;
            if (row.actCheckType == REACH_ACT_CHECK_TYPE.DISTANCE) endTime = act + length;
        }
        AddMotion(motions.Take().Setup(row, act));
        return length;
    }

    /// <summary>A slide begins at a certain distance and takes its own time. Other motions end when the run would have ended.</summary>
    static float Schedule(RReachMotionData row, float reachTime, float speed, out float length, out float endTime)
    {
        float act = row.CalcPlayTime(reachTime, speed);
        length = row.motionValue;
        if (row.actCheckType == REACH_ACT_CHECK_TYPE.DISTANCE) endTime = act + length;
        else
        {
            // Here the value is a distance, not a time.
            length /= speed;
            act -= length;
            endTime = reachTime;
        }
        return act;
    }

    /// <summary>Replaces the motion that would end his way.</summary>
    /// <returns>Seconds as in <see cref="SetReachMotion"/>; -1 if it is the same motion, or too late for it.</returns>
    public float ChangeReachMotion(RReachMotion motion, float reachTime, out float endTime)
    {
        endTime = 0;
        if (RunnerReachMotionTBL.GetData(motion) is not { } row) return -1;
        float act = Schedule(row, reachTime, runner.GetRunSpeed(), out float length, out endTime);
        int planned = runnerList.FindIndex(Math.Min(currIdx, runnerList.Count), static info => info.motionType == RMotionType.ReachMotion);
        if (act < Now || planned >= 0 && runnerList[planned].motionParam == row.param1 && runnerList[planned].detailParam == row.param2) return -1;
        var info = motions.Take().Setup(row, act);
        if (planned < 0) runnerList.Add(info);
        else
        {
            runnerList[planned] = info;
            Send(RMotionType.Remove, Now, 0, 0);
        }
        Send(info.motionType, info.playTime, info.motionParam, info.detailParam);
        return length;
    }

    /// <summary>The motion with which he ends his way now that the ball is thrown to his base; None for no change.</summary>
    public RReachMotion SetMotionAtThrow()
    {
        if (runner.isSteal || OnReachMotion) return RReachMotion.None;
        if (runner.actor is { isBatter: true }) return CheckBatterReachAtThrow();
        return Engine.INFO_CONTAINER.StealOrHoldOrWildPitch || runnerList.LastItem is not { motionType: RMotionType.ReachMotion, isPlay: false }
            ? RReachMotion.None : GetRunnerReachAtThrow();
    }

    RReachMotion CheckBatterReachAtThrow()
    {
        if (!runner.isAdvance) return RReachMotion.None;
        switch (runner.targetBase)
        {
            case MBaseType.Base2:
                float toSpare = Utility.GetDefenseExpectTimeFromNow(MBaseType.Base2, runner.isForce) -
                    AIFunc.CalcExpectedRunTime(runner, runner.GetFootStepPos(), Utility.GetBasePos(MBaseType.Base2));
                return toSpare > RunnerMotionConstTBL.GetData(RunnerMotionConstType.CeremonyExtraTime) && AIFunc.HasScored
                    ? RReachMotion.Base2CeremonySliding : RReachMotion.Base23LegPopUp;
            case MBaseType.Base3: return RReachMotion.Base23LegPopUp;
            case MBaseType.BaseH: return RReachMotion.HomeBaseTouch;
            default: return RReachMotion.None;
        }
    }

    RReachMotion GetRunnerReachAtThrow()
    {
        if (runner.targetBase == MBaseType.BaseH) return AIFunc.HomeSlidingLeftCheck();
        if (!runner.isAdvance) return RReachMotion.ReturnHeadFirst;
        return Engine.INFO_CONTAINER.hitBallCatchType is HITBALL_CATCH_TYPE.EasyInfieldGround or HITBALL_CATCH_TYPE.HardInfieldGround
            ? RReachMotion.Base23LegFirst : RReachMotion.Base23HeadFirst;
    }

    // --- Arrival

    /// <summary>Starts a slide that should have begun already.</summary>
    public void CheckPlayedReachMotion()
    {
        if (Engine.INFO_CONTAINER.hitResult == HitResult.Homerun) return;
        if (runnerList.LastItem is not { motionType: RMotionType.ReachMotion, isPlay: false } last || last.playTime > Now) return;
        currIdx = runnerList.LastIdx;
        PlayMotion();
    }

    /// <summary>No motion was planned for this arrival.</summary>
    public bool ReachMotionCheckAtReach() => runnerList.LastItem is not { motionType: RMotionType.ReachMotion };

    public void PlayForceReachMotion(MBaseType Base)
    {
        var motion = Base switch
        {
            MBaseType.Base1 => RReachMotion.Base1Break,
            MBaseType.Base2 or MBaseType.Base3 => RReachMotion.Base23Break,
            MBaseType.BaseH => RReachMotion.HomeBaseStand,
            _ => RReachMotion.None,
        };
        if (RunnerReachMotionTBL.GetData(motion) is not { } row) return;
        var info = motions.Take().Setup(row, Now);
        AddMotion(info);
        PlayNow(info);
    }

    public bool RunnerSlidingReach() => RunnerUtility.RunnerSlidingReach((RReachMotion)AniParamFunc.GetInt(runner.actor, "ReachMotionDetail"));

    /// <summary>The motion that ends his way is being played.</summary>
    public bool OnReachMotion => runnerList.LastItem is { motionType: RMotionType.ReachMotion, isPlay: true };

    public void SetBatterRunnerOut()
    {
        if (RunnerUtility.SelectEventMotion(REventMotion.Out, 0) is not { } row) return;
        ClearReserveMotion(false);
        AddMotion(motions.Take().Setup(row));
        runner.SendPacket();
    }

    // --- A play that is rewound to the hit

    /// <summary>Records what the animator shows. If a motion has begun at this very moment, its own record is enough.</summary>
    public void RecordMotion()
    {
        if (runnerList.PrevItem is { motionType: RMotionType.EventMotion } last && last.playTime == Now)
        {
            if (last.motionParam == TurnMotion) last.motionValue = AniParamFunc.GetInt(runner.actor, Cast);
            return;
        }
        if (runner.actor?.animator?.CurrentState() is not { } state) return;
        var record = motions.Take().Setup(RMotionType.Record, Now, state.FullHash, (int)(state.Time * 100));
        record.isPlay = true;
        runnerList.Insert(Math.Min(currIdx, runnerList.Count), record);
    }

    public void RewindMotion(float time)
    {
        for (int i = runnerList.LastIdx; i >= 0; i--)
        {
            var info = runnerList[i];
            info.isPlay = false;
            if (info.playTime > time) continue;
            currIdx = i;
            if (info is { motionType: RMotionType.EventMotion, motionParam: TurnMotion }) AniParamFunc.SetInt(runner.actor, Cast, (int)info.motionValue);
            PlayMotion();
            return;
        }
    }

    /// <summary>Seconds until the next motion begins; -1 without one.</summary>
    public override float GetRemainTime(float time) => runnerList.CurrentItem is { } next ? next.playTime - time : -1;
}
