namespace Ballclub;

/// <summary>The games of a round.</summary>
public sealed class RoundRecord
{
    public List<Season.MatchRecord> lstTeamRecord { get; } = [];
    public int round { get; set; }
    /// <summary>The user's team in this round.</summary>
    public int myTeamID { get; set; }

    public void Reset() => lstTeamRecord.Clear();
    public Season.MatchRecord? FindRecord(int matchNo) => lstTeamRecord.Find(match => match.matchNo == matchNo);

    /// <summary>If the game exists already, nothing changes.</summary>
    public void SetRecord(Season.MatchRecord match)
    {
        if (FindRecord(match.matchNo) == null) lstTeamRecord.Add(match);
    }

    /// <summary>
    /// Puts the user's game first, then sorts by number. The number also decides between two of the user's games, because a
    /// sort needs a clear order.
    /// </summary>
    public int CompareByRecordList(Season.MatchRecord left, Season.MatchRecord right) =>
        right.IsMyTeamMatch(myTeamID).CompareTo(left.IsMyTeamMatch(myTeamID)) is var order and not 0 ? order : left.matchNo.CompareTo(right.matchNo);
}
