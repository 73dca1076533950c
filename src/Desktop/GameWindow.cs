using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Raylib_cs;
using Camera = Ballclub.Platform.World.Camera;
using FontFiles = Ballclub.Platform.Canvas.FontFiles;
using Key = Ballclub.Platform.Input.Key;
using Keys = Ballclub.Platform.Input.Keys;
using Pointers = Ballclub.Platform.Canvas.Pointers;
using Scene = Ballclub.Platform.World.Scene;
using Screen = Ballclub.Platform.Input.Screen;
using Texture = Ballclub.Platform.Assets.Texture;

namespace Ballclub.Desktop;

/// <summary>
/// The game's own window. It gives the host real time, mouse and keys, and lets the painters draw each frame.
/// It can be resized and goes full screen with F11; the picture keeps its shape, with bars beside it.
/// </summary>
public sealed class GameWindow : IDisposable
{
    const int BeforeTidying = 90;
    const long WorthTidying = 64 << 20;
    /// <summary>A full collection halts the thread that mixes sound, too. For so long nobody hears it, since some sound lies ready.</summary>
    static readonly TimeSpan unheard = TimeSpan.FromMilliseconds(25);

    readonly GameHost host;
    readonly WindowInput input = new();
    int frameRate;
    bool fullScreen;
    string? shot;
    Picture drawn;
    long drawnAt, frameEnd, tidied;
    int stillFrames;
    Scene? scene;
    bool isInPark;
    TimeSpan lastPause;

    /// <summary>Counts the windows of this program: tools open one after the other.</summary>
    internal static int Number { get; private set; }

    /// <summary>What is drawn, the lowest layer first.</summary>
    public List<IPainter> Painters { get; } = [];

    public Picture Picture { get; private set; }

    /// <summary>
    /// A picture that would look as the last one isn't drawn: without a graphics card a lobby at rest keeps two cores busy.
    /// </summary>
    public bool RestsWhenStill { get; init; }

    /// <summary>What stands there now is not fit to be seen: the last picture stays for a moment instead.</summary>
    public Func<bool> IsBetweenScenes { get; init; } = static () => false;
    const double LongestGap = 0.25;

    /// <summary>Much happens without the player's hand: the display stays lit though he touches nothing.</summary>
    public Func<bool> IsWatched { get; init; } = static () => false;

    /// <summary>Each frame moves the game as far as one may, however soon it comes, and one in ten is drawn.</summary>
    public bool Hurries { get; init; }

    /// <summary>
    /// Whether the last picture lacked nothing. One that is stored is drawn again until it does: without a window nobody has
    /// looked at the park before, and it is only built when it is drawn.
    /// </summary>
    public Func<bool> IsComplete { get; set; } = static () => true;
    const int MostTries = 400;

    /// <summary>What the last picture took of the main thread, before it was shown.</summary>
    public TimeSpan PaintTime { get; private set; }

    /// <summary>A picture is on the screen for the first time.</summary>
    public event Action? FirstPicture;

    /// <summary>Why no window can open here; null when one can. Asked first, since the library would end the process.</summary>
    public static string? Obstacle =>
        !OperatingSystem.IsLinux() || !string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")) ? FontFiles.Obstacle
        : !string.IsNullOrEmpty(Environment.GetEnvironmentVariable("WAYLAND_DISPLAY")) ? "This desktop only shows programs made for Wayland. Install the package xwayland to see this one."
        : "There is no screen here (DISPLAY isn't set). Use --headless, or a virtual screen: xvfb-run -a ...";

    public GameWindow(GameHost host, Vector2 size, string title = "Ballclub")
    {
        this.host = host;
        if (!Raylib.IsWindowReady()) OpenEmpty(size, title);
        Raylib.SetExitKey(KeyboardKey.Null);
        ShowIcon();
        Measure();
        host.Loop.ReadInput += ReadInput;
        host.Loop.Draw += Draw;
        Device.Browser = Open;
    }

