namespace Ballclub;

/// <summary>A uniform for rosters. It can be bought in three ways.</summary>
public sealed class UniformListData : IKeyedRow
{
    [Unique, Valid("1..")] public int tID;
    [TextId] public int uniformName;
    [TextId] public int uniformDesc;
    [RefersTo<TeamPartsData>] public int homeTID, awayTID;
    [Asset("Texture/TeamUniform")] public string icon = "";
    [Valid("0..")] public int rating;
    [Asset("Texture/TeamBadge")] public string teamEmblemIcon = "";
    public readonly List<UniformBuyData> lstBuyData = [];

    public int Key => tID;

    public void Read(ref Cells cells)
    {
        tID = cells.Int();
        uniformName = cells.Int();
        uniformDesc = cells.Int();
        homeTID = cells.Int();
        awayTID = cells.Int();
        icon = cells.Text();
        for (int i = 0; i < 3; i++) lstBuyData.Add(new UniformBuyData(i, cells.Int(), cells.Int(), cells.Int()));
        rating = cells.Int();
        teamEmblemIcon = cells.Text();
    }

    public UniformBuyData? GetBuyDataByIndex(int index) => index >= 0 && index < lstBuyData.Count ? lstBuyData[index] : null;
    public UniformBuyData? GetBuyDataByTime(int timeVal) => lstBuyData.Find(data => data.timeVal == timeVal);
}

/// <summary>A price, and how long the uniform can be worn for it.</summary>
public sealed class UniformBuyData(int index, int timeVal, int costType, int costValue)
{
    public int index = index;
    /// <summary>Below 0 the uniform is bought for good.</summary>
    public int timeVal = timeVal;
    [Valid("0 1")] public int costType = costType;
    [Valid("0..")] public int costValue = costValue;
}
