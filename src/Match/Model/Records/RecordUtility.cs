/*
 * Turns a PlayerRecord number and a record into a name, a value or a text for display. The
 * overloads for IRecord only find out the kind of record and pass it to the overload for that
 * kind. Batter and pitcher records go on through Total to the overload for TotalRecord, while a
 * RealRecord is read by way of ColumnOf. The texts are built on the values: FormatOf decides
 * between a rate with decimals and a whole number, and a statistic that doesn't fit the record
 * gives a dash.
 */
using Ballclub.UnitEnum;

namespace Ballclub.Manage.Record;

/// <summary>
/// Names, values and texts of statistics. The record of a batter or a pitcher is first turned into a total, so that the same
/// code works for every kind of record. Without a record, everything is 0.
/// </summary>
public static partial class Utility
{
    /// <summary>
    /// The record takes the place of the current game and the season stays empty, so the sums in
    /// the total are just this record's numbers. The total refers to the record, and null leaves
    /// both places empty.
    /// </summary>
    static TotalRecord Total(BatterRecord? record)
    {
        var total = new TotalRecord(0, 0, 0);
        total.SetRecord(record, null);
        return total;
    }

    static TotalRecord Total(PitcherRecord? record)
    {
        var total = new TotalRecord(0, 0, 0);
        total.SetRecord(record, null);
        return total;
    }

    /// <summary>
    /// Both limits are markers and don't count themselves: 101 (B_Game) to 122 (B_Error) are
    /// batting. New statistics must be put between the markers to be recognized.
    /// </summary>
    static bool IsBatting(PlayerRecord type) => type is > PlayerRecord.B_MinRange and < PlayerRecord.B_MaxRange;
    static bool IsPitching(PlayerRecord type) => type is > PlayerRecord.P_MinRange and < PlayerRecord.P_MaxRange;

    /// <summary>
    /// A statistic without a text has the number 0 and gets an empty name, without a lookup in the
    /// texts.
    /// </summary>
    public static string GetRecordName(PlayerRecord type) => NameOf(type) is var text and not 0 ? Manage.Utility.GetString(text) : "";

    // --- Values

    public static float GetRecordValue(PlayerRecord type, IRecord? record) => record switch
    {
        BatterRecord batter => GetRecordValue(type, batter),
        PitcherRecord pitcher => GetRecordValue(type, pitcher),
        TotalRecord total => GetRecordValue(type, total),
        RealRecord real => GetRecordValue(type, real),
        _ => 0,
    };

    /// <summary>
    /// A pitching statistic gives 0 for a batter before a total is even made. The overload for
    /// pitchers does the same with batting statistics.
    /// </summary>
    public static float GetRecordValue(PlayerRecord type, BatterRecord? record) => IsBatting(type) ? GetRecordValue(type, Total(record)) : 0;
    public static float GetRecordValue(PlayerRecord type, PitcherRecord? record) => IsPitching(type) ? GetRecordValue(type, Total(record)) : 0;

    /// <summary>
    /// The counters are converted by their distance from the first one. B_Homerun is 107 and B_Game
    /// is 101, so it reads number 6 of BatterRecord.Type. This works only while both enums keep the
    /// same order, so a counter added to one must be added at the same place in the other. Later
    /// statistics are mapped one by one, and the pairs P_WIN_LOSE and P_SAVE_HOLD have no single
    /// value and give 0.
    /// </summary>
    public static float GetRecordValue(PlayerRecord type, TotalRecord? record) => record == null ? 0 : type switch
    {
        >= PlayerRecord.B_Game and <= PlayerRecord.B_StealSuccess => record.GetRecord((BatterRecord.Type)(type - PlayerRecord.B_Game)),
        PlayerRecord.B_SB => record.GetRecord(BatterRecord.Type.StealSuccess),
        PlayerRecord.B_AB => record.AB,
        PlayerRecord.B_HIT => record.HIT,
        PlayerRecord.B_AVG => record.AVG,
        PlayerRecord.B_OBP => record.OBP,
        PlayerRecord.B_SLG => record.SLG,
        PlayerRecord.B_OPS => record.OPS,
        PlayerRecord.B_Error => record.GetRecord(BatterRecord.Type.BError),
        >= PlayerRecord.P_Game and <= PlayerRecord.P_SHO => record.GetRecord((PitcherRecord.Type)(type - PlayerRecord.P_Game)),
        PlayerRecord.P_Inning => record.Inning,
        PlayerRecord.P_BSD => record.P_BSD,
        PlayerRecord.P_ERA => record.ERA,
        PlayerRecord.P_OBA => record.OBA,
        PlayerRecord.P_WHIP => record.WHIP,
        PlayerRecord.P_Hold => record.GetRecord(PitcherRecord.Type.Hold),
        PlayerRecord.P_WinRate => record.WinRate,
        PlayerRecord.P_Kp9 => record.Kp9,
        PlayerRecord.P_BBp9 => record.BBp9,
        PlayerRecord.P_BBpK => record.BBpK,
        PlayerRecord.P_Error => record.GetRecord(PitcherRecord.Type.PError),
        _ => 0,
    };

