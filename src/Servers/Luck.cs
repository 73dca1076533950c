using System.Security.Cryptography;
using Ballclub.Platform.Base;

namespace Ballclub.Servers;

/// <summary>
/// All that the servers decide by lot. Their chance is that of the system: one with a seed could be found out by somebody who
/// opens many packs, and he would know the next ones. Only a run that has to repeat gives them a seed.
/// </summary>
public sealed class Luck(ulong? seed = null)
{
    readonly Chance? seeded = seed is { } known ? new Chance(known) : null;

    /// <summary>A whole number, <paramref name="below"/> not included.</summary>
    public int Range(int from, int below) => seeded?.Range(from, below) ?? RandomNumberGenerator.GetInt32(from, below);

    public T Of<T>(List<T> all) => all[Range(0, all.Count)];

    /// <summary>For a match, which repeats with it.</summary>
    public int Seed() => Range(1, int.MaxValue);
}
