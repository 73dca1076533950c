using System.Diagnostics;
using System.Globalization;
using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>Plays seasons of the computer's clubs without a ball and tells whether their figures can be believed.</summary>
sealed class LeagueCommand : ICommand
{
    /// <summary>144 games for each club.</summary>
    const int Rounds = 180;
    /// <summary>The clubs in the middle of the five difficulties.</summary>
    const int Difficulty = 3;
    /// <summary>The one among the leaders' figures of which less is better.</summary>
    const string LowestFirst = "earned-run-average";

    public string Use => "league [--seasons 1] [--seed 1] [--set TABLE:ROW=VALUE]...";
    public string About => "plays whole seasons without a ball: standings, leaders, and figures of games and seasons that must stay in their spans";

    public int Run(Arguments arguments)
    {
        int seasons = arguments.Number("seasons", 1), seed = arguments.Number("seed", 1);
        var tries = TableTries.Read(arguments);
        arguments.End();
        using (Log.Capture(out _)) AppTables.Initialize();
        TableTries.Apply(tries);

        var games = new ReckonedGames();
        var luck = new Chance((ulong)seed);
        var all = new LeagueTally(PennantRace.Clubs);
        var leaders = new Dictionary<string, (float Value, int Card)>();
        var watch = Stopwatch.StartNew();
        for (int i = 0; i < seasons; i++)
        {
            var race = new PennantRace(games, club => games.SeasonTeamOf(Difficulty, club), luck);
            while (race.Rounds < Rounds)
                foreach (var (away, home, match) in race.PlayRound()) all.Add(match, away, home);
            foreach (var (name, value, card) in Leaders(race.Tally))
                if (!leaders.TryGetValue(name, out var best) || (name == LowestFirst ? value < best.Value : value > best.Value)) leaders[name] = (value, card);
        }
        double round = watch.Elapsed.TotalMicroseconds / seasons / Rounds;

        Say($"{"",-28} {"won",5} {"lost",5} {"drawn",5} {"rate",7} {"runs",6} {"allowed",7}");
        foreach (var (club, row) in all.Standings.Index().OrderByDescending(static entry => entry.Item.Rate))
            Say($"{Manage.Utility.GetString(TeamGroupTBL.GetData(club + 1)!.teamNameFullNo),-28} {row.Won,5} {row.Lost,5} {row.Drawn,5} {row.Rate,7:0.000} {row.Runs,6} {row.Allowed,7}");
        Say($"");
        foreach (var (name, (value, card)) in leaders) Say($"{name,-28} {value,7:0.###}  {PlayerTBL.GetData(card)?.fullName}");
        Say($"");
        bool isSound = true;
        foreach (var (name, value, least, most) in all.Means.Append(("won-by-legends", Strength(games, luck), 0.6f, 0.7f)))
        {
            bool isIn = value >= least && value <= most;
            isSound &= isIn;
            Say($"{name,-28} {value,7:0.000} {least,7:0.###} {most,7:0.###}  {(isIn ? "ok" : "out")}");
        }
        Say($"");
        isSound &= Short(games, luck);
        Say($"\na round takes {round:0} microseconds");
        return isSound ? 0 : 1;
    }

    static void Say(FormattableString text) => Console.WriteLine(text.ToString(CultureInfo.InvariantCulture));

    static IEnumerable<(string Name, float Value, int Card)> Leaders(LeagueTally season)
    {
        yield return Batter("average", static line => line.AVG);
        yield return Batter("home-runs", static line => line.GetRecord(BatterRecord.Type.Homerun));
        yield return Batter("runs-batted-in", static line => line.GetRecord(BatterRecord.Type.RBI));
        yield return Batter("steals", static line => line.GetRecord(BatterRecord.Type.StealSuccess));
        yield return Pitcher(LowestFirst, season.Rotation.MinBy(static entry => entry.Line.ERA).Line, static line => line.ERA);
        foreach (var (name, type) in ((string, PitcherRecord.Type)[])[("wins", PitcherRecord.Type.Win), ("saves", PitcherRecord.Type.Save), ("strikeouts", PitcherRecord.Type.PStrikeOut)])
            yield return Pitcher(name, season.Pitchers.MaxBy(entry => entry.Line.GetRecord(type)).Line, line => line.GetRecord(type));

        (string, float, int) Batter(string name, Func<BatterRecord, float> value)
        {
            var best = season.Regulars.MaxBy(entry => value(entry.Line)).Line;
            return (name, value(best), best.cardTID);
        }

        static (string, float, int) Pitcher(string name, PitcherRecord best, Func<PitcherRecord, float> value) => (name, value(best), best.TID);
    }

