/*
 * Holds the tuning numbers for bat, ball and strike zone within limits that make sense in play. A
 * rule derives from NumberRule for the enumeration that names its table's numbers, and its Check
 * states the limits with inherited helpers such as Within, Rise and Holds. The indexer gives a
 * number of the rule's own table, and Tables gives the others, for limits that span two. Where
 * such a second table is missing, only that comparison is skipped.
 */
using Ballclub.Baker;
using static Ballclub.AddBatterData;
using static Ballclub.DefaultBatterData;
using static Ballclub.DefaultCommonData;

namespace Ballclub.Tools;

/// <summary>Stat limits, the strike zone and the depths at which a ball can be met.</summary>
sealed class CommonNumbers : NumberRule<DefaultCommonData>
{
    protected override void Check()
    {
        Rise(Stat_Min, Stat_Max, Stat_Over);
        Positive(Szone_Width, Szone_Height, Szone_YPos, Swing_Time_Variable);
        // Both limits are the same constant, so this distance can't be tuned in the table alone:
        // it has to equal the one in code.
        Within(PitchBreak.Distance, PitchBreak.Distance, Pitching_Distance);
        // From the latest swing to the earliest, in metres before the plate.
        Rise(Distance_Push_Foul_Max, Distance_Push_Foul_Min);
        // Neighbouring zones may share a border, so the fouls may end just where the hits begin,
        // but no zone may be empty.
        RiseOrStay(Distance_Push_Foul_Min, Distance_Push_Hit);
        Rise(Distance_Push_Hit, Distance_Pull_Hit);
        RiseOrStay(Distance_Pull_Hit, Distance_Pull_Foul_Min);
        Rise(Distance_Pull_Foul_Min, Distance_Pull_Foul_Max);
        Rise(Through(Ball_Distance_Area1, Ball_Distance_Area4));
        Rise(Through(Strike_Distance_Area1, Strike_Distance_Area4));
        Within(1, 4, Vs_User_Difficulty);
        Within(0, 100, Miss_WildPitch_Rate);
        if (Tables.Numbers<GameConfigType>() is not { } config) return;
        // Column 2 counts from zero. The comparison is exact, which works because both numbers are
        // read from text: 0.5 and 0.50 agree, 0.5 and 0.51 don't.
        Same(Szone_Width, GameConfigType.StrikeZoneWidth);
        Same(Szone_Height, GameConfigType.StrikeZoneHeight);
        Same(Szone_YPos, GameConfigType.StrikeZonePosY);

        // The zone is drawn from one table and judged by the other.
        void Same(DefaultCommonData name, GameConfigType other) =>
            Holds(name, this[name] == config[other, 2], $"GameConfig has {config[other, 2]} for this, not {this[name]}");
    }
}

sealed class BatterNumbers : NumberRule<DefaultBatterData>
{
    protected override void Check()
    {
        Within(0, 1, NormalZoneHittingProb, NormalZoneFoulProb, NormalZoneFoulProbBackNet);
        Within(90.1f, 180, FoulBackNetPlusAngleDefaultV, FoulBackNetPlusAngleVMax);
        Within(-180, -45, FoulPullPlusAngleDefaultH, FoulPullPlusAngleHMax);
        Within(45, 180, FoulPushPlusAngleDefaultH, FoulPushPlusAngleHMax);
        Within(-180, -1, HitTimingPull);
        Within(1, 180, HitTimingPush);
        Rise(HitBallVAngleSpotHeightDown, HitBallVAngleSpot, HitBallVAngleSpotHeightUp);
        // The middle angle is the same as in the line above, so a change to it has to fit between
        // both pairs.
        Rise(HitBallVAngleNormalHeightDown, HitBallVAngleSpot, HitBallVAngleNormalHeightUp);
        Within(200, 700, HitBallPowerSpot);
        Positive(Through(HitBallPowerSpotWidthOut, HitBallPowerNormalHeight));
        Positive(Through(HitBallVAnglePowerMinus50, HitBallVAnglePowerPlus90));
    }
}

sealed class BatterStatNumbers : NumberRule<AddBatterData>
{
    protected override void Check() => Within(0.01f, 1.99f, Through(Add_HitBallPowerSpot_Max, Add_HitBallPowerNormalHeight_Min));
}

/// <summary>How the gap between two stats counts: one table has its limits, another a line for each point between them.</summary>
sealed class StatGapNumbers : NumberRule<CorrectionStatValueData>
{
    protected override void Check()
    {
        // The name with Max holds the negative end, the one with Min the positive end.
        const CorrectionStatValueData lowest = CorrectionStatValueData.Stat_Variation_Max, highest = CorrectionStatValueData.Stat_Variation_Min;
        Within(-200, -1, lowest);
        Within(1, 200, highest);
        int lines = Tables.Rows<CorrectionStatVSData>().Count();
        // A gap of zero has a line too, hence the 1: limits of -100 and 100 need 201 lines. Only
        // the count is compared, and an empty table passes.
        Holds(highest, lines == 0 || lines == this[highest] - this[lowest] + 1, $"CorrectionStatVs has {lines} lines for the gaps from {this[lowest]} to {this[highest]}");
    }
}

sealed class LeadNumbers : NumberRule<CorrectionScoreConfirmData>
{
    protected override void Check() =>
        Holds(CorrectionScoreConfirmData.Confirm_Batting_On, this[CorrectionScoreConfirmData.Confirm_Batting_On] != 1, "1 would turn sure hits into outs");
}

/// <summary>The computer's batters: percentages, factors, and contact no farther off than a bat can foul a ball.</summary>
sealed class ComputerBatterNumbers : NumberRule<AIBatterPlayType>
{
    protected override void Check()
    {
        Within(0, 100, Through(AIBatterPlayType.Prediction_Success_Per_Max, AIBatterPlayType.Prediction_Success_Per_Min));
        Within(0, 100, Through(AIBatterPlayType.SWING_RELEASE_BEST_MAX, AIBatterPlayType.BATTER_DECIDE_STRIKE_PER_MIN));
        Within(0, 5, Through(AIBatterPlayType.Swing_CASE1, AIBatterPlayType.Swing_BALL_DISTANCE_AREA5));
        // These limits move with the other table: a narrower foul range in DefaultCommonData can
        // bring faults here, though nothing changed in this one.
        if (Tables.Numbers<DefaultCommonData>() is { } common)
            Within(common[Distance_Push_Foul_Max], common[Distance_Pull_Foul_Max], Through(AIBatterPlayType.Swing_Timing_Max_Elaborate_Max, AIBatterPlayType.Swing_Timing_Min_Elaborate_Min));
    }
}
