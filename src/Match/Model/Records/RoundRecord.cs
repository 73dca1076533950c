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

    /// <summary>A game that is there already stays.</summary>
    public void SetRecord(Season.MatchRecord match)
    {
        if (FindRecord(match.matchNo) == null) lstTeamRecord.Add(match);
    }

    /// <summary>The user's game first, then by number, also between two of the user's: a sort needs one clear order.</summary>
    public int CompareByRecordList(Season.MatchRecord left, Season.MatchRecord right) =>
        right.IsMyTeamMatch(myTeamID).CompareTo(left.IsMyTeamMatch(myTeamID)) is var order and not 0 ? order : left.matchNo.CompareTo(right.matchNo);
}
