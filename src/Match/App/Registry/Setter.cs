namespace Ballclub.Registry;

/// <summary>All settings of the player, in groups. <see cref="GameSetting"/> is a shorter way to use them.</summary>
public sealed class Setter : Singleton<Setter>
{
    public ContentsUnit unitContents { get; private set; } = null!;
    public SystemUnit unitSystem { get; private set; } = null!;
    public LanguageUnit unitLanguage { get; private set; } = null!;
    public GraphicUnit graphic { get; private set; } = null!;
    public NoticeUnit notice { get; private set; } = null!;
    public IngamePlayUnit ingame { get; private set; } = null!;
    public SoundUnit sound { get; private set; } = null!;

    // The groups are created here because texts and volumes are needed before the login calls Initialize.
    Setter() => Initialize();

    /// <summary>Creates the groups that don't exist yet.</summary>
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
