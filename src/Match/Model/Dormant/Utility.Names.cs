namespace Ballclub.Manage;

public static partial class Utility
{
    public static bool CheckUserRegexName(string teamName) => NameRules.IsPlain(teamName);
    public static bool IsNumberString(string text) => text.Any(char.IsAsciiDigit);
    public static bool IsKoreanChar(char ch) => NameRules.IsHangul(ch);

    /// <summary>True if the name is different from the account's current one.</summary>
    public static bool CheckUserEqualsName(string teamName) => !string.Equals(teamName, UserInfo.Inst.accountName, StringComparison.OrdinalIgnoreCase);
}
