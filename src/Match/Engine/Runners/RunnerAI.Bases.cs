using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>Bases and flags: leads, arrivals, outs, and the look at the next base on the way.</summary>
public partial class RunnerAI
{
    /// <summary>Metres from the bag within which hand or foot reach it, or do so at the end of a slide.</summary>
    const float OnTheBag = 1.7f;
    /// <summary>The same for a batter who runs past first base, and round the man who has the bag.</summary>
    const float PastTheBag = 2.2f;
    /// <summary>Seconds before his arrival, of the way and of the motion that ends it, when he looks at the next base.</summary>
    const float LookAhead = 1, LookAheadOfMotion = 0.5f;
    /// <summary>
    /// Metres that the fastest thief has made when a slow pitch is fouled: from so far one sees him come back. Whoever is given a base has farther
    /// to go, and is there with the next scene.
    /// </summary>
    public const float LongestWayBack = 25;

    /// <summary>The last base that he has touched; home is None as a batter and BaseH after scoring.</summary>
    public MBaseType currentBase;
    public MBaseType targetBase { get; private set; }
    MBaseType reserve;

    /// <summary>Where he means to end up, beyond <see cref="targetBase"/> if he goes on from there.</summary>
    public MBaseType reserveBase
    {
        get => reserve;
        set
        {
            if (value <= MBaseType.BaseH) reserve = value;
        }
    }

    /// <summary>Metres off his base before a pitch; 0 while nobody has reckoned them.</summary>
    public float leadEndPosition { get; private set; }
    public bool isOut { get; private set; }
    bool wasForced;
    /// <summary>A fly was caught: back to where he started.</summary>
    public bool isMustReturn;
    /// <summary>A user has sent him back to his base.</summary>
    public bool wasCalledBack;
    /// <summary>Off while a fly is in the air, and while the ball is thrown to his base: then no order sends him on.</summary>
    public bool isEnableRun = true;
    /// <summary>He has yet to decide about the next base; the one behind him may hurry him.</summary>
    public bool aiOverrunCheck, overrunCheckForce;
    /// <summary>Whether he may stay is open until the catch.</summary>
    public bool isJudgeResultWait;
    public bool isScore;

    /// <summary>A new target. While he runs ahead, a farther one only becomes the base after this one.</summary>
    public void SetTargetBase(MBaseType Base, bool force)
    {
        if (!force && isAdvance)
        {
            if (Base <= targetBase) targetBase = Base;
        }
        // Nobody is sent behind the base where he started.
        else targetBase = !force && Base <= currentBase && Base < startBase ? startBase : Base;
        reserveBase = Base;
    }

    public void SetOut(bool flag)
    {
        if (flag && !isOut)
        {
            wasForced = isForce;
            Engine.EVENT_MANAGER.OnEvent_Coach(COACH_EVENT_TYPE.RunnerOut, BaseReachParam.BaseOut.At(targetBase));
        }
        isOut = flag;
        AniParamFunc.SetBool(actor, "bOut", flag);
        if (flag) reserveBase = targetBase;
    }

    public void SetStopMove(MBaseType targetBase)
    {
        move?.AddStopMove(targetBase);
        SendPacket();
    }

    public void SetBatterRunnerOut() => runnerMotion?.SetBatterRunnerOut();

    // --- Arrival

