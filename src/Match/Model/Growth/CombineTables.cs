/*
 * Holds the tables for combining cards: the points of a card, texts for a probability, buffs for a
 * number of cards of one kind, rewards and reward levels. A total of points reaches its rewards
 * through CombinePointGroupTBL, whose rows decide which totals they contain. The points are nested
 * by kind and enchant step, and the other tables are lists that are searched row by row.
 */
namespace Ballclub;

/// <summary>How many points a card is worth when it is combined, by kind, enchant step and level.</summary>
public sealed class CombineDefinePointTBL : Table<CombineDefinePointTBL, CombineDefinePointData>
{
    public readonly Dictionary<int, Dictionary<int, List<CombineDefinePointData>>> dicData = [];

    CombineDefinePointTBL() { }

    /// <summary>
    /// Counts the kinds of cards, not the rows: 30 rows for 3 kinds give 3.
    /// </summary>
    protected override int Count => dicData.Count;

    protected override void Add(CombineDefinePointData row)
    {
        // The first row of a kind or step creates the place for it, so rows can come in any order.
        if (!dicData.TryGetValue(row.cardKind, out var steps)) dicData.Add(row.cardKind, steps = []);
        if (!steps.TryGetValue(row.enchant, out var levels)) steps.Add(row.enchant, levels = []);
        levels.Add(row);
    }

    public override void Destroy() => dicData.Clear();

    /// <summary>0 if there is no row for the card.</summary>
    public static int GetPoint(int cardKind, int enchant, int level) =>
        Inst.dicData.TryGetValue(cardKind, out var steps) && steps.TryGetValue(enchant, out var levels)
            ? levels.Find(row => row.cardLevel == level)?.point ?? 0
            : 0;

    public override string ToString() => Name;
}

public sealed class CombineDefineStringTBL : ListTable<CombineDefineStringTBL, CombineDefineStringData>
{
    CombineDefineStringTBL() { }

    /// <summary>
    /// The first row that contains the probability wins, so the order of the rows matters if ranges
    /// overlap.
    /// </summary>
    public static int GetStringID(int probability) => Inst.lstData.Find(row => row.IsContain(probability))?.stringID ?? 0;

    public override string ToString() => Name;
}

public sealed class CombinePlayerKindBuffTBL : ListTable<CombinePlayerKindBuffTBL, CombinePlayerKindBuffData>
{
    CombinePlayerKindBuffTBL() { }

    /// <summary>
    /// The count must match exactly. With rows for 3 and 5 cards, asking for 4 gives null, not the
    /// row for 3.
    /// </summary>
    public static CombinePlayerKindBuffData? GetData(int cardKind, int count) =>
        Inst.lstData.FindLast(row => row.cardKind == cardKind && row.needCount == count);

    public override string ToString() => Name;
}

public sealed class CombinePlayerRewardTBL : ListTable<CombinePlayerRewardTBL, CombinePlayerRewardData>
{
    CombinePlayerRewardTBL() { }

    /// <summary>The chances of a group of rewards, if the combined cards are worth this many points.</summary>
    public static List<CombinePlayerRewardData> GetListData(int groupID, int totalPoint) => Inst.lstData.FindAll(
        row => row.groupID == groupID && CombinePointGroupTBL.GetData(row.pointGroupID)?.IsContain(totalPoint) == true);

    public override string ToString() => Name;
}

public sealed class CombinePointGroupTBL : ListTable<CombinePointGroupTBL, CombinePointGroupData>
{
    CombinePointGroupTBL() { }

    /// <summary>
    /// A null from here makes CombinePlayerRewardTBL.GetListData leave the reward out.
    /// </summary>
    public static CombinePointGroupData? GetData(int groupID) => Inst.lstData.Find(row => row.groupID == groupID);

    public override string ToString() => Name;
}

public sealed class CombineRewardLevelTBL : ListTable<CombineRewardLevelTBL, CombineRewardLevelData>
{
    CombineRewardLevelTBL() { }

    /// <summary>The level of the last row.</summary>
    public static int maxLevel { get; private set; }

    public static new int Count => Inst.lstData.Count;

    protected override void Add(CombineRewardLevelData row)
    {
        base.Add(row);
        // Each row overwrites the value, so the highest level must come last in the table.
        maxLevel = row.level;
    }

    /// <summary>
    /// Expects the total experience. GetCurrentExp makes the same split with LevelSteps.At, so the
    /// row and the remainder belong together for the same total.
    /// </summary>
    public static CombineRewardLevelData? GetDataByExp(int exp) => LevelSteps.At(Inst.lstData, exp).Row;

    /// <summary>The experience within the current level.</summary>
    public static int GetCurrentExp(int exp) => (int)LevelSteps.At(Inst.lstData, exp).Left;

    public override string ToString() => Name;
}
