using Ballclub.Season;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;
using Ballclub.Servers.Requests;
using Ballclub.Servers.Seasons;

namespace Ballclub.Tests;

/// <summary>
/// Describes the state of a game mode. The words are the same for its page and for the server, so that they can be compared.
/// </summary>
static class ModeEyes
{
    public static string Season()
    {
        var (season, info) = (SeasonManager.Inst, SeasonManager.Inst.seasonInfo);
        return Season(info.seriesType, info.seasonDifficult, info.roundNo, info.remainCount, info.playRosterNo)
            + string.Concat(season.seasonTeamRank.teamRanks.OrderBy(static team => team.rank).Select(static team => $"{team.rank}. {team.teamID} {team.winCount}-{team.loseCount}-{team.drawCount}\n"))
            + Lines(season.seasonRecord.GetAllBatterList(isRequireRec: false), season.seasonRecord.GetAllPitcherList(isRequireRec: false))
            + string.Concat(Ended().OrderBy(static game => (game.postType, game.matchNo)).Select(static game => Game(game.postType, game.matchNo, game.awayTeamID, game.awayScore, game.homeScore, game.homeTeamID)))
            + string.Concat(season.postSeason.dicSeed.Values.Where(static pairing => HasBracket && pairing.lstTeam.TrueForAll(static team => team.teamID > 0)).Select(static pairing =>
                $"{pairing.type} {pairing.seedNo}: {string.Join(", ", pairing.lstTeam.Select(static team => $"{team.teamID} {team.winCount}-{team.loseCount}-{team.drawCount}"))}, won by {pairing.victoryTeam}\n"));
    }

    public static string Season(Call call)
    {
        var season = ClubSeason.Of(call);
        return Season(season.Series, season.Difficulty, season.Round, season.Remaining, season.Roster)
            + string.Concat(Standings.Of(call).Select(static team => $"{team.Rank}. {team.Team} {team.Win}-{team.Lose}-{team.Draw}\n"))
            + Lines(SeasonBook.Records(call).Batters, SeasonBook.Records(call).Pitchers)
            + string.Concat(new[] { SeriesType.PENNANT_RACE, SeriesType.POSTSEASON_PLAYOFF, SeriesType.POSTSEASON_FINAL }.SelectMany(series => SeasonBook.Games(call, series)
                .Where(game => Ended().Any(seen => (seen.postType, seen.matchNo) == (TypeOf(series), game.Match))).Select(game => Game(TypeOf(series), game.Match, game.AwayTeam, game.AwayScore, game.HomeScore, game.HomeTeam))))
            + string.Concat(Bracket.Of(call).Where(static _ => HasBracket).Select(static pairing =>
                $"{pairing.Series} {pairing.Seed}: {string.Join(", ", new[] { pairing.First, pairing.Second }.Select(static team => $"{team.Team} {team.Win}-{team.Lose}-{team.Draw}"))}, won by {pairing.Winner}\n"));
    }

    /// <summary>The games whose results the player knows. He is told about his own, and has to ask for the others.</summary>
    static IEnumerable<SeasonMatch> Ended() =>
        SeasonManager.Inst.pennantRace.dicRound.Values.SelectMany(static round => round).Concat(SeasonManager.Inst.postSeason.lstRound).Where(static game => game.status == SeasonMatch.Status.MatchEnd);

    /// <summary>Games of the regular season don't name their series.</summary>
    static SeriesType TypeOf(SeriesType series) => series == SeriesType.PENNANT_RACE ? default : series;

    static string Game(SeriesType series, int number, int away, int awayRuns, int homeRuns, int home) => $"{series} {number}: {away} {awayRuns} - {homeRuns} {home}\n";

    static string Lines(List<BatterRecord> batters, List<PitcherRecord> pitchers) => string.Concat(
        batters.Select(static line => (line.teamTID, line.cardTID, Values: line.record)).Concat(pitchers.Select(static line => (line.teamTID, line.cardTID, Values: line.record)))
            .Where(static line => line.Values.Any(static value => value != 0)).OrderBy(static line => (line.teamTID, line.cardTID)).Select(static line => $"{line.teamTID} {line.cardTID}: {string.Join(' ', line.Values)}\n"));

    /// <summary>The bracket is only loaded on the page that can open it.</summary>
    static bool HasBracket => AppScene.scene is SeasonScene { sceneMgr.currentScene: SeasonSubScene.Type.Lobby };

    /// <summary>The play-offs begin with the last award, but their rounds are only loaded with the next page.</summary>
    static bool IsAwarding => AppScene.scene is SeasonScene { sceneMgr.currentScene: SeasonSubScene.Type.Award };

    /// <summary>When all games are over, rounds no longer count.</summary>
    static string Season(SeriesType series, int difficulty, int round, int remaining, int roster) =>
        $"{series} on {difficulty}{(series is SeriesType.PENNANT_RACE or SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL && !IsAwarding ? $", round {round}" : "")}, {remaining} to come, roster {roster}\n";

    /// <summary>The rank isn't compared, since other players go on playing while he looks at it.</summary>
    public static string Ranked()
    {
        var info = PvpMatchManager.Inst.info;
        return $"{info.win}-{info.lose}-{info.draw}\nscore {info.myRank?.score}\n{Stock(info.ticketCount, info.rerollCount)}roster {info.rosterNo}\n";
    }

    public static string Ranked(Call call)
    {
        var (win, lose, draw) = call.Db.Rows("SELECT win, lose, draw FROM ranked WHERE account = ?1", static r => (r.GetInt32(0), r.GetInt32(1), r.GetInt32(2)), call.Account)[0];
        var state = RankedPlayer.Of(call);
        return $"{win}-{lose}-{draw}\nscore {state.Score}\n{Stock(state.Stock.Tickets, state.Stock.Rerolls)}roster {state.Roster}\n";
    }

    /// <summary>Each page only loads the numbers that it shows.</summary>
    static string Stock(int tickets, int rerolls) => ((AppScene.scene as PvpMatchScene)?.sceneMgr?.currentObject as PvpMatchSubScene)?.sceneType switch
    {
        PvpMatchSubScene.Type.Lobby => $"{tickets} tickets\n",
        PvpMatchSubScene.Type.Matching => $"{tickets} tickets, {rerolls} rerolls\n",
        _ => "",
    };

    public static string Campaign() => string.Concat(CampaignManager.Inst.lstChapter.Where(static chapter => chapter.isEnterServer).Select(static chapter =>
        $"chapter {chapter.chapterID}: {chapter.clearStage}, {chapter.isRewardRecv}\n"));

    public static string Campaign(Call call) => string.Concat(Stages.Chapters(call).Select(static chapter => $"chapter {chapter.Chapter}: {chapter.Cleared}, {chapter.IsRewarded}\n"));
}
