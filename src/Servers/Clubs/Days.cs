using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>The league's day: it begins at an early hour, when few are up.</summary>
static class Days
{
    /// <summary>Counts them, from the same day on as dates in messages.</summary>
    public static int Number(Moment now) => (int)Math.Floor(now.Local.AddHours(-Tables.Common(GameCommonType.Mission_Reset_Hour)).ToOADate());

    /// <summary>When a day begins, by the clock on the wall.</summary>
    public static DateTime Begin(int day) => DateTime.FromOADate(day).AddHours(Tables.Common(GameCommonType.Mission_Reset_Hour));

    /// <summary>Counts weeks by the day they begin on.</summary>
    public static int Week(int day) => (day + FromReset) / 7;

    /// <summary>Day 1 was a Sunday, and Sunday has the number 0.</summary>
    static int FromReset => 6 - Tables.Common(GameCommonType.Mission_Reset_Day);

    /// <summary>Seconds until a later day begins, at least one.</summary>
    public static int SecondsTo(Call call, int day) => Math.Max(1, (int)Math.Ceiling((call.Now.DateOf(Begin(day)) - call.Now.Date).TotalSeconds));

    public static int SecondsToNext(Call call) => SecondsTo(call, call.Today + 1);

    public static int SecondsToNextWeek(Call call) => SecondsTo(call, call.Today + 7 - (call.Today + FromReset) % 7);
}
