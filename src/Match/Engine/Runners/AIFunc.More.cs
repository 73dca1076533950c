using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using System.Numerics;

namespace Ballclub;

public partial class AIFunc
{
    public static HITBALL_CATCH_TYPE Decide_Hit_Catch_Type() => default!;
    public static HITBALL_CATCH_TYPE Hit_Catch_Type_First_Decision(HITBALL_CATCH_TYPE type) => default!;
    public static void OnHitRunnerState(bool bFoul) { }
    public static void OnExpectRunnerState() { }
    public static void OnCatchRunnerState(bool bSuccess) { }
    public static void OnLoseBallRunnerState() { }
    public static void OnNotOutRunnerState() { }
    public static bool IsStealStopState(RunnerAI? runner, bool isReturnBase) => default!;
    public static bool IsEnableRunDefault(RunnerAI runner) => default!;
    public static bool IsEnableRunGroundBall(RunnerAI runner, bool isHitTime) => default!;
    public static bool IsEnableRunFlyBall(RunnerAI runner, bool nextRunner, bool isHitTime) => default!;
    public static bool IsEnableRunWildPitch(RunnerAI runner) => default!;
    public static bool IsEnableRun2TargetBase(int index, MBaseType targetBase, bool bAdvance) => default!;
    public static bool CheckNextBase(RunnerAI runner) => default!;
    public static bool IsOverrunCancel(RunnerAI runner, MBaseType nextBase) => default!;
    public static bool IsEnableAIRunCheck() => default!;
    public static float CalcExpectedRunTime(RunnerAI? runner, Vector3 start, Vector3 end, bool isNextBase = false) => default!;
    public static float CalcRunnerSpeed(RunnerAI? runner) => default!;
    public static float GetAccelMoveDist() => default!;
    public static float GetAccelFirstSpeed() => default!;
    public static Vector3 CalcHalfwayPosition(RunnerAI? runner) => default!;
    public static float CalcHoldReturnRunSpeed(RunnerAI runner, Vector3 start, Vector3 end) => default!;
    public static RunnerAI? GetBaseAheadRunner(MBaseType Base, bool bJudge) => default!;
    public static float GetRunnerRemainTime(MBaseType Base) => default!;
    public static void SetRunnerMotionOnThrow(MBaseType Base) { }
    public static void OnEnterPitchAndSteal() { }
    public static void SetAILeadPosition(MBaseType Base) { }
    public static void OnPitcherThrowMotionStart(bool bHold) { }
    public static void StartDelayedSteal() { }
    public static void FakeStealAction() { }
    public static void OnHold_RunnerSet() { }
    public static void OnHold_RunnerRun() { }
    public static void OnHold_Error() { }
    public static void OnThrowEnd() { }
    public static void OnBaseOnBalls() { }
    public static void OnHitByPitch() { }
    public static void OnGroundDouble() { }
    public static void OnHomerun() { }
    public static void OnHitHomerun() { }
    public static void OnTurnEnd() { }
    public static void OnDugOutMove(bool withBatter) { }
    public static void SwitchBatterToRunnerParts() { }
    public static void ReactiveCapAndHelmet() { }
    public static BaseRunnerState GetBaseRunnerState() => default!;
    public static bool IsEmptyRunner() => default!;
    public static MBaseType GetFrontRunnerTargetBase() => default!;
    public static bool IsDoublePlay() => default!;
    public static bool IsRunnerTurnEnd() => default!;
    public static bool CheckInningChange() => default!;
    public static bool CheckDelayedStealState() => default!;
    public static int ConvertPositionToRunnerIndex(E_PLAYER_POSITION role) => default!;
    public static bool IsValidBaseReach(RunnerAI? runner) => default!;
    public static bool CheckVaildBaseReach(bool isForce, bool isOut) => default!;
    public static bool IsValidScore(E_PLAYER_POSITION role) => default!;
    public static void Verify_CompleteRunner() { }
    public static void Verify_NotScore_OnRunnerOut(bool isForce) { }
    public static bool IsRunnerOut(E_PLAYER_POSITION role) => default!;
    public static void IsEnableRunManual(MBaseType targetBase, bool isAdvance) { }
}
