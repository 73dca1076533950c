namespace Ballclub;

/// <summary>Rows stand from the greatest lead to the smallest; the first that a lead reaches is taken.</summary>
public sealed class CorrectionScoreBalanceTBL : ListTable<CorrectionScoreBalanceTBL, CorrectionScoreBalanceData>
{
    public enum Type { Batter = 1, Pitcher, Defender }

    CorrectionScoreBalanceTBL() { }

    public static List<CorrectionScoreBalanceData> GetData() => Inst.lstData;

    public static CorrectionScoreBalanceData? GetData(int scoreDiff, Type target) =>
        Inst.lstData.Find(row => row.scoreDiff <= scoreDiff && row.target == (int)target);
}
