namespace Ballclub.Servers;

/// <summary>
/// The time as the servers know it, handed in with each step. Seconds only ever go forward and measure waiting. The date is
/// the same all over the world, so that no timer jumps with a change of the clocks.
/// </summary>
/// <param name="Zone">Where the clock on the wall hangs; only days begin and end by it. Without one it shows the date itself.</param>
public readonly record struct Moment(double Seconds, DateTime Date, TimeZoneInfo? Zone = null)
{
    /// <summary>What a player calls now.</summary>
    public DateTime Local => Zone == null ? Date : TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(Date, DateTimeKind.Utc), Zone);

    /// <summary>The date at which the clock on the wall shows a time, also when it is put forward or back until then.</summary>
    public DateTime DateOf(DateTime local) => Zone == null ? local : local - Zone.GetUtcOffset(DateTime.SpecifyKind(local, DateTimeKind.Unspecified));

    /// <summary>Seconds to a date as messages and the database carry it. A begun one counts, but not the dust that days as fractions leave.</summary>
    public int SecondsTo(double date) => Math.Max(0, (int)Math.Ceiling((date - Date.ToOADate()) * 86400 - 0.01));
}
