/*
 * Adds lookups to the season's tables for seeds, series length and trophies, and tells whether
 * there is any award data.
 */
using Ballclub.Season;

namespace Ballclub;

public sealed partial class PostSeasonSeedTBL
{
    public static PostSeasonSeedData? GetData(SeriesType type, int teamRank) => Inst.lstData.Find(row => row.type == type && row.teamRank == teamRank);
}

public sealed partial class PostSeasonScheduleTBL
{
    /// <summary>
    /// DefaultIfEmpty makes this 0 for a series without rows, where Max alone would throw.
    /// </summary>
    public static int GetMaxRound(SeriesType _type) => Inst.lstData.Where(row => row.type == _type).Select(static row => row.matchNo).DefaultIfEmpty().Max();
}

public sealed partial class SeasonTrophyRewardTBL
{
    public static List<SeasonTrophyReward>? GetTrophyRewardListData(int difficult) => Find(difficult);
}

public sealed partial class SeasonAwardInfo
{
    public bool isValid => dicData.Count > 0;
}