    void OnEnterReach()
    {
        if (move == null || runnerMotion == null || curState is not { } reach) return;
        runnerMotion.CheckPlayedReachMotion();
        var from = prevState;
        if (!isOut)
        {
            PutOnBase(from == RunnerState.Run ? targetBase : startBase);
            if (from is RunnerState.Run or RunnerState.Hold)
            {
                Engine.EVENT_MANAGER.OnEvent_Coach(COACH_EVENT_TYPE.RunnerSafeReach, BaseReachParam.BaseSafe.At(targetBase));
                if (!isScore) Engine.EVENT_MANAGER.OnEvent_Defense(DEFENSE_EVENT_TYPE.RunnerArrive, targetBase);
            }
        }
        if (targetBase == MBaseType.BaseH && runnerMotion.RunnerSlidingReach()) AIFunc.SetBatterSafeSign_WildPitch();

        if (Offense.IsRemote)
        {
            ArriveRemote();
            return;
        }
        if (AIFunc.CheckValidBaseReach(isForce, isOut))
        {
            if (from == RunnerState.Run) EndRun(targetBase);
            return;
        }
        Arrive();
        move.OverRun = false;

        if (reserveBase > targetBase)
        {
            if (!AIFunc.IsOverrunCancel(this, reserveBase))
            {
                runnerMotion.ClearReserveMotion(false);
                move.OverRun = true;
                SetTargetBase(currentBase + 1, false);
                SetRunnerState(RunnerState.Run);
                return;
            }
            HeadFor(currentBase);
        }
        else if (isMustReturn && currentBase == startBase + 2)
        {
            // Two bases back, one after the other.
            runnerMotion.ClearReserveMotion(false);
            HeadFor(startBase + 1);
            SetRunnerState(RunnerState.Run);
            return;
        }
        if (from == RunnerState.Run) EndRun(currentBase);
        HeadFor(currentBase);
        if (currentBase <= MBaseType.Base3) Offense.ForceBackRun_PrevRunner(playerRole, currentBase);
    }

    void Arrive()
    {
        isEnableRun = true;
        currentBase = targetBase;
        if (isMustReturn && currentBase == startBase) isJudgeResultWait = isMustReturn = false;
        AIFunc.IsValidBaseReach(this);
    }

    /// <summary>The last metres are his motion's. Where none has brought him home, he is put there: a call must not hang on a picture.</summary>
    void PutOnBase(MBaseType Base)
    {
        var place = Utility.GetBasePos(Base);
        bool runsPast = startBase == MBaseType.None && Base == MBaseType.Base1;
        if (Vector3.Distance(GetFootStepPos(), place) <= (runsPast ? PastTheBag : OnTheBag)) return;
        var before = GetPosition();
        SetPosition(place);
        ComeFrom(before);
    }

    /// <summary>Nobody has planned how he stops.</summary>
    void EndRun(MBaseType Base)
    {
        if (runnerMotion is not { } motion || !motion.ReachMotionCheckAtReach()) return;
        motion.PlayForceReachMotion(Base);
        SendPacket();
    }

    // --- On the way

    void OnUpdateRun()
    {
        if (move is not { MoveEnd: false } || runnerMotion == null || Offense.IsRemote) return;
        if (runState is not (RunDirection.RunTo1B or RunDirection.RunTo2B or RunDirection.RunTo3B) || reserveBase == targetBase + 1) return;
        if (Info.outCount >= 3 && !isOut && !isScore)
        {
            GoOn();
            return;
        }
        if (Info.hitResult == HitResult.GroundDouble)
        {
            // A ground rule gives him the next base, too, and no more.
            if (targetBase == startBase + 1) GoOn();
            return;
        }
        bool isNear = moveRemainTime < LookAhead && motionRemainTime < LookAheadOfMotion;
        if (!aiOverrunCheck || !isNear && !overrunCheckForce || !AIFunc.IsEnableAIRunCheck()) return;
        if (!AIFunc.CheckNextBase(this))
        {
            Offense.SetOverrunCheckHurry(targetBase);
            return;
        }
        if (AIFunc.IsEnableRunDefault(this)) GoOn();
        aiOverrunCheck = false;
    }

    void GoOn()
    {
        reserveBase = targetBase + 1;
        ClearReserveMotion();
    }

    /// <summary>He doesn't stop at his base, so nothing that was planned for it holds.</summary>
    public void ClearReserveMotion()
    {
        // Who already slides or slows down is carried by that motion to his base, and goes on from there.
        if (move == null || runnerMotion is null or { OnReachMotion: true }) return;
        move.RemoveLastMoveStop(curTime);
        runnerMotion.ClearReserveMotion(false);
        SetArrival(MoveEndTime);
    }

    /// <summary>The ball is thrown to his base.</summary>
    public void ApplyThrowMotion()
    {
        if (runnerMotion is { runnerList.Count: > 0 } motion) ChangeReachMotion(motion.SetMotionAtThrow());
    }

