using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>Orders to runners, and events from the match.</summary>
public partial class OffenseManager
{
    /// <summary>Sends a runner forward or back.</summary>
    /// <param name="forceRun">Also allows the base that he already heads for, and bases behind the one where he started.</param>
    /// <param name="forceAdvance">He runs back without playing the motion of a turn.</param>
    public void SetBaseRun(RunnerAI? runner, MBaseType targetBase, bool forceRun = false, bool forceAdvance = false)
    {
        if (runner == null || IsRemote) return;
        if (!forceRun && (targetBase == runner.targetBase && runner.currState != RunnerState.HalfWay || targetBase < runner.startBase)) return;
        bool isOnWayBack = !forceRun && runner is { currState: RunnerState.Run, isAdvance: false };
        if (isOnWayBack && targetBase > runner.targetBase && runner.OnReachmotion)
        {
            // He already touches the base with his hand, and goes on from there.
            runner.reserveBase = targetBase;
            return;
        }
        runner.SetTargetBase(targetBase, forceRun);
        if ((!runner.isAdvance || isOnWayBack) && !forceAdvance)
        {
            runner.SetRunnerState(RunnerState.Turn);
            return;
        }
        if (runner.currState == RunnerState.Run && runner.targetBase < runner.reserveBase) runner.ClearReserveMotion();
        runner.SetRunnerState(RunnerState.Run);
    }

    /// <summary>Sends a runner back to his base, unless a steal has to be called off first.</summary>
    public void SetReturnRunner(RunnerAI runner)
    {
        if (IsRemote) return;
        runner.isMustReturn = true;
        if (AIFunc.IsStealStopState(runner, true)) ReturnToBase(runner);
    }

    public void SetReturnRunner()
    {
        for (int i = 1; i < Slots; i++)
            if (runnerAI[i] is { } runner) SetReturnRunner(runner);
    }

    public static void ReturnToBase(RunnerAI runner) =>
        runner.SetRunnerState(Info.GetIsOverLead(runner.playerRole) ? RunnerState.OverLeadReturn : RunnerState.Returnbase);

    /// <summary>Makes a runner who has a lead, or walks back, run to his base.</summary>
    public void SetBaseReturnRun_OnLead(RunnerAI runner)
    {
        if (IsRemote || runner.currState is not (RunnerState.Lead or RunnerState.OverLead or RunnerState.Returnbase)) return;
        runner.SetTargetBase(runner.startBase, true);
        runner.SetRunnerState(RunnerState.Run);
    }

    /// <summary>Runners who aren't on their bases have to return to them.</summary>
    public void SetupRunnerMustReturn()
    {
        for (int i = 1; i < Slots; i++)
            if (runnerAI[i] is { } runner) runner.isMustReturn = runner.currState is not (RunnerState.TagUp or RunnerState.Reach);
    }

    /// <param name="role">None for all.</param>
    public void SetEnableRun(bool isEnable, E_PLAYER_POSITION role = E_PLAYER_POSITION.ePP_NONE)
    {
        foreach (var runner in runnerAI)
            if (runner != null && (role == E_PLAYER_POSITION.ePP_NONE || runner.playerRole == role)) runner.isEnableRun = isEnable;
    }

    /// <summary>Allows orders for all runners except the one to whose base the ball is thrown.</summary>
    public void SetEnableRun_Throw(E_PLAYER_POSITION role)
    {
        foreach (var runner in runnerAI)
            if (runner != null) runner.isEnableRun = runner.playerRole != role;
    }

    /// <summary>Makes the runner who heads for this base decide at once, since somebody behind him is waiting for it.</summary>
    public void SetOverrunCheckHurry(MBaseType Base)
    {
        if (GetRunner(GetRunnerAheadToBase(Base)) is { } runner) runner.overrunCheckForce = true;
    }

    public void SetRunnerStateAtPitcherThrow(RunnerAI runner, bool isForce)
    {
        runner.SetRunnerOnLeadPos();
        runner.SetRunnerState(Info.GetIsOverLead(runner.playerRole) ? RunnerState.OverLead : RunnerState.Lead, 0, isForce);
    }

