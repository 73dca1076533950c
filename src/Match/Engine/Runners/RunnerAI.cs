using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

public enum RunnerState
{
    none,
    /// <summary>On his base, or the batter in the box.</summary>
    Wait,
    Lead, OverLead,
    /// <summary>Waits for the moment to start; the run itself is <see cref="Run"/>.</summary>
    Steal,
    /// <summary>Starts with the release of the pitch.</summary>
    DelayedSteal,
    Returnbase, OverLeadReturn,
    /// <summary>Returns to his base before a pick-off throw.</summary>
    Hold,
    stealcancel_return,
    /// <summary>Runs to <see cref="RunnerAI.targetBase"/>, forward or back.</summary>
    Run,
    HalfWay, HalfWayReturn, Reach, Turn, MoveStop, TagUp, MoveDugOut, total,
}

/// <summary>Where a runner is or goes. Those from 1 to 7 are under way.</summary>
public enum RunDirection { None, RunTo1B, RunTo2B, RunTo3B, RunToH, Return1B, Return2B, Return3B, OnBatterBox, OnBase1B, OnBase2B, OnBase3B, OnBaseH, TOTAL }

/// <summary>
/// The AI of a batter or runner. It turns orders into states. Each state has its way (<see cref="RunnerMove"/>), its motions
/// (<see cref="RunnerMotion"/>) and the state that follows. The rules by which he decides are in <see cref="AIFunc"/>. All times
/// are those of the offense clock.
/// <para>Some names look alike: <see cref="startBase"/> is where he stood when the play began, <see cref="currentBase"/> the last
/// base that he has touched, <see cref="targetBase"/> the one he heads for, and <see cref="reserveBase"/> the one where he intends
/// to stop. <see cref="currState"/> is what he does, <see cref="runState"/> where on the diamond he is or goes.</para>
/// </summary>
public sealed partial class RunnerAI
{
    public Actor? actor { get; private set; }
    public RunnerMove? move { get; private set; }
    public BatterMotion? batterMotion { get; private set; }
    public RunnerMotion? runnerMotion { get; private set; }
    /// <summary>His states. The index is that of the present one; those after it are planned.</summary>
    public RunnerList<RStateInfo> stateList { get; } = [];
    readonly Reused<RStateInfo> states = new(16);

    static OffenseManager Offense => Engine.OFFENSE_MANAGER;
    static InfoContainer Info => Engine.INFO_CONTAINER;

    public void Initialize(Actor? actor)
    {
        this.actor = actor;
        if (actor == null) return;
        move ??= new RunnerMove(this);
        batterMotion ??= new BatterMotion(this);
        runnerMotion ??= new RunnerMotion(this);
    }

    /// <summary>Prepares him for the next pitch, on his base.</summary>
    public void Reset()
    {
        currentBase = targetBase = reserveBase = startBase;
        isOut = isScore = isJudgeResultWait = isMustReturn = wasCalledBack = aiOverrunCheck = overrunCheckForce = false;
        isEnableRun = true;
        stateList.Reset();
        states.FreeAll();
        runnerMotion?.Reset();
        move?.Reset();
        InfoPacketList.Clear();
    }

    public void Update(float curTime)
    {
        move?.Update(curTime);
        runnerMotion?.Update(curTime);
        OnUpdateState();
    }

    // --- States

    /// <summary>Gives him a new state. This cancels all planned ones.</summary>
    /// <param name="elapsed">How many seconds ago the state began.</param>
    /// <param name="force">Begins the state again if he is already in it.</param>
    public void SetRunnerState(RunnerState state, float elapsed = 0, bool force = false)
    {
        if (state >= RunnerState.Returnbase && Offense.IsRemote || !force && state == currState) return;
        RemoveReserveState();
        AddRunnerState(states.Take().Setup(state, curTime - elapsed));
        stateList.currIdx = stateList.LastIdx;
        BeginState(force);
    }

    public void AddRunnerState(RStateInfo info)
    {
        if (stateList.NextItem is { } next && next.state == info.state && next.enterTime == info.enterTime) return;
        if (curState is { } current && !(current.exitTime <= info.enterTime && current.exitTime >= curTime))
        {
            current.exitTime = info.enterTime;
            RemoveReserveState();
        }
        stateList.Add(info);
    }

