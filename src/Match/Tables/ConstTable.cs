using System.Runtime.CompilerServices;

namespace Ballclub;

/// <summary>A table of numbers that are named by an enumeration, with what the content check needs to know about it.</summary>
public interface INumberTable : ITable
{
    string File { get; }
    Type Names { get; }

    /// <summary>How many cells come before the numbers in each line. Null means that all numbers are in the first line.</summary>
    int? CellsBefore { get; }

    /// <summary>How many numbers there are in a line.</summary>
    int Columns { get; }

    /// <summary>Replaces a number, in all columns, until the file is loaded again. For trying out values.</summary>
    void Try(int number, float value);
}

/// <summary>
/// Numbers that tune the game. An enumeration names them in the order of the file; its last member is their count. In most
/// files each number has a line of its own, with its name and a remark in further cells. In others, all numbers are in the
/// first line.
/// </summary>
public abstract class ConstTable<TTable, TType> : Singleton<TTable>, INumberTable
    where TTable : ConstTable<TTable, TType> where TType : struct, Enum
{
    protected static readonly int Size = Enum.GetValues<TType>().Length - 1;

    protected float[] data = new float[Size];

    protected virtual string FileName => typeof(TTable).Name.Replace("TBL", "");

    /// <summary>How many cells come before the number in each line. Null means that all numbers are in the first line.</summary>
    protected virtual int? CellsBefore => 0;

    /// <summary>The word for a number in error messages.</summary>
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

    /// <summary>Stores the numbers from a file. Missing ones are 0.</summary>
    protected virtual bool Take(List<float> values)
    {
        for (int i = 0; i < Size; i++) data[i] = i < values.Count ? values[i] : 0;
        for (int i = Size; i < values.Count; i++)
            TableManager.LogError("{0} : data({1}) add failed!", this, Enum.ToObject(typeof(TType), i));
        return true;
    }

    /// <summary>Keeps the numbers, because the next load replaces them.</summary>
    public virtual void Destroy() { }

    public static float GetData(TType type)
    {
        var data = Inst.data;
        // PERF: this is read in every tick of a play. A cast through object would allocate memory wherever it isn't inlined.
        int index = Unsafe.As<TType, int>(ref type);
        if ((uint)index < (uint)data.Length) return data[index];
        TableManager.NotFound(Inst, Inst.KeyWord, type);
        return 0;
    }

    public override string ToString() => $"{typeof(TTable).Name}({data.Length})";
}

/// <summary>
/// Numbers that only make sense together. If a file has too many or too few, none is loaded; each read then returns 0 and
/// logs an error.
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
