namespace Ballclub;

/// <summary>The data of the game, loaded when the player comes in and dropped when he leaves.</summary>
public static class AppData
{
    const int CardInvenCount = 100;

    public static bool isValid { get; private set; }

    /// <summary>A fault in a table is thrown; it names the table and the place.</summary>
    public static bool Initialize()
    {
        AppTables.Initialize();
        Begin();
        return true;
    }

    /// <summary>All of it as for a new player, with the tables that are there.</summary>
    public static void Begin()
    {
        AppSound.Initialize(AppMaster.appMgr.Object);
        ColorRegister.Initialize();
        ConditionTimer.Inst.Initialize();
        EventTimer.Inst.Initialize();
        // The account's side: later ones read what earlier ones and the tables hold.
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

    /// <summary>The singletons that had it are gone; the tables stay.</summary>
    public static void Forget() => isValid = false;

    public static void Destroy()
    {
        Forget();
        // The last screens go after the tables, and each would open the popup that waits behind it.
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

    /// <summary>Each frame, from the application's own object.</summary>
    public static void Update()
    {
        ConditionTimer.Inst.OnUpdate();
        EventTimer.Inst.OnUpdate();
    }
}