    public void RemoveReserveState(int nextIdx = -1) => stateList.RemoveReserveItem(nextIdx);

    /// <summary>
    /// The play is over for him, and a scene takes over. The end of a state or way, or a motion of his
    /// last state, mustn't interrupt it.
    /// </summary>
    public void LeaveToScene()
    {
        RemoveReserveState();
        if (curState is { } current) current.exitTime = float.MaxValue;
        move?.Halt();
        AniParamFunc.ClearTriggers(actor);
    }

    void BeginState(bool isForce)
    {
        if (actor is not ({ isBatter: true } or { isRunner: true }) || curState is not { } current || move == null || runnerMotion == null) return;
        var state = current.state;
        if (stateList.currIdx > 0) OnExitState(prevState);
        int param = OnEnterState(isForce);

        (bool isReplayed, current.isPlanned) = (current.isPlanned, true);
        bool isSent = state >= RunnerState.DelayedSteal && !(state == RunnerState.Run && prevState == RunnerState.Steal && !Info.isHit);
        if (isSent && (isReplayed || state == RunnerState.Reach || Offense.IsRemote)) return;

        float now = curTime, moveTime = move.SetMove(state, param, isForce), eventTime = runnerMotion.SetEventMotion(state, param, !isSent);
        float length = runnerMotion.SetReachMotion(GetMotionCondition(param), now + moveTime, out float endTime, isForce);
        if (length > 0)
        {
            // From this time on, the motion moves him.
            current.exitTime = endTime;
            move.AddStopMove(move.GetEndPos(), endTime - length, targetBase);
        }
        else current.exitTime = now + moveTime + eventTime;

        ReserveState(isSent);
        SendWith(current, isSent);
    }

    /// <summary>Plans the state that automatically follows the present one.</summary>
    public void ReserveState(bool isSend)
    {
        if (curState is not { } current) return;
        var follow = current.state switch
        {
            RunnerState.Steal or RunnerState.Turn => RunnerState.Run,
            RunnerState.Returnbase or RunnerState.OverLeadReturn or RunnerState.Hold or RunnerState.Run or RunnerState.HalfWayReturn => RunnerState.Reach,
            _ => RunnerState.none,
        };
        if (follow == RunnerState.none) return;
        var info = states.Take().Setup(follow, current.exitTime);
        AddRunnerState(info);
        if (isSend && follow == RunnerState.Reach) AddPacketItem(info, true);
    }

    /// <returns>The number that selects way and motion of the new state; -1 without a state.</returns>
    public int OnEnterState(bool isForce)
    {
        if (curState is not { } current) return -1;
        switch (current.state)
        {
            case RunnerState.Wait:
                if (startBase > MBaseType.None) SetupLead();
                return 1;
            case RunnerState.Lead:
                return (int)OnEnterLead(isForce);
            case RunnerState.OverLead:
                Info.SetRunnerOverLead(playerRole, true);
                SetupLead();
                if (isForce || Info.HoldBase == startBase) StandOff(DefaultRunnerConstTBL.GetData(DefaultRunnerConstType.RunnerOverLeadDist));
                return 0;
            case RunnerState.Steal or RunnerState.DelayedSteal:
                HeadFor(startBase + 1);
                return 0;
            case RunnerState.Returnbase:
                Info.SetStealDelayTime(playerRole, 0);
                HeadFor(startBase);
                return (int)CheckSecondLead();
            case RunnerState.OverLeadReturn:
                Info.SetStealDelayTime(playerRole, 0);
                HeadFor(startBase);
                return 0;
            case RunnerState.Hold:
                return (int)OnEnterHold();
            case RunnerState.Run:
                OnEnterRun();
                return currentBase == MBaseType.None ? FromBox : 0;
            case RunnerState.HalfWay:
                SetTargetBase(currentBase + 1, false);
                return 0;
            case RunnerState.HalfWayReturn:
                HeadFor(startBase);
                return 0;
            case RunnerState.Reach:
                OnEnterReach();
                return 0;
            case RunnerState.Turn:
                Engine.EVENT_MANAGER.OnEvent_Coach(COACH_EVENT_TYPE.RunnerTurn, runState);
                if (prevState == RunnerState.Returnbase) TurnTo(Utility.GetBasePos(startBase + 1));
                if (move != null) move.OverRun = false;
                return 0;
            case RunnerState.MoveStop:
                targetBase = currentBase = startBase;
                LookAt(Utility.GetBasePos(startBase + 1));
                return 0;
            case RunnerState.TagUp:
                HeadFor(currentBase);
                return 1;
            case RunnerState.MoveDugOut:
                if (actor is { isBatter: true }) AIFunc.SwitchBatterToRunnerParts();
                bool isHome = actor is { isHomeTeam: true };
                TurnTo(Utility.GetRunnerDugOutPos(isHome, targetBase));
                return isHome ? 1 : 0;
            default:
                return 0;
        }
    }

