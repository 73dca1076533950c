namespace Ballclub.Tests;

/// <summary>
/// The seed of servers and programs that tests start. It is the same in everyday runs; BALLCLUB_SEED=2 tries another one.
/// </summary>
static class TestSeed
{
    public static readonly ulong Value = ulong.TryParse(Environment.GetEnvironmentVariable("BALLCLUB_SEED"), out ulong n) ? n : 1;
}
