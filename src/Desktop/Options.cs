/*
 * Turns the command-line arguments into one object of settings, and starts the scripted tour if
 * one was asked for. Read walks through the arguments once and writes each into a property, into
 * Start or into a local variable; then it rejects combinations that contradict each other and
 * builds the match. Value, Area and Wrong help it to fetch and check values, and bad input ends in
 * a FormatException whose message can be shown as it is. BeginTour is called later on the finished
 * object, as it needs a running host and perhaps a window.
 */
using System.Globalization;
using System.Numerics;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.Tours;

namespace Ballclub.Desktop;

/// <summary>The command line.</summary>
public sealed class Options
{
    /// <summary>
    /// Written by hand and not derived from the switch in Read, so an option that is added or
    /// changed there must be changed here too.
    /// </summary>
    public const string Help = """
        ./play [options]

        To play:
          --match            start a match at once: you play the home club
          --watch            start a match in which the computer plays both sides
          --clubs AWAY HOME  the clubs of that match, by number or name
          --park NAME        the ballpark of that match; without it, the home club's own
          --data DIR         keep your club and your settings in this folder
          --fresh            start with an empty data folder, which is deleted at the end
          --lang kor|int     Korean or international (English) texts
          --size 1280x720    size of the window

        To develop and test:
          --headless         no window and no sound
          --date 2026-12-24  with --headless: the game begins at noon of that day, so every run has the same events
          --seed N           the same random numbers in every run; with a window, the servers still use their own
          --shot FILE        store a picture after a second, then end
          --tour FILE        follow the steps in this file, then end; the exit code is 1 if a step fails
          --shots DIR        the folder for a tour's pictures; with --headless, only these are drawn, which is many times faster
          --timing           print how long the start took
          --hashes           play a match as fast as possible and print a number after each play, then end
          --developer        F1 lists the keys for developers, and the servers accept developers' commands
          --demo [TICKS]     show a yard of bouncing balls instead of the game, for that many ticks
        """;

    /// <summary>
    /// The random seed stays unless --seed replaces it. The object itself is fixed, but Read fills
    /// in its members.
    /// </summary>
    public StartOptions Start { get; } = new() { Seed = (ulong)Random.Shared.NextInt64(), KeepsLog = true };
    public bool Headless { get; private set; }
    /// <summary>The day on which a game without a window begins; null for today. A game with a window uses the machine's clock.</summary>
    public DateTime? Date { get; private set; }
    public Vector2 Size { get; private set; } = Screen.Reference;
    /// <summary>
    /// Tells a size from the command line apart from the default, even if both are equal.
    /// </summary>
    public bool AsksSize { get; private set; }
    public string? Shot { get; private set; }
    public string? TourFile { get; private set; }
    public string Shots { get; private set; } = "shots";
    /// <summary>True if a tour without a window still takes pictures. This needs a screen, and only these pictures are drawn.</summary>
    public bool TakesPictures { get; private set; }
    public bool Timing { get; private set; }
    /// <summary>A match to begin with, in place of the sign-in.</summary>
    public LocalMatch? Match { get; private set; }
    /// <summary>Logs numbers for comparing runs: with the same seed, they must be the same with and without a window.</summary>
    public bool Hashes { get; private set; }
    public bool AsksHelp { get; private set; }
    /// <summary>How many ticks the demo runs; 0 for no end, null for the game itself.</summary>
    public int? Demo { get; private set; }

