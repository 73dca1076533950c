using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Pvp;

namespace Ballclub.Tools.Economy;

/// <summary>
/// The computer's managers over a season of ranked matches, by the rules of the servers. One more player makes no difference to
/// them, so the same season is used for all simulated players.
/// </summary>
sealed class RankedSeason
{
    const int Starters = 5;

    /// <param name="Better">How many managers have a better score.</param>
    /// <param name="Stronger">How many managers have a better club.</param>
    readonly record struct Rival(int Score, int Team, int Better, int Stronger);

    /// <summary>All managers at the beginning of each day.</summary>
    readonly Rival[][] days = new Rival[RankedRules.SeasonDays][];
    readonly Dictionary<int, double> abilities;

    public RankedSeason(ReckonedGames games)
    {
        abilities = Enumerable.Range(1, RankedRules.Levels).Select(ComputerManagers.TeamAt).ToDictionary(static team => team, team => Ability.Of(games.TeamOf(team)));
        var managers = ComputerManagers.All()
            .Select(static (manager, i) => new ComputerManager { Id = i, Team = manager.Team, Score = Book.Ranked[(int)PvpConfigType.PVP_DEFAULT_SCORE] }).ToList();
        var luck = new Chance(1);
        for (int day = 0; day < days.Length; day++)
        {
            var standing = managers.ConvertAll(static manager => (manager.Score, manager.Team));
            days[day] = [.. standing.Select(one => Among(standing, one.Score, one.Team, abilities[one.Team]))];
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

    /// <summary>The outcome of a match for the away side.</summary>
    public static MatchOutcome OutcomeOf(ReckonedMatch match) =>
        match.Away.Runs > match.Home.Runs ? MatchOutcome.Win : match.Away.Runs < match.Home.Runs ? MatchOutcome.Loss : MatchOutcome.Draw;

    /// <summary>Among equal scores the stronger club counts as the better one.</summary>
    Rival Among(IEnumerable<(int Score, int Team)> others, int score, int team, double ability)
    {
        int better = 0, stronger = 0;
        foreach (var (theirs, other) in others)
        {
            bool isStronger = abilities[other] > ability;
            if (isStronger) stronger++;
            if (theirs > score || theirs == score && isStronger) better++;
        }
        return new Rival(score, team, better, stronger);
    }

    Rival[] On(int day) => days[(day - 1) % days.Length];

    /// <param name="day">The day of the simulation, counted from 1.</param>
    public int RankOf(int day, int score) => 1 + On(day).Count(rival => rival.Score > score);

    /// <summary>The manager who is some places ahead of a player.</summary>
    public (int Score, int Team) Ahead(int day, int score, double ability, int played, int places)
    {
        int rounds = (day - 1) % days.Length * ComputerManagers.RoundsInDay;
        var own = Among(On(day).Select(static rival => (rival.Score, rival.Team)), score, 0, ability);
        double seat = RankedRules.Seat(own.Better, own.Stronger, played, played);
        var rivals = On(day).Select(rival => (rival.Score, rival.Team, Seat: RankedRules.Seat(rival.Better, rival.Stronger, rounds, played)))
            .OrderBy(static rival => rival.Seat).ToList();
        var (theirs, team, _) = rivals[Math.Max(0, rivals.Count(rival => rival.Seat < seat) - places)];
        return (theirs, team);
    }
}
