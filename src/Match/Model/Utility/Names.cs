namespace Ballclub.Manage;

// Names that the user types.
public static partial class Utility
{
    public static int GetTextLength(string? text) => NameRules.Length(text);

    /// <summary>-1 too short, 1 too long, 0 as it should be.</summary>
    public static int IsCheckTextLength(string? text, int min, int max) => GetTextLength(text) is var length && length < min ? -1 : length > max ? 1 : 0;

    public static bool IsCheckSpecialText(string idName) => !NameRules.IsPlain(idName);
    public static bool IsKorean(string teamName) => teamName.All(NameRules.IsHangul);

    /// <summary>0 for a name in Hangul that may be used, else what is wrong with it.</summary>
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
