/*
 * Simulates batted balls in a match without a window and reports on them at the console. Both ways
 * in listen to the log, open a match from a park and a seed, and hit through one BattedPlay. One
 * shows a single play and can draw its map; the other draws many plays at random and checks what
 * became of the men. Both return 0 on success and 1 otherwise.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>Plays one batted ball with fielders and runners, and prints what happens when.</summary>
static class FieldPlay
{
    /// <param name="seed">Also decides which clubs play.</param>
    internal static WatchedMatch Open(string park, int seed)
    {
        // The host gets its content and the tables are set up before the stadium row is looked up.
        // First throws if no row has this park as its resource.
        var host = new HeadlessHost();
        GameContent.Into(host);
        AppTables.Initialize();
        var (away, home) = SeasonClubs.Pair(seed);
        return new WatchedMatch(host, (ulong)seed, SeasonClubs.Team(away), SeasonClubs.Team(home), StadiumTBL.GetDicData().Values.First(row => row.resource == park).TID);
    }

    /// <summary>Prints the errors in the log. Lines with a tag such as "[Skill]" aren't errors.</summary>
    internal static IDisposable Errors(Action<string>? warned = null, Func<string>? where = null) => Log.Listen((level, line) =>
    {
        if (level == LogLevel.Warning) warned?.Invoke(line);
        // A line tagged [MATCH] is printed although it starts with a bracket; others that start
        // with '[' or '#' are dropped.
        if (level == LogLevel.Error && (line.StartsWith("[MATCH]") || !line.StartsWith('#') && !line.StartsWith('['))) Console.WriteLine(where == null ? line : $"{where()}: {line}");
    });

    public static int Show(string park, float speed, float up, float side, string runners, int outs, int seed, string? map)
    {
        using var log = Errors();
        var match = Open(park, seed);
        var play = new BattedPlay(match);
        bool isPlayed = play.Hit(speed, up, side, runners, outs);
        Tell(play);
        if (map != null) FieldDrawing.Save(GameWorld.Current.Find(park)!.Get<ParkOutline>()!, play, map);
        Console.WriteLine(match.Failure?.ToString() ?? $"{play.Outs} out, {play.Runs} runs, {play.Length:f1} s");
        return isPlayed ? 0 : 1;
    }

    static void Tell(BattedPlay play)
    {
        foreach (var (time, what) in play.Moments) Console.WriteLine($"{time,6:f2}  {what}");
    }

    /// <summary>
    /// Plays random balls with all combinations of runners and outs. Prints every play that went wrong, and how often grounders are outs.
    /// </summary>
    public static int Random(string park, int count, int seed)
    {
        using var log = Errors();
        var match = Open(park, seed);
        var play = new BattedPlay(match);
        // Separate from the match's own seed. A seed repeats the same plays only while the order
        // of the draws below stays the same.
        var chance = new Chance((ulong)seed + 1000);
        int faults = 0, grounders = 0, outs = 0;
        List<float> spare = [];
        for (int i = 0; i < count; i++)
        {
            float speed = chance.Range(18f, 46), up = chance.Range(-15f, 55), side = chance.Range(-44f, 44);
            string runners = string.Concat("123".Where(_ => chance.Range(0, 2) == 0));
            int before = chance.Range(0, 3);
            if (!play.Hit(speed, up, side, runners, before))
            {
                Console.WriteLine(match.Failure);
                return 1;
            }
            // The batter counts too: runners "13" make three men, so 1 out, 1 run and 1 on base
            // add up. The sum isn't checked once the third out is made.
            string fault = play.Length > 20 ? "it lasted too long"
                : play.Outs + before < 3 && play.Outs + play.Runs + play.LeftOn != runners.Length + 1 ? $"{runners.Length + 1} men became {play.Outs} outs, {play.Runs} runs and {play.LeftOn} on base" : "";
            if (fault != "")
            {
                faults++;
                Console.WriteLine($"{speed:f1} {up:f1} {side:f1} --runners {runners} --outs {before}: {fault}");
                if (faults <= 3) Tell(play);
            }
            if (play.IsRoutine)
            {
                grounders++;
                if (play.Outs > 0) outs++;
                if (play.ToSpare is { } time) spare.Add(time);
            }
        }
        // Sorted so that the 10 %, middle and 90 % values can be read by index: of 20 times, those
        // at 2, 10 and 18.
        spare.Sort();
        if (spare.Count > 0) Console.WriteLine($"{grounders} routine grounders, {100f * outs / grounders:f0} % outs, {spare[spare.Count / 10]:f2} {spare[spare.Count / 2]:f2} {spare[spare.Count * 9 / 10]:f2} s to spare at first");
        Console.WriteLine($"{faults} faults");
        return faults == 0 ? 0 : 1;
    }
}
