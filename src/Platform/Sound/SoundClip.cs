using System.Buffers.Binary;
using System.Runtime.InteropServices;
using Ballclub.Platform.Assets;

namespace Ballclub.Platform.Sound;

/// <summary>A recorded sound: 16-bit samples of one or two channels.</summary>
public sealed class SoundClip
{
    /// <summary>PERF: a piece of music takes 10 MB. What is longer than this many samples is in memory only while it plays.</summary>
    const int MostKept = 1 << 21;

    readonly int length;
    Task<short[]>? kept;
    WeakReference<Task<short[]>>? played;
    AssetFile? file;
    int[] starts = [0];
    int turn;

    public SoundClip(string name, int rate, int channels, short[] samples)
    {
        if (rate is < 1000 or > 384000) throw new FormatException($"{name}: {rate} samples a second; valid are 1000 to 384000");
        if (channels is not (1 or 2)) throw new FormatException($"{name}: {channels} channels; valid are 1 and 2");
        (Name, Rate, Channels, kept, length) = (name, rate, channels, Task.FromResult(samples), samples.Length);
    }

    public string Name { get; }
    public int Rate { get; }
    public int Channels { get; }
    public int Frames => length / Channels;
    public float Seconds => (float)Frames / Rate;

    /// <summary>What is heard often may be recorded several times, one take behind the other; each is played in turn.</summary>
    internal (int From, int To) NextTake()
    {
        int take = turn;
        turn = (take + 1) % starts.Length;
        return (starts[take], turn > 0 ? starts[turn] : Frames);
    }

    /// <summary>For whoever plays them; he holds them until he is done. A long clip is read again beside the game.</summary>
    internal Task<short[]> Samples
    {
        get
        {
            if (kept != null) return kept;
            if (!played!.TryGetTarget(out var samples)) played.SetTarget(samples = Task.Run(ReadAgain));
            return samples;
        }
    }

    short[] ReadAgain()
    {
        try
        {
            if (Read(Name, file!.Read()).kept is { Result: var samples } && samples.Length == length) return samples;
            Log.Error($"{file}: changed since it was first read; it stays silent");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException or FormatException) { Log.Error($"{file}: {e.Message}"); }
        return new short[length];
    }

    /// <summary>Reads a WAV file, and a long one again whenever it is played.</summary>
    public static SoundClip Read(AssetFile file)
    {
        var clip = Read(file.Name, file.Read());
        if (clip.length > MostKept) (clip.file, clip.played, clip.kept) = (file, new(clip.kept!), null);
        return clip;
    }

    /// <summary>Reads a WAV file; cues in it tell where takes begin. A <see cref="FormatException"/> says what is wrong with it.</summary>
    public static SoundClip Read(string name, ReadOnlySpan<byte> wav)
    {
        if (wav.Length < 12 || !wav[..4].SequenceEqual("RIFF"u8) || !wav[8..12].SequenceEqual("WAVE"u8))
            throw new FormatException($"{name}: no WAV file");
        int rate = 0, channels = 0;
        int[] starts = [0];
        for (var rest = wav[12..]; rest.Length >= 8;)
        {
            var kind = rest[..4];
            uint stated = BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]);
            // Recorders that were cut off leave a length beyond the end; what is there is played.
            int length = (int)Math.Min(stated, (uint)(rest.Length - 8));
            var chunk = rest.Slice(8, length);
            if (kind.SequenceEqual("fmt "u8))
            {
                if (length < 16) throw new FormatException($"{name}: its format chunk has {length} bytes instead of 16");
                int coding = BinaryPrimitives.ReadUInt16LittleEndian(chunk), bits = BinaryPrimitives.ReadUInt16LittleEndian(chunk[14..]);
                const int plain = 1, extended = 0xFFFE;
                if (coding is not (plain or extended) || bits != 16)
                    throw new FormatException($"{name}: coding {coding} with {bits} bits; valid is 1 (plain samples) with 16 bits");
                channels = BinaryPrimitives.ReadUInt16LittleEndian(chunk[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(chunk[4..]);
            }
            else if (kind.SequenceEqual("cue "u8) && length >= 28)
            {
                starts = new int[Math.Clamp(BinaryPrimitives.ReadInt32LittleEndian(chunk), 1, (length - 4) / 24)];
                for (int i = 0; i < starts.Length; i++) starts[i] = BinaryPrimitives.ReadInt32LittleEndian(chunk[(24 + i * 24)..]);
            }
            else if (kind.SequenceEqual("data"u8))
            {
                if (channels == 0) throw new FormatException($"{name}: samples without a format before them");
                int whole = length / (2 * Math.Max(channels, 1)) * channels;
                var clip = new SoundClip(name, rate, channels, MemoryMarshal.Cast<byte, short>(chunk)[..whole].ToArray());
                for (int i = 0; i < starts.Length; i++)
                    if (i == 0 ? starts[0] != 0 : starts[i] <= starts[i - 1] || starts[i] >= clip.Frames)
                        throw new FormatException($"{name}: take {i + 1} begins at {starts[i]}; the first begins at 0, each other one behind the last");
                clip.starts = starts;
                return clip;
            }
            // Chunks begin at even places.
            rest = rest[Math.Min(rest.Length, 8 + length + (length & 1))..];
        }
        throw new FormatException($"{name}: no samples");
    }
}
