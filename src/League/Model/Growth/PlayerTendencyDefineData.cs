namespace Ballclub;

/// <summary>A tendency tree: the name of its style, and its template.</summary>
public sealed class PlayerTendencyDefineData : IRow
{
    [Unique, EachOf<PlayerData>(nameof(PlayerData.tendencyID))] public int tendencyID;
    [TextId] public int tendencyName;
    [Asset("UI/PlayerTendency")] public string tendencyPrefab = "";

    public void Read(ref Cells cells)
    {
        tendencyID = cells.Int();
        tendencyName = cells.Int();
        tendencyPrefab = cells.Text();
    }
}

/// <summary>The price for taking all points out of a tree again: money, or items.</summary>
[Rows(1)]
public sealed class PlayerTendencyResetData : IRow
{
    [NumberOf<MoneyType>, Valid("1")] public int costType;
    [Valid("1..")] public int costValue;
    public ItemUnit itemUnit = new();

    public void Read(ref Cells cells)
    {
        costType = cells.Int();
        costValue = cells.Int();
        itemUnit = new ItemUnit(cells.Int(), cells.Int());
    }
}
