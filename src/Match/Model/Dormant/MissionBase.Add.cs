namespace Ballclub;

public sealed partial class MissionBase
{
    /// <summary>The same for all who have this mission: the reward stands in the table's row.</summary>
    public void AddMoneyValue(int value) => missionData?.AddMoneyValue(value);

    public void AddCount(int n)
    {
        if (n > 0) SetCount(currCount + n);
    }
}
