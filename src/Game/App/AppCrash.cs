using System.Text;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// Handles exceptions after which the game can't go on: logs the first one, writes it to the error log, freezes the game and
/// tells the player. He can only start again.
/// </summary>
public static partial class AppCrash
{
    const int FramesShown = 6;

    /// <summary>
    /// Not empty once a crash has been reported. An exception that is thrown again in every frame is reported only once.
    /// </summary>
    static string prevCrash = "";

    public static void CrashProcess(Exception? exception)
    {
        if (exception == null || prevCrash.Length > 0) return;
        prevCrash = exception.GetType().Name;
        Report(ErrorLogBuild(exception));
        StopGame();
        // Only its answer starts the game again.
        if (MessageBoxUI.Open(MsgType.Ok, static _ => RestartGame(MsgID.Ok), TextId.TheGameHasStopped) is { } notice) notice.isLasting = true;
    }

    /// <summary>Logs an exception and adds it to the error log. The player must be told of it even if the disk is full.</summary>
    public static void Report(string text)
    {
        Log.Error(text);
        try { GameGlobal.LogFile(text); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Error(e.Message); }
    }

    /// <summary>The whole stack trace in brackets, then a short form of its first frames: the method and its file.</summary>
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

    /// <summary>Lets crashes be reported again. Unless the player cancelled, the game goes back to the sign-in.</summary>
    public static void RestartGame(MsgID selMsgID)
    {
        prevCrash = "";
        if (selMsgID == MsgID.Cancel) return;
        // A match from the command line has no sign-in before it.
        if (LocalMatch.wanted is { } match) match.Open();
        else AppScene.Load(SceneType.LoginScene, force: true);
    }

    public static void StopGame() => Time.Scale = 0;
}
