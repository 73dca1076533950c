using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>Decides who has reached his base and which runs count, and carries out the orders of a user.</summary>
public static partial class AIFunc
{
    static void Report(RunnerAI runner) => Engine.CALLBACK_MANAGER.OnJudgeReport(AI_REPORT.eAR_ATTACKER_BASE_REACH, runner.playerRole, MBaseType.None);

    /// <summary>
    /// Reports to the match that a runner has reached his base. A run only counts when the batter has reached a base too, since it
    /// doesn't count if he is the third out on his way to first.
    /// </summary>
    /// <returns>False if the base doesn't count.</returns>
    public static bool IsValidBaseReach(RunnerAI? runner)
    {
        if (runner == null) return false;
        if (runner.isOut || Info.hitResult is HitResult.GroundDouble or HitResult.Homerun or HitResult.HitByPitch) return true;
        if (IsReachedAtOnce)
        {
            Report(runner);
            return false;
        }
        if (Info.hitResult == HitResult.Balls && runner.isForce || Info.outCount >= 3) return false;

        if (runner.currentBase == MBaseType.BaseH) Info.LastScoreRunner = runner.playerRole;
        if (runner == Offense.GetRunner(0)) return IsValidBatterReach(runner);
        if (Offense.GetRunner(0) is not { } batter) return true;
        if (Info.outCount > 1 && Info.hitResult == HitResult.FlyOut && !batter.isOut) return false;

        bool isHome = runner.currentBase == MBaseType.BaseH, isRun = isHome && IsValidScore(runner);
        if (batter is { isOut: false, isBaseReach: false })
        {
            if (isRun)
            {
                runner.isScore = false;
                Offense.SetJudgewaitScoreRunner(runner.playerRole);
            }
            else if (!isHome) Report(runner);
        }
        else if (batter.isOut || !batter.isJudgeResultWait)
        {
            if (isRun) runner.isScore = true;
            Report(runner);
        }
        return true;
    }

    /// <summary>The pitch wasn't put in play and nobody steals, so he has only returned to his base.</summary>
    static bool IsReachedAtOnce => Info.hitResult <= HitResult.Ball && !Info.StealOrHoldOrWildPitch;

    static bool IsValidBatterReach(RunnerAI batter)
    {
        if (Info.hitResult == HitResult.FlyOut) return false;
        if (batter.isJudgeResultWait || !batter.isBaseReach) return true;
        // Runners who were home before him score first, and may have won the match.
        if (batter.currentBase == MBaseType.BaseH)
        {
            CountWaitingRuns();
            if (Utility.IsWorkOff(false)) return true;
        }
        if (IsValidScore(batter)) batter.isScore = true;
        Report(batter);
        CountWaitingRuns();
        return true;
    }

    static void CountWaitingRuns()
    {
        for (int i = 3; i > 0; i--)
        {
            if (Offense.GetRunner(Offense.GetJudgewaitScoreRunner(i)) is not { runState: RunDirection.OnBaseH } runner || !IsValidScore(runner)) continue;
            runner.isScore = true;
            Offense.ResetJudgewaitScoreRunner(i);
            Report(runner);
        }
    }

    /// <summary>Whether this arrival needs no call.</summary>
    public static bool CheckValidBaseReach(bool isForce, bool isOut) => Info.hitResult switch
    {
        HitResult.HitByPitch => true,
        HitResult.Balls => isForce || isOut,
        _ => isOut || Info.IsInfieldFly,
    };

    public static bool IsValidScore(E_PLAYER_POSITION role) => Offense.GetRunner(role) is { } runner && IsValidScore(runner);

    /// <summary>Whether he is home in time and the match isn't over yet.</summary>
    static bool IsValidScore(RunnerAI runner) => Info.outCount < 3 && runner is { isOut: false, currentBase: >= MBaseType.BaseH } && !Utility.IsWorkOff(false);

    /// <summary>Called for an out that doesn't cancel any run: runners who wait at home have scored.</summary>
    public static void Verify_CompleteRunner()
    {
        for (int i = 1; i < 4; i++)
        {
            var role = Offense.GetJudgewaitScoreRunner(i);
            Offense.ResetJudgewaitScoreRunner(i);
            if (Offense.GetRunner(role) is not { } runner) continue;
            if (runner.runState == RunDirection.OnBaseH && Info.outCount <= 2) runner.isScore = true;
            Report(runner);
        }
    }

