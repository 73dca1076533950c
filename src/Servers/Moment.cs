namespace Ballclub.Servers;

/// <summary>
/// The time as the servers know it, handed in with each step. Seconds only ever go forward and measure waiting; the
/// date is what a player calls today.
/// </summary>
public readonly record struct Moment(double Seconds, DateTime Date)
{
    /// <summary>Seconds to a date as messages and the database carry it. A begun one counts, but not the dust that days as fractions leave.</summary>
    public int SecondsTo(double date) => Math.Max(0, (int)Math.Ceiling((date - Date.ToOADate()) * 86400 - 0.01));
}
