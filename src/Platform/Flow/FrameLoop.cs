using Ballclub.Platform.World;

namespace Ballclub.Platform.Flow;

/// <summary>
/// What happens in a frame, and in which order. Other parts of the program add their work through events, so that this class
/// shows the whole order.
/// </summary>
public sealed class FrameLoop(GameWorld world)
{
    /// <summary>
    /// The most seconds by which the game advances in one frame. If frames take longer than that, the game runs more slowly.
    /// </summary>
    public const double MostCaughtUp = 0.1;
    /// <summary>
    /// No frame takes this many seconds, not even one that loads a scene. If more time has passed, the machine was asleep or
    /// the process was halted.
    /// </summary>
    const double LongSleep = 20;
    double tickNow, gameDebt, steadyDebt, rounded;

    public GameWorld World { get; } = world;
    public Routines Routines { get; } = Routines.Of(world);
    public Tweens Tweens { get; } = Tweens.Of(world);

    /// <summary>Collects the touches, keys and typed text of this frame.</summary>
    public event Action? ReadInput;
    /// <summary>Screens handle the input that is meant for them.</summary>
    public event Action? PassInput;
    /// <summary>Delivers the results of loads and web requests that have finished meanwhile.</summary>
    public event Action? FinishLoads;
    /// <summary>
    /// Raised after the machine was asleep or the process was halted. The network code then has to check whether its
    /// connections still exist.
    /// </summary>
    public event Action? Resumed;
    public event Action? Layout;
    public event Action? Draw;

    /// <summary>
    /// Runs one frame after <paramref name="seconds"/> of real time. In a halted game no time passes, but the network code still runs.
    /// </summary>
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
        // Ticks that were left out, because the scene is being left or the game is paused, aren't made up for later.
        if (IsDue(gameDebt)) gameDebt %= Time.Step;

        Time.Now = Math.Max(Time.Now, tickNow + gameDebt);
        Time.SinceTick = (float)Math.Max(gameDebt, 0);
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

    // If a stage fails, the error is reported and the others still run: the window must stay open and respond.
    void Call(Action? stage)
    {
        try { stage?.Invoke(); }
        catch (Exception e) { World.Report(this, e); }
    }

    // Ticks have a clock of their own, which moves in equal steps. So a wait ends at the same tick in every run, however long
    // the frames before it were.
    void Tick()
    {
        Time.Now = tickNow += Time.Step;
        Time.Ticks++;
        Time.Delta = Time.RealDelta = Time.Step;
        World.RunTicks();
        Routines.RunTick();
        World.RunAnimated();
    }

    // A frame that is slightly shorter than a tick still gets a tick. Otherwise motion would stutter at exactly 60 frames a second.
    static bool IsDue(double debt) => debt > Time.Step - 1e-4;

    /// <summary>
    /// Rounds the length of a frame to a whole number of ticks if it is close to one, since frames come with a little jitter.
    /// The rounding errors are added up and corrected before they reach half a tick. Otherwise the game would run too slowly on
    /// a screen with 58 frames a second.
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
