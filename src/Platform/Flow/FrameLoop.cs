using Ballclub.Platform.World;

namespace Ballclub.Platform.Flow;

/// <summary>
/// What happens in a frame, and in which order. The stages that other parts fill are events here, so that this page
/// tells the whole story.
/// </summary>
public sealed class FrameLoop(GameWorld world)
{
    /// <summary>Seconds of the game in one frame; a longer one slows it down.</summary>
    public const double MostCaughtUp = 0.1;
    /// <summary>Seconds that no frame takes, not even one that loads a scene.</summary>
    const double LongSleep = 20;
    double tickNow, gameDebt, steadyDebt, rounded;

    public GameWorld World { get; } = world;
    public Routines Routines { get; } = Routines.Of(world);
    public Tweens Tweens { get; } = Tweens.Of(world);

    /// <summary>Touches, keys and text of this frame.</summary>
    public event Action? ReadInput;
    /// <summary>Screens take what is theirs of it.</summary>
    public event Action? PassInput;
    /// <summary>Answers of loads and web requests that came in meanwhile.</summary>
    public event Action? FinishLoads;
    /// <summary>The machine slept, or the process was halted: whoever talks to others has to see whether they are still there.</summary>
    public event Action? Resumed;
    public event Action? Layout;
    public event Action? Draw;

    /// <summary>One frame after <paramref name="seconds"/> of real time. For a halted game none passes, but whoever talks to others goes on.</summary>
    public void Run(double seconds, bool isHalted = false)
    {
        bool resumed = seconds > LongSleep;
        Time.Elapsed += seconds;
        seconds = Math.Min(Snap(seconds), MostCaughtUp);
        double lived = isHalted ? 0 : seconds;
        Time.Frames++;
        Time.RealNow += lived;
        Time.RealDelta = (float)lived;

        Call(ReadInput);
        Call(PassInput);
        Call(FinishLoads);
        if (resumed) Call(Resumed);
        double scaled = lived * Time.Scale;
        (Time.Delta, Time.RealDelta) = (Time.Step * Time.Scale, Time.Step);
        for (steadyDebt += seconds; IsDue(steadyDebt) && !World.IsLeaving; steadyDebt -= Time.Step) World.RunSteadyTicks();
        for (gameDebt += scaled; IsDue(gameDebt) && !World.IsLeaving && Time.Scale > 0; gameDebt -= Time.Step) Tick();
        // Ticks that a leaving or halted game did not take are not made up for later.
        if (IsDue(gameDebt)) gameDebt %= Time.Step;

        Time.Now = Math.Max(Time.Now, tickNow + gameDebt);
        (Time.Delta, Time.RealDelta) = ((float)scaled, (float)lived);
        World.RunFrames();
        Routines.RunFrame();
        Tweens.Run();
        World.RunLates();
        Call(Layout);
        if (Routines.RunFrameEnd()) Call(Layout);
        Call(Draw);
        World.EndFrame();
    }

    // A stage that fails is told of, and the others go on: the window must stay open and answer.
    void Call(Action? stage)
    {
        try { stage?.Invoke(); }
        catch (Exception e) { World.Report(this, e); }
    }

    // Ticks have a clock of their own, moved in equal steps: a wait that ends on the very tick must do so in every run,
    // whatever the frames before it were.
    void Tick()
    {
        Time.Now = tickNow += Time.Step;
        Time.Ticks++;
        Time.Delta = Time.RealDelta = Time.Step;
        World.RunTicks();
        Routines.RunTick();
        World.RunAnimated();
    }

    // A frame a hair short of a tick still has its tick, or motion would stutter at exactly 60 frames.
    static bool IsDue(double debt) => debt > Time.Step - 1e-4;

    /// <summary>
    /// Screens deliver frames with a little jitter; near a whole number of ticks it is taken as that. What was rounded
    /// off is kept and comes back before it amounts to half a tick, or a screen of 58 frames would slow the game down.
    /// </summary>
    double Snap(double seconds)
    {
        double whole = Math.Round(seconds / Time.Step) * Time.Step, exact = seconds + rounded;
        bool near = whole > 0 && Math.Abs(seconds - whole) < 0.002 && Math.Abs(exact - whole) < Time.Step / 2;
        double taken = near ? whole : Math.Max(exact, 0);
        rounded = exact - taken;
        return taken;
    }
}
