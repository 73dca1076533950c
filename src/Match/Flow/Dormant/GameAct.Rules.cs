namespace Ballclub.Match;

// Rules of the acts that nothing asks for.
public sealed partial class GameAct
{
    /// <summary>Acts know no mode that goes without them.</summary>
    public static bool IsEnabledMode(GameManager gameMgr, GameMode mode, GameSubMode subMode) => true;

    // --- The computer leaves its fielders and runners where they are

    public static float GetDefenderChangePercentage(GameManager gameMgr, out int maxCount) => maxCount = 0;
    public static Player? GetDefenderChange(GameManager gameMgr, out Player? outPlayer) => outPlayer = null;
    public static float GetRunnerChangePercentage(GameManager gameMgr) => 0;
    public static Player? GetRunnerChange(GameManager gameMgr, out Player? outPlayer) => outPlayer = null;
}

/// <summary>Lines of the log about an act. Beside the acts, which mean the log itself when they write <c>Log</c>.</summary>
public static class GameActLog
{
    public static void Log(this GameAct act, string category, string format, params ReadOnlySpan<object?> args) =>
        Vell.Log.Output("[INGAME][ACT]" + category, format, args);

    public static void ChangeLog(this GameAct act, string category, string format, params ReadOnlySpan<object?> args) =>
        Vell.Log.Output("[INGAME][CHANGE]" + category, format, args);
}
