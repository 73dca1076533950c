namespace Ballclub.Tests;

/// <summary>Measures how much memory a piece of code allocates on this thread.</summary>
static class NewMemory
{
    const int Tries = 3;

    /// <summary>
    /// The smallest result of several tries, in bytes. The code itself allocates as much in each try; only in some of them does
    /// the runtime add memory of its own.
    /// </summary>
    public static long Of(Action code)
    {
        long least = long.MaxValue;
        for (int i = 0; i < Tries && least > 0; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            code();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
