using Ballclub.Match;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Seasons;

/// <summary>A game in the schedule: both teams, and their starting pitchers by the place in the rotation.</summary>
readonly record struct Fixture(int Number, int Away, int Home, int AwayStarter, int HomeStarter)
{
    public bool Has(int team) => Away == team || Home == team;

    /// <summary>All games of a round of the regular season.</summary>
    public static List<Fixture> OfRound(ClubSeason season, int round) =>
        [.. Tables.Schedule(season.Difficulty).Where(row => row.roundNo == round).Select(static row => new Fixture(row.matchNo, row.awayTeamID, row.homeTeamID, row.awayPitcherID, row.homePitcherID))];

    /// <summary>The next game of a pairing.</summary>
    public static Fixture OfPairing(Pairing pairing)
    {
        var row = PostSeasonScheduleData.Find(Tables.PostSeasonGames.All, pairing.Series, pairing.Round + 1)!;
        int starter = pairing.Round % LineupRules.Rotation;
        return new Fixture(pairing.Round + 1, pairing[row.awayPrimaryNo].Team, pairing[row.homePrimaryNo].Team, starter, starter);
    }

    public MatchSetup Setup(Call call, ClubSeason season)
    {
        var setup = new MatchSetup
        {
            UserSide = Home == season.Team ? FieldType.Home : FieldType.Away,
            Stadium = Tables.Teams[Home].stadiumID,
            Away = TeamOf(call, season, Away, AwayStarter),
            Home = TeamOf(call, season, Home, HomeStarter),
        };
        return setup;
    }

    static SetupTeam TeamOf(Call call, ClubSeason season, int team, int starter)
    {
        var setup = team == season.Team ? MatchTeams.OfAccount(call, season.Roster, starter) : MatchTeams.OfComputer(Tables.SeasonTeams[(season.Difficulty, team)].aiTeamID, starter);
        setup.Team = team;
        return setup;
    }

    /// <summary>Simulates the whole game at once. This is for games that nobody watches.</summary>
    public FinishedMatch Reckon(Call call, ClubSeason season, double start, double end)
    {
        var setup = Setup(call, season);
        setup.StartDate = start;
        var match = new RunningMatch { Mode = GameMode.Season, Setup = setup, Seed = call.Luck.Seed() };
        return new FinishedMatch(match, match.At(int.MaxValue), end);
    }
}
