using Ballclub.Net;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;
using Ballclub.Servers.Publisher;
using Ballclub.Servers.Store;
using Ballclub.Servers.Wire;

namespace Ballclub.Servers.Requests;

/// <summary>
/// Everything that a <see cref="Request"/> uses: the account, the time, its answer, and further messages. When a server does
/// something by itself, it also has a call, but without an answer.
/// </summary>
public sealed class Call
{
    readonly List<(SERVER_TYPE Server, ushort Id, BodyWriter Body)> pushes = [];

    readonly RequestServer server;

    internal Call(RequestServer server, Peer? peer, long account, IPublisher publisher, Moment now) =>
        (this.server, Peer, Account, Publisher, Now) = (server, peer, account, publisher, now);

    /// <summary>The player's connection to this server; null if he isn't connected.</summary>
    internal Peer? Peer { get; }

    /// <summary>The running matches.</summary>
    internal MatchKeeper Matches => server.Matches;

    /// <summary>
    /// Returns the address at which this client can reach a server. The host is the one to which it is already connected.
    /// </summary>
    internal (string Host, ushort Port) AddressOf(SERVER_TYPE type)
    {
        var there = server.Type == type ? server : server.Other;
        return ($"{Peer!.LocalAddress}", (ushort)there.Address.Port);
    }

    /// <summary>All messages that this call sends, in their order.</summary>
    internal IEnumerable<(SERVER_TYPE Server, ushort Id, byte[] Body)> Messages => messages ??= [.. pushes.Select(static push => (push.Server, push.Id, push.Body.Written.ToArray()))];
    List<(SERVER_TYPE, ushort, byte[])>? messages;

    /// <summary>Knows who is signed in, and what has been paid for.</summary>
    public IPublisher Publisher { get; }

    /// <summary>True if the account can use the commands for developers.</summary>
    internal bool IsDeveloper => server.ForDevelopers || Db.Value<long>("SELECT developer FROM account WHERE id = ?1", Account) != 0;

    /// <summary>The database, inside this request's transaction.</summary>
    public Database Db => server.Store.Db;

    public Moment Now { get; }

    /// <summary>The current day of the league for this player.</summary>
    internal int Today => today ??= Visits.Today(this);
    int? today;

    public Luck Luck => server.Luck;

    /// <summary>The account that sends the request; 0 before it is signed in.</summary>
    public long Account { get; private set; }

    /// <summary>The answer, after its result byte.</summary>
    public BodyWriter Answer { get; } = new(new WireBuffer(256));

    /// <summary>The result byte for a successful request. A few messages have several values that mean success.</summary>
    public byte Code { get; set; }

    /// <summary>
    /// Begins a message that is sent after the answer; several messages keep their order. The type of <paramref name="id"/>
    /// decides which server's connection is used, whichever the request came from. If the player isn't connected to the match
    /// server, messages for that connection are dropped.
    /// </summary>
    public BodyWriter Push(PROTOCOL_TYPE id) => Push(SERVER_TYPE.GSERVER, (ushort)id);
    public BodyWriter Push(PROTOCOL_TYPE_AX id) => Push(SERVER_TYPE.ASERVER, (ushort)id);

    BodyWriter Push(SERVER_TYPE to, ushort id)
    {
        var body = new BodyWriter(new WireBuffer(256));
        pushes.Add((to, id, body));
        return body;
    }

    /// <summary>Does something without sending messages on the connection to the match server.</summary>
    internal void Silently(Action act)
    {
        int said = pushes.Count;
        act();
        for (int i = pushes.Count - 1; i >= said; i--)
            if (pushes[i].Server == SERVER_TYPE.ASERVER) pushes.RemoveAt(i);
    }

    /// <summary>Puts the answer before all other messages.</summary>
    internal void PutFirst(ushort id, byte[] answer)
    {
        var body = new BodyWriter(new WireBuffer(answer.Length + 1));
        body._Body.Append(answer);
        pushes.Insert(0, (server.Type, id, body));
    }