    /// <summary>
    /// A runner stays at a base, or comes back to it, while the one behind him is running there. That one has to go back
    /// too, and so do those behind him.
    /// </summary>
    public bool ForceBackRun_PrevRunner(E_PLAYER_POSITION role, MBaseType targetBase)
    {
        if (IsRemote || Info.outCount >= 3 || GetRunner(role) == null || GetNextBehind(role) is not { } behind) return false;
        if (behind.targetBase != targetBase || behind.targetBase == MBaseType.Base1 || behind.runState == RunDirection.RunTo1B || behind.isForce) return false;
        ForceBackRun_PrevRunner(behind.playerRole, targetBase - 1);
        SetBaseRun(behind, behind.currentBase);
        return true;
    }

    /// <summary>The next runner behind him. There may be empty bases between them.</summary>
    RunnerAI? GetNextBehind(E_PLAYER_POSITION role)
    {
        while (--role >= E_PLAYER_POSITION.ePP_BATTER)
            if (GetRunner(role) is { isOut: false } runner) return runner;
        return null;
    }

    /// <summary>The runners decide again after <paramref name="delay"/> seconds. Only the last of such orders counts.</summary>
    public void SetHitRunningDecisionType(RunnerDecisionType type, float delay)
    {
        if (!IsRemote) (decisionType, decisionSetup, decisionTime) = (type, true, curTime + delay);
    }

    // --- Events from the match

    public void OnHitRunnerState(bool bFoul)
    {
        currOutCount = Info.outCount;
        AIFunc.OnHitRunnerState(bFoul);
    }

    public void OnWildPitchRunnerState()
    {
        currOutCount = Info.outCount;
        AIFunc.OnLooseBallRunnerState();
    }

    public void OnNotOutRunnerState()
    {
        currOutCount = Info.outCount;
        AIFunc.OnNotOutRunnerState();
    }

    public void OnBunt(bool bBunt) => AniParamFunc.SetBool(runnerAI[0]?.actor, "bBunt", bBunt);

    /// <summary>The bat meets the ball, or would have met it.</summary>
    public void OnHit()
    {
        ActorAnimation.AnimEvent.OnEvent(AnimatorEvent.Type.Hit);
        if (Info.isBuntReady) AIFunc.SetBatterHitStep(batter_hitstep.swing);
    }

    /// <summary>The batter leaves the box.</summary>
    public void OnRun()
    {
        if (runnerAI[0] is not { } batter) return;
        ActorAnimation.AnimEvent.OnEvent(AnimatorEvent.Type.RunToFirstBase);
        if (!batter.isOut)
        {
            SetBaseRun(batter, MBaseType.Base1);
            return;
        }
        batter.SetStopMove(MBaseType.None);
        batter.SetBatterRunnerOut();
    }

    public void OnSafe(RunnerAI runner) => runner.SetOut(false);

    /// <summary>Called before the match counts the out.</summary>
    public void OnOut(RunnerAI runner, bool isFlyOut)
    {
        runner.SetOut(true);
        bool voidsRuns = runner.isForce || isFlyOut;
        if (Info.outCount == 2) AIFunc.Verify_NotScore_OnRunnerOut(voidsRuns);

        if (!voidsRuns || currOutCount > 2) AIFunc.Verify_CompleteRunner();
        else if (currOutCount == 2) ResetJudgewaitScoreRunner();
        // Otherwise, runners who are home have to wait until the defense can't force out anybody else.
        else if (GetRunner(runner.playerRole - 1) == null)
        {
            if (Info.outCount == 2) ResetJudgewaitScoreRunner();
            else AIFunc.Verify_CompleteRunner();
        }

        if (runner != runnerAI[0] || runner.currentBase != MBaseType.None) return;
        if (Info.hitResult is HitResult.StrikeOut or HitResult.BuntOut || Info.isFoul && Info.hitResult == HitResult.FlyOut) return;
        var first = Utility.GetBasePos(MBaseType.Base1);
        if (Vector3.Distance(runner.GetFootStepPos(), first) < OffenseConstTBL.GetData(OffenseConst.Base1OutForceMotionDist) && !runner.isBaseReach) return;
        if (runner.currState != RunnerState.Run) runner.TurnTo(first);
        Engine.EVENT_MANAGER.OnEvent_Coach(COACH_EVENT_TYPE.RunnerOut, BaseReachParam.BatterOut);
        if (IsRemote) return;
        runner.SetStopMove(MBaseType.Base1);
        runner.SetBatterRunnerOut();
    }
}
