namespace Ballclub;

/// <summary>What a card is worth as material.</summary>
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

/// <summary>The word for a chance.</summary>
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

/// <summary>What comes of a combine whose cards are all of one kind; kind 0 with count 0 is any other mix.</summary>
public sealed class CombinePlayerKindBuffData : IRow
{
    [Valid("0..4", Each = true), Unique(nameof(needCount))] public int cardKind;
    public int needCount;
    [RefersTo<CombinePlayerRewardData>] public int rewardGroupID;
    /// <summary>Cards that may come on top.</summary>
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

/// <summary>The chance for a kind of card, by what the materials are worth together.</summary>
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

/// <summary>A level of the combine track and its reward.</summary>
public sealed partial class CombineRewardLevelData : IRow, ILevelStep
{
    [CountsUp(1)] public int level;
    /// <summary>Experience to the next level; 0 at the top.</summary>
    [Valid("0.."), Rises(ButLast = true), OnlyLast(0)] public int needNextExp;
    /// <summary>Reward points that claim this level's reward.</summary>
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

/// <summary>What is left of the gear of cards that are worth so many points together. Only the servers know it.</summary>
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
