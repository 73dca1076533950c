namespace Ballclub.Platform.Flow;

/// <summary>
/// Tells which moment of the game a press or its end meant. Whoever presses sees the last picture while the next one is made, so he is
/// a frame behind; the game hears of him when the next one begins. Times are seconds of one clock of any kind.
/// </summary>
public sealed class PressClock
{
    double begun, last, earlier;

    /// <summary>A frame begins.</summary>
    public void Begin(double now) => (begun, last, earlier) = (now, begun, last);

    /// <summary>
    /// Seconds by which the game stands past the moment that was meant. Below 0 the picture had been standing still, and the
    /// player went on in his mind.
    /// </summary>
    public float Since(double press)
    {
        // A hitch makes no slow machine: who presses in it or after it is as far behind as always.
        double behind = Math.Min(Lived(begun - last), Lived(last - earlier));
        // What is told of a frame late belongs to the picture before.
        double passed = press >= last ? Lived(press - last) : Lived(press - earlier) - Lived(last - earlier);
        return (float)(behind - passed);
    }

    /// <summary>The game doesn't go on further than this in one frame.</summary>
    static double Lived(double seconds) => Math.Clamp(seconds, 0, FrameLoop.MostCaughtUp);
}
