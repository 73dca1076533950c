/*
 * Turns record types and game modes into display texts and colours, and hands out the raw record
 * values.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

public sealed partial class UserRecord
{
    public float[] GetRecords() => records;

    /// <summary>
    /// The enum value is the index into ClubRecords, so those texts must stay in the order of the
    /// enum. Types outside the range need a case of their own or come out empty.
    /// </summary>
    public static string GetTypeString(Type type) => type switch
    {
        >= Type.TotalWin and <= Type.B_Avg => Manage.Utility.GetString(TextId.ClubRecords[(int)type]),
        Type.Rank1stCnt => Manage.Utility.GetString(TextId.TimesRankedFirst),
        Type.P_ERA => Manage.Utility.GetString(TextId.ClubERA),
        _ => "",
    };

    public static string GetGameTypeString(RecordManager.GameType gameType) =>
        Manage.Utility.GetString(gameType is >= 0 and < RecordManager.GameType.Max ? TextId.GameTypes[(int)gameType] : 0);

    /// <summary>
    /// Both forms of the ranking battle share a colour; modes not named here get the last one.
    /// </summary>
    public static Colour GetGameTypeColor(RecordManager.GameType gameType) => gameType switch
    {
        RecordManager.GameType.BasicMode => Colour.FromBytes(0, 63, 163),
        RecordManager.GameType.RankingBattle_Simul or RecordManager.GameType.RankingBattle_Network => Colour.FromBytes(139, 10, 13),
        _ => Colour.FromBytes(132, 59, 6),
    };
}
