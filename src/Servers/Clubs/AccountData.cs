using Ballclub.Mission;
using Ballclub.Net;
using Ballclub.Servers.Requests;
using Microsoft.Data.Sqlite;

namespace Ballclub.Servers.Clubs;

/// <summary>
/// The six messages that bring a player all that he has. His client counts them, so each goes out once for a sign-in; and
/// cards go before equipment, which is put on them as it arrives.
/// </summary>
static class AccountData
{
    /// <summary>For good, in a field that counts seconds.</summary>
    const int Forever = -1;

    const byte ForAWhile = 1, ForGood = 2, Developing = 0, Complete = 1;

    public static void Push(Call call)
    {
        PushAccount(call);
        PushCards(call);
        PushItems(call);
        PushBuffs(call);
        PushNotices(call);
        PushOffers(call);
    }

    static void PushAccount(Call call)
    {
        var to = call.Push(PROTOCOL_TYPE.E_LOAD_GAMEDATA);
        Write(call, """
            SELECT name, experience, badge, club, roster, renames, gold, cash, created, rewarded_level, tutorial
            FROM account WHERE id = ?1
            """, r =>
        {
            to.Serialize((int)call.Account);
            to.Serialize(r.GetString(0));
            to.Serialize(ClubRating.Of(call));
            to.Serialize(Goods.Number(r.GetInt64(1)));
            to.Serialize(r.GetInt32(2));
            to.Serialize(r.GetInt32(3));
            to.Serialize(r.GetByte(4));
            to.Serialize(r.GetInt32(5));
            to.Serialize(Goods.Number(r.GetInt64(6)));
            to.Serialize(Goods.Number(r.GetInt64(7)));
            to.Serialize(r.GetDouble(8));
            to.Serialize(r.GetByte(9));
            to.Serialize(r.GetInt32(10));
        });
        to.Serialize(Days.SecondsToNext(call.Now));
        WriteList(call, to, "SELECT uniform, until FROM uniform WHERE account = ?1 ORDER BY uniform", r =>
        {
            to.Serialize(r.GetInt32(0));
            to.Serialize(r.IsDBNull(1) ? ForGood : ForAWhile);
            to.Serialize(SecondsLeft(call, r, 1));
        });
        WriteList(call, to, "SELECT badge FROM badge WHERE account = ?1 ORDER BY badge", r => to.Serialize(r.GetInt32(0)));
        Write(call, "SELECT privilege, privilege_until FROM account WHERE id = ?1", r =>
        {
            to.Serialize(r.GetByte(0));
            to.Serialize(r.IsDBNull(1) ? 0 : SecondsLeft(call, r, 1));
        });
    }

    static void PushCards(Call call)
    {
        var to = call.Push(PROTOCOL_TYPE.E_LOAD_CARDDATA);
        // Where the player chooses among his cards he finds them in this order, so the best ones come first.
        var cards = call.Db.Rows("""
            SELECT card, copies, enchant, experience, is_new, obtained, locked, skill1, skill2, skill3, skill4, skill5 FROM card WHERE account = ?1
            """, static r => (Card: r.GetInt32(0), Copies: r.GetInt32(1), Enchant: r.GetInt32(2), Experience: r.GetInt32(3), IsNew: r.GetByte(4), Obtained: r.GetDouble(5), Locked: r.GetByte(6),
                Skills: new[] { r.GetByte(7), r.GetByte(8), r.GetByte(9), r.GetByte(10), r.GetByte(11) }), call.Account);
        to.Serialize(checked((byte)cards.Count));
        foreach (var card in cards.OrderByDescending(static card => ClubRating.CardWorth(card.Card, card.Skills)).ThenBy(static card => card.Card))
        {
            foreach (int number in (ReadOnlySpan<int>)[card.Card, card.Copies, card.Enchant, card.Experience, 0]) to.Serialize(number);
            to.Serialize(card.IsNew);
            to.Serialize(card.Obtained);
            to.Serialize(card.Locked);
            foreach (byte level in card.Skills) to.Serialize(level);
        }
        PushNodes(call, to);
        WriteList(call, to, "SELECT roster, uniform, buff1, buff2, buff3, buff4 FROM roster WHERE account = ?1 ORDER BY roster", r =>
        {
            to.Serialize(r.GetByte(0));
            for (int i = 1; i < 6; i++) to.Serialize(r.GetInt32(i));
        });
        WriteList(call, to, "SELECT roster, position, slot, card FROM lineup WHERE account = ?1 ORDER BY roster, slot", r =>
        {
            for (int i = 0; i < 3; i++) to.Serialize(r.GetByte(i));
            to.Serialize(r.GetInt32(3));
        });
    }

