using Ballclub.Net;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;
using Ballclub.Servers.Publisher;
using Ballclub.Servers.Store;
using Ballclub.Servers.Wire;

namespace Ballclub.Servers.Requests;

/// <summary>
/// What a <see cref="Request"/> works with: the account, the time, its answer, and messages to go with it. A server that
/// does something by itself has one too, without an answer.
/// </summary>
public sealed class Call
{
    readonly List<(SERVER_TYPE Server, ushort Id, BodyWriter Body)> pushes = [];

    readonly RequestServer server;

    internal Call(RequestServer server, Peer? peer, long account, IPublisher publisher, Moment now) =>
        (this.server, Peer, Account, Publisher, Now) = (server, peer, account, publisher, now);

    /// <summary>The player's connection to this server; null while he has none.</summary>
    internal Peer? Peer { get; }

    /// <summary>The matches that run.</summary>
    internal MatchKeeper Matches => server.Matches;

    /// <summary>Where a client of this player finds a server: on the way that it has taken here, at that server's own port.</summary>
    internal (string Host, ushort Port) AddressOf(SERVER_TYPE type)
    {
        var there = server.Type == type ? server : server.Other;
        return ($"{Peer!.LocalAddress}", (ushort)there.Address.Port);
    }

    /// <summary>All that goes out with this, in its order.</summary>
    internal IEnumerable<(SERVER_TYPE Server, ushort Id, byte[] Body)> Messages => messages ??= [.. pushes.Select(static push => (push.Server, push.Id, push.Body.Written.ToArray()))];
    List<(SERVER_TYPE, ushort, byte[])>? messages;

    /// <summary>Knows who is signed in and what has been paid for.</summary>
    public IPublisher Publisher { get; }

    /// <summary>The account may use developers' commands.</summary>
    internal bool IsDeveloper => server.ForDevelopers || Db.Value<long>("SELECT developer FROM account WHERE id = ?1", Account) != 0;

    /// <summary>Inside the transaction of this request.</summary>
    public Database Db => server.Store.Db;

    public Moment Now { get; }

    /// <summary>The league's day for this player.</summary>
    internal int Today => today ??= Visits.Today(this);
    int? today;

    public Luck Luck => server.Luck;

    /// <summary>Who asks; 0 for a stranger.</summary>
    public long Account { get; private set; }

    /// <summary>What follows the result byte.</summary>
    public BodyWriter Answer { get; } = new(new WireBuffer(256));

    /// <summary>The result byte of an answer that went well. A few messages have more than one that means so.</summary>
    public byte Code { get; set; }

    /// <summary>
    /// Begins a message that follows the answer, in the order of these calls. It goes out on the connection that its number
    /// belongs to, whichever the request came from. Without one to the match server, its messages are lost.
    /// </summary>
    public BodyWriter Push(PROTOCOL_TYPE id) => Push(SERVER_TYPE.GSERVER, (ushort)id);
    public BodyWriter Push(PROTOCOL_TYPE_AX id) => Push(SERVER_TYPE.ASERVER, (ushort)id);

    BodyWriter Push(SERVER_TYPE to, ushort id)
    {
        var body = new BodyWriter(new WireBuffer(256));
        pushes.Add((to, id, body));
        return body;
    }

    /// <summary>Does something without a word at the match server.</summary>
    internal void Silently(Action act)
    {
        int said = pushes.Count;
        act();
        for (int i = pushes.Count - 1; i >= said; i--)
            if (pushes[i].Server == SERVER_TYPE.ASERVER) pushes.RemoveAt(i);
    }

    /// <summary>The answer goes before all that it brings.</summary>
    internal void PutFirst(ushort id, byte[] answer)
    {
        var body = new BodyWriter(new WireBuffer(answer.Length + 1));
        body._Body.Append(answer);
        pushes.Insert(0, (server.Type, id, body));
    }

    /// <summary>
    /// The player has something new: his client marks it until he has looked at it.
    /// </summary>
    public void Notify(NType type, int key)
    {
        if (Db.Run("INSERT OR IGNORE INTO notice VALUES (?1, ?2, ?3, NULL)", Account, (int)type, key) == 1) news.Add(new(type, key));
    }

    /// <summary>So many of a kind wait for the player now, such as mail. Nothing keeps such a number: it is counted when it is needed.</summary>
    /// <param name="seconds">How long they wait; 0 for good.</param>
    public void NotifyCount(NType type, int count, int seconds = 0)
    {
        news.RemoveAll(some => some.Type == type);
        news.Add(new(type, count, seconds));
    }

