namespace Ballclub.Platform.Sound;

/// <summary>One clip that is being played by the mixer. Voices are reused, so that playing a sound allocates nothing.</summary>
sealed class Voice
{
    internal SoundSource? Owner;
    internal SoundClip Clip = null!;
    Tape? tape;
    short[] samples = [];
    internal long Frame;
    internal bool Held, Ending;
    double place, step;
    int from, to, channels;
    long silence;
    float loudness;
    const float Unset = -1;

    internal bool IsOver { get; private set; }

    internal void Begin(SoundSource owner, SoundClip clip, (int From, int To) take, double delay, int rate, long frame)
    {
        (Owner, Clip, Frame, Held, Ending, IsOver) = (owner, clip, frame, false, false, false);
        tape = clip.Tape;
        (from, to) = take;
        channels = clip.Channels;
        (place, step, silence) = (from, (double)clip.Rate / rate, (long)(delay * rate));
        loudness = Unset;
    }

    /// <summary>Releases everything that the voice refers to, until it is used again.</summary>
    internal void Rest()
    {
        tape?.Rest();
        (Owner, Clip, tape, samples) = (null, null!, null, []);
    }

    /// <summary>True for the same sound, started in the same frame: together, the two would only be louder.</summary>
    internal bool IsTwinOf(Voice other) =>
        Clip == other.Clip && Frame == other.Frame && silence == other.silence && !Held && !other.Held && !Ending && !other.Ending;

    internal float Wanted => Ending || Held ? 0 : Owner!.Loudness;

    /// <summary>Adds its next samples to the mix. The volume changes gradually, since a jump would be heard as a click.</summary>
    internal void Add(Span<float> mix, float wanted, bool isLive)
    {
        if (samples.Length == 0)
        {
            if (isLive && !tape!.IsRead)
            {
                tape.Start();
                if (!Held) silence = Math.Max(0, silence - mix.Length / 2);
                IsOver = Ending;
                return;
            }
            samples = tape!.Samples;
        }
        // A clip begins at its full volume. If the volume rose gradually, the crack of a bat would lose its sharpness.
        if (loudness == Unset) loudness = wanted;
        int frames = mix.Length / 2, i = 0;
        float now = loudness / 32768, slide = (wanted - loudness) / 32768 / frames;
        loudness = wanted;
        if (Held && now == 0 && !Ending) return;
        if (silence > 0)
        {
            i = (int)Math.Min(silence, frames);
            silence -= i;
        }
        bool loop = Owner is { Loop: true };
        for (; i < frames; i++, now += slide)
        {
            if (place >= to && !Round(loop)) break;
            int at = (int)place;
            float part = (float)(place - at);
            float left = Sample(at, 0, part, loop), right = channels == 1 ? left : Sample(at, 1, part, loop);
            mix[i * 2] += left * now;
            mix[i * 2 + 1] += right * now;
            place += step;
        }
        if (Ending) IsOver = true;
    }

    /// <summary>Moves on in the clip without playing it.</summary>
    internal void Skip(long frames)
    {
        if (Ending) IsOver = true;
        if (Held) return;
        long quiet = Math.Min(silence, frames);
        silence -= quiet;
        place += (frames - quiet) * step;
        if (place >= to) Round(Owner is { Loop: true });
        loudness = Wanted;
    }

    bool Round(bool loop)
    {
        if (loop) place = from + (place - from) % (to - from);
        else IsOver = true;
        return loop;
    }

    // Interpolates with a curve through four samples. With a straight line between two, a clip with half the device's sample
    // rate would sound dull.
    float Sample(int at, int channel, float part, bool loop)
    {
        if (part == 0) return samples[at * channels + channel];
        float a = At(at - 1), b = At(at), c = At(at + 1), d = At(at + 2);
        return b + 0.5f * part * (c - a + part * (2 * a - 5 * b + 4 * c - d + part * (3 * (b - c) + d - a)));

        float At(int frame)
        {
            if (loop) frame = frame < from ? to - 1 : frame >= to ? frame - to + from : frame;
            return frame < from || frame >= to ? 0 : samples[frame * channels + channel];
        }
    }
}
