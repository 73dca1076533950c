namespace Ballclub.Manage;

// Times as texts for the player, in their two largest units. Exactly one day is still written as 24 hours, and in the same
// way for an hour and a minute. So "1 day 0 hours" is never shown with less than a day left.
public static partial class Utility
{
    const int Day = 86400, Hour = 3600, Minute = 60;

    static (long First, long Second, int Unit) LargestParts(ExpireTimer timer)
    {
        double left = Math.Max(0, timer.totalSeconds);
        long seconds = (long)left;
        return left switch
        {
            > Day => (seconds / Day, seconds % Day / Hour, Day),
            > Hour => (seconds / Hour, seconds % Hour / Minute, Hour),
            > Minute => (seconds / Minute, seconds % Minute, Minute),
            _ => (seconds, 0, 1),
        };
    }

    public static string ToExpireTimerString(int seconds)
    {
        var timer = new ExpireTimer();
        timer.Active(seconds);
        return ToExpireTimerString(timer);
    }

    public static string ToExpireTimerString(ExpireTimer timer) => ToExpireTimerString(timer, TextId.TimeSpans);

    /// <summary>The same with the word for "left".</summary>
    public static string ToExpireTimerString_Remain(ExpireTimer timer) => ToExpireTimerString(timer, TextId.TimesLeft);

    /// <param name="texts">Texts for seconds alone, then with days, hours and minutes</param>
    static string ToExpireTimerString(ExpireTimer timer, ReadOnlySpan<int> texts)
    {
        var (first, second, unit) = LargestParts(timer);
        return unit == 1 ? GetStringFormat(texts[0], first) : GetStringFormat(texts[unit switch { Day => 1, Hour => 2, _ => 3 }], first, second);
    }

    /// <summary>Written like a clock. Null if the time is over.</summary>
    public static string? ToExpireTimerString_Colon2(ExpireTimer timer)
    {
        if (timer.isExpire) return null;
        var (first, second, unit) = LargestParts(timer);
        return unit == 1 ? $"{first:D2}" : $"{first:D2} : {second:D2}";
    }

    /// <summary>Hours, minutes and seconds, with days if there are any.</summary>
    public static string ToExpireTimerString_Colon(int totalSeconds)
    {
        var span = TimeSpan.FromSeconds(Math.Max(0, totalSeconds));
        var clock = $"{span.Hours:D2} : {span.Minutes:D2} : {span.Seconds:D2} ";
        return totalSeconds > Day ? $"{span.Days:D2}  : {clock}" : clock;
    }

    /// <summary>The length of time that can be bought, for example: "2 days 3 hours", "45 seconds".</summary>
    public static string ToTimeString(int second)
    {
        var span = TimeSpan.FromSeconds(second);
        if (second < 0) return "";
        if (span.Days >= 1) return $"{GetStringFormat(TextId.ND, span.Days)} {GetStringFormat(TextId.NH, span.Hours)}";
        if (span.Hours >= 1) return $"{GetStringFormat(TextId.NH, span.Hours)} {GetStringFormat(TextId.NM, span.Minutes)}";
        if (span.Minutes >= 1) return $"{GetStringFormat(TextId.NM, span.Minutes)} {GetStringFormat(TextId.CommonNS, span.Seconds)}";
        return GetStringFormat(TextId.CommonNS, span.Seconds);
    }
}
