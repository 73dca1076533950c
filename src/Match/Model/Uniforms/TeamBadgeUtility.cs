using Ballclub.Platform.Base;

namespace Ballclub.TeamBadge;

/// <summary>
/// The bonus of an emblem that goes with the uniform. It is always the emblem and uniform of the team or roster whose
/// cards are treated: in a match both teams come through here, and only one of them is the user's.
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

    /// <summary>With the uniform of the roster that the user plays with.</summary>
    public static bool IsEnableAtPlayer(TeamBadgeData? badge, PlayerBase? card) => IsEnableAtPlayer(badge, userTeamMgr.uniformID, card);
    public static bool IsEnableAtPlayer(TeamBadgeData? badge, int uniformID, PlayerBase? card) =>
        badge != null && card?.playerData is { } player && badge.Reaches(player, uniformID);

    // --- A roster

    /// <summary>Puts the uniform on; 0 is the club's own.</summary>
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
        // Without a uniform there is nothing that the emblem could go with.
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

    /// <summary>Makes it the emblem of the account and of all its rosters.</summary>
    public static bool ApplyTeamBadge(int badgeID)
    {
        UserInfo.Inst.SetTeamBadge(badgeID);
        if (TeamBadgeTBL.GetData(badgeID) == null) return false;
        userTeamMgr.SetBadgeID(badgeID);
        ApplyBadge(userTeamMgr.FindRoster(UserInfo.Inst.selectRosterNo));
        return true;
    }
}
