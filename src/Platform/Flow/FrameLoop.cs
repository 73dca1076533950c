using Ballclub.Platform.World;

namespace Ballclub.Platform.Flow;

/// <summary>
/// What happens in a frame, and in which order. The stages that other parts fill are events here, so that this page
/// tells the whole story.
/// </summary>
public sealed class FrameLoop(GameWorld world)
{
    const double MostCaughtUp = 0.1;
    double gameDebt, steadyDebt;

    public GameWorld World { get; } = world;
    public Routines Routines { get; } = Routines.Of(world);
    public Tweens Tweens { get; } = Tweens.Of(world);

    /// <summary>Touches, keys and text of this frame.</summary>
    public event Action? ReadInput;
    /// <summary>Answers of loads and web requests that came in meanwhile.</summary>
    public event Action? FinishLoads;
    /// <summary>State machines of people, after all tick calls.</summary>
    public event Action? TickAnimators;
    /// <summary>Clips of screens and cameras.</summary>
    public event Action? PlayClips;
    public event Action? Layout;
    public event Action? Draw;

    /// <summary>One frame after <paramref name="seconds"/> of real time.</summary>
    public void Run(double seconds)
    {
        seconds = Math.Min(Snap(seconds), MostCaughtUp);
        Time.Frames++;
        Time.RealNow += seconds;
        Time.RealDelta = (float)seconds;

        ReadInput?.Invoke();
        FinishLoads?.Invoke();
        for (steadyDebt += seconds; IsDue(steadyDebt) && !World.IsLeaving; steadyDebt -= Time.Step) World.RunSteadyTicks();

        double scaled = seconds * Time.Scale, frameEnd = Time.Now + scaled;
        for (gameDebt += scaled; IsDue(gameDebt) && !World.IsLeaving && Time.Scale > 0; gameDebt -= Time.Step)
            Tick(frameEnd - gameDebt + Time.Step);
        if (World.IsLeaving || Time.Scale == 0) gameDebt = 0;

        Time.Now = frameEnd;
        Time.Delta = (float)(seconds * Time.Scale);
        Time.RealDelta = (float)seconds;
        World.RunFrames();
        Routines.RunFrame();
        Tweens.Run();
        PlayClips?.Invoke();
        World.RunLates();
        Layout?.Invoke();
        if (Routines.RunFrameEnd()) Layout?.Invoke();
        Draw?.Invoke();
        World.EndFrame();
    }

    void Tick(double now)
    {
        Time.Now = now;
        Time.Ticks++;
        Time.Delta = Time.RealDelta = Time.Step;
        World.RunTicks();
        Routines.RunTick();
        TickAnimators?.Invoke();
    }

    // A frame a hair short of a tick still has its tick, or motion would stutter at exactly 60 frames.
    static bool IsDue(double debt) => debt > Time.Step - 1e-4;

    /// <summary>Screens deliver frames with a little jitter; near a whole number of ticks it is taken as that.</summary>
    static double Snap(double seconds)
    {
        double whole = Math.Round(seconds / Time.Step);
        return whole >= 1 && Math.Abs(seconds - whole * Time.Step) < 0.002 ? whole * Time.Step : seconds;
    }
}
