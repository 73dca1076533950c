using System.Runtime.CompilerServices;

namespace Ballclub;

/// <summary>A table of numbers that an enumeration names, as the content check sees it.</summary>
public interface INumberTable : ITable
{
    string File { get; }
    Type Names { get; }

    /// <summary>Cells before the numbers in each line; none: they all stand in the first line.</summary>
    int? CellsBefore { get; }

    /// <summary>Numbers in a line.</summary>
    int Columns { get; }

    /// <summary>Tries another value, in all columns, until the file is read again.</summary>
    void Try(int number, float value);
}

/// <summary>
/// Numbers that tune the game. An enumeration names them in the order of the file; its last member counts the others.
/// They lie one a line, with the name and a remark in further cells for whoever tunes them, or all in the first line.
/// </summary>
public abstract class ConstTable<TTable, TType> : Singleton<TTable>, INumberTable
    where TTable : ConstTable<TTable, TType> where TType : struct, Enum
{
    protected static readonly int Size = Enum.GetValues<TType>().Length - 1;

    protected float[] data = new float[Size];

    protected virtual string FileName => typeof(TTable).Name.Replace("TBL", "");

    /// <summary>Cells before the number in each line; none: all numbers stand in the first line.</summary>
    protected virtual int? CellsBefore => 0;

    /// <summary>What messages call the numbers.</summary>
    protected virtual string KeyWord => "type";

    string INumberTable.File => FileName;
    Type INumberTable.Names => typeof(TType);
    int? INumberTable.CellsBefore => CellsBefore;
    int INumberTable.Columns => 1;
    void INumberTable.Try(int number, float value) => data[number] = value;

    public bool Initialize() => LoadData("TBL", FileName);

    public bool LoadData(string folder, string file)
    {
        var reader = new TableReader();
        if (!reader.Open(folder, file)) return false;
        var values = new List<float>(Size);
        while (reader.ReadLine(out Cells cells))
        {
            if (CellsBefore is { } before)
            {
                cells.Skip(before);
                values.Add(cells.Float());
                continue;
            }
            while (!cells.IsEmpty) values.Add(cells.Float());
            break;
        }
        reader.Close();
        return Take(values);
    }

    /// <summary>Keeps the numbers of a file; those it lacks are 0.</summary>
    protected virtual bool Take(List<float> values)
    {
        for (int i = 0; i < Size; i++) data[i] = i < values.Count ? values[i] : 0;
        for (int i = Size; i < values.Count; i++)
            TableManager.LogError("{0} : data({1}) add failed!", this, Enum.ToObject(typeof(TType), i));
        return true;
    }

    /// <summary>The next load replaces the numbers; until then they stay.</summary>
    public virtual void Destroy() { }

    public static float GetData(TType type)
    {
        var data = Inst.data;
        // PERF: read in every tick of a play; a cast by way of object would allocate where it isn't inlined.
        int index = Unsafe.As<TType, int>(ref type);
        if ((uint)index < (uint)data.Length) return data[index];
        TableManager.NotFound(Inst, Inst.KeyWord, type);
        return 0;
    }

    public override string ToString() => $"{typeof(TTable).Name}({data.Length})";
}

/// <summary>
/// Numbers that only make sense together: a file with too many or too few of them loads none, and every read then
/// gives 0 and says so.
/// </summary>
public abstract class RuleTable<TTable, TRule> : ConstTable<TTable, TRule>
    where TTable : RuleTable<TTable, TRule> where TRule : struct, Enum
{
    protected RuleTable() => data = [];

    protected override string KeyWord => "rule";

    protected override bool Take(List<float> values)
    {
        data = values.Count == Size ? [.. values] : [];
        return data.Length > 0;
    }

    public override void Destroy() => data = [];
}
