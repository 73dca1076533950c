using Ballclub.UnitEnum;

namespace Ballclub.Manage.Record;

public static partial class Utility
{
    /// <summary>The text that names a statistic; 0 for none.</summary>
    static int NameOf(PlayerRecord type) => type switch
    {
        PlayerRecord.B_Game or PlayerRecord.P_Game => 1105176,
        PlayerRecord.B_Bat => 1110011,
        PlayerRecord.B_SacrificeHit or PlayerRecord.P_SacrificeHit => 1110012,
        PlayerRecord.B_Hit1 => 1110013,
        PlayerRecord.B_Hit2 => 1110014,
        PlayerRecord.B_Hit3 => 1110015,
        PlayerRecord.B_Homerun => 1050061,
        PlayerRecord.B_RBI => 1050062,
        PlayerRecord.B_Runs => 1050063,
        PlayerRecord.B_StrikeOut => 1050066,
        PlayerRecord.B_Balls or PlayerRecord.P_Balls or PlayerRecord.P_BSD => 1050064,
        PlayerRecord.B_BallD or PlayerRecord.P_BallD => 1110018,
        PlayerRecord.B_StealTry => 1110019,
        PlayerRecord.B_StealSuccess or PlayerRecord.B_SB => 1050065,
        PlayerRecord.B_AB => 1050058,
        PlayerRecord.B_HIT => 1050060,
        PlayerRecord.B_AVG => 1050059,
        PlayerRecord.B_OBP => 1107014,
        PlayerRecord.B_SLG => 1050068,
        PlayerRecord.B_OPS => 1050069,
        PlayerRecord.B_Error or PlayerRecord.P_Error => 1110026,
        PlayerRecord.P_Outs => 1110027,
        PlayerRecord.P_Win => 1050073,
        PlayerRecord.P_Lose => 1050074,
        PlayerRecord.P_Save => 1050076,
        PlayerRecord.P_OpponentBat => 1110030,
        PlayerRecord.P_PHit => 1110031,
        PlayerRecord.P_PHomerun => 1050077,
        PlayerRecord.P_PRuns => 1050078,
        PlayerRecord.P_PStrikeOut => 1050079,
        PlayerRecord.P_QS => 1110035,
        PlayerRecord.P_CG => 1110036,
        PlayerRecord.P_SHO => 1110037,
        PlayerRecord.P_Inning => 1105191,
        PlayerRecord.P_ERA => 1050072,
        PlayerRecord.P_OBA => 1107009,
        PlayerRecord.P_WHIP => 1110042,
        PlayerRecord.P_Hold => 1050075,
        PlayerRecord.P_WinRate => 1110043,
        PlayerRecord.P_Kp9 => 1110044,
        PlayerRecord.P_BBp9 => 1110045,
        PlayerRecord.P_BBpK => 1110046,
        PlayerRecord.P_WIN_LOSE => 1105077,
        PlayerRecord.P_SAVE_HOLD => 1107008,
        _ => 0,
    };
}
