namespace Ballclub;

/// <summary>
/// The data of the game: tables, and everything about the account. It is loaded at the sign-in and dropped at the
/// sign-out.
/// </summary>
public static class AppData
{
    const int CardInvenCount = 100;

    public static bool isValid { get; private set; }

    /// <summary>Throws if a table is faulty. The message names the table and the place.</summary>
    public static bool Initialize()
    {
        AppTables.Initialize();
        Begin();
        return true;
    }

    /// <summary>Resets all data about the account, using the tables that are already loaded.</summary>
    public static void Begin()
    {
        AppSound.Initialize(AppMaster.appMgr.Object);
        ColorRegister.Initialize();
        ConditionTimer.Inst.Initialize();
        EventTimer.Inst.Initialize();
        // The order matters: some of these read the tables and what an earlier one has loaded.
        UserInfo.Initialize();
        UserTeamManager.Inst.Initialize();
        ItemManager.Inst.Initialize();
        MissionManager.Inst.Initialize();
        MailManager.Inst.Initialize();
        AchievementManager.Inst.Initialize();
        EventManager.Inst.Initialize();
        ShopManager.Inst.Initialize();
        RecordManager.Inst.Initialize();
        GameNotiManager.Inst.Initialize();
        EventActionManager.Inst.Initialize(AppMaster.appMgr);
        TeamUniformManager.Inst.Initialize();
        TeamUpgradeManager.Inst.Initialize();
        TeamBuffManager.Inst.Initialize();
        ProductManager.Inst.Initialize();
        SeasonManager.Inst.Initialize();
        PvpMatchManager.Inst.Initialize();
        StuffManager.Inst.Initialize();
        CampaignManager.Inst.Initialize();
        CardManager.Inst.Initialize(CardInvenCount);
        NoticeManager.Inst.Initialize();
        isValid = true;
    }

    /// <summary>Marks the data as missing, for a new host: the singletons that held it no longer exist. The tables stay loaded.</summary>
    public static void Forget() => isValid = false;

    public static void Destroy()
    {
        Forget();
        // Clear these first: the last screens close only after the tables are gone, and each would open the next waiting popup.
        EventActionManager.Inst.Clear();
        AppTables.Destroy();
        AppMove.Clear();
        AppSound.Destroy();
        ColorRegister.Destroy();
        UserInfo.Destroy();
        UserTeamManager.Inst.Destroy();
        ItemManager.Inst.Destroy();
        MissionManager.Inst.Destroy();
        MailManager.Inst.Destroy();
        ConditionTimer.Inst.Destroy();
        EventTimer.Inst.Destroy();
        TeamUpgradeManager.Inst.Destroy();
        TeamBuffManager.Inst.Destroy();
        ProductManager.Inst.Destroy();
        SeasonManager.Inst.Destroy();
        PvpMatchManager.Inst.Destroy();
        StuffManager.Inst.Destroy();
        CampaignManager.Inst.Destroy();
        CardManager.Inst.Destroy();
        ServiceKit.Inst.Destroy();
        NoticeManager.Inst.Destroy();
    }

    /// <summary>Called in every frame by the application's own object.</summary>
    public static void Update()
    {
        ConditionTimer.Inst.OnUpdate();
        EventTimer.Inst.OnUpdate();
    }
}
