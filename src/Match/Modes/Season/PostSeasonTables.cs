/*
 * Gives static access to the rows of three post-season tables through their shared instances:
 * seeds, schedule, and the rules that send a pairing's winner to its next place.
 */
using Ballclub.Season;

namespace Ballclub;

public sealed partial class PostSeasonSeedTBL : ListTable<PostSeasonSeedTBL, PostSeasonSeedData>
{
    PostSeasonSeedTBL() { }

    public static List<PostSeasonSeedData> GetList() => Inst.lstData;
}

public sealed partial class PostSeasonScheduleTBL : ListTable<PostSeasonScheduleTBL, PostSeasonScheduleData>
{
    PostSeasonScheduleTBL() { }

    public static List<PostSeasonScheduleData> GetListData() => Inst.lstData;

    public static PostSeasonScheduleData? GetData(SeriesType _seriesType, int _matchNo) => PostSeasonScheduleData.Find(Inst.lstData, _seriesType, _matchNo);
}

public sealed class PostSeasonRuleTBL : ListTable<PostSeasonRuleTBL, PostSeasonRuleData>
{
    PostSeasonRuleTBL() { }

    public static List<PostSeasonRuleData> GetList() => Inst.lstData;
    /// <summary>
    /// Takes the first row that matches both series and seed number. Null means no rule matches,
    /// and SeasonManager.FindNextSeedTeam then returns null, too.
    /// </summary>
    public static PostSeasonRuleData? GetData(SeriesType type, int _seedNo) => Inst.lstData.Find(row => row.seriesType == type && row.seedNo == _seedNo);
}
