using Ballclub.Platform.Flow;

namespace Ballclub.Platform.Host;

/// <summary>
/// The whole program without window and speakers, stepped as fast as the machine allows. Every clock follows the
/// steps. To go faster, take more steps; the time scale stays what the game sets.
/// </summary>
public class HeadlessHost(DateTime? start = null) : GameHost(start ?? new DateTime(2021, 4, 3, 12, 0, 0))
{
    /// <summary>
    /// Each step waits for the requests that are still running. So an answer always comes in the step after its request,
    /// however fast the steps are and however busy the machine is. Only something that hangs takes this long.
    /// </summary>
    protected override TimeSpan Patience => TimeSpan.FromMinutes(2);

    /// <summary>The seconds of the next step: exactly one tick, unless a test simulates a slower, faster or busy machine.</summary>
    public Func<double> Pace { get; set; } = static () => Time.Step;

    /// <summary>Runs one frame.</summary>
    public void Step() => Frame(Pace());

    public void Step(int frames)
    {
        for (int i = 0; i < frames; i++) Step();
    }

    /// <summary>Steps until the condition holds; false when the deadline (seconds of the host's time) passes first.</summary>
    public bool StepUntil(Func<bool> condition, float seconds = 10)
    {
        for (double end = Time.RealNow + seconds; !condition();)
        {
            if (Time.RealNow >= end) return false;
            Step();
        }
        return true;
    }
}