    /// <summary>He will end his run in another way, so it also ends at another time.</summary>
    public void ChangeReachMotion(RReachMotion motion)
    {
        if (move == null || runnerMotion == null || currState != RunnerState.Run) return;
        if (runnerMotion.ChangeReachMotion(motion, MoveEndTime, out float endTime) is not (>= 0 and var length)) return;
        move.RemoveLastMoveStop(curTime);
        move.AddStopMove(move.GetEndPos(), endTime - length, targetBase);
        SetArrival(endTime);
        SendPacket();
    }

    void SetArrival(float time)
    {
        if (curState is { state: RunnerState.Run } run) run.exitTime = time;
        if (stateList.LastItem is { state: RunnerState.Reach } reach) reach.enterTime = reach.exitTime = time;
    }

    // --- Leads

    /// <summary>The distance that the rules give him.</summary>
    void SetupLead()
    {
        if (leadEndPosition <= 0) AIFunc.SetAILeadPosition(startBase);
    }

    public void SetLeadPosition(float distance)
    {
        leadEndPosition = distance;
        move?.runPath.SetStartPos(Utility.GetLeadPathPos(currentBase, distance), startBase, startBase);
    }

    void StandOff(float further)
    {
        var before = GetPosition();
        SetPosition(Utility.GetLeadPathPos(currentBase, leadEndPosition + further));
        ComeFrom(before);
    }

    /// <summary>Before a pitch his new place counts at once. One sees him go there, and he is there before a thief starts.</summary>
    public void ComeFrom(Vector3 before)
    {
        // Metres that he makes in a second.
        const float pace = 8;
        float way = Vector3.Distance(before, GetPosition());
        if (actor is { isRunner: true, animator: { } animator } && way < LongestWayBack) animator.ComeAfter(before, MathF.Max(way / pace, 1));
    }

    static float FurtherOff(RunnerLead kind) => kind switch
    {
        RunnerLead.Normal => RunnerMotionConstTBL.GetData(RunnerMotionConstType.SecondLeadNormalDist),
        RunnerLead.Fake => RunnerMotionConstTBL.GetData(RunnerMotionConstType.SecondLeadFakeDist),
        RunnerLead.Slow => RunnerMotionConstTBL.GetData(RunnerMotionConstType.SecondLeadSlowDist),
        _ => 0,
    };

    /// <summary>All the way off his base, as the pitcher begins to move.</summary>
    public void SetRunnerOnLeadPos()
    {
        SetupLead();
        AniParamFunc.SetBool(actor, "LeadEnd", true);
        StandOff(FurtherOff(Info.GetIsOverLead(playerRole) ? RunnerLead.Slow : SecondLeadBySpeed()));
    }

    /// <summary>The steps that follow his lead: fast runners feint a start.</summary>
    public RunnerLead CheckSecondLead()
    {
        if (Offense.IsAIControl() && Engine.OPTION.GetFlag(Option.Flag.Disable_AI_Additional_Lead)) return RunnerLead.First;
        return Info.HoldBase is >= MBaseType.Base1 and <= MBaseType.Base3 || Info.GetIsOverLead(playerRole) ? RunnerLead.Normal : SecondLeadBySpeed();
    }

    RunnerLead SecondLeadBySpeed()
    {
        if (Info.outCount > 1 || startBase == MBaseType.Base3) return RunnerLead.Normal;
        float speed = GetRunSpeed();
        if (speed <= DefaultRunnerConstTBL.GetData(DefaultRunnerConstType.SecondLeadRunnerSpeed)) return RunnerLead.First;
        return speed > DefaultRunnerConstTBL.GetData(DefaultRunnerConstType.StealFakeLeadSpeed) ? RunnerLead.Fake : RunnerLead.Normal;
    }

    /// <summary>A base that is free while the defense is busy with somebody else counts as stolen.</summary>
    void SetAdditionalSteal()
    {
        if (isAdvance && targetBase == startBase + 1 && !isSteal && AIFunc.CheckDelayedStealState())
            Info.SetStealType(playerRole, RunnerLeadState.DelayedSteal);
    }
}
