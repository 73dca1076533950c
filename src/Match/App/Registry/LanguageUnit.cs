using Ballclub.Platform.Host;

namespace Ballclub.Registry;

/// <summary>The language of the texts, and one for players' names.</summary>
public sealed class LanguageUnit : Unit
{
    const string Contents = "contentsText";

    public LanguageType language { get => Known(Number((int)GetAppLanguage(), Contents)); set => Set((int)value, Contents); }
    public LanguageType playerName { get => Known(Number((int)GetAppLanguage())); set => Set((int)value); }

    /// <summary>Settings may be damaged. What stands for no language counts as missing, or no text could be shown.</summary>
    static LanguageType Known(int stored) => stored is >= 0 and < (int)LanguageType.Max ? (LanguageType)stored : GetAppLanguage();

    public void SetLanguage(LanguageType value) => language = value;
    public void SetLanguage(int value) => SetLanguage((LanguageType)value);
    public void SetPlayerName(LanguageType value) => playerName = value;
    public void SetPlayerName(int value) => SetPlayerName((LanguageType)value);

    /// <summary>Holds until the player chooses.</summary>
    public static LanguageType GetAppLanguage() => Device.IsKorean ? LanguageType.KOR : LanguageType.CHI;
}
