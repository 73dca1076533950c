/*
 * Carries what is needed to set up a team: its owner, name, uniforms, badge, current pitcher and
 * batter indexes, cards and buff numbers.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class xTeamLoadData
{
    public int userID;
    public bool isUserTeam;
    public int teamGroupTID;
    public int rosterNo;
    public string teamName = "";
    public int countryCode, profileID, teamUniformTID, awayUniformTID, homeUniformTID, badgeTID, pitcherIndex, batterIndex, userStatus;
    public List<xPlayerData> players = [];
    public List<int> lstBuffTID = [];
    public bool IsUserTeam() => default!;
}
