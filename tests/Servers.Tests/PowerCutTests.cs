using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Publishing;
using Ballclub.Servers.Store;

namespace Ballclub.Tests;

/// <summary>A power cut leaves what the servers have waited for. All else was only in the system's memory.</summary>
public sealed class PowerCutTests : IDisposable
{
    readonly Rig rig = new();
    readonly IDisposable quiet = Log.Capture(out _);
    readonly List<WireClient> clients = [];
    readonly List<WireClient.Ticket> tickets = [];

    public PowerCutTests()
    {
        for (int i = 0; i < 6; i++)
        {
            clients.Add(rig.Connect());
            tickets.Add(clients[i].Login(rig.SignIn($"the secret of device {i}")).Ticket!);
        }
    }

    public void Dispose()
    {
        foreach (var client in clients) client.Dispose();
        quiet.Dispose();
        rig.Dispose();
    }

    Database Db => rig.Servers.Game.Store.Db;

    /// <summary>The disk as it is now, with or without the log.</summary>
    void Keep(params ReadOnlySpan<string> parts)
    {
        string disk = Directory.CreateDirectory(Path.Combine(rig.Folder, "disk")).FullName;
        foreach (string old in Directory.GetFiles(disk)) File.Delete(old);
        foreach (string part in parts) File.Copy(Path.Combine(rig.Folder, part), Path.Combine(disk, part));
    }

    /// <summary>What the players have counted up to, after a power cut.</summary>
    int[] Left()
    {
        using var db = new Database(Path.Combine(rig.Folder, "disk", "league.db"), Schema.Steps);
        Assert.Null(db.Restored);
        return [.. db.Rows("SELECT total FROM test_count ORDER BY account", static r => r.GetInt32(0))];
    }

    void CountUp()
    {
        foreach (var client in clients) client.Send(PROTOCOL_TYPE.R_ACCOUNT_INFO, static to => to.Serialize(1));
        rig.Step();
    }

    static int Total(WireClient client)
    {
        var answer = client.Receive(PROTOCOL_TYPE.A_ACCOUNT_INFO);
        Assert.Equal(0, answer.ReadByte());
        return answer.ReadInt32();
    }

    [Fact]
    public void All_answers_of_a_step_wait_for_the_disk_together()
    {
        int waits = 0;
        Db.Wait = _ =>
        {
            waits++;
            Keep("league.db", "league.db-wal");
        };
        const int rounds = 5;
        for (int round = 1; round <= rounds; round++)
        {
            CountUp();
            Assert.All(clients, client => Assert.Equal(round, Total(client)));
            Assert.Equal(Enumerable.Repeat(round, clients.Count), Left());
        }
        Assert.InRange(waits, rounds, rounds * clients.Count / 2);
    }

    /// <summary>Nobody hears of a change that the disk hasn't taken. It stays all the same, and whoever comes back is told of it.</summary>
    [Fact]
    public void A_disk_that_fails_for_a_moment_costs_only_the_line()
    {
        Db.Wait = static _ => throw new IOException("the cable is loose");
        CountUp();
        Assert.All(clients, static client => Assert.Null(client.Receive()));
        Assert.Equal(DiskFault.ReadOnly, rig.Servers.Fault);

        // The system believes that it has written the log. It is mistaken.
        Db.Wait = _ => Keep("league.db");
        rig.Step();
        for (int i = 0; i < clients.Count; i++)
        {
            clients[i].Dispose();
            clients[i] = rig.Connect();
            Assert.NotNull(clients[i].Reconnect(tickets[i]));
            clients[i].Receive(PROTOCOL_TYPE.A_ACCOUNT_LOGIN);
            Assert.Equal(1, Total(clients[i]));
        }
        Assert.Equal(Enumerable.Repeat(1, clients.Count), Left());
        Db.Wait = static _ => { };
        CountUp();
        Assert.All(clients, static client => Assert.Equal(2, Total(client)));
        Assert.Equal(DiskFault.None, rig.Servers.Fault);
    }
}
