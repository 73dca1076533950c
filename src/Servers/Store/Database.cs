using Ballclub.Platform.Base;
using Ballclub.Publishing;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Ballclub.Servers.Store;

/// <summary>A file that this version of the servers doesn't know how to read.</summary>
public sealed class NewerFileException(string message) : Exception(message);

/// <summary>
/// One SQLite file. Values only ever travel as parameters ("?1", "?2"...), and a statement is prepared once, so callers
/// write plain constant SQL.
/// </summary>
public sealed class Database : IDisposable
{
    /// <summary>What SQLite calls a file that it can't make sense of.</summary>
    const int Damaged = 11, NoDatabase = 26;

    readonly string file;
    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> commands = [];

    /// <param name="steps">The changes that made the schema, oldest first. A file is brought up to date by those it hasn't had.</param>
    public Database(string file, params ReadOnlySpan<string> steps)
    {
        this.file = file;
        if (Path.GetDirectoryName(file) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        connection = OpenSound();
        // Whoever was told of a change has it, whatever happens to the process or to the machine. The wait for the disk takes half
        // a millisecond of an answer, and ten where the disk is busy or old.
        Run("PRAGMA synchronous = FULL");
        Run("PRAGMA foreign_keys = ON");

        int version = (int)Value<long>("PRAGMA user_version");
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

    // --- The file, and what helps when it is damaged

    string Changes => $"{file}-wal";
    string Copy => $"{file}.copy";
    string Fresh => $"{Copy}.new";

    /// <summary>All that was there then is there again; what came after it may not be. Null when nothing was damaged.</summary>
    public DateTime? Restored { get; private set; }

    /// <summary>When all began anew, since a damaged file had no sound copy.</summary>
    public DateTime? Lost { get; private set; }

    /// <summary>Why the last change could not be written down.</summary>
    public DiskFault Fault { get; private set; }

    SqliteConnection OpenSound()
    {
        string trouble = "it is gone or empty";
        // Without a file, or with an empty one, SQLite would begin anew, and the copy would soon be as empty.
        if (HasContent(file) || !HasContent(Copy))
            try
            {
                // Looked at before SQLite reads the log, and goes on where it could read no more.
                var (isCut, written) = (WriteAheadLog.IsCut(Changes), File.GetLastWriteTime(file));
                var opened = Open(file);
                if (!isCut) return opened;
                Restored = written;
                Log.Error($"the log of {file} is damaged; some of what changed after {written:g} is missing");
                return opened;
            }
            catch (SqliteException e) when (IsDamage(e)) { trouble = e.Message; }
        SetAside();
        if (HasContent(Copy))
            try
            {
                // Beside it first: whenever the process ends, there is no file or a whole one.
                File.Copy(Copy, Fresh, overwrite: true);
                File.Move(Fresh, file);
                var restored = Open(file);
                Restored = File.GetLastWriteTime(Copy);
                Log.Error($"{file} is damaged ({trouble}); the copy of {Restored:g} takes its place");
                return restored;
            }
            catch (SqliteException e) when (IsDamage(e)) { SetAside(); }
        Lost = DateTime.Now;
        Log.Error($"{file} is damaged ({trouble}); there is no sound copy, so all begins anew");
        return Open(file);
    }

    static bool HasContent(string file) => new FileInfo(file) is { Exists: true, Length: > 0 };

    static bool IsDamage(SqliteException e) => e.SqliteErrorCode is Damaged or NoDatabase;

    /// <summary>A damaged file is kept for whoever can read more of it. Its log belongs to it, and would damage the next one.</summary>
    void SetAside()
    {
        int number = 1;
        while (File.Exists($"{file}.broken{number}") || File.Exists($"{file}.broken{number}-wal")) number++;
        foreach (string part in (ReadOnlySpan<string>)["", "-wal"])
            if (HasContent(file + part)) File.Move(file + part, $"{file}.broken{number}{part}");
            else File.Delete(file + part);
        File.Delete($"{file}-shm");
    }

    static SqliteConnection Open(string file)
    {
        // No pool: a closed database must let go of its file at once.
        var opened = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = 5 }.ConnectionString);
        try
        {
            opened.Open();
            using var command = opened.CreateCommand();
            // The log keeps every finished transaction when the process is killed, and never half a one.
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

    /// <summary>Ends when the last copy stands.</summary>
    internal Task Copying { get; private set; } = Task.CompletedTask;

    /// <summary>
    /// For the day on which the file is damaged. Without room for it, or when that day has come, the old copy stays. Nobody waits: the copy is made from a
    /// connection of its own, as all stood when this was called.
    /// </summary>
    public void KeepCopy()
    {
        if (!Copying.IsCompleted) return;
        var source = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Mode = SqliteOpenMode.ReadOnly, Pooling = false }.ConnectionString);
        try
        {
            // First into the file itself: it is never older than its copy, and little stands only in the log.
            Run("PRAGMA wal_checkpoint(TRUNCATE)");
            source.Open();
            using (var command = source.CreateCommand())
            {
                // What is read here is what will be copied.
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

    /// <summary>How many changes are under way, one inside the other.</summary>
    int depth;

    /// <summary>How many rows had changed when the disk took something last.</summary>
    int taken;

    /// <summary>
    /// Makes all changes or, when one of them throws, none. Those inside another one come to the disk with it, which is waited for once. What a full disk
    /// refuses may take the outer one along, which then throws as well.
    /// </summary>
    public T Transact<T>(Func<T> change)
    {
        depth++;
        Run("SAVEPOINT change");
        try
        {
            var result = change();
            Run("RELEASE change");
            if (depth == 1 && raw.sqlite3_total_changes(connection.Handle) is var changes && changes != taken) (Fault, taken) = (DiskFault.None, changes);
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

    /// <summary>All that were ever asked of this file.</summary>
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

    /// <summary>The number of rows that it changed.</summary>
    public int Run(string sql, params ReadOnlySpan<object?> values) => Prepare(sql, values).ExecuteNonQuery();

    /// <summary>The first column of the first row; the type's default when there is none.</summary>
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
