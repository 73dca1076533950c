using Ballclub.Match;

namespace Ballclub.Manage;

// Abilities and pitches by name.
public static partial class Utility
{
    public static string GetPlayerStatName(PlayerDetailStat stat) => GetString(GetPlayerStatString(stat));

    public static int GetPlayerStatString(PlayerDetailStat stat) => stat switch
    {
        >= PlayerDetailStat.B_ContactHit and <= PlayerDetailStat.D_ThrowBalance => 1002012 + (int)stat,
        PlayerDetailStat.P_Control => 1002006,
        PlayerDetailStat.P_BallPower => 1002007,
        PlayerDetailStat.P_Movement => 1002008,
        PlayerDetailStat.P_VelocityMax => 1002022,
        PlayerDetailStat.P_Stamina => 1002009,
        PlayerDetailStat.P_Mental => 1002010,
        PlayerDetailStat.R_Speed => 1002026,
        PlayerDetailStat.P_VelocityMin => 1002023,
        PlayerDetailStat.A_AllStat => 1002011,
        PlayerDetailStat.P_AllStat => 1002025,
        PlayerDetailStat.B_AllStat => 1002024,
        _ => 0,
    };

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

    public static string GetPitchTypeString(int pitchId) => PlayerDefinePitchTBL.GetData(pitchId) is { } pitch ? GetString(pitch.ballString) : "";

    /// <summary>The short code, such as 4FB.</summary>
    public static string GetPitchTypeEngString(int pitchId) => PlayerDefinePitchTBL.GetData(pitchId) is { } pitch ? GetString(pitch.commonString) : "";

    public static string GetPitchGradeString(int value) => PlayerDefinePitchGradeTBL.GetDataByValue(value)?.gradeStringID ?? "";
    public static int GetPitchGradeColorID(int value) => PlayerDefinePitchGradeTBL.GetDataByValue(value)?.gradeColorID ?? 0;

    public static string GetPitchReleaseResultString(PitchRelease release) => GetString(release switch
    {
        PitchRelease.Normal => 910255,
        PitchRelease.Good => 910254,
        PitchRelease.Perfect => 910253,
        PitchRelease.Miss => 910256,
        _ => 0,
    });

    /// <summary>Kinds of tendency nodes that raise a single stat.</summary>
    public static bool IsTendecyStatType(int kindType) => (TendencyType)kindType is >= TendencyType.B_ContactHit and <= TendencyType.P_Mental;
    public static bool IsTendecyStatType(IPlayerTendencyNode? node) => node?.nodeData is { } data && IsTendecyStatType(data.kindType);
}
