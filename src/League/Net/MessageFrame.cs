using System.Buffers.Binary;
using Ballclub.com.quarn.crypt;

namespace Ballclub;

public enum Arrival
{
    /// <summary>The rest is still on its way.</summary>
    Incomplete,
    /// <summary>A whole message; its body is there.</summary>
    Message,
    /// <summary>A whole message that must not be used. Those behind it can be.</summary>
    Rejected,
    /// <summary>Nobody can tell where the next message begins: the connection has to end.</summary>
    Broken,
}

/// <summary>
/// Puts messages into their wire form and checks those that come in: 8 bytes of header (size, cipher, sequence number,
/// checksum, message number), then the body. One for each connection and end, as both ends count their messages.
/// </summary>
/// <param name="takesEmpty">A request may have no fields. Answers always have some, and a client lets an empty one pass unseen.</param>
public sealed class MessageFrame(bool takesEmpty)
{
    /// <summary>Needed for enciphered messages alone; a server knows it once the client has introduced itself.</summary>
    public AESCipher? Cipher { get; set; }

    /// <summary>The sequence number of the last message, 1 to 200 and again; 0 before the first.</summary>
    public int SendCount { get; private set; }
    public int RecvCount { get; private set; }

    /// <summary>What was wrong with the last rejected message; null when it was only empty.</summary>
    public string? Fault { get; private set; }

    static int Following(int count) => count < NetworkConstants.MAX_PACKET_SEQUENCE ? count + 1 : 1;

    /// <summary>Whether a body can travel at all: enciphered it grows by up to 16 bytes.</summary>
    public static bool Fits(PACKET_ENCRYPT_TYPE kind, int bodyLength) =>
        (kind == PACKET_ENCRYPT_TYPE.pET_AES ? AESCipher.EncryptedLength(bodyLength) : bodyLength) <= NetworkConstants.MAX_BODY_SIZE;

    /// <summary>Appends a whole message. It must leave in this order, since it takes the next sequence number.</summary>
    public void Encode(WireBuffer to, PACKET_ENCRYPT_TYPE kind, ushort packetType, ReadOnlySpan<byte> body)
    {
        if (kind == PACKET_ENCRYPT_TYPE.pET_AES) body = Cipher!.Encrypt(body);
        SendCount = Following(SendCount);
        var message = to.Take(NetworkConstants.HEADER_SIZE + body.Length);
        var travelling = message[NetworkConstants.HEADER_SIZE..];
        body.CopyTo(travelling);
        if (kind == PACKET_ENCRYPT_TYPE.pET_XOR) AESCipher.Xor(travelling, SendCount);

        BinaryPrimitives.WriteUInt16LittleEndian(message, (ushort)message.Length);
        message[2] = (byte)kind;
        message[3] = (byte)SendCount;
        BinaryPrimitives.WriteUInt16LittleEndian(message[4..], Checksum(travelling));
        BinaryPrimitives.WriteUInt16LittleEndian(message[6..], packetType);
    }

    /// <summary>
    /// Looks at the first message in what has been received. <paramref name="size"/> is how much of it is used up,
    /// also by a rejected one, which has counted as received.
    /// </summary>
    public Arrival Decode(ReadOnlySpan<byte> received, out byte[] body, out ushort packetType, out int size)
    {
        (body, packetType, size, Fault) = ([], 0, 0, null);
        if (received.Length < NetworkConstants.HEADER_SIZE) return Arrival.Incomplete;
        int length = BinaryPrimitives.ReadUInt16LittleEndian(received);
        if (length < NetworkConstants.HEADER_SIZE)
        {
            Fault = $"Network!! Packet size error!! {length}";
            return Arrival.Broken;
        }
        if (received.Length < length) return Arrival.Incomplete;

        size = length;
        RecvCount = Following(RecvCount);
        var kind = (PACKET_ENCRYPT_TYPE)received[2];
        int sequence = received[3], checksum = BinaryPrimitives.ReadUInt16LittleEndian(received[4..]);
        packetType = BinaryPrimitives.ReadUInt16LittleEndian(received[6..]);
        if (sequence != RecvCount) return Reject($"Network!! Packet sequence error!! btSequence:{sequence}, m_RecvCount:{RecvCount}");
        if (length == NetworkConstants.HEADER_SIZE && !takesEmpty) return Arrival.Rejected;

        var travelling = received[NetworkConstants.HEADER_SIZE..length];
        if (Checksum(travelling) is var sum && sum != checksum) return Reject($"Network!! Packet Check sum error!! usCheckSum:{sum}, packetCheckSum:{checksum}");
        if (kind != PACKET_ENCRYPT_TYPE.pET_AES)
        {
            body = travelling.ToArray();
            if (kind == PACKET_ENCRYPT_TYPE.pET_XOR) AESCipher.Xor(body, RecvCount);
            return Arrival.Message;
        }
        if (Cipher == null) return Reject("enciphered before a key was given");
        try
        {
            body = Cipher.Decrypt(travelling);
            return Arrival.Message;
        }
        catch (ArgumentException e)
        {
            return Reject(e.Message);
        }
    }

    Arrival Reject(string fault)
    {
        Fault = fault;
        return Arrival.Rejected;
    }

    static ushort Checksum(ReadOnlySpan<byte> bytes)
    {
        uint sum = 0;
        foreach (byte b in bytes) sum += b;
        return (ushort)sum;
    }
}
