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
/// The window of the game. It gives time, mouse and keys to the host, and lets the painters draw each frame. The player can resize
/// it, or switch to full screen with F11. The picture fills it; only a very wide or a very narrow window has black bars.
/// </summary>
public sealed class GameWindow : IDisposable
{
    const int BeforeTidying = 90;
    const long WorthTidying = 64 << 20;
    /// <summary>
    /// A full garbage collection also stops the thread that mixes the sound. Nobody hears a pause of up to this length, since
    /// some sound is always buffered.
    /// </summary>
    static readonly TimeSpan unheard = TimeSpan.FromMilliseconds(25);

    readonly GameHost host;
    readonly WindowInput input = new();
    int frameRate;
    bool fullScreen;
    string? shot;
    Picture drawn;
    long drawnAt, gapBegan, frameEnd, tidied;
    int stillFrames;
    Scene? scene;
    bool isInPark;
    TimeSpan lastPause;

    /// <summary>The number of windows that this program has opened. Tools open several, one after another.</summary>
    internal static int Number { get; private set; }

    /// <summary>The painters in drawing order: the lowest layer comes first.</summary>
    public List<IPainter> Painters { get; } = [];

    public Picture Picture { get; private set; }

    /// <summary>
    /// Skips frames that would look like the last one. Without a graphics card, drawing a lobby in which nothing moves would
    /// keep two processor cores busy.
    /// </summary>
    public bool RestsWhenStill { get; init; }

    /// <summary>Returns true while the scene is changing. Then the last picture stays for a moment.</summary>
    public Func<bool> IsBetweenScenes { get; init; } = static () => false;
    const double LongestGap = 0.25;

    /// <summary>Returns true if the player watches without touching anything, so that the display must stay on.</summary>
    public Func<bool> IsWatched { get; init; } = static () => false;

    /// <summary>
    /// Runs the game as fast as possible: each frame advances it by the longest allowed time, and only one frame in ten is drawn.
    /// </summary>
    public bool Hurries { get; init; }

    /// <summary>
    /// Returns true if the last picture was complete. A picture that is to be saved is drawn again until it is. The ballpark, for
    /// example, is only created when it is drawn for the first time.
    /// </summary>
    public Func<bool> IsComplete { get; set; } = static () => true;
    const int MostTries = 400;

    /// <summary>How long drawing the last picture took on the main thread, before it was shown.</summary>
    public TimeSpan PaintTime { get; private set; }

    /// <summary>Raised when the first picture is on the screen.</summary>
    public event Action? FirstPicture;

    /// <summary>
    /// Returns why no window can be opened here, or null if one can. This must be checked first, because the window
    /// library would end the whole process.
    /// </summary>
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

