using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;

namespace Ballclub.Tests;

/// <summary>Trouble that a player can't avoid: with connections, servers, the calendar and his own desk.</summary>
sealed partial class Mishaps(HeadlessHost host, LeagueLine league, Chance chance)
{
    /// <summary>Connections and servers are fine. Whatever else happens, they must not be lost.</summary>
    public bool SparesLines { get; init; }

    /// <summary>Lets something happen just after he has pressed something, and returns what it was.</summary>
    public string Come()
    {
        if (SparesLines) return chance.Range(0, 4) == 0 ? Sleep(chance.Range(1, 5000), "seconds asleep") : ComeToDesk();
        switch (chance.Range(0, 22))
        {
            case 0:
                return Each("breaks on the way up", line => line.UpLeft = chance.Range(0, 60));
            case 1:
                return Each("breaks on the way down", line => line.DownLeft = chance.Range(0, 3000));
            case 2:
                return Each("has died, and nobody knows", static line => line.Die());
            case 3:
                return Each("has died, and the server doesn't know", static line => line.Die(tellsClient: true));
            case 4:
                return Each("has died, and only the server knows", static line => line.Die(tellsServer: true));
            case 5:
                return Each("refuses him for up to a minute", line => line.Refuse(chance.Range(1, 60)));
            case 6:
                bool isDown = chance.Range(0, 3) == 0;
                return Each(isDown ? "brings nothing" : "stands still", line => line.Stall(chance.Range(0, 4) == 0 ? chance.Range(8f, 60) : chance.Range(0f, 8), isDown));
            case 7:
                return Each("is slow", line => line.Weaken(chance.Range(20, 120), delay: chance.Range(0.1f, 1.5f)));
            case 8:
                return Each("is thin", line => line.Weaken(chance.Range(20, 120), delay: 0.05, rate: chance.Range(5000, 30000)));
            case 9:
                league.Restart();
                return "the servers die";
            case 10:
                int away = chance.Range(1, 40);
                league.Restart(away);
                return $"the servers die for {away} seconds";
            case 11:
                foreach (var line in league.Lines) line.Stall(2);
                host.Step(chance.Range(0, 120));
                league.Restart();
                return "the servers die with the answer";
            case 12:
                return Sleep(chance.Range(21, 900), "seconds asleep");
            case 13:
                return Sleep(chance.Range(1, 60) * 3600, "seconds away");
            case 14 or 15:
                return ComeClose();
            default:
                return ComeToDesk();
        }
    }

    /// <summary>It happens to one of his connections, or to both.</summary>
    string Each(string what, Action<ServerLine> come)
    {
        int which = league.Match.IsUsed ? chance.Range(0, 3) : 0;
        if (which != 1) come(league.Game);
        if (which != 0) come(league.Match);
        return $"the line to {which switch { 0 => "the game server", 1 => "the match server", _ => "both servers" }} {what}";
    }

    /// <summary>Either the servers sleep as well, or they notice at once how long they haven't heard from him.</summary>
    string Sleep(int seconds, string how)
    {
        bool isAlone = !SparesLines && chance.Range(0, 2) == 0;
        if (isAlone) Time.Start = Time.Start.AddSeconds(seconds);
        else league.Sleep(seconds);
        host.Frame(seconds);
        return $"{seconds} {how}{(isAlone ? "" : " with the servers")}";
    }

    /// <summary>Time passes until shortly before something ends. It then ends while he goes on.</summary>
    string ComeClose()
    {
        // Messages that are on their way would be delayed by days.
        host.Step(10);
        if (Packet.IsDisorder(0) || !league.IsQuiet) return Sleep(chance.Range(21, 900), "seconds asleep");
        var ends = new List<(string What, double Seconds)>();
        league.Servers.Game.Speak(1, league.Now, call =>
        {
            ends.Add(("the day", Days.SecondsToNext(call)));
            ends.Add(("the week", Days.SecondsToNextWeek(call)));
            ends.Add(("the ranked season", RankedLeague.SecondsLeft(call.Now)));
            foreach (var some in Events.Of(call)) ends.Add(($"event {some.Table}", some.SecondsToEnd));
            foreach (string sql in new[] { "SELECT until FROM uniform", "SELECT ready FROM buff", "SELECT ready FROM upgrade", "SELECT until FROM offer", "SELECT until FROM membership", "SELECT until FROM mail",
                "SELECT tickets_due FROM ranked", "SELECT rerolls_due FROM ranked", "SELECT privilege_until FROM account" })
                foreach (double date in call.Db.Rows(sql, static r => r.IsDBNull(0) ? 0 : r.GetDouble(0)))
                    if (call.Now.SecondsTo(date) is > 0 and var left) ends.Add((sql[7..], left));
        });
        // There are many offers and mails but only one day, so first a kind is chosen.
        var kinds = ends.GroupBy(static end => end.What).ToList();
        var (what, seconds) = kinds[chance.Range(0, kinds.Count)].ElementAt(0);
        // No message that contains a time may be on its way. The client only reads one message of a match in each tick.
        league.Rests = true;
        host.StepUntil(() => league.IsQuiet, 4);
        host.StepUntil(static () => false, 2.5f);
        league.Rests = false;
        Time.Start = Time.Start.AddSeconds(Math.Max(0, seconds - chance.Range(0f, 12f)));
        return $"soon {what} ends";
    }
}
