using Ballclub.Platform.Host;

namespace Ballclub.Registry;

/// <summary>The language of the texts, and one for players' names.</summary>
public sealed class LanguageUnit : Unit
{
    const string Contents = "contentsText";

    public LanguageType language { get => Known(Number((int)GetAppLanguage(), Contents)); set => Set((int)value, Contents); }
    public LanguageType playerName { get => Known(Number((int)GetAppLanguage())); set => Set((int)value); }

    /// <summary>
    /// Replaces a number that isn't a language by the default one. A damaged settings file may have such a number, and no
    /// text could be shown.
    /// </summary>
    static LanguageType Known(int stored) => stored is >= 0 and < (int)LanguageType.Max ? (LanguageType)stored : GetAppLanguage();

    public void SetLanguage(LanguageType value) => language = value;
    public void SetLanguage(int value) => SetLanguage((LanguageType)value);
    public void SetPlayerName(LanguageType value) => playerName = value;
    public void SetPlayerName(int value) => SetPlayerName((LanguageType)value);

    /// <summary>The default language, which is used until the player chooses one.</summary>
    public static LanguageType GetAppLanguage() => Device.IsKorean ? LanguageType.KOR : LanguageType.CHI;
}
