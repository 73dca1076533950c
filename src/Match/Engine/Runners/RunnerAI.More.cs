/*
 * Gives a runner the state and calls through which the match reads and steers him: bases, flags, a
 * list of states, times, motions and network records. Properties with private setters change only
 * inside the class, while currentBase, reserveBase and the public flags are open to callers. The
 * methods have empty bodies or return the default of their type, so a call to one of them changes
 * no state.
 */
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using System.Numerics;

namespace Ballclub;

public partial class RunnerAI
{
    /// <summary>
    /// Null until Initialize has received an actor, and then kept for later actors. Code that needs
    /// it returns early or falls back to a value such as -1.
    /// </summary>
    public RunnerMove? move { get; private set; }
    public RunnerMotion? runnerMotion { get; private set; }
    /// <summary>
    /// Bases are compared and counted as numbers: he advances while currentBase &lt; targetBase,
    /// and currentBase + 1 is the next base. Reset and a rewind put this back to startBase.
    /// </summary>
    public MBaseType currentBase = default!;
    public MBaseType targetBase { get; private set; } = default!;
    /// <summary>
    /// HeadFor sets this together with targetBase, so both must be kept in step when a new goal is
    /// chosen.
    /// </summary>
    public MBaseType reserveBase = default!;
    public float leadEndPosition { get; private set; }
    public bool isOut { get; private set; }
    /// <summary>
    /// Reset clears these flags except isEnableRun, which it sets to true. isMustReturn counts like
    /// a force in isBaseCatchOutState.
    /// </summary>
    public bool isMustReturn, isEnableRun, aiOverrunCheck, overrunCheckForce, isJudgeResultWait, isScore;
    /// <summary>
    /// Moving currIdx only selects a state. Its entry steps run when BeginState or OnEnterState is
    /// called afterwards.
    /// </summary>
    public RunnerList<RStateInfo> stateList { get; private set; } = default!;
    public List<InfoBase> InfoPacketList { get; private set; } = [];
    public void Reset() { }
    public void Update(float curTime) { }
    public void AddRunnerState(RStateInfo info) { }
    public void RemoveReserveState(int nextIdx = -1) { }
    public void ReserveState(bool isSend) { }
    public int OnEnterState(bool isForce) => default!;
    public void SetTargetBase(MBaseType Base, bool force) { }
    public void SetOut(bool flag) { }
    public void SetStopMove(MBaseType targetBase) { }
    public void SetBatterRunnerOut() { }
    public void ClearReserveMotion() { }
    public void ApplyThrowMotion() { }
    public void ChangeReachMotion_OnHomeRun(RReachMotion motion, float actTime) { }
    public void ChangeReachTime(float time) { }
    public void SetLeadPosition(float distance) { }
    public void SetRunnerOnLeadPos() { }
    public RunnerLead CheckSecondLead() => default!;
    public void SetAdditionalSteal() { }
    public void OnEnterReach(bool isForce) { }
    public void OnUpdateRun() { }
    public MBaseType startBase { get; private set; } = default!;
    public ActorObject? model { get; private set; }
    public bool isLeftHand { get; private set; }
    public Vector3 GetPosition() => default!;
    public Vector3 GetFootStepPos() => default!;
    public Vector3 GetForwardVector() => default!;
    public float GetAttrib(ActorAttributeType type) => default!;
    public void SetActive(bool flag) { }
    public void SetPosition(Vector3 position) { }
    public RStateInfo? curState { get; private set; }
    public RunnerState prevState { get; private set; } = default!;
    public float stateExitTime { get; private set; }
    public float curTime { get; private set; }
    public float MoveEndTime { get; private set; }
    public float moveRemainTime { get; private set; }
    public float motionRemainTime { get; private set; }
    public RMoveType GetCurrentMoveType() => default!;
    public bool curvedMove { get; private set; }
    public Vector3 GetEndPos() => default!;
    public RunPathData? GetCurvePathData() => default!;
    public bool OnReachmotion { get; private set; }
    public bool isAdvance { get; private set; }
    public bool isBaseReach { get; private set; }
    public RunDirection runState { get; private set; }
    public bool isForce { get; private set; }
    public bool isBaseCatchOutState { get; private set; }
    public bool ForceSafeSign { get; private set; }
    public bool isSteal { get; private set; }
    public bool LinearMoveCheck { get; private set; }
    public RReachMotionCondition GetMotionCondition(int forceMotion) => default!;
    public void PlayBatterEventMotion(int eventType, int detail) { }
    public void SetClearBatterBoxMotion(int clearType) { }
    public void OnBatterHitStepMotion(batter_hitstep hitStep) { }
    public void OnBatterNotOutMotion() { }
    /// <summary>
    /// C# requires a value for both out parameters before the method returns, even where nothing is
    /// computed.
    /// </summary>
    public void GetHitSwingMotion(bool isBunt, Vector3 hitPos, out batter_swing swingType, out strikezoneArea zoneType) { swingType = default!; zoneType = default!; }
    public void RecordMotion() { }
    public void RewindRunner(float time) { }
    public void AddPacketItem(InfoBase info, bool isFirst) { }
    public void SendPacket() { }
    public void SetStateForce_Recv(RunnerState state) { }
    public void SetStateByNetwork(RStateInfo info) { }
    public void SetMoveByNetwork(RMoveInfo info) { }
    public void SetMotionByNetwork(RunnerMotionEvent motion) { }
}
