using System.Numerics;

namespace Ballclub.Platform.Motion;

/// <summary>The parts of a person that a motion's text controls.</summary>
public enum Channel { Root, Hips, Spine, Head, FootR, FootL, HandR, HandL, Bat }

/// <summary>A set of channels. If only the hips are needed, the hands don't have to be calculated.</summary>
[Flags]
public enum Channels { None, Hips = 1 << Channel.Hips, All = (1 << Channel.Bat + 1) - 1 }

static class ChannelsExtensions
{
    public static bool Has(this Channels channels, Channel channel) => ((int)channels >> (int)channel & 1) != 0;

    /// <summary>The number of channels up to the last one in the set, as the end for loops.</summary>
    public static int End(this Channels channels) => 32 - BitOperations.LeadingZeroCount((uint)channels);
}

/// <summary>
/// A pose in terms a person can write: where hips, feet and hands are and how the trunk turns, in centimetres and degrees. Poses are
/// blended number by number, and the bones are calculated afterwards. So a pose between two others also has its feet on the ground.
/// </summary>
public sealed class Pose
{
    /// <summary>The numbers of one channel.</summary>
    public const int Width = 14;
    public const int Size = 9 * Width;

    /// <summary>The channels as texts name them.</summary>
    public static readonly string[] Names = ["root", "hips", "spine", "head", "foot.R", "foot.L", "hand.R", "hand.L", "bat"];

    /// <summary>
    /// The words for each channel, with the index of their first number and how many they have. "at" is the position at the
    /// beginning of a line.
    /// </summary>
    public static readonly Dictionary<string, (int First, int Count)>[] Words =
    [
        new() { ["at"] = (0, 3), ["turn"] = (3, 1) },
        new() { ["at"] = (0, 3), ["turn"] = (3, 1), ["lean"] = (4, 1), ["tilt"] = (5, 1) },
        new() { ["turn"] = (3, 1), ["lean"] = (4, 1), ["tilt"] = (5, 1) },
        new() { ["turn"] = (3, 1), ["lean"] = (4, 1), ["tilt"] = (5, 1) },
        new() { ["at"] = (0, 3), ["turn"] = (3, 1), ["heel"] = (4, 1), ["knee"] = (5, 1) },
        new() { ["at"] = (0, 3), ["turn"] = (3, 1), ["heel"] = (4, 1), ["knee"] = (5, 1) },
        new() { ["at"] = (0, 3), ["elbow"] = (3, 3), ["palm"] = (6, 3), ["point"] = (9, 3), ["curl"] = (12, 1) },
        new() { ["at"] = (0, 3), ["elbow"] = (3, 3), ["palm"] = (6, 3), ["point"] = (9, 3), ["curl"] = (12, 1) },
        new() { ["at"] = (0, 3), ["aim"] = (3, 1), ["up"] = (4, 1), ["right"] = (5, 1), ["left"] = (6, 1) },
    ];

    public readonly float[] Values = new float[Size];

    public Pose() => Rest();

    /// <summary>Sets the pose to standing upright with hanging arms.</summary>
    public void Rest()
    {
        for (var c = Channel.Root; c <= Channel.Bat; c++) AtRest(c).CopyTo(Of(c));
    }

    static readonly float[][] rest =
    [
        Whole(), Whole(0, 97, 0), Whole(), Whole(), Whole(12, 0, 10, 8), Whole(-12, 0, 10, -8),
        Whole(9, -50, 6, 0.3f, -0.3f, -1, 0, 0, 0, 0, 0, 0, 12), Whole(-9, -50, 6, -0.3f, -0.3f, -1, 0, 0, 0, 0, 0, 0, 12), Whole(),
    ];

    static float[] Whole(params ReadOnlySpan<float> first)
    {
        var values = new float[Width];
        first.CopyTo(values);
        return values;
    }

    /// <summary>The values of a channel that a motion doesn't mention.</summary>
    public static ReadOnlySpan<float> AtRest(Channel channel) => rest[(int)channel];

    public Span<float> Of(Channel channel) => Values.AsSpan((int)channel * Width, Width);

    /// <summary>The place of a channel in metres.</summary>
    public Vector3 Place(Channel channel) => Triple(channel, 0) / 100;

    public Vector3 Triple(Channel channel, int first)
    {
        int at = (int)channel * Width + first;
        return new Vector3(Values[at], Values[at + 1], Values[at + 2]);
    }

    public Quaternion Rotation(Channel channel, float share = 1)
    {
        var v = Of(channel);
        return Turned(v[3] * share, v[4] * share, v[5] * share);
    }

    /// <summary>A turn to the right, then a lean forwards, then a tilt to the right, in degrees.</summary>
    public static Quaternion Turned(float turn, float lean, float tilt)
    {
        const float degree = MathF.PI / 180;
        return Quaternion.CreateFromYawPitchRoll(turn * degree, lean * degree, -tilt * degree);
    }

    /// <summary>Shifts whatever stands on the ground, in cm.</summary>
    public void Move(float x, float z)
    {
        foreach (var channel in (ReadOnlySpan<Channel>)[Channel.Hips, Channel.FootR, Channel.FootL, Channel.Bat])
        {
            int i = (int)channel * Width;
            Values[i] += x;
            Values[i + 2] += z;
        }
    }

    public void CopyFrom(Pose other) => other.Values.CopyTo(Values, 0);

    /// <summary>Whether a number is an angle, which continues at -180 after 180.</summary>
    public static bool IsCircle(int index) => index % Width == 3 && index / Width < (int)Channel.HandR || index == (int)Channel.Bat * Width + 3;

    /// <summary>The shorter way round between two angles.</summary>
    public static float Shorter(float degrees) => degrees - 360 * MathF.Round(degrees / 360);

    /// <summary>Moves this pose part of the way towards another one.</summary>
    public void Blend(Pose to, float share, Channels channels = Channels.All)
    {
        for (int c = 0; c < channels.End(); c++)
        {
            if (!channels.Has((Channel)c)) continue;
            for (int i = c * Width; i < (c + 1) * Width; i++)
            {
                float way = to.Values[i] - Values[i];
                Values[i] += (MathF.Abs(way) > 180 && IsCircle(i) ? Shorter(way) : way) * share;
            }
        }
    }

    /// <summary>Mirrors the pose, for a left-handed person instead of a right-handed one.</summary>
    public void Mirror(Channels channels = Channels.All)
    {
        if (channels == Channels.Hips)
        {
            Negate(Channel.Hips, 0, 3, 5);
            return;
        }
        Swap(Channel.FootR, Channel.FootL);
        Swap(Channel.HandR, Channel.HandL);
        for (var c = Channel.Root; c <= Channel.Head; c++) Negate(c, 0, 3, 5);
        Negate(Channel.FootR, 0, 3);
        Negate(Channel.FootL, 0, 3);
        Negate(Channel.HandR, 0, 3, 6, 9);
        Negate(Channel.HandL, 0, 3, 6, 9);
        Negate(Channel.Bat, 0, 3);
        // Which hand holds the bat, and which is the upper one.
        var bat = Of(Channel.Bat);
        (bat[5], bat[6], bat[7]) = (bat[6], bat[5], 1 - bat[7]);
    }

    void Negate(Channel channel, params ReadOnlySpan<int> numbers)
    {
        var values = Of(channel);
        foreach (int i in numbers) values[i] = -values[i];
    }

    void Swap(Channel a, Channel b)
    {
        Span<float> x = Of(a), y = Of(b);
        for (int i = 0; i < Width; i++) (x[i], y[i]) = (y[i], x[i]);
    }
}
