namespace Ballclub;

/// <summary>All data tables, registered and loaded at once.</summary>
public static class AppTables
{
    public static bool isValid => TableManager.Inst.isValid;

    /// <summary>A fault in the data is thrown: it names the table, the line and the cell.</summary>
    public static bool Initialize()
    {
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
        return TableManager.Inst.Initialize();
    }

    public static void Destroy() => TableManager.Inst.Destroy();
}