    /// <summary>
    /// Only the last node of each way through a card's tree: those before it are complete, as the client knows. A grown
    /// account still has more of them than one byte can count.
    /// </summary>
    static void PushNodes(Call call, BodyWriter to)
    {
        var nodes = call.Db.Rows("SELECT card, node, points FROM node WHERE account = ?1 ORDER BY card, node",
            static r => (Card: r.GetInt32(0), Node: r.GetInt32(1), Points: r.GetByte(2)), call.Account);
        var passed = nodes.SelectMany(static n => Tables.Nodes[(Tables.Players[n.Card].tendencyID, n.Node)].prevNodes.lstPrevNode, static (n, before) => (n.Card, before.prevNodeNo)).ToHashSet();
        nodes.RemoveAll(n => passed.Contains((n.Card, n.Node)));
        to.Serialize(checked((ushort)nodes.Count));
        foreach (var (card, node, points) in nodes)
        {
            to.Serialize(card);
            to.Serialize(node);
            to.Serialize(points);
        }
    }

    static void PushItems(Call call)
    {
        var to = call.Push(PROTOCOL_TYPE.E_LOAD_ITEMDATA);
        WriteList(call, to, "SELECT item, count FROM item WHERE account = ?1 ORDER BY item", r =>
        {
            to.Serialize(r.GetInt32(0));
            to.Serialize(Goods.Number(r.GetInt64(1)));
        });
        WriteList(call, to, "SELECT id, stuff, wearer, bonuses FROM stuff WHERE account = ?1 ORDER BY id", r =>
        {
            for (int i = 0; i < 3; i++) to.Serialize(r.GetInt32(i));
            var bonuses = (byte[])r[3];
            to.Serialize((byte)(bonuses.Length / 2));
            to._Body.Append(bonuses);
        });
    }

    static void PushBuffs(Call call)
    {
        var to = call.Push(PROTOCOL_TYPE.E_LOAD_BUFFDATA);
        WriteList(call, to, "SELECT deck FROM deck WHERE account = ?1 ORDER BY deck", r => to.Serialize(r.GetInt32(0)));
        WriteList(call, to, "SELECT upgrade, ready FROM upgrade WHERE account = ?1 ORDER BY upgrade", Development);
        WriteList(call, to, "SELECT buff, ready FROM buff WHERE account = ?1 ORDER BY buff", Development);

        void Development(SqliteDataReader r)
        {
            to.Serialize(r.GetInt32(0));
            to.Serialize(r.IsDBNull(1) ? Complete : Developing);
            to.Serialize(r.IsDBNull(1) ? 0 : SecondsLeft(call, r, 1));
        }
    }

    static void PushNotices(Call call)
    {
        var to = call.Push(PROTOCOL_TYPE.E_LOAD_NOTIFY);
        var notices = call.Db.Rows("SELECT type, key, until FROM notice WHERE account = ?1 ORDER BY type, key",
            r => (Type: r.GetByte(0), Key: r.GetInt32(1), Left: r.IsDBNull(2) ? 0 : SecondsLeft(call, r, 2)), call.Account);
        Add(NType.nMAIL, Post.Waiting(call), 0);
        Add(NType.nMISSION_DAILY, Missions.Waiting(call, (int)MissionTab.Daily), Missions.SecondsToNext(call, (int)MissionTab.Daily));
        Add(NType.nMISSION_WEEKLY, Missions.Waiting(call, (int)MissionTab.Weekly), Missions.SecondsToNext(call, (int)MissionTab.Weekly));
        Add(NType.nACHIVEMENT, Achievements.Waiting(call), 0);
        Add(NType.nVIP_REWARD, 1, Vip.SecondsToReward(call));
        foreach (Developments kind in (ReadOnlySpan<Developments>)[Developments.Buffs, Developments.Upgrades])
        {
            var (type, count, left) = kind.Waiting(call);
            Add(type, count, left);
        }
        call.SkipNews();
        to.Serialize((ushort)notices.Count);
        foreach (var (type, key, left) in notices)
        {
            to.Serialize(type);
            to.Serialize(key);
            to.Serialize(left);
        }

        void Add(NType type, int count, int left)
        {
            if (count > 0) notices.Add(((byte)type, count, left));
        }
    }

    /// <summary>What is offered to this player and how long it stands. The newest ones have a message of their own.</summary>
    static void PushOffers(Call call) => Offers.Write(call, call.Push(PROTOCOL_TYPE.E_LOAD_CRM), [.. Offers.Of(call).Except(call.NewOffers)]);

    // --- Rows into fields

    /// <summary>What is for good has no end.</summary>
    public static int SecondsLeft(Call call, SqliteDataReader row, int column) => row.IsDBNull(column) ? Forever : call.Now.SecondsTo(row.GetDouble(column));

    public static int Write(Call call, string sql, Action<SqliteDataReader> write) => call.Db.Rows(sql, r =>
    {
        write(r);
        return true;
    }, call.Account).Count;

    /// <summary>A list after its length, which one byte tells: nobody may own more of a kind.</summary>
    public static void WriteList(Call call, BodyWriter to, string sql, Action<SqliteDataReader> write)
    {
        int at = to._Body.Length;
        to.Serialize((byte)0);
        byte count = checked((byte)Write(call, sql, write));
        to._Body.Written[at] = count;
    }
}
