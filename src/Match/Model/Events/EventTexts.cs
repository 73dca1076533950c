namespace Ballclub.EventContents;

/// <summary>Texts for the time of an event. Its dates are in local time.</summary>
public static class EventTexts
{
    /// <param name="isNarrow">Puts the end into a line of its own.</param>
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

    /// <summary>A date stored as a fraction of days isn't exact, and without this could show a minute too few.</summary>
    static DateTime Of(double date) => DateTime.FromOADate(date).AddSeconds(0.5);
}
