/*
 * Adds ways to stop a screen sound and to fade one source.
 */
using Ballclub.Platform.Sound;

namespace Ballclub;

public static partial class AppSound
{
    public static void StopUISound(UIEffectSound type, float fadeTime = 0) => uiSoundMgr.Stop(type, fadeTime);
}

public sealed partial class SoundFading
{
    /// <summary>
    /// The sign of the speed gives the direction: from 0.8 to 0.2 it is negative.
    /// </summary>
    public bool Fading(SoundSource? audio, float volume, float speed) =>
        CanFade(audio, volume, speed) && Add(audio!, volume, volume > audio!.Volume ? speed : -speed);

    public bool IsExists(SoundSource? audio) => IndexOf(audio) >= 0;
}
