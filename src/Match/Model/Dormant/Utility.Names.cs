namespace Ballclub.Manage;

public static partial class Utility
{
    public static bool CheckUserRegexName(string teamName) => NameRules.IsPlain(teamName);
    public static bool IsNumberString(string text) => text.Any(char.IsAsciiDigit);
    public static bool IsKoreanChar(char ch) => NameRules.IsHangul(ch);

    /// <summary>The name isn't the one that the account has already.</summary>
    public static bool CheckUserEqualsName(string teamName) => !string.Equals(teamName, UserInfo.Inst.accountName, StringComparison.OrdinalIgnoreCase);
}
