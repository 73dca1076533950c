namespace Ballclub;

/// <summary>All data tables, registered and loaded at once.</summary>
public static class AppTables
{
    public static bool isValid => TableManager.Inst.isValid;

    /// <summary>Throws an exception if there is a fault in the data. It names the table, the line and the cell.</summary>
    public static bool Initialize()
    {
        Register();
        return TableManager.Inst.Initialize();
    }

    /// <summary>
    /// Registers the tables without loading them, for tools that read the files themselves. Only the first call has an
    /// effect.
    /// </summary>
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
