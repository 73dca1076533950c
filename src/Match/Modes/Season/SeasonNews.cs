using Ballclub.Match;

namespace Ballclub.Season;

/// <summary>What the screens of a game show about the season.</summary>
sealed class SeasonNews(SeasonManager season) : MatchNews
{
    public override SeriesType series => season.seriesType;
    public override int roundNo => season.seasonInfo.roundNo;

    /// <summary>In the post-season, only the games of the current series count.</summary>
    public override Standing? StandingOf(TeamInfo team)
    {
        var place = season.FindPostSeedByTeamID(team.teamTID) is { } pairing ? pairing.GetTeamByTeamID(team.teamTID) : season.seasonTeamRank.FindTeam(team.teamTID);
        return place == null ? null : new Standing(place.winCount, place.drawCount, place.loseCount);
    }

    /// <summary>
    /// In the pennant race, the result is entered in the schedule before its round counts as over. In the post-season, a
    /// result ends its round at once.
    /// </summary>
    public override Score? FinalScoreOf(DataManager match) =>
        season.FindMatchByTeamID(season.seasonInfo.roundNo, season.myTeamID, isForce: !season.isPlayOff) is { } game ? new Score(game.awayScore, game.homeScore) : null;
}
