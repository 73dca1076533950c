using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>Writes the statistics of one turn, by where everybody is at the end of the play.</summary>
public abstract partial class BasePlayModule
{
    /// <summary>True if the batter is on base because of an error, or because the fielders played on somebody else.</summary>
    bool isOnByError, isOnByChoice;

    public void OnRecording()
    {
        OnRecording_Defender();
        OnRecording_Runner(out bool isForceOut, out bool isAdvance, out int outRunners, out int runs);
        OnRecording_Batter(isForceOut, isAdvance, outRunners, runs);
    }

    public void OnRecording_Defender()
    {
        var judge = Engine.DEFENSE_MANAGER.ERROR_JUDGE_MANAGER;
        // A mistake without consequences is charged to nobody, but the play isn't a hit either.
        (isOnByError, isOnByChoice) = (judge.IsBatterOnByError, judge.IsBatterSpared || judge.IsBatterLetOn);
        for (var role = E_PLAYER_POSITION.ePP_P; role <= E_PLAYER_POSITION.ePP_DEF_MAX; role++)
        {
            if (Engine.GetDPlayer(role) is not { } fielder || judge.ErrorsOf(fielder) is not (> 0 and var errors)) continue;
            var player = playerMgr.GetPlayer(role);
            GameRecorder.OnError(player, errors);
            GameRecorder.OnSituation(GameSituationType.E, player, errors);
        }
    }

    public void OnRecording_Runner(out bool isForceOut, out bool isAdvance, out int outRunners, out int runs)
    {
        runs = AIFunc.GetRunnerCount(RunnerCountType.score);
        (isForceOut, isAdvance, outRunners) = (false, false, 0);
        for (int slot = 0; slot < 3; slot++)
        {
            var role = E_PLAYER_POSITION.ePP_RUNNER_1B + slot;
            if (playerMgr.GetPlayer(role) is not { } player || Engine.GetRunner(role) is not { } runner) continue;
            bool isForced = runner.isOut ? gameInfo.IsForcedOut(role) : runner.isForce, hasAdvanced = runner.currentBase > runner.startBase;
            bool isHeld = gameInfo.holdBase != BaseType.Max;
            isAdvance |= hasAdvanced;
            if (runner.isOut)
            {
                GameRecorder.OnRunnerOut(pitcher);
                isForceOut |= isForced;
                outRunners++;
                if (!gameInfo.isSteal && (int)gameInfo.holdBase == slot + 1) GameRecorder.OnSituation(GameSituationType.PKO, player, 0);
            }
            else if (runner.isScore) GameRecorder.OnRunsScored(player);
            if (IsSteal(slot, isForced)) RecordSteal(player, hasAdvanced, runner.isOut);
            if (runner.isOut && !isHeld && (gameInfo.isHit && !isForced || hasAdvanced)) GameRecorder.OnSituation(GameSituationType.OOB, player, 0);
        }
    }

    /// <summary>Returns whether a runner's attempt counts as a steal. It doesn't if the ball was hit, or if he had to move up.</summary>
    static bool IsSteal(int slot, bool isForced)
    {
        if (gameInfo.isHit || gameInfo.hitResult is HitResult.NotOut or HitResult.HitByPitch || gameInfo.hitResult == HitResult.Balls && isForced) return false;
        return slot switch { 0 => gameInfo.steal1Bto2B, 1 => gameInfo.steal2Bto3B, _ => gameInfo.steal3BtoHB };
    }

    static void RecordSteal(Player runner, bool hasAdvanced, bool isOut)
    {
        // A steal doesn't count if the batter makes the third out before it is decided.
        if (!hasAdvanced && !isOut && gameInfo.outCount >= 3) return;
        GameRecorder.OnStolenBase(runner, hasAdvanced);
        GameRecorder.OnSituation(hasAdvanced ? GameSituationType.SB : GameSituationType.CS, runner, 0);
    }

    public void OnRecording_Batter(bool isForceOut, bool isAdvance, int outRunners, int runs)
    {
        if (Engine.GetRunner(E_PLAYER_POSITION.ePP_BATTER) is not { } runner)
        {
            Log.Error(" >> Batter recording failed! : Null-Batter");
            return;
        }
        if (gameInfo.hitResult == HitResult.NotOut) Record(runner.isOut ? GameRecorder.OnStrikeOut : GameRecorder.OnStrikeOutSafe, GameSituationType.SO, 0);
        else if (!runner.isOut)
        {
            RecordOnBase(runner, isForceOut, runs);
            if (runner.isScore) GameRecorder.OnRunsScored(batter);
        }
        else if (gameInfo.hitResult is HitResult.StrikeOut or HitResult.BuntOut) Record(GameRecorder.OnStrikeOut, GameSituationType.SO, 0);
        else RecordOut(runner, isForceOut, isAdvance, outRunners, runs);
    }