    /// <summary>
    /// ColumnOf returns Max for a statistic without a column. The comparison catches it, because
    /// GetRecord would read past the end of the array.
    /// </summary>
    public static float GetRecordValue(PlayerRecord type, RealRecord? record) =>
        record != null && ColumnOf(type) is var column and < PlayerBaseRecord.Max ? record.GetRecord(column) : 0;

    // --- Texts

    const string TwoDigits = "0.00", ThreeDigits = "0.000", None = "-";

    /// <summary>
    /// The cast cuts off decimals and doesn't round, so 12.9 becomes 12.
    /// </summary>
    static string Count(float value) => Manage.Utility.GetNumberString((long)value);
    /// <summary>
    /// Rounds to the decimals of the format, so 0.2857 with three digits gives 0.286. The decimal
    /// separator follows the current culture.
    /// </summary>
    static string Rate(float value, string format) => value.ToString(format);

    /// <summary>
    /// Null means that the statistic is shown as a whole number. Innings also give null, but the
    /// callers handle them earlier, because their text comes from InningString.
    /// </summary>
    static string? FormatOf(PlayerRecord type) => type switch
    {
        PlayerRecord.B_AVG or PlayerRecord.B_OBP or PlayerRecord.B_SLG or PlayerRecord.B_OPS or PlayerRecord.P_OBA => ThreeDigits,
        PlayerRecord.P_ERA or PlayerRecord.P_WHIP or PlayerRecord.P_WinRate or PlayerRecord.P_Kp9 or PlayerRecord.P_BBp9 or PlayerRecord.P_BBpK => TwoDigits,
        _ => null,
    };

    /// <summary>
    /// Each branch has a variable of the exact type, which selects the matching overload and not
    /// this one again. Null and other kinds of records, such as streaks, give a dash.
    /// </summary>
    public static string GetRecordValueString(PlayerRecord type, IRecord? record) => record switch
    {
        BatterRecord batter => GetRecordValueString(type, batter),
        PitcherRecord pitcher => GetRecordValueString(type, pitcher),
        TotalRecord total => GetRecordValueString(type, total),
        RealRecord real => GetRecordValueString(type, real),
        _ => None,
    };

    /// <summary>
    /// The check decides between a dash and a number: a pitching statistic doesn't apply to a
    /// batter, while a batting statistic without a record is shown as zero.
    /// </summary>
    public static string GetRecordValueString(PlayerRecord type, BatterRecord? record) => IsBatting(type) ? GetRecordValueString(type, Total(record)) : None;

    /// <summary>The share of wins has three decimals for a season, and two for a total.</summary>
    public static string GetRecordValueString(PlayerRecord type, PitcherRecord? record) => type switch
    {
        PlayerRecord.P_WinRate => Rate(record?.WinRate ?? 0, ThreeDigits),
        _ when IsPitching(type) => GetRecordValueString(type, Total(record)),
        _ => None,
    };

