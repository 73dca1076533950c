namespace Ballclub;

/// <summary>A user's statistics in one kind of game.</summary>
public sealed partial class UserRecord
{
    public enum Type
    {
        TotalWin, TotalLose, WinRate, NowWin, MaxWin, Save, Hold, StrikeOut, Hit, Homerun, Steal, B_Avg, Rank1stCnt, P_ERA,
        Max,
    }

    readonly float[] records = new float[(int)Type.Max];

    public void SetValue(Type type, float value) => records[(int)type] = value;

    /// <summary>The share of wins is calculated anew each time, with three decimals.</summary>
    public float GetValue(Type type)
    {
        if (type == Type.WinRate)
        {
            float rate = MathF.Round(records[(int)Type.TotalWin] / (records[(int)Type.TotalWin] + records[(int)Type.TotalLose]) * 1000) / 1000;
            records[(int)type] = float.IsNaN(rate) ? 0 : rate;
        }
        return records[(int)type];
    }

    public string GetValueToString(Type type) => type switch
    {
        < 0 or >= Type.Max => "",
        Type.WinRate or Type.B_Avg => GetValue(type).ToString("#.000"),
        Type.P_ERA => GetValue(type).ToString("0.00"),
        _ => ((int)GetValue(type)).ToString(),
    };

    /// <summary>Returns the statistic for a place on the panel. One of them depends on the kind of game.</summary>
    public static Type SwitchGameRecord(RecordManager.GameType gameType, int slot) => slot switch
    {
        0 or 1 or 2 or (>= 8 and <= 11) => (Type)slot,
        3 => gameType switch
        {
            RecordManager.GameType.BasicMode => Type.MaxWin,
            RecordManager.GameType.RankingBattle_Simul or RecordManager.GameType.RankingBattle_Network => Type.Rank1stCnt,
            _ => Type.Max,
        },
        4 => Type.Save,
        5 => Type.Hold,
        6 => Type.StrikeOut,
        7 => Type.P_ERA,
        _ => Type.Max,
    };
}
