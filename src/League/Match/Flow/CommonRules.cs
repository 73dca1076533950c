namespace Ballclub;

/// <summary>
/// Values that concern both batting and pitching: the limits of stats, the strike zone, and how far in front of or
/// behind the plate a ball can be hit.
/// </summary>
public enum DefaultCommonData
{
    Stat_Over, Stat_Max, Stat_Min, Pitching_Distance, Szone_Width, Szone_Height, Szone_YPos, Swing_Time_Correction,
    Swing_Time_Variable, SwingZone_Width, SwingZone_Height, PitchingZone_Width, PitchingZone_Height,
    Distance_Pull_Foul_Max, Distance_Pull_Foul_Min, Distance_Pull_Hit, Distance_Push_Hit, Distance_Push_Foul_Min,
    Distance_Push_Foul_Max, Ball_Distance_Area1, Ball_Distance_Area2, Ball_Distance_Area3, Ball_Distance_Area4,
    Ball_Area1_Decrease, Ball_Area2_Decrease, Ball_Area3_Decrease, Ball_Area4_Decrease, Ball_Area5_Decrease,
    Throw_Deceleration, Batting_Deceleration, DefaultShowRatio, BallTracking_UI, BallTracking_Timing_UI,
    Joystick_CenterRange, CONDITION_EFFECT_WORST, CONDITION_EFFECT_BAD, CONDITION_EFFECT_NORMAL, CONDITION_EFFECT_GOOD,
    CONDITION_EFFECT_BEST, Strike_Distance_Area1, Strike_Distance_Area2, Strike_Distance_Area3, Strike_Distance_Area4,
    Strike_Area1_Decrease, Strike_Area2_Decrease, Strike_Area3_Decrease, Strike_Area4_Decrease, Strike_Area5_Decrease,
    Vs_User_Difficulty, Miss_WildPitch_Rate, Max
}

/// <summary>How the difference between a pitcher's and a batter's stat changes chances.</summary>
public enum CorrectionStatValueData
{
    Stat_Variation_Max, Stat_Variation_Min, HitFastBallSpeed_Limit, HitBreakingBallSpeed_Limit,
    NormalPitchTension_Limit, NormalPitchDirection_Limit, NormalGuessRange_Limit, PinchPitchTension_Limit,
    PinchPitchDirection_Limit, PinchGuessRange_Limit, CareLessPitch_Limit, HBPPitch_Limit, PastPitch_Limit, Max
}

/// <summary>When a team that scores too many runs in one inning is held back.</summary>
public enum CorrectionScoreConfirmData
{
    Correction_inn_win, Correction_inn_Score, Correction_inn_Score_Plus, Confirm_Batting_On, Max
}

/// <summary>Bonus of a stat above the normal maximum: at the highest value, then just above the maximum.</summary>
public enum OverStatValueData
{
    Stat_Over_FastBall_200, Stat_Over_FastBall_101, Stat_Over_BreakingBall_200, Stat_Over_BreakingBall_101,
    Stat_Over_PitchingBallPowerRand_200, Stat_Over_PitchingBallPowerRand_101, Stat_Over_CarelessPitch_200,
    Stat_Over_CarelessPitch_101, Stat_Over_NormalControlDirection_200, Stat_Over_NormalControlDirection_101,
    Stat_Over_ScoringPositionControlDirection_200, Stat_Over_ScoringPositionControlDirection_101,
    Stat_Over_LimitPitching_200, Stat_Over_LimitPitching_101, Stat_Over_StaminaRecovery_200,
    Stat_Over_StaminaRecovery_101, Stat_Over_Stability_200, Stat_Over_Stability_101, Stat_Over_Agility_200,
    Stat_Over_Agility_101, Stat_Over_ThrowSpeed_200, Stat_Over_ThrowSpeed_101, Stat_Over_Balance_200,
    Stat_Over_Balance_101, Stat_Over_Concentration_200, Stat_Over_Concentration_101, Stat_Over_Elaborate_200,
    Stat_Over_Elaborate_101, Stat_Over_Impact_200, Stat_Over_Impact_101, Stat_Over_HitPower_200, Stat_Over_HitPower_101,
    Stat_Over_Guessball_200, Stat_Over_Guessball_101, Stat_Over_Judgment_200, Stat_Over_Judgment_101,
    Stat_Over_BaseRun_200, Stat_Over_BaseRun_101, Stat_Over_Stealbase_200, Stat_Over_Stealbase_101, Max
}

/// <summary>How a player's condition on the day of the match changes his stats.</summary>
public enum ConditionBuffData
{
    Pitcher_Condition_Best_Control, Pitcher_Condition_Good_Control, Pitcher_Condition_Normal_Control,
    Pitcher_Condition_Bad_Control, Pitcher_Condition_Worst_Control, Pitcher_Condition_Best_Breaking,
    Pitcher_Condition_Good_Breaking, Pitcher_Condition_Normal_Breaking, Pitcher_Condition_Bad_Breaking,
    Pitcher_Condition_Worst_Breaking, Batter_Condition_Best_BattingEye, Batter_Condition_Good_BattingEye,
    Batter_Condition_Normal_BattingEye, Batter_Condition_Bad_BattingEye, Batter_Condition_Worst_BattingEye,
    Batter_Condition_Best_Contact, Batter_Condition_Good_Contact, Batter_Condition_Normal_Contact,
    Batter_Condition_Bad_Contact, Batter_Condition_Worst_Contact, Max
}

/// <summary>Times and limits around a match.</summary>
public enum IngameCommonData
{
    VsUser_ActionLimitTime, VsUser_SubstituteCount, VsUser_SubstituteTime, Team_LimitScore,
    VsUser_WatchGame_ConversionTime, NetworkLatencyTime_WarningPing, NetworkLatencyTime_ForceMovePing,
    NetworkLatency_CheckTime, Longhit_Checker, Inn3_SaveCondition, AIPitching_DelayTime, AIPitching_DelayTime_Runner,
    Limit_MaxInning, PlayTimeOver, PitchInfoTime, ReadyTime, VsUser_PlayerInfoTime, Pitcher_HP_Constant, Max
}

/// <summary>How fast time runs in matches that the player watches or plays himself.</summary>
public enum GameSpeedType
{
    Versus_Speed, Versus_Throw_Speed, Versus_Defense_Speed, AutoPlay_Speed, AutoPlay_Throw_Speed,
    AutoPlay_Defense_Speed, ManualPlay_Speed, ManualPlay_Throw_Speed, ManualPlay_Defense_Speed, Max
}