    /// <summary>What was new is gone. Without a mark nothing is told.</summary>
    public void Forget(NType type, int key)
    {
        if (Db.Run("DELETE FROM notice WHERE account = ?1 AND type = ?2 AND key = ?3", Account, (int)type, key) == 0) return;
        news.Remove(new(type, key));
        Tell(PROTOCOL_TYPE.E_NOTIFY_REMOVE, [new(type, key)]);
    }

    /// <summary>Notices of a kind follow from what waits for the player: each is told when it comes and when it goes.</summary>
    public void Mark(NType type, int key, bool waits)
    {
        if (waits) Notify(type, key);
        else Forget(type, key);
    }

    /// <summary>Everything of a kind is gone.</summary>
    public void Forget(NType type)
    {
        var keys = Db.Rows("SELECT key FROM notice WHERE account = ?1 AND type = ?2", static r => r.GetInt32(0), Account, (int)type);
        foreach (int key in keys) Forget(type, key);
    }

    /// <summary>The match server has such messages, too. But what a match has brought must also reach whoever has left it.</summary>
    void Tell(PROTOCOL_TYPE id, NoticeMark[] notices) => Push(id).SerializeList(notices, static (to, notice) => notice.Write(to));

    readonly List<NoticeMark> news = [];

    readonly List<MissionProgress> progress = [];

    /// <summary>A mission has come further, which the client shows for a moment: one for each, however many games have counted for it.</summary>
    public void Progress(int mission, int before, int now)
    {
        int known = progress.FindIndex(one => one.Mission == mission);
        if (known < 0) progress.Add(new(mission, now, before));
        else progress[known] = progress[known] with { Now = now };
    }

    readonly List<AchievementProgress> achieved = [];

    /// <summary>A step of a long-term goal is reached; its reward waits.</summary>
    public void Achieve(AchievementProgress step) => achieved.Add(step);

    /// <summary>What is offered to the player from now on. His client shows each once.</summary>
    internal List<OfferData> NewOffers { get; } = [];

    /// <summary>Another message tells all that is new anyway.</summary>
    internal void SkipNews()
    {
        news.Clear();
        progress.Clear();
        achieved.Clear();
    }

    /// <summary>What this request has brought goes out in one message, after all others.</summary>
    internal void PushNews()
    {
        foreach (var some in progress.Chunk(byte.MaxValue))
            Push(PROTOCOL_TYPE.E_MISSION_REFRESH).SerializeList(some, static (to, mission) => mission.Write(to));
        if (achieved.Count > 0) Push(PROTOCOL_TYPE.E_ACHIEVEMENT_COMPLETE).SerializeList(achieved, static (to, step) => step.Write(to));
        if (NewOffers.Count > 0) Offers.Write(this, Push(PROTOCOL_TYPE.E_SHOPPRODUCT_CRM_UPDATE), NewOffers);
        foreach (var some in news.Chunk(byte.MaxValue))
            Tell(PROTOCOL_TYPE.E_NOTIFY_UPDATE, some);
    }

    /// <summary>
    /// The oldest thing that this player has paid for and never got, or null. It counts as handed out when this request
    /// goes well; the publisher's ledger is asked, not the client.
    /// </summary>
    /// <param name="isWanted">What it turns down stays for a later request.</param>
    public Purchase? TakePurchase(Predicate<Purchase>? isWanted = null)
    {
        string member = Db.Value<string>("SELECT member FROM account WHERE id = ?1", Account)!;
        var had = Db.Rows("SELECT purchase FROM delivery WHERE account = ?1", static r => r.GetString(0), Account).ToHashSet();
        foreach (var purchase in Publisher.Purchases(member))
        {
            if (had.Contains(purchase.Id) || isWanted?.Invoke(purchase) == false) continue;
            if (Db.Run("INSERT OR IGNORE INTO delivery VALUES (?1, ?2)", purchase.Id, Account) == 1) return purchase;
        }
        return null;
    }

    /// <summary>
    /// The connection belongs to this account from now on. The answer is the second half of the ticket that lets the
    /// client come back after a broken line; the account's number is the first.
    /// </summary>
    internal int SignIn(long account)
    {
        Account = account;
        int token = MessageServer.NewToken();
        server.BeginSession(Peer!, account, token);
        return token;
    }

    int kept;

    /// <summary>What was pushed up to here is told even if the request is refused now.</summary>
    internal void Keep()
    {
        PushNews();
        SkipNews();
        NewOffers.Clear();
        kept = pushes.Count;
    }

    /// <summary>Takes back what the request did, the sign-in too.</summary>
    internal void Refuse()
    {
        Account = Peer?.Account ?? Account;
        pushes.RemoveRange(kept, pushes.Count - kept);
        NewOffers.Clear();
        SkipNews();
    }
}
