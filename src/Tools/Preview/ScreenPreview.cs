/*
 * Shows one screen of the game with sample data, to a person or to a script. Run splits the words
 * between itself and the game's options, starts the game and opens the wanted case on a Stage.
 * Without a window it steps through a tour or prints the tree; with one, Store takes pictures or
 * Follow reacts to keys and saved files. The exit code is 1 if the screen can't be opened or the
 * tour fails.
 */
using Ballclub.Desktop;
using Ballclub.Desktop.People;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;

namespace Ballclub.Tools;

/// <summary>
/// Opens one screen with sample data. In a window, it is updated whenever a file is saved, and the arrow keys step through its
/// cases. With --shot it stores a picture of each case, with --headless it prints the tree with its areas. Also --case NAME,
/// --lang kor|int, --size 1280x720, and a tour over this one screen with --tour FILE --shots DIR.
/// </summary>
sealed class ScreenPreview : IPreview
{
    const double Settled = 0.6, LookAgain = 0.3;

    public (string, string) Example => ("StyleSheet", "a screen; in the window, the arrow keys go through its cases");
    public string Options => "--case NAME --shot FILE --headless --lang kor|int --size 1280x720 --tour FILE --shots FOLDER --seed NUMBER";

    /// <summary>
    /// A template can be named by its path or by the part after the last slash. A name without a
    /// slash comes out twice, hence Distinct.
    /// </summary>
    public IEnumerable<string> Names => Stage.Templates().SelectMany(static t => new[] { t, t[(t.LastIndexOf('/') + 1)..] }).Distinct();

    public int Run(string name, string[] words)
    {
        var arguments = new Arguments(words);
        var (shot, wanted) = (arguments.Option("shot"), arguments.Option("case"));
        bool headless = arguments.Flag("headless");
        var options = Desktop.Options.Read([.. arguments.Rest(), "--fresh"]);

        GameHost host = headless ? new HeadlessHost() : new GameHost(DateTime.Now);
        GameStart.Into(host, options.Start);
        AppMaster.Initialize();
        AppData.Initialize();
        var stage = new Stage(name);
        if (!stage.Open(wanted)) return 1;
        if (headless)
        {
            var steps = (HeadlessHost)host;
            if (options.BeginTour(host, null) is { } walk)
            {
                while (!host.IsEnding) steps.Step();
                return walk.Failure == null ? 0 : 1;
            }
            steps.Step(30);
            Console.Write(stage.Describe());
            return 0;
        }

        using var window = new GameWindow(host, options.Size, $"{stage.Name}: {stage.Case}");
        var views = new ViewPainter();
        window.Painters.Add(views);
        window.Painters.Add(new CanvasPainter(host.World));
        var tour = options.BeginTour(host, window);
        // Pictures go before following. A tour without pictures gets neither, so arrow keys and
        // saved files don't change its screen.
        if (shot != null) Store(host, window, views, stage, shot, wanted != null);
        else if (tour == null) Follow(host, stage);
        window.Run();
        return tour?.Failure == null ? 0 : 1;
    }

    static void Store(GameHost host, GameWindow window, ViewPainter views, Stage stage, string file, bool one)
    {
        double opened = Time.RealNow;
        bool first = true;
        host.Loop.Layout += () =>
        {
            if (host.IsEnding || Time.RealNow < opened + Settled) return;
            views.Settle();
            // The first picture has the name asked for, and later ones add their case: a.png, then
            // a-Long.png.
            var to = first ? file : Path.ChangeExtension(file, null) + $"-{stage.Case}{Path.GetExtension(file)}";
            window.Shoot(to);
            Console.WriteLine(to);
            first = false;
            host.Loop.ReadInput += Next;
        };
        // The case changes when input is next read, not during layout. Next takes itself off
        // first, so it runs once per picture.
        void Next()
        {
            host.Loop.ReadInput -= Next;
            if (one || !stage.NextCase(1, around: false)) host.End();
            // Starts the waiting time afresh for the new case.
            opened = Time.RealNow;
        }
    }

    static void Follow(GameHost host, Stage stage)
    {
        double next = 0;
        var last = stage.Saved;
        host.Loop.ReadInput += () =>
        {
            if (Keys.Began(Key.Right)) stage.NextCase(1, around: true);
            if (Keys.Began(Key.Left)) stage.NextCase(-1, around: true);
            if (Time.RealNow < next) return;
            next = Time.RealNow + LookAgain;
            if (stage.Saved == last) return;
            // Noted before opening, so a file with mistakes is tried once per save and not at
            // every look.
            last = stage.Saved;
            Log.Info(stage.Open(stage.Case) ? $"{stage.Name} again" : $"{stage.Name} has mistakes; the last good one stays");
        };
    }
}