    void HeadFor(MBaseType Base) => targetBase = reserveBase = Base;
    void LookAt(Vector3 point) => Utility.SetLookAt(model, point);

    /// <summary>Turns him at once, for a motion that doesn't contain the turn. His body follows.</summary>
    public void TurnTo(Vector3 point)
    {
        if (model?.gameObject is not { } o) return;
        var before = o.Rotation;
        LookAt(point);
        actor?.animator?.ComeRound(before);
    }

    RunnerLead OnEnterLead(bool isForce)
    {
        SetupLead();
        var kind = CheckSecondLead();
        if (isForce || Info.HoldBase == startBase) StandOff(FurtherOff(kind));
        return kind;
    }

    RReachMotion OnEnterHold()
    {
        Info.SetStealDelayTime(playerRole, 0);
        HeadFor(startBase);
        var home = Utility.GetBasePos(startBase);
        TurnTo(home);
        return Info.GetIsOverLead(playerRole) ? RReachMotion.HoldSlidingReturn
            : RunnerUtility.CalcHoldReturnType(Vector3.Distance(GetFootStepPos(), home) / GetRunSpeed());
    }

    /// <summary>Selects the motion of a batter who leaves the box, not that of a runner who leaves his base.</summary>
    const int FromBox = 1;

    void OnEnterRun()
    {
        aiOverrunCheck = true;
        Info.SetStealDelayTime(playerRole, 0);
        SetAdditionalSteal();
        AniParamFunc.SetBool(actor, "Advance", isAdvance);
        if (isAdvance) Engine.JUDGE_MANAGER.OnTagup(prevState, targetBase);
    }

    /// <summary>The most metres that he goes further off his base when the pitcher throws.</summary>
    const float LongestLeadStep = 3;

    void OnExitState(RunnerState left)
    {
        switch (left)
        {
            case RunnerState.Wait when startBase > MBaseType.None:
                AniParamFunc.SetBool(actor, "LeadEnd", true);
                StandOff(0);
                break;
            case RunnerState.Lead when !Info.GetIsOverLead(playerRole):
            case RunnerState.OverLead:
                // After a rewind, he may already be on the way of his run.
                if (move is not { MoveEnd: false } || Vector3.Distance(GetFootStepPos(), move.GetEndPos()) >= LongestLeadStep) break;
                var before = GetPosition();
                SetPosition(move.GetEndPos());
                ComeFrom(before);
                break;
        }
    }

    void OnUpdateState()
    {
        if (curState is not { } current) return;
        if (current.exitTime < curTime && stateList.currIdx + 1 < stateList.Count)
        {
            stateList.currIdx++;
            BeginState(false);
            return;
        }
        switch (current.state)
        {
            case RunnerState.Wait when currentBase > MBaseType.None && current.exitTime < curTime:
                Offense.SetRunnerStateAtPitcherThrow(this, false);
                break;
            case RunnerState.Lead when Info.GetIsOverLead(playerRole):
                SetRunnerState(RunnerState.OverLead);
                break;
            case RunnerState.Run:
                OnUpdateRun();
                break;
            // He waits in front of the dugout until the next batter has come.
            case RunnerState.MoveDugOut when curTime - current.exitTime is > 0 and <= Time.Step:
                AniParamFunc.SetTrigger(actor, "Idle");
                break;
            case RunnerState.TagUp when move is { MoveEnd: true }:
                TurnTo(Utility.GetBasePos(currentBase + 1));
                break;
        }
    }
}
