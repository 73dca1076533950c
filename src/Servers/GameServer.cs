using System.Net;
using Ballclub.Net;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;
using Ballclub.Servers.Publisher;
using Ballclub.Servers.Requests;
using Ballclub.Servers.Store;
using Ballclub.Servers.Wire;

namespace Ballclub.Servers;

/// <summary>
/// Stores the accounts, and handles everything that players do outside matches. An answer is stored in the same transaction as the
/// change that it reports. So after a lost connection or a killed server, no request is carried out twice, and each one gets its answer.
/// </summary>
public sealed class GameServer(IPEndPoint address, GameStore store, IPublisher publisher, RequestBook book, MatchKeeper matches)
    : RequestServer(SERVER_TYPE.GSERVER, address, store, publisher, book, matches)
{
    /// <summary>
    /// Seconds after which a message has surely arrived. Clients don't confirm messages. But a client reads everything before it
    /// writes, so if it is heard from this long after a message, it has read it. If the connection were broken, the client would
    /// have given up after 25 s, or later if its machine was asleep.
    /// </summary>
    const double SurelyArrived = 90;

    /// <summary>The reason that is sent to a client before it is disconnected.</summary>
    const byte LoggedInElsewhere = 0;

    internal override void BeginSession(Peer peer, long account, int loginToken) => Store.BeginSession(account, peer.GameToken, loginToken, peer.Sent);

    private protected override void Keep(Peer? peer, long account, List<(ushort Id, byte[] Body)> messages, Moment now)
    {
        // The client may be about to reconnect. Then it gets this message with all others that it has missed.
        if ((peer?.Sent ?? Store.FindSession(account)?.Sent) is not { } number) return;
        foreach (var (id, body) in messages) Store.Keep(account, new GameStore.Kept(++number, id, body));
        if (peer == null) return;
        if (peer.Heard < peer.NotedAt + SurelyArrived) return;
        if (peer.NotedAt > 0) Store.Settle(account, peer.Noted);
        (peer.NotedAt, peer.Noted) = (now.Seconds, number);
    }

    private protected override void Enter(Peer peer, long account, Moment now)
    {
        Dismiss(account, peer, now, [LoggedInElsewhere]);
        base.Enter(peer, account, now);
        peer.MailSeen = now.Date.ToOADate();
        // By entering here, the player has left the match that he was in.
        (Other as MatchServer)?.SendAway(account, now);
    }

    private protected override void Speak(Moment now)
    {
        const double Second = 1 / 86400.0;
        double date = now.Date.ToOADate();
        foreach (var peer in Peers)
        {
            double since = peer.MailSeen;
            if (peer.Account == 0 || Math.Abs(date - since) < Second) continue;
            peer.MailSeen = date;
            Speak(peer.Account, now, call => Post.End(call, since));
        }
    }

    private protected override void Reconnect(Peer peer, PacketRead message, Moment now)
    {
        int gameToken = message.ReadInt32(), account = message.ReadInt32(), loginToken = message.ReadInt32();
        message.ReadDouble();
        if (Store.FindSession(account) is not { } session || session.GameToken != gameToken || session.LoginToken != loginToken)
        {
            Tell(peer, PROTOCOL_SYSTEM.NET_USER_RECONNECT_RESULT, w => w.Serialize((byte)ResultCode.NotValid));
            return;
        }

        int token = NewToken();
        var again = Store.Db.Transact(() =>
        {
            Store.MoveSession(account, peer.GameToken, token);
            return Store.Unsettled(account);
        });
        foreach (var other in Peers)
            if (other.Account == account) other.Expel("came back on another connection");

        // Everything that may not have arrived is sent again. The number of the first message tells the
        // client which of them it already has.
        int first = (int)(again.Count > 0 ? again[0].Number : session.Sent + 1);
        Tell(peer, PROTOCOL_SYSTEM.NET_USER_RECONNECT_RESULT, w =>
        {
            w.Serialize((byte)ResultCode.Success);
            w.Serialize(first);
            w.Serialize(account);
            w.Serialize(token);
        });
        peer.Account = account;
        peer.Sent = first - 1;
        Send(peer, again.ConvertAll(m => (m.PacketType, (PROTOCOL_TYPE)m.PacketType == PROTOCOL_TYPE.E_SHOPPRODUCT_CRM_UPDATE ? Renewed(m.Body) : m.Body)));

        byte[] Renewed(byte[] body)
        {
            Speak(account, now, call => body = Offers.Retell(call));
            return body;
        }
    }

    private protected override void Welcome(Peer peer, Moment now)
    {
        if (peer.Account != 0) Speak(peer.Account, now, AccountData.Recount);
    }
}
