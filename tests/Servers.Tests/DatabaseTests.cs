using Ballclub.Platform.Base;
using Ballclub.Servers.Store;

namespace Ballclub.Tests;

/// <summary>A file that the disk has spoilt costs the last hour, not the club.</summary>
public sealed class DatabaseTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("ballclub").FullName;
    readonly IDisposable quiet = Log.Capture(out _);

    Database Open() => new(Path.Combine(folder, "clubs.db"), "CREATE TABLE club (name TEXT NOT NULL) STRICT");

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
