using System.Numerics;
using Ballclub.Platform.Flow;

namespace Ballclub.Desktop.Space;

/// <summary>
/// The moment of the match that a picture shows, counted in ticks. Everything moves only in ticks, 60 in a second of the match. But
/// a screen may show another number of pictures, and during a pitch the time of the match runs slower. So a picture often shows a
/// moment between the last two ticks. Values from before the last cut belong to another shot.
/// </summary>
readonly record struct Moment(double Tick, long Cut)
{
    public static Moment Latest => new(double.MaxValue, 0);
}

/// <summary>
/// Chooses the moments of the pictures so that the same time passes between any two. No picture can show more than the last tick, so
/// all are late by the same part of a tick. If each picture has a tick of its own, none is late.
/// </summary>
sealed class PictureTime
{
    /// <summary>By how many ticks a second the pictures catch up, when they are later than they have to be.</summary>
    const float CatchUp = 0.05f;
    float late;

    /// <summary>Returns the moment of the next picture in ticks.</summary>
    public double Next()
    {
        float since = Time.SinceTick / Time.Step;
        late = MathF.Max(late - CatchUp * Time.RealDelta, since);
        return Time.Ticks + since - late;
    }
}

/// <summary>Values of the last two ticks in which something was drawn, from which those for a moment between them are calculated.</summary>
sealed class Between(int count)
{
    /// <summary>If a value changes by more than this in one tick, it hasn't moved there but was put there.</summary>
    const float Apart = 1.2f;
    /// <summary>After this many ticks without being drawn, it begins anew.</summary>
    const int Long = 8;

    Vector4[] before = new Vector4[count], last = new Vector4[count];
    long beforeTick = -Long, lastTick = -Long;

    /// <summary>The values of the latest tick. Fill them in for each picture.</summary>
    public Span<Vector4> Latest
    {
        get
        {
            if (lastTick != Time.Ticks) (before, last, beforeTick, lastTick) = (last, before, lastTick, Time.Ticks);
            return last;
        }
    }

    /// <summary>True if the latest values don't follow from those before.</summary>
    public bool IsNew
    {
        get
        {
            long ticks = lastTick - beforeTick;
            bool isNew = ticks is < 1 or >= Long;
            for (int i = 0; i < Math.Min(count, 3); i++) isNew |= Vector4.Distance(before[i], last[i]) > Apart * ticks;
            return isNew;
        }
    }

    public void Fill(Span<Vector4> values, Moment moment)
    {
        float share = moment.Tick >= lastTick || beforeTick < moment.Cut || IsNew ? 1 : (float)((moment.Tick - beforeTick) / (lastTick - beforeTick));
        for (int i = 0; i < values.Length; i++) values[i] = share == 1 ? last[i] : Vector4.Lerp(before[i], last[i], MathF.Max(share, 0));
    }
}
