namespace Ballclub;

/// <summary>Plays the music of a match.</summary>
public interface ISoundBGM
{
    void PlayBGMSound(BGMSoundType type, bool forcePlay, float fadeTime, float delayTime);
    void StopBGMSound(BGMSoundType type, float fadeTime);
    void StopBGMSound();
}

// Matches have no music. Without a registered player, these methods do nothing.
public sealed partial class GameSound
{
    static ISoundBGM? objBGMSound;

    public static void RegisterBGMSound(ISoundBGM player) => objBGMSound = player;
    public static void RemoveBGMSound() => objBGMSound = null;

    public static void PlayBGMSound(BGMSoundType type, bool forcePlay = false, float fadeTime = 0, float delayTime = 0) => objBGMSound?.PlayBGMSound(type, forcePlay, fadeTime, delayTime);
    public static void StopBGMSound(BGMSoundType type, float fadeTime = 0) => objBGMSound?.StopBGMSound(type, fadeTime);
    public static void StopBGMSound() => objBGMSound?.StopBGMSound();
}
