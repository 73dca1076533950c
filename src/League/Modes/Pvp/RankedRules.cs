using Ballclub.Match;

namespace Ballclub.Pvp;

/// <summary>Rules of ranked matches that no table has.</summary>
public static class RankedRules
{
    /// <summary>Four weeks, from a Monday to a Monday.</summary>
    public const int SeasonDays = 28;

    public const int Opponents = 5;

    /// <summary>Computer's teams that play ranked matches, from the weakest to the strongest.</summary>
    public const int FirstTeam = 30103, TeamStep = 100, Levels = 10;

    /// <summary>What a match does to a manager's score: beating a better one brings more, and a loss costs half as much.</summary>
    public static int Points(int own, int theirs, MatchOutcome outcome) => outcome switch
    {
        MatchOutcome.Win => (int)Math.Clamp(20 + (theirs - own) / 25.0, 5, 40),
        MatchOutcome.Loss => -(int)Math.Clamp(20 + (own - theirs) / 25.0, 5, 40) * 3 / 4,
        _ => 0,
    };

    /// <summary>Matches of a season after which a manager's score says how good he is.</summary>
    const int Trial = 40;

    /// <summary>
    /// Where a manager sits when somebody seeks opponents, the best in front: who sits near meets. All begin a season with the
    /// same score, so the strength of the clubs decides at first, and scores the more the longer both of them play.
    /// </summary>
    /// <param name="byScore">The manager's place among all by score.</param>
    /// <param name="byStrength">The same by the strength of their clubs.</param>
    /// <param name="played">His matches of the season.</param>
    /// <param name="sought">Those of who seeks.</param>
    public static double Seat(int byScore, int byStrength, int played, int sought) =>
        byStrength + (byScore - byStrength) * Math.Min(Math.Min(played, sought), Trial) / (double)Trial;

    /// <summary>The same match for the other side.</summary>
    public static MatchOutcome Turned(MatchOutcome outcome) => outcome switch { MatchOutcome.Win => MatchOutcome.Loss, MatchOutcome.Loss => MatchOutcome.Win, _ => outcome };
}
