namespace Ballclub;

/// <summary>What a pitch costs and where it may go wrong before the pitcher's stats count.</summary>
public enum DefaultPitcherData
{
    PitchingSpeedControl, PitchingTensionValueCenter, PitchingTensionValueBorder, PitchingTensionValueOutMost,
    PitchingTensionBoundary1, PitchingTensionBoundary2, PitchingTensionBoundary3, PitchingTensionBoundary4,
    PitchingTensionBoundary5, PitchingControlDirectionCenter, PitchingControlDirectionBorder,
    PitchingControlDirectionOutMost, PitchingTensionBoundary1Prob, PitchingTensionBoundary2Prob,
    PitchingTensionBoundary3Prob, PitchingTensionBoundary4Prob, PitchingTensionBoundary5Prob,
    PitchingCarelessPitchDefault, PitchingHitByPitchDefault, PitchingPastballDefault, PitchingCarelessPitchBallPower,
    PitchingCarelessPitchBallSpeed, PitchingCarelessPitchBallBreaking, PitchingFastBallPowerDefault,
    PitchingBreakingBallPowerDefault, PitchingBallPowerRand, PitchingBallSpeedRand, PitchingDecreaseStamina,
    PitchingDecreaseStaminaOther, PitchingPickOffDecreaseStamina, PitchingPickOffLimit, PitchingFatigueLimit,
    PitchingFatigueOwn, PitchingFatigueOther, PitchingStaminaRecovery, PitchingFatigueRecovery1,
    PitchingFatigueRecovery2, PitchingFatiguePanelty1, PitchingFatiguePanelty2, PitchingFatiguePanelty3,
    PitchingFatiguePanelty4, PitchingFatiguePanelty5, PitchingFatiguePaneltyValue1, PitchingFatiguePaneltyValue2,
    PitchingFatiguePaneltyValue3, PitchingFatiguePaneltyValue4, PitchingFatiguePaneltyValue5,
    PitchingPastballLocationHeight, PitchingHitByPitchLocationIncourse, PitchingPastballHAngle_Max,
    PitchingPastballHAngle_Min, PitchingPastballLAngle, PitchingPastballRAngle, PitchingPastballPower_Max,
    PitchingPastballPower_Min, Stamina_100_Perfect_Gauge, Stamina_100_Good_Gauge, Stamina_100_Normal_Gauge,
    Perfect_Fade_Stamina_Scetion, Good_Fade_Stamina_Scetion, Normal_Fade_Stamina_Scetion,
    SP_Pitching_Decrease_Stamina_Max, SP_Pitching_Decrease_Stamina_Min, RP_Pitching_Decrease_Stamina_Max,
    RP_Pitching_Decrease_Stamina_Min, Pitchig_Target_Range_Best, Pitchig_Extend_Center_Good_Range,
    Pitchig_Extend_Side_Good_Range, Pitchig_Extend_Center_Normal_Range, Pitchig_Extend_Side_Normal_Range,
    Pitchig_Target_Ratio, Stamina_Panelty_1_Area, Stamina_Panelty_2_Area, Stamina_Panelty_3_Area,
    Stamina_Panelty_4_Area, Stamina_Panelty_5_Area, Stamina_Panelty_1_Area_Stuff, Stamina_Panelty_2_Area_Stuff,
    Stamina_Panelty_3_Area_Stuff, Stamina_Panelty_4_Area_Stuff, Stamina_Panelty_5_Area_Stuff,
    Stamina_Panelty_1_Area_Move, Stamina_Panelty_2_Area_Move, Stamina_Panelty_3_Area_Move, Stamina_Panelty_4_Area_Move,
    Stamina_Panelty_5_Area_Move, Stamina_Panelty_1_Area_Con, Stamina_Panelty_2_Area_Con, Stamina_Panelty_3_Area_Con,
    Stamina_Panelty_4_Area_Con, Stamina_Panelty_5_Area_Con, Pitching_Gauge_Normal_Speed, Stamina_MAX_Value, Max
}

/// <summary>What the pitcher's stats add, from the lowest stat to the highest; pairs of limits.</summary>
public enum AddPitcherData
{
    Add_NormalTensionValue_Max, Add_NormalTensionValue_Min, Add_ScoringPositionTensionValue_Max,
    Add_ScoringPositionTensionValue_Min, Add_NormalControlDirection_Max, Add_NormalControlDirection_Min,
    Add_ScoringPositionControlDirection_Max, Add_ScoringPositionControlDirection_Min, Add_PitchingBallPowerRand_Max,
    Add_PitchingBallPowerRand_Min, Add_CarelessPitch_Max, Add_CarelessPitch_Min, Add_HitByPitch_Max, Add_HitByPitch_Min,
    Add_Pastball_Max, Add_Pastball_Min, Add_FastBallPower_Max, Add_FastBallPower_Min, Add_BreakingBallPower_Max,
    Add_BreakingBallPower_Min, Add_Control_Max_Section_Center, Add_Control_Min_Section_Center,
    Add_Control_Max_Section_Out, Add_Control_Min_Section_Out, Add_Control_Max_Perfect_Section,
    Add_Control_Min_Perfect_Section, Add_Control_Max_Good_Section, Add_Control_Min_Good_Section,
    Add_Normal_Control_Max_Perfect_Section_Ratio, Add_Normal_Control_Min_Perfect_Section_Ratio,
    Add_Normal_Control_Max_Good_Section_Ratio, Add_Normal_Control_Min_Good_Section_Ratio,
    Add_Good_Control_Max_Perfect_Section_Ratio, Add_Good_Control_Min_Perfect_Section_Ratio,
    Add_Mental_Stat_Control_Gauge_Speed_Max, Add_Mental_Stat_Control_Gauge_Speed_Min,
    Pitchig_Control_Min_Add_Good_Range, Pitchig_Control_Max_Add_Good_Range, Pitchig_Control_Min_Add_Normal_Range,
    Pitchig_Control_Max_Add_Normal_Range, Add_Control_Min_Pitchig_Best_Ratio, Add_Control_Max_Pitchig_Best_Ratio,
    Add_Control_Min_Pitchig_Good_Ratio, Add_Control_Max_Pitchig_Good_Ratio, Add_Control_Min_Pitchig_Normal_Ratio,
    Add_Control_Max_Pitchig_Normal_Ratio, Add_Mantal_Min_Gauge_Speed_modify, Add_Mantal_Max_Gauge_Speed_modify,
    Add_SP_Stamina_Min_Stamina_minus_Velocity_MAX, Add_SP_Stamina_Max_Stamina_minus_Velocity_MAX,
    Add_SP_Stamina_Min_Stamina_minus_Velocity_MIN, Add_SP_Stamina_Max_Stamina_minus_Velocity_MIN,
    Add_Relief_Stamina_Min_Stamina_minus_Velocity_MAX, Add_Relief_Stamina_Max_Stamina_minus_Velocity_MAX,
    Add_Relief_Stamina_Min_Stamina_minus_Velocity_MIN, Add_Relief_Stamina_Max_Stamina_minus_Velocity_MIN, Max
}
