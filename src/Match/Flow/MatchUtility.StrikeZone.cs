using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>
/// The strike zone, in metres over the plate: x towards first base, y up. It is divided into nine courses, counted from the
/// top left as seen from behind the plate. Four more are outside its corners.
/// </summary>
public static partial class MatchUtility
{
    static Vell.Mechanism.InfoContainer Shared => Engine.INFO_CONTAINER;

    public static Vector3 strikeZoneCenter => Shared.StrikeZoneCenter;
    public static ZoneRect strikeZoneSize => Shared.StrikeZoneSize;

    public static void CalcStrikeZone()
    {
        float width = DefaultCommonTBL.GetData(DefaultCommonData.Szone_Width);
        float height = DefaultCommonTBL.GetData(DefaultCommonData.Szone_Height);
        float bottom = DefaultCommonTBL.GetData(DefaultCommonData.Szone_YPos);
        Shared.StrikeZoneSize = new ZoneRect(-width / 2, bottom, width, height);
        Shared.StrikeZoneCenter = new Vector3(0, bottom + height / 2, 0);
    }

    /// <summary>Returns whether a point is inside the zone. Its edges don't count.</summary>
    public static bool CheckStrikeZone(float x, float y)
    {
        var zone = strikeZoneSize;
        return zone.xMin < x && x < zone.xMax && zone.yMin < y && y < zone.yMax;
    }

    /// <summary>How far a point lies outside the zone; below 0 inside it.</summary>
    public static float DistanceFromZone(Vector2 point)
    {
        var (centre, zone) = (strikeZoneCenter, strikeZoneSize);
        return MathF.Max(MathF.Abs(point.X - centre.X) - zone.width / 2, MathF.Abs(point.Y - centre.Y) - zone.height / 2);
    }

    /// <summary>Returns the course of a point, from 0 to 8. A point outside the zone belongs to the nearest one.</summary>
    public static int GetPitchCourse(float x, float y)
    {
        var zone = strikeZoneSize;
        int row = y > zone.yMax - zone.height / 3 ? 0 : y > zone.yMin + zone.height / 3 ? 1 : 2;
        int column = x < zone.xMin + zone.width / 3 ? 0 : x < zone.xMax - zone.width / 3 ? 1 : 2;
        return 3 * row + column;
    }

    public static strikezoneArea GetStrikeZoneArea(float x, float y)
    {
        if (strikeZoneSize.Contains(x, y)) return (strikezoneArea)(1 + GetPitchCourse(x, y));
        var centre = strikeZoneCenter;
        return y > centre.Y
            ? x < centre.X ? strikezoneArea.out_top_left : strikezoneArea.out_top_right
            : x < centre.X ? strikezoneArea.out_bottom_left : strikezoneArea.out_bottom_right;
    }

    /// <summary>True for a strike near the edge of the zone.</summary>
    public static bool IsLinePitch(float x, float y)
    {
        var zone = strikeZoneSize;
        var (dx, dy) = (zone.width / 9, zone.height / 9);
        return zone.Contains(x, y) && !new ZoneRect(zone.xMin + dx, zone.yMin + dy, zone.width - 2 * dx, zone.height - 2 * dy).Contains(x, y);
    }

    /// <summary>
    /// Returns the point at which the computer aims for a course. With better control, it is nearer to the edge of the zone,
    /// both inside and outside.
    /// </summary>
    public static Vector2 GetPitchPos(int course, float control) => course switch
    {
        >= (int)strikezoneArea.top_left and <= (int)strikezoneArea.bottom_right => InZone((course - 1) % 3 - 1, 1 - (course - 1) / 3, control),
        >= (int)strikezoneArea.out_top_left and <= (int)strikezoneArea.out_bottom_right =>
            OffCorner((strikezoneArea)course is strikezoneArea.out_top_left or strikezoneArea.out_bottom_left ? -1 : 1,
                (strikezoneArea)course <= strikezoneArea.out_top_right ? 1 : -1, control),
        _ => Vector2.Zero,
    };

    static float Draw => Chance.Match.Value;

    /// <summary>The column is -1 on the left, the row is -1 at the bottom.</summary>
    static Vector2 InZone(int column, int row, float control)
    {
        var (centre, zone) = (strikeZoneCenter, strikeZoneSize);
        var (width, height) = (zone.width / 3, zone.height / 3);
        float outer = OfPitchers(AIPitcherPlayType.PITCHER_LINEPITCH1_CONTROL_MAX, control);
        float middle = OfPitchers(AIPitcherPlayType.PITCHER_LINEPITCH2_CONTROL_MAX, control);
        float draw = Chance.Match.Range(0f, 100f);
        int third = draw < outer ? 2 : draw < outer + middle ? 1 : 0;

        // For a corner, the pitch is aimed at one of its two edges.
        bool side = column != 0 && (row == 0 || Draw < 0.5f), end = row != 0 && !side;
        float x = width * (side ? (third + Draw) / 3 : Draw);
        float y = height * (end ? (third + Draw) / 3 : Draw);
        return new Vector2(
            column == 0 ? centre.X - width / 2 + x : centre.X + column * (width / 2 + x),
            row == 0 ? centre.Y - height / 2 + y : centre.Y + row * (height / 2 + y));
    }

    /// <summary>Returns a point in a band around a corner of the zone, which reaches to the middle of both sides.</summary>
    static Vector2 OffCorner(int right, int up, float control)
    {
        var (centre, zone) = (strikeZoneCenter, strikeZoneSize);
        float band = OfPitchers(AIPitcherPlayType.PITCHER_LINEPITCH_BALLAREA_AI_CONTROL_MAX, control);
        bool above = Draw < 0.5f;
        float x = (above ? zone.width / 2 + band : band) * Draw;
        float y = (above ? band : zone.height / 2 + band) * Draw;
        return new Vector2(centre.X + right * (zone.width / 2 + band - x), centre.Y + up * (zone.height / 2 + band - y));
    }

    static float OfPitchers(AIPitcherPlayType best, float control) => LerpByStat(OfPitchers(best + 1), OfPitchers(best), control);
    static float OfPitchers(AIPitcherPlayType type) => AIPitcherPlayTBL.GetValue(type, IUtility.gameMgr!.defenseTeam.isMyTeam);

    /// <summary>Returns whether the computer's pitcher wants to throw a strike with this count.</summary>
    public static bool IsAIStrikePitching()
    {
        var gameInfo = IUtility.gameMgr!.gameInfo;
        return CheckRandomPer100(OfPitchers((gameInfo.strikeCount, gameInfo.ballCount) switch
        {
            (0, 0) => AIPitcherPlayType.AIPitchingInside_First,
            (0, 2) => AIPitcherPlayType.AIPitchingInside_0S2B,
            (0, 3) => AIPitcherPlayType.AIPitchingInside_0S3B,
            (1, 3) => AIPitcherPlayType.AIPitchingInside_1S3B,
            (2, 0) => AIPitcherPlayType.AIPitchingInside_2S0B,
            (2, 3) => AIPitcherPlayType.AIPitchingInside_2S3B,
            _ => AIPitcherPlayType.AIPitchingInside_def,
        }));
    }
}
