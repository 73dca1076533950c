/*
 * Holds the strike zone and offers static entry points for placing pitches, scaling stats, rolling
 * chances and telling hands and positions apart. The methods don't call each other: each body is
 * empty or returns the default of its type, such as false, 0, a zero vector or null. The two zone
 * properties are the only state.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public partial class MatchUtility
{
    /// <summary>
    /// Readable everywhere, but set only from within this class, so callers can't move the zone.
    /// </summary>
    public static Vector3 strikeZoneCenter { get; private set; }
    public static ZoneRect strikeZoneSize { get; private set; }
    public static void CalcStrikeZone() { }
    public static bool CheckStrikeZone(float x, float y) => default!;
    public static int GetPitchCourse(float x, float y) => default!;
    public static strikezoneArea GetStrikeZoneArea(float x, float y) => default!;
    public static bool IsLinePitch(float x, float y) => default!;
    public static Vector2 GetPitchPos(int course, float control) => default!;
    public static bool IsAIStrikePitching() => default!;
    public static float Ratio(float min, float max, float value, bool unclamped = false) => default!;
    public static float Ratio_Stat(float stat) => default!;
    public static float LerpByStat(float min, float max, float stat) => default!;
    public static bool CheckRandomPer100(float percent) => default!;
    public static float CorrectionStatVS(float pitcherStat, float batterStat) => default!;
    public static bool IsFastBall(Player pitcher, int pitchTID) => default!;
    /// <summary>
    /// The result is nullable, so callers must handle a missing grade.
    /// </summary>
    public static PlayerDefinePitchGradeData? GetPitchGrade(int averageStat) => default!;
    public static Vector3 GetBasePos(BaseType baseType) => default!;
    public static bool IsLeftHand(bool throwing, PlayerHand hand) => default!;
    public static bool IsLeftPitch(PlayerPitcherHand hand) => default!;
    public static E_PLAYER_POSITION ConvertPositionType(PlayerPosition position) => default!;
    public static bool IsHomeDugOut1B(int stadiumTID) => default!;
}
