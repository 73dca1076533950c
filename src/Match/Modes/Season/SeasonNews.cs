using Ballclub.Match;

namespace Ballclub.Season;

/// <summary>What the season tells the screens of its games.</summary>
sealed class SeasonNews(SeasonManager season) : MatchNews
{
    public override SeriesType series => season.seriesType;
    public override int roundNo => season.seasonInfo.roundNo;

    /// <summary>After the race only the games of the present series count.</summary>
    public override Standing? StandingOf(TeamInfo team)
    {
        var place = season.FindPostSeedByTeamID(team.teamTID) is { } pairing ? pairing.GetTeamByTeamID(team.teamTID) : season.seasonTeamRank.FindTeam(team.teamTID);
        return place == null ? null : new Standing(place.winCount, place.drawCount, place.loseCount);
    }

    /// <summary>The game stands in the schedule with its result before its round is over; those of the post-season move the round on at once.</summary>
    public override Score? FinalScoreOf(DataManager match) =>
        season.FindMatchByTeamID(season.seasonInfo.roundNo, season.myTeamID, isForce: !season.isPlayOff) is { } game ? new Score(game.awayScore, game.homeScore) : null;
}
