/*
 * Switches an account's active roster and copies one roster over another or into a new place. Each
 * request reads its roster numbers first, and Run compares them with the rows of the roster table
 * before it writes. The roster row holds uniform and buffs, while the lineup table holds the cards
 * by slot, so a copy has to write both.
 */
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Chooses the roster that plays.</summary>
[Serves(PROTOCOL_TYPE.R_ROSTER_CHANGE)]
sealed class RosterChange : Request
{
    byte roster;

    public override void Read(PacketRead body) => roster = body.ReadByte();

    public override ResultCode Run(Call call)
    {
        // A roster exists only if it has a row, so this also refuses numbers that were never
        // unlocked.
        if (call.Db.Value<long>("SELECT count(*) FROM roster WHERE account = ?1 AND roster = ?2", call.Account, roster) == 0) return ResultCode.NotValid;
        call.Db.Run("UPDATE account SET roster = ?2 WHERE id = ?1", call.Account, roster);
        call.Answer.Serialize(roster);
        return ResultCode.Success;
    }
}

/// <summary>Copies a roster to another: lineup, buffs and uniform.</summary>
[Serves(PROTOCOL_TYPE.R_ROSTER_COPY)]
sealed class RosterCopy : Request
{
    byte source, target;

    public override void Read(PacketRead body) => (source, target) = RosterCopied.Read(body);

    public override ResultCode Run(Call call)
    {
        int owned = (int)call.Db.Value<long>("SELECT count(*) FROM roster WHERE account = ?1", call.Account);
        // Numbers start at 0 without gaps, so the count is also the next free number. With 2
        // rosters, source may be 0 or 1, and target may also be 2, which creates one.
        if (source >= owned || target > owned || source == target) return ResultCode.NotValid;
        // A new roster needs an upgrade, and must take the next free place.
        if (target == owned && target >= Math.Min(1 + Goods.Upgraded(call, TeamUpgradeType.RosterCount), LineupRules.Rosters)) return ResultCode.NotOpen;
        // This creates the row of a new target. For an existing target the insert is ignored, and
        // the update below overwrites its values.
        call.Db.Run("INSERT OR IGNORE INTO roster SELECT account, ?3, uniform, buff1, buff2, buff3, buff4 FROM roster WHERE account = ?1 AND roster = ?2", call.Account, source, target);
        call.Db.Run("""
            UPDATE roster SET (uniform, buff1, buff2, buff3, buff4) =
                (SELECT uniform, buff1, buff2, buff3, buff4 FROM roster WHERE account = ?1 AND roster = ?2)
            WHERE account = ?1 AND roster = ?3
            """, call.Account, source, target);
        // Both lineups then name the same cards, since only the roster number changes.
        call.Db.Run("INSERT OR REPLACE INTO lineup SELECT account, ?3, slot, position, card FROM lineup WHERE account = ?1 AND roster = ?2", call.Account, source, target);
        new RosterCopied(source, target).Write(call.Answer);
        return ResultCode.Success;
    }
}
