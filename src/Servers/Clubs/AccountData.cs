using Ballclub.Development;
using Ballclub.Match;
using Ballclub.Mission;
using Ballclub.Net;
using Ballclub.Servers.Requests;
using Microsoft.Data.Sqlite;

namespace Ballclub.Servers.Clubs;

/// <summary>
/// Sends the six messages with everything that a player owns. His client counts them, so each is sent exactly once at a sign-in.
/// Cards come before equipment, since the client puts the equipment on them as it arrives.
/// </summary>
static class AccountData
{
    /// <summary>Means "for good" in a field that otherwise has a number of seconds.</summary>
    const int Forever = -1;

    public static void Push(Call call)
    {
        ClubOf(call).Write(call.Push(PROTOCOL_TYPE.E_LOAD_GAMEDATA));
        CardsOf(call).Write(call.Push(PROTOCOL_TYPE.E_LOAD_CARDDATA));
        GoodsOf(call).Write(call.Push(PROTOCOL_TYPE.E_LOAD_ITEMDATA));
        DevelopmentsOf(call).Write(call.Push(PROTOCOL_TYPE.E_LOAD_BUFFDATA));
        call.Push(PROTOCOL_TYPE.E_LOAD_NOTIFY).SerializeLongList(NoticesOf(call), static (to, notice) => notice.Write(to));
        // The offers to this player, and how long they last. New ones are sent in their own message.
        Offers.Write(call, call.Push(PROTOCOL_TYPE.E_LOAD_CRM), [.. Offers.Of(call).Except(call.NewOffers)]);
    }

    static ClubOwned ClubOf(Call call)
    {
        int rating = ClubRating.Of(call);
        var uniforms = Known(call, Tables.Uniforms, "SELECT uniform, until FROM uniform WHERE account = ?1 ORDER BY uniform",
            r => new UniformOwned(r.GetInt32(0), r.IsDBNull(1) ? UniformBought.ForGood : UniformBought.ForAWhile, SecondsLeft(call, r, 1)));
        var badges = Known(call, Tables.Badges, "SELECT badge FROM badge WHERE account = ?1 ORDER BY badge", static r => r.GetInt32(0));
        return call.Db.Row("""
            SELECT name, experience, badge, club, roster, renames, gold, cash, created, rewarded_level, tutorial, privilege, privilege_until
            FROM account WHERE id = ?1
            """, r => new ClubOwned((int)call.Account, r.GetString(0), rating, Goods.Number(r.GetInt64(1)), r.GetInt32(2), r.GetInt32(3), r.GetByte(4), r.GetInt32(5),
                Goods.Number(r.GetInt64(6)), Goods.Number(r.GetInt64(7)), r.GetDouble(8), r.GetByte(9), r.GetInt32(10), Days.SecondsToNext(call),
                uniforms, badges, r.GetByte(11), r.IsDBNull(12) ? 0 : SecondsLeft(call, r, 12)), call.Account)!;
    }

    /// <summary>Cards are sorted with the best ones first, as the client shows them in this order when the player chooses one.</summary>
    static CardsOwned CardsOf(Call call) => new(
        [.. Known(call, Tables.Players, """
            SELECT card, copies, enchant, experience, is_new, obtained, locked, skill1, skill2, skill3, skill4, skill5
            FROM card WHERE account = ?1
            """, static r => new CardOwned(r.GetInt32(0), r.GetInt32(1), r.GetInt32(2), r.GetInt32(3), r.GetByte(4), r.GetDouble(5), r.GetBoolean(6),
                [r.GetByte(7), r.GetByte(8), r.GetByte(9), r.GetByte(10), r.GetByte(11)]))
            .OrderByDescending(static card => ClubRating.CardWorth(card.Card, card.Skills)).ThenBy(static card => card.Card)],
        NodesOf(call),
        Rows(call, "SELECT roster, uniform, buff1, buff2, buff3, buff4 FROM roster WHERE account = ?1 ORDER BY roster",
            static r => new RosterOwned(r.GetByte(0), r.GetInt32(1), [r.GetInt32(2), r.GetInt32(3), r.GetInt32(4), r.GetInt32(5)])),
        Rows(call, "SELECT roster, position, slot, card FROM lineup WHERE account = ?1 ORDER BY roster, slot",
            static r => new LineupPlace(r.GetByte(0), (PlayerPosition)r.GetByte(1), r.GetByte(2), r.GetInt32(3))));