    /// <summary>
    /// Seasons as players have them, on each difficulty: what the best batter, the first and the last club come to in the
    /// middle one of many, and how often its clubs beat those of the difficulty below.
    /// </summary>
    static bool Short(ReckonedGames games, Chance luck)
    {
        const int Seasons = 200, ShortRounds = 30, Matches = 2000;
        Say($"{"seasons of 24 games",-28} {"average",7} {"first",7} {"last",7} {"beats",7}");
        bool isSound = true;
        for (int level = 1; level <= SeasonDefineDifficultTBL.GetList().Count; level++)
        {
            int difficulty = level;
            float[] average = new float[Seasons], first = new float[Seasons], last = new float[Seasons];
            for (int i = 0; i < Seasons; i++)
            {
                var race = new PennantRace(games, club => games.SeasonTeamOf(difficulty, club), luck);
                while (race.Rounds < ShortRounds) race.PlayRound();
                average[i] = race.Tally.Regulars.Max(static entry => entry.Line.AVG);
                (first[i], last[i]) = (race.Tally.Standings.Max(static club => club.Rate), race.Tally.Standings.Min(static club => club.Rate));
            }
            foreach (var values in (float[][])[average, first, last]) Array.Sort(values);
            float batter = average[Seasons / 2], best = first[Seasons / 2], worst = last[Seasons / 2], beats = 1;
            if (difficulty > 1)
            {
                int won = 0, lost = 0;
                for (int i = 0; i < Matches; i++)
                {
                    MatchSide better = new(0, games.SeasonTeamOf(difficulty, i % PennantRace.Clubs), i % 5), other = new(1, games.SeasonTeamOf(difficulty - 1, i / 5 % PennantRace.Clubs), i % 5);
                    games.Play(i % 2 == 0 ? better : other, i % 2 == 0 ? other : better, luck);
                    if (better.Runs > other.Runs) won++;
                    else if (better.Runs < other.Runs) lost++;
                }
                beats = (float)won / (won + lost);
            }
            bool isIn = batter is >= 0.33f and <= 0.38f && best is >= 0.6f and <= 0.7f && worst is >= 0.3f and <= 0.4f && beats > 0.5f;
            isSound &= isIn;
            Say($"  {Manage.Utility.GetString(SeasonDefineDifficultTBL.GetData(difficulty)!.name),-26} {batter,7:0.000} {best,7:0.000} {worst,7:0.000} {(difficulty > 1 ? $"{beats:0.000}" : "-"),7}  {(isIn ? "ok" : "out")}");
        }
        return isSound;
    }

    /// <summary>How often a team of legends beats one of normal cards.</summary>
    static float Strength(ReckonedGames games, Chance luck)
    {
        const int Matches = 4000, Legend = 78, Normal = 50;
        var model = games.SeasonTeamOf(Difficulty, 0);
        MatchCard[] strong = Flat(Legend), weak = Flat(Normal);
        int won = 0;
        for (int i = 0; i < Matches; i++)
        {
            MatchSide one = new(0, strong, i % 5), other = new(0, weak, i % 5);
            games.Play(i % 2 == 0 ? one : other, i % 2 == 0 ? other : one, luck);
            if (one.Runs > other.Runs) won++;
        }
        return (float)won / Matches;

        MatchCard[] Flat(int ability) => [.. model.Select(card => new MatchCard(card.Id, card.Position, [.. Enumerable.Repeat(ability, ReckonedGames.Stats)]))];
    }
}
