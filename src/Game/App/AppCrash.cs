using System.Text;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// Takes the exceptions that the top of the game caught: one report, one line in the error log, and the game stands
/// still. The window stays open and can be closed.
/// </summary>
public static partial class AppCrash
{
    const int FramesShown = 6;

    /// <summary>Set by the first report. A failure that comes back every frame is told once.</summary>
    static string prevCrash = "";

    public static void CrashProcess(Exception? exception)
    {
        if (exception == null || prevCrash.Length > 0) return;
        prevCrash = exception.GetType().Name;
        var report = ErrorLogBuild(exception);
        Log.Error(report);
        // The game must stop even when there is no room left for the line.
        try { GameGlobal.LogFile(report); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Error(e.Message); }
        StopGame();
    }

    /// <summary>The whole trace in brackets, then its first frames in short: method and the place in the file.</summary>
    public static string ErrorLogBuild(Exception exception)
    {
        var trace = exception.StackTrace ?? $"{exception.GetType().Name}: {exception.Message}";
        var text = new StringBuilder($"[{trace}]\n");
        foreach (var line in trace.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries).Take(FramesShown))
        {
            int arguments = line.IndexOf(" (", StringComparison.Ordinal);
            if (arguments < 0) arguments = line.IndexOf('(');
            text.Append(arguments < 0 ? line : line[..arguments]).Append($"( {line[(line.LastIndexOfAny(['\\', '/']) + 1)..]})");
        }
        return text.ToString();
    }

    public static string ErrorLogBuild(Exception exception, SceneType sceneType) => ErrorLogBuild(exception);

    /// <summary>From now on crashes are reported again; unless the player cancelled, the game starts over at the login.</summary>
    public static void RestartGame(MsgID selMsgID)
    {
        prevCrash = "";
        if (selMsgID != MsgID.Cancel) AppScene.Load(SceneType.LoginScene, force: true);
    }

    public static void StopGame() => Time.Scale = 0;
}
