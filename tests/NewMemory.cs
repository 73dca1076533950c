namespace Ballclub.Tests;

/// <summary>What a piece of code takes of new memory on this thread.</summary>
static class NewMemory
{
    const int Tries = 3;

    /// <summary>The least of some tries, in bytes: what the code needs it takes each time, what the runtime needs comes by chance and once.</summary>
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
