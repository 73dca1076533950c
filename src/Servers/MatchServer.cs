using System.Net;
using Ballclub.Net;
using Ballclub.Servers.Games;
using Ballclub.Servers.Publisher;
using Ballclub.Servers.Requests;
using Ballclub.Servers.Store;
using Ballclub.Servers.Wire;

namespace Ballclub.Servers;

/// <summary>
/// Serves players during a match. It shows them a match that runs by the clock, or keeps the score of one that they play. After a
/// lost connection, the client must sign in again, so this server never restores a session. The match stays in the database.
/// </summary>
public sealed class MatchServer(IPEndPoint address, GameStore store, IPublisher publisher, RequestBook book, MatchKeeper matches)
    : RequestServer(SERVER_TYPE.ASERVER, address, store, publisher, book, matches)
{
    private protected override void Reconnect(Peer peer, PacketRead message, Moment now) =>
        Tell(peer, PROTOCOL_SYSTEM.NET_USER_RECONNECT_RESULT, w => w.Serialize((byte)ResultCode.NotValid));

    private protected override void Enter(Peer peer, long account, Moment now)
    {
        // A player can only have one connection, the latest.
        Dismiss(account, peer, now);
        base.Enter(peer, account, now);
    }

    double ahead;

    private protected override void Speak(Moment now)
    {
        // The difference between date and seconds changes when the machine has slept or its clock was set. Then all waiting times are over.
        double before = ahead;
        ahead = now.Date.ToOADate() * 86400 - now.Seconds;
        if (before != 0 && Math.Abs(ahead - before) > 1)
            foreach (var watcher in Matches.Watchers.Values)
                if (watcher.Due < double.MaxValue) watcher.Due = now.Seconds;
        foreach (var (account, watcher) in Matches.Watchers.ToList())
        {
            if (now.Seconds < watcher.Due) continue;
            watcher.Due = double.MaxValue;
            if (!Speak(account, now, call => Watching.Step(call, watcher))) PeerOf(account)?.Expel("his match can't go on");
        }
    }

    /// <summary>Called when the player has signed in again, on this device or another one.</summary>
    internal void SendAway(long account, Moment now)
    {
        Dismiss(account, null, now);
        Leave(account, now);
    }

    private protected override void Left(Peer peer, Moment now)
    {
        if (peer.Account != 0 && PeerOf(peer.Account) == null) Leave(peer.Account, now);
    }

    void Leave(long account, Moment now)
    {
        if (!Matches.Watchers.Remove(account, out var watcher) || watcher.Number == 0) return;
        Speak(account, now, call =>
        {
            if (Games.Matches.Find(call, watcher.Number) is { } match) Games.Matches.Leave(call, match);
        });
    }
}
