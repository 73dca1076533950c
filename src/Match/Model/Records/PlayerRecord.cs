namespace Ballclub.UnitEnum;

/// <summary>
/// A number for each statistic, whatever kind of record contains it. Each half begins with counters, in the same order as in
/// BatterRecord.Type and PitcherRecord.Type.
/// </summary>
public enum PlayerRecord
{
    None,
    B_MinRange = 100,
    B_Game, B_Bat, B_SacrificeHit, B_Hit1, B_Hit2, B_Hit3, B_Homerun, B_RBI, B_Runs, B_StrikeOut, B_Balls, B_BallD, B_StealTry, B_StealSuccess,
    B_SB, B_AB, B_HIT, B_AVG, B_OBP, B_SLG, B_OPS, B_Error,
    B_MaxRange,
    P_MinRange = 200,
    P_Game, P_Outs, P_Win, P_Lose, P_Save, P_OpponentBat, P_SacrificeHit, P_PHit, P_PHomerun, P_PRuns, P_PStrikeOut, P_Balls, P_BallD, P_QS, P_CG, P_SHO,
    P_Inning, P_BSD, P_ERA, P_OBA, P_WHIP, P_Hold, P_WinRate, P_Kp9, P_BBp9, P_BBpK, P_Error,
    P_WIN_LOSE, P_SAVE_HOLD,
    P_MaxRange,
}
