using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Ballclub.Servers.Store;

/// <summary>
/// SQLite's log of the changes that haven't reached their file yet. Whoever is killed while he writes, or loses his power, leaves half a change at its end,
/// which was never answered. SQLite reads up to the first place that isn't sound and takes it for that end: it says nothing when finished changes follow there.
/// </summary>
static class WriteAheadLog
{
    const int Header = 32, FrameHeader = 24;
    /// <summary>Begins every log; the last bit tells how the machine writes numbers.</summary>
    const uint Name = 0x377F0682;

    /// <summary>Whether finished changes stand behind a place that the disk has spoilt.</summary>
    public static bool IsCut(string file)
    {
        if (!File.Exists(file)) return false;
        // A change of all clubs at once makes a log of any length.
        using var log = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.Read, 1 << 20);
        if (log.Length <= Header) return false;
        Span<byte> header = stackalloc byte[Header];
        log.ReadExactly(header);
        // Each frame's sum goes on from that of the frame before it. The log's own one is on the disk before any frame.
        var sum = Sum(default, header[..24]);
        if ((BinaryPrimitives.ReadUInt32BigEndian(header) & ~1u) != Name || sum != Stored(header[24..])) return true;
        var frame = new byte[FrameHeader + BinaryPrimitives.ReadInt32BigEndian(header[8..])].AsSpan();
        var mark = header.Slice(16, 8);
        bool isSound = true;
        int ends = 0;
        while (log.ReadAtLeast(frame, frame.Length, throwOnEndOfStream: false) == frame.Length)
        {
            // Frames of an earlier round, which is in the file already, have another mark.
            bool isOfThisRound = frame.Slice(8, 8).SequenceEqual(mark);
            if (isSound)
            {
                sum = Sum(Sum(sum, frame[..8]), frame[FrameHeader..]);
                isSound = isOfThisRound && sum == Stored(frame[16..]);
            }
            // The disk takes a change in any order, so half a one may have its end. No other begins before the disk has it whole.
            if (!isSound && isOfThisRound && EndsChange(frame) && ++ends > 1) return true;
        }
        return false;
    }

    static bool EndsChange(ReadOnlySpan<byte> frame) => BinaryPrimitives.ReadInt32BigEndian(frame[4..]) != 0;

    static (uint, uint) Stored(ReadOnlySpan<byte> at) => (BinaryPrimitives.ReadUInt32BigEndian(at), BinaryPrimitives.ReadUInt32BigEndian(at[4..]));

    static (uint, uint) Sum((uint A, uint B) sum, ReadOnlySpan<byte> bytes)
    {
        var words = MemoryMarshal.Cast<byte, uint>(bytes);
        for (int i = 0; i < words.Length; i += 2)
        {
            sum.A += words[i] + sum.B;
            sum.B += words[i + 1] + sum.A;
        }
        return sum;
    }
}