    /// <summary>Reads the command line. Throws a <see cref="FormatException"/> that says what would be valid.</summary>
    public static Options Read(params ReadOnlySpan<string> args)
    {
        var o = new Options();
        // These are collected first and used after the loop, because several options contribute to
        // one match and may come in any order.
        bool isMatch = false, isWatched = false, hasShots = false;
        (string Away, string Home) clubs = ("1", "2");
        string? park = null;
        for (int i = 0; i < args.Length; i++)
        {
            // An option given twice overwrites its earlier value. After Value has run, args[i] is
            // the value and no longer the option, which the cases below rely on.
            switch (args[i])
            {
                case "--fresh": o.Start.Fresh = true; break;
                case "--headless": o.Headless = true; break;
                case "--date": o.Date = DateTime.TryParseExact(Value(args, ref i), "yyyy-MM-dd", null, DateTimeStyles.None, out var day) ? day.AddHours(12) : throw Wrong(args[i], "--date takes a day such as 2026-12-24"); break;
                case "--timing": o.Timing = true; break;
                case "--match": isMatch = true; break;
                case "--watch": isMatch = isWatched = true; break;
                case "--hashes": isMatch = isWatched = o.Hashes = true; break;
                // Must stand before the next case. Otherwise, for "--clubs 3" at the end, the
                // second call of Value would complain that "3 needs a value", since i has already
                // moved on.
                case "--clubs" when i + 2 >= args.Length: throw new FormatException("--clubs needs two clubs");
                // The tuple is evaluated from left to right, so the first value is the away club.
                case "--clubs": (isMatch, clubs) = (true, (Value(args, ref i), Value(args, ref i))); break;
                case "--park": (isMatch, park) = (true, Value(args, ref i)); break;
                case "--developer": o.Start.Developer = true; break;
                // Reading goes on after this, so a wrong option behind it still throws.
                case "--help" or "-h": o.AsksHelp = true; break;
                case "--data": o.Start.Data = Value(args, ref i); break;
                case "--shot": o.Shot = Value(args, ref i); break;
                case "--tour": o.TourFile = File.Exists(Value(args, ref i)) ? args[i] : throw Wrong(args[i], "--tour takes a file with steps"); break;
                case "--shots": (o.Shots, hasShots) = (Value(args, ref i), true); break;
                case "--seed": o.Start.Seed = ulong.TryParse(Value(args, ref i), out ulong seed) ? seed : throw Wrong(args[i], "--seed takes a whole number"); break;
                case "--size": (o.Size, o.AsksSize) = (Area(Value(args, ref i)), true); break;
                case "--lang": o.Start.Language = Value(args, ref i) is "kor" or "int" ? args[i] : throw Wrong(args[i], "--lang takes kor or int"); break;
                case "--demo":
                    int ticks = 0;
                    // The number is optional: i only moves on if the next argument is one. "--demo
                    // 600" gives 600; in "--demo --headless", ticks becomes 0 and --headless is
                    // read as the next option.
                    if (i + 1 < args.Length && int.TryParse(args[i + 1], out ticks)) i++;
                    o.Demo = ticks;
                    break;
                // Also catches surplus values: in "--clubs 1 2 3", the 3 ends up here.
                default: throw new FormatException($"there is no option '{args[i]}'");
            }
        }
        // Combinations are checked only now, so that the order of the options doesn't matter.
        if (o.Start is { Fresh: true, Data: not null }) throw new FormatException("--fresh makes a folder of its own; leave out --data");
        if (o.Date != null && !o.Headless) throw new FormatException("--date needs --headless: with a window it is today");
        if (o.Headless && o.Shot != null) throw new FormatException("--shot needs the window; leave out --headless");
        // Stays null unless an option set isMatch; --clubs and --park do so too, without --match.
        if (isMatch) o.Match = new LocalMatch { away = clubs.Away, home = clubs.Home, park = park, isWatched = isWatched };
        // If one of these conditions fails, there is no error, only no pictures.
        o.TakesPictures = o.Headless && hasShots && o.TourFile != null && GameWindow.Obstacle == null;
        return o;
    }

    /// <summary>Starts the tour from the command line. The program ends with it. Without a window, it takes no pictures.</summary>
    public Tour? BeginTour(GameHost host, GameWindow? window, Action? beforeShot = null)
    {
        if (TourFile == null) return null;
        // The tour gets null instead of a function if there is no window to take pictures of.
        var tour = new Tour(host, File.ReadAllText(TourFile), window == null ? null : name =>
        {
            beforeShot?.Invoke();
            window.Shoot(Path.Combine(Shots, name + ".png"));
        }) { Translate = TourWords.Of };
        // Checked at each Draw, since the tour advances while the host's loop runs.
        host.Loop.Draw += () =>
        {
            if (tour.IsDone) host.End();
        };
        return tour;
    }

    /// <summary>
    /// Moves i on to the value, so the loop doesn't read it as an option. On failure i hasn't
    /// moved, and the message names the option.
    /// </summary>
    static string Value(ReadOnlySpan<string> args, ref int i) =>
        i + 1 < args.Length ? args[++i] : throw new FormatException($"{args[i]} needs a value");

    /// <summary>
    /// Needs exactly two whole numbers around a small x: 320x180 passes, while 319x180, 1280X720
    /// and 1280x720x2 throw.
    /// </summary>
    static Vector2 Area(string text) =>
        text.Split('x') is [var w, var h] && int.TryParse(w, out int width) && int.TryParse(h, out int height) && width >= 320 && height >= 180
            ? new Vector2(width, height)
            : throw Wrong(text, "--size takes a width and a height such as 1280x720, 320x180 at least");

    /// <summary>
    /// Returns the exception rather than throwing it, so that callers can use it in a throw
    /// expression within a condition.
    /// </summary>
    static FormatException Wrong(string value, string rule) => new($"{rule}, not '{value}'");
}
