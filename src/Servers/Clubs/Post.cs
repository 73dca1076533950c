using Ballclub.Items;
using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>Mail to players. They get the contents when they receive the mail, and only once.</summary>
static class Post
{
    /// <summary>Kinds of mail, with their numbers in the table.</summary>
    public const int Purchase = 2, Welcome = 11;

    /// <summary>
    /// Sends a mail to the player who made the request. The table says how long it is kept. If <paramref name="words"/> isn't
    /// empty, it replaces the table's text for this kind.
    /// </summary>
    public static void Send(Call call, int kind, string words, params ReadOnlySpan<ItemGain> contents)
    {
        var about = Tables.Mails[kind];
        call.Db.Run("INSERT INTO mail (account, kind, sent, until, words) VALUES (?1, ?2, ?3, ?4, ?5)", call.Account, kind, call.Now.Date.ToOADate(),
            about.isUnlimited ? null : call.Now.Date.AddSeconds(about.storageSeconds).ToOADate(), words);
        long mail = call.Db.Value<long>("SELECT last_insert_rowid()");
        foreach (var (type, id, count) in contents) call.Db.Run("INSERT INTO enclosure VALUES (?1, ?2, ?3, ?4)", mail, (byte)type, id, count);
        Mark(call);
    }

    /// <summary>Mails that the player hasn't received yet.</summary>
    public static int Waiting(Call call) =>
        (int)call.Db.Value<long>("SELECT count(*) FROM mail WHERE account = ?1 AND received = 0 AND (until IS NULL OR until > ?2)", call.Account, call.Now.Date.ToOADate());

    /// <summary>Updates the number on the mailbox, which is that of the mails he can still receive.</summary>
    public static void Mark(Call call) => call.NotifyCount(NType.nMAIL, Waiting(call));

    /// <summary>Updates the mark if mails have expired since a date.</summary>
    public static void End(Call call, double since)
    {
        long ended = call.Db.Value<long>("SELECT count(*) FROM mail WHERE account = ?1 AND received = 0 AND until > ?3 AND until <= ?2",
            call.Account, call.Now.Date.ToOADate(), since);
        if (ended > 0) Mark(call);
    }

    public static List<ItemGain> Contents(Call call, long mail) =>
        call.Db.Rows("SELECT type, content, count FROM enclosure WHERE mail = ?1 ORDER BY type, content",
            static r => new ItemGain((UseItemResult.Type)r.GetByte(0), r.GetInt32(1), r.GetInt32(2)), mail);

    /// <summary>
    /// Gives the player the contents of a mail. If that isn't possible, the mail stays as it is, and the result says why: it was
    /// received before, it has expired, or there is no room for a new card.
    /// </summary>
    public static ResultCode Receive(Call call, long mail, List<ItemGain> received)
    {
        var contents = Contents(call, mail);
        int newCards = contents.Count(some => some.Kind == UseItemResult.Type.Player && !Has(some.Id));
        if (newCards > 0 && newCards > Goods.FreeCards(call)) return ResultCode.Full;
        if (!Close(call, mail))
        {
            bool isOver = call.Db.Value<long>("SELECT count(*) FROM mail WHERE id = ?2 AND account = ?1 AND received = 0", call.Account, mail) > 0;
            return isOver ? ResultCode.TooLate : ResultCode.AlreadyDone;
        }
        foreach (var (type, id, count) in contents)
            if (type == UseItemResult.Type.Player) Goods.GiveCard(call, id, count);
            else Goods.Give(call, id, count);
        received.AddRange(contents);
        return ResultCode.Success;

        bool Has(int card) => call.Db.Value<long>("SELECT count(*) FROM card WHERE account = ?1 AND card = ?2", call.Account, card) > 0;
    }

    /// <summary>Marks a mail as received. Returns false if it already was, has expired, or doesn't belong to this player.</summary>
    public static bool Close(Call call, long mail)
    {
        int closed = call.Db.Run("UPDATE mail SET received = 1 WHERE id = ?3 AND account = ?1 AND received = 0 AND (until IS NULL OR until > ?2)",
            call.Account, call.Now.Date.ToOADate(), mail);
        if (closed == 0) return false;
        Mark(call);
        return true;
    }
}
