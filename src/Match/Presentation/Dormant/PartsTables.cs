/*
 * Looks up what is needed to dress a player: materials, rules for paths, items, resources for
 * cards and the names of shader properties. Grouped tables give several rows for one number, keyed
 * tables give one. KeyOf chooses the number under which a grouped row is stored, and the static
 * methods read through the shared Inst.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The materials of each part, in the order of the file.</summary>
public sealed class PartsMaterialTBL : GroupedTable<PartsMaterialTBL, PartsMaterialData>
{
    PartsMaterialTBL() { }
    protected override string KeyWord => "partsmaterial";
    protected override int KeyOf(PartsMaterialData row) => row.TID;
    /// <summary>
    /// Shares the version check of the shader properties, so a new ShaderProperty.Version affects
    /// the file of this table too.
    /// </summary>
    protected override bool Begin(TableReader reader) => ShaderPropertyTBL.IsReadable(reader);

    public static bool GetData(int tid, out List<PartsMaterialData>? list) => Inst.dicData.TryGetValue(tid, out list);
    /// <summary>
    /// Hands out the table's own dictionary and not a copy, so a change would show in later
    /// lookups.
    /// </summary>
    public static Dictionary<int, List<PartsMaterialData>> GetDicData() => Inst.dicData;
}

/// <summary>The rules for each kind of file. The first one that fits counts.</summary>
public sealed class PartsRescPathTBL : GroupedTable<PartsRescPathTBL, PartsRescPathData>
{
    PartsRescPathTBL() { }
    protected override string KeyWord => "RescType";
    protected override int KeyOf(PartsRescPathData row) => (int)row.rescType;

    protected override void Add(PartsRescPathData row)
    {
        // Rows without a valid path are left out here, so they can't win over a later rule that
        // fits.
        if (row.isValidPath) base.Add(row);
    }

    public static PartsRescPathData? GetData(PartsRescType rescType, partsType partsType, string itemName)
    {
        // A kind of file without rules gives null before the error below. That error is for a kind
        // that has rules, none of which fits.
        if (Find((int)rescType) is not { } rules) return null;
        // The order of the rows decides, so a narrow rule must stand before a broad one that would
        // fit as well.
        var rule = rules.Find(rule => rule.IsFor(partsType, itemName));
        if (rule == null) Log.Error($"[TBL] {Inst} : RescPath find failed! : {rescType}, {partsType}, {itemName}");
        return rule;
    }
}

public sealed class DefinePartsItemTBL : KeyedTable<DefinePartsItemTBL, DefinePartsItemData>
{
    DefinePartsItemTBL() { }
    /// <summary>
    /// The spelling differs from the name of the class. Change it only together with the name of
    /// the file.
    /// </summary>
    protected override string FileName => "DefinePatsItem";
    protected override string Name => "DefinePatsItemTBL";

    public static bool GetData(int tid, out DefinePartsItemData? data) => Inst.dicData.TryGetValue(tid, out data);
}

public sealed class PlayerDefinePartsItemTBL : KeyedTable<PlayerDefinePartsItemTBL, PartsItemData_old>
{
    PlayerDefinePartsItemTBL() { }
    protected override string KeyWord => "PartsID";
}

public sealed class PlayerCardConditionResourceTBL : KeyedTable<PlayerCardConditionResourceTBL, PlayerCardConditionResourceData>
{
    PlayerCardConditionResourceTBL() { }
    /// <summary>
    /// The space at the end is part of the keyword, so trimming it would change the text.
    /// </summary>
    protected override string KeyWord => "cardKindTID ";
}

public sealed class ShaderCodePropertyTBL : Table<ShaderCodePropertyTBL, ShaderCodePropertyData>
{
    readonly Dictionary<shaderProperty, string[]> hashProperty = [];

    ShaderCodePropertyTBL() { }
    /// <summary>All lines together describe one shader.</summary>
    protected override int Count => 1;
    /// <summary>
    /// Each kind may come only once, because Dictionary.Add throws on a second line with the same
    /// kind.
    /// </summary>
    protected override void Add(ShaderCodePropertyData row) => hashProperty.Add(row.kind, row.names);
    public override void Destroy() => hashProperty.Clear();

    public static int GetPropertyCount(shaderProperty kind) => Inst.hashProperty.GetValueOrDefault(kind)?.Length ?? 0;
    /// <summary>
    /// An unknown kind or an index outside the names gives an empty text. With 3 names, 0 to 2 find
    /// a name, while -1 and 3 don't.
    /// </summary>
    public static string GetPropertyName(shaderProperty kind, int index) => Inst.hashProperty.GetValueOrDefault(kind)?.ElementAtOrDefault(index) ?? "";
}
