namespace Ballclub.Servers;

/// <summary>
/// The time as the servers know it, handed in with each step. Seconds only ever go forward and measure waiting. The date is
/// the same all over the world, so that no timer jumps with a change of the clocks.
/// </summary>
/// <param name="Ahead">How far the clock on the wall is ahead of the date; only days begin and end by it.</param>
public readonly record struct Moment(double Seconds, DateTime Date, TimeSpan Ahead = default)
{
    /// <summary>What a player calls now.</summary>
    public DateTime Local => Date + Ahead;

    /// <summary>Seconds to a date as messages and the database carry it. A begun one counts, but not the dust that days as fractions leave.</summary>
    public int SecondsTo(double date) => Math.Max(0, (int)Math.Ceiling((date - Date.ToOADate()) * 86400 - 0.01));
}
