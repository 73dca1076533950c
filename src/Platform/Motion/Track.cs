namespace Ballclub.Platform.Motion;

enum Curve : byte { Soft, Linear, Hold }

/// <summary>One key of a channel, as written in the motion's text.</summary>
sealed record Key(float Time, float[] Values, Curve Curve, bool FromGround)
{
    /// <summary>By how much its numbers change in a second. Only set where a part of a motion begins or ends in full swing.</summary>
    public float[]? Speed { get; init; }
}

/// <summary>
/// The curve of one channel through its keys. It never overshoots a key, so a foot that two keys put on the same spot doesn't
/// move in between.
/// </summary>
sealed class Track
{
    public readonly Key[] Keys;
    /// <summary>
    /// PERF: each tick needs everybody's hips, so the data is stored together in arrays: the times of all keys, then the
    /// numbers and slopes of one key after the other.
    /// </summary>
    readonly float[] times, numbers;
    /// <summary>How many numbers the keys have. The rest of the channel stays 0.</summary>
    readonly int width;

    public Track(List<Key> keys, bool loops)
    {
        Keys = [.. keys.OrderBy(static k => k.Time)];
        times = [.. Keys.Select(static k => k.Time)];
        width = Keys.Select(static k => Math.Max(Used(k.Values), Used(k.Speed))).DefaultIfEmpty().Max();
        numbers = new float[Keys.Length * width * 2];
        for (int i = 0; i < Keys.Length; i++)
            for (int n = 0; n < width; n++)
                (numbers[i * width * 2 + n], numbers[i * width * 2 + width + n]) = (Keys[i].Values[n], Slope(i, n, loops));
    }

    static int Used(float[]? numbers) => numbers.AsSpan().LastIndexOfAnyExcept(0) + 1;

    public bool IsEmpty => Keys.Length == 0;

    /// <summary>The kind of curve from that time to the next key.</summary>
    public Curve CurveAt(float time) => Keys.LastOrDefault(k => k.Time <= time)?.Curve ?? Curve.Soft;

    /// <summary>By how much its numbers change in a second at that time.</summary>
    public float[] SpeedAt(float time)
    {
        const float instant = 0.002f;
        float[] before = new float[Pose.Width], after = new float[Pose.Width];
        Sample(time - instant, before);
        Sample(time + instant, after);
        return [.. after.Select((value, n) => (value - before[n]) / (2 * instant))];
    }

    float Slope(int i, int n, bool loops)
    {
        bool first = i == 0, end = i == Keys.Length - 1;
        if (Keys.Length < 2) return 0;
        if ((first || end) && !loops) return Keys[i].Speed?[n] ?? 0;
        // In a loop the last key is the first one again.
        Key before = first ? Keys[^2] : Keys[i - 1], after = end ? Keys[1] : Keys[i + 1], at = Keys[i];
        float spanBefore = first ? Keys[^1].Time - before.Time : at.Time - before.Time;
        float spanAfter = end ? after.Time - Keys[0].Time : after.Time - at.Time;
        float a = ((first ? Keys[^1] : at).Values[n] - before.Values[n]) / spanBefore;
        float b = (after.Values[n] - (end ? Keys[0] : at).Values[n]) / spanAfter;
        return a * b <= 0 ? 0 : (spanBefore + spanAfter) / (spanBefore / a + spanAfter / b);
    }

    public void Sample(float time, Span<float> into)
    {
        if (Keys.Length == 0) return;
        int i = times.Length - 1;
        while (i > 0 && times[i] > time) i--;
        var curve = Keys[i].Curve;
        if (i == times.Length - 1 || curve == Curve.Hold || time <= times[i])
        {
            Keys[i].Values.CopyTo(into);
            return;
        }
        into[width..].Clear();
        float span = times[i + 1] - times[i], t = (time - times[i]) / span;
        var two = numbers.AsSpan(i * width * 2, width * 4);
        ReadOnlySpan<float> from = two[..width], leave = two.Slice(width, width), to = two.Slice(width * 2, width), arrive = two[(width * 3)..];
        if (curve == Curve.Linear)
        {
            for (int n = 0; n < from.Length; n++) into[n] = from[n] + (to[n] - from[n]) * t;
            return;
        }
        float t2 = t * t, t3 = t2 * t, ofA = 2 * t3 - 3 * t2 + 1, slopeA = (t3 - 2 * t2 + t) * span, slopeB = (t3 - t2) * span;
        for (int n = 0; n < from.Length; n++)
            into[n] = ofA * from[n] + (1 - ofA) * to[n] + slopeA * leave[n] + slopeB * arrive[n];
    }
}
