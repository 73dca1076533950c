using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>All data tables of the game, loaded and dropped together in the order of their registration.</summary>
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

    /// <summary>Loads every table; one without a file is reported and stays empty. A fault in the data is thrown.</summary>
    public bool Initialize()
    {
        int failed = 0;
        lacking.Clear();
        foreach (var table in lstTable)
        {
            // A load that a fault broke off has left rows behind.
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

    /// <summary>A look-up that found nothing. <paramref name="word"/> is what the table calls its keys.</summary>
    public static void Missing(ITable table, string word, object key) =>
        Platform.Base.Log.Error($"[TBL] {table} : {word}({key}) is not exists!");

    /// <summary>A number asked for by a name that the file doesn't reach.</summary>
    public static void NotFound(ITable table, string word, object key) =>
        Platform.Base.Log.Error($"[TBL] {table} : {word}({key}) find failed!");

    /// <summary>
    /// A shot, a scene or a sound that the match asks for by name and does without. It is told once: the match asks again with
    /// every pitch.
    /// </summary>
    public static void Lacks(Enum name)
    {
        if (Inst.lacking.Add(name)) Platform.Base.Log.Error($"[TBL] there is no {name.GetType().Name} {name}");
    }

    /// <summary>A row whose place in its group is taken: the first one stays.</summary>
    public static void Overlap(ITable table, string keys) => Platform.Base.Log.Error($"[TBL] {table} : {keys} is Overlap datas!");

    static void Write(LogLevel level, string format, object[] args) =>
        Platform.Base.Log.Write(level, $"{Time.RealNow:f5}\t[TBL] {string.Format(format, args)}");
}
