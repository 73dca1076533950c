namespace Ballclub.Match;

// Rules of the acts that nothing uses.
public sealed partial class GameAct
{
    /// <summary>Always true, because all modes use the acts.</summary>
    public static bool IsEnabledMode(GameManager gameMgr, GameMode mode, GameSubMode subMode) => true;

    // --- The computer never replaces fielders or runners

    public static float GetDefenderChangePercentage(GameManager gameMgr, out int maxCount) => maxCount = 0;
    public static Player? GetDefenderChange(GameManager gameMgr, out Player? outPlayer) => outPlayer = null;
    public static float GetRunnerChangePercentage(GameManager gameMgr) => 0;
    public static Player? GetRunnerChange(GameManager gameMgr, out Player? outPlayer) => outPlayer = null;
}

/// <summary>Log lines about an act. This class is outside of the acts, because <c>Log</c> means the log itself there.</summary>
public static class GameActLog
{
    public static void Log(this GameAct act, string category, string format, params ReadOnlySpan<object?> args) =>
        Vell.Log.Output("[INGAME][ACT]" + category, format, args);

    public static void ChangeLog(this GameAct act, string category, string format, params ReadOnlySpan<object?> args) =>
        Vell.Log.Output("[INGAME][CHANGE]" + category, format, args);
}
