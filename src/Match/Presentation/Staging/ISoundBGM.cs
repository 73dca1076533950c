/*
 * Declares how a BGM sound is started by type, with fade and delay times, and how it is stopped.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public partial interface ISoundBGM
{
    void PlayBGMSound(BGMSoundType type, bool forcePlay, float fadeTime, float delayTime);
    void StopBGMSound(BGMSoundType type, float fadeTime);
    void StopBGMSound();
}
