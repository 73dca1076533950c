/*
 * Turns the words of a command line into one of several ways to try a hit. Run checks the options,
 * then takes the first mode that fits: many catches, random plays, random flights, a film, a whole
 * play, a window, or else a single flight without a window. That last one is worked out here: the
 * ball is hit in a BallYard, Plan turns its segments into lines of text, and FieldDrawing stores
 * the picture. Bad input ends in a UseException, and the number returned is the exit code.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Host;

namespace Ballclub.Tools;

/// <summary>Hits a ball and prints its path, segment by segment, with a drawing from above and from the side.</summary>
sealed class FieldCommand : ICommand
{
    public string Use => "field SPEED ANGLE DIRECTION [PARK] [--shot FILE] [--window [--hour dusk] [--time 2]] | field … --men [--runners 13] [--outs 1] [--seed 1] [--map FILE | --film FOLDER [--every 0.2]] | field --random COUNT [PARK] [--men] | field --catches COUNT [PARK] [--map FILE]";
    public string About => "hits a ball and shows where it goes, or hits many at random. SPEED is in metres a second, or in km/h as in 155km/h; ANGLE is in degrees up, DIRECTION in degrees towards first base. With --men a whole play follows";

    public int Run(Arguments arguments)
    {
        var (shot, hour, time, random) = (arguments.Option("shot"), arguments.Option("hour") ?? "dusk", arguments.Option("time"), arguments.Option("random"));
        var (catches, film) = (arguments.Option("catches"), arguments.Option("film"));
        bool window = arguments.Flag("window"), men = arguments.Flag("men");
        var (runners, outs, seed, map) = (arguments.Option("runners") ?? "", arguments.Number("outs", 0, least: 0), arguments.Number("seed", 1), arguments.Option("map"));
        string? every = arguments.Option("every");
        var given = arguments.Words();
        // Each character of --runners is one base, so "13" puts men on first and third. The order
        // doesn't matter to this check, and a repeated base passes it.
        if (runners.Any(static on => on is < '1' or > '3') || outs > 2) throw new UseException("--runners are on the bases 1, 2 and 3, and --outs are 0, 1 or 2");
        // && binds before ||, so --map alone is refused, but --map with --catches passes. --film
        // also lifts the whole check, because a film plays a full play without --men.
        if (!men && film == null && (runners.Length > 0 || outs > 0 || map != null && catches == null)) throw new UseException("--runners, --outs and --map need --men");
        if (!men) Log.Least = LogLevel.Warning;
        if (catches != null) return FieldCatches.Run(given.Length > 0 ? Known(given[0]) : "Saltmarch", (int)Values.Number(catches), seed, map);
        if (random != null && men) return FieldPlay.Random(given.Length > 0 ? Known(given[0]) : "Saltmarch", (int)Values.Number(random), seed);
        if (random != null) return Random((int)Values.Number(random), given.Length > 0 ? [Known(given[0])] : Parks);
        // In the modes above the first word is a park. From here on the first three are numbers
        // and the park comes fourth. A speed of "155km/h" loses its last four characters and
        // becomes 155 / 3.6, about 43.1 m/s.
        if (given.Length is < 3 or > 4) throw new UseException("a hit needs three numbers, and a park may follow them");
        // "./tool match --plays" prints speeds in km/h, so they can be used here.
        float speed = given[0].EndsWith("km/h") ? Values.Number(given[0][..^4]) / 3.6f : Values.Number(given[0]), up = Values.Number(given[1]), side = Values.Number(given[2]);
        var park = Known(given.Length > 3 ? given[3] : "Saltmarch");
        // Tested before --men, so --film wins when both are given. Without --every the film gets
        // 0, which means the catch alone.
        if (film != null) return FieldFilm.Run(park, new Vector3(speed, up, side), runners, outs, seed, film, every == null ? 0 : Values.Number(every));
        if (men) return FieldPlay.Show(park, speed, up, side, runners, outs, seed, map);
        if (window)
        {
            FieldFlight.Show(park, new Vector3(speed, up, side), hour, shot, time == null ? 2 : Values.Number(time));
            return 0;
        }

        shot ??= Path.Combine(Path.GetTempPath(), "field.png");
        _ = new HeadlessHost();
        var yard = new BallYard(park);
        // A hit that the yard refuses ends with exit code 1, before anything is printed or drawn.
        if (!yard.Hit(speed, up, side)) return 1;
        foreach (var line in Plan(yard.Ball)) Console.WriteLine(line);
        FieldDrawing.Save(yard, shot);
        Console.WriteLine($"drawn in {shot}");
        Console.WriteLine($"carry {yard.Carry:f1} m");
        return 0;
    }

    /// <summary>Hits random balls and reports each one that does something impossible.</summary>
    static int Random(int count, IEnumerable<string> parks)
    {
        // Counted over all the parks, while home runs are counted for each park by its own
        // FlightCheck. A single fault makes the exit code 1, so a script can test for it.
        int faults = 0;
        foreach (var park in parks)
        {
            _ = new HeadlessHost();
            var check = new FlightCheck(park, 11);
            for (int i = 0; i < count; i++)
                if (check.Random() is { } fault)
                {
                    faults++;
                    Console.WriteLine($"{park}: {fault}");
                }
            Console.WriteLine($"{park}: {count} hits, {check.HomeRuns} home runs");
        }
        Console.WriteLine($"{faults} faults");
        return faults == 0 ? 0 : 1;
    }

    /// <summary>
    /// The name must match in upper and lower case too: "saltmarch" is refused, and the message
    /// lists the names that work.
    /// </summary>
    internal static string Known(string park) =>
        Parks.Contains(park) ? park : throw new UseException($"there is no park '{park}'; valid: {string.Join(", ", Parks)}");

    /// <summary>
    /// The folder is read again at each use. "Hours" lies among the parks but is none, and the
    /// ordinal order stays the same whatever the language of the system.
    /// </summary>
    static IEnumerable<string> Parks =>
        Directory.GetFiles(ContentFolder.File("Stadiums"), "*.tree").Select(f => Path.GetFileNameWithoutExtension(f)!)
            .Where(static name => name != "Hours").Order(StringComparer.Ordinal);

    /// <summary>
    /// Runs only while the caller loops over it, so it describes the ball as it is then, after Hit.
    /// Bounces come first, then rolls, then the verdict; slots not in use are skipped.
    /// </summary>
    static IEnumerable<string> Plan(BallPhysics ball)
    {
        foreach (var item in ball.BallBounce_Array)
            if (item.IsUse)
            {
                string end = item.ImpactMesh == Vell.Mechanism.MeshAttribute.NN_Normal ? "ground" : item.ImpactMesh.ToString();
                // A top time below 0 is raised to 0, so that the height is not taken from before
                // the segment began.
                string line = Line(item, $"flies at {item.Velocity,5:f1} m/s, {item.LHDegree,5:f1} up, top {item.CalcPosition(MathF.Max(item.Max_Height_Time, 0)).Y,4:f1} m, to {end}");
                yield return item.Is_Over_HomeRunChecker ? $"{line}, over the home-run line at {item.GetOverFenceTime():f2} s" : line;
            }
        foreach (var item in ball.BallRoll_Array)
            if (item.IsUse) yield return Line(item, $"rolls at {item.Velocity,5:f1} m/s{(item.IsImpact ? $" to {item.ImpactMesh}" : "")}");
        // Foul is tested first, so a foul ball that also clears the fence is not called a home
        // run.
        yield return Vell.BallUtility.CheckFoulBall(ball, -1) ? "foul" : ball.IsOverFence(out _) ? "home run" : "fair";
    }

    static string Line(BallItemBase item, string what) => $"{item.StartTime,6:f2} to {item.EndTime,5:f2} s  {Place(item.StartPos)} > {Place(item.ImpactPos)}  {what}";
    static string Place(Vector3 p) => $"({p.X,6:f1} {p.Y,5:f1} {p.Z,6:f1})";
}
