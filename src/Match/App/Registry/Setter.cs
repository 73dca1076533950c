namespace Ballclub.Registry;

/// <summary>All settings of the player, by unit. <see cref="GameSetting"/> is the short way to them.</summary>
public sealed class Setter : Singleton<Setter>
{
    public ContentsUnit unitContents { get; private set; } = null!;
    public SystemUnit unitSystem { get; private set; } = null!;
    public LanguageUnit unitLanguage { get; private set; } = null!;
    public GraphicUnit graphic { get; private set; } = null!;
    public NoticeUnit notice { get; private set; } = null!;
    public IngamePlayUnit ingame { get; private set; } = null!;
    public SoundUnit sound { get; private set; } = null!;

    // Texts and volumes are asked for before the login sets the settings up, so the units are always there.
    Setter() => Initialize();

    /// <summary>Creates what is missing.</summary>
    public void Initialize()
    {
        unitContents ??= new ContentsUnit();
        unitSystem ??= new SystemUnit();
        unitLanguage ??= new LanguageUnit();
        graphic ??= new GraphicUnit();
        notice ??= new NoticeUnit();
        ingame ??= new IngamePlayUnit();
        sound ??= new SoundUnit();
    }
}
