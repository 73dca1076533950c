/*
 * Builds incoming game server messages for tests, from bytes that a callback writes into a new
 * buffer or from a finished array.
 */
using Ballclub.Net;

namespace Ballclub.Tests;

/// <summary>Messages of the game server, created without a server.</summary>
static class Messages
{
    public static PacketRead Of(PROTOCOL_TYPE id, Action<BodyWriter> write)
    {
        var body = new BodyWriter(new WireBuffer());
        write(body);
        return new PacketRead(SERVER_TYPE.GSERVER, (ushort)id, body.Written.ToArray());
    }

    public static PacketRead Of(PROTOCOL_TYPE id, params byte[] body) => new(SERVER_TYPE.GSERVER, (ushort)id, body);
}
