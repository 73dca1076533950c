namespace Ballclub.Vell.ZEV3.Time;

public static class ConvertTime
{
    /// <summary>Converts seconds since the beginning of 1970 to a date in the same time zone.</summary>
    public static DateTime Convert(double second) => DateTime.UnixEpoch.AddSeconds(second);
}
