using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Pvp;

namespace Ballclub.Tools.Economy;

/// <summary>
/// The computer's managers over a season of ranked matches, by the rules of the servers. One player more changes nothing for
/// them, so a single season serves all.
/// </summary>
sealed class RankedSeason
{
    const int Starters = 5;

    /// <summary>At the beginning of each day, the best first.</summary>
    readonly (int Score, int Team)[][] days = new (int, int)[RankedRules.SeasonDays][];
    readonly Dictionary<int, double> abilities;

    public RankedSeason(ReckonedGames games)
    {
        abilities = Enumerable.Range(1, RankedRules.Levels).Select(ComputerManagers.TeamAt).ToDictionary(static team => team, team => Ability.Of(games.TeamOf(team)));
        var managers = ComputerManagers.All(static team => TeamListTBL.GetData(AiTeamTBL.GetData(team)!.teamID)!.teamGroupTID)
            .Select(static (manager, i) => new ComputerManager { Id = i, Team = manager.Team, Score = Book.Ranked[(int)PvpConfigType.PVP_DEFAULT_SCORE] }).ToList();
        var luck = new Chance(1);
        for (int day = 0; day < days.Length; day++)
        {
            days[day] = [.. managers.OrderByDescending(static manager => manager.Score).ThenByDescending(manager => abilities[manager.Team]).Select(static manager => (manager.Score, manager.Team))];
            for (int round = 0; round < ComputerManagers.RoundsInDay; round++)
            {
                int starter = (day * ComputerManagers.RoundsInDay + round) % Starters;
                ComputerManagers.PlayRound(managers, luck, (away, home) =>
                {
                    var match = games.Play(new MatchSide(0, games.TeamOf(away.Team), starter), new MatchSide(0, games.TeamOf(home.Team), starter), luck);
                    return OutcomeOf(match);
                });
            }
        }
    }

    /// <summary>For the away side.</summary>
    public static MatchOutcome OutcomeOf(ReckonedMatch match) =>
        match.Away.Runs > match.Home.Runs ? MatchOutcome.Win : match.Away.Runs < match.Home.Runs ? MatchOutcome.Loss : MatchOutcome.Draw;

    /// <summary>The managers as they stand on a day of the simulation, which begins with 1.</summary>
    public (int Score, int Team)[] On(int day) => days[(day - 1) % days.Length];

    public int RankOf(int day, int score) => 1 + On(day).Count(manager => manager.Score > score);

    /// <summary>How many managers stand above him. Among equal scores the stronger club counts as the better one.</summary>
    public int Above(int day, int score, double ability) => On(day).Count(manager => manager.Score > score || manager.Score == score && abilities[manager.Team] > ability);
}
