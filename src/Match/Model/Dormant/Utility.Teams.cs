/*
 * Looks up a club's hometown, colours and park by the number of its team group. Colour numbers and
 * park numbers fall back to 0 when a row is missing, and a stadium's name to an empty text. One
 * method goes the other way, from the name of a park's object to the club that plays there and its
 * camera.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Manage;

public static partial class Utility
{
    public static string GetHometownString(int teamGroupTID) => GroupText(teamGroupTID, static group => group.teamHometownNo);
    public static int GetTeamColorTID(int teamGroupTID) => GetTeamGroupData(teamGroupTID)?.teamMainColorTID ?? 0;
    public static int GetTeamSubColorTID(int teamGroupTID) => GetTeamGroupData(teamGroupTID)?.teamSubColorTID ?? 0;
    public static Colour GetTeamSubColor(int teamGroupTID) => ColorRegister.GetColor(GetTeamSubColorTID(teamGroupTID));
    public static Colour GetTeamSymbolColor(int teamGroupTID) => ColorRegister.GetColor(GetTeamGroupData(teamGroupTID)?.teamSymbolColorTID ?? 0);
    public static StadiumData? GetStadiumData(int stadiumTID) => StadiumTBL.GetData(stadiumTID);
    /// <summary>The name is always in the first language.</summary>
    public static string GetStadiumName(int stadiumTID) => StadiumTBL.GetData(stadiumTID) is { } stadium ? AppString.GetString(stadium.nameStringTID, 0) : "";
    public static int GetStadiumIDFromTeamID(byte teamGroupTID) => TeamListTBL.GetDataByTeamGroupTID(teamGroupTID)?.stadiumID ?? 0;

    /// <summary>The camera that moves round a club's park. The park is given by the name of its object.</summary>
    public static CameraType GetAutoPlayCameraType(string name)
    {
        var park = StadiumTBL.GetDicData().Values.FirstOrDefault(row => row.resource == name);
        var home = park == null ? null : TeamListTBL.GetDicData().Values.FirstOrDefault(team => team.stadiumID == park.TID);
        // The cameras must stand in CameraType in the order of teamGroupTID, without gaps: group 1
        // gets DisplayCamera_QDL itself, group 3 the value two after it. Max means that no park or
        // no club was found.
        return home == null ? CameraType.Max : CameraType.DisplayCamera_QDL + home.teamGroupTID - 1;
    }
}
