namespace Ballclub;

public sealed partial class MissionBase
{
    /// <summary>Changes the reward for everybody with this mission, because it is stored in the table's row.</summary>
    public void AddMoneyValue(int value) => missionData?.AddMoneyValue(value);

    public void AddCount(int n)
    {
        if (n > 0) SetCount(currCount + n);
    }
}
