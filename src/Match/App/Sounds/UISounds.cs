using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Sound;

namespace Ballclub;

/// <summary>Sounds that stay loaded as long as the program runs: one for each value of the enumeration that has a file.</summary>
public abstract class AppSoundManager<T>(string rootName, SoundGroupType group) : TSoundManager<T> where T : struct, Enum
{
    SceneObject? goOwnRoot;

    public virtual bool Initialize(SceneObject goParent)
    {
        if (goOwnRoot is not { IsAlive: true })
        {
            goOwnRoot = new SceneObject(rootName);
            Attach(goOwnRoot, goParent);
        }
        Initialize(goOwnRoot, null);
        foreach (var type in Enum.GetValues<T>()[..^1]) AddSound(type);
        return true;
    }

    void AddSound(T type)
    {
        if (AppSound.GetSound((int)group, Convert.ToInt32(type)) is not { } row) TableManager.Lacks(type);
        else if (BuiltIn.Main.Load<SoundClip>($"Sound/{row.filepath}") is { } clip) Add(type, clip, row.adjustVolume * 0.01f, row.loop);
    }

    public new void Destroy()
    {
        base.Destroy();
        goOwnRoot?.Destroy();
        goOwnRoot = null;
    }
}

/// <summary>The music of the screens: one piece after the other.</summary>
public sealed class UIBGMManager() : AppSoundManager<BGMSoundType>("UIBGM", SoundGroupType.BGM)
{
    const float Fade = 0.5f;

    public BGMSoundType eCurPlayType { get; private set; } = BGMSoundType.Max;

    public override bool Initialize(SceneObject goParent)
    {
        base.Initialize(goParent);
        eCurPlayType = (BGMSoundType)Chance.Show.Range((int)BGMSoundType.Main_1, (int)BGMSoundType.Main_3);
        return true;
    }

    /// <summary>Plays the next piece that exists. Nothing about this is random.</summary>
    public void PlayRandom()
    {
        var next = eCurPlayType;
        for (int tries = 0; tries < 3; tries++)
        {
            next = next + 1 < BGMSoundType.Max ? next + 1 : BGMSoundType.Main_1;
            if (Has(next)) break;
        }
        if (next != eCurPlayType && IsPlaying(eCurPlayType)) Stop(eCurPlayType, Fade);
        eCurPlayType = next;
        if (!IsPlaying(next)) Play(next, false, Fade);
    }

    public void StopBGM() => StopAll(Fade);
}

/// <summary>Clicks, chimes and the like.</summary>
public sealed class UISoundManager() : AppSoundManager<UIEffectSound>("UISound", SoundGroupType.Effect);
