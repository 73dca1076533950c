using Ballclub.Platform.Base;
using Ballclub.Servers.Store;

namespace Ballclub.Tests;

/// <summary>A file that the disk has spoilt costs the last hour, not the club.</summary>
public sealed class DatabaseTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("ballclub").FullName;
    readonly IDisposable quiet = Log.Capture(out _);

    Database Open(string inside = "")
    {
        var db = new Database(Path.Combine(folder, inside, "clubs.db"), "CREATE TABLE club (name TEXT NOT NULL) STRICT");
        db.Copying.Wait();
        return db;
    }

    public void Dispose()
    {
        quiet.Dispose();
        Directory.Delete(folder, true);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4096)]
    public void A_damaged_file_gives_way_to_its_copy(int at)
    {
        using (var db = Open())
        {
            Assert.Null(db.Restored);
            db.Run("INSERT INTO club VALUES (?1)", "Kites");
        }
        string file = Path.Combine(folder, "clubs.db");
        var bytes = File.ReadAllBytes(file);
        bytes.AsSpan(at, 100).Fill(0x5A);
        File.WriteAllBytes(file, bytes);
        using (var db = Open())
        {
            Assert.NotNull(db.Restored);
            Assert.Equal("Kites", db.Value<string>("SELECT name FROM club"));
        }
        Assert.True(File.Exists($"{file}.broken1"));
        using var again = Open();
        Assert.Null(again.Restored);
    }

    /// <summary>A killed process leaves its last changes in the log alone. Half a one at the end is nobody's loss; others are told of.</summary>
    [Theory]
    [InlineData(0, 0, "Kites Crabs Anvils")]
    [InlineData(-1, 4, "Kites Crabs")]
    [InlineData(-2, 4, "Kites", true)]
    [InlineData(-3, 4120, "", true)]
    [InlineData(null, 32, "", true)]
    public void Changes_that_a_spoilt_log_has_lost_are_not_lost_in_silence(int? frame, int bytes, string clubs, bool isTold = false)
    {
        using var db = Open();
        foreach (string club in (string[])["Kites", "Crabs", "Anvils"]) db.Run("INSERT INTO club VALUES (?1)", club);

        string killed = Directory.CreateDirectory(Path.Combine(folder, "killed")).FullName, log = Path.Combine(killed, "clubs.db-wal");
        foreach (string file in Directory.GetFiles(folder)) File.Copy(file, Path.Combine(killed, Path.GetFileName(file)));
        var left = File.ReadAllBytes(log);
        left.AsSpan(frame is { } last ? left.Length + last * 4120 : 0, bytes).Clear();
        File.WriteAllBytes(log, left);

        for (int start = 0; start < 2; start++)
        {
            using var again = Open("killed");
            Assert.Equal(isTold && start == 0, again.Restored != null);
            Assert.Equal(clubs, string.Join(' ', again.Rows("SELECT name FROM club", static r => r.GetString(0))));
        }
    }

    /// <summary>The copies of the last hours would be worth nothing if the damage came along with the next one.</summary>
    [Fact]
    public void Damage_that_comes_while_the_servers_run_never_reaches_the_copy()
    {
        string file = Path.Combine(folder, "clubs.db");
        using (var db = Open())
        {
            db.Run("INSERT INTO club VALUES ('Kites')");
            db.Run("INSERT INTO club WITH n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < 200) SELECT hex(randomblob(4000)) FROM n");
        }
        using (var db = Open())
        {
            // It reads from the disk again, as it does when there is more than it can keep in its memory.
            db.Run("PRAGMA cache_size = 1");
            using (var disk = new FileStream(file, FileMode.Open, FileAccess.Write, FileShare.ReadWrite))
            {
                disk.Position = disk.Length / 2;
                disk.Write(new byte[100_000]);
            }
        }
        using var again = Open();
        Assert.NotNull(again.Restored);
        Assert.Equal(("Kites", 201), (again.Value<string>("SELECT name FROM club"), again.Value<long>("SELECT count(*) FROM club")));
    }

    [Theory]
    [InlineData("noise", null, 0)]
    [InlineData(null, null, 1)]
    [InlineData(null, "", 1)]
    public void The_servers_start_whatever_is_left(string? copy, string? rest, int clubs)
    {
        string file = Path.Combine(folder, "clubs.db");
        using (var db = Open()) db.Run("INSERT INTO club VALUES ('Kites')");
        if (copy != null) File.WriteAllText($"{file}.copy", copy);
        if (rest == null) File.Delete(file);
        else File.WriteAllText(file, rest);
        for (int start = 0; start < 2; start++)
        {
            using var db = Open();
            Assert.Equal(clubs, db.Value<long>("SELECT count(*) FROM club"));
        }
    }

    [Fact]
    public void A_full_disk_is_called_so()
    {
        using var db = Open();
        db.Run("PRAGMA max_page_count = 3");
        var full = Assert.ThrowsAny<Exception>(() => db.Transact(() => db.Run("INSERT INTO club VALUES (?1)", new string('x', 100_000))));
        Assert.Equal((Publishing.DiskFault.Full, Publishing.DiskFault.Full), (DiskFaults.Of(full), db.Fault));
        db.Transact(() => db.Run("INSERT INTO club VALUES (?1)", "Kites"));
        Assert.Equal((Publishing.DiskFault.None, "Kites"), (db.Fault, db.Value<string>("SELECT name FROM club")));
    }
}
