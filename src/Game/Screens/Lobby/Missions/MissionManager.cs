namespace Ballclub;

/// <summary>The account's missions.</summary>
public sealed class MissionManager : Singleton<MissionManager>
{
    MissionManager() { }

    /// <summary>Raises the money of every mission of a tab by so many percent.</summary>
    public void AddMoneyValue(Mission.MissionTab tab, int value)
    {
        foreach (var row in MissionTBL.GetDataList())
            if (row.missionTab == (int)tab) row.AddMoneyValue(value);
    }
}
