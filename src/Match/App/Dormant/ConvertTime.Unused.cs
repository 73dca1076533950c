namespace Ballclub.Vell.ZEV3.Time;

public static class ConvertTime
{
    /// <summary>The moment so many seconds after the beginning of 1970, in the same time zone as the seconds.</summary>
    public static DateTime Convert(double second) => DateTime.UnixEpoch.AddSeconds(second);
}
