namespace Ballclub;

public enum CardKindType { None, Normal, Star, MVP, Legend }

/// <summary>
/// The stats of a card. Tables, messages and players' files contain these numbers, so they must not change. Only 0 to 17 are
/// stored; the "all" values stand for a bonus on several stats.
/// </summary>
public enum PlayerDetailStat
{
    None = -1,
    B_ContactHit = 0, B_BatControl = 1, B_Impact = 2, B_FollowSwing = 3,
    R_RunningSense = 4, R_StealSense = 5,
    D_Stability = 6, D_Agility = 7, D_ThrowPower = 8, D_ThrowBalance = 9,
    P_Control = 10, P_BallPower = 11, P_Movement = 12, P_VelocityMax = 13, P_Stamina = 14, P_Mental = 15,
    R_Speed = 16,
    P_VelocityMin = 17,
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

/// <summary>The hand with which he throws, then the side from which he bats; B means both sides.</summary>
public enum PlayerHand { RTRH, RTLH, LTRH, LTLH, RTBH, LTBH }

/// <summary>A pitcher's arm, and the height from which he throws.</summary>
public enum PlayerPitcherHand { R_Over, R_Side, R_Under, L_Over, L_Side, L_Under }

/// <summary>Players' files contain these numbers, so they must not change.</summary>
public enum PlayerPosition
{
    None = -1,
    DH = 0, P = 1, C = 2, FB = 3, SB = 4, TB = 5, SS = 6, LF = 7, CF = 8, RF = 9, SP = 10, RP = 11, CP = 12, BENCH = 13,
    Max,
}

/// <summary>
/// The 26 places of a roster: batters by position, bench, starting pitchers, relievers. Players' files contain these
/// numbers, so they must not change.
/// </summary>
public enum PlayerLineupIndexType
{
    None = -1,
    C = 0, FB = 1, SB = 2, TB = 3, SS = 4, LF = 5, CF = 6, RF = 7, DH = 8,
    SUB1 = 9, SUB2 = 10, SUB3 = 11, SUB4 = 12, SUB5 = 13,
    SP1 = 14, SP2 = 15, SP3 = 16, SP4 = 17, SP5 = 18,
    LR = 19, MR1 = 20, MR2 = 21, MR3 = 22, MR4 = 23, SU = 24, CP = 25,
    Max,
}
