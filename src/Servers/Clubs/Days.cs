using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>The days of the league. Each begins early in the morning, when few people play.</summary>
static class Days
{
    /// <summary>Returns the number of the day. Day 0 is the same as in the dates of messages.</summary>
    public static int Number(Moment now) => (int)Math.Floor(now.Local.AddHours(-Tables.Common(GameCommonType.Mission_Reset_Hour)).ToOADate());

    /// <summary>Returns the local time at which a day begins.</summary>
    public static DateTime Begin(int day) => DateTime.FromOADate(day).AddHours(Tables.Common(GameCommonType.Mission_Reset_Hour));

    /// <summary>Returns the number of the week to which a day belongs.</summary>
    public static int Week(int day) => (day + FromReset) / 7;

    /// <summary>
    /// Shifts the days so that weeks begin on the right one. Day 1 was a Sunday, and the table counts weekdays from Sunday = 0.
    /// </summary>
    static int FromReset => 6 - Tables.Common(GameCommonType.Mission_Reset_Day);

    /// <summary>Returns the seconds until a later day begins, but at least 1.</summary>
    public static int SecondsTo(Call call, int day) => Math.Max(1, (int)Math.Ceiling((call.Now.DateOf(Begin(day)) - call.Now.Date).TotalSeconds));

    public static int SecondsToNext(Call call) => SecondsTo(call, call.Today + 1);

    public static int SecondsToNextWeek(Call call) => SecondsTo(call, call.Today + 7 - (call.Today + FromReset) % 7);
}
