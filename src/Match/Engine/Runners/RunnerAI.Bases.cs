using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>Bases and flags: leads, arrivals, outs, and the decision about the next base on the way.</summary>
public partial class RunnerAI
{
    /// <summary>Metres from the base within which a hand or foot reaches it, or will do so at the end of a slide.</summary>
    const float OnTheBag = 1.7f;
    /// <summary>The same for a batter who runs past first base, and round a fielder who stands on it.</summary>
    const float PastTheBag = 2.2f;
    /// <summary>
    /// He decides about the next base when the end of his way, and the motion that ends it, are closer than these seconds.
    /// </summary>
    const float LookAhead = 1, LookAheadOfMotion = 0.5f;
    /// <summary>
    /// How far, in metres, the fastest base stealer has run when a slow pitch is fouled off. Runners are shown coming back from
    /// this far. A runner who is given a base has farther to go, and is already there in the next scene.
    /// </summary>
    public const float LongestWayBack = 25;

    /// <summary>The last base that he has touched; home is None as a batter and BaseH after scoring.</summary>
    public MBaseType currentBase;
    public MBaseType targetBase { get; private set; }
    MBaseType reserve;

    /// <summary>The base where he intends to stop. It is beyond <see cref="targetBase"/> if he will go on from there.</summary>
    public MBaseType reserveBase
    {
        get => reserve;
        set
        {
            if (value <= MBaseType.BaseH) reserve = value;
        }
    }

    /// <summary>His lead before a pitch, in metres; 0 until it has been calculated.</summary>
    public float leadEndPosition { get; private set; }
    public bool isOut { get; private set; }
    bool wasForced;
    /// <summary>He has to return to the base where he started, because of a fly.</summary>
    public bool isMustReturn;
    /// <summary>A user has sent him back to his base.</summary>
    public bool wasCalledBack;
    /// <summary>Whether an order can send him on. False while a fly is in the air, and while the ball is thrown to his base.</summary>
    public bool isEnableRun = true;
    /// <summary>He still has to decide about the next base. The runner behind him can make him decide at once.</summary>
    public bool aiOverrunCheck, overrunCheckForce;
    /// <summary>Only the catch will decide whether he may stay at his base.</summary>
    public bool isJudgeResultWait;
    public bool isScore;

    /// <summary>
    /// Sets a new target. While he runs forward, a base beyond his target only becomes the one after
    /// it (<see cref="reserveBase"/>).
    /// </summary>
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
        // Somebody who has come back to a base has to turn, and starts anew.
        bool isPassing = isAdvance;
        Arrive();
        move.OverRun = false;

        if (reserveBase > targetBase)
        {
            if (!AIFunc.IsOverrunCancel(this, reserveBase))
            {
                runnerMotion.ClearReserveMotion(false);
                move.OverRun = isPassing;
                SetTargetBase(currentBase + 1, false);
                SetRunnerState(RunnerState.Run);
                return;
            }
            HeadFor(currentBase);
        }
        else if (isMustReturn && currentBase == startBase + 2)
        {
            // He has to go back two bases, one after the other.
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

    /// <summary>
    /// The last metres are covered by his motion. If it hasn't brought him to the base, he is put there, since a call
    /// must not depend on an animation.
    /// </summary>
    void PutOnBase(MBaseType Base)
    {
        var place = Utility.GetBasePos(Base);
        bool runsPast = startBase == MBaseType.None && Base == MBaseType.Base1;
        if (Vector3.Distance(GetFootStepPos(), place) <= (runsPast ? PastTheBag : OnTheBag)) return;
        var before = GetPosition();
        SetPosition(place);
        ComeFrom(before);
    }

    /// <summary>If no motion was planned for his stop, plays one now.</summary>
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
            // A ground-rule double also gives him the base after the next one, but no more.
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

    /// <summary>Cancels what was planned for the stop at his base, since he goes on.</summary>
    public void ClearReserveMotion()
    {
        // If he is already sliding or slowing down, that motion takes him to his base, and he goes on from there.
        if (move == null || runnerMotion is null or { OnReachMotion: true }) return;
        move.RemoveLastMoveStop(curTime);
        runnerMotion.ClearReserveMotion(false);
        SetArrival(MoveEndTime);
    }

    /// <summary>Called when the ball is thrown to his base.</summary>
    public void ApplyThrowMotion()
    {
        if (runnerMotion is { runnerList.Count: > 0 } motion) ChangeReachMotion(motion.SetMotionAtThrow());
    }

    /// <summary>Changes the motion that ends his run, and with it the time at which the run ends.</summary>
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

    /// <summary>Sets the lead that the rules give him, if he has none yet.</summary>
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

    /// <summary>
    /// Call this after he was put at a new place before a pitch. The place counts at once, but his body is shown going there. It
    /// has arrived before a steal can start.
    /// </summary>
    public void ComeFrom(Vector3 before)
    {
        // Metres a second.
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

    /// <summary>Puts him at the end of his lead when the pitcher begins to move.</summary>
    public void SetRunnerOnLeadPos()
    {
        SetupLead();
        AniParamFunc.SetBool(actor, "LeadEnd", true);
        StandOff(FurtherOff(Info.GetIsOverLead(playerRole) ? RunnerLead.Slow : SecondLeadBySpeed()));
    }

    /// <summary>The kind of steps that he adds to his lead. Fast runners feint a start.</summary>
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

    /// <summary>If he runs to a base that is free because the defense is busy with somebody else, it counts as a steal.</summary>
    void SetAdditionalSteal()
    {
        if (isAdvance && targetBase == startBase + 1 && !isSteal && AIFunc.CheckDelayedStealState())
            Info.SetStealType(playerRole, RunnerLeadState.DelayedSteal);
    }
}
