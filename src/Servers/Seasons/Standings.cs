using Ballclub.Match;
using Ballclub.Season;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Seasons;

/// <summary>The standings of the regular season. They are calculated from the games each time, so the two can't differ.</summary>
static class Standings
{
    public static List<TeamStanding> Of(Call call) =>
        call.Db.Rows("SELECT team, rank, win, lose, draw FROM standing WHERE account = ?1 ORDER BY rank",
            static r => new TeamStanding(r.GetInt32(0), r.GetInt32(1), r.GetByte(2), r.GetByte(3), r.GetByte(4)), call.Account);

    /// <summary>
    /// Calculates the standings: first by wins and losses, then by runs, then the player's club comes first.
    /// No two clubs have the same rank.
    /// </summary>
    public static List<TeamStanding> Refresh(Call call, ClubSeason season)
    {
        var clubs = Tables.SeasonClubs.All.ToDictionary(static club => club.teamID, static _ => (Win: 0, Lose: 0, Draw: 0, Runs: 0));
        foreach (var game in SeasonBook.Games(call, SeriesType.PENNANT_RACE))
        {
            Add(game.AwayTeam, game.AwayScore - game.HomeScore);
            Add(game.HomeTeam, game.HomeScore - game.AwayScore);
        }
        var ranked = clubs.OrderByDescending(static club => Rate(club.Value.Win, club.Value.Lose))
            .ThenByDescending(static club => club.Value.Runs).ThenBy(club => club.Key != season.Team).ThenBy(static club => club.Key)
            .Select(static (club, i) => new TeamStanding(club.Key, i + 1, (byte)club.Value.Win, (byte)club.Value.Lose, (byte)club.Value.Draw)).ToList();
        foreach (var club in ranked)
            call.Db.Run("INSERT OR REPLACE INTO standing VALUES (?1, ?2, ?3, ?4, ?5, ?6)", call.Account, club.Team, club.Rank, (int)club.Win, (int)club.Lose, (int)club.Draw);
        return ranked;

        static double Rate(int win, int lose) => win + lose == 0 ? 0.5 : (double)win / (win + lose);

        void Add(int team, int by)
        {
            var (win, lose, draw, runs) = clubs[team];
            clubs[team] = (win + (by > 0 ? 1 : 0), lose + (by < 0 ? 1 : 0), draw + (by == 0 ? 1 : 0), runs + by);
        }
    }
}
