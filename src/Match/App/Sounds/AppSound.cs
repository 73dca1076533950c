namespace Ballclub;

/// <summary>The sounds of the screens, at the volumes that the player has set.</summary>
public static partial class AppSound
{
    public static readonly UIBGMManager uiBGMMgr = new();
    public static readonly UISoundManager uiSoundMgr = new();

    public static bool Initialize(SceneObject goRoot)
    {
        uiBGMMgr.Initialize(goRoot);
        uiSoundMgr.Initialize(goRoot);
        ApplySound();
        return true;
    }

    public static void Destroy()
    {
        uiSoundMgr.Destroy();
        uiBGMMgr.Destroy();
    }

    public static SoundData? GetSound(int groupType, int playType) => SoundListTBL.GetSound(groupType, playType);

    // --- Music

    /// <summary>
    /// Starts the next piece of music, unless one of the first two is playing. This is called often, and music that changes
    /// each time would annoy the player.
    /// </summary>
    public static void PlayRandomBGM()
    {
        if (Stays(BGMSoundType.Main_1) || Stays(BGMSoundType.Main_2)) return;
        StopBGMSound();
        uiBGMMgr.PlayRandom();

        // A piece that is fading out doesn't count as playing. This happens when a match is left right after its start.
        static bool Stays(BGMSoundType piece) => uiBGMMgr.IsPlaying(piece) && !uiBGMMgr.IsFadingOut(piece);
    }

    public static void PlayBGMSound(BGMSoundType eType, bool forcePlay = false, float fadeTime = 0, float delayTime = 0) => uiBGMMgr.Play(eType, forcePlay, fadeTime, delayTime);
    public static void StopBGMSound(BGMSoundType eType, float fadeTime = 0) => uiBGMMgr.Stop(eType, fadeTime);
    public static void StopBGMSound() => uiBGMMgr.StopBGM();

    // --- Effects

    /// <summary>Starts the sound again if it is still playing, so that each tap is heard.</summary>
    public static void PlayUISound(UIEffectSound type, bool forcePlay = true, float fadeTime = 0, float delayTime = 0) => uiSoundMgr.Play(type, forcePlay, fadeTime, delayTime);
    public static void PlayUISound(UIEffectSound type, float volume, bool forcePlay, float fadeTime, float delayTime) => uiSoundMgr.Play(type, volume, forcePlay, fadeTime, delayTime);

    // --- Volumes

    public static void ApplyBGMVolume(float value) => uiBGMMgr.SetVolume(value);
    public static void ApplyUIVolume(float value) => uiSoundMgr.SetVolume(value);

    public static void ApplyBGMVolume() => ApplyBGMVolume(VolumeOf(SoundGroupType.BGM, GameSetting.isMute_BGM, GameSetting.volume_BGM));
    public static void ApplyUIVolume() => ApplyUIVolume(VolumeOf(SoundGroupType.Effect, GameSetting.isMute_Effect, GameSetting.volume_Effect));

    public static void ApplySound()
    {
        ApplyBGMVolume();
        ApplyUIVolume();
    }

    public static float VolumeOf(SoundGroupType group, bool isMute, float volume) => isMute ? 0 : volume * SoundGroupTBL.GetData(group) * 0.01f;
}
