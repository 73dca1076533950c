namespace Ballclub;

/// <summary>A node of the team's upgrade tree, whose screen has a place for each.</summary>
[Rows(57)]
public sealed partial class TeamUpgradeData : IKeyedRow, IRating
{
    /// <summary>200 plus the type, then a number.</summary>
    [Unique, Needs("201000")] public int tID;
    [NumberOf<TeamUpgradeType>, Valid("1..12 14..24", Each = true)] public int type;
    [NumberOf<TeamUpgrade.OperatorType>, Valid("220001..220003"), TextId] public int operatorString;
    /// <summary>What it adds to its type's sum.</summary>
    [Valid("1..5000")] public int value;
    [TextId] public int name;
    [TextId] public int desc;
    [Asset("SpriteAtlas/TeamUpgradeIcon")] public string iconName = "";
    /// <summary>Money for finishing at once; never the kind that starts it, requests tell the two apart by it.</summary>
    [Valid("0 1")] public int ImmediateCostType;
    [Valid("0..3000")] public int ImmediateCostValue;
    [Valid("0 1")] public int upgradeCostType;
    [Valid("0..300000")] public int upgradeCostValue;
    /// <summary>Seconds.</summary>
    [Valid("60..604800")] public int upgradeTime;
    /// <summary>The node before it.</summary>
    [RefersTo<TeamUpgradeData>(Or = "0")] public int prevUID;
    [Valid("0..300")] public int rating;

    public int Key => tID;

    public void Read(ref Cells cells)
    {
        tID = cells.Int();
        type = cells.Int();
        operatorString = cells.Int();
        value = cells.Int();
        name = cells.Int();
        desc = cells.Int();
        iconName = cells.Text();
        ImmediateCostType = cells.Int();
        ImmediateCostValue = cells.Int();
        upgradeCostType = cells.Int();
        upgradeCostValue = cells.Int();
        upgradeTime = cells.Int();
        prevUID = cells.Int();
        rating = cells.Int();
    }

    /// <summary>Seconds and price after what upgrades take off. Here the time is rounded down, that of a buff up.</summary>
    public int RemainTimeAfter(float reducePercent) => Reduction.Down(upgradeTime, reducePercent);
    public int CompleteCostAfter(float reducePercent) => Reduction.Up(ImmediateCostValue, reducePercent);

    public int GetRating() => rating;
}
