using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>Which bases are taken.</summary>
public enum BaseRunnerState { Any = -1, None, Base1B, Base2B, Base3B, Base1B2B, Base1B3B, Base2B3B, BaseFull, Total }

public enum RunnerCountType
{
    /// <summary>Those on base, not the batter.</summary>
    normal,
    /// <summary>Neither out nor home.</summary>
    alive, alive_include_batter, dead, score, running
}

/// <summary>
/// The rules by which runners decide, and questions about the play that fielders and coaches ask as well. The runner who is
/// farthest ahead decides first, since those behind him depend on it.
/// </summary>
public static partial class AIFunc
{
    static OffenseManager Offense => Engine.OFFENSE_MANAGER;
    static InfoContainer Info => Engine.INFO_CONTAINER;
    static DHitCatchManager HitCatch => Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER;

    /// <summary>Calls <paramref name="act"/> for each runner, from third base to first, but not for the batter.</summary>
    static void EachRunner(Action<RunnerAI> act)
    {
        for (int i = 3; i > 0; i--)
            if (Offense.GetRunner(i) is { } runner) act(runner);
    }

    /// <summary>The index of the batter (0) or of a runner (1 to 3); -2 for nobody, -1 for others.</summary>
    public static int ConvertPositionToRunnerIndex(E_PLAYER_POSITION role) => role switch
    {
        E_PLAYER_POSITION.ePP_NONE => -2,
        >= E_PLAYER_POSITION.ePP_BATTER and <= E_PLAYER_POSITION.ePP_RUNNER_3B => role - E_PLAYER_POSITION.ePP_BATTER,
        _ => -1,
    };

    public static int GetRunnerCount(RunnerCountType type)
    {
        int count = 0;
        for (int i = type is RunnerCountType.normal or RunnerCountType.alive or RunnerCountType.running ? 1 : 0; i < 4; i++)
            if (Offense.GetRunner(i) is { } runner && Counts(runner)) count++;
        return count;

        bool Counts(RunnerAI runner) => type switch
        {
            RunnerCountType.normal => true,
            RunnerCountType.alive or RunnerCountType.alive_include_batter => !runner.isOut && !runner.isScore,
            RunnerCountType.dead => runner.isOut,
            RunnerCountType.score => runner.isScore,
            _ => IsUnderWay(runner),
        };
    }

    /// <summary>Somebody has come home in this play.</summary>
    public static bool HasScored => GetRunnerCount(RunnerCountType.score) > 0;

    static bool IsUnderWay(RunnerAI runner) => runner.runState is >= RunDirection.RunTo1B and <= RunDirection.Return3B;

    public static BaseRunnerState GetBaseRunnerState() => (Offense.GetRunner(1) != null, Offense.GetRunner(2) != null, Offense.GetRunner(3) != null) switch
    {
        (false, false, false) => BaseRunnerState.None,
        (true, false, false) => BaseRunnerState.Base1B,
        (false, true, false) => BaseRunnerState.Base2B,
        (false, false, true) => BaseRunnerState.Base3B,
        (true, true, false) => BaseRunnerState.Base1B2B,
        (true, false, true) => BaseRunnerState.Base1B3B,
        (false, true, true) => BaseRunnerState.Base2B3B,
        _ => BaseRunnerState.BaseFull,
    };

    public static bool IsEmptyRunner() => GetBaseRunnerState() == BaseRunnerState.None;

    /// <summary>The farthest base that somebody heads for.</summary>
    public static MBaseType GetFrontRunnerTargetBase()
    {
        for (var Base = MBaseType.BaseH; Base > MBaseType.None; Base--)
            if (Offense.GetRunner(Offense.GetRunnerAheadToBase(Base)) is { isScore: false }) return Base;
        return MBaseType.None;
    }

    /// <summary>Nobody runs any more.</summary>
    public static bool IsRunnerTurnEnd()
    {
        if (Info.hitResult is HitResult.Foul or HitResult.BuntOut) return true;
        for (int i = 0; i < 4; i++)
            if (Offense.GetRunner(i) is { isOut: false } runner && IsUnderWay(runner)) return false;
        return true;
    }

    /// <summary>The half inning is over.</summary>
    public static bool CheckInningChange() => Info.outCount >= 3 || Info.outCount == 2 && Info.hitResult == HitResult.StrikeOut;

    /// <summary>The defense is busy with a base stealer or a pick-off, so another base may be free.</summary>
    public static bool CheckDelayedStealState() => Offense.isStealScene ||
        Info.HoldBase is >= MBaseType.Base1 and <= MBaseType.Base3 && !Engine.DEFENSE_MANAGER.LOSE_BALL_CATCH_MANAGER.SetupDone;

    public static bool IsRunnerOut(E_PLAYER_POSITION role) => Offense.GetRunner(role)?.isOut ?? true;

    // --- What the defense asks

    /// <summary>The runner who can be put out at a base.</summary>
    /// <param name="bJudge">At home also one whose run already counts.</param>
    public static RunnerAI? GetBaseAheadRunner(MBaseType Base, bool bJudge)
    {
        if (Base == MBaseType.BaseH) return Offense.GetRunnerByCurrentTargetBase(Base, bJudge);
        var runner = Offense.GetRunner(Offense.GetRunnerAheadToBase(Base));
        if (runner != null || Base != MBaseType.Base1 || Info.StealOrHoldOrWildPitch) return runner;
        return Offense.GetRunner(0) is { isOut: false, runState: RunDirection.RunTo1B or RunDirection.OnBatterBox } batter ? batter : null;
    }

    /// <summary>Seconds that the runner who heads for a base still needs; -1 if there is none.</summary>
    public static float GetRunnerRemainTime(MBaseType Base) => GetBaseAheadRunner(Base, false) is { } runner
        ? Vector3.Distance(runner.GetFootStepPos(), Utility.GetBasePos(Base)) / CalcRunnerSpeed(runner) : -1;
}
