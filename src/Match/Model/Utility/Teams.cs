/*
 * Finds clubs, their teams in single seasons and their names, colours and parks. A teamGroupTID
 * stands for a club and a teamTID for its team in one season, so questions about a team's name
 * first go from the team to its club. Where a number is asked for and no row is found, the result
 * is 0; names are then empty.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Manage;

// Clubs, their teams in single seasons, and their parks.
public static partial class Utility
{
    // --- Converting numbers

    public static TeamListData? GetTeamListData(int teamTID) => teamTID < 1 ? null : TeamListTBL.GetData(teamTID);
    public static TeamGroupData? GetTeamGroupData(int teamGroupTID) => TeamGroupTBL.GetData(teamGroupTID);
    public static int GetTeamGroupTIDFromTeamTID(int teamTID) => GetTeamListData(teamTID)?.teamGroupTID ?? 0;

    /// <summary>The club's team in its latest season.</summary>
    public static int GetTeamTIDFromTeamGroupTID(int teamGroupTID) => teamGroupTID < 1 ? 0 : TeamListTBL.GetDataByTeamGroupTID(teamGroupTID)?.teamTID ?? 0;
    /// <summary>
    /// The team's key is made of the year and the club: 2015 and club 7 give 2015 * 100 + 7 =
    /// 201507. This only works for club numbers below 100, as 100 would run into the next year.
    /// </summary>
    public static int GetTeamTID(int teamGroupTID, int year) => TeamListTBL.GetData(year * 100 + teamGroupTID)?.teamTID ?? 0;

    // --- Names

    public static string GetTeamName(int teamGroupTID, bool bShort) => GetTeamName(teamGroupTID, bShort ? UnitEnum.Length.Short : UnitEnum.Length.Full);
    /// <summary>
    /// Any other length selects text 0, which GroupText turns into an empty name.
    /// </summary>
    public static string GetTeamName(int teamGroupTID, UnitEnum.Length length) => GroupText(teamGroupTID, group => length switch
    {
        UnitEnum.Length.Short => group.teamNameShortNo,
        UnitEnum.Length.Full => group.teamNameFullNo,
        _ => 0,
    });

    public static string GetTeamNameFromTeamTID(int teamTID, bool bShort) => GetTeamName(GetTeamGroupTIDFromTeamTID(teamTID), bShort);
    public static string GetTeamNameFromTeamTID(int teamTID, UnitEnum.Length length) => GetTeamName(GetTeamGroupTIDFromTeamTID(teamTID), length);
    public static string GetTeamnameString(int teamGroupTID) => GroupText(teamGroupTID, static group => group.teamTeamNameNo);

    /// <summary>
    /// Text 0 means that there is no name. It is caught here because GetString would return the
    /// number itself, "0", if it found no text.
    /// </summary>
    static string GroupText(int teamGroupTID, Func<TeamGroupData, int> textOf) =>
        GetTeamGroupData(teamGroupTID) is { } group && textOf(group) is var text and not 0 ? GetString(text) : "";

    // --- Colours

    /// <summary>A club's main colour has the same number as the club.</summary>
    public static Colour GetTeamColor(int teamGroupTID) => TeamColorTBL.GetData(teamGroupTID)?.color ?? Colour.White;

    // --- Parks and items

    public static int GetStadiumTIDFromTeamTID(int teamTID) => GetTeamListData(teamTID)?.stadiumID ?? 0;
    public static ItemData? GetItemData(int itemTID) => itemTID < 1 ? null : ItemTBL.GetData(itemTID);
}
