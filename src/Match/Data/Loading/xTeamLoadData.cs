namespace Ballclub.Match;

// Records as the match server sends them: plain values, named as on the wire.

/// <summary>One side as it comes into the match.</summary>
public sealed partial class xTeamLoadData
{
    /// <summary>The user's account, or the number of a computer's team.</summary>
    public int userID;
    public bool isUserTeam;
    /// <summary>Holds the team, not its group.</summary>
    public int teamGroupTID;
    public int rosterNo;
    /// <summary>May be empty: the club's own name then.</summary>
    public string teamName = "";
    public int countryCode, profileID;
    /// <summary>0 where the club's own is worn.</summary>
    public int teamUniformTID, awayUniformTID, homeUniformTID;
    public int badgeTID;
    /// <summary>Who starts, by place on the staff.</summary>
    public int pitcherIndex;
    public int batterIndex, userStatus;
    public List<xPlayerData> players = [];
    public List<int> lstBuffTID = [];

    /// <summary>A club that the computer plays, complete and rested, from its tables; none for a number without a row.</summary>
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

/// <summary>A game that one of the sides has played before.</summary>
public sealed class xTeamRecentRecord
{
    public int awayTeamTID, homeTeamTID, awayScore, homeScore, state;
    public double date;

    /// <summary>The latest first.</summary>
    public static int CompareByDate(xTeamRecentRecord? left, xTeamRecentRecord? right) =>
        left == null || right == null ? -1 : right.date.CompareTo(left.date);
}
