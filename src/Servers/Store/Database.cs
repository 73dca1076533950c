using Microsoft.Data.Sqlite;

namespace Ballclub.Servers.Store;

/// <summary>
/// One SQLite file. Values only ever travel as parameters ("?1", "?2"...), and a statement is prepared once, so callers
/// write plain constant SQL.
/// </summary>
public sealed class Database : IDisposable
{
    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> commands = [];
    SqliteTransaction? transaction;

    /// <param name="steps">The changes that made the schema, oldest first. A file is brought up to date by those it hasn't had.</param>
    public Database(string file, params ReadOnlySpan<string> steps)
    {
        if (Path.GetDirectoryName(file) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        // No pool: a closed database must let go of its file at once.
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = 5 }.ConnectionString);
        connection.Open();
        // The log keeps every finished transaction when the process is killed. A power cut may cost the last moments,
        // never half a change; waiting for the disk each time would cost every answer several milliseconds.
        Run("PRAGMA journal_mode = WAL");
        Run("PRAGMA synchronous = NORMAL");
        Run("PRAGMA foreign_keys = ON");

        int version = (int)Value<long>("PRAGMA user_version");
        if (version > steps.Length) throw new InvalidDataException($"{file} was written by a newer version of the servers");
        for (; version < steps.Length; version++)
        {
            string sql = $"{steps[version]}; PRAGMA user_version = {version + 1}";
            Transact(() => Run(sql));
        }
    }

    /// <summary>Makes all changes or, when one of them throws, none.</summary>
    public T Transact<T>(Func<T> change)
    {
        transaction = connection.BeginTransaction();
        try
        {
            var result = change();
            transaction.Commit();
            return result;
        }
        finally
        {
            // Takes back what wasn't committed.
            transaction.Dispose();
            transaction = null;
        }
    }

    public void Transact(Action change) => Transact(() =>
    {
        change();
        return true;
    });

    // --- Statements

    SqliteCommand Prepare(string sql, ReadOnlySpan<object?> values)
    {
        if (!commands.TryGetValue(sql, out var command))
        {
            command = connection.CreateCommand();
            command.CommandText = sql;
            for (int i = 1; i <= values.Length; i++) command.Parameters.Add(new SqliteParameter { ParameterName = $"?{i}" });
            commands.Add(sql, command);
        }
        command.Transaction = transaction;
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
        foreach (var command in commands.Values) command.Dispose();
        transaction?.Dispose();
        connection.Dispose();
    }
}
