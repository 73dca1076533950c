/*
 * Simulates clubs over many days and prints averages, so that the effect of the content tables on
 * progress and spending can be read from the console. Run bakes and loads the tables first,
 * because the steps after that read them. It then prints the abilities of the computer's teams and
 * how often season goals are met, and plays each set of habits once per seed. Tell turns the
 * diaries of those runs into one report per set of habits: a table by day, then lists of totals.
 */
using Ballclub.Baker;
using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub.Tools.Economy;

/// <summary>Lets players with different habits run a club for weeks, by the tables as they are now.</summary>
sealed class EconomyCommand : ICommand
{
    /// <summary>
    /// The days that get a row in the table. Days beyond the length of a run are dropped and the
    /// last day isn't added: with --days 30 the table ends at day 28, while the lists below it
    /// still cover 30 days.
    /// </summary>
    static readonly int[] shown = [1, 2, 3, 5, 7, 10, 14, 21, 28, 35, 42, 50, 60];

    public string Use => "economy [--days 60] [--runs 20] [--long] [--content DIR]";
    public string About => "plays clubs for weeks and reports what they earn, spend, reach and wait for. --long lists all items and achievements";

    public int Run(Arguments arguments)
    {
        int days = arguments.Number("days", 60), runs = arguments.Number("runs", 20);
        bool isLong = arguments.Flag("long");
        var folder = arguments.ContentFolder();
        arguments.End();
        new Oven(folder, ContentFolder.Baked).Run([]);
        Log.Least = LogLevel.Error;
        AppTables.Initialize();
        // One instance of each serves every set of habits and every run, so whatever they keep is
        // shared by the players.
        var games = new ReckonedGames();
        var ranked = new RankedSeason(games);
        Console.WriteLine("abilities of the computer's teams");
        Console.WriteLine($"- seasons: {Abilities(Book.Seasons.Select(row => games.SeasonTeamOf(row.difficult, 0)))}");
        Console.WriteLine($"- campaign: {Abilities(Book.Chapters.Select(row => games.TeamOf(20203 + row.chapterID * 1000)))}");
        Console.WriteLine($"- ranked: {Abilities(Enumerable.Range(1, 10).Select(i => games.TeamOf(30003 + i * 100)))}");
        foreach (int better in (int[])[0, 8])
            Console.WriteLine($"season goals met by a club {better} points better than the others, %: {string.Join("; ", Book.Seasons.Select(row => GoalsMet(games, row, better)))}");
        foreach (var habits in Habits.All)
        {
            Console.WriteLine($"\n## {habits.Name}");
            // The seeds are 1 to runs for each set of habits, so the habits are compared on the
            // same seeds.
            Tell([.. Enumerable.Range(1, runs).Select(seed => new Player(habits, games, ranked, (ulong)seed).Play(days))], isLong);
        }
        return 0;
    }

    /// <summary>How often each goal of a difficulty is met, and all of them, when a computer's club of the season tries it.</summary>
    static string GoalsMet(ReckonedGames games, SeasonDefineDifficultData difficulty, int better)
    {
        const int Seasons = 200, Club = 2;
        var goals = Book.SeasonGoals.FindAll(goal => goal.difficult == difficulty.difficult);
        // One counter per goal, in the order of goals, and a last one for the seasons in which all
        // of them were met.
        var met = new int[goals.Count + 1];
        // The seed depends only on the difficulty, so the rows for 0 and 8 points start from the
        // same luck. The generator is created outside the loop, because a new one for each season
        // would repeat the same season.
        var luck = new Chance((ulong)difficulty.difficult);
        // Copies the cards of the club's own team with every stat raised by the same number of
        // points. The cast drops fractions before the points are added.
        MatchCard[] team = [.. games.SeasonTeamOf(difficulty.difficult, Club).Select(card =>
            new MatchCard(card.Id, card.Position, [.. Enumerable.Range(0, ReckonedGames.Stats).Select(stat => (int)card[(PlayerDetailStat)stat] + better)], card.IsLeft))];
        for (int i = 0; i < Seasons; i++)
        {
            var season = new SeasonRun(games, difficulty, Club, luck);
            while (!season.IsOver) season.Play(team);
            bool[] results = season.Judge(goals);
            for (int j = 0; j < results.Length; j++) met[j] += results[j] ? 1 : 0;
            // All is true for an empty list, so a difficulty without goals reports 100.
            met[^1] += results.All(static isMet => isMet) ? 1 : 0;
        }
        // Integer division cuts the percentage: 33 of 200 seasons give 16, not 16.5.
        return $"{string.Join(" ", met[..^1].Select(static count => count * 100 / Seasons))} all {met[^1] * 100 / Seasons}";
    }

    static string Abilities(IEnumerable<MatchCard[]> teams) => string.Join(" ", teams.Select(static team => Ability.Of(team).ToString("0")));

    /// <summary>
    /// The columns that are printed for a day, as means over all runs. The ability comes before them, together with its components.
    /// </summary>
    static readonly (string Name, int Width, string Format, Func<Day, double> Of)[] columns =
    [
        ("gold", 8, "0", static d => d.Gold), ("rubies", 7, "0", static d => d.Rubies),
        ("normal", 7, "0", static d => d.Cards[0]), ("star", 5, "0", static d => d.Cards[1]), ("mvp", 4, "0", static d => d.Cards[2]), ("legend", 7, "0", static d => d.Cards[3]),
        ("upgrades", 9, "0", static d => d.Upgrades), ("buffs", 6, "0", static d => d.Buffs), ("stages", 7, "0", static d => d.Stages), ("season", 7, "0.0", static d => d.Season),
        ("rank", 5, "0", static d => d.Rank), ("card level", 11, "0", static d => d.CardLevel), ("stuck", 6, "0", static d => d.Stuck),
    ];

