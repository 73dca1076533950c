namespace Ballclub;

/// <summary>Why the game can't go on. The fatal-stop scene picks its notice by it.</summary>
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

/// <summary>The fatal stop, from anywhere: notes the reason and leaves for the fatal-stop scene, whose buttons start over.</summary>
public static class AppBreak
{
    public static BreakType bt { get; private set; }

    /// <summary>What the publisher says about it: a text, a page, a maintenance window.</summary>
    public static AppStatus appStatus { get; private set; } = new();

    public static void Break(BreakType b, AppStatus? s = null)
    {
        bt = b;
        appStatus = s ?? new AppStatus();
        // What the lines still bring, their own end for one, would lead away from the notice before it is read.
        for (var server = SERVER_TYPE.GSERVER; server < SERVER_TYPE.SERVER_MAX; server++)
        {
            NetworkManager.Inst.ResetQ(server);
            NetworkManager.Inst.Disconnect(server);
        }
        AppScene.Load(SceneType.BreakScene, force: true);
    }
}
