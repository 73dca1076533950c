namespace Ballclub;

public static class UIColorTexts
{
    /// <summary>The text of a number, in this colour.</summary>
    public static string ToString(this UIColor color, int stringID) => color.ToString(Manage.Utility.GetString(stringID));
}
