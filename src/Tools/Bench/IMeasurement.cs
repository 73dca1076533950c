using System.Diagnostics;

namespace Ballclub.Tools.Bench;

/// <summary>Measures figures that the program has to meet. Classes with this interface are found automatically.</summary>
public interface IMeasurement
{
    IEnumerable<Figure> Measure();
}

/// <param name="Most">The largest good value; null if there is no limit.</param>
/// <param name="Least">The smallest good value, for figures that should be large.</param>
public sealed record Figure(string Name, double Value, string Unit, double? Most = null, double? Least = null)
{
    public bool Holds => !(Value > Most) && !(Value < Least);

    public override string ToString()
    {
        var line = $"{Name,-32} {Value,10:0.###} {Unit,-10}";
        if (Most != null) line += $" at most {Most:0.###}";
        if (Least != null) line += $" at least {Least:0.###}";
        return Holds ? line.TrimEnd() : line + "  DOES NOT HOLD";
    }
}

static class Clock
{
    /// <summary>
    /// Microseconds of one call, the best of several rounds: other programs on the machine make a round slower, never
    /// faster.
    /// </summary>
    public static double Microseconds(int calls, Action call)
    {
        double best = double.MaxValue;
        for (int round = 0; round < 8; round++)
        {
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < calls; i++) call();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMicroseconds / calls);
            // The runtime's optimised version of the code is only ready some time after the first calls.
            if (round < 3) Thread.Sleep(120);
        }
        return best;
    }

    public static long Bytes(Action action)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        action();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
