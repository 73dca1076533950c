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

    /// <summary>Seconds to the next one, at least one.</summary>
    public static int SecondsToNext(Moment now)
    {
        var begin = now.Local.Date.AddHours(Tables.Common(GameCommonType.Mission_Reset_Hour));
        if (begin <= now.Local) begin = begin.AddDays(1);
        return Math.Max(1, (int)Math.Ceiling((begin - now.Local).TotalSeconds));
    }

    /// <summary>The days of this week that are still to come lie between.</summary>
    public static int SecondsToNextWeek(Moment now) => SecondsToNext(now) + (6 - (Number(now) + FromReset) % 7) * 86400;
}
