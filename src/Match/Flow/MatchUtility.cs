using System.Numerics;
using Ballclub.Platform.Casts;

namespace Ballclub.Match;

/// <summary>What the ball has hit on its way.</summary>
public readonly record struct BallContact(Vector3 Point, Vector3 Normal, SceneObject Object, Vell.Mechanism.Attribute? Attribute);

/// <summary>Helpers for the rules of a match: stats, random numbers, places, hands, and what the ball hits in the park.</summary>
public static partial class MatchUtility
{
    const float BallRadius = 0.077f;

    // --- Stats and rolls

    /// <summary>Where a value lies between two others, 0 to 1.</summary>
    public static float Ratio(float min, float max, float value, bool unclamped = false)
    {
        float ratio = (value - min) / (max - min);
        return unclamped ? ratio : Math.Clamp(ratio, 0, 1);
    }

    public static float Ratio_Stat(float stat) => Ratio(GameGlobal.minStatusLimit, GameGlobal.maxStatusLimit, stat);

    /// <summary>A value that depends on a stat: <paramref name="min"/> for the worst stat, <paramref name="max"/> for the best.</summary>
    public static float LerpByStat(float min, float max, float stat) => min + (max - min) * Ratio_Stat(stat);

    /// <summary>Returns true with this chance in percent: never with 0, always with 100.</summary>
    public static bool CheckRandomPer100(float percent) => Vell.Mechanism.Utility.CheckRandomPer100(percent);

    /// <summary>The advantage of a pitcher's stat over a batter's. 0.1 means ten percent for the pitcher.</summary>
    public static float CorrectionStatVS(float pitcherStat, float batterStat)
    {
        float least = CorrectionStatValueTBL.GetData(CorrectionStatValueData.Stat_Variation_Max);
        float most = CorrectionStatValueTBL.GetData(CorrectionStatValueData.Stat_Variation_Min);
        float gap = Math.Clamp(pitcherStat - batterStat, least, most);
        return CorrectionStatVSTBL.GetData((int)MathF.Round(gap - least, MidpointRounding.AwayFromZero)) * 0.01f;
    }

    public static bool IsFastBall(int pitchTID) =>
        PlayerDefinePitchTBL.GetData(pitchTID)?.ballKind is BallKind._4FB or BallKind._2FB or BallKind._CUT or BallKind._SNK;

    public static PlayerDefinePitchGradeData? GetPitchGrade(int averageStat) => PlayerDefinePitchGradeTBL.GetDataByValue(averageStat);

    // --- Places and people

    public static Vector3 GetBasePos(BaseType baseType) => Vell.Mechanism.Utility.GetBasePos((MBaseType)baseType);

    /// <summary>A switch hitter counts as right-handed.</summary>
    public static bool IsLeftHand(bool throwing, PlayerHand hand) => throwing
        ? hand is PlayerHand.LTRH or PlayerHand.LTLH or PlayerHand.LTBH
        : hand is PlayerHand.RTLH or PlayerHand.LTLH;

    public static bool IsLeftPitch(PlayerPitcherHand hand) => hand >= PlayerPitcherHand.L_Over;

    public static bool IsHomeDugOut1B(int stadiumTID) => StadiumTBL.GetData(stadiumTID) is not { info.home: not 0 };

    // --- Rays

    /// <summary>
    /// Finds the first surface on these layers between two points. With <paramref name="sphere"/>, the whole ball counts,
    /// otherwise only its middle.
    /// </summary>
    public static bool IsBallCollideToObject(int mask, Vector3 start, Vector3 end, out BallContact contact, bool sphere = false)
    {
        var surfaces = Surfaces.Current;
        if (!(sphere ? surfaces.Sphere(start, end, BallRadius, mask, out var hit) : surfaces.Ray(start, end, mask, out hit)))
        {
            contact = default;
            return false;
        }
        contact = new BallContact(hit.Point, hit.Normal, hit.Object, hit.Object.Get<Vell.Mechanism.Attribute>());
        return true;
    }

    /// <summary>How far a point is from the fence behind it.</summary>
    public static float DistanceFromFenceToPosition(Vector3 position)
    {
        var flat = position with { Y = 0 };
        var fence = Surfaces.Current.Ray(Vector3.UnitY, Vector3.Normalize(flat), 150, BallPhysicsUtil.LayerVisible, out var hit) ? hit.Point : Vector3.Zero;
        return Vector3.Distance(flat, fence with { Y = 1 });
    }
}