    /// <summary>Tells the player about something new. The client marks it until he has looked at it.</summary>
    public void Notify(NType type, int key)
    {
        if (Db.Run("INSERT OR IGNORE INTO notice VALUES (?1, ?2, ?3, NULL)", Account, (int)type, key) == 1) news.Add(new(type, key));
    }

    /// <summary>
    /// Tells the player how many things of a kind are waiting for him, such as mails. These numbers aren't stored but counted each time.
    /// </summary>
    /// <param name="seconds">How long they wait; 0 if they don't expire.</param>
    public void NotifyCount(NType type, int count, int seconds = 0)
    {
        news.RemoveAll(some => some.Type == type);
        news.Add(new(type, count, seconds));
    }

    /// <summary>Removes a notice. If there was none, nothing is sent.</summary>
    public void Forget(NType type, int key)
    {
        if (Db.Run("DELETE FROM notice WHERE account = ?1 AND type = ?2 AND key = ?3", Account, (int)type, key) == 0) return;
        news.Remove(new(type, key));
        Tell(PROTOCOL_TYPE.E_NOTIFY_REMOVE, [new(type, key)]);
    }

    /// <summary>Adds or removes a notice, depending on whether something is waiting for the player.</summary>
    public void Mark(NType type, int key, bool waits)
    {
        if (waits) Notify(type, key);
        else Forget(type, key);
    }

    /// <summary>Removes all notices of a kind.</summary>
    public void Forget(NType type)
    {
        var keys = Db.Rows("SELECT key FROM notice WHERE account = ?1 AND type = ?2", static r => r.GetInt32(0), Account, (int)type);
        foreach (int key in keys) Forget(type, key);
    }

    /// <summary>
    /// The match server has these messages too. But a player who has left a match must also get the notices about it,
    /// so the game server sends them.
    /// </summary>
    void Tell(PROTOCOL_TYPE id, NoticeMark[] notices) => Push(id).SerializeList(notices, static (to, notice) => notice.Write(to));

    readonly List<NoticeMark> news = [];

    readonly List<MissionProgress> progress = [];

    /// <summary>
    /// Reports the progress of a mission, which the client shows for a moment. Each mission is reported only once, even if
    /// several games have counted for it.
    /// </summary>
    public void Progress(int mission, int before, int now)
    {
        int known = progress.FindIndex(one => one.Mission == mission);
        if (known < 0) progress.Add(new(mission, now, before));
        else progress[known] = progress[known] with { Now = now };
    }

    readonly List<AchievementProgress> achieved = [];

    /// <summary>Reports that a step of a long-term goal has been reached, and that its reward is waiting.</summary>
    public void Achieve(AchievementProgress step) => achieved.Add(step);

    /// <summary>New offers to the player. His client shows each of them once.</summary>
    internal List<OfferData> NewOffers { get; } = [];

    /// <summary>Drops all notices, if another message contains everything new anyway.</summary>
    internal void SkipNews()
    {
        news.Clear();
        progress.Clear();
        achieved.Clear();
    }

    /// <summary>Sends all notices of this request, after its other messages.</summary>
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
    /// Returns the oldest product that this player has paid for but not received, or null. If the request succeeds, the product
    /// counts as delivered. This uses the publisher's data, not the client's.
    /// </summary>
    /// <param name="isWanted">Products that this rejects are left for a later request.</param>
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
    /// Assigns the connection to an account. The client needs the returned number and the number of the account to
    /// reconnect after a lost connection.
    /// </summary>
    internal int SignIn(long account)
    {
        Account = account;
        int token = MessageServer.NewToken();
        server.BeginSession(Peer!, account, token);
        return token;
    }

    int kept;

    /// <summary>Makes sure that everything pushed so far is sent, even if the request is refused later.</summary>
    internal void Keep()
    {
        PushNews();
        SkipNews();
        NewOffers.Clear();
        kept = pushes.Count;
    }

    /// <summary>Undoes the effects of the request, including a sign-in.</summary>
    internal void Refuse()
    {
        Account = Peer?.Account ?? Account;
        pushes.RemoveRange(kept, pushes.Count - kept);
        NewOffers.Clear();
        SkipNews();
    }
}
