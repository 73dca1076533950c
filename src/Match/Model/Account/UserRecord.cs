using System.Globalization;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>A user's figures in one kind of game.</summary>
public sealed class UserRecord
{
    public enum Type
    {
        TotalWin, TotalLose, WinRate, NowWin, MaxWin, Save, Hold, StrikeOut, Hit, Homerun, Steal, B_Avg, Rank1stCnt, P_ERA,
        Max,
    }

    readonly float[] records = new float[(int)Type.Max];

    public float[] GetRecords() => records;
    public void SetValue(Type type, float value) => records[(int)type] = value;

    /// <summary>The share of wins is worked out anew, to three digits.</summary>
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
        Type.WinRate or Type.B_Avg => GetValue(type).ToString("#.000", CultureInfo.CurrentCulture),
        Type.P_ERA => GetValue(type).ToString("0.00", CultureInfo.CurrentCulture),
        _ => ((int)GetValue(type)).ToString(CultureInfo.CurrentCulture),
    };

    public static string GetTypeString(Type type) => type switch
    {
        >= Type.TotalWin and <= Type.B_Avg => Manage.Utility.GetString(TextId.ClubRecords[(int)type]),
        Type.Rank1stCnt => Manage.Utility.GetString(TextId.TimesRankedFirst),
        Type.P_ERA => Manage.Utility.GetString(TextId.ClubERA),
        _ => "",
    };

    public static string GetGameTypeString(RecordManager.GameType gameType) =>
        Manage.Utility.GetString(gameType is >= 0 and < RecordManager.GameType.Max ? TextId.GameTypes[(int)gameType] : 0);

    public static Colour GetGameTypeColor(RecordManager.GameType gameType) => gameType switch
    {
        RecordManager.GameType.BasicMode => Colour.FromBytes(0, 63, 163),
        RecordManager.GameType.RankingBattle_Simul or RecordManager.GameType.RankingBattle_Network => Colour.FromBytes(139, 10, 13),
        _ => Colour.FromBytes(132, 59, 6),
    };

    /// <summary>What a place of the panel shows; one of them depends on the kind of game.</summary>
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
