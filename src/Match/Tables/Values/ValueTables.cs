/*
 * Holds currencies, general whole numbers and the list of sounds. GameCommonTBL reads one line of
 * cells into an array in which the position of a cell is the number of its GameCommonType.
 * SoundListTBL passes loading and searching on to its SoundList.
 */
namespace Ballclub;

/// <summary>Currencies: their names and icons.</summary>
public sealed class CommonMoneyTypeTBL : KeyedTable<CommonMoneyTypeTBL, CommonMoneyTypeData>
{
    CommonMoneyTypeTBL() { }

    protected override string KeyWord => "moneyType";
}

/// <summary>Whole numbers that apply everywhere. All are in the first line of their file.</summary>
public sealed class GameCommonTBL : Singleton<GameCommonTBL>, INumberTable
{
    /// <summary>
    /// All are 0 until the first load, and GetData returns such a 0 without a log.
    /// </summary>
    readonly int[] data = new int[(int)GameCommonType.Max];

    GameCommonTBL() { }

    public string File => "GameCommon";
    Type INumberTable.Names => typeof(GameCommonType);
    int? INumberTable.CellsBefore => null;
    int INumberTable.Columns => 1;
    /// <summary>
    /// The cast cuts off the fraction, so 2.9 becomes 2.
    /// </summary>
    void INumberTable.Try(int number, float value) => data[number] = (int)value;

    public bool Initialize() => LoadData("TBL", File);

    public bool LoadData(string folder, string file)
    {
        var reader = new TableReader();
        if (!reader.Open(folder, file)) return false;
        // With fewer cells than numbers, the rest keep their earlier values. Each cell too many is
        // read, logged and dropped.
        if (reader.ReadLine(out Cells cells))
            for (int i = 0; !cells.IsEmpty; i++)
                if (!AddData(i, cells.Int())) TableManager.LogError("{0} : data({1}) add failed!", this, (GameCommonType)i);
        reader.Close();
        return true;
    }

    /// <summary>Keeps the numbers, because the next load replaces them.</summary>
    public void Destroy() { }

    public bool AddData(int index, int value)
    {
        // As uint, a negative index becomes huge (-1 gives 4294967295), so one comparison checks
        // both ends.
        if ((uint)index >= (uint)data.Length) return false;
        data[index] = value;
        return true;
    }

    public static int GetData(GameCommonType rule)
    {
        if ((uint)rule < (uint)Inst.data.Length) return Inst.data[(int)rule];
        TableManager.NotFound(Inst, "rule", rule);
        return 0;
    }

    public override string ToString() => $"GameCommonTBL({data.Length})";
}

/// <summary>The files of the sounds.</summary>
public sealed class SoundListTBL : Singleton<SoundListTBL>, IRowTable
{
    public readonly SoundList lstSound = new("SoundListTBL", false);

    SoundListTBL() { }

    public IEnumerable<(string File, Type Row)> Files => [("SoundList", typeof(SoundData))];

    /// <summary>
    /// The file name must match the one in Files, or the content check reads another file than the
    /// game.
    /// </summary>
    public bool Initialize() => lstSound.Load("TBL", "SoundList");
    public void Destroy() => lstSound.Clear();
    public override string ToString() => lstSound.ToString();

    public static SoundData? GetSound(int groupType, int playType) => Inst.lstSound.GetSound(groupType, playType);
}