    static void Tell(List<Diary> diaries, bool isLong)
    {
        // Needs at least one diary, and takes the number of days from the first, so all diaries
        // must be equally long.
        int runs = diaries.Count, days = diaries[0].Days.Count;
        Console.WriteLine($"\nday level  rating ability = cards + trees + gear + buffs{string.Concat(columns.Select(static c => c.Name.PadLeft(c.Width)))}  waits for");
        foreach (int day in shown.Where(day => day <= days))
        {
            var all = diaries.ConvertAll(diary => diary.Days[day - 1]);
            var layers = string.Join(" + ", Enumerable.Range(0, 4).Select(i => Number(all.Average(d => d.Layers[i]), "0").PadLeft(5)));
            var cells = string.Concat(columns.Select(c => Number(all.Average(c.Of), c.Format).PadLeft(c.Width)));
            // The reason that most runs share on this day. Unlike the numbers it can't be
            // averaged, and it is blank if most runs wait for nothing.
            var waits = all.GroupBy(static d => d.Waits).MaxBy(static g => g.Count())!.Key;
            Console.WriteLine($"{day,3} {all.Average(static d => d.Level),5:0} {all.Average(static d => d.Rating),7:0} {all.Average(static d => d.Ability),7:0} = {layers} {cells}  {waits}");
        }

        // The mean day counts only the runs in which the event happened. If some runs lack it,
        // their share is added: 5 of 20 runs print (25 %), so an early day with a low share isn't
        // taken for typical.
        var first = diaries.SelectMany(static d => d.First).GroupBy(static e => e.Key).Select(static g => (What: g.Key, Day: g.Average(static e => e.Value), Count: g.Count()));
        List("\nfirst days", first.OrderBy(static e => e.Day).Select(e => $"{e.What} {Number(e.Day, "0")}{(e.Count < runs ? $" ({100 * e.Count / runs} %)" : "")}"));
        // Flow gives the net amount per run for each reason, so dividing by the days gives a daily
        // mean. Spending shows as a negative number.
        foreach (int item in new[] { Club.Gold, Club.Rubies })
            List(item == Club.Gold ? "gold a day" : "rubies a day", Flow(item).Select(e => $"{e.Why} {Number(e.Count / days, "0")}"));
        // Missions of tab 1 are measured by days and the others by weeks, where a started week
        // counts as a whole one: 60 days are 9 weeks, so a mission done in 6 of them shows 67.
        List("missions done, % of days or weeks", Book.Missions.Where(static m => m.type != (int)MissionType.MissionPoint).Select(m =>
            $"{m.missionTID} {Number(diaries.Average(d => d.MissionsDone.GetValueOrDefault(m.missionTID)) * 100 / Math.Ceiling(days / (m.missionTab == 1 ? 1.0 : 7)), "0")}"));
        // Compares each day with the next, which takes two days. With one day there would be no
        // pairs, and Average throws on an empty sequence.
        if (days > 1) List("days on which he finished one, %", Step.All.Append(Step.Any).Select(step =>
            $"{step.Name} {Number(diaries.Average(d => d.Days.Zip(d.Days.Skip(1), step.IsDone).Average(static isDone => isDone ? 100.0 : 0)), "0")}"));
        // Prints the success rate over all runs together, then the mean number of tries per run.
        List("how often it went well", diaries.SelectMany(static d => d.Results).GroupBy(static e => e.Key, static e => e.Value).OrderBy(static g => g.Key).Select(g =>
            $"{g.Key} {100 * g.Sum(static e => e.Good) / g.Sum(static e => e.Tried)} % of {Number((double)g.Sum(static e => e.Tried) / runs, "0")}"));
        if (!isLong) return;

        var left = Book.Items.Keys.Where(static item => item is not (Club.Gold or Club.Rubies or Club.Experience)).Select(item => (Item: item, Count: diaries.Average(d => d.Left.GetValueOrDefault(item))));
        List("left in the bag", left.Where(static e => e.Count >= 1).Select(static e => $"{e.Item} {Number(e.Count, "0")}"));
        foreach (int item in Book.Items.Keys.Where(static item => item is not (Club.Gold or Club.Rubies))) List($"item {item}", Flow(item).Select(static e => $"{e.Why} {Number(e.Count, "0.0")}"));
        List("achievement steps", Book.Achievements.Select(a => $"{a.groupTID} {Number(diaries.Average(d => d.Steps.GetValueOrDefault(a.groupTID)), "0.0")}"));

        static string Number(double value, string format) => value.ToString(format);
        static void List(string title, IEnumerable<string> entries) => Console.WriteLine($"{title}: {string.Join(", ", entries)}");

        // Where an item came from and went in all these days. The largest source comes first.
        IEnumerable<(string Why, double Count)> Flow(int item) => diaries.SelectMany(static d => d.Flow).Where(e => e.Key.Item == item)
            .GroupBy(static e => e.Key.Why, static e => e.Value).Select(g => (g.Key, (double)g.Sum() / runs)).OrderByDescending(static e => e.Item2);
    }
}
