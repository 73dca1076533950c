namespace Ballclub;

/// <summary>All data tables, registered and loaded at once.</summary>
public static class AppTables
{
    public static bool isValid => TableManager.Inst.isValid;

    /// <summary>A fault in the data is thrown: it names the table, the line and the cell.</summary>
    public static bool Initialize()
    {
        Register();
        return TableManager.Inst.Initialize();
    }

    /// <summary>Without loading, for tools that read the files themselves. Once is enough.</summary>
    public static void Register()
    {
        if (isValid) return;
        TableRegister.OnMatchTBLs();
        TableRegister.OnCommonTBLs();
        TableRegister.OnAccountTBLs();
        TableRegister.OnTeamManagementTBLs();
        TableRegister.OnTeamBuffTBLs();
        TableRegister.OnItemTBLs();
        TableRegister.OnShopTBLs();
        TableRegister.OnPlayerTBLs();
        TableRegister.OnAiPlayerTBLs();
        TableRegister.OnMainMenuTBLs();
        TableRegister.OnSeasonTBLs();
        TableRegister.OnCampaignTBLs();
        TableRegister.OnPvpMatchTBLs();
        TableManager.Inst.Register(PlaySettingDefineTBL.Inst);
        TableManager.Inst.Register(PlaySettingTypeTBL.Inst);
        TableManager.Inst.Register(AIPlayerChangeInduceTBL.Inst);
    }

    public static void Destroy() => TableManager.Inst.Destroy();
}
