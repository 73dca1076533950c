namespace Ballclub;

/// <summary>Rows stand from the greatest lead to the smallest; the first that a lead reaches is taken.</summary>
public sealed class CorrectionScoreBallanceTBL : ListTable<CorrectionScoreBallanceTBL, CorrectionScoreBallanceData>
{
    public enum Type { Batter = 1, Pitcher, Defender }

    CorrectionScoreBallanceTBL() { }

    public static List<CorrectionScoreBallanceData> GetData() => Inst.lstData;

    public static CorrectionScoreBallanceData? GetData(int scoreDiff, Type target) =>
        Inst.lstData.Find(row => row.scoreDiff <= scoreDiff && row.target == (int)target);
}
