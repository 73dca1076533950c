/*
 * Answers questions about team buffs by ID; a roster for which RosterCards gives null counts as
 * not enabling the buff.
 */
namespace Ballclub.TeamBuff;

public static partial class Utility
{
    public static GroupType GetBuffGroupType(int groupID) => Terms.GroupOf(groupID);
    public static bool IsEnableAtRoster(int buffTID, int rosterNo) => IsEnableAtRoster(FindTeamBuff(buffTID), rosterNo);
    public static bool IsEnableAtRoster(TeamBuffData? buff, int rosterNo) => RosterCards(rosterNo) is { } cards && IsEnableAtLineup(buff, cards);
}
