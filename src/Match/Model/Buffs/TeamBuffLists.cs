/*
 * Supplies image names and text numbers for the buff screens, and comparisons for sorting buffs.
 * The CompareMulti methods compare by rating or card kind and leave ties to ThenByTID, so that
 * even an unstable sort such as List.Sort puts buffs with different IDs in a fixed order.
 */
namespace Ballclub.TeamBuff;

// Names and order of buffs in the lists on the screens.
public static partial class Utility
{
    public static string GetTeamBuffBGName(int teamID, int cardKind) => TeamBuffCardKindTBL.GetData(teamID, cardKind)?.imgName ?? "";

    public static int GetTeamBuffSortName(int sortType) => GetTeamBuffSortName((SortType)sortType);
    public static int GetTeamBuffSortName(SortType sortType) => sortType switch
    {
        SortType.RatingDesc => TextId.RatingHighFirst,
        SortType.RatingAsc => TextId.RatingLowFirst,
        SortType.CardKindDesc => TextId.CardHighFirst,
        SortType.CardKindAsc => TextId.CardLowFirst,
        _ => 0,
    };

    public static int GetTeamBuffFilterName(int filterType) => GetTeamBuffFilterName((FilterType)filterType);
    /// <summary>
    /// The filter's value is the index into BuffFilters, so both must keep the same order. The
    /// range check turns other values into 0.
    /// </summary>
    public static int GetTeamBuffFilterName(FilterType filterType) => filterType is >= FilterType.All and <= FilterType.Year ? TextId.BuffFilters[(int)filterType] : 0;

    public static int CompareByTeamBuffTID(TeamBuffData left, TeamBuffData right) => left.buffTID.CompareTo(right.buffTID);
    /// <summary>
    /// Swapping the sides makes the order descend: for kinds 5 and 3, 3.CompareTo(5) is negative,
    /// so 5 comes first.
    /// </summary>
    public static int CompareByPlayerKindDesc(TeamBuffData left, TeamBuffData right) => right.cardKind.CompareTo(left.cardKind);
    public static int CompareByPlayerKindAsc(TeamBuffData left, TeamBuffData right) => left.cardKind.CompareTo(right.cardKind);
    public static int CompareByTeamRatingDesc(TeamBuffData left, TeamBuffData right) => right.TRating.CompareTo(left.TRating);
    public static int CompareByTeamRatingAsc(TeamBuffData left, TeamBuffData right) => left.TRating.CompareTo(right.TRating);

    /// <summary>
    /// IDs ascend even where the first criterion descends: with equal ratings, buff 12 comes before
    /// buff 15.
    /// </summary>
    static int ThenByTID(int order, TeamBuffData left, TeamBuffData right) => order != 0 ? order : CompareByTeamBuffTID(left, right);
    public static int CompareMultiByTeamRatingDesc(TeamBuffData left, TeamBuffData right) => ThenByTID(CompareByTeamRatingDesc(left, right), left, right);
    public static int CompareMultiByTeamRatingAsc(TeamBuffData left, TeamBuffData right) => ThenByTID(CompareByTeamRatingAsc(left, right), left, right);
    public static int CompareMultiByPlayerKindDesc(TeamBuffData left, TeamBuffData right) => ThenByTID(CompareByPlayerKindDesc(left, right), left, right);
    public static int CompareMultiByPlayerKindAsc(TeamBuffData left, TeamBuffData right) => ThenByTID(CompareByPlayerKindAsc(left, right), left, right);
}
