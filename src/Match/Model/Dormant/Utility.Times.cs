/*
 * Writes the time left on a timer as two-digit parts, and leaves out the units that it doesn't
 * reach.
 */
namespace Ballclub.Manage;

public static partial class Utility
{
    public static string ToExpireTimerString_Colon(ExpireTimer timer)
    {
        double left = timer.totalSeconds;
        var parts = new List<string>(4);
        if (left > Day) parts.Add($"{timer.days:D2} ");
        if (left > Hour) parts.Add($"{timer.hours:D2} ");
        if (left > Minute) parts.Add($"{timer.minutes:D2} ");
        // Seconds are added in every case, so an expired timer still shows 00.
        parts.Add($"{(left <= 0 ? 0 : timer.seconds):D2} ");
        return string.Join(" : ", parts);
    }
}
