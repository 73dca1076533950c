namespace Ballclub;

/// <summary>A node of the team's upgrade tree. The screen has a place for each of them.</summary>
[Rows(57)]
public sealed partial class TeamUpgradeData : IKeyedRow, IRating
{
    /// <summary>200 plus the type, then a number.</summary>
    [Unique, Needs("201000")] public int tID;
    [NumberOf<TeamUpgradeType>, Valid("1..12 14..24", Each = true)] public int type;
    [NumberOf<TeamUpgrade.OperatorType>, Valid("220001..220003"), TextId] public int operatorString;
    /// <summary>What the upgrade adds to the total of its type.</summary>
    [Valid("1..5000")] public int value;
    [TextId] public int name;
    [TextId] public int desc;
    [Asset("SpriteAtlas/TeamUpgradeIcon")] public string iconName = "";
    /// <summary>
    /// The kind of money for finishing at once. It must differ from the one for a normal start, as requests only say
    /// which money the player pays with.
    /// </summary>
    [Valid("0 1")] public int ImmediateCostType;
    [Valid("0..3000")] public int ImmediateCostValue;
    [Valid("0 1")] public int upgradeCostType;
    [Valid("0..300000")] public int upgradeCostValue;
    /// <summary>Seconds.</summary>
    [Valid("60..604800")] public int upgradeTime;
    /// <summary>The node that must be complete before this one.</summary>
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

    /// <summary>
    /// The duration and the price after the reduction by upgrades. This duration is rounded down; that of a buff is rounded up.
    /// </summary>
    public int RemainTimeAfter(float reducePercent) => Reduction.Down(upgradeTime, reducePercent);
    public int CompleteCostAfter(float reducePercent) => Reduction.Up(ImmediateCostValue, reducePercent);

    public int GetRating() => rating;
}
