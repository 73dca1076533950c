using System.Runtime.InteropServices;
using Ballclub.Match;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>
/// The statistics of the user's cards in his matches: in the current season, and in all seasons. Ranked matches are counted
/// separately. A card's career is deleted with the card.
/// </summary>
static class Careers
{
    /// <summary>
    /// Adds a player's statistics from one match. Cards that the account doesn't own, such as those of computer teams, are ignored.
    /// </summary>
    public static void Add(Call call, CareerMode mode, int card, ReadOnlySpan<int> counters)
    {
        if (call.Db.Value<long>("SELECT count(*) FROM card WHERE account = ?1 AND card = ?2", call.Account, card) == 0) return;
        foreach (int line in (ReadOnlySpan<int>)[(int)mode * 2, (int)mode * 2 + 1])
        {
            int[] sum = Line(call, card, line);
            for (int i = 0; i < Math.Min(sum.Length, counters.Length); i++) sum[i] += Math.Max(0, counters[i]);
            call.Db.Run("INSERT OR REPLACE INTO career VALUES (?1, ?2, ?3, ?4)", call.Account, card, line, MemoryMarshal.AsBytes<int>(sum).ToArray());
        }
    }

    /// <summary>Deletes the statistics of the last season. The totals of all seasons stay.</summary>
    public static void BeginSeason(Call call, CareerMode mode) =>
        call.Db.Run("DELETE FROM career WHERE account = ?1 AND line = ?2", call.Account, (int)mode * 2);

    /// <summary>
    /// PERF: a ranked season ends for all accounts at once. Deleting the statistics of all of them would take too long, so those
    /// of an account are only deleted at its first match of the new season. Until then they are ignored.
    /// </summary>
    static bool IsOver(Call call, long account, CareerMode mode) =>
        mode == CareerMode.Ranked && call.Db.Value<long>("SELECT count(*) FROM ranked WHERE account = ?1 AND win + lose + draw = 0", account) > 0;

    /// <summary>Returns the statistics of an account's cards in the current season.</summary>
    public static List<PlayerLine> Season(Call call, long account, CareerMode mode) => IsOver(call, account, mode) ? []
        : call.Db.Rows("SELECT card, counters FROM career WHERE account = ?1 AND line = ?2 ORDER BY card",
            static r => new PlayerLine(r.GetInt32(0), Counters((byte[])r[1])), account, (int)mode * 2)
            .FindAll(static line => Tables.Players.Find(line.Player) != null);

    public static CardCareer Of(Call call, int card) => new(card, [.. Enumerable.Range(0, CardCareer.Count).Select(line =>
        line % 2 == 0 && IsOver(call, call.Account, (CareerMode)(line / 2)) ? new int[RecordCount.Max] : Line(call, card, line))]);

    static int[] Line(Call call, int card, int line) =>
        Counters(call.Db.Value<byte[]>("SELECT counters FROM career WHERE account = ?1 AND card = ?2 AND line = ?3", call.Account, card, line));

    /// <summary>Reads stored values. Old entries may have fewer of them; the missing ones are 0.</summary>
    public static int[] Counters(byte[]? kept)
    {
        var counters = new int[RecordCount.Max];
        MemoryMarshal.Cast<byte, int>(kept).CopyTo(counters);
        return counters;
    }
}