    /// <summary>Only the window, still dark. What is to be seen in it may be made ready meanwhile.</summary>
    public static unsafe void OpenEmpty(Vector2 size, string title = "Ballclub")
    {
        if (Obstacle != null) throw new InvalidOperationException(Obstacle);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        // Vertical sync stays off: the frame rate is a setting of the game and must hold on every screen.
        // The library would halt a minimised window by itself: no server would hear of the player any more, and he couldn't close it.
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | (HasGraphicsCard ? ConfigFlags.Msaa4xHint : 0));
        Raylib.SetTraceLogCallback(&HearWhileOpening);
        WindowInput.AllowHangul();
        Raylib.InitWindow((int)size.X, (int)size.Y, title);
        Raylib.SetTraceLogCallback(null);
        if (!Raylib.IsWindowReady()) throw new InvalidOperationException("no window could be opened");
        Raylib.SetWindowMinSize(640, 360);
    }

    /// <summary>For a window whose size nobody has asked for.</summary>
    public static void Fit()
    {
        // There windows have their size in points.
        if (OperatingSystem.IsMacOS()) return;
        int monitor = Raylib.GetCurrentMonitor();
        Vector2 now = new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()), screen = new(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var size = SizeOn(screen, Raylib.GetWindowScaleDPI().X, now);
        if (size == now) return;
        var place = Raylib.GetMonitorPosition(monitor) + (screen - size) / 2;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)place.X, (int)place.Y);
    }

    /// <summary>On a dense screen a window of the usual size would be tiny, and on a small one its title would lie outside.</summary>
    internal static Vector2 SizeOn(Vector2 screen, float dense, Vector2 usual)
    {
        const float share = 0.9f;
        float most = Math.Min(screen.X / usual.X, screen.Y / usual.Y);
        return most <= 0 ? usual : usual * Math.Min(Math.Max(dense, 1), most * share);
    }

    /// <summary>Without a screen or its driver the library says a word about it, goes on and crashes: this is the last moment to tell the player.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void HearWhileOpening(int level, sbyte* text, sbyte* values)
    {
        string said = Logging.GetLogMessage((nint)text, (nint)values);
        string? obstacle =
            NoDriver.Any(said.Contains) ? "The window needs a graphics driver with OpenGL 3.3, and this screen has none"
            : NoScreen.Any(said.Contains) ? "No window can be opened on this screen"
            : null;
        Console.Error.WriteLine(obstacle == null ? said : $"{obstacle}. ({said})");
        if (obstacle != null) Environment.Exit(1);
    }

    static readonly string[] NoDriver = ["Error: 65542", "Error: 65543", "Error: 65545"], NoScreen = ["Error: 65550", "Failed to initialize"];

    /// <summary>The system's own opener starts even where there is no browser, and gives up a moment later.</summary>
    static bool Open(Uri page)
    {
        const int moment = 400;
        try
        {
            using var opener = Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true });
            return !OperatingSystem.IsLinux() || opener == null || !opener.WaitForExit(moment) || opener.ExitCode == 0;
        }
        catch (Exception e) when (e is System.ComponentModel.Win32Exception or InvalidOperationException)
        {
            Log.Warning($"no browser opens {page}: {e.Message}");
            return false;
        }
    }

    // PERF: without a card the processor draws, and its smooth edges more than double the work (40 against 92 ms a frame,
    // both on a busy machine). Those that Lens makes cost 20 ms.
    internal static bool HasGraphicsCard { get; } = !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri");

    /// <summary>What only makes pictures of the park finer is left out.</summary>
    public static bool IsLate { get; set; }
    readonly FramePace pace = new();

    static unsafe void ShowIcon()
    {
        if (BuiltIn.Main.Load<Texture>("Texture/AppIcon") is not { } icon) return;
        fixed (byte* pixels = icon.ReadPixels().Span)
            Raylib.SetWindowIcon(new Image { Data = pixels, Width = icon.Width, Height = icon.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
    }

    /// <summary>Runs the game until the player or the game ends it.</summary>
    public void Run()
    {
        long last = Stopwatch.GetTimestamp();
        var lastDate = DateTime.UtcNow;
        while (!host.IsEnding)
        {
            long now = Stopwatch.GetTimestamp();
            var date = DateTime.UtcNow;
            double passed = Stopwatch.GetElapsedTime(last, now).TotalSeconds, away = (date - lastDate).TotalSeconds;
            // The exact clock stands still while the machine sleeps; the connections have to hear of it.
            host.Frame(Hurries ? FrameLoop.MostCaughtUp : away > passed + 1 ? away : passed, isHalted: IsUnseen);
            // It may have slept through a flight.
            if (away > 60) TimeZoneInfo.ClearCachedData();
            if (Camera.Main != null) IsLate = pace.IsLateAfter(host.World.Scenes[0], passed * frameRate);
            (last, lastDate) = (now, date);
            DisplaySleep.PutOff(IsWatched() && !IsUnseen);
            if (Raylib.WindowShouldClose()) host.End();
        }
    }

    /// <summary>Stores the picture of the next frame as a PNG file.</summary>
    public void Shoot(string file) => shot = file;

    void ReadInput()
    {
        // One that is stepped has a clock of its own.
        if (host is not HeadlessHost) Time.Start = DateTime.UtcNow.AddSeconds(-Time.RealNow);
        Measure();
        input.Read(Picture, Pointers.Of(host.World).IsWriting);
        if (Keys.Began(Key.F11)) Screen.FullScreen = !Screen.FullScreen;
        if (fullScreen != Screen.FullScreen)
        {
            fullScreen = Screen.FullScreen;
            Raylib.ToggleBorderlessWindowed();
        }
        if (frameRate != Screen.FrameRate && !Hurries) Raylib.SetTargetFPS(frameRate = Screen.FrameRate);
    }

    void Measure()
    {
        // Some systems give a minimised window no size at all.
        if (IsUnseen) return;
        Picture = Picture.In(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Screen.Size = new Vector2(Picture.Width, Picture.Height);
    }

    static bool IsUnseen => Raylib.IsWindowMinimized();

    /// <summary>Once a second it is drawn in any case: another window may have lain above.</summary>
    bool IsStill => RestsWhenStill && shot == null && Picture == drawn && Stopwatch.GetElapsedTime(drawnAt).TotalSeconds < 1 && Painters.TrueForAll(static p => p.IsStill);

    bool IsHeld => shot == null && Stopwatch.GetElapsedTime(drawnAt).TotalSeconds < LongestGap && IsBetweenScenes();

    void Draw()
    {
        // A film passes over most moments.
        if (Painters.Count == 0 || Hurries && Time.Frames % 10 != 0) return;
        if (HasLeftPark()) TidyMemory(isQuiet: true);
        if (IsUnseen || IsStill || IsHeld)
        {
            double left = 1.0 / Math.Max(frameRate, 1) - Stopwatch.GetElapsedTime(frameEnd).TotalSeconds;
            if (++stillFrames == BeforeTidying) TidyMemory(isQuiet: IsUnseen);
            if (left > 0) Raylib.WaitTime(left);
            Raylib.PollInputEvents();
            frameEnd = Stopwatch.GetTimestamp();
            return;
        }
        if (Stopwatch.GetElapsedTime(drawnAt).TotalSeconds < 1) stillFrames = 0;
        (drawn, drawnAt) = (Picture, Stopwatch.GetTimestamp());
        Raylib.BeginDrawing();
        Paint();
        for (int i = 0; i < MostTries && shot != null && !IsComplete(); i++)
        {
            Thread.Sleep(5);
            Paint();
        }
        if (shot != null) Save(shot);
        Raylib.EndDrawing();
        frameEnd = Stopwatch.GetTimestamp();
        FirstPicture?.Invoke();
        FirstPicture = null;
    }

    void Paint()
    {
        Raylib.ClearBackground(Color.Black);
        long start = Stopwatch.GetTimestamp();
        foreach (var painter in Painters)
        {
            Picture.Begin();
            try { painter.Paint(Picture); }
            catch (Exception e) { host.World.Report(painter, e); }
        }
        Rlgl.DrawRenderBatchActive();
        PaintTime = Stopwatch.GetElapsedTime(start);
    }

    /// <summary>
    /// A match leaves the most behind. Before the first picture of the next scene the match's sounds are over, the music has hardly
    /// begun, and nobody notices a long frame.
    /// </summary>
    bool HasLeftPark()
    {
        bool hasLeft = isInPark && Camera.Main == null && scene != host.World.ActiveScene;
        (isInPark, scene) = (Camera.Main != null, host.World.ActiveScene);
        return hasLeft;
    }

    /// <summary>Pictures pass through the memory on their way to the card. What they leave free goes back while nobody waits.</summary>
    /// <param name="isQuiet">Nobody would hear a gap in the sound.</param>
    void TidyMemory(bool isQuiet)
    {
        Textures.GiveBackRoom();
        long made = GC.GetTotalAllocatedBytes();
        if (made - tidied < WorthTidying) return;
        tidied = made;
        if (!isQuiet && lastPause > unheard)
        {
            // It gives less back, but runs beside the game.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
            return;
        }
        long start = Stopwatch.GetTimestamp();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
        lastPause = Stopwatch.GetElapsedTime(start);
        GC.WaitForPendingFinalizers();
        Textures.DropUnused();
        // PERF: without a graphics card pictures lie in the C library's memory, which keeps for itself what was freed.
        if (OperatingSystem.IsLinux()) TrimMemory(0);
    }

    [DllImport("libc", EntryPoint = "malloc_trim")]
    static extern int TrimMemory(nuint keep);

    void Save(string file)
    {
        shot = null;
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder) Directory.CreateDirectory(folder);
        var image = Raylib.LoadImageFromScreen();
        int top = image.Height - Picture.Y - Picture.Height;
        Raylib.ImageCrop(ref image, new Rectangle(Picture.X, top, Picture.Width, Picture.Height));
        if (!Raylib.ExportImage(image, file)) Log.Error($"the picture could not be stored as '{file}'");
        Raylib.UnloadImage(image);
    }

    public void Dispose()
    {
        host.Loop.ReadInput -= ReadInput;
        host.Loop.Draw -= Draw;
        input.Dispose();
        Raylib.CloseWindow();
        Number++;
    }
}
