using System.Buffers.Binary;

namespace Ballclub.Baker;

/// <summary>
/// A buffer for sound, with a left and a right channel. Instruments only play into the left one; <see cref="Add"/> then gives
/// them their position.
/// </summary>
sealed class Tape
{
    /// <summary>Samples in a second. This is enough for the crack of a bat; the mixer converts it to the device's own rate.</summary>
    public const int Rate = 32000;

    const float Fade = 0.004f, Silence = 0.0006f;

    public readonly float[] Left, Right;

    public Tape(float seconds) => (Left, Right) = (new float[(int)(seconds * Rate)], new float[(int)(seconds * Rate)]);
    Tape(float[] left, float[] right) => (Left, Right) = (left, right);

    /// <summary>An empty tape of exactly the same length.</summary>
    public Tape Blank() => new(new float[Left.Length], new float[Left.Length]);

    /// <summary>The first channel of a recording, converted to <see cref="Rate"/>.</summary>
    public static Tape Of(short[] samples, int channels, int rate)
    {
        var recorded = new Tape(new float[samples.Length / channels], []);
        for (int i = 0; i < recorded.Left.Length; i++) recorded.Left[i] = samples[i * channels] / 32768f;
        var tape = new Tape((float)recorded.Left.Length / rate);
        tape.Mix(recorded, 0, (float)rate / Rate, 1);
        return tape;
    }

    public float Seconds => (float)Left.Length / Rate;

    /// <summary>The part of the left channel for a note. What lies beyond the end is cut off.</summary>
    public Span<float> From(float start, float seconds)
    {
        int first = Math.Clamp((int)(start * Rate), 0, Left.Length);
        return Left.AsSpan(first, Math.Min((int)(seconds * Rate), Left.Length - first));
    }

    /// <summary>Adds another tape's left channel to this one, faster or slower.</summary>
    public void Mix(Tape other, float start, float speed, float volume)
    {
        var to = From(start, other.Seconds / speed);
        for (int i = 0; i < to.Length; i++)
        {
            float at = i * speed;
            int k = (int)at;
            if (k + 1 >= other.Left.Length) break;
            to[i] += (other.Left[k] + (other.Left[k + 1] - other.Left[k]) * (at - k)) * volume;
        }
    }

    /// <summary>Removes the slow drift that filters leave, which would limit the volume and make clicks at the ends.</summary>
    public void Balance()
    {
        float slow = 0;
        for (int i = 0; i < Left.Length; i++)
        {
            slow += (Left[i] - slow) * 0.004f;
            Left[i] -= slow;
        }
    }

    public void Add(Tape track, float volume, float pan)
    {
        float left = volume * MathF.Sqrt((1 - pan) / 2) * 1.4142f, right = volume * MathF.Sqrt((1 + pan) / 2) * 1.4142f;
        for (int i = 0; i < Left.Length; i++)
        {
            Left[i] += track.Left[i] * left;
            Right[i] += track.Left[i] * right;
        }
    }

    /// <summary>
    /// Makes a loop: what sounds beyond its end continues at its beginning. For sounds without rhythm, end and beginning are
    /// cross-faded, otherwise they would be heard as a swell.
    /// </summary>
    public Tape Round(float seconds, float blend)
    {
        int length = (int)(seconds * Rate), fade = (int)(blend * Rate);
        var made = new Tape(new float[length], new float[length]);
        foreach (var (from, to) in (ReadOnlySpan<(float[], float[])>)[(Left, made.Left), (Right, made.Right)])
            for (int i = 0; i < from.Length; i++)
            {
                float part = i < fade ? MathF.Sin(i / (float)fade * MathF.PI / 2) : i < length || fade == 0 ? 1 : i < length + fade ? MathF.Cos((i - length) / (float)fade * MathF.PI / 2) : 0;
                to[i % length] += from[i] * part;
            }
        return made;
    }

    /// <summary>
    /// Adds the echo of a room: eight delay lines of different lengths that feed each other, shorter ones for a small room.
    /// Rough walls scatter the sound first, otherwise a knock would be heard eight times. A loop is played twice, so that its
    /// beginning has the echo of its end.
    /// </summary>
    public void Echo(float amount, float hall, bool loop)
    {
        const int Lines = 8;
        float size = Math.Clamp(hall / 1.2f, 0.2f, 1.3f);
        Span<int> lengths = [1187, 1373, 1531, 1709, 1873, 2017, 2179, 2311];
        foreach (ref int length in lengths) length = (int)(length * size);
        Wall[] left = [new(241), new(83), new(157)], right = [new(211), new(97), new(173)];
        var lines = new float[Lines][];
        Span<int> place = stackalloc int[Lines];
        Span<float> dull = stackalloc float[Lines], keep = stackalloc float[Lines];
        for (int k = 0; k < Lines; k++)
        {
            lines[k] = new float[lengths[k]];
            keep[k] = MathF.Pow(0.001f, lengths[k] / (hall * Rate));
        }
        for (int round = loop ? 0 : 1; round < 2; round++)
            for (int i = 0; i < Left.Length; i++)
            {
                float west = Left[i] * 0.35f, east = Right[i] * 0.35f, sum = 0;
                foreach (var wall in left) west = wall.Next(west);
                foreach (var wall in right) east = wall.Next(east);
                for (int k = 0; k < Lines; k++) sum += dull[k] += (lines[k][place[k]] - dull[k]) * 0.55f;
                for (int k = 0; k < Lines; k++)
                {
                    lines[k][place[k]] = (k % 2 == 0 ? west : east) + (dull[k] - sum / 4) * keep[k];
                    if (++place[k] == lengths[k]) place[k] = 0;
                }
                if (round == 0) continue;
                Left[i] += (dull[0] + dull[2] + dull[4] + dull[6]) * amount;
                Right[i] += (dull[1] + dull[3] + dull[5] + dull[7]) * amount;
            }
    }

