namespace Ballclub;

public struct Date(int year, int month, int day)
{
    public int year = year, month = month, day = day;
}

public static class DateUtility
{
    /// <summary>Reads a date from a number such as 20240315. A number with fewer digits gives an empty date, with zeros.</summary>
    public static Date GetDateFromEightDigitNumber(int eightDigitNumber)
    {
        var text = eightDigitNumber.ToString();
        return text.Length < 8 ? default : new Date(int.Parse(text[..4]), int.Parse(text[4..6]), int.Parse(text[6..8]));
    }
}
