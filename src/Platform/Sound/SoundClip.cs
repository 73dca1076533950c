using System.Buffers.Binary;
using System.Runtime.InteropServices;
using Ballclub.Platform.Assets;

namespace Ballclub.Platform.Sound;

/// <summary>The samples of a clip, there or still being read. Who holds it holds them.</summary>
sealed class Tape
{
    volatile short[]? samples;
    readonly Lazy<Task>? reading;

    public Tape(short[] samples) => this.samples = samples;

    public Tape(Func<short[]> read)
    {
        // The thread that has read them keeps its task for a while: with them in it, they would stay in memory.
        reading = new(() => Task.Run(() => { samples = read(); }));
        if (Mixer.IsHeard) _ = reading.Value;
    }

    public bool IsRead => samples != null || reading!.Value.IsCompletedSuccessfully;

    public short[] Samples
    {
        get
        {
            if (samples == null) reading!.Value.Wait();
            return samples!;
        }
    }
}

/// <summary>A recorded sound: 16-bit samples of one or two channels.</summary>
public sealed class SoundClip
{
    /// <summary>PERF: a piece of music takes 10 MB. What is longer than this many samples is in memory only while it plays.</summary>
    const int MostKept = 1 << 21;

    readonly int length;
    Tape? kept;
    WeakReference<Tape>? played;
    AssetFile? file;
    int[] starts = [0];
    int turn;

    public SoundClip(string name, int rate, int channels, short[] samples) : this(name, rate, channels, samples.Length) => kept = new Tape(samples);

    SoundClip(string name, int rate, int channels, int length)
    {
        if (rate is < 1000 or > 384000) throw new FormatException($"{name}: {rate} samples a second; valid are 1000 to 384000");
        if (channels is not (1 or 2)) throw new FormatException($"{name}: {channels} channels; valid are 1 and 2");
        (Name, Rate, Channels, this.length) = (name, rate, channels, length);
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
    internal Tape Samples
    {
        get
        {
            if (kept != null) return kept;
            if (!played!.TryGetTarget(out var tape)) played.SetTarget(tape = new Tape(ReadAgain));
            return tape;
        }
    }

    short[] ReadAgain()
    {
        try
        {
            if (Read(Name, file!.Read()).kept?.Samples is { } samples && samples.Length == length) return samples;
            Log.Error($"{file}: changed since it was first read; it stays silent");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException or FormatException) { Log.Error($"{file}: {e.Message}"); }
        return new short[length];
    }

    /// <summary>
    /// Reads what stands before the samples of a WAV file. Where somebody listens they follow beside the game: a match has a hundred
    /// clips. Those of a long one are read whenever it is played.
    /// </summary>
    public static SoundClip Read(AssetFile file)
    {
        var head = new byte[Math.Min(4096, file.Length)];
        using (var stream = file.Open()) stream.ReadExactly(head);
        var clip = Head.Of(file.Name, head, file.Length) is { } found ? found.NewClip(file.Name) : Read(file.Name, file.Read());
        clip.file = file;
        if (file.Length > MostKept * sizeof(short)) (clip.played, clip.kept) = (new(null!), null);
        else clip.kept ??= new Tape(clip.ReadAgain);
        return clip;
    }

    /// <summary>Reads a WAV file; cues in it tell where takes begin. A <see cref="FormatException"/> says what is wrong with it.</summary>
    public static SoundClip Read(string name, ReadOnlySpan<byte> wav)
    {
        var head = Head.Of(name, wav, wav.Length) ?? throw new FormatException($"{name}: no samples");
        var clip = head.NewClip(name);
        clip.kept = new Tape(MemoryMarshal.Cast<byte, short>(wav[head.From..])[..head.Samples].ToArray());
        return clip;
    }

    /// <summary>What stands before the samples, where they begin, and how many there are.</summary>
    readonly record struct Head(int Rate, int Channels, int[] Starts, int From, int Samples)
    {
        /// <param name="wav">The file or its beginning.</param>
        /// <returns>None where no samples begin in it.</returns>
        public static Head? Of(string name, ReadOnlySpan<byte> wav, long size)
        {
            if (wav.Length < 12 || !wav[..4].SequenceEqual("RIFF"u8) || !wav[8..12].SequenceEqual("WAVE"u8))
                throw new FormatException($"{name}: no WAV file");
            int rate = 0, channels = 0;
            int[] starts = [0];
            for (int at = 12; at + 8 <= wav.Length;)
            {
                var kind = wav.Slice(at, 4);
                uint stated = BinaryPrimitives.ReadUInt32LittleEndian(wav[(at + 4)..]);
                at += 8;
                // Recorders that were cut off leave a length beyond the end; what is there is played.
                int length = (int)Math.Min(stated, size - at);
                if (kind.SequenceEqual("data"u8))
                {
                    if (channels == 0) throw new FormatException($"{name}: samples without a format before them");
                    return new Head(rate, channels, starts, at, length / (2 * channels) * channels);
                }
                if (at + length > wav.Length) return null;
                var chunk = wav.Slice(at, length);
                if (kind.SequenceEqual("fmt "u8)) (rate, channels) = Format(name, chunk);
                else if (kind.SequenceEqual("cue "u8) && length >= 28)
                {
                    starts = new int[Math.Clamp(BinaryPrimitives.ReadInt32LittleEndian(chunk), 1, (length - 4) / 24)];
                    for (int i = 0; i < starts.Length; i++) starts[i] = BinaryPrimitives.ReadInt32LittleEndian(chunk[(24 + i * 24)..]);
                }
                // Chunks begin at even places.
                at += length + (length & 1);
            }
            return null;
        }

        static (int Rate, int Channels) Format(string name, ReadOnlySpan<byte> chunk)
        {
            if (chunk.Length < 16) throw new FormatException($"{name}: its format chunk has {chunk.Length} bytes instead of 16");
            int coding = BinaryPrimitives.ReadUInt16LittleEndian(chunk), bits = BinaryPrimitives.ReadUInt16LittleEndian(chunk[14..]);
            const int plain = 1, extended = 0xFFFE;
            if (coding is not (plain or extended) || bits != 16)
                throw new FormatException($"{name}: coding {coding} with {bits} bits; valid is 1 (plain samples) with 16 bits");
            return (BinaryPrimitives.ReadInt32LittleEndian(chunk[4..]), BinaryPrimitives.ReadUInt16LittleEndian(chunk[2..]));
        }

        public SoundClip NewClip(string name)
        {
            var clip = new SoundClip(name, Rate, Channels, Samples) { starts = Starts };
            for (int i = 0; i < Starts.Length; i++)
                if (i == 0 ? Starts[0] != 0 : Starts[i] <= Starts[i - 1] || Starts[i] >= clip.Frames)
                    throw new FormatException($"{name}: take {i + 1} begins at {Starts[i]}; the first begins at 0, each other one behind the last");
            return clip;
        }
    }
}
