using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>
/// When a runner plays which motion: one as a state begins, one that ends his run on the base. The motion that ends a run
/// also tells when the run is over.
/// </summary>
public sealed partial class RunnerMotion(RunnerAI runner) : Runner_Ref<RMotionInfo>(runner)
{
    const string Event = "EventMotion", Reach = "ReachMotion", Cast = "nCastType";
    /// <summary>A turn looks elsewhere with each kind of cast, which the animator has forgotten by the time a play is wound back.</summary>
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
        // The names are put together once, not with each motion.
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

    /// <summary>Forgets what is planned and not played.</summary>
    public void ClearReserveMotion(bool noPacket)
    {
        runnerList.RemoveReserveItem(currIdx);
        if (!noPacket) Send(RMotionType.Remove, Now, 0, 0);
    }

    void Send(RMotionType type, float time, int param, int detail) => Match.OnSend_N_MATCH_ATTACKER_MOTION(new(runner.playerRole, type, time, param, detail));

    /// <summary>The motion with which a state begins.</summary>
    /// <returns>Seconds that it takes, or that a steal waits.</returns>
    public float SetEventMotion(RunnerState state, int param, bool noPacket)
    {
        if (runner.actor is { isBatter: true } && state <= RunnerState.OverLead) return 0;
        ClearReserveMotion(noPacket);
        // Past a base at full speed he just runs on.
        if (state == RunnerState.Run && runner.move is { OverRun: true } && !OnReachMotion) return 0;
        if (RunnerUtility.SelectEventMotion(state, param) is not { } row)
            return state == RunnerState.Steal ? Engine.INFO_CONTAINER.GetStealDelayTime(runner.playerRole) : 0;
        var info = motions.Take().Setup(row);
        AddMotion(info);
        PlayNow(info);
        return row.motionTime;
    }

    /// <summary>The motion that ends a way.</summary>
    /// <param name="reachTime">When he would touch the base running.</param>
    /// <param name="endTime">When he touches it with this motion; 0 without one.</param>
    /// <returns>Seconds before that in which the motion carries him.</returns>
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

    /// <summary>A slide takes its own time from a certain distance on; other motions end as the run would have.</summary>
    static float Schedule(RReachMotionData row, float reachTime, float speed, out float length, out float endTime)
    {
        float act = row.CalcPlayTime(reachTime, speed);
        length = row.motionValue;
        if (row.actCheckType == REACH_ACT_CHECK_TYPE.DISTANCE) endTime = act + length;
        else
        {
            // Here the value is a way, not a time.
            length /= speed;
            act -= length;
            endTime = reachTime;
        }
        return act;
    }

    /// <summary>Another motion in place of the one that would end his way.</summary>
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

    /// <summary>How he comes in now that the ball is on its way to his base; None for no change.</summary>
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

    /// <summary>A slide that should have begun begins now.</summary>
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

    // --- A play wound back to the hit

    /// <summary>Keeps what the animator shows. A motion that has begun this very moment tells it by itself.</summary>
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
