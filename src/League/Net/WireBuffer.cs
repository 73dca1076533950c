using System.Buffers.Binary;
using System.Text;

namespace Ballclub;

/// <summary>
/// A buffer for messages. It grows to the size of the largest one and is reused, so a running connection allocates no memory here.
/// </summary>
public sealed class WireBuffer(int capacity = NetworkConstants.DEFAULT_BUFFER_SIZE)
{
    byte[] bytes = new byte[capacity];

    public int Length { get; private set; }
    public Span<byte> Written => bytes.AsSpan(0, Length);

    /// <summary>Adds space at the end, and returns it to be filled.</summary>
    public Span<byte> Take(int count)
    {
        int from = Length;
        if (from + count > bytes.Length) Array.Resize(ref bytes, Math.Max(bytes.Length * 2, from + count));
        Length = from + count;
        return bytes.AsSpan(from, count);
    }

    public void Append(ReadOnlySpan<byte> more) => more.CopyTo(Take(more.Length));

    /// <summary>Removes everything after a position.</summary>
    public void Rewind(int to = 0) => Length = Math.Min(Length, to);

    /// <summary>Removes the first bytes.</summary>
    public void Drop(int count)
    {
        if (count <= 0) return;
        bytes.AsSpan(count, Length - count).CopyTo(bytes);
        Length -= count;
    }
}

/// <summary>Writes the fields of a body one behind the other: little-endian, no gaps, no names.</summary>
public class BodyWriter(WireBuffer buffer)
{
    readonly int start = buffer.Length;

    /// <summary>The buffer itself, for raw bytes.</summary>
    public WireBuffer _Body => buffer;

    public int Length => buffer.Length - start;
    public ReadOnlySpan<byte> Written => buffer.Written[start..];

    public void Serialize(bool value) => Serialize(value ? (byte)1 : (byte)0);
    public void Serialize(byte value) => buffer.Take(1)[0] = value;
    public void Serialize(short value) => BinaryPrimitives.WriteInt16LittleEndian(buffer.Take(2), value);
    public void Serialize(ushort value) => BinaryPrimitives.WriteUInt16LittleEndian(buffer.Take(2), value);
    public void Serialize(int value) => BinaryPrimitives.WriteInt32LittleEndian(buffer.Take(4), value);
    public void Serialize(uint value) => BinaryPrimitives.WriteUInt32LittleEndian(buffer.Take(4), value);
    public void Serialize(long value) => BinaryPrimitives.WriteInt64LittleEndian(buffer.Take(8), value);
    public void Serialize(float value) => BinaryPrimitives.WriteSingleLittleEndian(buffer.Take(4), value);
    public void Serialize(double value) => BinaryPrimitives.WriteDoubleLittleEndian(buffer.Take(8), value);
    public void Serialize(Guid value) => value.TryWriteBytes(buffer.Take(16));

    // If a text is too long for its 16-bit length, the message is too long as well, and the sender refuses it.

    /// <summary>Writes a text in UTF-16. The length before it is in bytes, not in letters.</summary>
    public void Serialize(string value)
    {
        Serialize((ushort)(value.Length * 2));
        Encoding.Unicode.GetBytes(value, buffer.Take(value.Length * 2));
    }

    /// <summary>Writes a text with one byte for each letter. Letters that aren't ASCII become "?".</summary>
    public void SerializeA(string value)
    {
        Serialize((ushort)value.Length);
        var to = buffer.Take(value.Length);
        for (int i = 0; i < to.Length; i++) to[i] = value[i] < 128 ? (byte)value[i] : (byte)'?';
    }
}
