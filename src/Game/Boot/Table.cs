namespace Ballclub;

/// <summary>
/// What all data tables share. A table class names its row and says where rows go; its file has the class's name
/// without "TBL" unless it says otherwise.
/// </summary>
public abstract class Table<TTable, TRow> : Singleton<TTable>, ITable
    where TTable : Table<TTable, TRow> where TRow : IRow, new()
{
    protected virtual string FileName => typeof(TTable).Name.Replace("TBL", "");
    protected abstract int Count { get; }
    protected abstract void Add(TRow row);
    public abstract void Destroy();

    public virtual bool Initialize() => LoadData("TBL", FileName);

    public bool LoadData(string folder, string file)
    {
        var reader = new TableReader();
        if (!reader.Open(folder, file)) return false;
        while (reader.ReadLine(out Cells cells))
        {
            var row = new TRow();
            row.Read(ref cells);
            try { Add(row); }
            catch (ArgumentException)
            {
                throw new TableFault(reader.File, reader.Line, 1, "a row with this key stands above already");
            }
        }
        reader.Close();
        return true;
    }

    public override string ToString() => $"{typeof(TTable).Name}({Count})";
}

/// <summary>Rows found by a number.</summary>
public abstract class KeyedTable<TTable, TRow> : Table<TTable, TRow>
    where TTable : KeyedTable<TTable, TRow> where TRow : class, IKeyedRow, new()
{
    public readonly Dictionary<int, TRow> dicData = [];

    protected override int Count => dicData.Count;
    protected override void Add(TRow row) => dicData.Add(row.Key, row);
    public override void Destroy() => dicData.Clear();

    /// <summary>The row of a key; a missing one is reported and gives none.</summary>
    public static TRow? GetData(int key)
    {
        if (Inst.dicData.TryGetValue(key, out var row)) return row;
        TableManager.Missing(Inst, "data", key);
        return null;
    }

    public static Dictionary<int, TRow> GetDicData() => Inst.dicData;
}

/// <summary>Rows in the order of the file.</summary>
public abstract class ListTable<TTable, TRow> : Table<TTable, TRow>
    where TTable : ListTable<TTable, TRow> where TRow : IRow, new()
{
    public readonly List<TRow> lstData = [];

    protected override int Count => lstData.Count;
    protected override void Add(TRow row) => lstData.Add(row);
    public override void Destroy() => lstData.Clear();

    public static List<TRow> GetDataList() => Inst.lstData;
}
