using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>All data tables of the game. They are loaded in the order in which they were registered, and dropped together.</summary>
public sealed class TableManager : Singleton<TableManager>
{
    readonly List<ITable> lstTable = [];
    readonly HashSet<Enum> lacking = [];

    TableManager() { }

    public bool isValid => lstTable.Count > 0;
    public IReadOnlyList<ITable> Tables => lstTable;
    protected override bool IsContent => true;

    public bool Register(ITable? table)
    {
        if (table == null) return false;
        if (lstTable.Contains(table))
        {
            LogError("Table is exists! : {0}", table);
            return false;
        }
        lstTable.Add(table);
        return true;
    }

    /// <summary>Loads all tables. A table without a file is logged and stays empty. A fault in the data throws an exception.</summary>
    public bool Initialize()
    {
        int failed = 0;
        lacking.Clear();
        foreach (var table in lstTable)
        {
            // An earlier load that was stopped by a fault may have left rows in the table.
            table.Destroy();
            if (table.Initialize()) continue;
            LogError("Table initialize failed! : {0}", table);
            failed++;
        }
        Log("{0} tables registered and loaded, {1} failed", lstTable.Count, failed);
        return true;
    }

    public void Destroy()
    {
        foreach (var table in lstTable) table.Destroy();
        lstTable.Clear();
    }

    public override string ToString() => $"TableManager({lstTable.Count})";

    public static void Log(string format, params object[] args) => Write(LogLevel.Info, format, args);
    public static void LogWarning(string format, params object[] args) => Write(LogLevel.Warning, format, args);
    public static void LogError(string format, params object[] args) => Write(LogLevel.Error, format, args);

    /// <summary>Logs that a table has no such key. <paramref name="word"/> is the table's word for its keys.</summary>
    public static void Missing(ITable table, string word, object key) =>
        Platform.Base.Log.Error($"[TBL] {table} : {word}({key}) is not exists!");

    /// <summary>Logs that a table's file is too short to contain the number with this name.</summary>
    public static void NotFound(ITable table, string word, object key) =>
        Platform.Base.Log.Error($"[TBL] {table} : {word}({key}) find failed!");

    /// <summary>
    /// Logs that a camera shot, a scene or a sound doesn't exist. The match goes on without it. Each name is logged only
    /// once, because the match asks again with every pitch.
    /// </summary>
    public static void Lacks(Enum name)
    {
        if (Inst.lacking.Add(name)) Platform.Base.Log.Error($"[TBL] there is no {name.GetType().Name} {name}");
    }

    /// <summary>Logs that two rows have the same place in a group. The first one stays.</summary>
    public static void Overlap(ITable table, string keys) => Platform.Base.Log.Error($"[TBL] {table} : {keys} is Overlap datas!");

    static void Write(LogLevel level, string format, object[] args) =>
        Platform.Base.Log.Write(level, $"{Time.RealNow:f5}\t[TBL] {string.Format(format, args)}");
}
