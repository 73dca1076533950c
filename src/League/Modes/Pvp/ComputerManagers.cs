using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub.Pvp;

/// <summary>One of the computer's managers in a season of ranked matches.</summary>
public sealed class ComputerManager
{
    public int Id, Team, Score, Win, Lose, Draw;
    internal int Seat;

    public void Take(int points, MatchOutcome outcome)
    {
        Score = Math.Max(0, Score + points);
        if (outcome == MatchOutcome.Win) Win++;
        else if (outcome == MatchOutcome.Loss) Lose++;
        else Draw++;
    }
}

/// <summary>The computer's managers in the ranked league: how many there are, their teams, and who plays against whom.</summary>
public static class ComputerManagers
{
    /// <summary>How many matches each of them plays on a day.</summary>
    public const int RoundsInDay = 2;

    const int Clubs = 5;

    /// <summary>
    /// How many managers of each club have a team of each level, from the weakest. It is the same for all clubs, so that any of them
    /// can become the best in a season.
    /// </summary>
    static readonly int[] byLevel = [11, 12, 14, 15, 16, 9, 8, 6, 5, 4];

    /// <summary>
    /// In each round, managers with similar scores meet. This is how far, in points, chance can move a manager in that order.
    /// </summary>
    const int Spread = 120;

    public static int TeamAt(int level) => RankedRules.FirstTeam + (level - 1) * RankedRules.TeamStep;
    public static int LevelOf(int team) => (team - RankedRules.FirstTeam) / RankedRules.TeamStep + 1;

    /// <summary>Returns the club, from 1, and the team of each manager.</summary>
    public static IEnumerable<(int Club, int Team)> All()
    {
        for (int level = 1; level <= byLevel.Length; level++)
            for (int i = 0; i < byLevel[level - 1] * Clubs; i++) yield return (i % Clubs + 1, TeamAt(level));
    }

    /// <summary>Plays a round: each manager plays once, against one with a similar score.</summary>
    /// <param name="play">Plays a match and returns its result for the first manager.</param>
    public static void PlayRound(List<ComputerManager> managers, Chance luck, Func<ComputerManager, ComputerManager, MatchOutcome> play)
    {
        foreach (var manager in managers) manager.Seat = manager.Score + luck.Range(0, Spread);
        managers.Sort(static (one, other) => one.Seat.CompareTo(other.Seat) is not 0 and var order ? order : one.Id.CompareTo(other.Id));
        for (int i = 0; i + 1 < managers.Count; i += 2)
        {
            var (away, home) = (managers[i], managers[i + 1]);
            var outcome = play(away, home);
            int points = RankedRules.Points(away.Score, home.Score, outcome), others = RankedRules.Points(home.Score, away.Score, RankedRules.Turned(outcome));
            away.Take(points, outcome);
            home.Take(others, RankedRules.Turned(outcome));
        }
    }
}
