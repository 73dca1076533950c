using Ballclub.Net;
using Ballclub.Season;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;
using Microsoft.Data.Sqlite;

namespace Ballclub.Servers.Requests;

/// <summary>Returns the player's progress in each mode, for the tiles of the lobby.</summary>
[Serves(PROTOCOL_TYPE.R_LOBBY_ENTER)]
sealed class LobbyEnter : Request
{
    public override ResultCode Run(Call call)
    {
        // Ordered games and the ranked league have continued since the last request. The player's rank may have changed,
        // or a new season may have begun.
        Matches.Settle(call, Match.GameMode.Season);
        if (RankOf(call) != null) RankedLeague.Advance(call);
        // The club's rating may have changed as well, and there may be a reward for it.
        Achievements.Count(call, MissionType.TeamRatingUp, 0);
        var (db, account) = (call.Db, call.Account);
        var chapters = db.Rows("SELECT chapter, cleared FROM chapter WHERE account = ?1 ORDER BY chapter",
            static r => new LobbyChapter(r.GetInt32(0), r.GetInt32(1)), account);
        var standings = db.Rows("SELECT team, rank, win, lose, draw FROM standing WHERE account = ?1 ORDER BY rank, team",
            static r => new LobbyClub(r.GetInt32(0), r.GetInt32(1), Games(r, 2)), account);
        // Both teams of a series have played the same number of games, so one of them is enough for counting.
        var pairings = db.Rows("""
            SELECT one.seed, one.win + one.lose + one.draw, one.team, one.win, one.lose, one.draw, two.team, two.win, two.lose, two.draw
            FROM season JOIN pairing one USING (account, series) JOIN pairing two USING (account, series, seed)
            WHERE account = ?1 AND one.place = 1 AND two.place = 2 ORDER BY one.seed
            """, static r => new LobbyPairing(r.GetInt32(0), r.GetInt32(1), r.GetInt32(2), Games(r, 3), r.GetInt32(6), Games(r, 7)), account);
        // Every club has a season. Without a club, there is nothing to see in the lobby.
        var season = db.Row("SELECT difficulty, series, team, rounds FROM season WHERE account = ?1",
            r => new LobbySeason(r.GetByte(0), (SeriesType)r.GetInt32(1), r.GetInt32(2), r.GetInt32(3), standings, pairings), account);
        if (season == null) return ResultCode.NotOpen;
        new LobbyProgress(chapters, season, RankOf(call) is { } rank ? rank with { Place = RankedLeague.RankOf(call, account) } : new()).Write(call.Answer);
        return ResultCode.Success;
    }

    /// <summary>Returns null if the player hasn't played this season. The place in the ranking isn't filled in here.</summary>
    static LobbyRank? RankOf(Call call) =>
        call.Db.Row("SELECT win, lose, draw FROM ranked WHERE account = ?1 AND win + lose + draw > 0",
            static r => new LobbyRank(0, r.GetInt32(0), r.GetInt32(1), r.GetInt32(2)), call.Account);

    static GamesPlayed Games(SqliteDataReader row, int column) => new(row.GetByte(column), row.GetByte(column + 1), row.GetByte(column + 2));
}
