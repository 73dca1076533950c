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
/// Keeps the accounts and serves all that players do outside a match. An answer is stored with the change that it tells
/// of: so nothing that was answered is done twice, and what was done is always answered, also after a broken line or a
/// killed server.
/// </summary>
public sealed class GameServer(IPEndPoint address, GameStore store, IPublisher publisher, RequestBook book, MatchKeeper matches)
    : RequestServer(SERVER_TYPE.GSERVER, address, store, publisher, book, matches)
{
    /// <summary>
    /// Clients never say what they have received. But one that is heard so many seconds after a message has read it,
    /// as it reads all there is before it writes. No client stays for so long on a line that brings it nothing: it gives up
    /// after 25 s, or later if its machine sleeps meanwhile.
    /// </summary>
    const double SurelyArrived = 90;

    /// <summary>Why a client is told to go.</summary>
    const byte LoggedInElsewhere = 0;

    internal override void BeginSession(Peer peer, long account, int loginToken) => Store.BeginSession(account, peer.GameToken, loginToken, peer.Sent);

    private protected override void Keep(Peer? peer, long account, List<(ushort Id, byte[] Body)> messages, Moment now)
    {
        // He may be on his way back: then it follows with all that he has missed.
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
        // Whatever he played there, he has left it.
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

        // All that may not have arrived follows once more. The number of the first of them lets the client tell which it knows.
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
