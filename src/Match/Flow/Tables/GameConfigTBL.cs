/*
 * Keeps a row of constants for each game level and answers from the row of the current level.
 * Initialize reads the file, where the position of a line is its GameConfigType and the three
 * cells are the levels, and AddData spreads them over the rows. SetLevel chooses the row for later
 * GetData calls; it is static, so a reload leaves it alone.
 */
namespace Ballclub;

/// <summary>
/// Constants of a match for the levels very easy, easy and normal. The level hard uses the normal ones. The user's level has
/// none and reads 0.
/// </summary>
public sealed class GameConfigTBL : Singleton<GameConfigTBL>, INumberTable
{
    static GameLevel level = GameLevel.Normal;

    readonly float[][] data = Enumerable.Range(0, (int)GameLevel.Max).Select(_ => new float[(int)GameConfigType.Max]).ToArray();

    GameConfigTBL() { }

    public string File => "GameConfig";
    Type INumberTable.Names => typeof(GameConfigType);
    int? INumberTable.CellsBefore => 0;
    int INumberTable.Columns => 3;

    void INumberTable.Try(int number, float value)
    {
        // Writes one value to every level, so it reads the same whichever is set. The loop
        // variable hides the static level, which doesn't change.
        foreach (var level in data) level[number] = value;
    }

    public bool Initialize() => LoadData("TBL", File);

    public bool LoadData(string folder, string file)
    {
        var reader = new TableReader();
        if (!reader.Open(folder, file)) return false;
        // The cells are read from left to right, so the order of the arguments is the order of the
        // columns. A surplus line is logged and reading goes on; a short file leaves the remaining
        // numbers as they were.
        for (GameConfigType type = 0; reader.ReadLine(out Cells cells); type++)
            if (!AddData(type, cells.Float(), cells.Float(), cells.Float()))
                TableManager.LogError("{0} : data({1}) add failed!", this, type);
        reader.Close();
        return true;
    }

    public bool AddData(GameConfigType type, float veryEasy, float easy, float normal)
    {
        if (type >= GameConfigType.Max) return false;
        data[(int)GameLevel.VeryEasy][(int)type] = veryEasy;
        data[(int)GameLevel.Easy][(int)type] = easy;
        data[(int)GameLevel.Normal][(int)type] = data[(int)GameLevel.Hard][(int)type] = normal;
        return true;
    }

    /// <summary>Keeps the numbers, because the next load replaces them.</summary>
    public void Destroy() { }

    public static void SetLevel(GameLevel value) => level = value;

    public static float GetData(GameConfigType type)
    {
        if (type < GameConfigType.Max) return Inst.data[(int)level][(int)type];
        Platform.Base.Log.Error($"[TBL] {Inst} : level({level}) config({type}) value is not exists!");
        return 0;
    }

    public override string ToString() => $"GameConfigTBL({data.Length})";
}
