/*
 * Accepts a packet type and an optional reader, which is neither read nor advanced.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class PacketHandler
{
    public static void OnReceive(MECHANISM_PACKET_TYPE type, PacketRead? reader) { }
}
