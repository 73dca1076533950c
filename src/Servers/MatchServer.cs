using System.Net;
using Ballclub.Net;
using Ballclub.Servers.Publisher;
using Ballclub.Servers.Requests;
using Ballclub.Servers.Store;
using Ballclub.Servers.Wire;

namespace Ballclub.Servers;

/// <summary>Serves players during a match. Whoever loses it begins again at the sign-in, so it takes nobody back.</summary>
public sealed class MatchServer(IPEndPoint address, GameStore store, IPublisher publisher, RequestBook book)
    : RequestServer(SERVER_TYPE.ASERVER, address, store, publisher, book)
{
    private protected override void Reconnect(Peer peer, PacketRead message, Moment now) =>
        Tell(peer, PROTOCOL_SYSTEM.NET_USER_RECONNECT_RESULT, w => w.Serialize((byte)ResultCode.NotValid));
}
