using Ballclub.Net;
using Ballclub.Season;
using Ballclub.Servers.Seasons;

namespace Ballclub.Tests;

/// <summary>
/// A real client follows its season on a real server. The numbers on the screens have to be those that the server has stored.
/// </summary>
public sealed class SeasonBooksTests : LeagueTest
{
    static SeasonManager Season => SeasonManager.Inst;

    void Ask(Result sent, PROTOCOL_TYPE id)
    {
        Assert.True(sent.isOK);
        Assert.True(host.StepUntil(() => !Packet.IsLock(id)), id.ToString());
    }

    [Fact]
    public void The_screens_of_the_season_show_the_data_of_the_server()
    {
        SignIn();
        Assert.True(new SeasonSceneProtocol().Initialize(new SeasonScene()));
        Ask(GProtocol.OnSend_R_SEASON_LEVELOPEN([1]), PROTOCOL_TYPE.R_SEASON_LEVELOPEN);
        Ask(GProtocol.OnSend_R_SEASON_LEVELSELECT(1), PROTOCOL_TYPE.R_SEASON_LEVELSELECT);
        Assert.True(host.StepUntil(static () => Season.seasonTeamRank.teamRanks.Exists(static team => team.rank > 0)));

        // If the games are watched, each of them is added to the client's data.
        Watch(3);
        Assert.Equal(Written(3), Shown());

        // These games are played while nobody watches, and loaded afterwards.
        LeaveMatch();
        Ask(GProtocol.OnSend_R_SEASON_MATCHSTART(3), PROTOCOL_TYPE.R_SEASON_MATCHSTART);
        Assert.True(host.StepUntil(static () => Net.IsConnected(SERVER_TYPE.ASERVER)));
        LeaveMatch();
        league.Passed += TimeSpan.FromHours(1);
        Ask(GProtocol.OnSend_R_SEASON_LOAD(), PROTOCOL_TYPE.R_SEASON_LOAD);
        Ask(GProtocol.OnSend_R_SEASON_ROUND(SeriesType.PENNANT_RACE), PROTOCOL_TYPE.R_SEASON_ROUND);
        Assert.Equal(Written(6), Shown());

        // Watched again, these games are added to data that was loaded.
        Watch(2);
        Assert.Equal(Written(8), Shown());
    }

    /// <summary>Leaves the match, and waits until the server knows it too.</summary>
    void LeaveMatch()
    {
        MatchServerLink.Leave();
        host.Step(10);
    }

    /// <summary>Orders games and watches them to the last one, with a fast clock.</summary>
    void Watch(byte games)
    {
        int last = Season.seasonInfo.roundNo + games;
        Ask(GProtocol.OnSend_R_SEASON_MATCHSTART(games), PROTOCOL_TYPE.R_SEASON_MATCHSTART);
        var shown = Season.matchDataMgr;
        for (int i = 0; i < 60 * 120 && Season.seasonInfo.roundNo < last; i++)
        {
            league.Passed += TimeSpan.FromSeconds(1);
            host.Step();
            if (Season.matchDataMgr == shown) continue;
            // The page with the two teams is over.
            shown = Season.matchDataMgr;
            GProtocol.OnSend_N_MATCH_SYNC();
        }
        Assert.True(Season.seasonInfo.roundNo == last, string.Join('\n', log.TakeLast(8)));
    }

    /// <summary>The data on the server.</summary>
    string Written(int rounds)
    {
        string text = "";
        Speak(call =>
        {
            var games = SeasonBook.Games(call, SeriesType.PENNANT_RACE);
            Assert.Equal(Enumerable.Range(1, rounds), games.Select(static game => game.Round).Distinct());
            var (batters, pitchers) = SeasonBook.Records(call);
            text = Text(Standings.Of(call).Select(static team => $"{team.Rank}. {team.Team}: {team.Win} {team.Lose} {team.Draw}"),
                games.Select(static game => $"round {game.Round}, {game.Match}: {game.AwayTeam} {game.AwayScore} - {game.HomeTeam} {game.HomeScore}"), batters, pitchers, ClubSeason.Of(call).Team);
        });
        return text;
    }

    /// <summary>The data from which the standings, the results of rounds and the leader boards are made.</summary>
    static string Shown() => Text(
        Season.seasonTeamRank.teamRanks.OrderBy(static team => team.rank).Select(static team => $"{team.rank}. {team.teamID}: {team.winCount} {team.loseCount} {team.drawCount}"),
        Season.pennantRace.dicRound.Values.SelectMany(static games => games).Where(static game => game.status == SeasonMatch.Status.MatchEnd).OrderBy(static game => (game.roundNo, game.matchNo))
            .Select(static game => $"round {game.roundNo}, {game.matchNo}: {game.awayTeamID} {game.awayScore} - {game.homeTeamID} {game.homeScore}"),
        Season.seasonRecord.GetAllBatterList(false), Season.seasonRecord.GetAllPitcherList(false), Season.myTeamID);

    /// <summary>The standings, the games, the five best of each category and everybody's statistics, one below the other.</summary>
    static string Text(IEnumerable<string> standings, IEnumerable<string> games, List<BatterRecord> batters, List<PitcherRecord> pitchers, int team) => string.Join('\n',
    [
        .. standings, .. games,
        .. Enum.GetValues<LeaderType>().Select(type => $"{type}: " + string.Join(", ", SeasonLeaders.IsPitching(type)
            ? SeasonLeaders.Sort(pitchers.Where(SeasonLeaders.IsQualified), type, team).Take(5).Select(line => $"{line.cardTID} {SeasonLeaders.ValueOf(type, line)}")
            : SeasonLeaders.Sort(batters.Where(SeasonLeaders.IsQualified), type, team).Take(5).Select(line => $"{line.cardTID} {SeasonLeaders.ValueOf(type, line)}"))),
        .. batters.OrderBy(static line => (line.teamTID, line.cardTID)).Select(static line => $"{line.teamTID} {line.cardTID}: {string.Join(' ', line.record)}"),
        .. pitchers.OrderBy(static line => (line.teamTID, line.cardTID)).Select(static line => $"{line.teamTID} {line.cardTID}: {string.Join(' ', line.record)}"),
    ]);
}
