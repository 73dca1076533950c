namespace Ballclub.Combine;

public enum FilterType { None, CardKind, Team, Position, PointAscend }

/// <summary>How many cards can still be added. Both windows for combining cards use this.</summary>
public sealed class SetInfo
{
    public int remainCount { get; private set; }
    public int selectCount { get; private set; }
    /// <summary>How many cards can be selected in the window that is open.</summary>
    public int maxCount { get; private set; }
    /// <summary>The cards that have already been added.</summary>
    public List<PlayerBase> lstFixed { get; set; } = [];
    public List<PlayerBase> lstSelected { get; } = [];

    public int userSlotCount => Math.Min(UserInfo.Inst.combineSlotCount, CombineRules.Places);

    public void Init()
    {
        lstFixed = [];
        lstSelected.Clear();
        Refresh(0);
    }

    public void Revert() => Refresh(lstFixed.Count);

    public void Refresh(int fixedCount)
    {
        selectCount = 0;
        maxCount = remainCount = userSlotCount - fixedCount;
    }

    public bool IsSelected(PlayerBase card) => lstSelected.Exists(one => one.uniqueID == card.uniqueID);

    /// <summary>Selects a card, or removes it from the selection. Returns false if no more cards fit.</summary>
    public bool Toggle(PlayerBase card)
    {
        if (lstSelected.RemoveAll(one => one.uniqueID == card.uniqueID) > 0)
        {
            selectCount--;
            AddRemainCount();
            return true;
        }
        if (remainCount == 0) return false;
        selectCount++;
        SubRemainCount();
        lstSelected.Add(card);
        return true;
    }

    public void AddRemainCount() => remainCount = Math.Min(remainCount + 1, userSlotCount);
    public void SubRemainCount() => remainCount = Math.Max(remainCount - 1, 0);
}

/// <summary>The filters and the order of the list. The first entry of every filter switches it off.</summary>
public sealed class TermsInfo
{
    public const int All = -1;

    public List<int> lstCardKind { get; } = Distinct(static card => card.cardKind);
    public List<int> lstTeamGroupTID { get; } = Distinct(static card => card.teamGroupTID);
    public List<int> lstPosition { get; } = [All, 0, 1];
    public List<int> lstPointAscend { get; } = [All, 0, 1];

    public int cardKind { get; private set; } = All;
    public int teamGroupTID { get; private set; } = All;
    /// <summary>0 for pitchers, 1 for everybody else.</summary>
    public int position { get; private set; } = All;
    /// <summary>0 starts with the fewest points, 1 with the most.</summary>
    public int pointAscend { get; private set; } = All;

    static List<int> Distinct(Func<PlayerData, int> of) => [All, .. PlayerTBL.GetPlayerDataList().Values.Select(of).Distinct().Order()];

    public List<int> Values(FilterType type) => type switch
    {
        FilterType.CardKind => lstCardKind,
        FilterType.Team => lstTeamGroupTID,
        FilterType.Position => lstPosition,
        _ => lstPointAscend,
    };

    public void Set(FilterType type, int value)
    {
        switch (type)
        {
            case FilterType.CardKind: cardKind = value; break;
            case FilterType.Team: teamGroupTID = value; break;
            case FilterType.Position: position = value; break;
            case FilterType.PointAscend: pointAscend = value; break;
        }
    }

    public void Clear() => cardKind = teamGroupTID = position = pointAscend = All;

    public List<PlayerBase> FilterList(List<PlayerBase> cards)
    {
        var wanted = cards.Where(Accepts);
        return [.. pointAscend switch
        {
            0 => wanted.OrderBy(PlayerCombineBoxUI.GetCombinePoint),
            1 => wanted.OrderByDescending(PlayerCombineBoxUI.GetCombinePoint),
            _ => wanted,
        }];
    }

    bool Accepts(PlayerBase card) =>
        (cardKind == All || card.cardKind == cardKind) && (teamGroupTID == All || card.teamGroupTID == teamGroupTID) && (position == All || card.isPitcher == (position == 0));
}

/// <summary>The result of a combination: the new card first, then other items, and points towards the next reward.</summary>
public sealed class CombineResultInfo(int rewardPoint)
{
    public int rewardPoint { get; } = rewardPoint;
    public List<PackageContentInfo> lstRecvInfo { get; } = [];

    public void Add(PackageContentInfo content)
    {
        if (lstRecvInfo.Find(line => line.contentID == content.contentID) is { } same) same.AddCount(content.contentCount);
        else lstRecvInfo.Add(content);
    }
}
