using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Pvp;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Games;

/// <summary>
/// The computer's managers. They play against each other at fixed times, so that there is always somebody to beat and to catch up with.
/// </summary>
static class Rivals
{
    /// <summary>The numbers of these managers. Accounts have lower ones, and higher ones once all lower numbers are used.</summary>
    public const int First = 1_000_000, Last = 1_999_999;

    public static bool Has(long user) => user is >= First and <= Last;

    static readonly string[] first =
        ["Night", "Quiet", "Harbor", "Copper", "Silver", "Velvet", "Autumn", "Lucky", "Foggy", "Rusty", "Amber", "Tidal", "Winter", "Brisk", "Sunny", "Misty", "Cedar", "Maple", "Stony", "Little", "Grand", "Golden"];
    static readonly string[] last =
        ["Shift", "Nine", "Diamond", "Gulls", "Bakery", "Street", "Relief", "Bunters", "Bats", "Gloves", "Lamps", "Ferry", "Anglers", "Rovers", "Foxes", "Owls", "Comets", "Crew", "Sluggers", "Wheels"];
    static readonly string[] koreanFirst = ["등대", "밤바다", "종이", "새벽", "푸른", "빨간", "느린", "조용한", "달빛", "골목"];
    static readonly string[] koreanLast = ["지기", "야구단", "투수", "타자", "바람", "연필"];

    /// <summary>One of them, at the start of a season.</summary>
    public readonly record struct Manager(int Id, int Team, string Name, int Club, int Badge, int Rating);

    /// <summary>
    /// The usual rating for each level. A club's rating includes everything that it owns, not only the players in its line-up. So
    /// these numbers are about those of players whose line-up is as good as that of the level; `./tool economy` shows both. The
    /// first and the last number belong to no level.
    /// </summary>
    static readonly int[] ratings = [31000, 38000, 54000, 80000, 134000, 173000, 186000, 204000, 264000, 277000, 296000, 310000];

    /// <summary>Returns the level with the most similar rating.</summary>
    public static int LevelBy(int rating) => Enumerable.Range(1, RankedRules.Levels).MinBy(level => Math.Abs(ratings[level] - rating));

    /// <summary>
    /// Returns a manager's rating. Managers with the same team have different ratings, from that of the level below to that of
    /// the level above. So there is somebody for every rating, and not always the same team.
    /// </summary>
    public static int RatingOf(int id, int team)
    {
        const int Steps = 31;
        int level = ComputerManagers.LevelOf(team), least = ratings[level - 1];
        return least + (ratings[level + 1] - least) / Steps * ((id - First - 1) * 7 % Steps);
    }

    public static IEnumerable<Manager> All()
    {
        var managers = ComputerManagers.All().ToList();
        for (int i = 0; i < managers.Count; i++)
        {
            var (club, team) = managers[i];
            var badges = Tables.Badges.All.FindAll(badge => badge.badgeID / 100 == club);
            yield return new Manager(First + i + 1, team, NameOf(i * 37 % managers.Count), club, badges[i % 7 % badges.Count].badgeID, RatingOf(First + i + 1, team));
        }
    }

    static string NameOf(int i) => i < first.Length * last.Length ? first[i % first.Length] + last[i / first.Length]
        : (i - first.Length * last.Length) is var j ? koreanFirst[j % koreanFirst.Length] + koreanLast[j / koreanFirst.Length] : "";

    // --- Their matches

    static readonly Dictionary<(int Team, int Against), MatchCard[]> cards = [];

    static MatchSide Side(int team, int against, int starter)
    {
        var own = Tables.ComputerTeams[team].teamID;
        if (!cards.TryGetValue((team, against), out var made))
            cards.Add((team, against), made = MatchTeams.Cards(MatchTeams.OfComputer(team), GameMode.Pvp, Tables.ComputerTeams[against].teamID));
        return new MatchSide(own, made, starter);
    }

    /// <summary>Plays a match between two of their teams.</summary>
    public static ReckonedMatch Play(int away, int home, int round, Chance luck)
    {
        var match = RunningMatch.Between(Side(away, home, round % LineupRules.Rotation), Side(home, away, round % LineupRules.Rotation), luck);
        while (match.Step() != ReckonedStep.End) { }
        return match;
    }

    /// <summary>
    /// Returns statistics for a manager's players after a number of matches. As nobody has seen these matches, they are simply simulated.
    /// </summary>
    public static List<PlayerLine> Lines(int id, int team, int matches)
    {
        var luck = new Chance((ulong)id);
        var sums = new Dictionary<int, int[]>();
        for (int i = 0; i < matches; i++)
        {
            var own = Play(team, ComputerManagers.TeamAt(luck.Range(1, RankedRules.Levels + 1)), i, luck).Away;
            for (int place = 0; place < MatchSide.Places; place++)
                if (own.Line(place)[0] > 0) Add(own.Cards[place].Id, own.Line(place));
        }
        return [.. sums.Select(static sum => new PlayerLine(sum.Key, sum.Value))];

        void Add(int card, ReadOnlySpan<int> line)
        {
            if (!sums.TryGetValue(card, out var sum)) sums.Add(card, sum = new int[line.Length]);
            for (int i = 0; i < line.Length; i++) sum[i] += line[i];
        }
    }
}
