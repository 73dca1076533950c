/*
 * Checks how sound sources, clips and the mixer behave without a sound device. A test gives a
 * source a clip, made from computed samples or read from WAV or Ogg bytes held in memory, and
 * starts it. Time then moves with host.Step and sound is taken with host.Mixer.Mix; Listen does
 * both together, a sixtieth of a second at a time, and returns the level heard. Tests that call
 * the two apart check what happens when the game and the speakers drift. Tones are compared with
 * half, constant samples with 0.5.
 */
using System.Buffers.Binary;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Platform.Sound;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public class SoundTests
{
    readonly HeadlessHost host = new();

    /// <summary>A tone of 440 Hz at half the full level.</summary>
    static SoundClip Tone(float seconds, int rate = Mixer.Rate, int channels = 1)
    {
        // Samples of the channels are interleaved, so the whole-number division i / channels gives
        // all channels of one frame the same point of the wave. 16384 of 32768 is the half level.
        var samples = new short[(int)(seconds * rate) * channels];
        for (int i = 0; i < samples.Length; i++) samples[i] = (short)(16384 * Math.Sin(i / channels * Math.Tau * 440 / rate));
        return new SoundClip("tone", rate, channels, samples);
    }

    static SoundSource Source(SoundClip? clip)
    {
        var source = new SceneObject("sound").Add<SoundSource>();
        source.Clip = clip;
        return source;
    }

    /// <summary>Runs so many frames, and returns the mean level of what was heard in them.</summary>
    float Listen(int frames)
    {
        // One frame of stereo sound: a sixtieth of a second, two floats for each moment. Stepping
        // the clock by a frame and mixing this much keeps both at the same pace.
        var mix = new float[Mixer.Rate / 60 * 2];
        double sum = 0;
        for (int i = 0; i < frames; i++)
        {
            host.Step();
            host.Mixer.Mix(mix);
            foreach (float sample in mix) sum += sample * sample;
        }
        // The root of the mean square over all frames, so a tone with its peak at 0.5 gives about
        // 0.354, while samples that stay at 0.5 give 0.5.
        return (float)Math.Sqrt(sum / (mix.Length * frames));
    }

    /// <summary>
    /// The root mean square of a sine is its peak divided by the square root of 2, here about
    /// 0.354.
    /// </summary>
    static readonly float half = 0.5f / MathF.Sqrt(2);

    [Fact]
    public void Playing_follows_the_clock_without_any_device()
    {
        // Nothing is mixed in this test, so only the clock can end a sound. Half a second of delay
        // and half a second of tone make 60 frames: still playing after 59, over after 61.
        var source = Source(Tone(0.5f));
        source.Play(delay: 0.5f);
        Assert.True(source.IsPlaying);
        host.Step(59);
        Assert.True(source.IsPlaying);
        host.Step(2);
        Assert.False(source.IsPlaying);

        // The tone lasts 30 frames. Ten pass before the pause, the 600 paused ones don't count,
        // and 19 more make 29; the next two go past the end. A paused source still counts as
        // playing.
        source.Play();
        host.Step(10);
        source.Pause();
        host.Step(600);
        Assert.True(source.IsPlaying);
        source.Resume();
        host.Step(19);
        Assert.True(source.IsPlaying);
        host.Step(2);
        Assert.False(source.IsPlaying);

        // Setting Loop on a sound that has ended doesn't start it again. After 100 looped frames
        // the fourth round is 10 frames in, so with Loop off it ends at frame 120: playing at 119,
        // over at 121.
        source.Loop = true;
        Assert.False(source.IsPlaying);
        source.Play();
        host.Step(100);
        Assert.True(source.IsPlaying);
        source.Loop = false;
        host.Step(19);
        Assert.True(source.IsPlaying);
        host.Step(2);
        Assert.False(source.IsPlaying);

        source.Play();
        source.Object.Active = false;
        Assert.False(source.IsPlaying);

        // A source without a clip doesn't count as playing even during its delay. The count of 0
        // also shows that the sounds ended above have left the mixer.
        var empty = Source(null);
        empty.Play(delay: 1);
        Assert.False(empty.IsPlaying);
        host.Step(60);
        Assert.Equal(0, host.Mixer.Count);
    }

    [Theory]
    [InlineData(Mixer.Rate, 1)]
    [InlineData(44100, 2)]
    [InlineData(22050, 1)]
    public void A_clip_of_any_rate_keeps_its_level_and_length(int rate, int channels)
    {
        var source = Source(Tone(1, rate, channels));
        source.Play();
        // The 60 frames cover the whole second of the clip. One more is thrown away for what may
        // remain at the end, and after it the silence must be exact.
        Assert.InRange(Listen(60), half * 0.98f, half * 1.02f);
        Listen(1);
        Assert.Equal(0, Listen(1));
    }

    [Fact]
    public void The_same_effect_twice_in_a_frame_sounds_once()
    {
        var clip = Tone(1);
        // Both sources share one clip object and start in the same frame. Added up they would
        // reach twice the level, yet it stays at one tone, and goes on at that level when the
        // first of them is stopped.
        var (one, two) = (Source(clip), Source(clip));
        one.Play();
        two.Play();
        Assert.InRange(Listen(6), half * 0.9f, half * 1.1f);
        one.Stop();
        Assert.InRange(Listen(6), half * 0.9f, half * 1.1f);
        two.Stop();
        Listen(1);
        Assert.Equal(0, Listen(1));

        one.Volume = two.Volume = 0.25f;
        one.Play();
        // The second sound begins a whole number of waves later, so that both add up.
        host.Step(3);
        // Takes the twentieth of a second that the three frames lasted, so that the mixer keeps up
        // with the clock. 440 Hz makes 22 whole waves in that time, so two tones of volume 0.25
        // add up to half of one full tone.
        host.Mixer.Mix(new float[Mixer.Rate / 20 * 2]);
        two.Play();
        Assert.InRange(Listen(6), half * 0.45f, half * 0.55f);
    }

    [Fact]
    public void Volume_changes_what_is_heard()
    {
        var source = Source(Tone(1));
        source.Loop = true;
        source.Volume = 0.5f;
        source.Play();
        Assert.InRange(Listen(6), half * 0.48f, half * 0.52f);
        source.Volume = 0;
        // These two frames are thrown away, since the change of volume may still be heard in them.
        // Volume 0 silences a source but doesn't stop it.
        Listen(2);
        Assert.Equal(0, Listen(2));
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void Many_loud_sounds_stay_within_the_scale()
    {
        for (int i = 0; i < 20; i++)
        {
            // Each source gets a clip of its own, because one clip started twice in a frame sounds
            // once. Twenty peaks of 0.5 would add up to 10; the mix must stay within 1 and still
            // come close to it.
            Source(Tone(1)).Play();
        }
        host.Step();
        var mix = new float[Mixer.Rate];
        host.Mixer.Mix(mix);
        Assert.InRange(mix.Max(), 0.9f, 1);
        Assert.InRange(mix.Min(), -1, -0.9f);
    }

    [Fact]
    public void Sounds_go_on_while_nobody_listens()
    {
        // Four seconds, of which the first two are silent and the rest stay at 0.5. Listening
        // takes 0.1 s and 180 frames pass unmixed, so the sound must be heard from 3.1 s on; had
        // it waited for the mixer, it would still be silent.
        var samples = new short[Mixer.Rate * 4];
        Array.Fill(samples, (short)16384, Mixer.Rate * 2, Mixer.Rate * 2);
        var source = Source(new SoundClip("late", Mixer.Rate, 1, samples));
        source.Play();
        Assert.Equal(0, Listen(6));
        host.Step(180);
        Assert.InRange(Listen(6), 0.45f, 0.55f);
    }

    /// <summary>The speakers need more sound even while a scene is loaded or the window is dragged.</summary>
    [Fact]
    public void A_sound_that_went_on_during_a_hitch_is_not_moved_forward_after_it()
    {
        var source = Source(Tone(2));
        source.Play();
        host.Step();
        // The speakers take a whole second while the game has moved by one frame. The long frame
        // that follows must not skip that second again: the clip would then be at its end after 2
        // s, and the half second listened to would be silent.
        host.Mixer.Mix(new float[Mixer.Rate * 2]);
        host.Frame(1);
        Assert.Equal(half, Listen(30), 0.02f);
    }

    [Fact]
    public void A_game_that_stands_still_for_longer_is_silent_and_its_sounds_go_on_afterwards()
    {
        var source = Source(Tone(1));
        source.Play();
        Listen(30);
        // Half of the clip is played by now. The first short mix while resting may still carry
        // sound and isn't checked; the two seconds after it must be silent and must not use up the
        // clip. The last 25 frames bring it to 55 of 60, so it still plays.
        host.Mixer.IsResting = true;
        host.Mixer.Mix(new float[Mixer.Rate / 10]);
        var silent = new float[Mixer.Rate * 4];
        host.Mixer.Mix(silent);
        Assert.All(silent.Chunk(1000), static part => Assert.Equal(0, part.Max()));
        host.Mixer.IsResting = false;
        Listen(25);
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void Playing_allocates_nothing()
    {
        var sources = Enumerable.Range(0, 10).Select(_ => Source(Tone(0.2f))).ToArray();
        var mix = new float[1600];
        void Frames(int count)
        {
            for (int i = 0; i < count; i++)
            {
                // A clip lasts 12 frames and its source is started again every 10, so sources are
                // also restarted while they still sound.
                sources[i % 10].Play(0.01f);
                host.Step();
                host.Mixer.Mix(mix);
            }
        }
        // Runs before the measurement, so that memory needed on first use isn't counted.
        Frames(100);
        Assert.Equal(0, NewMemory.Of(() => Frames(1000)));
    }

    /// <summary>
    /// Builds a small WAV file of 62 bytes whose fields can be made wrong one at a time. A chunk of
    /// 3 bytes and its padding byte come first, so a reader has to skip unknown chunks and round
    /// odd sizes up. The format follows at 24, the samples' chunk at 48 and its 6 bytes at 56;
    /// stated is the size written there, whatever the real one is.
    /// </summary>
    static byte[] Wav(int coding = 1, int channels = 1, int rate = 8000, int bits = 16, string data = "data", int stated = 6)
    {
        var wav = new byte[12 + 8 + 3 + 1 + 8 + 16 + 8 + 6];
        "RIFF0000WAVEodd "u8.CopyTo(wav);
        wav[16] = 3;
        "fmt "u8.CopyTo(wav.AsSpan(24));
        wav[28] = 16;
        var format = wav.AsSpan(32);
        BinaryPrimitives.WriteInt16LittleEndian(format, (short)coding);
        BinaryPrimitives.WriteInt16LittleEndian(format[2..], (short)channels);
        BinaryPrimitives.WriteInt32LittleEndian(format[4..], rate);
        BinaryPrimitives.WriteInt16LittleEndian(format[14..], (short)bits);
        for (int i = 0; i < 4; i++) wav[48 + i] = (byte)data[i];
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(52), stated);
        wav[56] = 1;
        return wav;
    }

    /// <summary>A second and a half of sound; each take in it is louder than the one before.</summary>
    static byte[] Takes(params int[] starts)
    {
        const int frames = Mixer.Rate * 3 / 2;
        // The cue chunk has 8 bytes of header, a count of 4 bytes and 24 bytes for each cue, whose
        // last 4 hold the frame where the take starts.
        int cues = 12 + starts.Length * 24;
        var wav = new byte[44 + cues + frames * 2];
        Wav(rate: Mixer.Rate).AsSpan(32, 16).CopyTo(wav.AsSpan(20));
        "RIFF0000WAVEfmt "u8.CopyTo(wav);
        wav[16] = 16;
        "cue "u8.CopyTo(wav.AsSpan(36));
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(40), cues - 8);
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(44), starts.Length);
        for (int i = 0; i < starts.Length; i++) BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(48 + i * 24 + 20), starts[i]);
        "data"u8.CopyTo(wav.AsSpan(36 + cues));
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(40 + cues), frames * 2);
        for (int i = 0; i < frames; i++)
            BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(44 + cues + i * 2), (short)(8192 * starts.Count(s => s <= i)));
        return wav;
    }

    [Fact]
    public void Takes_of_a_sound_are_played_in_turn()
    {
        // The first take lasts half a second at 0.25, the second a whole second at 0.5, and the
        // third start comes back to the first. After 29 + 3 frames the short take of 30 is over
        // while the long one goes on.
        var source = Source(SoundClip.Read("knock", Takes(0, Mixer.Rate / 2)));
        foreach (var (level, isLong) in new[] { (0.25f, false), (0.5f, true), (0.25f, false) })
        {
            source.Play();
            Assert.InRange(Listen(29), level * 0.99f, level * 1.01f);
            Listen(3);
            Assert.Equal(isLong, source.IsPlaying);
            Assert.InRange(Listen(5), isLong ? 0.49f : 0, isLong ? 0.51f : 0.001f);
            source.Stop();
            Listen(1);
        }
        // Refused are a first take that doesn't start at 0, two that start at the same frame, and
        // one that starts behind the end at 1.5 seconds.
        foreach (int[] starts in new int[][] { [10], [0, 0], [0, Mixer.Rate * 2] })
            Assert.Contains("take", Assert.Throws<FormatException>(() => SoundClip.Read("knock", Takes(starts))).Message);
    }

    /// <summary>
    /// A file in memory that counts how often it is opened. Data can be replaced during a test, and
    /// both Length and the next opening then follow the new bytes.
    /// </summary>
    sealed class Recording(byte[] data, string ending = ".wav") : AssetFile("tune", ending)
    {
        internal byte[] Data = data;
        internal int Reads;
        public override long Length => Data.Length;
        public override AssetFile? Beside(string name) => null;

        protected override Stream OpenFile()
        {
            Reads++;
            return new MemoryStream(Data);
        }
    }

    [Fact]
    public void Music_is_in_memory_only_while_it_plays()
    {
        const int seconds = 50, head = 44;
        var wav = new byte[head + seconds * Mixer.Rate * 2];
        "RIFF0000WAVEfmt "u8.CopyTo(wav);
        wav[16] = 16;
        Wav(rate: Mixer.Rate).AsSpan(32, 16).CopyTo(wav.AsSpan(20));
        "data"u8.CopyTo(wav.AsSpan(36));
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(40), wav.Length - head);
        for (int i = head; i < wav.Length; i += 2) BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(i), 16384);

        var file = new Recording(wav);
        var source = Source(SoundClip.Read(file));
        Assert.Equal(seconds, source.Clip!.Seconds);
        // The tuple is evaluated from left to right, so Reads is taken after the play. Reading the
        // clip opened the file once and each play opens it once more.
        Assert.Equal((0.5f, 2), (Play(), file.Reads));
        Assert.Equal((0.5f, 3), (Play(), file.Reads));
        // The file was there when the program started, but has been replaced or emptied since.
        file.Data = wav[..(head + 100)];
        Assert.Equal(0, Play());
        file.Data = [];
        Assert.Equal(0, Play());

        float Play()
        {
            GC.Collect();
            source.Play();
            float level = Listen(5);
            Assert.True(source.IsPlaying);
            source.Stop();
            Listen(1);
            return level;
        }
    }

    /// <summary>Half a second of 440 Hz at half the full level, as Ogg Vorbis.</summary>
    static readonly byte[] speech = File.ReadAllBytes(Path.Combine(Path.GetDirectoryName(ContentFolder.Path)!, "tests", "Platform.Tests", "tone.ogg"));

    [Fact]
    public void Speech_is_read_again_each_time_it_plays_and_starting_it_needs_no_memory()
    {
        Assert.Equal("A4, half a second", Ogg.Title(speech));
        var file = new Recording(speech, ".ogg");
        var clip = SoundClip.Read(file);
        Assert.Equal(0, file.Reads);
        Assert.Equal((24000, 1, 12000), (clip.Rate, clip.Channels, clip.Frames));
        var source = Source(clip);
        // Keeps the smallest of three rounds, since the first may need memory for things done
        // once. What Play and one step allocate on this thread is measured, not what Listen does.
        long least = long.MaxValue;
        for (int reads = 2; reads < 5; reads++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            source.Play();
            host.Step();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
            Assert.InRange(Listen(20), half * 0.95f, half * 1.05f);
            Assert.Equal(reads, file.Reads);
            Listen(12);
            Assert.False(source.IsPlaying);
            Assert.Equal(0, Listen(1));
        }
        Assert.Equal(0, least);
    }

    [Fact]
    public void Speakers_go_on_while_speech_is_read_and_a_delay_passes_meanwhile()
    {
        var source = Source(SoundClip.Read(new Recording(speech, ".ogg")));
        source.Play(delay: 0.2f);
        var mix = new float[Mixer.Rate / 60 * 2];
        // Twelve frames are the 0.2 s of the delay. The live mixes return silence meanwhile, and
        // the speech must then be heard at its full level straight away.
        for (int frame = 0; frame < 12; frame++)
        {
            host.Step();
            host.Mixer.Mix(mix, isLive: true);
            Assert.Equal(0, mix.Max());
        }
        Assert.InRange(Listen(3), half * 0.9f, half * 1.1f);
    }

    [Theory]
    [InlineData(0, 100)]
    [InlineData(0, 3000)]
    [InlineData(60, 4003)]
    public void A_damaged_recording_is_silent_and_named(int from, int to)
    {
        // A recording cut off at its end stays silent without this message; one that lacks its
        // first 60 bytes is reported. Forty frames are more than the half second of speech, so the
        // sound must also have left the mixer.
        using var log = Log.Capture(out var lines);
        var source = Source(SoundClip.Read(new Recording(speech[from..to], ".ogg")));
        source.Play();
        Listen(40);
        Assert.False(source.IsPlaying);
        Assert.Equal(0, host.Mixer.Count);
        Assert.Equal(from > 0, lines.Exists(static line => line.Contains("not an Ogg Vorbis file")));
    }

    [Fact]
    public void Samples_that_nobody_hears_are_not_read()
    {
        var file = new Recording(Wav());
        var source = Source(SoundClip.Read(file));
        source.Play();
        // Reading the clip opens the file once and Play adds nothing; the second opening comes
        // with the first mix.
        Assert.Equal(1, file.Reads);
        Listen(1);
        Assert.Equal(2, file.Reads);

        // With this flag set, reading the clip leads to the second opening without any play. That
        // may happen a little later, so the test waits up to 10 s. The flag is static and has to
        // be put back for other tests.
        Mixer.IsHeard = true;
        SoundClip.Read(file = new Recording(Wav()));
        try { Assert.True(SpinWait.SpinUntil(() => file.Reads == 2, 10_000), "speakers have to wait for the first sound"); }
        finally { Mixer.IsHeard = false; }
    }

    [Fact]
    public void Wav_files_are_read_and_bad_ones_named()
    {
        // Six bytes are three mono frames of 16 bits. With two channels and a stated size of -1
        // the reader takes what is there: one frame of 4 bytes, and the 2 left over are dropped.
        Assert.Equal(3, SoundClip.Read("a", Wav()).Frames);
        Assert.Equal(1, SoundClip.Read("a", Wav(channels: 2, stated: -1)).Frames);
        foreach (var (wav, says) in new (byte[], string)[]
        {
            ([], "not a WAV file"), (new byte[100], "not a WAV file"), (Wav()[..40], "format chunk"), (Wav()[..48], "no samples"),
            (Wav(data: "dada"), "no samples"), (Wav(coding: 3), "coding 3"), (Wav(bits: 24), "24 bits"),
            (Wav(channels: 6), "6 channels"), (Wav(rate: 0), "0 samples a second"),
        })
            Assert.Contains(says, Assert.Throws<FormatException>(() => SoundClip.Read("a", wav)).Message);
    }
}
