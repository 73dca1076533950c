using System.Buffers.Binary;
using System.Text;

namespace Ballclub;

/// <summary>
/// Reads the fields of a received body one after another. If the body is too short, it throws an
/// <see cref="EndOfStreamException"/>; nothing beyond the end can be read.
/// </summary>
public sealed class PacketRead(int serverType, ushort packetType, byte[] body)
{
    int position;

    public PacketRead(SERVER_TYPE server, ushort packetType, byte[] body) : this((int)server, packetType, body) { }

    public int GetServerType() => serverType;
    public ushort GetPacketType() => packetType;

    /// <summary>The number of bytes left to read.</summary>
    public int Left => body.Length - position;

    ReadOnlySpan<byte> Next(int count)
    {
        if ((uint)count > (uint)(body.Length - position))
            throw new EndOfStreamException($"message {packetType} ends at byte {body.Length}, {count} more were expected at {position}");
        position += count;
        return body.AsSpan(position - count, count);
    }

    public bool ReadBoolean() => Next(1)[0] != 0;
    public byte ReadByte() => Next(1)[0];
    public short ReadInt16() => BinaryPrimitives.ReadInt16LittleEndian(Next(2));
    public ushort ReadUInt16() => BinaryPrimitives.ReadUInt16LittleEndian(Next(2));
    public int ReadInt32() => BinaryPrimitives.ReadInt32LittleEndian(Next(4));
    public uint ReadUInt32() => BinaryPrimitives.ReadUInt32LittleEndian(Next(4));
    public long ReadInt64() => BinaryPrimitives.ReadInt64LittleEndian(Next(8));
    public float ReadFloat() => BinaryPrimitives.ReadSingleLittleEndian(Next(4));
    public double ReadDouble() => BinaryPrimitives.ReadDoubleLittleEndian(Next(8));
    public byte[] ReadBytes(int count) => Next(count).ToArray();
    public Guid ReadGuid() => new(Next(16));
    public string ReadString() => Encoding.Unicode.GetString(Next(ReadUInt16()));
    public string ReadStringA() => Encoding.ASCII.GetString(Next(ReadUInt16()));

    /// <summary>Reads a text from a field of fixed length. It ends at the first NUL, and spaces at both ends are removed.</summary>
    public string ReadFixedString(int bytes) => ExtendedTrim(Encoding.Unicode.GetString(Next(bytes)));

    static string ExtendedTrim(string text) =>
        (text.IndexOf('\0') is var end and >= 0 ? text[..end] : text).Trim();
}
