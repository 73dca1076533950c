using Ballclub.UnitEnum;

namespace Ballclub.Manage.Record;

public static partial class Utility
{
    /// <summary>The text with the name of a statistic. 0 if it has none.</summary>
    static int NameOf(PlayerRecord type) => type switch
    {
        PlayerRecord.B_Game or PlayerRecord.P_Game => TextId.SeasonG,
        PlayerRecord.B_Bat => TextId.PA,
        PlayerRecord.B_SacrificeHit or PlayerRecord.P_SacrificeHit => TextId.SH,
        PlayerRecord.B_Hit1 => TextId.Singles,
        PlayerRecord.B_Hit2 => TextId.N2B,
        PlayerRecord.B_Hit3 => TextId.N3B,
        PlayerRecord.B_Homerun => TextId.RecordHR,
        PlayerRecord.B_RBI => TextId.RBI,
        PlayerRecord.B_Runs => TextId.RecordR,
        PlayerRecord.B_StrikeOut => TextId.SO,
        PlayerRecord.B_Balls or PlayerRecord.P_Balls or PlayerRecord.P_BSD => TextId.RecordBB,
        PlayerRecord.B_BallD or PlayerRecord.P_BallD => TextId.HBP,
        PlayerRecord.B_StealTry => TextId.SBAttempts,
        PlayerRecord.B_StealSuccess or PlayerRecord.B_SB => TextId.SB,
        PlayerRecord.B_AB => TextId.AB,
        PlayerRecord.B_HIT => TextId.RecordHits,
        PlayerRecord.B_AVG => TextId.AVG,
        PlayerRecord.B_OBP => TextId.AbilityOBP,
        PlayerRecord.B_SLG => TextId.SLG,
        PlayerRecord.B_OPS => TextId.OPS,
        PlayerRecord.B_Error or PlayerRecord.P_Error => TextId.RecordE,
        PlayerRecord.P_Outs => TextId.Outs,
        PlayerRecord.P_Win => TextId.RecordW,
        PlayerRecord.P_Lose => TextId.RecordL,
        PlayerRecord.P_Save => TextId.SV,
        PlayerRecord.P_OpponentBat => TextId.BattersFaced,
        PlayerRecord.P_PHit => TextId.RecordH,
        PlayerRecord.P_PHomerun => TextId.RecordHRAllowed,
        PlayerRecord.P_PRuns => TextId.RecordER,
        PlayerRecord.P_PStrikeOut => TextId.K,
        PlayerRecord.P_QS => TextId.QS,
        PlayerRecord.P_CG => TextId.CG,
        PlayerRecord.P_SHO => TextId.SHO,
        PlayerRecord.P_Inning => TextId.SeasonIP,
        PlayerRecord.P_ERA => TextId.RecordERA,
        PlayerRecord.P_OBA => TextId.OppAVG,
        PlayerRecord.P_WHIP => TextId.RecordWhip,
        PlayerRecord.P_Hold => TextId.HLD,
        PlayerRecord.P_WinRate => TextId.RecordPCT,
        PlayerRecord.P_Kp9 => TextId.K9,
        PlayerRecord.P_BBp9 => TextId.BB9,
        PlayerRecord.P_BBpK => TextId.BBK,
        PlayerRecord.P_WIN_LOSE => TextId.WL,
        PlayerRecord.P_SAVE_HOLD => TextId.SVHLD,
        _ => 0,
    };
}
