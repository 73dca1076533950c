namespace Ballclub.Tests;

/// <summary>The chances of servers and programs that tests start: the same in everyday runs, BALLCLUB_SEED=2 tries others.</summary>
static class TestSeed
{
    public static readonly ulong Value = ulong.TryParse(Environment.GetEnvironmentVariable("BALLCLUB_SEED"), out ulong n) ? n : 1;
}
