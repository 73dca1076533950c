namespace Ballclub;

/// <summary>How many points a card is worth when it is combined.</summary>
public sealed class CombineDefinePointData : IRow
{
    [Unique(nameof(enchant), nameof(cardLevel))] public int cardKind;
    public int enchant;
    public int cardLevel;
    [Valid("1..")] public int point;

    public void Read(ref Cells cells)
    {
        cardKind = cells.Int();
        enchant = cells.Int();
        cardLevel = cells.Int();
        point = cells.Int();
    }
}

/// <summary>The text that describes a probability.</summary>
public sealed class CombineDefineStringData : IRow
{
    [Band(nameof(maxProbability), 0, 10000)] public int minProbability;
    public int maxProbability;
    [TextId] public int stringID;

    public void Read(ref Cells cells)
    {
        minProbability = cells.Int();
        maxProbability = cells.Int();
        stringID = cells.Int();
    }

    public bool IsContain(int probability) => minProbability <= probability && probability <= maxProbability;
}

/// <summary>The result of combining cards of the same kind. Kind 0 with count 0 is for all other mixes.</summary>
public sealed class CombinePlayerKindBuffData : IRow
{
    [Valid("0..4", Each = true), Unique(nameof(needCount))] public int cardKind;
    public int needCount;
    [RefersTo<CombinePlayerRewardData>] public int rewardGroupID;
    /// <summary>How many additional cards the player may get.</summary>
    [Valid("0..3")] public int addPlayerCount;
    [TextId] public int descStringID;

    public void Read(ref Cells cells)
    {
        cardKind = cells.Int();
        needCount = cells.Int();
        rewardGroupID = cells.Int();
        addPlayerCount = cells.Int();
        descStringID = cells.Int();
    }
}

/// <summary>The chance for a kind of card, by the total points of the combined cards.</summary>
public sealed class CombinePlayerRewardData : IRow
{
    [Unique(nameof(pointGroupID), "cardKind")] public int groupID;
    [RefersTo<CombinePointGroupData>] public int pointGroupID;
    public Combine.ProbabilityUnit probabilityUnit = new(0, 0);

    public void Read(ref Cells cells)
    {
        groupID = cells.Int();
        pointGroupID = cells.Int();
        probabilityUnit = new Combine.ProbabilityUnit(cells.Int(), cells.Int());
    }
}

/// <summary>A span of points.</summary>
public sealed class CombinePointGroupData : IRow
{
    [Unique] public int groupID;
    [Band(nameof(maxPoint), 0)] public int minPoint;
    public int maxPoint;

    public void Read(ref Cells cells)
    {
        groupID = cells.Int();
        minPoint = cells.Int();
        maxPoint = cells.Int();
    }

    public bool IsContain(int point) => minPoint <= point && point <= maxPoint;
}

/// <summary>A combine level and its reward.</summary>
public sealed partial class CombineRewardLevelData : IRow, ILevelStep
{
    [CountsUp(1)] public int level;
    /// <summary>The experience needed for the next level; 0 for the last one.</summary>
    [Valid("0.."), Rises(ButLast = true), OnlyLast(0)] public int needNextExp;
    /// <summary>The points for which the player can take this level's reward.</summary>
    [Valid("1.."), Rises(OrStays = true)] public int needRewardExp;
    [RefersTo<ItemData>] public int rewardItemID;
    [Valid("1..")] public int rewardItemCount;

    public long Need => needNextExp;

    public void Read(ref Cells cells)
    {
        level = cells.Int();
        needNextExp = cells.Int();
        needRewardExp = cells.Int();
        rewardItemID = cells.Int();
        rewardItemCount = cells.Int();
    }
}

/// <summary>What remains of the equipment of the combined cards, by their total points. Only the servers have this table.</summary>
public sealed class CombineItemData : IRow
{
    [RefersTo<CombinePointGroupData>, EachOf<CombinePointGroupData>] public int pointGroupID;
    [Unique(nameof(pointGroupID)), RefersTo<ItemData>] public int itemID;
    [Valid("1..")] public int itemCount;

    public void Read(ref Cells cells)
    {
        pointGroupID = cells.Int();
        itemID = cells.Int();
        itemCount = cells.Int();
    }
}
