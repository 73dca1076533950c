using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>The upgrades of a club: one develops at a time, and each opens the next.</summary>
static class Development
{
    /// <summary>The end of a development; null once it is complete. Refuses what this account doesn't develop.</summary>
    public static double? ReadyAt(Call call, int upgrade) =>
        call.Db.Rows("SELECT ready FROM upgrade WHERE account = ?1 AND upgrade = ?2", static r => r.IsDBNull(0) ? (double?)null : r.GetDouble(0), call.Account, upgrade)
            is [var ready] ? ready : throw new RefusedException(ResultCode.NotOwned);

    /// <summary>Percent that complete upgrades take off the others.</summary>
    public static int Reduction(Call call) => Complete(call).Sum(static row => row.type == (int)TeamUpgradeType.TeamEffectTimeReduction ? row.value : 0);

    static IEnumerable<TeamUpgradeData> Complete(Call call) =>
        call.Db.Rows("SELECT upgrade FROM upgrade WHERE account = ?1 AND ready IS NULL", static r => Tables.Upgrades[r.GetInt32(0)], call.Account);

    /// <summary>What it opens, in the order in which the client opens it.</summary>
    public static void Apply(Call call, TeamUpgradeData upgrade)
    {
        switch ((TeamUpgradeType)upgrade.type)
        {
            case TeamUpgradeType.SubBatterSlotCount: OpenPlaces(call, 0, LineupRules.FirstPitcher, upgrade.value); break;
            case TeamUpgradeType.SubPitcherSlotCount: OpenPlaces(call, LineupRules.FirstPitcher, LineupRules.Slots, upgrade.value); break;
            case TeamUpgradeType.VersusPlayCount: call.Db.Run("UPDATE ranked SET tickets = tickets + ?2 WHERE account = ?1", call.Account, upgrade.value); break;
            case TeamUpgradeType.TeamBuffSlotCount:
                for (int i = 0; i < upgrade.value; i++)
                    call.Db.Run("""
                        UPDATE roster SET
                            buff3 = CASE WHEN buff3 < 0 THEN 0 ELSE buff3 END,
                            buff4 = CASE WHEN buff3 >= 0 AND buff4 < 0 THEN 0 ELSE buff4 END
                        WHERE account = ?1
                        """, call.Account);
                break;
        }
    }

    static void OpenPlaces(Call call, int from, int to, int count)
    {
        for (int roster = 0; roster < LineupRules.Rosters; roster++)
            call.Db.Run("""
                UPDATE lineup SET card = 0 WHERE account = ?1 AND roster = ?2 AND slot IN
                    (SELECT slot FROM lineup WHERE account = ?1 AND roster = ?2 AND card < 0 AND slot >= ?3 AND slot < ?4 ORDER BY slot LIMIT ?5)
                """, call.Account, roster, from, to, count);
    }
}
