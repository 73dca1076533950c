/*
 * Numbers two sets of pitching values: the basic ones, and what the pitcher's stats add to them.
 * No member has an explicit number, so its value is its position, counted from 0 across the lines,
 * and the closing Max equals the number of entries before it. Inserting, removing or moving a
 * member renumbers those after it, which matters wherever the number serves as an index or is
 * stored.
 */
namespace Ballclub;

/// <summary>The basic values of pitches, to which the pitcher's stats are added: what a pitch costs, and how it may miss.</summary>
public enum DefaultPitcherData
{
    PitchingSpeedControl, PitchingTensionValueCenter, PitchingTensionValueBorder, PitchingTensionValueOutMost,
    /// <summary>
    /// The boundaries 1 to 5 are 4 to 8 and their Prob partners are 12 to 16, so the two are 8
    /// apart: PitchingTensionBoundary3 is 6, PitchingTensionBoundary3Prob is 14.
    /// </summary>
    PitchingTensionBoundary1, PitchingTensionBoundary2, PitchingTensionBoundary3, PitchingTensionBoundary4,
    PitchingTensionBoundary5, PitchingControlDirectionCenter, PitchingControlDirectionBorder,
    PitchingControlDirectionOutMost, PitchingTensionBoundary1Prob, PitchingTensionBoundary2Prob,
    PitchingTensionBoundary3Prob, PitchingTensionBoundary4Prob, PitchingTensionBoundary5Prob,
    PitchingCarelessPitchDefault, PitchingHitByPitchDefault, PitchingPassedBallDefault, PitchingCarelessPitchBallPower,
    PitchingCarelessPitchBallSpeed, PitchingCarelessPitchBallBreaking, PitchingFastBallPowerDefault,
    PitchingBreakingBallPowerDefault, PitchingBallPowerRand, PitchingBallSpeedRand, PitchingDecreaseStamina,
    PitchingDecreaseStaminaOther, PitchingPickOffDecreaseStamina, PitchingPickOffLimit, PitchingFatigueLimit,
    PitchingFatigueOwn, PitchingFatigueOther, PitchingStaminaRecovery, PitchingFatigueRecovery1,
    /// <summary>
    /// PitchingFatiguePenalty1 to 5 are 37 to 41 and PitchingFatiguePenaltyValue1 to 5 are 42 to
    /// 46, so adding 5 leads from one to the other.
    /// </summary>
    PitchingFatigueRecovery2, PitchingFatiguePenalty1, PitchingFatiguePenalty2, PitchingFatiguePenalty3,
    PitchingFatiguePenalty4, PitchingFatiguePenalty5, PitchingFatiguePenaltyValue1, PitchingFatiguePenaltyValue2,
    PitchingFatiguePenaltyValue3, PitchingFatiguePenaltyValue4, PitchingFatiguePenaltyValue5,
    PitchingPassedBallLocationHeight, PitchingHitByPitchLocationIncourse, PitchingPassedBallHAngle_Max,
    PitchingPassedBallHAngle_Min, PitchingPassedBallLAngle, PitchingPassedBallRAngle, PitchingPassedBallPower_Max,
    PitchingPassedBallPower_Min, Stamina_100_Perfect_Gauge, Stamina_100_Good_Gauge, Stamina_100_Normal_Gauge,
    Perfect_Fade_Stamina_Section, Good_Fade_Stamina_Section, Normal_Fade_Stamina_Section,
    SP_Pitching_Decrease_Stamina_Max, SP_Pitching_Decrease_Stamina_Min, RP_Pitching_Decrease_Stamina_Max,
    RP_Pitching_Decrease_Stamina_Min, Pitching_Target_Range_Best, Pitching_Extend_Center_Good_Range,
    Pitching_Extend_Side_Good_Range, Pitching_Extend_Center_Normal_Range, Pitching_Extend_Side_Normal_Range,
    /// <summary>
    /// Four blocks of five start at Stamina_Penalty_1_Area, 71: the plain areas, then Stuff, Move
    /// and Con. A number is 71 + 5 * block + (penalty - 1), so penalty 3 in Move, block 2, is 71 +
    /// 10 + 2 = 83.
    /// </summary>
    Pitching_Target_Ratio, Stamina_Penalty_1_Area, Stamina_Penalty_2_Area, Stamina_Penalty_3_Area,
    Stamina_Penalty_4_Area, Stamina_Penalty_5_Area, Stamina_Penalty_1_Area_Stuff, Stamina_Penalty_2_Area_Stuff,
    Stamina_Penalty_3_Area_Stuff, Stamina_Penalty_4_Area_Stuff, Stamina_Penalty_5_Area_Stuff,
    Stamina_Penalty_1_Area_Move, Stamina_Penalty_2_Area_Move, Stamina_Penalty_3_Area_Move, Stamina_Penalty_4_Area_Move,
    Stamina_Penalty_5_Area_Move, Stamina_Penalty_1_Area_Con, Stamina_Penalty_2_Area_Con, Stamina_Penalty_3_Area_Con,
    /// <summary>
    /// Max is 93 here. Stamina_MAX_Value, 92, is an entry and not a count.
    /// </summary>
    Stamina_Penalty_4_Area_Con, Stamina_Penalty_5_Area_Con, Pitching_Gauge_Normal_Speed, Stamina_MAX_Value, Max
}

