namespace Ballclub.Servers;

/// <summary>
/// The time as the servers know it, handed in with each step. Seconds only ever go forward and measure waiting; the
/// date is what a player calls today.
/// </summary>
public readonly record struct Moment(double Seconds, DateTime Date);
