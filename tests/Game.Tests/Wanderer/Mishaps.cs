using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;

namespace Ballclub.Tests;

/// <summary>What happens to a player who can't help it: lines, servers and the calendar.</summary>
sealed class Mishaps(HeadlessHost host, LeagueLine league, Chance chance)
{
    const int Second = 60;

    /// <summary>One of them, right after he has pressed something; the answer says which.</summary>
    public string Come()
    {
        switch (chance.Range(0, 12))
        {
            case 0:
                league.UpLeft = chance.Range(1, 60);
                return "the line breaks on the way up";
            case 1:
                league.DownLeft = chance.Range(1, 3000);
                return "the line breaks on the way down";
            case 2:
                league.Restart();
                return "the servers die";
            case 3:
                int away = chance.Range(1, 40 * Second);
                league.Restart(away);
                return $"the servers die for {away / Second} seconds";
            case 4 or 5:
                league.Held = chance.Range(1, 8 * Second);
                return $"nothing passes for {league.Held} steps";
            case 6:
                league.Held = chance.Range(1, 2 * Second);
                host.Step(chance.Range(0, league.Held));
                league.Restart();
                return "the servers die with the answer";
            case 7:
                return Sleep(chance.Range(21, 900), "seconds asleep");
            case 8:
                return Sleep(chance.Range(1, 60) * 3600, "seconds away");
            default:
                return ComeClose();
        }
    }

    /// <summary>The game stands still, and everything else goes on.</summary>
    string Sleep(int seconds, string how)
    {
        Time.Start = Time.Start.AddSeconds(seconds);
        host.Frame(seconds);
        return $"{seconds} {how}";
    }

    /// <summary>Time flies until shortly before something ends; the end comes while he goes on.</summary>
    string ComeClose()
    {
        // What is on its way would take days.
        host.Step(10);
        if (Packet.IsDisorder(0) || league.Held > 0 || league.Away > 0) return Sleep(chance.Range(21, 900), "seconds asleep");
        var ends = new List<(string What, double Seconds)>();
        league.Servers.Game.Speak(1, league.Now, call =>
        {
            ends.Add(("the day", Days.SecondsToNext(call.Now)));
            ends.Add(("the week", Days.SecondsToNextWeek(call.Now)));
            ends.Add(("the ranked season", RankedLeague.SecondsLeft(call.Now)));
            foreach (var some in Events.Of(call)) ends.Add(($"event {some.Table}", some.SecondsToEnd));
            foreach (string sql in new[] { "SELECT until FROM uniform", "SELECT ready FROM buff", "SELECT ready FROM upgrade", "SELECT until FROM offer", "SELECT until FROM membership", "SELECT until FROM mail",
                "SELECT tickets_due FROM ranked", "SELECT rerolls_due FROM ranked", "SELECT privilege_until FROM account" })
                foreach (double date in call.Db.Rows(sql, static r => r.IsDBNull(0) ? 0 : r.GetDouble(0)))
                    if (call.Now.SecondsTo(date) is > 0 and var left) ends.Add((sql[7..], left));
        });
        // Offers and mails are many, the day is one.
        var kinds = ends.GroupBy(static end => end.What).ToList();
        var (what, seconds) = kinds[chance.Range(0, kinds.Count)].ElementAt(0);
        // Nothing may be on its way that tells a time.
        league.Rests = true;
        host.Step(4);
        league.Rests = false;
        Time.Start = Time.Start.AddSeconds(Math.Max(0, seconds - chance.Range(0f, 12f)));
        return $"soon {what} ends";
    }
}
