using System.Numerics;

namespace Ballclub.Platform.Base;

/// <summary>
/// A seeded random source (xoshiro256**): the same seed gives the same numbers on every machine. <see cref="Match"/> is only
/// for what decides results, including the movements of everybody on the field. Everything else draws from <see cref="Show"/>.
/// </summary>
public sealed class Chance
{
    public static readonly Chance Match = new(1);
    public static readonly Chance Show = new(2);

    ulong a, b, c, d;

    public Chance(ulong seed) => Begin(seed);

    /// <summary>Restarts both sources. The same seed gives the same game.</summary>
    public static void Seed(ulong seed)
    {
        Match.Begin(seed);
        Show.Begin(~seed);
    }

    public void Begin(ulong seed)
    {
        // SplitMix64 spreads a small seed over the whole state, which must not be all zero.
        ulong Next()
        {
            ulong z = seed += 0x9E3779B97F4A7C15;
            z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
            z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
            return z ^ (z >> 31);
        }
        a = Next(); b = Next(); c = Next(); d = Next();
    }

    public ulong Bits()
    {
        ulong result = ulong.RotateLeft(b * 5, 7) * 9, t = b << 17;
        c ^= a; d ^= b; b ^= c; a ^= d; c ^= t;
        d = ulong.RotateLeft(d, 45);
        return result;
    }

    /// <summary>From 0 to 1, both included.</summary>
    public float Value => (Bits() >> 40) / 16777215f;

    /// <summary>A whole number, <paramref name="below"/> not included; an empty range gives <paramref name="from"/>.</summary>
    public int Range(int from, int below)
    {
        if (below <= from) return from;
        ulong span = (ulong)((long)below - from);
        return (int)(from + (long)Math.BigMul(Bits(), span, out _));
    }

    /// <summary>A number between both ends, both included.</summary>
    public float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>A point in the unit circle, evenly distributed.</summary>
    public Vector2 InCircle()
    {
        var (sin, cos) = MathF.SinCos(Value * MathF.Tau);
        return new Vector2(cos, sin) * MathF.Sqrt(Value);
    }

    /// <summary>The whole state, so that a replay can start in the middle.</summary>
    public (ulong, ulong, ulong, ulong) State
    {
        get => (a, b, c, d);
        set => (a, b, c, d) = value;
    }
}
