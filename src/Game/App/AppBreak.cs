namespace Ballclub;

/// <summary>Why the game can't go on. This decides which notice the fatal-stop scene shows.</summary>
public enum BreakType
{
    Break_None,
    Break_NetworkConnectError,
    Break_LoginOverlap,
    Break_NetworkDelay,
    Break_Maintenance,
    Break_VersionUpdate,
    Break_BlockUser,
    Break_AppError,
}

/// <summary>
/// Stops the game for good, from anywhere: keeps the reason and opens the fatal-stop scene, whose buttons start the game
/// again.
/// </summary>
public static class AppBreak
{
    public static BreakType bt { get; private set; }

    /// <summary>Details from the publisher: a text, the address of a page, the time of a maintenance.</summary>
    public static AppStatus appStatus { get; private set; } = new();

    public static void Break(BreakType b, AppStatus? s = null)
    {
        bt = b;
        appStatus = s ?? new AppStatus();
        // Messages that still arrive, or the report that the connection was closed, would replace the notice before it is read.
        for (var server = SERVER_TYPE.GSERVER; server < SERVER_TYPE.SERVER_MAX; server++)
        {
            NetworkManager.Inst.ResetQ(server);
            NetworkManager.Inst.Disconnect(server);
        }
        AppScene.Load(SceneType.BreakScene, force: true);
    }
}