    /// <summary>
    /// The runs of this play that the batter has batted in. Runs by a steal, a wild pitch, a double play or an error don't count.
    /// </summary>
    protected static int RunsBattedIn => gameInfo.hitResult switch
    {
        // A walk brings in one run if the bases are loaded. Any other runner who scores has stolen home.
        HitResult.Balls or HitResult.HitByPitch => AIFunc.GetBaseRunnerState() == BaseRunnerState.BaseFull ? 1 : 0,
        _ when gameInfo.isHit && AIFunc.GetRunnerCount(RunnerCountType.dead) <= 1 =>
            AIFunc.GetRunnerCount(RunnerCountType.score) - Engine.DEFENSE_MANAGER.ERROR_JUDGE_MANAGER.RunsLetIn,
        _ => 0,
    };

    static void Record(Action<Player?> count, GameSituationType type, int value)
    {
        count(batter);
        // The ballpark's board shows the number as runs batted in. For a home run, it is part of the name.
        GameRecorder.OnSituation(type, batter, type == GameSituationType.HR ? value : Math.Min(value, RunsBattedIn));
    }

    /// <summary>
    /// A turn at bat has only one result. If the pitch has decided it, the base that the batter has reached doesn't matter.
    /// </summary>
    void RecordOnBase(RunnerAI runner, bool isForceOut, int runs)
    {
        switch (gameInfo.hitResult)
        {
            case HitResult.Homerun: Record(GameRecorder.OnHomeRun, GameSituationType.HR, runs); break;
            case HitResult.Balls: Record(GameRecorder.OnBaseOnBalls, GameSituationType.BB, runs); break;
            case HitResult.HitByPitch: Record(GameRecorder.OnHitByPitchedBall, GameSituationType.HBP, runs); break;
            // The batter is only on base because a runner was put out instead of him, or should have been.
            case var _ when isForceOut || isOnByChoice && !isOnByError && runner.currentBase != MBaseType.None: Record(GameRecorder.OnAtBat, GameSituationType.GO, runs); break;
            // A runner made the third out before the batter had reached a base. The turn at bat counts, and the next batter
            // starts the team's next inning.
            case var _ when gameInfo.outCount > 2 && gameInfo.IsNextBatter() && runner.currentBase == MBaseType.None: Record(GameRecorder.OnAtBat, GameSituationType.GO, runs); break;
            case HitResult.GroundDouble: RecordHit(MBaseType.Base2, runs); break;
            // The fielder's error has been recorded already.
            case var _ when isOnByError && runner.currentBase != MBaseType.None: GameRecorder.OnBaseByError(batter); break;
            case var _ when HitTo(runner) == MBaseType.BaseH: Record(GameRecorder.OnHomeRun, GameSituationType.HR, runs); break;
            default: RecordHit(HitTo(runner), runs); break;
        }
    }

    static MBaseType HitTo(RunnerAI runner) => Engine.DEFENSE_MANAGER.ERROR_JUDGE_MANAGER.BatterDue(runner.currentBase);

    static void RecordHit(MBaseType reached, int runs)
    {
        if (reached == MBaseType.Base1) Record(GameRecorder.OnSingleHit, GameSituationType.HIT, runs);
        else if (reached == MBaseType.Base2) Record(GameRecorder.OnDoubleHit, GameSituationType.HIT_2B, runs);
        else if (reached == MBaseType.Base3) Record(GameRecorder.OnTripleHit, GameSituationType.HIT_3B, runs);
    }

    void RecordOut(RunnerAI runner, bool isForceOut, bool isAdvance, int outRunners, int runs)
    {
        bool isFly = gameInfo.hitResult == HitResult.FlyOut, isBunt = gameInfo.isBuntReady;
        if (!isForceOut && isAdvance && (isBunt && outRunners == 0 && gameInfo.outCount < 3 || isFly && runs > 0))
        {
            Record(GameRecorder.OnSacrificeHit, isBunt ? GameSituationType.SAC : GameSituationType.SF, runs);
            return;
        }
        if (isFly) Record(GameRecorder.OnHitOut, GameSituationType.AO, 0);
        else if (gameInfo.IsForcedOut(E_PLAYER_POSITION.ePP_BATTER))
        {
            var type = outRunners switch { 0 => GameSituationType.GO, 1 => GameSituationType.GDP, _ => GameSituationType.TP };
            Record(GameRecorder.OnHitOut, type, outRunners == 0 ? runs : 0);
        }
        else
        {
            // He was out while he tried to get more than his hit was worth, or more than the base that the fielders had left him.
            if (isForceOut || isOnByError || isOnByChoice) Record(GameRecorder.OnAtBat, GameSituationType.GO, runs);
            else RecordHit(HitTo(runner), runs);
            GameRecorder.OnRunnerOut(pitcher);
            GameRecorder.OnSituation(GameSituationType.OOB, batter, runs);
        }
    }
}
