using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Ballclub.Servers.Store;

/// <summary>
/// SQLite's log of changes that aren't in the database file yet. If the process is killed or the power fails during a change, the
/// log ends with an incomplete one. That is harmless, as no client was told about it. SQLite reads up to the first damaged place
/// and takes it for this end. It reports nothing, even if complete changes follow after it.
/// </summary>
static class WriteAheadLog
{
    const int Header = 32, FrameHeader = 24;
    /// <summary>The first four bytes of every log. The last bit depends on the byte order of the machine.</summary>
    const uint Name = 0x377F0682;
    /// <summary>Where the first page of a database has the mark that <see cref="Database"/> gives it.</summary>
    const int MarkAt = 68;

    public enum State
    {
        Sound,
        /// <summary>The log is damaged in the middle, so that complete changes after that place are lost.</summary>
        Cut,
        /// <summary>
        /// The log was written for another state of the database, because somebody has replaced one of the two files. SQLite would
        /// mix both states.
        /// </summary>
        Foreign,
    }

    public static State Check(string file, string database)
    {
        try
        {
            if (Read(file, database) == State.Sound) return State.Sound;
        }
        catch (IOException) { }
        // The servers of the last game may still be closing and change both files meanwhile. Real damage doesn't go away.
        Thread.Sleep(100);
        return Read(file, database);
    }

    static State Read(string file, string database)
    {
        if (!File.Exists(file)) return State.Sound;
        // The log can be very long, for example after a change to all clubs, so it isn't read at once.
        using var log = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite, 1 << 20);
        if (log.Length <= Header) return State.Sound;
        Span<byte> header = stackalloc byte[Header], first = stackalloc byte[MarkAt + 4];
        log.ReadExactly(header);
        // Each frame's checksum continues that of the frame before it. The header is written to the disk before any frame.
        var sum = Sum(default, header[..24]);
        if ((BinaryPrimitives.ReadUInt32BigEndian(header) & ~1u) != Name || sum != Stored(header[24..])) return State.Cut;
        using (var pages = new FileStream(database, FileMode.Open, FileAccess.Read, FileShare.ReadWrite)) pages.ReadAtLeast(first, first.Length, throwOnEndOfStream: false);

        var frame = new byte[FrameHeader + BinaryPrimitives.ReadInt32BigEndian(header[8..])].AsSpan();
        var round = header.Slice(16, 8);
        // Each log begins with the mark of its database. If the log was already copied into the database, that may have a later one.
        // Damaged databases are recognised elsewhere.
        bool isSound = true, hasMark = false, fits = !first.StartsWith("SQLite format 3"u8);
        int ends = 0;
        while (log.ReadAtLeast(frame, frame.Length, throwOnEndOfStream: false) == frame.Length)
        {
            // Frames of another round are older. Their changes are already in the file.
            bool isOfThisRound = frame.Slice(8, 8).SequenceEqual(round);
            if (isSound)
            {
                sum = Sum(Sum(sum, frame[..8]), frame[FrameHeader..]);
                isSound = isOfThisRound && sum == Stored(frame[16..]);
                if (isSound && BinaryPrimitives.ReadInt32BigEndian(frame) == 1)
                {
                    hasMark = true;
                    fits |= frame.Slice(FrameHeader + MarkAt, 4).SequenceEqual(first[MarkAt..]);
                }
            }
            // The disk can write a change in any order, so even an incomplete one may have its last frame. But the next change
            // only begins when this one is completely on the disk. So two such ends mean that a complete change is lost.
            if (!isSound && isOfThisRound && EndsChange(frame)) ends++;
        }
        return hasMark && !fits ? State.Foreign : ends > 1 ? State.Cut : State.Sound;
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
