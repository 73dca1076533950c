namespace Ballclub;

/// <summary>
/// The values of a player. The first two say how well he knows his position in the field (D) and behind the plate (C). Then come
/// fielding, running (R) and batting (B).
/// </summary>
public enum ActorAttributeType
{
    D_Position, C_Position, Safe_Zone_Speed, Safe_Zone_Start_Speed, Tough_Zone_Speed, Tough_Zone_Start_Speed, Dynamic_Zone_Speed,
    Dynamic_Zone_Start_Speed, Full_Speed_Reach_Dist, Tough_Zone_Chance, Dynamic_Zone_Chance, Linedrive_Chance, Fence_Play_Delay,
    Base_Throw_Speed_KPH, Base_Throw_Speed, Throw_Speed_Deviation, Throw_Front_Speed_Rate, Throw_Back_Speed_Rate, Throw_ForeHand_Speed_Rate,
    Throw_BackHand_Speed_Rate, Throw_TwoStep_Motion_Probability, Throw_CancelDelay_Probability, Outfielder_Throw_OffTarget_Prob,
    Catcher_Block_Probability, Catcher_Steal_Throw_Delay, EasyCatch_Fumble_Probability, Throw_Juggle_Probability, Throw_Wide_Probability,
    Outfielder_Diving_Fail_Prob, R_Default_Speed, R_Default_LeadDistance, R_Default_SlidingJudge, R_Default_StealBase_SlidingJudge,
    R_AddRun_Spurt, R_AddRun_Normal, R_AddRun_Giveup, R_AddTime_Groundball, R_AddTime_Flyball, R_AddDist_Halfway, R_AddDist_Lead,
    R_AddRatio_CurvedMove, R_AddStat_RunSense, R_AddStat_Steal_Judge_Delay, R_AddStat_Steal_Return_Percentage,
    R_AddStat_Steal_ReverseReturn_Delay, R_AddStat_Steal_Return_Delay, R_AddStat_Steal_Accel_Length, R_AddStat_Steal_DelayTime,
    R_Hold_Out_Percentage, B_ChaseAccelRate
}

/// <summary>What only some fielders can do.</summary>
public enum ActorSpecialAttributeType
{
    None, D_LineDriveCatch, D_JumpCatch, D_DivingCatch, D_HomerunFenceCatch, D_FoulFenceCatch, D_BareHandCatch, D_RunningThrow,
    D_DivingCatchThrow, D_BareHandThrow
}
