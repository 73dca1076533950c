namespace Ballclub;

/// <summary>The levels of a card kind and the experience at which each begins.</summary>
public sealed class PlayerLevelupExpList(int cardKind)
{
    public readonly int cardKind = cardKind;
    public int maxExp, maxTendencyPoint, maxLv;

    /// <summary>Begins with level 1, where every card starts.</summary>
    public readonly List<PlayerLevelupExpData> lstData = [new PlayerLevelupExpData { level = 1 }];

    public int Count => lstData.Count;
    public PlayerLevelupExpData? this[int index] => index < lstData.Count ? lstData[index] : null;

    /// <summary>Adds a level. Returns false if it is there already; then the first row stays.</summary>
    public bool Add(PlayerLevelupExpData data)
    {
        maxLv = Math.Max(maxLv, data.level);
        if (GetDataByLevel(data.level) != null) return false;
        var before = GetDataByLevel(data.level - 1);
        maxExp += data.needExp;
        data.prevExp = maxExp;
        data.tendencyPoint = data.totalTendencyPoint - maxTendencyPoint;
        maxTendencyPoint = data.totalTendencyPoint;
        lstData.Add(data);
        if (before != null) before.nextExp = data.prevExp;
        return true;
    }

    public void SortData()
    {
        lstData.Sort(PlayerLevelupExpData.CompareByLevel);
        foreach (var data in lstData) data.isMax = data.prevExp == maxExp && data.level == maxLv;
    }

    /// <summary>Returns the row of a level. For a level above the last one, returns the last.</summary>
    public PlayerLevelupExpData? GetDataByLevel(int level) => lstData.Find(data => data.level == level || data.level == maxLv);

    public PlayerLevelupExpData? GetDataByExp(int exp) =>
        lstData.Find(data => data.prevExp <= exp && exp < data.nextExp || data.level == maxLv);
}
