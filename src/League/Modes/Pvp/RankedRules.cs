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

    /// <summary>
    /// Returns how a match changes a manager's score. Beating a better manager gives more points. A loss costs three
    /// quarters of what the winner gets.
    /// </summary>
    public static int Points(int own, int theirs, MatchOutcome outcome) => outcome switch
    {
        MatchOutcome.Win => (int)Math.Clamp(20 + (theirs - own) / 25.0, 5, 40),
        MatchOutcome.Loss => -(int)Math.Clamp(20 + (own - theirs) / 25.0, 5, 40) * 3 / 4,
        _ => 0,
    };

    /// <summary>After this many matches in a season, a manager's score alone shows how good he is.</summary>
    const int Trial = 40;

    /// <summary>
    /// Returns a manager's position when somebody searches for opponents, best first; managers with similar positions can meet.
    /// All begin a season with the same score. So at first the strength of the clubs decides, and the score counts more with
    /// every match that both have played.
    /// </summary>
    /// <param name="byScore">The manager's rank by score.</param>
    /// <param name="byStrength">The manager's rank by the strength of his club.</param>
    /// <param name="played">How many matches the manager has played this season.</param>
    /// <param name="sought">How many matches the searching manager has played this season.</param>
    public static double Seat(int byScore, int byStrength, int played, int sought) =>
        byStrength + (byScore - byStrength) * Math.Min(Math.Min(played, sought), Trial) / (double)Trial;

    /// <summary>Returns the result of the same match for the other team.</summary>
    public static MatchOutcome Turned(MatchOutcome outcome) => outcome switch { MatchOutcome.Win => MatchOutcome.Loss, MatchOutcome.Loss => MatchOutcome.Win, _ => outcome };
}
