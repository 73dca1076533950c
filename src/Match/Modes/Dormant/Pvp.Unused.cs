/*
 * Finds rankers and possible matches by uID, with null if there is none, and a ranker's team
 * through his club.
 */
namespace Ballclub.Pvp;

public sealed partial class SetInfo
{
    public int pvpSeasonNo => 0;
}

public sealed partial class Ranker
{
    public int teamTID => TeamGroupTBL.GetData(teamGroupID)?.teamTID ?? 0;
}

public sealed partial class RankingList
{
    public Ranker? FindRanker(int uID) => lstRanker.Find(ranker => ranker.uID == uID);
}

public sealed partial class MatchingList
{
    /// <summary>
    /// A match without a ranker is passed over, since null equals no number.
    /// </summary>
    public MatchData? FindData(int uID) => lstMatch.Find(match => match.ranker?.uID == uID);
}

public static partial class Utility
{
    /// <summary>True if at least one ticket is left.</summary>
    public static bool IsFullTicket(int count) => count > 0;
}
