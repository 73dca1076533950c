using System.Diagnostics;
using System.Runtime.InteropServices;
using Ballclub;
using Ballclub.Desktop;
using Ballclub.Desktop.Demo;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;

Options options;
try { options = Options.Read(args); }
catch (FormatException e)
{
    LastWords.Say($"{e.Message}\n\n{Options.Help}");
    return 2;
}
if (options.AsksHelp)
{
    Console.WriteLine(Options.Help);
    return 0;
}
if (!options.Headless && GameWindow.Obstacle is { } obstacle)
{
    LastWords.Say(obstacle);
    return 1;
}

AppDomain.CurrentDomain.UnhandledException += static (_, end) => LastWords.OfCrash(end.ExceptionObject);
if (!options.Headless) _ = CodeAhead.CompileLater();
GameHost host = options.Headless ? new HeadlessHost(options.Date ?? DateTime.Now) : new GameHost(DateTime.Now);
// PERF: loading the libraries for a window takes as long as preparing the game, so both happen at the same time.
var start = Task.Run(() => GameStart.Into(host, options.Start));
if (!options.Headless)
{
    GameWindow.OpenEmpty(options.Size);
    if (!options.AsksSize) GameWindow.Fit();
}
try { start.GetAwaiter().GetResult(); }
catch (FormatException e)
{
    LastWords.Say(e.Message);
    return 2;
}
Log.Info($"{AboutRun.Describe()}, seed {options.Start.Seed}, options: {string.Join(' ', args)}");
// An end requested from outside works like one from inside, so connections are closed and settings written. Somebody who
// asks again doesn't have to wait. A closed terminal always asks twice, though: first its shell does, then the system.
bool isAsked = false;
void Ask(PosixSignalContext signal) => (signal.Cancel, isAsked) = (!isAsked || signal.Signal == PosixSignal.SIGHUP, true);
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Ask);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Ask);
using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Ask);
host.Loop.ReadInput += () =>
{
    if (isAsked) host.End();
};

using var club = new ClubLock();
if (club.IsOpenElsewhere)
{
    Console.Error.WriteLine($"This club is already open: another game is using {DataFolder.Path}. Close that game, or open another club with --data DIR.");
    if (options.Headless || options.Demo != null) return 1;
    SecondStart.Tell();
}
else if (options.Match is { } match)
    try { match.Open(); }
    catch (FormatException e)
    {
        LastWords.Say(e.Message);
        return 2;
    }
else if (options.Demo == null)
{
    HomeServers.Start(host, options.Start);
    AppScene.Load(SceneType.LogoScene, force: true);
}
var yard = options.Demo is { } ticks ? Yard.Open(ticks) : null;

if (options.Hashes) PlayHashes.Tell(host);

if (host is HeadlessHost headless)
{
    // Only the pictures of the tour are drawn, so it is as fast as without them.
    using var camera = options.TakesPictures ? new GameWindow(host, options.Size) : null;
    var seen = camera == null ? null : new GamePainters(host.World);
    var walk = options.BeginTour(host, camera, () => camera!.Painters.AddRange(seen!.All));
    if (camera != null) camera.IsComplete = () => seen!.IsComplete;
    headless.Step();
    if (options.Timing) Tell("ready");
    // A run that ends by itself is as fast as possible. Any other runs at normal speed.
    bool hurries = options.Demo > 0 || walk != null || options.Hashes;
    long begun = Stopwatch.GetTimestamp();
    while (!host.IsEnding)
    {
        while (!hurries && Stopwatch.GetElapsedTime(begun).TotalSeconds < Time.RealNow) Thread.Sleep(1);
        headless.Step();
        camera?.Painters.Clear();
    }
    return walk?.Failure == null ? 0 : 1;
}

using var window = new GameWindow(host, options.Size)
{
    RestsWhenStill = true,
    Hurries = options.Hashes,
    IsBetweenScenes = static () => AppScene.isBetweenScenes || TheMatch.gameMgr is { isBetweenScenes: true },
    IsWatched = static () => AppScene.sceneType is SceneType.GamePlayScene or SceneType.SeasonScene or SceneType.PvpMatchScene or SceneType.LoginScene,
};
using var speakers = new Speakers(host.Mixer);
if (yard == null)
{
    var painters = new GamePainters(host.World);
    window.Painters.AddRange(painters.All);
    host.World.CanBeDrawn = painters.CanBeDrawn;
}
else window.Painters.AddRange([new SpacePainter(() => [new BallsPart(yard), new LawnPart(), new BoardsPart(host.World), new SkyPart()]), new CanvasPainter(host.World)]);
if (options.Timing) window.FirstPicture += () => Tell("first picture");
if (options.Shot is { } file)
    host.Loop.Layout += () =>
    {
        if (Time.RealNow < 1) return;
        window.Shoot(file);
        host.End();
    };
var tour = options.BeginTour(host, window);
window.Run();
return club.IsOpenElsewhere || tour?.Failure != null ? 1 : 0;

static void Tell(string what)
{
    using var process = Process.GetCurrentProcess();
    Log.Info($"{what} {(DateTime.Now - process.StartTime).TotalSeconds:0.00} s after the start");
}
