/*
 * Gives names to the numbers by which batting values are told apart: one enum for the basic
 * values, one for what the stats add to them. It holds no values itself and has no logic, only the
 * order of the names. Members have no explicit numbers, so each one's number is its place in its
 * own list, counted from 0. The two lists are numbered separately, so a number from one must not
 * be used in the other: ChaseAccelRate is 59, but Add_ChaseAccelRate_Max is 46.
 */
namespace Ballclub;

/// <summary>The basic values of swings and bunts, to which the batter's stats are added.</summary>
public enum DefaultBatterData
{
    /// <summary>
    /// A name that is inserted, removed or moved here shifts the number of each one after it, up to
    /// and including Max. Anything that keeps these values as numbers must change together with the
    /// list.
    /// </summary>
    GuessBallRange, HitZoneWidth, HitZoneHeight, CutZoneWidth, CutZoneHeight, PowerZoneWidth, PowerZoneHeight,
    CutZoneHitRate, CutZoneFoulRate, CutZoneHitPower, CutZoneSpotHeightUp_V_MIN, CutZoneSpotHeightUp_V_MAX,
    CutZoneSpotHeightUp_H_MIN, CutZoneSpotHeightUp_H_MAX, CutZoneSpotWidth_L_V_MIN, CutZoneSpotWidth_L_V_MAX,
    CutZoneSpotWidth_L_H_MIN, CutZoneSpotWidth_L_H_MAX, CutZoneSpotWidth_R_V_MIN, CutZoneSpotWidth_R_V_MAX,
    CutZoneSpotWidth_R_H_MIN, CutZoneSpotWidth_R_H_MAX, CutZoneSpotHeightDown_V_MIN, CutZoneSpotHeightDown_V_MAX,
    /// <summary>
    /// The spelling varies between HitZone and Hitzone from here on, and C# names are
    /// case-sensitive, so search without regard to case.
    /// </summary>
    CutZoneSpotHeightDown_H_MIN, CutZoneSpotHeightDown_H_MAX, HitzoneHitPower, SweetSpot_Heightup_V,
    SweetSpot_HeightDown_V, HitzoneSpot_H_MIN, HitzoneSpot_H_MAX, HitzoneSpot_Topup_V_Up, HitzoneSpot_Topup_V_Down,
    HitzoneSpot_TopDown_V_Up, HitzoneSpot_TopDown_V_Down, HitzoneSpot_Centerup_V_Up, HitzoneSpot_Centerup_V_Down,
    HitzoneSpot_Centerdown_V_Up, HitzoneSpot_Centerdown_V_Down, HitzoneSpot_Lowerup_V_Up, HitzoneSpot_Lowerup_V_Down,
    HitzoneSpot_Lowerdown_V_Up, HitzoneSpot_Lowerdown_V_Down, PowerZoneHitPower, Normal_HitPower, GuessBallHitSpeed,
    /// <summary>
    /// Bunts have two parallel blocks of six in the same order, GuessBall from 46 and Normal from
    /// 52. Only Normal goes on with a foul probability, 58.
    /// </summary>
    GuessBallBuntedSpeed, GuessBallBuntedAngleL, GuessBallBuntedAngleR, GuessBallBuntedAngleVMax,
    GuessBallBuntedAngleVCenter, GuessBallBuntedAngleVMin, NormalBuntedSpeed, NormalBuntedAngleL, NormalBuntedAngleR,
    NormalBuntedAngleVMax, NormalBuntedAngleVCenter, NormalBuntedAngleVMin, NormalBuntedFoulProb, ChaseAccelRate,
    ChaseAccuracy, NormalZoneHittingProb, NormalZoneFoulProb, NormalZoneFoulProbBackNet, FoulBackNetPlusAngleDefaultV,
    FoulBackNetPlusAngleVMax, FoulPullPlusAngleDefaultH, FoulPullPlusAngleHMax, FoulPushPlusAngleDefaultH,
    FoulPushPlusAngleHMax, HitBallPowerPullBatting, HitBallPowerPushBatting, HitBallPowerSpot, HitBallPowerSpotWidthOut,
    HitBallPowerSpotWidthIn, HitBallPowerSpotHeight, HitBallPowerNormalWidthOut, HitBallPowerNormalWidthIn,
    HitBallPowerNormalHeight, HitTimingPull, HitTimingPush, HitBallVAngleSpot, HitBallHAngleSpotWidthOut,
    HitBallHAngleSpotWidthIn, HitBallVAngleSpotHeightUp, HitBallVAngleSpotHeightDown, HitBallHAngleNormalWidthOut,
    /// <summary>
    /// The steps of ten in these names have a gap: Minus10 is 94 and the next, Plus30, is 95. An
    /// index can't be reckoned from the number in the name by one formula for both signs.
    /// </summary>
    HitBallHAngleNormalWidthIn, HitBallVAngleNormalHeightUp, HitBallVAngleNormalHeightDown, HitBallVAnglePowerMinus50,
    HitBallVAnglePowerMinus40, HitBallVAnglePowerMinus30, HitBallVAnglePowerMinus20, HitBallVAnglePowerMinus10,
    HitBallVAnglePowerPlus30, HitBallVAnglePowerPlus40, HitBallVAnglePowerPlus50, HitBallVAnglePowerPlus60,
    HitBallVAnglePowerPlus70, HitBallVAnglePowerPlus80, HitBallVAnglePowerPlus90, PitchPerColor1, PitchPerColor2,
    PitchPerColor3, PitchPerColor4, PitchPerColor5, PitchPerColor6, HotColdPerColor1, HotColdPerColor2,
    HotColdPerColor3, HotColdPerColor4, HotColdPerColor5, HotColdPerColor6, HitTimingPull_HitPower,
    HitTimingPush_HitPower, Normal_BuntPower, Szone_Bunt_V_MIN, Szone_Bunt_V_MAX, Szone_Bunt_H_MIN, Szone_Bunt_H_MAX,
    SwingZone_L_Bunt_V_MIN, SwingZone_L_Bunt_V_MAX, SwingZone_L_Bunt_H_MIN, SwingZone_L_Bunt_H_MAX,
    SwingZone_R_Bunt_V_MIN, SwingZone_R_Bunt_V_MAX, SwingZone_R_Bunt_H_MIN, SwingZone_R_Bunt_H_MAX, Joystick_Move,
    /// <summary>
    /// Max must stay last: it is then the count of the names before it, 132, and not a value of its
    /// own.
    /// </summary>
    HitzoneSpot_Random_Min, HitzoneSpot_Random_Max, Max
}

