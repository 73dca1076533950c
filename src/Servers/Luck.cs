using System.Security.Cryptography;
using Ballclub.Platform.Base;

namespace Ballclub.Servers;

/// <summary>
/// All random decisions of the servers. They use the system's random numbers: with a seed, somebody who opens many packs could
/// find it out and predict the next ones. Only runs that must be repeatable use a seed.
/// </summary>
public sealed class Luck(ulong? seed = null)
{
    readonly Chance? seeded = seed is { } known ? new Chance(known) : null;

    /// <summary>Returns a whole number below <paramref name="below"/>.</summary>
    public int Range(int from, int below) => seeded?.Range(from, below) ?? RandomNumberGenerator.GetInt32(from, below);

    public T Of<T>(List<T> all) => all[Range(0, all.Count)];

    /// <summary>Returns a seed for a match, so that it can be calculated again.</summary>
    public int Seed() => Range(1, int.MaxValue);
}
