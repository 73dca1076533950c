namespace Ballclub.Platform.Flow;

/// <summary>The clocks of this process, moved by the <see cref="FrameLoop"/> alone.</summary>
public static class Time
{
    /// <summary>Length of a game tick in seconds.</summary>
    public const float Step = 1 / 60f;

    /// <summary>The step inside a tick, the scaled time since the last frame elsewhere.</summary>
    public static float Delta { get; internal set; }

    /// <summary>As <see cref="Delta"/>, but deaf to <see cref="Scale"/>.</summary>
    public static float RealDelta { get; internal set; }

    /// <summary>Speed of the game. At 0 it stands still: no ticks, frames with delta 0, and the network goes on.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>Seconds of game time; inside a tick the time of that tick.</summary>
    public static double Now { get; internal set; }

    /// <summary>
    /// Real seconds that the program lived through; headless they follow the steps. A long standstill counts as 0.1 s,
    /// so a load doesn't use up what waits behind it.
    /// </summary>
    public static double RealNow { get; internal set; }

    /// <summary>As <see cref="RealNow"/>, with every standstill at its full length: for whoever has promised others to report.</summary>
    public static double Elapsed { get; internal set; }

    public static long Frames { get; internal set; }
    public static long Ticks { get; internal set; }

    /// <summary>
    /// The date as it is all over the world: a countdown by it doesn't jump when summer begins. A headless hour passes in its
    /// own time; a window sets <see cref="Start"/> anew each frame, since machines sleep and clocks are changed.
    /// </summary>
    public static DateTime Utc => Start.AddSeconds(RealNow);

    /// <summary>The date and time of day on the player's own clock.</summary>
    public static DateTime Date => Utc.ToLocalTime();

    /// <summary>What <see cref="Utc"/> was at second 0.</summary>
    public static DateTime Start { get; set; } = DateTime.UtcNow;

    /// <summary>All clocks at 0 and normal speed, for a new host in the same process.</summary>
    /// <param name="start">On the player's own clock.</param>
    public static void Reset(DateTime start)
    {
        (Delta, RealDelta, Scale, Now, RealNow, Elapsed, Frames, Ticks) = (0, 0, 1, 0, 0, 0, 0, 0);
        Start = start.ToUniversalTime();
    }
}
