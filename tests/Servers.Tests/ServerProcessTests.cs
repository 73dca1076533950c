using Ballclub.Platform.Base;
using Ballclub.Publishing;
using Ballclub.Servers;
using Ballclub.Servers.Store;

namespace Ballclub.Tests;

/// <summary>What a player reads when his servers don't start.</summary>
public class ServerProcessTests
{
    /// <summary>A game that loads has no thread to spare, and hears of the end before it has read the last words.</summary>
    [Fact]
    public void Servers_that_cannot_start_say_why_also_to_a_busy_game()
    {
        using var quiet = Log.Listen(static (_, _) => { });
        string folder = DataFolder.File("newer-club");
        using (var newer = new Database(Path.Combine(folder, "league.db"))) newer.Run("PRAGMA user_version = 9999");
        for (int busy = 0; busy < 4 * Environment.ProcessorCount; busy++) ThreadPool.UnsafeQueueUserWorkItem(static _ => Thread.Sleep(300), null);
        var failure = Record.Exception(() => new ServerProcess(folder, program: typeof(ServerProcessTests).Assembly.Location).Dispose());
        Assert.Equal(DiskFault.Newer, DiskFaultException.Of(Assert.IsType<AggregateException>(failure)));
    }
}