/// <summary>What the batter's stats add to the basic values. In each pair, Min belongs to the lowest stat and Max to the highest.</summary>
public enum AddBatterData
{
    /// <summary>
    /// Up to Add_HitBallPowerNormalHeight the Max of a pair comes first, on an even number, and its
    /// Min follows: here 0 and 1.
    /// </summary>
    Add_GuessBallRange_Max, Add_GuessBallRange_Min, Add_GuessBallHitSpeed_Max, Add_GuessBallHitSpeed_Min,
    /// <summary>
    /// Only the last suffix tells the end of the stat. The Min before it is part of the value's
    /// name, so SpeedMin_Max belongs to the highest stat.
    /// </summary>
    Add_GuessBallBuntedSpeedMin_Max, Add_GuessBallBuntedSpeedMin_Min, Add_GuessBallBuntedAngleLMin_Max,
    Add_GuessBallBuntedAngleLMin_Min, Add_GuessBallBuntedAngleRMin_Max, Add_GuessBallBuntedAngleRMin_Min,
    Add_GuessBallBuntedAngleVMax_Max, Add_GuessBallBuntedAngleVMax_Min, Add_GuessBallBuntedAngleVCenter_Max,
    Add_GuessBallBuntedAngleVCenter_Min, Add_GuessBallBuntedAngleVMin_Max, Add_GuessBallBuntedAngleVMin_Min,
    Add_NormalBuntedSpeedMin_Max, Add_NormalBuntedSpeedMin_Min, Add_NormalBuntedAngleLMin_Max,
    Add_NormalBuntedAngleLMin_Min, Add_NormalBuntedAngleRMin_Max, Add_NormalBuntedAngleRMin_Min,
    Add_NormalBuntedAngleVMax_Max, Add_NormalBuntedAngleVMax_Min, Add_NormalBuntedAngleVCenter_Max,
    Add_NormalBuntedAngleVCenter_Min, Add_NormalBuntedAngleVMin_Max, Add_NormalBuntedAngleVMin_Min,
    Add_NormalBuntedFoulProb_Max, Add_NormalBuntedFoulProb_Min, Add_HitBallHAngleSpotWidthOut_Max,
    Add_HitBallHAngleSpotWidthOut_Min, Add_HitBallHAngleSpotWidthIn_Max, Add_HitBallHAngleSpotWidthIn_Min,
    Add_HitBallVAngleSpotHeightUp_Max, Add_HitBallVAngleSpotHeightUp_Min, Add_HitBallVAngleSpotHeightDown_Max,
    Add_HitBallVAngleSpotHeightDown_Min, Add_HitBallHAngleNormalWidthOut_Max, Add_HitBallHAngleNormalWidthOut_Min,
    Add_HitBallHAngleNormalWidthIn_Max, Add_HitBallHAngleNormalWidthIn_Min, Add_HitBallVAngleNormalHeightUp_Max,
    Add_HitBallVAngleNormalHeightUp_Min, Add_HitBallVAngleNormalHeightDown_Max, Add_HitBallVAngleNormalHeightDown_Min,
    Add_ChaseAccelRate_Max, Add_ChaseAccelRate_Min, Add_ChaseAccuracy_Max, Add_ChaseAccuracy_Min,
    Add_NormalZoneHittingProb_Max, Add_NormalZoneHittingProb_Min, Add_NormalZoneFoulProb_Max,
    Add_NormalZoneFoulProb_Min, Add_HitBallPowerSpot_Max, Add_HitBallPowerSpot_Min, Add_HitBallPowerSpotWidthOut_Max,
    Add_HitBallPowerSpotWidthOut_Min, Add_HitBallPowerSpotWidthIn_Max, Add_HitBallPowerSpotWidthIn_Min,
    Add_HitBallPowerSpotHeight_Max, Add_HitBallPowerSpotHeight_Min, Add_HitBallPowerNormalWidthOut_Max,
    Add_HitBallPowerNormalWidthOut_Min, Add_HitBallPowerNormalWidthIn_Max, Add_HitBallPowerNormalWidthIn_Min,
    /// <summary>
    /// The order turns round within this line: Add_HitBallPowerNormalHeight has Max at 66 and Min
    /// at 67, but from Add_HitPowerMin on the lowest stat comes first, at 68, and the highest
    /// follows, at 69. Code that walks through the pairs by number must allow for both orders.
    /// </summary>
    Add_HitBallPowerNormalHeight_Max, Add_HitBallPowerNormalHeight_Min, Add_HitPowerMin_StatMin,
    /// <summary>
    /// Hit power takes four names, not two: its Min and its Max each have a value for the lowest
    /// and for the highest stat. Bunt power below does the same.
    /// </summary>
    Add_HitPowerMin_StatMax, Add_HitPowerMax_StatMin, Add_HitPowerMax_StatMax, Add_CutZone_HitRate_Min,
    Add_CutZone_HitRate_Max, Add_CutZone_FoulRate_Min, Add_CutZone_FoulRate_Max, Add_HitZoneWidth_Min,
    Add_HitZoneWidth_Max, Add_HitZoneHeight_Min, Add_HitZoneHeight_Max, Add_BuntPowerMin_StatMin,
    /// <summary>
    /// Max is 84 here, for 42 pairs. New names go before it, two at a time, or the pairs after them
    /// no longer start on even numbers.
    /// </summary>
    Add_BuntPowerMin_StatMax, Add_BuntPowerMax_StatMin, Add_BuntPowerMax_StatMax, Max
}
