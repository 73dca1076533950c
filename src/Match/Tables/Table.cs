namespace Ballclub;

/// <summary>A table that names its files and the types of their rows, so that the content check can read these files itself.</summary>
public interface IRowTable : ITable
{
    IEnumerable<(string File, Type Row)> Files { get; }
}

/// <summary>
/// The base of all data tables. A table class names the type of its rows and decides where to store them. The file has the
/// name of the class without "TBL", unless the class gives another one.
/// </summary>
public abstract class Table<TTable, TRow> : Singleton<TTable>, IRowTable
    where TTable : Table<TTable, TRow> where TRow : IRow, new()
{
    /// <summary>The table's name in the log.</summary>
    protected virtual string Name => typeof(TTable).Name;
    protected virtual string FileName => typeof(TTable).Name.Replace("TBL", "");

    /// <summary>Lines after this many rows aren't read.</summary>
    protected virtual int MostRows => int.MaxValue;

    protected abstract int Count { get; }
    protected abstract void Add(TRow row);

    /// <summary>Called before the first row, to read a line with a version. Returns false if this version can't be read.</summary>
    protected virtual bool Begin(TableReader reader) => true;

    /// <summary>Called after the last row, for values that depend on all rows.</summary>
    protected virtual void Loaded() { }

    public abstract void Destroy();

    public virtual IEnumerable<(string File, Type Row)> Files => [(FileName, typeof(TRow))];

    public virtual bool Initialize() => LoadData("TBL", FileName);

    public bool LoadData(string folder, string file)
    {
        var reader = new TableReader();
        if (!reader.Open(folder, file)) return false;
        if (!Begin(reader)) return false;
        for (int left = MostRows; left > 0 && reader.ReadLine(out Cells cells); left--)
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
        Loaded();
        return true;
    }

    public override string ToString() => $"{Name}({Count})";
}

/// <summary>A table whose rows are found by a number.</summary>
public abstract class KeyedTable<TTable, TRow> : Table<TTable, TRow>
    where TTable : KeyedTable<TTable, TRow> where TRow : class, IKeyedRow, new()
{
    public readonly Dictionary<int, TRow> dicData = [];

    /// <summary>The word for a key in error messages.</summary>
    protected virtual string KeyWord => "data";
    protected override int Count => dicData.Count;
    protected override void Add(TRow row) => dicData.Add(row.Key, row);
    public override void Destroy() => dicData.Clear();

    /// <summary>Returns the row with this key. If there is none, logs an error and returns null.</summary>
    public static TRow? GetData(int key)
    {
        if (Inst.dicData.TryGetValue(key, out var row)) return row;
        TableManager.Missing(Inst, Inst.KeyWord, key);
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

/// <summary>A table whose rows form groups with a common number, such as the levels of a skill or the steps of an event.</summary>
public abstract class GroupedTable<TTable, TRow, TGroup> : Table<TTable, TRow>
    where TTable : GroupedTable<TTable, TRow, TGroup> where TRow : IRow, new() where TGroup : class
{
    public readonly Dictionary<int, TGroup> dicData = [];

    protected abstract string KeyWord { get; }
    protected abstract int KeyOf(TRow row);
    protected abstract TGroup NewGroup(int key);
    protected abstract void AddTo(TGroup group, TRow row);

    protected override int Count => dicData.Count;

    protected override void Add(TRow row)
    {
        int key = KeyOf(row);
        if (!dicData.TryGetValue(key, out var group)) dicData.Add(key, group = NewGroup(key));
        AddTo(group, row);
    }

    public override void Destroy() => dicData.Clear();

    /// <summary>Returns the group with this key. If there is none, logs an error and returns null.</summary>
    protected static TGroup? Find(int key)
    {
        if (Inst.dicData.TryGetValue(key, out var group)) return group;
        TableManager.Missing(Inst, Inst.KeyWord, key);
        return null;
    }
}

/// <summary>A table whose groups are lists of rows in the order of the file.</summary>
public abstract class GroupedTable<TTable, TRow> : GroupedTable<TTable, TRow, List<TRow>>
    where TTable : GroupedTable<TTable, TRow> where TRow : IRow, new()
{
    protected sealed override List<TRow> NewGroup(int key) => [];
    protected sealed override void AddTo(List<TRow> group, TRow row) => group.Add(row);
}
