using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Ballclub.Platform.Assets;

namespace Ballclub.Platform.Sound;

/// <summary>
/// The samples of a clip. They are read on another thread. Either they stay in memory, or they are read again each time the clip is played.
/// </summary>
sealed class Tape
{
    readonly Func<short[]>? read;
    readonly bool stays;
    volatile short[]? samples;
    Task? reading;
    int playings;

    public Tape(short[] samples) => (this.samples, stays) = (samples, true);

    public Tape(Func<short[]> read, bool stays)
    {
        (this.read, this.stays) = (read, stays);
        if (stays && Mixer.IsHeard) Start();
    }

    public bool IsRead => samples != null;

    // The thread that has read the samples refers to its task for a while. If the task referred to the samples, they would stay in memory.
    public void Start()
    {
        if (samples != null || reading != null) return;
        int playing = playings;
        reading = Task.Run(() =>
        {
            var found = read!();
            if (playing == playings) samples = found;
        });
    }

    public short[] Samples
    {
        get
        {
            while (true)
            {
                if (samples is { } found) return found;
                Start();
                reading?.Wait();
            }
        }
    }

    /// <summary>Call this when the clip isn't played any more.</summary>
    public void Rest()
    {
        if (stays) return;
        playings++;
        (samples, reading) = (null, null);
    }
}

/// <summary>A recorded sound of one or two channels.</summary>
public sealed class SoundClip
{
    /// <summary>PERF: a piece of music takes 10 MB. A clip with more samples than this is only in memory while it is played.</summary>
    const int MostKept = 1 << 21;

    sealed record Shape(int Rate, int Channels, int Length);

    /// <summary>PERF: format and length of the lines of speech, since each match has the same thousand lines.</summary>
    static readonly ConditionalWeakTable<AssetFile, Shape> speeches = [];

    Shape? shape;
    AssetFile? file;
    int[] starts = [0];
    int turn;

    public SoundClip(string name, int rate, int channels, short[] samples) : this(name, rate, channels, samples.Length) => Tape = new Tape(samples);

    SoundClip(string name, int rate, int channels, int length) => (Name, shape) = (name, Checked(name, rate, channels, length));

    SoundClip(AssetFile speech) => (Name, file, Tape) = (speech.Name, speech, new Tape(ReadAgain, stays: false));

    static Shape Checked(string name, int rate, int channels, int length)
    {
        if (rate is < 1000 or > 384000) throw new FormatException($"{name}: {rate} samples a second; valid are 1000 to 384000");
        if (channels is not (1 or 2)) throw new FormatException($"{name}: {channels} channels; valid are 1 and 2");
        return new Shape(rate, channels, length);
    }

    /// <summary>Format and length. For speech, they are read when they are first needed, or earlier by <see cref="ReadAhead"/>.</summary>
    Shape Form => shape ??= speeches.GetValue(file!, static speech => ReadShape(speech));

    static Shape ReadShape(AssetFile speech)
    {
        try
        {
            var (rate, channels, frames) = Ogg.Head(speech.Name, speech.Read());
            return Checked(speech.Name, rate, channels, frames * channels);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException) { Log.Error($"{speech}: {e.Message}"); }
        return new Shape(Mixer.Rate, 1, 0);
    }

    /// <summary>
    /// Reads the lengths of the clips on another thread, so that no file has to be opened for that when the clip is played.
    /// </summary>
    public static void ReadAhead(IEnumerable<SoundClip> clips) => Task.Run(() =>
    {
        foreach (var clip in clips) _ = clip.Form;
    });

    public string Name { get; }
    public int Rate => Form.Rate;
    public int Channels => Form.Channels;
    public int Frames => Form.Length / Form.Channels;
    public float Seconds => (float)Frames / Rate;

    /// <summary>A sound that is heard often may have several takes, one behind the other in its file. They are played in turn.</summary>
    internal (int From, int To) NextTake()
    {
        int take = turn;
        turn = (take + 1) % starts.Length;
        return (starts[take], turn > 0 ? starts[turn] : Frames);
    }

    internal Tape Tape { get; private set; } = null!;

    short[] ReadAgain()
    {
        try
        {
            var data = file!.Read();
            if (file.Ending == Ogg.Ending) return Ogg.Samples(Name, data, Form.Length);
            if (Read(Name, data).Tape.Samples is var samples && samples.Length == Form.Length) return samples;
            Log.Error($"{file}: changed since it was first read; it stays silent");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException or FormatException) { Log.Error($"{file}: {e.Message}"); }
        return new short[Form.Length];
    }

    /// <summary>
    /// Reads the header of a WAV file. If there are speakers, another thread then reads the samples, since a match has a
    /// hundred clips. The samples of long clips, and those of speech (Ogg files), are read each time the clip is played.
    /// </summary>
    public static SoundClip Read(AssetFile file)
    {
        if (file.Ending == Ogg.Ending) return new SoundClip(file);
        var head = new byte[Math.Min(4096, file.Length)];
        using (var stream = file.Open()) stream.ReadExactly(head);
        var clip = Head.Of(file.Name, head, file.Length) is { } found ? found.NewClip(file.Name) : Read(file.Name, file.Read());
        clip.file = file;
        bool stays = file.Length <= MostKept * sizeof(short);
        if (clip.Tape == null || !stays) clip.Tape = new Tape(clip.ReadAgain, stays);
        return clip;
    }

    /// <summary>
    /// Reads a WAV file; cue points in it mark where takes begin. A <see cref="FormatException"/> says what is wrong with it.
    /// </summary>
    public static SoundClip Read(string name, ReadOnlySpan<byte> wav)
    {
        var head = Head.Of(name, wav, wav.Length) ?? throw new FormatException($"{name}: no samples");
        var clip = head.NewClip(name);
        clip.Tape = new Tape(MemoryMarshal.Cast<byte, short>(wav[head.From..])[..head.Samples].ToArray());
        return clip;
    }

    /// <summary>The header of a WAV file, where the samples begin, and how many there are.</summary>
    readonly record struct Head(int Rate, int Channels, int[] Starts, int From, int Samples)
    {
        /// <param name="wav">The file or its beginning.</param>
        /// <returns>Null if the samples don't begin in this part of the file.</returns>
        public static Head? Of(string name, ReadOnlySpan<byte> wav, long size)
        {
            if (wav.Length < 12 || !wav[..4].SequenceEqual("RIFF"u8) || !wav[8..12].SequenceEqual("WAVE"u8))
                throw new FormatException($"{name}: not a WAV file");
            int rate = 0, channels = 0;
            int[] starts = [0];
            for (int at = 12; at + 8 <= wav.Length;)
            {
                var kind = wav.Slice(at, 4);
                uint stated = BinaryPrimitives.ReadUInt32LittleEndian(wav[(at + 4)..]);
                at += 8;
                // If a recording was interrupted, the stated length may be beyond the end of the file. Then all existing
                // samples are played.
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
                // Chunks begin at even positions.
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
