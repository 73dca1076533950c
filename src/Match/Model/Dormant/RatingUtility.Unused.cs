namespace Ballclub.Manage.Rating;

public static partial class Utility
{
    public static int GetRatingByTeamBuffRosterPlayers(int rosterNo) => userTeamMgr.FindRoster(rosterNo) is { } roster ? GetRatingByTeamBuff(roster, roster.GetLineupPlayers()) : 0;
    public static int GetRatingByTeamBuffRosterPitchers(int rosterNo) => userTeamMgr.FindRoster(rosterNo) is { } roster ? GetRatingByTeamBuff(roster, roster.GetLineupPitchers()) : 0;
    /// <summary>Counts every buff in a slot, even if the lineup doesn't meet its condition.</summary>
    public static int GetRatingByTeamBuffRosterBatters(int rosterNo) => userTeamMgr.FindRoster(rosterNo) is { } roster ? GetRatingByTeamBuff(roster.teamBuffs, roster.GetLineupBatters()) : 0;
}
