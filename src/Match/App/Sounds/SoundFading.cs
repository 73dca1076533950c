/*
 * Moves the volumes of playing sounds towards a target, a little in each frame. FadeIn and FadeOut
 * check a request and put it in a list; Frame works through the list and drops each entry that has
 * arrived. A sound has at most one entry, because CanFade removes the old one before Add runs.
 */
using Ballclub.Platform.Sound;

namespace Ballclub;

/// <summary>Fades sounds in and out, each at its own speed in volume per second of game time.</summary>
public sealed partial class SoundFading : Component, IFrame
{
    /// <summary>
    /// The sign of slope is the direction: below 0 means fading out.
    /// </summary>
    readonly record struct FadeInfo(SoundSource audio, float value, float slope);

    readonly List<FadeInfo> fadeInfos = new(16);

    public bool FadeIn(SoundSource? audio, float volume, float speed) =>
        CanFade(audio, volume, speed) && volume >= audio!.Volume && Add(audio, volume, speed);

    /// <summary>A sound that reaches 0 is stopped.</summary>
    public bool FadeOut(SoundSource? audio, float volume, float speed) =>
        CanFade(audio, volume, speed) && volume <= audio!.Volume && Add(audio, volume, -speed);

    /// <summary>
    /// With a speed of 0 or less, the volume jumps to the target and no fade is added.
    /// </summary>
    bool CanFade(SoundSource? audio, float volume, float speed)
    {
        if (audio is not { IsPlaying: true } || audio.Volume == volume) return false;
        Remove(audio);
        if (speed > 0) return true;
        audio.Volume = volume;
        return false;
    }

    bool Add(SoundSource audio, float volume, float slope)
    {
        fadeInfos.Add(new FadeInfo(audio, volume, slope));
        return true;
    }

    public bool Remove(SoundSource? audio)
    {
        int index = IndexOf(audio);
        if (index >= 0) fadeInfos.RemoveAt(index);
        return index >= 0;
    }

    int IndexOf(SoundSource? audio)
    {
        for (int i = 0; i < fadeInfos.Count; i++)
            if (fadeInfos[i].audio == audio) return i;
        return -1;
    }

    public bool IsFadingOut(SoundSource audio) => IndexOf(audio) is >= 0 and var index && fadeInfos[index].slope < 0;
    public void Clear() => fadeInfos.Clear();

    void IFrame.Frame()
    {
        // Runs backwards, so that removing an entry doesn't shift those still to be visited.
        for (int i = fadeInfos.Count - 1; i >= 0; i--)
            if (Step(fadeInfos[i])) fadeInfos.RemoveAt(i);
    }

    /// <summary>Changes the volume by one frame's share. Returns true when it has reached its target.</summary>
    static bool Step(in FadeInfo fade)
    {
        float volume = fade.audio.Volume + fade.slope * Time.Delta;
        // Landing exactly on the target doesn't end the fade; a later frame has to pass it. From
        // 0.04 with slope -0.5 and target 0, a frame of 0.1 seconds gives -0.01, so the sound
        // stops.
        if (fade.slope < 0 ? volume >= fade.value : volume <= fade.value)
        {
            fade.audio.Volume = volume;
            return false;
        }
        if (fade.slope < 0 && volume < 0) fade.audio.Stop();
        fade.audio.Volume = fade.value;
        return true;
    }
}
