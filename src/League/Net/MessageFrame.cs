using System.Buffers.Binary;
using Ballclub.com.quarn.crypt;

namespace Ballclub;

public enum Arrival
{
    /// <summary>Part of the message hasn't arrived yet.</summary>
    Incomplete,
    /// <summary>A complete message, with its body.</summary>
    Message,
    /// <summary>A complete message that must be ignored. The messages after it are fine.</summary>
    Rejected,
    /// <summary>The start of the next message can't be found, so the connection must be closed.</summary>
    Broken,
}

/// <summary>
/// Encodes messages for the connection and checks those that arrive: 8 bytes of header (size, cipher, sequence number, checksum,
/// message number), then the body. Each end of a connection needs its own object, as both count their messages.
/// </summary>
/// <param name="takesEmpty">
/// True on a server, as requests can have no fields. Answers always have some, so a client ignores an empty one without an error.
/// </param>
public sealed class MessageFrame(bool takesEmpty)
{
    /// <summary>Only needed for encrypted messages. A server gets it when the client has introduced itself.</summary>
    public AESCipher? Cipher { get; set; }

    /// <summary>The sequence number of the last message. It counts from 1 to 200 and starts again; 0 before the first message.</summary>
    public int SendCount { get; private set; }
    public int RecvCount { get; private set; }

    /// <summary>Why the last message was rejected; null if it was only empty.</summary>
    public string? Fault { get; private set; }

    static int Following(int count) => count < NetworkConstants.MAX_PACKET_SEQUENCE ? count + 1 : 1;

    /// <summary>Returns true if a body isn't too long to be sent. Encryption makes it up to 16 bytes longer.</summary>
    public static bool Fits(PACKET_ENCRYPT_TYPE kind, int bodyLength) =>
        (kind == PACKET_ENCRYPT_TYPE.pET_AES ? AESCipher.EncryptedLength(bodyLength) : bodyLength) <= NetworkConstants.MAX_BODY_SIZE;

    /// <summary>
    /// Appends a complete message. Messages must be sent in the order in which they were encoded, as each takes the next sequence number.
    /// </summary>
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
    /// Decodes the first message in the received bytes. <paramref name="size"/> is the number of bytes that it used up. A
    /// rejected message uses them up too, and counts for the sequence numbers.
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
