namespace Ballclub;

/// <summary>A level of the account: the experience needed to complete it, and its reward.</summary>
[Rows(50)]
public sealed class TeamLevelData : IKeyedRow, ILevelStep
{
    [CountsUp(1)] public int level;
    /// <summary>Experience that completes the level.</summary>
    [Valid("0.."), OnlyLast(0)] public long needExp;
    public int rating;
    /// <summary>The experience needed to complete this level and all before it. It is calculated while the table is read.</summary>
    public long totalExp;
    public readonly List<ItemUnit> lstRewards = [];

    public int Key => level;
    public long Need => needExp;

    public void Read(ref Cells cells)
    {
        level = cells.Int();
        needExp = cells.Long();
        rating = cells.Int();
        for (int i = 0; i < 5; i++) AddReward(cells.Int(), cells.Int());
    }

    public void AddReward(int itemID, int itemCount) => AddReward(new ItemUnit(itemID, itemCount));

    public void AddReward(ItemUnit unit)
    {
        if (unit.isValid) lstRewards.Add(unit);
    }
}
