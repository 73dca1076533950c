using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Publishing;
using Ballclub.Servers.Store;
using Microsoft.Data.Sqlite;

namespace Ballclub.Tests;

/// <summary>
/// After a power cut, only the data is left that the servers have forced onto the disk. Everything else was only in the system's memory.
/// </summary>
public sealed class PowerCutTests : IDisposable
{
    /// <summary>The number of power cuts. The default is enough for everyday runs; BALLCLUB_KILLS=500 takes longer.</summary>
    static readonly int cuts = int.TryParse(Environment.GetEnvironmentVariable("BALLCLUB_KILLS"), out int n) ? n : 30;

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

    /// <summary>The totals of the players if a power cut has left these two files.</summary>
    int[] Left(byte[] clubs, byte[] log)
    {
        string disk = Path.Combine(rig.Folder, "disk");
        if (Directory.Exists(disk)) Directory.Delete(disk, true);
        Directory.CreateDirectory(disk);
        File.WriteAllBytes(Path.Combine(disk, "league.db"), clubs);
        File.WriteAllBytes(Path.Combine(disk, "league.db-wal"), log);
        using var db = new Database(Path.Combine(disk, "league.db"), Schema.Migrations);
        Assert.Null(db.Restored);
        // Makes sure that each change waits for the disk.
        Assert.Equal(2, db.Value<long>("PRAGMA synchronous"));
        return [.. db.Rows("SELECT total FROM test_count ORDER BY account", static r => r.GetInt32(0))];
    }

    void CountUp()
    {
        foreach (var client in clients) client.Send(PROTOCOL_TYPE.R_ACCOUNT_INFO, static to => to.Serialize(1));
        rig.Step();
    }

    void Step(int total)
    {
        CountUp();
        Assert.All(clients, client => Assert.Equal(total, Total(client)));
    }

    static int Total(WireClient client)
    {
        var answer = client.Receive(PROTOCOL_TYPE.A_ACCOUNT_INFO);
        Assert.Equal(0, answer.ReadByte());
        return answer.ReadInt32();
    }

    /// <summary>
    /// The power fails while the disk writes the changes of a step. These are the sectors of the log, and only after all of them
    /// those of the main file. Some sectors have been written by then: the first ones, the last ones or any others.
    /// </summary>
    [Fact]
    public async Task A_power_cut_loses_no_change_that_was_answered()
    {
        Step(1);
        var chance = new Chance(TestSeed.Value);
        int lost = 0;
        for (int told = 1; told <= cuts; told++)
        {
            if (chance.Range(0, 3) == 0) await EmptyLog();
            var (clubs, log) = (Read("league.db"), Read("league.db-wal"));
            Step(told + 1);
            bool isLogged = chance.Range(0, 3) == 0;
            if (isLogged)
            {
                // Another program that reads the file keeps the log from being emptied, but not from being copied into the file.
                using var reader = new SqliteConnection($"Data Source={Path.Combine(rig.Folder, "league.db")};Pooling=False");
                reader.Open();
                using var command = reader.CreateCommand();
                command.CommandText = "BEGIN; SELECT count(*) FROM account";
                command.ExecuteScalar();
                await EmptyLog();
            }
            var (newClubs, newLog) = (Read("league.db"), Read("league.db-wal"));
            var left = isLogged ? Left(Torn(clubs, newClubs, chance), newLog) : Left(clubs, Torn(log, newLog, chance));
            Assert.All(left, total => Assert.InRange(total, isLogged ? told + 1 : told, told + 1));
            if (left.Contains(told)) lost++;
        }
        Assert.InRange(lost, cuts / 4, cuts - 1);

        Task EmptyLog()
        {
            Db.KeepCopy();
            return Db.Copying;
        }

        byte[] Read(string part) => File.ReadAllBytes(Path.Combine(rig.Folder, part));
    }

    static byte[] Torn(byte[] before, byte[] after, Chance chance)
    {
        const int Sector = 512, LogHead = 32;
        var changed = Enumerable.Range(0, after.Length / Sector + 1).Where(i => !Part(before, i).SequenceEqual(Part(after, i))).ToArray();
        switch (chance.Range(0, 3))
        {
            case 1: Array.Reverse(changed); break;
            case 2: Array.Sort(Array.ConvertAll(changed, _ => chance.Bits()), changed); break;
        }
        var taken = changed[..chance.Range(0, changed.Length + 1)];
        var torn = new byte[Math.Max(before.Length, taken.Length == 0 ? 0 : Math.Min((taken.Max() + 1) * Sector, after.Length))];
        before.CopyTo(torn, 0);
        // The header of a new log is always written first.
        after.AsSpan(0, LogHead).CopyTo(torn);
        foreach (int i in taken) Part(after, i).CopyTo(torn.AsSpan(i * Sector));
        return torn;

        static Span<byte> Part(byte[] file, int i) => file.AsSpan(Math.Min(i * Sector, file.Length)..Math.Min((i + 1) * Sector, file.Length));
    }

    /// <summary>
    /// If the disk has taken no change, nobody gets an answer. A player who comes back asks again, and gets exactly the next answer.
    /// </summary>
    [Fact]
    public void A_full_disk_only_ends_connections()
    {
        Step(1);
        Db.Run($"PRAGMA max_page_count = {Db.Value<long>("PRAGMA page_count")}");
        clients[2].Send(PROTOCOL_TYPE.R_PLAYER_STUFF_ALL_UNEQUIP, static to => to.SerializeA("UPDATE account SET name = hex(zeroblob(1000000)) WHERE id = ?1"));
        CountUp();
        Assert.Equal(DiskFault.Full, rig.Servers.Fault);
        Assert.All(clients, static client => Assert.Null(client.Receive()));

        Db.Run("PRAGMA max_page_count = 1000000");
        for (int i = 0; i < clients.Count; i++)
        {
            clients[i].Dispose();
            clients[i] = rig.Connect();
            // Messages that he already knows come again: the sign-in and one answer.
            for (int next = clients[i].Reconnect(tickets[i])!.Value.First; next <= 2; next++) clients[i].Receive();
        }
        Step(2);
        Assert.Equal(DiskFault.None, rig.Servers.Fault);
    }
}
