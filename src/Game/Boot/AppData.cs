namespace Ballclub;

/// <summary>The data of the game, loaded when the player comes in and dropped when he leaves.</summary>
public static class AppData
{
    public static bool isValid { get; private set; }

    /// <summary>A fault in a table is thrown; it names the table and the place.</summary>
    public static bool Initialize()
    {
        AppTables.Initialize();
        AppSound.Initialize(AppMaster.appMgr.Object);
        ColorRegister.Initialize();
        ConditionTimer.Inst.Initialize();
        isValid = true;
        return true;
    }

    public static void Destroy()
    {
        isValid = false;
        AppTables.Destroy();
        AppMove.Clear();
        AppSound.Destroy();
        ColorRegister.Destroy();
        ConditionTimer.Inst.Destroy();
    }

    /// <summary>Each frame, from the application's own object.</summary>
    public static void Update() => ConditionTimer.Inst.OnUpdate();
}
