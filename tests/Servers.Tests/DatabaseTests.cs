/*
 * Damages, swaps or cuts short the files of a small SQLite database and checks what Database makes
 * of them. A test stores clubs through Open, changes the file, its log ("-wal") or its ".copy" in
 * a temporary folder, and opens it again. Restored then tells whether a loss or a replacement was
 * noticed, while IsReplaced and Fault tell what happened to a database that is still open. Many
 * tests depend on when a database is closed, because closing moves the log into the file.
 */
using Ballclub.Platform.Base;
using Ballclub.Servers.Store;
using Microsoft.Data.Sqlite;

namespace Ballclub.Tests;

/// <summary>If the disk has damaged a file, the player may lose the last hour but not his club.</summary>
public sealed class DatabaseTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("ballclub").FullName;
    readonly IDisposable quiet = Log.Capture(out _);

    Database Open(string inside = "")
    {
        // If "inside" is a full path, Path.Combine drops the folder before it. One of the tests
        // passes such a path.
        var db = new Database(Path.Combine(folder, inside, "clubs.db"), "CREATE TABLE club (name TEXT NOT NULL) STRICT");
        // The tests damage files right after this, so the copy has to be complete and no longer in
        // use by then.
        db.Copying.Wait();
        return db;
    }

    public void Dispose()
    {
        quiet.Dispose();
        // Open databases could block this on Windows, so the tests close theirs before they end.
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// Position 0 hits the header, without which SQLite doesn't accept the file. Position 4096 is
    /// the start of the second page, where damage only shows when that page is read.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(4096)]
    public void A_damaged_file_is_replaced_by_its_copy(int at)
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
            // The club was added after the database had been opened, so this only holds if the
            // copy was renewed later, at the latest when it was closed.
            Assert.Equal("Kites", db.Value<string>("SELECT name FROM club"));
        }
        Assert.True(File.Exists($"{file}.broken1"));
        // The loss is reported once. The next start finds a sound file and has nothing to tell.
        using var again = Open();
        Assert.Null(again.Restored);
    }

    /// <summary>
    /// After a process was killed, its last changes are only in the log. An incomplete change at the end of the log doesn't
    /// matter, but any other loss has to be reported.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "Kites Crabs Anvils")]
    [InlineData(-1, 4, "Kites Crabs")]
    [InlineData(-2, 4, "Kites", true)]
    [InlineData(-3, 4120, "", true)]
    [InlineData(null, 32, "", true)]
    public void Changes_that_were_lost_with_a_damaged_log_are_reported(int? frame, int bytes, string clubs, bool isTold = false)
    {
        // This database stays open until the end of the test, because closing it would empty the
        // log that is copied below.
        using var db = Open();
        // Each club is a change of its own and adds one frame to the log, so the last three frames
        // are Kites, Crabs and Anvils.
        foreach (string club in (string[])["Kites", "Crabs", "Anvils"]) db.Run("INSERT INTO club VALUES (?1)", club);

        string killed = Directory.CreateDirectory(Path.Combine(folder, "killed")).FullName, log = Path.Combine(killed, "clubs.db-wal");
        foreach (string file in Directory.GetFiles(folder)) File.Copy(file, Path.Combine(killed, Path.GetFileName(file)));
        var left = File.ReadAllBytes(log);
        // A frame has 24 bytes of header and a page of 4096, together 4120. With -2, the frame of
        // Crabs is hit, and Anvils is lost too, because SQLite reads a log only up to the first
        // invalid frame. Without a frame number, the 32 bytes at the start of the log itself are
        // cleared.
        left.AsSpan(frame is { } last ? left.Length + last * 4120 : 0, bytes).Clear();
        File.WriteAllBytes(log, left);

        // The second start must find the same clubs, but must not report the loss again.
        for (int start = 0; start < 2; start++)
        {
            using var again = Open("killed");
            Assert.Equal(isTold && start == 0, again.Restored != null);
            Assert.Equal(clubs, string.Join(' ', again.Rows("SELECT name FROM club", static r => r.GetString(0))));
        }
    }

    /// <summary>
    /// After a power cut, there is a log beside the file. If the player then puts an older or newer file into the folder, the log
    /// stays there.
    /// </summary>
    [Fact]
    public void A_file_is_never_mixed_with_the_log_of_another_moment()
    {
        string file = Path.Combine(folder, "clubs.db"), mixed = Directory.CreateDirectory(Path.Combine(folder, "mixed")).FullName;
        // The states in order: after Kites, after Crabs, with Anvils still only in the log, after
        // Anvils, and after Moths.
        var files = new List<byte[]>();
        foreach (string club in (string[])["Kites", "Crabs", "Anvils", "Moths"])
        {
            using (var db = Open())
            {
                db.Run("INSERT INTO club VALUES (?1)", club);
                if (club == "Anvils")
                {
                    // The log has to be taken while the database is open, since closing moves its
                    // changes into the file.
                    File.Copy($"{file}-wal", Path.Combine(folder, "log"));
                    files.Add(File.ReadAllBytes(file));
                }
            }
            files.Add(File.ReadAllBytes(file));
        }

        // Only state 2 is the file that the log continues, so only there does Anvils come from the
        // log. The others must open with exactly their own clubs and report that the log was left
        // out.
        foreach (var (state, clubs, fits) in (ReadOnlySpan<(int, string, bool)>)[(0, "Kites", false), (1, "Kites Crabs", false), (2, "Kites Crabs Anvils", true), (4, "Kites Crabs Anvils Moths", false)])
        {
            File.WriteAllBytes(Path.Combine(mixed, "clubs.db"), files[state]);
            // This copy doesn't overwrite, so it also needs the log of the previous round to be
            // gone after closing.
            File.Copy(Path.Combine(folder, "log"), Path.Combine(mixed, "clubs.db-wal"));
            using var db = Open("mixed");
            Assert.Equal((clubs, fits), (string.Join(' ', db.Rows("SELECT name FROM club", static r => r.GetString(0))), db.Restored == null));
        }
    }

    /// <summary>
    /// In a long evening, the log is emptied several times. An older file or the last copy lacks what was in the earlier logs.
    /// </summary>
    [Fact]
    public void A_log_only_fits_the_file_that_it_continues()
    {
        string file = Path.Combine(folder, "clubs.db");
        using (var db = Open()) db.Run("INSERT INTO club VALUES ('Kites')");
        using var evening = Open();
        // Room for about eight frames, so the 30 changes below empty the log several times.
        evening.LogLimit = 8 * 4120;
        File.Copy(file, Path.Combine(folder, "before"));
        evening.Run("CREATE TABLE score (runs INTEGER)");
        evening.Run("INSERT INTO score VALUES (0)");
        for (int i = 1; i <= 30; i++)
        {
            // Halfway through, so that this club is no longer in the last log. A file from before
            // can't get it from there.
            if (i == 15) evening.Run("INSERT INTO club VALUES ('Crabs')");
            evening.Transact(() => evening.Run("UPDATE score SET runs = runs + 1"));
        }

        // The evening is still open, so its log exists. The two older files lack the score table
        // and Crabs, and must open with Kites alone instead of taking pages from a log that isn't
        // theirs.
        foreach (var (old, clubs) in ((string, string)[])[("before", "Kites"), ("clubs.db.copy", "Kites"), ("clubs.db", "Kites Crabs")])
        {
            string mixed = Directory.CreateDirectory(Path.Combine(folder, $"with {old}")).FullName;
            File.Copy(Path.Combine(folder, old), Path.Combine(mixed, "clubs.db"));
            File.Copy($"{file}-wal", Path.Combine(mixed, "clubs.db-wal"));
            using var db = Open(mixed);
            Assert.Equal((clubs, old == "clubs.db"), (string.Join(' ', db.Rows("SELECT name FROM club", static r => r.GetString(0))), db.Restored == null));
        }
    }

    /// <summary>
    /// The second folder has Korean letters, a space and "%41", which would turn into "A" if the
    /// path were read as an address. It also has one more session between the older file and the
    /// running one.
    /// </summary>
    [Theory]
    [InlineData("clubs", 0)]
    [InlineData("클럽 %41", 1)]
    public void A_file_that_is_put_back_while_the_servers_run_counts_at_the_next_start(string inside, int eveningsSince)
    {
        string file = Path.Combine(folder, inside, "clubs.db");
        using (var db = Open(inside)) db.Run("INSERT INTO club VALUES ('Kites')");
        var older = File.ReadAllBytes(file);
        for (int i = 0; i < eveningsSince; i++)
            using (var db = Open(inside)) db.Run("INSERT INTO club VALUES ('Crabs')");
        using (var db = Open(inside))
        {
            db.Run("INSERT INTO club VALUES ('Anvils')");
            // The file is open in the database, so it has to be shared for reading and writing.
            // The swap is noticed at the next transaction, not at once.
            using (var disk = new FileStream(file, FileMode.Open, FileAccess.Write, FileShare.ReadWrite)) disk.Write(older);
            Assert.False(db.IsReplaced);
            db.Transact(() => db.Run("INSERT INTO club VALUES ('Moths')"));
            Assert.True(db.IsReplaced);
        }
        using var again = Open(inside);
        Assert.NotNull(again.Restored);
        // Neither Crabs nor Anvils nor Moths may appear: the file that was put back counts as it
        // is, without changes from the replaced one.
        Assert.Equal("Kites", string.Join(' ', again.Rows("SELECT name FROM club", static r => r.GetString(0))));
    }

    /// <summary>Before it puts a file back, the other program may have locked the present one for a while.</summary>
    [Fact]
    public void A_file_that_is_put_back_after_a_lock_stays_whole()
    {
        string file = Path.Combine(folder, "clubs.db");
        using (var db = Open()) db.Run("INSERT INTO club VALUES ('Kites')");
        var older = File.ReadAllBytes(file);
        using (var db = Open())
        {
            // Without pooling, disposing the connection really closes the file instead of keeping
            // it open for later use.
            using (var other = new SqliteConnection($"Data Source={file};Pooling=False"))
            {
                other.Open();
                using var change = other.BeginTransaction();
                // The other connection holds the lock for writing at this moment, so the copy is
                // asked for while the file is locked.
                db.KeepCopy();
            }
            File.WriteAllBytes(file, older);
            db.Transact(() => db.Run("INSERT INTO club VALUES ('Crabs')"));
            Assert.True(db.IsReplaced);
        }
        // Compared after closing, so that neither the transaction nor the end of the database may
        // have written a byte into the file.
        Assert.Equal(older, File.ReadAllBytes(file));
    }

    /// <summary>Copying takes a moment, in which the servers may store a change or end.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nothing_is_written_into_a_file_that_is_being_put_back(bool endsMeanwhile)
    {
        string file = Path.Combine(folder, "clubs.db");
        using (var db = Open()) db.Run("INSERT INTO club VALUES ('Kites')");
        var older = File.ReadAllBytes(file);
        // A database consists of whole pages, so its length is even and the two halves make up the
        // complete file.
        int half = older.Length / 2;
        // A buffer of 0 sends the first half to the file at once. Otherwise, the database might
        // not see the incomplete state.
        using (var disk = new FileStream(file, FileMode.Open, FileAccess.Write, FileShare.ReadWrite, 0))
        {
            using (var db = Open())
            {
                disk.SetLength(0);
                disk.Write(older, 0, half);
                db.Transact(() => db.Run("INSERT INTO club VALUES ('Crabs')"));
                if (!endsMeanwhile) disk.Write(older, half, half);
            }
            if (endsMeanwhile) disk.Write(older, half, half);
        }
        Assert.Equal(older, File.ReadAllBytes(file));
    }

    /// <summary>If the damage were copied too, the copies of the last hours would be useless.</summary>
    [Fact]
    public void Damage_that_happens_while_the_servers_run_is_never_copied()
    {
        string file = Path.Combine(folder, "clubs.db");
        using (var db = Open())
        {
            db.Run("INSERT INTO club VALUES ('Kites')");
            // Adds 200 rows of 8000 characters, about 1.6 million in all, so that the middle of
            // the file surely lies within them.
            db.Run("INSERT INTO club WITH n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < 200) SELECT hex(randomblob(4000)) FROM n");
        }
        // The good copy has to exist before the damage. Closing comes after it and must not
        // replace that copy, although nothing was changed through the database.
        using (var db = Open())
        {
            // With this cache, the database has to read from the disk again, as it does if there is more data than fits into memory.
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

    /// <summary>
    /// Without a file and with a useless copy, the servers begin with an empty database. If the
    /// copy is sound, a missing or empty file is replaced by it.
    /// </summary>
    [Theory]
    [InlineData("noise", null, 0)]
    [InlineData(null, null, 1)]
    [InlineData(null, "", 1)]
    public void The_servers_start_whatever_has_happened_to_their_files(string? copy, string? rest, int clubs)
    {
        string file = Path.Combine(folder, "clubs.db");
        using (var db = Open()) db.Run("INSERT INTO club VALUES ('Kites')");
        if (copy != null) File.WriteAllText($"{file}.copy", copy);
        if (rest == null) File.Delete(file);
        else File.WriteAllText(file, rest);
        // The second start shows that the first one left files that can be opened again.
        for (int start = 0; start < 2; start++)
        {
            using var db = Open();
            Assert.Equal(clubs, db.Value<long>("SELECT count(*) FROM club"));
        }
    }

    [Fact]
    public void A_full_disk_is_recognised_as_the_cause()
    {
        using var db = Open();
        // With at most 3 pages, SQLite reports a full disk as soon as 100,000 characters have to
        // be stored.
        db.Run("PRAGMA max_page_count = 3");
        var full = Assert.ThrowsAny<Exception>(() => db.Transact(() => db.Run("INSERT INTO club VALUES (?1)", new string('x', 100_000))));
        Assert.Equal((Publishing.DiskFault.Full, Publishing.DiskFault.Full), (DiskFaults.Of(full), db.Fault));
        // The fault only lasts until a transaction succeeds. Kites is then the first row, so
        // nothing of the failed change has remained.
        db.Transact(() => db.Run("INSERT INTO club VALUES (?1)", "Kites"));
        Assert.Equal((Publishing.DiskFault.None, "Kites"), (db.Fault, db.Value<string>("SELECT name FROM club")));
    }
}
