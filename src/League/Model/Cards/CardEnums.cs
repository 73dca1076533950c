namespace Ballclub;

public enum CardKindType { None, Normal, Star, MVP, Legend }

/// <summary>
/// Ability values of a card. The numbers stand in tables, messages and bonus records; only 0 to 17 are stored, the
/// "all" values name a bonus on several of them.
/// </summary>
public enum PlayerDetailStat
{
    None = -1,
    B_ContactHit, B_BatControl, B_Impact, B_FollowSwing,
    R_RunningSense, R_StealSense,
    D_Stability, D_Agility, D_ThrowPower, D_ThrowBalance,
    P_Control, P_BallPower, P_Movement, P_VelocityMax, P_Stamina, P_Mental,
    R_Speed,
    P_VelocityMin,
    P_HP = 23,
    A_AllStat = 31,
    P_AllStat = 41,
    B_AllStat = 51,
    Max = 52,
}

/// <summary>The five summary values, each the mean of two detail stats.</summary>
public enum PlayerStat { B_Contact, B_Power, R_Sense, D_Defense, D_Throw, Max }

/// <summary>A place in a pitcher's repertoire; Max means that he doesn't throw the pitch.</summary>
public enum PitchType { Pitch01, Pitch02, Pitch03, Pitch04, Pitch05, Pitch06, Pitch07, Pitch08, Max }

public enum PitchStatType { Control, BallPower, Movement, Velocity_Min, Velocity_Max, Max }

/// <summary>Throwing hand first, then the side he bats from; B bats from both.</summary>
public enum PlayerHand { RTRH, RTLH, LTRH, LTLH, RTBH, LTBH }

/// <summary>Arm and height of a pitcher's delivery.</summary>
public enum PlayerPitcherHand { R_Over, R_Side, R_Under, L_Over, L_Side, L_Under }

public enum PlayerPosition
{
    None = -1,
    DH, P, C, FB, SB, TB, SS, LF, CF, RF, SP, RP, CP, BENCH, Max,
}

/// <summary>The 26 places of a roster: batting order by position, bench, rotation, bullpen.</summary>
public enum PlayerLineupIndexType
{
    None = -1,
    C, FB, SB, TB, SS, LF, CF, RF, DH,
    SUB1, SUB2, SUB3, SUB4, SUB5,
    SP1, SP2, SP3, SP4, SP5,
    LR, MR1, MR2, MR3, MR4, SU, CP,
    Max,
}
