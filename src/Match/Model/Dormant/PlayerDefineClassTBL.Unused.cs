namespace Ballclub;

/// <summary>The game doesn't load this table, so it is always empty.</summary>
public sealed class PlayerDefineClassTBL : KeyedTable<PlayerDefineClassTBL, PlayerDefineClassData>
{
    PlayerDefineClassTBL() { }

    protected override string KeyWord => "TID";

    public static List<PlayerDefineClassData> GetClassList() => [.. Inst.dicData.Values];
}

/// <summary>The game doesn't load this table, so it is always empty.</summary>
public sealed class PlayerDefineGroupTBL : KeyedTable<PlayerDefineGroupTBL, PlayerDefineGroupData>
{
    PlayerDefineGroupTBL() { }
}

public sealed partial class PlayerDefineEnchantTBL
{
    public static PlayerDefineEnchantData? GetData(int enchant)
    {
        var data = Inst.lstData.Find(row => row.Equals(enchant));
        if (data == null) TableManager.Missing(Inst, "level", enchant);
        return data;
    }
}

public sealed partial class PlayerDefineLevelTBL
{
    public static PlayerDefineLevelData? GetData(int level)
    {
        var data = Inst.lstData.Find(row => row.Equals(level));
        if (data == null) TableManager.Missing(Inst, "level", level);
        return data;
    }
}