    /// <summary>No run counts if the third out was forced.</summary>
    public static void Verify_NotScore_OnRunnerOut(bool isForce)
    {
        if (!isForce) return;
        for (int i = 0; i < 4; i++)
            if (Offense.GetRunner(i) is { } runner) runner.isScore = false;
    }

    // --- A user's orders

    public static void IsEnableRunManual(MBaseType targetBase, bool isAdvance)
    {
        if (Info.outCount >= 3) return;
        if (isAdvance) Verify_Advance(targetBase);
        else Verify_Return(targetBase);
    }

    static void Verify_Advance(MBaseType Base)
    {
        if (Offense.isCatchHold) return;
        var from = Base - 1;
        if (RunnerFor(from) is not { isOut: false, isEnableRun: true, isMustReturn: false } runner) return;
        if (runner.runState == RunDirection.OnBaseH || !TagDefensingCheck(runner.currentBase) || IsForNothing(runner, Base)) return;
        if (IsAtBase(runner, from) && IsEnableRun2TargetBase(ConvertPositionToRunnerIndex(runner.playerRole), Base, true)) Offense.SetBaseRun(runner, Base);
    }

    /// <summary>
    /// Whether an order is useless: the first throw has been caught, and another one would be at that base before the runner. A
    /// runner who has been called back before no longer leaves his base for that. Otherwise a play would last as long as the
    /// user sends his runners to and fro.
    /// </summary>
    static bool IsForNothing(RunnerAI runner, MBaseType Base) =>
        runner is { isBaseReach: true, wasCalledBack: true } && Engine.DEFENSE_MANAGER is { FirstDefenseAfterCatchDone: true } defense &&
        SpareTime(runner, Base, defense.BallPos()) + MathF.Max(defense.GetCatchRemainTime(), 0) < 0;

    /// <summary>Whether he stands on this base or is just in front of it. Only there can he be sent on.</summary>
    public static bool IsAtBase(RunnerAI runner, MBaseType Base) =>
        Base > MBaseType.None && runner.isBaseReach && runner.currentBase == Base ||
        runner is { currState: RunnerState.Run, isAdvance: true } && runner.targetBase == Base &&
        DistanceToNextBase(runner) < DefaultRunnerConstTBL.GetData(DefaultRunnerConstType.Advance_Input_Length);

    /// <summary>
    /// The runner who gets an order to leave this base: one who has waited on it since the pitch, otherwise one who is coming to
    /// it, otherwise one who has passed it.
    /// </summary>
    static RunnerAI? RunnerFor(MBaseType Base)
    {
        if (Base is >= MBaseType.Base1 and <= MBaseType.Base3 &&
            Offense.GetRunner((int)Base) is { isOut: false, isScore: false, isBaseReach: true } waiting && waiting.currentBase == Base) return waiting;
        return Offense.GetRunner(Offense.GetRunnerAheadToBase(Base)) ?? Offense.GetRunner(Offense.GetOnBaseRunner(Base, false));
    }

    static void Verify_Return(MBaseType Base)
    {
        if (Offense.GetRunner(Offense.GetOnBaseRunner(Base, false)) is { } runner)
        {
            if (runner.isScore || DistanceToNextBase(runner) <= DefaultRunnerConstTBL.GetData(DefaultRunnerConstType.ReturnInputLength)) return;
            if (runner.currState == RunnerState.HalfWay)
            {
                runner.SetRunnerState(RunnerState.HalfWayReturn);
                return;
            }
            if (runner.currState is RunnerState.Run or RunnerState.MoveStop && IsEnableRun2TargetBase(ConvertPositionToRunnerIndex(runner.playerRole), Base, false))
            {
                runner.wasCalledBack = true;
                Offense.SetBaseRun(runner, Base);
                return;
            }
        }
        if (Offense.GetNextBasePlayer(Base) is { isOut: false } next) next.reserveBase = Base;
    }

    static float DistanceToNextBase(RunnerAI runner) => Vector3.Distance(runner.GetFootStepPos(), Utility.GetBasePos(runner.currentBase + 1));

    /// <summary>Nobody is about to tag him there.</summary>
    static bool TagDefensingCheck(MBaseType Base) => Engine.DEFENSE_MANAGER.TAG_MANAGER is not { SetupDone: true } tag || tag.PlayDone || tag.Base != Base;
}
