namespace Ballclub;

/// <summary>
/// By how much players are weakened to balance the score. The rows go from the greatest lead to the smallest, and the first
/// one that a lead reaches is used.
/// </summary>
public sealed class CorrectionScoreBalanceTBL : ListTable<CorrectionScoreBalanceTBL, CorrectionScoreBalanceData>
{
    public enum Type { Batter = 1, Pitcher, Defender }

    CorrectionScoreBalanceTBL() { }

    public static List<CorrectionScoreBalanceData> GetData() => Inst.lstData;

    public static CorrectionScoreBalanceData? GetData(int scoreDiff, Type target) =>
        Inst.lstData.Find(row => row.scoreDiff <= scoreDiff && row.target == (int)target);
}
