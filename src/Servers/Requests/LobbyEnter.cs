using Ballclub.Net;
using Ballclub.Servers.Clubs;
using Microsoft.Data.Sqlite;

namespace Ballclub.Servers.Requests;

/// <summary>How far the player has come in each mode, for the tiles of the lobby.</summary>
[Serves(PROTOCOL_TYPE.R_LOBBY_ENTER)]
sealed class LobbyEnter : Request
{
    public override ResultCode Run(Call call)
    {
        // Ordered games have gone on meanwhile.
        Games.Matches.Settle(call, Match.GameMode.Season);
        var to = call.Answer;
        AccountData.WriteList(call, to, "SELECT chapter, cleared FROM chapter WHERE account = ?1 ORDER BY chapter", r =>
        {
            to.Serialize(r.GetInt32(0));
            to.Serialize(r.GetInt32(1));
        });
        // Every club has a season; who has none yet has nothing to see here.
        if (AccountData.Write(call, "SELECT difficulty, series, team, rounds FROM season WHERE account = ?1", r =>
        {
            to.Serialize(r.GetByte(0));
            for (int i = 1; i < 4; i++) to.Serialize(r.GetInt32(i));
        }) == 0) return ResultCode.NotOpen;
        AccountData.WriteList(call, to, "SELECT team, rank, win, lose, draw FROM standing WHERE account = ?1 ORDER BY rank, team", r =>
        {
            to.Serialize(r.GetInt32(0));
            to.Serialize(r.GetInt32(1));
            WriteResult(to, r, 2);
        });

        // Both teams of a pairing have played the same games, so either tells how many.
        AccountData.WriteList(call, to, """
            SELECT one.seed, one.win + one.lose + one.draw, one.team, one.win, one.lose, one.draw, two.team, two.win, two.lose, two.draw
            FROM season JOIN pairing one USING (account, series) JOIN pairing two USING (account, series, seed)
            WHERE account = ?1 AND one.place = 1 AND two.place = 2 ORDER BY one.seed
            """, r =>
        {
            for (int i = 0; i < 3; i++) to.Serialize(r.GetInt32(i));
            WriteResult(to, r, 3);
            to.Serialize(r.GetInt32(6));
            WriteResult(to, r, 7);
        });

        // Nobody's rank is 0: he hasn't played yet.
        if (AccountData.Write(call, "SELECT place, win, lose, draw FROM ranking WHERE user = ?1", r =>
        {
            for (int i = 0; i < 4; i++) to.Serialize(r.GetInt32(i));
        }) == 0)
            for (int i = 0; i < 4; i++) to.Serialize(0);
        return ResultCode.Success;
    }

    static void WriteResult(BodyWriter to, SqliteDataReader row, int column)
    {
        for (int i = 0; i < 3; i++) to.Serialize(row.GetByte(column + i));
    }
}
