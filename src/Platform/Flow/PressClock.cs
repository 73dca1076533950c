namespace Ballclub.Platform.Flow;

/// <summary>
/// Calculates which moment of the game a press or release was meant for. The player reacts to the last picture while the next
/// one is being made, and the game only learns of the press when the next frame begins. All times are seconds of the same
/// clock, whichever that is.
/// </summary>
public sealed class PressClock
{
    double begun, last, earlier;

    /// <summary>Call this when a frame begins.</summary>
    public void Begin(double now) => (begun, last, earlier) = (now, begun, last);

    /// <summary>
    /// The seconds by which the game is now past the moment that the player meant. Negative if the picture was frozen: the
    /// player has then kept time without it.
    /// </summary>
    public float Since(double press)
    {
        // A single long frame doesn't count: a player who presses during it or just after it is as far behind as usual. So this
        // takes the shorter one of the last two frames.
        double behind = Math.Min(Lived(begun - last), Lived(last - earlier));
        // A press from before the last frame, which is reported late, refers to the picture before that one.
        double passed = press >= last ? Lived(press - last) : Lived(press - earlier) - Lived(last - earlier);
        return (float)(behind - passed);
    }

    /// <summary>Limits a duration to the most by which the game advances in one frame.</summary>
    static double Lived(double seconds) => Math.Clamp(seconds, 0, FrameLoop.MostCaughtUp);
}
