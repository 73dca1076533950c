using Ballclub.Platform.Flow;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Host;

/// <summary>
/// The whole program without window and speakers, stepped as fast as the machine allows. Every clock follows the
/// steps. To go faster, take more steps; the time scale stays what the game sets.
/// </summary>
public class HeadlessHost
{
    public GameWorld World { get; }
    public FrameLoop Loop { get; }

    public HeadlessHost(DateTime? start = null)
    {
        Time.Reset(start ?? new DateTime(2021, 4, 3, 12, 0, 0));
        World = new GameWorld();
        Loop = new FrameLoop(World);
    }

    /// <summary>One frame of exactly one tick.</summary>
    public void Step()
    {
        Loop.Run(Time.Step);
        Keys.Forget();
    }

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
