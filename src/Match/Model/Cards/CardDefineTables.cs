namespace Ballclub;

/// <summary>The properties and the look of each kind of card.</summary>
public sealed class PlayerDefineKindTBL : ListTable<PlayerDefineKindTBL, PlayerDefineKindData>
{
    PlayerDefineKindTBL() { }

    // PERF: this is called several times for every card in a list. A predicate would allocate memory.
    public static PlayerDefineKindData? GetData(int kind)
    {
        foreach (var row in Inst.lstData)
            if ((int)row.kind == kind) return row;
        return null;
    }

    public static string GetCardPrefabName(int kind) => GetData(kind)?.prefabName ?? "";
    public static string GetBackCardPrefabName(int kind) => GetData(kind)?.backPrefabName ?? "";
    public static string GetTendencyBGName(int kind) => GetData(kind)?.tendencyBG ?? "";
    public static ItemFX_Type GetFXType(int kind) => GetData(kind)?.fxType ?? ItemFX_Type.Normal;
}

public sealed class PlayerDefineEmblemTBL : ListTable<PlayerDefineEmblemTBL, PlayerDefineEmblemData>
{
    PlayerDefineEmblemTBL() { }

    public static PlayerDefineEmblemData? GetData(int typeID)
    {
        foreach (var row in Inst.lstData)
            if (row.tID == typeID) return row;
        return null;
    }
}

public sealed partial class PlayerDefineEnchantTBL : ListTable<PlayerDefineEnchantTBL, PlayerDefineEnchantData>
{
    PlayerDefineEnchantTBL() { }
}

public sealed partial class PlayerDefineLevelTBL : ListTable<PlayerDefineLevelTBL, PlayerDefineLevelData>
{
    PlayerDefineLevelTBL() { }
}

/// <summary>How much a point of each stat adds to the rating.</summary>
public sealed class PlayerDefineRatingTBL : ListTable<PlayerDefineRatingTBL, PlayerDefineRatingData>
{
    // PERF: a card's rating needs this for every bonus on its equipment, and sorting by rating needs it for thousands of cards.
    readonly PlayerDefineRatingData?[] byStat = new PlayerDefineRatingData?[(int)PlayerDetailStat.Max];

    PlayerDefineRatingTBL() { }

    protected override void Add(PlayerDefineRatingData row)
    {
        base.Add(row);
        if ((uint)row.addStatType < (uint)byStat.Length) byStat[row.addStatType] ??= row;
    }

    public override void Destroy()
    {
        base.Destroy();
        Array.Clear(byStat);
    }

    public static PlayerDefineRatingData? GetData(PlayerDetailStat addStatType)
    {
        var data = (uint)addStatType < (uint)Inst.byStat.Length ? Inst.byStat[(int)addStatType] : null;
        if (data == null) TableManager.Missing(Inst, "addStatType", addStatType);
        return data;
    }
}

public sealed class PlayerDefineOverallValueTBL : KeyedTable<PlayerDefineOverallValueTBL, PlayerDefineOverallValueData>
{
    PlayerDefineOverallValueTBL() { }

    protected override string KeyWord => "id";
}
