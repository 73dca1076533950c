using Ballclub.Pvp;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Games;

/// <summary>
/// All managers of the ranked league, for calculations that need all of them. PERF: reading them takes longer in a large league,
/// so the result is then used for longer. In a small league, it is read each time.
/// </summary>
sealed class RankedField
{
    /// <summary>Up to this many managers are read each time. For each one more, the result is used for another 0.01 s.</summary>
    const int Few = 5000;
    const double SecondsForEach = 0.01;

    readonly record struct Manager(long User, int Club, int Score, int Rating, int Win, int Lose, int Draw);

    /// <summary>
    /// All managers, the strongest first. <see cref="byScore"/> has the rank by score of each. If two have the same
    /// score, the stronger one comes first.
    /// </summary>
    readonly List<Manager> managers;
    readonly int[] byScore;
    readonly double until;

    RankedField(Call call)
    {
        managers = call.Db.Rows("SELECT user, club, score, rating, win, lose, draw FROM manager",
            static r => new Manager(r.GetInt64(0), r.GetInt32(1), r.GetInt32(2), r.GetInt32(3), r.GetInt32(4), r.GetInt32(5), r.GetInt32(6)));
        managers.Sort(static (one, other) => (other.Rating, one.User).CompareTo((one.Rating, other.User)));
        byScore = new int[managers.Count];
        int place = 0;
        foreach (int i in Enumerable.Range(0, managers.Count).OrderByDescending(i => managers[i].Score)) byScore[i] = ++place;
        until = call.Now.Seconds + Math.Max(0, managers.Count - Few) * SecondsForEach;

        place = 0;
        int start = RankedLeague.Rule(PvpConfigType.PVP_DEFAULT_SCORE), clubStart = RankedLeague.Rule(PvpConfigType.PVP_DEFAULT_TEAM_SCORE);
        Clubs = [.. managers.GroupBy(static manager => manager.Club)
            .Select(club => new ClubStanding(0, club.Key, clubStart + club.Sum(manager => manager.Score - start), club.Sum(static manager => manager.Win), club.Sum(static manager => manager.Lose), club.Sum(static manager => manager.Draw)))
            .OrderByDescending(static club => club.Score).ThenBy(static club => club.Club).Select(club => club with { Rank = ++place })];
    }

    public static RankedField Of(Call call) => call.Matches.Field is { } known && call.Now.Seconds < known.until ? known : call.Matches.Field = new RankedField(call);

    /// <summary>
    /// The ranking of the clubs, by the points that their managers have gained. So a club has no advantage from having more managers.
    /// </summary>
    public List<ClubStanding> Clubs { get; }

    /// <summary>Returns all other managers in the order for finding opponents, and how many of them come before this one.</summary>
    public (List<long> Others, int Before) Around(RankerEntry own, int played)
    {
        int score = 1, strength = 1;
        foreach (var other in managers)
        {
            if (other.User == own.User) continue;
            bool isStronger = other.Rating > own.Rating || other.Rating == own.Rating && other.User < own.User;
            if (isStronger) strength++;
            if (other.Score > own.Score || other.Score == own.Score && isStronger) score++;
        }
        double seat = RankedRules.Seat(score, strength, played, played);
        var (seats, users) = (new double[managers.Count], new long[managers.Count]);
        int count = 0, before = 0;
        for (int i = 0; i < managers.Count; i++)
        {
            var (user, _, _, _, win, lose, draw) = managers[i];
            if (user == own.User) continue;
            (seats[count], users[count]) = (RankedRules.Seat(byScore[i], i + 1, win + lose + draw, played), user);
            if (seats[count++] < seat) before++;
        }
        Array.Sort(seats, users, 0, count);
        return ([.. users.AsSpan(0, count)], before);
    }
}
