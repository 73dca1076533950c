namespace Ballclub.Manage;

// Names that the user has entered.
public static partial class Utility
{
    public static int GetTextLength(string? text) => NameRules.Length(text);

    /// <summary>Returns -1 if the text is too short, 1 if it is too long, otherwise 0.</summary>
    public static int IsCheckTextLength(string? text, int min, int max) => GetTextLength(text) is var length && length < min ? -1 : length > max ? 1 : 0;

    public static bool IsCheckSpecialText(string idName) => !NameRules.IsPlain(idName);
    public static bool IsKorean(string teamName) => teamName.All(NameRules.IsHangul);

    /// <summary>Returns 0 for a valid name in Hangul, otherwise a number for what is wrong with it.</summary>
    public static int OnCheckName(string? szName) => szName switch
    {
        null or "" => 1,
        { Length: 1 } => 2,
        _ when IsCheckSpecialText(szName) => 3,
        _ when !IsKorean(szName) => 4,
        { Length: >= 8 } => 5,
        _ => 0,
    };
}
