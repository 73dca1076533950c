using Ballclub.Match;

namespace Ballclub.Unit;

/// <summary>Results of plays in words.</summary>
public static class Utility
{
    const string None = "-";
    const int Runs = 2001042, SoloHomer = 2001034;

    static int TextOf(GameSituationType res) => res switch
    {
        GameSituationType.HIT => 2001014,
        GameSituationType.HIT_2B => 2001015,
        GameSituationType.HIT_3B => 2001016,
        GameSituationType.HR => 2001032,
        GameSituationType.BB => 2001017,
        GameSituationType.HBP => 2001018,
        GameSituationType.SF => 2001019,
        GameSituationType.SAC => 2001020,
        GameSituationType.E => 2001021,
        GameSituationType.SB => 2001022,
        GameSituationType.CS => 2001023,
        GameSituationType.OOB => 2001033,
        GameSituationType.PKO => 2001024,
        GameSituationType.SO => 2001025,
        GameSituationType.GO => 2001026,
        GameSituationType.AO => 2001027,
        GameSituationType.GDP => 2001028,
        GameSituationType.TP => 2001029,
        GameSituationType.CHANGE_IN => 2001030,
        GameSituationType.CHANGE_OUT => 2001031,
        _ => 0,
    };

    public static string GetResultFromSituationType(GameSituationType res) => TextOf(res) is var text and not 0 ? Manage.Utility.GetString(text) : None;

    /// <summary>With the runs that it brought in, where a play can bring some.</summary>
    public static string GetResultFromSituationType(GameSituationType res, int extraValue) => res switch
    {
        GameSituationType.HR => extraValue is >= 1 and <= 4 ? Manage.Utility.GetString(SoloHomer - 1 + extraValue) : GetResultFromSituationType(res),
        <= GameSituationType.SAC or GameSituationType.GO when extraValue > 0 => $"{GetResultFromSituationType(res)} {Manage.Utility.GetStringFormat(Runs, extraValue)}",
        _ => GetResultFromSituationType(res),
    };

    /// <summary>What ends a plate appearance.</summary>
    public static bool IsAtBatResult(GameSituationType res) => res is <= GameSituationType.SAC or >= GameSituationType.SO and <= GameSituationType.TP;
}
