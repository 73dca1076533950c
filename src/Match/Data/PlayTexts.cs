/*
 * Turns the result of a play into display text: TextOf maps the result to a text ID, and the
 * GetResultFromSituationType overloads look that ID up and may add the runs. Some tests compare
 * GameSituationType values by their order, so moving or inserting enum members can change which
 * plays show runs or end a plate appearance.
 */
using Ballclub.Match;

namespace Ballclub.Unit;

/// <summary>Texts for the results of plays.</summary>
public static class Utility
{
    const string None = "-";
    const int Runs = TextId.NRBI;

    /// <summary>
    /// Returns 0 for a result that has no text, which the caller must test before looking the ID
    /// up.
    /// </summary>
    static int TextOf(GameSituationType res) => res switch
    {
        GameSituationType.HIT => TextId.Single,
        GameSituationType.HIT_2B => TextId.Double,
        GameSituationType.HIT_3B => TextId.Triple,
        GameSituationType.HR => TextId.HomeRun,
        GameSituationType.BB => TextId.ScoreWalk,
        GameSituationType.HBP => TextId.HitByPitch,
        GameSituationType.SF => TextId.SacrificeFly,
        GameSituationType.SAC => TextId.SacrificeBunt,
        GameSituationType.E => TextId.ScoreError,
        GameSituationType.SB => TextId.ScoreSteal,
        GameSituationType.CS => TextId.CaughtStealing,
        GameSituationType.OOB => TextId.OutOnTheBases,
        GameSituationType.PKO => TextId.PickedOff,
        GameSituationType.SO => TextId.Strikeout,
        GameSituationType.GO => TextId.Groundout,
        GameSituationType.AO => TextId.Flyout,
        GameSituationType.GDP => TextId.DoublePlay,
        GameSituationType.TP => TextId.TriplePlay,
        GameSituationType.CHANGE_IN => TextId.In,
        GameSituationType.CHANGE_OUT => TextId.Out,
        _ => 0,
    };

    /// <summary>
    /// Shows the dash for a result without a text. The overload below falls back on this one: HR
    /// with 3 runs uses TextId.Homers[2], but HR with 0 gets the plain home run text.
    /// </summary>
    public static string GetResultFromSituationType(GameSituationType res) => TextOf(res) is var text and not 0 ? Manage.Utility.GetString(text) : None;

    /// <summary>Adds the runs batted in, if the play is one that can bring any.</summary>
    public static string GetResultFromSituationType(GameSituationType res, int extraValue) => res switch
    {
        GameSituationType.HR => extraValue is >= 1 and <= 4 ? Manage.Utility.GetString(TextId.Homers[extraValue - 1]) : GetResultFromSituationType(res),
        <= GameSituationType.SAC or GameSituationType.GO when extraValue > 0 => $"{GetResultFromSituationType(res)} {Manage.Utility.GetStringFormat(Runs, extraValue)}",
        _ => GetResultFromSituationType(res),
    };

    /// <summary>True if the result ends a plate appearance.</summary>
    public static bool IsAtBatResult(GameSituationType res) => res is <= GameSituationType.SAC or >= GameSituationType.SO and <= GameSituationType.TP;
}
