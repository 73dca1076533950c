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

/// <summary>The computer's managers: how many there are, with which teams, and whom each of them meets.</summary>
public static class ComputerManagers
{
    /// <summary>Matches of each of them in a day.</summary>
    public const int RoundsInDay = 2;

    const int Clubs = 5;

    /// <summary>
    /// How many managers of each club have a team of each level, from the weakest. It is the same for all clubs, so that any of them
    /// can become the best in a season.
    /// </summary>
    static readonly int[] byLevel = [11, 12, 14, 15, 16, 9, 8, 6, 5, 4];

    /// <summary>In a round neighbours meet, give or take so many points.</summary>
    const int Spread = 120;

    public static int TeamAt(int level) => RankedRules.FirstTeam + (level - 1) * RankedRules.TeamStep;
    public static int LevelOf(int team) => (team - RankedRules.FirstTeam) / RankedRules.TeamStep + 1;

    /// <summary>Club, from 1, and team of each of them.</summary>
    public static IEnumerable<(int Club, int Team)> All()
    {
        for (int level = 1; level <= byLevel.Length; level++)
            for (int i = 0; i < byLevel[level - 1] * Clubs; i++) yield return (i % Clubs + 1, TeamAt(level));
    }

    /// <summary>Everybody plays once, against somebody who stands near him.</summary>
    /// <param name="play">How a match ends for the first of the two.</param>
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