    /// <summary>
    /// Only sends the last node of each path through a card's tree. The client knows that all nodes before it are complete.
    /// </summary>
    static List<NodeOwned> NodesOf(Call call)
    {
        var nodes = Rows(call, "SELECT card, node, points FROM node WHERE account = ?1 ORDER BY card, node",
            static r => new NodeOwned(r.GetInt32(0), r.GetInt32(1), r.GetByte(2)));
        var passed = nodes.SelectMany(static n => Tables.NodeOf(n.Card, n.Node)?.prevNodes.lstPrevNode ?? [],
            static (n, before) => (n.Card, before.prevNodeNo)).ToHashSet();
        nodes.RemoveAll(n => passed.Contains((n.Card, n.Node)) || Tables.NodeOf(n.Card, n.Node) == null);
        return nodes;
    }

    static GoodsOwned GoodsOf(Call call) => new(
        Known(call, Tables.Items, "SELECT item, count FROM item WHERE account = ?1 ORDER BY item", static r => new ItemUnit(r.GetInt32(0), Goods.Number(r.GetInt64(1)))),
        Rows(call, "SELECT id, stuff, wearer, bonuses FROM stuff WHERE account = ?1 ORDER BY id",
            static r => new StuffOwned(r.GetInt32(0), r.GetInt32(1), r.GetInt32(2), [.. ((byte[])r[3]).Chunk(2).Select(static pair => new StatBonus(pair[0], pair[1]))]))
            .FindAll(static piece => Tables.Stuff.Find(piece.Stuff) != null));

    static DevelopmentsOwned DevelopmentsOf(Call call)
    {
        return new(Numbers(call, "SELECT deck FROM deck WHERE account = ?1 ORDER BY deck"),
            Known(call, Tables.Upgrades, "SELECT upgrade, ready FROM upgrade WHERE account = ?1 ORDER BY upgrade", Of),
            Known(call, Tables.Buffs, "SELECT buff, ready FROM buff WHERE account = ?1 ORDER BY buff", Of));

        Standing Of(SqliteDataReader r) => r.IsDBNull(1) ? new(r.GetInt32(0), Standing.Complete, 0) : new(r.GetInt32(0), Standing.Developing, SecondsLeft(call, r, 1));
    }

    static List<NoticeMark> NoticesOf(Call call)
    {
        var notices = Rows(call, "SELECT type, key, until FROM notice WHERE account = ?1 ORDER BY type, key",
            r => new NoticeMark((NType)r.GetByte(0), r.GetInt32(1), r.IsDBNull(2) ? 0 : SecondsLeft(call, r, 2)));
        notices.AddRange(Counts(call).FindAll(static notice => notice.Key > 0));
        call.SkipNews();
        return notices;
    }

    /// <summary>
    /// Sends the counts and the offers again, with their remaining times. Those in the earlier messages may be out of
    /// date when the client reads them.
    /// </summary>
    public static void Recount(Call call)
    {
        foreach (var (type, count, seconds) in Counts(call)) call.NotifyCount(type, count, seconds);
        Offers.Recount(call);
    }

    /// <summary>The notices that consist of a number. They are calculated each time, not stored.</summary>
    static List<NoticeMark> Counts(Call call)
    {
        var counts = new List<NoticeMark>
        {
            new(NType.nMAIL, Post.Waiting(call)),
            new(NType.nMISSION_DAILY, Missions.Waiting(call, (int)MissionTab.Daily), Missions.SecondsToNext(call, (int)MissionTab.Daily)),
            new(NType.nMISSION_WEEKLY, Missions.Waiting(call, (int)MissionTab.Weekly), Missions.SecondsToNext(call, (int)MissionTab.Weekly)),
            new(NType.nACHIEVEMENT, Achievements.Waiting(call)),
            new(NType.nVIP_REWARD, 1, Vip.SecondsToReward(call)),
        };
        foreach (Developments kind in (ReadOnlySpan<Developments>)[Developments.Buffs, Developments.Upgrades])
        {
            var (type, count, left) = kind.Waiting(call);
            counts.Add(new(type, count, left));
        }
        return counts;
    }

    /// <summary>Returns <see cref="Forever"/> if the column has no end.</summary>
    public static int SecondsLeft(Call call, SqliteDataReader row, int column) => row.IsDBNull(column) ? Forever : call.Now.SecondsTo(row.GetDouble(column));

    static List<T> Rows<T>(Call call, string sql, Func<SqliteDataReader, T> read) => call.Db.Rows(sql, read, call.Account);

    /// <summary>Leaves out everything that is no longer in the tables. The first column must be the number of its row there.</summary>
    static List<T> Known<T, TRow>(Call call, Rows<int, TRow> table, string sql, Func<SqliteDataReader, T> read) where TRow : class, IRow, new() =>
        [.. Rows(call, sql, r => (IsKnown: table.Find(r.GetInt32(0)) != null, Owned: read(r))).Where(static row => row.IsKnown).Select(static row => row.Owned)];

    static List<int> Numbers(Call call, string sql) => Rows(call, sql, static r => r.GetInt32(0));
}
