/*
 * Keeps the clock, the out count and the play's flags for the team at bat, next to the calls by
 * which the match asks about runners and directs them. Runners are addressed by role, by base or
 * as objects. Lookups that return a RunnerAI can give null, so a caller has to test the result.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public partial class OffenseManager
{
    /// <summary>
    /// OUpdate advances it and compares it with decisionTime, so writing to it also shifts a
    /// pending decision. An order given at 2.0 with a delay of 0.5 falls due in the first tick
    /// after 2.5.
    /// </summary>
    public float curTime;
    public float rewindTime { get; private set; }
    /// <summary>
    /// RunnerRecord copies curTime here and OnRewind copies it back, so the record has to come
    /// before the rewind.
    /// </summary>
    public float hitTime { get; private set; }
    /// <summary>
    /// Copied from Info.outCount at a hit, a wild pitch or a batter who isn't out. OnOut compares
    /// it with the live count to tell outs before the play from those made during it.
    /// </summary>
    public int currOutCount { get; private set; }
    /// <summary>
    /// Reset clears both, so neither carries over to the next pitch.
    /// </summary>
    public bool isTagupScene, isCatchHold;
    public bool isCatch { get; private set; }
    public bool isStealScene { get; private set; }
    public void Initialize() { }
    public void Reset(bool bTurnEnd) { }
    public void OUpdate(bool bFixed) { }
    public void RunnerRecord() { }
    public void OnRewind() { }
    public bool IsAIControl() => default!;
    public bool IsPlayerControl() => default!;
    public bool IsReplayRecording() => default!;
    public bool IsMyClientControl() => default!;
    public void DestroyRunner(E_PLAYER_POSITION role) { }
    public void ClearRunner(bool includeBatter) { }
    public void RefreshRunnerRole(E_PLAYER_POSITION src, E_PLAYER_POSITION dst) { }
    public E_PLAYER_POSITION GetRunnerAheadToBase(MBaseType Base) => default!;
    public RunnerAI? GetRunnerByCurrentTargetBase(MBaseType Base, bool isJudge) => default!;
    public E_PLAYER_POSITION GetOnBaseRunner(MBaseType Base, bool isReach) => default!;
    public RunnerAI? GetNextBasePlayer(MBaseType Base) => default!;
    public void SetJudgewaitScoreRunner(E_PLAYER_POSITION role) { }
    public E_PLAYER_POSITION GetJudgewaitScoreRunner(int index) => default!;
    public void ResetJudgewaitScoreRunner(int index = -1) { }
    public void SetBaseRun(RunnerAI? runner, MBaseType targetBase, bool forceRun, bool forceAdvance) { }
    public void SetRunnerState(RunnerAI? runner, RunnerState state, float remainTime = 0, bool isForce = false) { }
    public void SetReturnRunner(RunnerAI runner) { }
    public void SetReturnRunner() { }
    public void SetBaseReturnRun_OnLead(RunnerAI runner) { }
    public void SetupRunnerMustReturn() { }
    public void SetEnableRun(bool isEnable, E_PLAYER_POSITION role = E_PLAYER_POSITION.ePP_NONE) { }
    public void SetEnableRun_Throw(E_PLAYER_POSITION role) { }
    public void SetOverrunCheckHurry(MBaseType Base) { }
    public void SetRunnerStateAtPitcherThrow(RunnerAI runner, bool isForce) { }
    public bool ForceBackRun_PrevRunner(E_PLAYER_POSITION role, MBaseType targetBase) => default!;
    public void SetHitRunningDecisionType(RunnerDecisionType type, float delay) { }
    public void OnHitRunnerState(bool bFoul) { }
    public void OnWildPitchRunnerState() { }
    public void OnNotOutRunnerState() { }
    public void OnBunt(bool bBunt) { }
    public void OnHit() { }
    public void OnRun() { }
    public void OnOut(RunnerAI runner, bool isFlyOut) { }
    public void OnSafe(RunnerAI runner) { }
    public void SetRunnerState_Network(RunnerAI runner, RunnerStateEvent state, RunDirection runDirection) { }
    public void SetRunnerMove_Network(RunnerAI runner, RunnerMoveEvent move) { }
    public void SetRunnerMotion_Network(RunnerAI runner, RunnerMotionEvent motion) { }
}
