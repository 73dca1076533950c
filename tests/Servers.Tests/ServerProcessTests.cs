using System.Diagnostics;
using Ballclub.Platform.Base;
using Ballclub.Publishing;
using Ballclub.Servers;
using Ballclub.Servers.Store;

namespace Ballclub.Tests;

/// <summary>What a player is told if his servers don't start.</summary>
public class ServerProcessTests
{
    /// <summary>
    /// While a game is loading, it has no free threads. It may learn that the servers have ended before it has read their last message.
    /// </summary>
    [Fact]
    public void Servers_that_cannot_start_can_say_why_even_to_a_busy_game()
    {
        using var quiet = Log.Listen(static (_, _) => { });
        string folder = DataFolder.File("newer-club");
        using (var newer = new Database(Path.Combine(folder, "league.db"))) newer.Run("PRAGMA user_version = 9999");
        for (int busy = 0; busy < 4 * Environment.ProcessorCount; busy++) ThreadPool.UnsafeQueueUserWorkItem(static _ => Thread.Sleep(300), null);
        var failure = Record.Exception(() => new ServerProcess(folder, program: typeof(ServerProcessTests).Assembly.Location).Dispose());
        Assert.Equal(DiskFault.Newer, DiskFaultException.Of(Assert.IsType<AggregateException>(failure)));
    }

    /// <summary>
    /// A closed terminal sends its signal to the servers as well, but only the game knows when they are no longer needed.
    /// </summary>
    [Fact]
    public void Servers_don_t_end_by_themselves_when_a_terminal_is_closed()
    {
        if (OperatingSystem.IsWindows()) return;
        using var servers = new ServerProcess(DataFolder.File("interrupted-club"), program: typeof(ServerProcessTests).Assembly.Location);
        using var process = Process.GetProcessById(servers.Id);
        foreach (string signal in (string[])["-INT", "-HUP"]) Process.Start("kill", [signal, $"{process.Id}"]).WaitForExit();
        Assert.False(process.WaitForExit(TimeSpan.FromSeconds(0.5)));
    }

    [Fact]
    public async Task Servers_that_died_come_back_as_soon_as_the_cause_is_gone()
    {
        using var quiet = Log.Listen(static (_, _) => { });
        string folder = DataFolder.File("blocked-club");
        using var servers = new ServerProcess(folder, program: typeof(ServerProcessTests).Assembly.Location);
        using var store = new GameStore(Path.Combine(folder, "league.db"));
        long version = store.Db.Value<long>("PRAGMA user_version");
        store.Db.Run("PRAGMA user_version = 9999");
        Process.GetProcessById(servers.Id).Kill();
        var end = DateTime.UtcNow.AddMinutes(1);
        while (servers.Fault != DiskFault.Newer && DateTime.UtcNow < end) await Task.Delay(20);
        Assert.Equal(DiskFault.Newer, servers.Fault);
        store.Db.Run($"PRAGMA user_version = {version}");
        using var http = new HttpClient { BaseAddress = servers.WebAddress };
        string? answer = null;
        while (answer == null && DateTime.UtcNow < end)
            try { answer = await http.GetStringAsync("publisher/config"); }
            catch (HttpRequestException) { await Task.Delay(100); }
        Assert.NotNull(answer);
    }

    /// <summary>The new servers are halted before they are ready, as if the machine were busy with something else.</summary>
    [Fact]
    public async Task A_game_that_ends_does_not_wait_until_its_servers_have_started_again()
    {
        if (!OperatingSystem.IsLinux()) return;
        var restart = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        using var quiet = Log.Listen((_, line) =>
        {
            if (line.StartsWith("the servers start again", StringComparison.Ordinal)) restart.TrySetResult();
        });
        string folder = DataFolder.File("slow-club");
        var servers = new ServerProcess(folder, program: typeof(ServerProcessTests).Assembly.Location);
        Process.GetProcessById(servers.Id).Kill();
        await restart.Task;
        int id;
        while ((id = Find(folder)) == 0) { }
        using (var halt = Process.Start("kill", ["-STOP", $"{id}"])) halt.WaitForExit();
        var watch = Stopwatch.StartNew();
        servers.Dispose();
        Assert.InRange(watch.Elapsed.TotalSeconds, 0, 20);

        // ServerProcess.Id would wait until the servers are ready.
        static int Find(string folder)
        {
            foreach (string place in Directory.GetDirectories("/proc"))
                if (int.TryParse(Path.GetFileName(place), out int id))
                    try
                    {
                        if (File.ReadAllText($"{place}/cmdline").Contains(folder)) return id;
                    }
                    catch (IOException) { } // It has ended meanwhile.
            return 0;
        }
    }
}
