using Ballclub.Season;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;
using Ballclub.Servers.Requests;
using Ballclub.Servers.Seasons;

namespace Ballclub.Tests;

/// <summary>How a mode stands, in the same words for its page and for the server.</summary>
static class ModeEyes
{
    public static string Season()
    {
        var (season, info) = (SeasonManager.Inst, SeasonManager.Inst.seasonInfo);
        return Season(info.seriesType, info.seasonDifficult, info.roundNo, info.remainCount, info.playRosterNo)
            + string.Concat(season.seasonTeamRank.teamRanks.OrderBy(static team => team.rank).Select(static team => $"{team.rank}. {team.teamID} {team.winCount}-{team.loseCount}-{team.drawCount}\n"));
    }

    public static string Season(Call call)
    {
        var season = ClubSeason.Of(call);
        return Season(season.Series, season.Difficulty, season.Round, season.Remaining, season.Roster)
            + string.Concat(Standings.Of(call).Select(static team => $"{team.Rank}. {team.Team} {team.Win}-{team.Lose}-{team.Draw}\n"));
    }

    /// <summary>The play-offs have begun with the last award. Their rounds come with the page that follows.</summary>
    static bool IsAwarding => AppScene.scene is SeasonScene { sceneMgr.currentScene: SeasonSubScene.Type.Award };

    /// <summary>Once its games are over nobody counts rounds.</summary>
    static string Season(SeriesType series, int difficulty, int round, int remaining, int roster) =>
        $"{series} on {difficulty}{(series is SeriesType.PANNENT_RACE or SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL && !IsAwarding ? $", round {round}" : "")}, {remaining} to come, roster {roster}\n";

    /// <summary>His rank isn't there: the others play on while he looks at it.</summary>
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

    /// <summary>Each page asks for new ones of what it shows.</summary>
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
