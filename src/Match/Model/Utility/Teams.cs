using Ballclub.Platform.Base;

namespace Ballclub.Manage;

// Clubs, teams of a season and their parks.
public static partial class Utility
{
    // --- From one number to the other

    public static TeamListData? GetTeamListData(int teamTID) => teamTID < 1 ? null : TeamListTBL.GetData(teamTID);
    public static TeamGroupData? GetTeamGroupData(int teamGroupTID) => TeamGroupTBL.GetData(teamGroupTID);
    public static int GetTeamGroupTIDFromTeamTID(int teamTID) => GetTeamListData(teamTID)?.teamGroupTID ?? 0;

    /// <summary>The club's team of its latest season.</summary>
    public static int GetTeamTIDFromTeamGroupTID(int teamGroupTID) => teamGroupTID < 1 ? 0 : TeamListTBL.GetDataByTeamGroupTID(teamGroupTID)?.teamTID ?? 0;
    public static int GetTeamTID(int teamGroupTID, int year) => TeamListTBL.GetData(year * 100 + teamGroupTID)?.teamTID ?? 0;

    // --- Names

    public static string GetTeamName(int teamGroupTID, bool bShort) => GetTeamName(teamGroupTID, bShort ? UnitEnum.Length.Short : UnitEnum.Length.Full);
    public static string GetTeamName(int teamGroupTID, UnitEnum.Length length) => GroupText(teamGroupTID, group => length switch
    {
        UnitEnum.Length.Short => group.teamNameShortNo,
        UnitEnum.Length.Full => group.teamNameFullNo,
        _ => 0,
    });

    public static string GetTeamNameFromTeamTID(int teamTID, bool bShort) => GetTeamName(GetTeamGroupTIDFromTeamTID(teamTID), bShort);
    public static string GetTeamNameFromTeamTID(int teamTID, UnitEnum.Length length) => GetTeamName(GetTeamGroupTIDFromTeamTID(teamTID), length);
    public static string GetHometownString(int teamGroupTID) => GroupText(teamGroupTID, static group => group.teamHometownNo);
    public static string GetTeamnameString(int teamGroupTID) => GroupText(teamGroupTID, static group => group.teamTeamNameNo);

    static string GroupText(int teamGroupTID, Func<TeamGroupData, int> textOf) =>
        GetTeamGroupData(teamGroupTID) is { } group && textOf(group) is var text and not 0 ? GetString(text) : "";

    // --- Colours

    public static int GetTeamColorTID(int teamGroupTID) => GetTeamGroupData(teamGroupTID)?.teamMainColorTID ?? 0;
    public static int GetTeamSubColorTID(int teamGroupTID) => GetTeamGroupData(teamGroupTID)?.teamSubColorTID ?? 0;
    /// <summary>Main colours have the numbers of the clubs.</summary>
    public static Colour GetTeamColor(int teamGroupTID) => TeamColorTBL.GetData(teamGroupTID)?.color ?? Colour.White;
    public static Colour GetTeamSubColor(int teamGroupTID) => ColorRegister.GetColor(GetTeamSubColorTID(teamGroupTID));
    public static Colour GetTeamSymbolColor(int teamGroupTID) => ColorRegister.GetColor(GetTeamGroupData(teamGroupTID)?.teamSymbolColorTID ?? 0);

    // --- Parks and items

    public static StadiumData? GetStadiumData(int stadiumTID) => StadiumTBL.GetData(stadiumTID);
    /// <summary>Always in the first language.</summary>
    public static string GetStadiumName(int stadiumTID) => StadiumTBL.GetData(stadiumTID) is { } stadium ? AppString.GetString(stadium.nameStringTID, 0) : "";
    public static int GetStadiumTIDFromTeamTID(int teamTID) => GetTeamListData(teamTID)?.stadiumID ?? 0;
    public static int GetStadiumIDFromTeamID(byte teamGroupTID) => TeamListTBL.GetDataByTeamGroupTID(teamGroupTID)?.stadiumID ?? 0;
    public static ItemData? GetItemData(int itemTID) => itemTID < 1 ? null : ItemTBL.GetData(itemTID);

    /// <summary>The camera that shows a club's park around, by the name of the park's object.</summary>
    public static CameraType GetAutoPlayCameraType(string name)
    {
        var park = StadiumTBL.GetDicData().Values.FirstOrDefault(row => row.resource == name);
        var home = park == null ? null : TeamListTBL.GetDicData().Values.FirstOrDefault(team => team.stadiumID == park.TID);
        return home == null ? CameraType.Max : CameraType.DisplayCamera_QDL + home.teamGroupTID - 1;
    }
}
