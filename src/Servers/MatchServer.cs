using System.Net;
using Ballclub.Net;
using Ballclub.Servers.Games;
using Ballclub.Servers.Publisher;
using Ballclub.Servers.Requests;
using Ballclub.Servers.Store;
using Ballclub.Servers.Wire;

namespace Ballclub.Servers;

/// <summary>
/// Serves players during a match: shows them one that the clock plays, and keeps the score of one that they play. Whoever
/// loses the line begins again at the sign-in, so it takes nobody back; his match stays in the database.
/// </summary>
public sealed class MatchServer(IPEndPoint address, GameStore store, IPublisher publisher, RequestBook book, MatchKeeper matches)
    : RequestServer(SERVER_TYPE.ASERVER, address, store, publisher, book, matches)
{
    private protected override void Reconnect(Peer peer, PacketRead message, Moment now) =>
        Tell(peer, PROTOCOL_SYSTEM.NET_USER_RECONNECT_RESULT, w => w.Serialize((byte)ResultCode.NotValid));

    private protected override void Enter(Peer peer, long account, Moment now)
    {
        // One line for each player, the last one.
        Dismiss(account, peer, now);
        base.Enter(peer, account, now);
    }

    double ahead;

    private protected override void Speak(Moment now)
    {
        // After a jump of the date, as when the machine has slept or its clock is set, whatever was counted down is due.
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

    /// <summary>The player has signed in again, here or on another device.</summary>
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
