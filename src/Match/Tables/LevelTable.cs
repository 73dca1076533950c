using System.Runtime.CompilerServices;

namespace Ballclub;

/// <summary>
/// Numbers that depend on the level of play. Each line has one number, with a column for each level, then its name and a
/// remark. The user's own team has a column to itself, which also counts while the computer plays for it.
/// </summary>
public abstract class LevelTable<TTable, TType> : Singleton<TTable>, INumberTable
    where TTable : LevelTable<TTable, TType> where TType : struct, Enum
{
    static readonly int Size = Enum.GetValues<TType>().Length - 1;
    static GameLevel level = GameLevel.Normal, userlevel = GameLevel.Normal;

    readonly float[][] data = Enumerable.Range(0, (int)GameLevel.Max).Select(_ => new float[Size]).ToArray();

    public string File => typeof(TTable).Name.Replace("TBL", "");
    Type INumberTable.Names => typeof(TType);
    int? INumberTable.CellsBefore => 0;
    int INumberTable.Columns => data.Length;

    void INumberTable.Try(int number, float value)
    {
        foreach (var level in data) level[number] = value;
    }

    public bool Initialize()
    {
        var reader = new TableReader();
        if (!reader.Open("TBL", File)) return false;
        foreach (var values in data) Array.Clear(values);
        for (int type = 0; reader.ReadLine(out Cells cells); type++)
            for (int column = 0; column < data.Length; column++)
                if (!AddData(type, column, cells.Float()))
                    TableManager.LogError("{0} : data({1}) add failed!", this, Enum.ToObject(typeof(TType), type));
        reader.Close();
        return true;
    }

    bool AddData(int type, int column, float value)
    {
        if (type >= Size) return false;
        data[column][type] = value;
        return true;
    }

    /// <summary>Keeps the numbers, because the next load replaces them.</summary>
    public void Destroy() { }

    public static void SetLevel(GameLevel value) => level = value;
    public static void SetUserLevel(GameLevel value) => userlevel = value;

    public static float GetValue(TType type, bool isMy) => GetValue(isMy ? userlevel : level, type);

    public static float GetValue(GameLevel level, TType type)
    {
        int index = Unsafe.As<TType, int>(ref type);
        if ((uint)index < (uint)Size) return Inst.data[(int)level][index];
        Platform.Base.Log.Error($"[TBL] {Inst} : level({level}) config({type}) value is not exists!");
        return 0;
    }

    public override string ToString() => $"{typeof(TTable).Name}({data.Length})";
}