/// <summary>
/// What the pitcher's stats add to the basic values. In each pair, Min belongs to the lowest stat and Max to the highest.
/// </summary>
public enum AddPitcherData
{
    /// <summary>
    /// Up to 35, the Max of a pair has the even number and its Min the next odd one:
    /// Add_FastBallPower_Max is 16, Add_FastBallPower_Min 17.
    /// </summary>
    Add_NormalTensionValue_Max, Add_NormalTensionValue_Min, Add_ScoringPositionTensionValue_Max,
    Add_ScoringPositionTensionValue_Min, Add_NormalControlDirection_Max, Add_NormalControlDirection_Min,
    Add_ScoringPositionControlDirection_Max, Add_ScoringPositionControlDirection_Min, Add_PitchingBallPowerRand_Max,
    Add_PitchingBallPowerRand_Min, Add_CarelessPitch_Max, Add_CarelessPitch_Min, Add_HitByPitch_Max, Add_HitByPitch_Min,
    Add_PassedBall_Max, Add_PassedBall_Min, Add_FastBallPower_Max, Add_FastBallPower_Min, Add_BreakingBallPower_Max,
    Add_BreakingBallPower_Min, Add_Control_Max_Section_Center, Add_Control_Min_Section_Center,
    Add_Control_Max_Section_Out, Add_Control_Min_Section_Out, Add_Control_Max_Perfect_Section,
    Add_Control_Min_Perfect_Section, Add_Control_Max_Good_Section, Add_Control_Min_Good_Section,
    Add_Normal_Control_Max_Perfect_Section_Ratio, Add_Normal_Control_Min_Perfect_Section_Ratio,
    Add_Normal_Control_Max_Good_Section_Ratio, Add_Normal_Control_Min_Good_Section_Ratio,
    Add_Good_Control_Max_Perfect_Section_Ratio, Add_Good_Control_Min_Perfect_Section_Ratio,
    Add_Mental_Stat_Control_Gauge_Speed_Max, Add_Mental_Stat_Control_Gauge_Speed_Min,
    /// <summary>
    /// From here, at 36, the order turns round: Min is even and Max is odd. Code that steps through
    /// the pairs by number must allow for this, or it swaps the lowest and the highest stat.
    /// </summary>
    Pitching_Control_Min_Add_Good_Range, Pitching_Control_Max_Add_Good_Range, Pitching_Control_Min_Add_Normal_Range,
    Pitching_Control_Max_Add_Normal_Range, Add_Control_Min_Pitching_Best_Ratio, Add_Control_Max_Pitching_Best_Ratio,
    Add_Control_Min_Pitching_Good_Ratio, Add_Control_Max_Pitching_Good_Ratio, Add_Control_Min_Pitching_Normal_Ratio,
    Add_Control_Max_Pitching_Normal_Ratio, Add_Mental_Min_Gauge_Speed_modify, Add_Mental_Max_Gauge_Speed_modify,
    /// <summary>
    /// These names hold two limits. The first one makes the pair, so 48 goes with 49 and 50 with
    /// 51.
    /// </summary>
    Add_SP_Stamina_Min_Stamina_minus_Velocity_MAX, Add_SP_Stamina_Max_Stamina_minus_Velocity_MAX,
    Add_SP_Stamina_Min_Stamina_minus_Velocity_MIN, Add_SP_Stamina_Max_Stamina_minus_Velocity_MIN,
    Add_Relief_Stamina_Min_Stamina_minus_Velocity_MAX, Add_Relief_Stamina_Max_Stamina_minus_Velocity_MAX,
    Add_Relief_Stamina_Min_Stamina_minus_Velocity_MIN, Add_Relief_Stamina_Max_Stamina_minus_Velocity_MIN, Max
}
