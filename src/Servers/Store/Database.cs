using Ballclub.Platform.Base;
using Ballclub.Publishing;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Ballclub.Servers.Store;

/// <summary>The file was written by a newer version of the servers, which this one can't read.</summary>
public sealed class NewerFileException(string message) : Exception(message);

/// <summary>
/// A SQLite file. Values are always passed as parameters ("?1", "?2"...), and each statement is prepared only once, so
/// the SQL texts must be constant.
/// </summary>
public sealed class Database : IDisposable
{
    /// <summary>SQLite's error codes for damaged files.</summary>
    const int Damaged = 11, NoDatabase = 26;

    readonly string file;
    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> commands = [];

    /// <param name="steps">
    /// The changes that created the schema, the oldest first. If a file hasn't had all of them, the others are applied when it is opened.
    /// </param>
    public Database(string file, params ReadOnlySpan<string> steps)
    {
        this.file = file;
        if (Path.GetDirectoryName(file) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        connection = OpenSound();
        // Once a client has been told about a change, it must not be lost, even after a power cut. Waiting for the disk takes
        // half a millisecond for each answer, and ten if the disk is busy or old.
        Run("PRAGMA synchronous = FULL");
        // Only macOS needs this: otherwise, its disks report changes as written that a power cut can still undo.
        Run("PRAGMA fullfsync = ON");
        Run("PRAGMA foreign_keys = ON");
        // SQLite would begin new logs by itself, without the mark that shows which state of the file they continue.
        Run("PRAGMA wal_autocheckpoint = 0");

        int version = (int)Value<long>("PRAGMA user_version");
        IsNew = version == 0;
        if (version > steps.Length)
        {
            connection.Dispose();
            throw new NewerFileException($"{file} was written by a newer version of the servers");
        }
        for (; version < steps.Length; version++)
        {
            string sql = $"{steps[version]}; PRAGMA user_version = {version + 1}";
            Transact(() => Run(sql));
        }
        KeepCopy();
    }

    // --- The file, and its copy in case it is damaged

    string Changes => $"{file}-wal";
    string Copy => $"{file}.copy";
    string Fresh => $"{Copy}.new";

    /// <summary>
    /// The date up to which everything was restored from a damaged file or from its copy. Later changes may be
    /// missing. Null if nothing was damaged.
    /// </summary>
    public DateTime? Restored { get; private set; }

    /// <summary>
    /// When the database was started again, because the file was damaged and had no usable copy. Null if that didn't happen.
    /// </summary>
    public DateTime? Lost { get; private set; }

    /// <summary>True if there was no such file before.</summary>
    public bool IsNew { get; }

    /// <summary>
    /// True if somebody has put another file in the place of this one while it was in use, such as an older copy. The log stays out
    /// of it, and the next start takes it as it is. Until then, all changes are in vain.
    /// </summary>
    public bool IsReplaced { get; private set; }

    /// <summary>Why the last change couldn't be stored.</summary>
    public DiskFault Fault { get; private set; }

    SqliteConnection OpenSound()
    {
        string trouble = "it is gone or empty";
        // If the file is missing or empty, SQLite would create a new one, and the copy would soon be replaced by that.
        if (HasContent(file) || !HasContent(Copy))
            try
            {
                // This must be checked before SQLite opens the file, since it then continues the log at the damaged place.
                var (log, written) = (HasContent(file) ? WriteAheadLog.Check(Changes, file) : default, File.GetLastWriteTime(file));
                if (log == WriteAheadLog.State.Foreign) SetAside("-wal");
                var opened = Open(file);
                if (log == WriteAheadLog.State.Sound) return opened;
                Restored = written;
                Log.Error($"the log of {file} {(log == WriteAheadLog.State.Foreign ? "belongs to another copy of it" : "is damaged")}; some of what changed after {written:g} is missing");
                return opened;
            }
            catch (SqliteException e) when (IsDamage(e)) { trouble = e.Message; }
        SetAside("", "-wal");
        if (HasContent(Copy))
            try
            {
                // Copies to another name first, so that there is never an incomplete file under the real one.
                File.Copy(Copy, Fresh, overwrite: true);
                File.Move(Fresh, file);
                var restored = Open(file);
                Restored = File.GetLastWriteTime(Copy);
                Log.Error($"{file} is damaged ({trouble}); the copy of {Restored:g} takes its place");
                return restored;
            }
            catch (SqliteException e) when (IsDamage(e)) { SetAside("", "-wal"); }
        Lost = DateTime.Now;
        Log.Error($"{file} is damaged ({trouble}); there is no sound copy, so all begins anew");
        return Open(file);
    }

    static bool HasContent(string file) => new FileInfo(file) is { Exists: true, Length: > 0 };

    static bool IsDamage(SqliteException e) => e.SqliteErrorCode is Damaged or NoDatabase;

    /// <summary>
    /// Renames the damaged file, in case somebody can recover more from it. Its log is renamed too, as it would damage the next file.
    /// </summary>
    /// <param name="parts">What comes after the name of the file.</param>
    void SetAside(params ReadOnlySpan<string> parts)
    {
        int number = 1;
        while (File.Exists($"{file}.broken{number}") || File.Exists($"{file}.broken{number}-wal")) number++;
        foreach (string part in parts)
            if (HasContent(file + part)) File.Move(file + part, $"{file}.broken{number}{part}");
            else File.Delete(file + part);
        File.Delete($"{file}-shm");
    }

    static SqliteConnection Open(string file)
    {
        // Without a pool, closing the database also closes the file at once.
        var opened = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = 5 }.ConnectionString);
        try
        {
            opened.Open();
            using var command = opened.CreateCommand();
            // With this log, all finished transactions are kept if the process is killed, and unfinished ones leave nothing behind.
            command.CommandText = "PRAGMA journal_mode = WAL";
            command.ExecuteNonQuery();
            Check(opened);
            return opened;
        }
        catch
        {
            opened.Dispose();
            throw;
        }
    }

    static void Check(SqliteConnection opened)
    {
        using var command = opened.CreateCommand();
        command.CommandText = "PRAGMA quick_check(1)";
        if (command.ExecuteScalar() is string report && report != "ok") throw new SqliteException(report, Damaged);
    }

    /// <summary>Completes when the last copy is finished.</summary>
    internal Task Copying { get; private set; } = Task.CompletedTask;

    /// <summary>
    /// Copies the file, in case it is damaged one day. If there is no room for the copy, or if the file is already damaged, the old
    /// copy stays. This doesn't block: the copy is made through another connection, and has the state at the time of this call.
    /// </summary>
    public void KeepCopy()
    {
        // With an empty log, the file is never older than its copy.
        if (!Copying.IsCompleted || !EmptyLog()) return;
        var source = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Mode = SqliteOpenMode.ReadOnly, Pooling = false }.ConnectionString);
        try
        {
            source.Open();
            using (var command = source.CreateCommand())
            {
                // Reading something fixes the state that will be copied.
                command.CommandText = "BEGIN; SELECT count(*) FROM sqlite_schema";
                command.ExecuteScalar();
            }
        }
        catch (Exception e) when (IsTrouble(e))
        {
            source.Dispose();
            Log.Warning($"{file} can't be copied: {e.Message}");
            return;
        }
        Copying = Task.Run(() => MakeCopy(source));
    }

    /// <summary>The log is emptied when it has grown by this many bytes.</summary>
    internal long LogLimit { get; set; } = 4 << 20;

    /// <summary>How long the log was after the last attempt to empty it, and when the file was written then.</summary>
    (long Log, DateTime File) last;

    /// <summary>True if the last mark has reached the file. Then any other mark shows that the file was replaced.</summary>
    bool isMarked;

    /// <summary>
    /// Moves the changes from the log into the file, together with a new mark. The next log begins with the same mark, so it fits
    /// this state of the file only. Returns false if the changes must stay in the log.
    /// </summary>
    bool EmptyLog()
    {
        try
        {
            long mark = Value<long>("PRAGMA application_id");
            IsReplaced = IsReplaced || isMarked && HasOtherMark(mark);
            if (IsReplaced) return false;
            // The log must have the present mark too, as the file keeps that if the power fails now.
            Mark(mark);
            isMarked = false;
            Mark(mark = Random.Shared.Next(1, int.MaxValue));
            // If another program is reading the file, the log goes on. SQLite may begin a new one with the next change, which is the
            // mark below.
            isMarked = Value<long>("PRAGMA wal_checkpoint(TRUNCATE)") == 0;
            Mark(mark);
            return true;
        }
        catch (SqliteException e)
        {
            Log.Warning($"{file} doesn't take the changes from its log: {e.Message}");
            return false;
        }
        finally { last = (LogLength, File.GetLastWriteTimeUtc(file)); }
    }

    long LogLength => new FileInfo(Changes) is { Exists: true } log ? log.Length : 0;

    void Mark(long mark)
    {
        using var command = connection.CreateCommand();
        command.CommandText = $"PRAGMA application_id = {mark}";
        // If another program keeps the file locked, this soon gives up, as everybody has to wait for it.
        command.CommandTimeout = 1;
        command.ExecuteNonQuery();
    }

    /// <summary>
    /// Throws an exception if the file can't be read. Somebody may just be copying another one to its place, so a later change has
    /// to look again.
    /// </summary>
    bool HasOtherMark(long mark)
    {
        if (!File.Exists(file)) return false;
        bool isSame = false;
        try
        {
            // This reads the file without its log. A stream must not open it: when it is closed, the system would release SQLite's locks.
            using var there = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = $"file:{Uri.EscapeDataString(Path.GetFullPath(file))}?immutable=1", Mode = SqliteOpenMode.ReadOnly, Pooling = false }.ConnectionString);
            there.Open();
            using var command = there.CreateCommand();
            command.CommandText = "PRAGMA application_id";
            isSame = command.ExecuteScalar() is long found && found == mark;
        }
        // Unless it is surely the same file, closing the database mustn't write the log into it either.
        finally { raw.sqlite3_db_config(connection.Handle, raw.SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, isSame ? 0 : 1, out _); }
        if (!isSame) Log.Error($"{file} was replaced while it was in use; the next start takes it as it is");
        return !isSame;
    }

    void MakeCopy(SqliteConnection source)
    {
        try
        {
            using var whole = source;
            File.Delete(Fresh);
            using (var copy = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = Fresh, Pooling = false }.ConnectionString))
            {
                copy.Open();
                source.BackupDatabase(copy);
                Check(copy);
            }
            File.Move(Fresh, Copy, overwrite: true);
        }
        catch (Exception e) when (IsTrouble(e)) { Log.Warning($"{file} can't be copied: {e.Message}"); }
    }

    static bool IsTrouble(Exception e) => e is SqliteException or IOException or UnauthorizedAccessException;

    // --- Changes

    /// <summary>How many transactions are open inside each other.</summary>
    int depth;

    /// <summary>The number of changed rows at the last change that could be stored.</summary>
    int taken;

    /// <summary>
    /// Makes all changes, or none if an exception is thrown. Nested transactions are written to the disk together with the
    /// outermost one. If the disk is full, SQLite may also undo the outer transaction, which then throws as well.
    /// </summary>
    public T Transact<T>(Func<T> change)
    {
        depth++;
        Run("SAVEPOINT change");
        try
        {
            var result = change();
            Run("RELEASE change");
            if (depth == 1 && raw.sqlite3_total_changes(connection.Handle) is var changes && changes != taken)
            {
                (Fault, taken) = (DiskFault.None, changes);
                if (LogLength > last.Log + LogLimit || File.GetLastWriteTimeUtc(file) != last.File) EmptyLog();
            }
            return result;
        }
        catch (Exception e)
        {
            if (DiskFaults.Of(e) is var fault and not DiskFault.None) Fault = fault;
            bool isOpen = raw.sqlite3_get_autocommit(connection.Handle) == 0;
            if (isOpen) Run("ROLLBACK TO change; RELEASE change");
            throw;
        }
        finally { depth--; }
    }

    public void Transact(Action change) => Transact(() =>
    {
        change();
        return true;
    });

    // --- Statements

    /// <summary>All statements that have been used with this file.</summary>
    internal IReadOnlyCollection<string> Statements => commands.Keys;

    SqliteCommand Prepare(string sql, ReadOnlySpan<object?> values)
    {
        if (!commands.TryGetValue(sql, out var command))
        {
            command = connection.CreateCommand();
            command.CommandText = sql;
            for (int i = 1; i <= values.Length; i++) command.Parameters.Add(new SqliteParameter { ParameterName = $"?{i}" });
            commands.Add(sql, command);
        }
        for (int i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i] ?? DBNull.Value;
        return command;
    }

    /// <summary>Returns the number of changed rows.</summary>
    public int Run(string sql, params ReadOnlySpan<object?> values) => Prepare(sql, values).ExecuteNonQuery();

    /// <summary>Returns the first column of the first row, or the type's default if there is no row.</summary>
    public T? Value<T>(string sql, params ReadOnlySpan<object?> values) =>
        Prepare(sql, values).ExecuteScalar() is T value ? value : default;

    /// <summary>The first row, or null.</summary>
    public T? Row<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values) where T : class
    {
        using var reader = Prepare(sql, values).ExecuteReader();
        return reader.Read() ? read(reader) : null;
    }

    public List<T> Rows<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values)
    {
        var rows = new List<T>();
        using var reader = Prepare(sql, values).ExecuteReader();
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    public void Dispose()
    {
        Copying.Wait();
        KeepCopy();
        Copying.Wait();
        foreach (var command in commands.Values) command.Dispose();
        connection.Dispose();
    }
}
