/*
 * Turns the numbers of stats and pitches into texts. A detailed stat becomes a text number and
 * then, through GetString, a text in the player's language. A pitch stat is first mapped to its
 * detailed stat, so that both share one set of names.
 */
namespace Ballclub.Manage;

// Names of stats and pitches.
public static partial class Utility
{
    public static string GetPlayerStatName(PlayerDetailStat stat) => GetString(GetPlayerStatString(stat));

    /// <summary>
    /// The first arm uses the enum value itself as the index: a stat in that range with the value 3
    /// takes BatterAbilities[3]. So the order of the enum and of that table must stay the same. A
    /// stat without a name gives 0.
    /// </summary>
    public static int GetPlayerStatString(PlayerDetailStat stat) => stat switch
    {
        >= PlayerDetailStat.B_ContactHit and <= PlayerDetailStat.D_ThrowBalance => TextId.BatterAbilities[(int)stat],
        PlayerDetailStat.P_Control => TextId.Control,
        PlayerDetailStat.P_BallPower => TextId.Stuff,
        PlayerDetailStat.P_Movement => TextId.Movement,
        PlayerDetailStat.P_VelocityMax => TextId.TopVelocity,
        PlayerDetailStat.P_Stamina => TextId.Stamina,
        PlayerDetailStat.P_Mental => TextId.Mental,
        PlayerDetailStat.R_Speed => TextId.RunningSpeed,
        PlayerDetailStat.P_VelocityMin => TextId.LowVelocity,
        PlayerDetailStat.A_AllStat => TextId.AllStats,
        PlayerDetailStat.P_AllStat => TextId.PitcherAllStats,
        PlayerDetailStat.B_AllStat => TextId.BatterAllStats,
        _ => 0,
    };

    /// <summary>
    /// The check for Max comes first, because GetPlayerStatName would look up text 0 for it and
    /// could show "0". Velocity_Min, for example, becomes P_VelocityMin and then the text
    /// LowVelocity.
    /// </summary>
    public static string GetPitchStatString(PitchStatType stat) => GetDetailStatByPitchStat(stat) is var detail && detail == PlayerDetailStat.Max ? "" : GetPlayerStatName(detail);

    public static PlayerDetailStat GetDetailStatByPitchStat(PitchStatType stat) => stat switch
    {
        PitchStatType.Control => PlayerDetailStat.P_Control,
        PitchStatType.BallPower => PlayerDetailStat.P_BallPower,
        PitchStatType.Movement => PlayerDetailStat.P_Movement,
        PitchStatType.Velocity_Min => PlayerDetailStat.P_VelocityMin,
        PitchStatType.Velocity_Max => PlayerDetailStat.P_VelocityMax,
        _ => PlayerDetailStat.Max,
    };

    /// <summary>
    /// An unknown pitch gives an empty text, but a known one whose text is missing shows the text's
    /// number, as GetString does.
    /// </summary>
    public static string GetPitchTypeString(int pitchId) => PlayerDefinePitchTBL.GetData(pitchId) is { } pitch ? GetString(pitch.ballString) : "";

    /// <summary>The short code, such as 4FB.</summary>
    public static string GetPitchTypeEngString(int pitchId) => PlayerDefinePitchTBL.GetData(pitchId) is { } pitch ? GetString(pitch.commonString) : "";

    /// <summary>Returns whether a kind of node in the tendency tree raises a single stat.</summary>
    public static bool IsTendencyStatType(int kindType) => (TendencyType)kindType is >= TendencyType.B_ContactHit and <= TendencyType.P_Mental;
    /// <summary>
    /// A missing node, or one without data, counts as not raising a stat.
    /// </summary>
    public static bool IsTendencyStatType(IPlayerTendencyNode? node) => node?.nodeData is { } data && IsTendencyStatType(data.kindType);
}
