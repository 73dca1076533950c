/*
 * Sends one message after another from a sender to a receiver in memory and turns the mean time
 * into messages per second. Pass does the whole round trip: write the body, encode it, decode it
 * and read each value back in the order of writing. Both buffers are rewound and used again in
 * each pass, and both frames share one cipher.
 */
using Ballclub.com.quarn.crypt;
using Ballclub.Net;

namespace Ballclub.Tools.Bench;

/// <summary>Measures how fast one core writes and reads messages of 100 bytes, including header, checksum and encryption.</summary>
sealed class Wire : IMeasurement
{
    const int Size = 100, Texts = 20;

    public IEnumerable<Figure> Measure()
    {
        yield return new("wire-plain", Rate(PACKET_ENCRYPT_TYPE.pET_NONE), "messages/s", Least: 1_000_000);
        yield return new("wire-aes", Rate(PACKET_ENCRYPT_TYPE.pET_AES), "messages/s", Least: 200_000);
    }

    static double Rate(PACKET_ENCRYPT_TYPE kind)
    {
        var cipher = new AESCipher();
        MessageFrame sender = new(takesEmpty: true) { Cipher = cipher }, receiver = new(takesEmpty: true) { Cipher = cipher };
        WireBuffer body = new(), wire = new();
        string name = new('A', Texts);
        int sum = 0;

        void Pass()
        {
            body.Rewind();
            var w = new BodyWriter(body);
            w.Serialize(name);
            for (int i = 0; i < 12; i++) w.Serialize(i);
            w.Serialize((short)7);
            wire.Rewind();
            sender.Encode(wire, kind, (ushort)PROTOCOL_TYPE.A_USER_NAME, w.Written);

            // Each pass must yield one whole message; anything else ends the measurement instead
            // of giving a figure for failed work.
            if (receiver.Decode(wire.Written, out var received, out ushort id, out _) != Arrival.Message) throw new InvalidDataException(receiver.Fault);
            var r = new PacketRead(SERVER_TYPE.GSERVER, id, received);
            sum += r.ReadString().Length;
            for (int i = 0; i < 12; i++) sum += r.ReadInt32();
            sum += r.ReadInt16();
        }

        // One pass before the timing fills the wire buffer, whose length is checked next. Whoever
        // changes the body must keep the plain message at 100 bytes.
        Pass();
        if (kind == PACKET_ENCRYPT_TYPE.pET_NONE && wire.Length != Size) throw new InvalidOperationException($"a message has {wire.Length} bytes");
        // Microseconds per message become messages per second: 5 us gives 200,000.
        return 1e6 / Clock.Microseconds(100_000, Pass);
    }
}