    /// <summary>An all-pass filter: it keeps the volume of all notes but spreads them in time.</summary>
    sealed class Wall(int length)
    {
        readonly float[] line = new float[length];
        int at;

        public float Next(float x)
        {
            const float Rough = 0.62f;
            float old = line[at], y = old - Rough * x;
            line[at] = x + Rough * y;
            if (++at == line.Length) at = 0;
            return y;
        }
    }

    /// <summary>
    /// Sets the volume by the loudest twentieth of a second, since that is what ears compare, and rounds off peaks that are still too high.
    /// </summary>
    public void Level(float decibel)
    {
        int window = Rate / 20;
        double loudest = 1e-9;
        for (int i = 0; i < Left.Length; i += window / 2)
        {
            double sum = 0;
            int end = Math.Min(i + window, Left.Length);
            for (int k = i; k < end; k++) sum += Left[k] * Left[k] + Right[k] * Right[k];
            loudest = Math.Max(loudest, sum / 2 / window);
        }
        float gain = MathF.Pow(10, decibel / 20) / (float)Math.Sqrt(loudest);
        foreach (var side in (ReadOnlySpan<float[]>)[Left, Right])
            for (int i = 0; i < side.Length; i++) side[i] = Soft(side[i] * gain);

        static float Soft(float x)
        {
            const float Knee = 0.5f, Top = 0.89f;
            float size = Math.Abs(x);
            return size <= Knee ? x : MathF.Sign(x) * (Knee + (Top - Knee) * MathF.Tanh((size - Knee) / (Top - Knee)));
        }
    }

    int end = -1;
    int[] starts = [0];

    /// <summary>Joins takes one behind the other, and remembers where each begins.</summary>
    public static Tape Join(Tape[] takes)
    {
        int length = takes.Sum(static t => t.Frames), at = 0;
        var joined = new Tape(new float[length], new float[length]) { starts = new int[takes.Length] };
        for (int i = 0; i < takes.Length; at += takes[i++].Frames)
        {
            joined.starts[i] = at;
            takes[i].Left.AsSpan(0, takes[i].Frames).CopyTo(joined.Left.AsSpan(at));
            takes[i].Right.AsSpan(0, takes[i].Frames).CopyTo(joined.Right.AsSpan(at));
        }
        return joined;
    }

    int Frames => end < 0 ? Left.Length : end;

    /// <summary>Cuts off the silence at the end, with a short fade so that nothing clicks.</summary>
    public void Trim()
    {
        end = Left.Length;
        while (end > 1 && Math.Abs(Left[end - 1]) < Silence && Math.Abs(Right[end - 1]) < Silence) end--;
        int fade = Math.Min((int)(Fade * Rate), end);
        for (int i = 0; i < fade; i++)
        {
            Left[end - 1 - i] *= (float)i / fade;
            Right[end - 1 - i] *= (float)i / fade;
        }
    }

    /// <summary>Writes a WAV file, with a single channel if both are the same. Cue points mark where several takes begin.</summary>
    public void Write(Stream stream)
    {
        int frames = Frames, cues = starts.Length > 1 ? 12 + starts.Length * 24 : 0;
        int channels = Left.AsSpan(0, frames).SequenceEqual(Right.AsSpan(0, frames)) ? 1 : 2;
        var data = new byte[44 + cues + frames * channels * 2];
        var at = data.AsSpan();
        "RIFF"u8.CopyTo(at);
        BinaryPrimitives.WriteInt32LittleEndian(at[4..], data.Length - 8);
        "WAVEfmt "u8.CopyTo(at[8..]);
        BinaryPrimitives.WriteInt32LittleEndian(at[16..], 16);
        BinaryPrimitives.WriteInt16LittleEndian(at[20..], 1);
        BinaryPrimitives.WriteInt16LittleEndian(at[22..], (short)channels);
        BinaryPrimitives.WriteInt32LittleEndian(at[24..], Rate);
        BinaryPrimitives.WriteInt32LittleEndian(at[28..], Rate * channels * 2);
        BinaryPrimitives.WriteInt16LittleEndian(at[32..], (short)(channels * 2));
        BinaryPrimitives.WriteInt16LittleEndian(at[34..], 16);
        if (cues > 0)
        {
            "cue "u8.CopyTo(at[36..]);
            BinaryPrimitives.WriteInt32LittleEndian(at[40..], cues - 8);
            BinaryPrimitives.WriteInt32LittleEndian(at[44..], starts.Length);
            for (int i = 0; i < starts.Length; i++)
            {
                var cue = at[(48 + i * 24)..];
                BinaryPrimitives.WriteInt32LittleEndian(cue, i + 1);
                BinaryPrimitives.WriteInt32LittleEndian(cue[4..], starts[i]);
                "data"u8.CopyTo(cue[8..]);
                BinaryPrimitives.WriteInt32LittleEndian(cue[20..], starts[i]);
            }
        }
        at = at[(36 + cues)..];
        "data"u8.CopyTo(at);
        BinaryPrimitives.WriteInt32LittleEndian(at[4..], frames * channels * 2);
        for (int i = 0; i < frames; i++)
            for (int c = 0; c < channels; c++)
                BinaryPrimitives.WriteInt16LittleEndian(at[(8 + (i * channels + c) * 2)..], (short)MathF.Round((c == 0 ? Left : Right)[i] * 32767));
        stream.Write(data);
    }
}
