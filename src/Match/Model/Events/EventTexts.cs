namespace Ballclub.EventContents;

/// <summary>When an event runs, as the player reads it. Its dates are those of the clock on the wall.</summary>
public static class EventTexts
{
    /// <param name="isNarrow">The end has a line of its own.</param>
    public static string Period(EventBase some, bool isNarrow = false) => Manage.Utility.GetStringFormat(TextId.EventNToN, Date(some.startDate), (isNarrow ? "\n" : "") + Date(some.endDate));

    public static string Date(double date)
    {
        var at = Of(date);
        return Manage.Utility.GetStringFormat(TextId.DayAndTime, at.Year % 100, at.Month, at.Day, at.Hour, $"{at.Minute:00}");
    }

    public static string Until(double date)
    {
        var at = Of(date);
        return at.Minute == 0
            ? Manage.Utility.GetStringFormat(TextId.UntilNNNN00, at.Year, at.Month, at.Day, $"{at.Hour:00}")
            : Manage.Utility.GetStringFormat(TextId.UntilNNNNN, at.Year, at.Month, at.Day, $"{at.Hour:00}", $"{at.Minute:00}");
    }

    public static string TimeLeft(EventBase some) => Manage.Utility.GetStringFormat(TextId.EventNLeft, Manage.Utility.ToExpireTimerString(some.endTimer));

    /// <summary>Days as fractions leave dust that would show as a minute too few.</summary>
    static DateTime Of(double date) => DateTime.FromOADate(date).AddSeconds(0.5);
}
