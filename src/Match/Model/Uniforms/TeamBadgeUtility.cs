using Ballclub.Platform.Base;

namespace Ballclub.TeamBadge;

/// <summary>
/// The bonus for an emblem that belongs to the uniform. Always use the emblem and the uniform of the cards' own team: in a
/// match, both teams are calculated here, and only one of them is the user's.
/// </summary>
public static class Utility
{
    static UserTeamManager userTeamMgr => UserTeamManager.Inst;

    public static TeamBadgeData? GetTeamBadgeData(int badgeTID)
    {
        var badge = TeamBadgeTBL.GetData(badgeTID);
        if (badge == null) Log.Error($"TeamBadge Utility Error: GetTeamBadgeData(), TID : {badgeTID}, Data is NULL!!");
        return badge;
    }

    /// <summary>Uses the uniform of the roster with which the user plays.</summary>
    public static bool IsEnableAtPlayer(TeamBadgeData? badge, PlayerBase? card) => IsEnableAtPlayer(badge, userTeamMgr.uniformID, card);
    public static bool IsEnableAtPlayer(TeamBadgeData? badge, int uniformID, PlayerBase? card) =>
        badge != null && card?.playerData is { } player && badge.Reaches(player, uniformID);

    // --- A roster

    /// <summary>Sets the uniform, and applies the bonus. 0 is the club's own uniform.</summary>
    public static bool ApplyBadge(int uniformID, int rosterNo) => ApplyBadge(TeamUniform.Utility.FindTeamUniform(uniformID), rosterNo);
    public static bool ApplyBadge(UniformListData? uniform, int rosterNo) => ApplyBadge(uniform, userTeamMgr.FindRoster(rosterNo));

    public static bool ApplyBadge(UniformListData? uniform, Roster? roster)
    {
        roster?.SetTeamUniform(uniform);
        return ApplyBadge(roster);
    }

    public static bool ApplyBadge(Roster? roster)
    {
        if (roster == null) return false;
        // Without a uniform, there is none to which the emblem could belong.
        ApplyBadge(roster.isTeamUniformValid ? roster.badgeData : null, roster.uniformID, roster.GetLineupPlayers());
        return true;
    }

    // --- Cards

    public static void ApplyBadge(TeamBadgeData? badge, int uniformID, IEnumerable<PlayerBase> cards)
    {
        foreach (var card in cards) ApplyBadge(badge, uniformID, card, card.uniformBadgeStatus);
    }

    public static void ApplyBadge(TeamBadgeData? badge, int uniformID, PlayerBase card, StatUnit? layer)
    {
        layer?.Reset();
        if (layer != null && IsEnableAtPlayer(badge, uniformID, card)) badge!.addStat.SetStatUnit(layer);
    }

    /// <summary>Sets the emblem of the account and of all its rosters.</summary>
    public static bool ApplyTeamBadge(int badgeID)
    {
        UserInfo.Inst.SetTeamBadge(badgeID);
        if (TeamBadgeTBL.GetData(badgeID) == null) return false;
        userTeamMgr.SetBadgeID(badgeID);
        ApplyBadge(userTeamMgr.FindRoster(UserInfo.Inst.selectRosterNo));
        return true;
    }
}