    /// <summary>Opens a black window. The first scene can be prepared while it is open.</summary>
    public static unsafe void OpenEmpty(Vector2 size, string title = "Ballclub")
    {
        if (Obstacle != null) throw new InvalidOperationException(Obstacle);
        // Vertical sync stays off: the frame rate is a setting of the game, and must be the same on every screen. AlwaysRunWindow
        // is needed since the library would otherwise stop a minimised window. Then the connections to the servers would be lost,
        // and the player couldn't close the window.
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | (HasGraphicsCard ? ConfigFlags.Msaa4xHint : 0));
        Raylib.SetTraceLogCallback(&HearWhileOpening);
        WindowInput.AllowHangul();
        Raylib.InitWindow((int)size.X, (int)size.Y, title);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Hear);
        if (!Raylib.IsWindowReady()) throw new InvalidOperationException("no window could be opened");
        Raylib.SetWindowMinSize(640, 360);
    }

    /// <summary>Chooses the size of the window, if the player hasn't given one.</summary>
    public static void Fit()
    {
        // On macOS, the size of a window doesn't depend on the resolution of the screen.
        if (OperatingSystem.IsMacOS()) return;
        int monitor = Raylib.GetCurrentMonitor();
        Vector2 now = new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()), screen = new(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var size = SizeOn(screen, Raylib.GetWindowScaleDPI().X, now);
        if (size == now) return;
        var place = Raylib.GetMonitorPosition(monitor) + (screen - size) / 2;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)place.X, (int)place.Y);
    }

    /// <summary>
    /// Returns the window size for a screen. On a screen with high resolution, a window of the usual size would be tiny. On a
    /// small screen, its title bar would be outside.
    /// </summary>
    internal static Vector2 SizeOn(Vector2 screen, float dense, Vector2 usual)
    {
        const float share = 0.9f;
        float most = Math.Min(screen.X / usual.X, screen.Y / usual.Y);
        return most <= 0 ? usual : usual * Math.Min(Math.Max(dense, 1), most * share);
    }

    /// <summary>
    /// Without a screen or a graphics driver, the library only logs a message and then crashes. So this is the last chance to
    /// tell the player what is wrong.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void HearWhileOpening(int level, sbyte* text, sbyte* values)
    {
        string said = Logging.GetLogMessage((nint)text, (nint)values);
        if (level < (int)TraceLogLevel.Warning)
        {
            if (DriverFacts.Any(said.StartsWith)) Graphics += $", {said[DriverFacts[0].Length..]}";
            return;
        }
        string? obstacle =
            NoDriver.Any(said.Contains) ? "The window needs a graphics driver with OpenGL 3.3, and this screen has none"
            : NoScreen.Any(said.Contains) ? "No window can be opened on this screen"
            : null;
        if (obstacle == null)
        {
            Log.Warning(said);
            return;
        }
        LastWords.Say($"{obstacle}. ({said})");
        Environment.Exit(1);
    }

    /// <summary>The maker, the graphics card and the version of its driver, for the log.</summary>
    public static string Graphics { get; private set; } = "";
    static readonly string[] DriverFacts = ["    > Vendor:   ", "    > Renderer: ", "    > Version:  "];

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void Hear(int level, sbyte* text, sbyte* values) => Log.Warning(Logging.GetLogMessage((nint)text, (nint)values));

    static readonly string[] NoDriver = ["Error: 65542", "Error: 65543", "Error: 65545", "WGL: Failed"], NoScreen = ["Error: 65550", "Failed to initialize"];

    /// <summary>Opens a page in the browser. On Linux, the opener starts even if there is no browser, and fails a moment later.</summary>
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

    // PERF: without a graphics card, the processor draws everything. Smooth edges would then more than double the time (92
    // instead of 40 ms for a frame, both on a busy machine). Smoothing in Lens only takes 20 ms.
    internal static bool HasGraphicsCard { get; } = !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri");

    /// <summary>True if frames are late, so that extra effects in the ballpark are left out.</summary>
    public static bool IsLate { get; set; }
    readonly FramePace pace = new();

    static unsafe void ShowIcon()
    {
        if (BuiltIn.Main.Load<Texture>("Texture/AppIcon") is not { } icon) return;
        fixed (byte* pixels = icon.ReadPixels().Span)
            Raylib.SetWindowIcon(new Image { Data = pixels, Width = icon.Width, Height = icon.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
    }

    /// <summary>Runs the game until the player closes it, or until it ends by itself.</summary>
    public void Run()
    {
        long last = Stopwatch.GetTimestamp();
        var lastDate = DateTime.UtcNow;
        while (!host.IsEnding)
        {
            long now = Stopwatch.GetTimestamp();
            var date = DateTime.UtcNow;
            double passed = Stopwatch.GetElapsedTime(last, now).TotalSeconds, away = (date - lastDate).TotalSeconds;
            // The exact clock stops while the machine is asleep. The connections must know how much time has really passed.
            host.Frame(Hurries ? FrameLoop.MostCaughtUp : away > passed + 1 ? away : passed, isHalted: IsUnseen);
            // The machine may have moved to another time zone while it was asleep.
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
        // A host without a window has its own clock.
        if (host is not HeadlessHost) Time.Start = DateTime.UtcNow.AddSeconds(-Time.RealNow);
        Measure();
        input.Read(Picture, Pointers.Of(host.World).IsWriting);
        if (Keys.Began(Key.F11)) Screen.FullScreen = !Screen.FullScreen;
        if (fullScreen != Screen.FullScreen)
        {
            fullScreen = Screen.FullScreen;
            Raylib.ToggleBorderlessWindowed();
        }
        if (!Hurries) frameRate = Screen.FrameRate;
    }

    void Measure()
    {
        // On some systems, a minimised window has no size at all.
        if (IsUnseen) return;
        Picture = Picture.In(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Screen.Size = new Vector2(Picture.Width, Picture.Height);
    }

    static bool IsUnseen => Raylib.IsWindowMinimized();

    /// <summary>The picture is drawn at least once a second, in case another window has covered it.</summary>
    bool IsStill => RestsWhenStill && shot == null && Picture == drawn && Stopwatch.GetElapsedTime(drawnAt).TotalSeconds < 1 && Painters.TrueForAll(static p => p.IsStill);

    /// <summary>The last picture only stays at the beginning of a gap. If the next scene takes longer, what there is of it is shown.</summary>
    bool IsHeld()
    {
        if (!IsBetweenScenes()) gapBegan = 0;
        else if (gapBegan == 0) gapBegan = Stopwatch.GetTimestamp();
        return shot == null && gapBegan != 0 && Stopwatch.GetElapsedTime(gapBegan).TotalSeconds < LongestGap;
    }

    void Draw()
    {
        // When the game runs as fast as possible, most frames aren't drawn.
        if (Painters.Count == 0 || Hurries && Time.Frames % 10 != 0) return;
        if (HasLeftPark()) TidyMemory(isQuiet: true);
        bool isHeld = IsHeld();
        if (IsUnseen || isHeld || IsStill)
        {
            double left = LeftOfFrame;
            if (++stillFrames == BeforeTidying) TidyMemory(isQuiet: IsUnseen);
            // PERF: the library's own wait keeps the processor busy at its end. For a minimised window, that was most of the work.
            if (left > 0) Thread.Sleep(TimeSpan.FromSeconds(left));
            EndFrame();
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
        // EndDrawing would do the same. But at F12, it would also store a picture in the current folder, in place of older ones, and
        // with Ctrl a film.
        Raylib.SwapScreenBuffer();
        Raylib.WaitTime(LeftOfFrame);
        EndFrame();
        FirstPicture?.Invoke();
        FirstPicture = null;
    }

    /// <summary>How much of the present frame's time is left, in seconds. There is no such time while the game runs as fast as possible.</summary>
    double LeftOfFrame => frameRate == 0 ? 0 : 1.0 / frameRate - Stopwatch.GetElapsedTime(frameEnd).TotalSeconds;

    void EndFrame()
    {
        frameEnd = Stopwatch.GetTimestamp();
        Raylib.PollInputEvents();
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
    /// Returns true when a match has been left, which is the best moment to free memory. At that time, the sounds of the match
    /// are over, the music has hardly begun, and nobody notices a long frame.
    /// </summary>
    bool HasLeftPark()
    {
        bool hasLeft = isInPark && Camera.Main == null && scene != host.World.ActiveScene;
        (isInPark, scene) = (Camera.Main != null, host.World.ActiveScene);
        return hasLeft;
    }

    /// <summary>Frees memory that was needed to load textures, at a time when nobody notices it.</summary>
    /// <param name="isQuiet">True if a gap in the sound would go unnoticed.</param>
    void TidyMemory(bool isQuiet)
    {
        Textures.GiveBackRoom();
        long made = GC.GetTotalAllocatedBytes();
        if (made - tidied < WorthTidying) return;
        tidied = made;
        if (!isQuiet && lastPause > unheard)
        {
            // This frees less memory, but doesn't stop the game.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
            return;
        }
        long start = Stopwatch.GetTimestamp();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
        lastPause = Stopwatch.GetElapsedTime(start);
        GC.WaitForPendingFinalizers();
        Textures.DropUnused();
        // PERF: without a graphics card, textures are in the memory of the C library, which doesn't return freed memory by itself.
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
