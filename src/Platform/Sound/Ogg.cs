using System.Buffers.Binary;
using System.Text;
using NVorbis;

namespace Ballclub.Platform.Sound;

/// <summary>Reads Ogg Vorbis files. Speech takes a tenth of the room that it would need as plain samples.</summary>
public static class Ogg
{
    public const string Ending = ".ogg";
    /// <summary>
    /// Positions in a page: at 6 is the number of frames up to its end. The content of the first page begins at 28, with a
    /// number and "vorbis".
    /// </summary>
    const int End = 6, Content = 28, Channels = Content + 11, Rate = Content + 12, Least = Content + 30;

    /// <summary>
    /// Reads the length of a recording from its first and last page. PERF: a match has a thousand lines of speech and plays
    /// only two hundred of them, so they aren't decoded for that.
    /// </summary>
    public static (int Rate, int Channels, int Frames) Head(string name, ReadOnlySpan<byte> ogg)
    {
        int last = ogg.LastIndexOf("OggS"u8);
        if (ogg.Length < Least || !ogg.StartsWith("OggS"u8) || !ogg[(Content + 1)..].StartsWith("vorbis"u8) || last + End + sizeof(long) > ogg.Length)
            throw new FormatException($"{name}: not an Ogg Vorbis file");
        long frames = BinaryPrimitives.ReadInt64LittleEndian(ogg[(last + End)..]);
        if (frames is < 0 or > int.MaxValue / 2) throw new FormatException($"{name}: {frames} samples; its end is missing");
        return (BinaryPrimitives.ReadInt32LittleEndian(ogg[Rate..]), ogg[Channels], (int)frames);
    }

    /// <summary>The samples of all channels, alternating. If the file ends early, the rest is silence.</summary>
    public static short[] Samples(string name, byte[] ogg, int length)
    {
        var samples = new short[length];
        try
        {
            using var reader = new VorbisReader(new MemoryStream(ogg));
            Span<float> part = stackalloc float[2048];
            for (int at = 0; at < length;)
            {
                int count = Math.Min(reader.ReadSamples(part), length - at);
                if (count == 0) break;
                foreach (float sample in part[..count]) samples[at++] = (short)(sample * short.MaxValue);
            }
        }
        // The library throws all kinds of exceptions for a damaged file.
        catch (Exception e) when (e is not OutOfMemoryException) { throw new FormatException($"{name}: {e.Message}"); }
        return samples;
    }

    /// <summary>The title of the recording, from its tag TITLE.</summary>
    public static string Title(ReadOnlySpan<byte> ogg)
    {
        const string tag = "TITLE=";
        var mark = "\u0003vorbis"u8;
        int at = ogg.IndexOf(mark);
        if (at < 0) return "";
        var rest = ogg[(at + mark.Length)..];
        // First the encoder's name, then the number of tags and each of them.
        if (Text(ref rest) == null || rest.Length < sizeof(int)) return "";
        int tags = BinaryPrimitives.ReadInt32LittleEndian(rest);
        rest = rest[sizeof(int)..];
        while (tags-- > 0 && Text(ref rest) is { } text)
            if (text.StartsWith(tag, StringComparison.OrdinalIgnoreCase)) return text[tag.Length..];
        return "";
    }

    static string? Text(ref ReadOnlySpan<byte> from)
    {
        if (from.Length < sizeof(int) || BinaryPrimitives.ReadInt32LittleEndian(from) is var length && (length < 0 || length > from.Length - sizeof(int))) return null;
        var text = Encoding.UTF8.GetString(from.Slice(sizeof(int), length));
        from = from[(sizeof(int) + length)..];
        return text;
    }
}
