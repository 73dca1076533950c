namespace Ballclub.Platform.Flow;

/// <summary>The clocks of this process. Only the <see cref="FrameLoop"/> moves them.</summary>
public static class Time
{
    /// <summary>Length of a game tick in seconds.</summary>
    public const float Step = 1 / 60f;

    /// <summary>Inside a tick the length of the tick, elsewhere the scaled time since the last frame.</summary>
    public static float Delta { get; internal set; }

    /// <summary>As <see cref="Delta"/>, but not affected by <see cref="Scale"/>.</summary>
    public static float RealDelta { get; internal set; }

    /// <summary>Speed of the game. At 0 it is paused: there are no ticks, the delta of frames is 0, and the network goes on.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>Seconds of game time; inside a tick the time of that tick.</summary>
    public static double Now { get; internal set; }

    /// <summary>
    /// Seconds of game time that have passed since the last tick. Anything but 0 means that this frame is between two ticks, as the
    /// game runs at another speed than the screen.
    /// </summary>
    public static float SinceTick { get; internal set; }

    /// <summary>
    /// Real seconds since the program started; in a headless run they follow the steps. A long frame counts as only 0.1 s, so
    /// that a wait that begins before a load isn't over right after it.
    /// </summary>
    public static double RealNow { get; internal set; }

    /// <summary>
    /// As <see cref="RealNow"/>, but long frames count in full. For everything that has to agree with the clocks of the servers.
    /// </summary>
    public static double Elapsed { get; internal set; }

    public static long Frames { get; internal set; }
    public static long Ticks { get; internal set; }

    /// <summary>
    /// The date and time in UTC, so that a countdown doesn't jump when daylight saving time begins. In a headless run it follows
    /// the steps. A window sets <see cref="Start"/> again in each frame, since machines sleep and people change their clocks.
    /// </summary>
    public static DateTime Utc => Start.AddSeconds(RealNow);

    /// <summary>The date and time of day on the player's own clock.</summary>
    public static DateTime Date => Utc.ToLocalTime();

    /// <summary>The value of <see cref="Utc"/> when <see cref="RealNow"/> was 0.</summary>
    public static DateTime Start { get; set; } = DateTime.UtcNow;

    /// <summary>All clocks at 0 and normal speed, for a new host in the same process.</summary>
    /// <param name="start">The date and time on the player's own clock.</param>
    public static void Reset(DateTime start)
    {
        (Delta, RealDelta, Scale, Now, SinceTick, RealNow, Elapsed, Frames, Ticks) = (0, 0, 1, 0, 0, 0, 0, 0, 0);
        Start = start.ToUniversalTime();
    }
}
