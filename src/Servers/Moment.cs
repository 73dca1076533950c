namespace Ballclub.Servers;

/// <summary>
/// The time for the servers, which is passed to them with each step. Seconds never go backwards, and are used for waiting times.
/// The date is in UTC, so that daylight saving doesn't change any timer.
/// </summary>
/// <param name="Zone">
/// The player's time zone, which only decides when days begin and end. Without one, local time is the same as the date.
/// </param>
public readonly record struct Moment(double Seconds, DateTime Date, TimeZoneInfo? Zone = null)
{
    public DateTime Local => Zone == null ? Date : TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(Date, DateTimeKind.Utc), Zone);

    /// <summary>Returns the date for a local time. This is right even if daylight saving begins or ends before then.</summary>
    public DateTime DateOf(DateTime local) => Zone == null ? local : local - Zone.GetUtcOffset(DateTime.SpecifyKind(local, DateTimeKind.Unspecified));

    /// <summary>
    /// Returns the seconds until a date, as messages and the database contain it. A part of a second counts as a whole one, but
    /// tiny rounding errors are ignored.
    /// </summary>
    public int SecondsTo(double date) => Math.Max(0, (int)Math.Ceiling((date - Date.ToOADate()) * 86400 - 0.01));
}
