namespace Ballclub.Match;

// These classes hold what the match server sends, under the names that the messages use.

/// <summary>One team, as the match server sends it before the match.</summary>
public sealed partial class xTeamLoadData
{
    /// <summary>The user's account, or the number of a computer's team.</summary>
    public int userID;
    public bool isUserTeam;
    /// <summary>The number of the team, not of its group.</summary>
    public int teamGroupTID;
    public int rosterNo;
    /// <summary>If this is empty, the club's own name is used.</summary>
    public string teamName = "";
    public int countryCode, profileID;
    /// <summary>0 means the club's own uniform.</summary>
    public int teamUniformTID, awayUniformTID, homeUniformTID;
    public int badgeTID;
    /// <summary>The starter's index among the pitchers.</summary>
    public int pitcherIndex;
    public int batterIndex, userStatus;
    public List<xPlayerData> players = [];
    public List<int> lstBuffTID = [];

    /// <summary>
    /// Creates one of the computer's clubs from its tables, with all players rested. Returns null if the tables have no such
    /// number.
    /// </summary>
    public static xTeamLoadData? FromTables(int aiTeamID, int starter)
    {
        if (AiTeamTBL.GetData(aiTeamID) is not { } row) return null;
        return new xTeamLoadData
        {
            userID = row.tID,
            teamGroupTID = row.teamID,
            rosterNo = row.tID,
            teamUniformTID = row.uniformID,
            badgeTID = row.badgeID,
            pitcherIndex = starter,
            players = [.. row.dicAiLineupData.Values.Select(xPlayerData.FromTables).OfType<xPlayerData>()],
            lstBuffTID = [.. row.lstTeamBuffs.Select(static buff => buff.teambuffID)],
        };
    }
}

/// <summary>An earlier game of one of the two teams.</summary>
public sealed class xTeamRecentRecord
{
    public int awayTeamTID, homeTeamTID, awayScore, homeScore, state;
    public double date;

    /// <summary>Puts the latest game first.</summary>
    public static int CompareByDate(xTeamRecentRecord? left, xTeamRecentRecord? right) =>
        left == null || right == null ? -1 : right.date.CompareTo(left.date);
}