    /// <summary>
    /// The order of the cases matters. The two pairs lie within the pitching range, so they must be
    /// caught before the general case, which would show them as 0. Each pair is put together from
    /// two calls of this method: 10 wins and 5 losses give 10-5.
    /// </summary>
    public static string GetRecordValueString(PlayerRecord type, TotalRecord? record) => type switch
    {
        PlayerRecord.P_WIN_LOSE => $"{GetRecordValueString(PlayerRecord.P_Win, record)}-{GetRecordValueString(PlayerRecord.P_Lose, record)}",
        PlayerRecord.P_SAVE_HOLD => $"{GetRecordValueString(PlayerRecord.P_Save, record)}-{GetRecordValueString(PlayerRecord.P_Hold, record)}",
        PlayerRecord.P_Inning => record?.InningString ?? "0",
        _ when !IsBatting(type) && !IsPitching(type) => None,
        _ => FormatOf(type) is { } format ? Rate(GetRecordValue(type, record), format) : Count(GetRecordValue(type, record)),
    };

    /// <summary>
    /// The first five cases must stay before the check for Max, because the pairs, OPS and
    /// B_StealSuccess have no column and would become a dash. OPS is added up from its two parts:
    /// 0.500 and 0.350 give 0.850. B_StealSuccess is shown from the column of B_SB. A statistic
    /// with a column but no record is shown as zero.
    /// </summary>
    public static string GetRecordValueString(PlayerRecord type, RealRecord? record) => type switch
    {
        PlayerRecord.P_WIN_LOSE => $"{GetRecordValueString(PlayerRecord.P_Win, record)}-{GetRecordValueString(PlayerRecord.P_Lose, record)}",
        PlayerRecord.P_SAVE_HOLD => $"{GetRecordValueString(PlayerRecord.P_Save, record)}-{GetRecordValueString(PlayerRecord.P_Hold, record)}",
        PlayerRecord.P_Inning => record?.InningString ?? "0",
        PlayerRecord.B_OPS => Rate(GetRecordValue(PlayerRecord.B_SLG, record) + GetRecordValue(PlayerRecord.B_OBP, record), ThreeDigits),
        PlayerRecord.B_StealSuccess => GetRecordValueString(PlayerRecord.B_SB, record),
        _ when ColumnOf(type) == PlayerBaseRecord.Max => None,
        _ => FormatOf(type) is { } format ? Rate(GetRecordValue(type, record), format) : Count(GetRecordValue(type, record)),
    };

    /// <summary>The column for a statistic in the real season of a card. Max if there is none.</summary>
    static PlayerBaseRecord ColumnOf(PlayerRecord type) => type switch
    {
        PlayerRecord.B_Homerun => PlayerBaseRecord.B_HOMERUN,
        PlayerRecord.B_RBI => PlayerBaseRecord.B_RBI,
        PlayerRecord.B_Runs => PlayerBaseRecord.B_Runs,
        PlayerRecord.B_Balls => PlayerBaseRecord.B_Balls,
        PlayerRecord.B_SB => PlayerBaseRecord.B_SB,
        PlayerRecord.B_AB => PlayerBaseRecord.B_AB,
        PlayerRecord.B_HIT => PlayerBaseRecord.B_HIT,
        PlayerRecord.B_AVG => PlayerBaseRecord.B_AVG,
        PlayerRecord.B_OBP => PlayerBaseRecord.B_OBP,
        PlayerRecord.B_SLG => PlayerBaseRecord.B_SLG,
        PlayerRecord.P_Game => PlayerBaseRecord.P_GAME,
        PlayerRecord.P_Win => PlayerBaseRecord.P_WIN,
        PlayerRecord.P_Lose => PlayerBaseRecord.P_LOSE,
        PlayerRecord.P_Save => PlayerBaseRecord.P_SAVE,
        PlayerRecord.P_PStrikeOut => PlayerBaseRecord.P_SO,
        PlayerRecord.P_Balls or PlayerRecord.P_BSD => PlayerBaseRecord.P_BSD,
        PlayerRecord.P_Inning => PlayerBaseRecord.P_INNING,
        PlayerRecord.P_ERA => PlayerBaseRecord.P_ERA,
        PlayerRecord.P_OBA => PlayerBaseRecord.P_OBA,
        PlayerRecord.P_WHIP => PlayerBaseRecord.P_WHIP,
        PlayerRecord.P_Hold => PlayerBaseRecord.P_HOLD,
        _ => PlayerBaseRecord.Max,
    };
}
