using System.Numerics;
using Ballclub.Platform.Sound;

namespace Ballclub;

/// <summary>
/// Plays sounds by their number in an enumeration. Each sound has its own channel: different sounds can play at the same
/// time, and a sound that is played twice starts again. Nothing happens for a number that has no sound.
/// </summary>
public partial class TSoundManager<T> where T : struct, Enum
{
    /// <param name="volume">The volume of this sound alone. It is multiplied by that of the manager.</param>
    public sealed class SoundInfo(SceneObject sound, SoundSource audio, float volume)
    {
        public readonly SceneObject sound = sound;
        public readonly SoundSource audio = audio;
        public float volume = volume;
    }

    Dictionary<T, SoundInfo>? sounds;
    SoundFading? fading;

    public SceneObject? goRoot { get; private set; }
    public float volume { get; private set; }
    public bool active { get; private set; }
    public bool isValid => sounds != null;
    public bool isActive => active && isValid;

    public bool Initialize(SceneObject? root, IEqualityComparer<T>? comparer = null)
    {
        sounds = new Dictionary<T, SoundInfo>(comparer);
        goRoot = root ??= new SceneObject("Sound(s)");
        fading = root.GetOrAdd<SoundFading>();
        volume = 1;
        active = true;
        return true;
    }

    /// <summary>Adds a sound. It may have no clip yet: the songs of a match get theirs when they are first needed.</summary>
    public void Add(T eSound, SoundClip? clip, float volume, bool IsLoop)
    {
        if (sounds == null) return;
        if (!sounds.TryGetValue(eSound, out var info))
        {
            var sound = new SceneObject(eSound.ToString(), goRoot);
            info = sounds[eSound] = new SoundInfo(sound, sound.Add<SoundSource>(), volume);
        }
        info.volume = volume;
        if (clip == null) return;
        info.audio.Clip = clip;
        info.audio.Loop = IsLoop;
    }

    public void Remove(T eSound) => sounds?.Remove(eSound);

    public static void Attach(SceneObject? sound, SceneObject? attach)
    {
        if (sound == null || attach == null) return;
        sound.SetParent(attach);
        (sound.LocalPosition, sound.LocalRotation, sound.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        sound.Layer = attach.Layer;
    }

    public void Attach(T eSound, SceneObject? attach) => Attach(Known(eSound)?.sound, attach);

    public void ApplyClip(T eSound, SoundClip? clip, float volume)
    {
        if (Known(eSound) is not { } info) return;
        info.volume = volume;
        info.audio.Clip = clip;
    }

    SoundInfo? Known(T eSound) => sounds?.GetValueOrDefault(eSound);
    SoundInfo? Ready(T eSound) => active ? Known(eSound) : null;

    public bool Has(T eSound) => Known(eSound) != null;
    public bool IsPlaying(T eSound) => Ready(eSound)?.audio.IsPlaying == true;
    public bool IsFadingOut(T eSound) => Ready(eSound) is { } info && fading?.IsFadingOut(info.audio) == true;

    public void Play(T eSound, bool forcePlay, float fadeTime = 0, float delayTime = 0) => Play(eSound, volume, forcePlay, fadeTime, delayTime);

    public void Play(T eSound, float volume, bool forcePlay, float fadeTime, float delayTime)
    {
        if (Ready(eSound) is not { audio: { Clip: not null } audio } info || audio.IsPlaying && !forcePlay) return;
        float wanted = volume * info.volume;
        // Otherwise a sound that is fading out would stop although it has just been started again.
        fading?.Remove(audio);
        audio.Volume = fadeTime > 0 ? 0 : wanted;
        audio.Play(delayTime);
        if (fadeTime > 0) fading?.FadeIn(audio, wanted, wanted / fadeTime);
    }

    /// <summary>
    /// Stops a sound. <paramref name="fadeTime"/> is the volume that is lost per second, not a time: with 0.5, a sound at
    /// full volume takes two seconds.
    /// </summary>
    public void Stop(T eSound, float fadeTime = 0) => Stop(Ready(eSound), fadeTime);

    void Stop(SoundInfo? info, float fadeTime)
    {
        if (info == null) return;
        if (fadeTime > 0) fading?.FadeOut(info.audio, 0, fadeTime);
        else info.audio.Stop();
    }

    void All(Action<SoundInfo> call)
    {
        if (!isActive) return;
        foreach (var info in sounds!.Values) call(info);
    }

    public void StopAll(float fadeTime = 0)
    {
        if (!isActive) return;
        foreach (var info in sounds!.Values) Stop(info, fadeTime);
    }

    public void Pause() => All(static info => info.audio.Pause());
    public void UnPause() => All(static info => info.audio.Resume());

    /// <summary>Stops all sounds at once, without fading.</summary>
    public void Break()
    {
        if (isActive) fading?.Clear();
        StopAll();
    }

    /// <summary>Sounds that are playing change at once, the others when they are played next.</summary>
    public void SetVolume(float value)
    {
        if (value == volume) return;
        volume = value;
        if (sounds == null) return;
        foreach (var info in sounds.Values)
        {
            if (!info.audio.IsPlaying) continue;
            float wanted = info.volume * value;
            // A sound that is fading out goes on doing so. A fade-in is cancelled, because it would lead to the old volume.
            if (fading?.IsFadingOut(info.audio) == true) wanted = Math.Min(wanted, info.audio.Volume);
            else fading?.Remove(info.audio);
            info.audio.Volume = wanted;
        }
    }

    public void Destroy()
    {
        StopAll();
        fading?.Clear();
        (goRoot, sounds, fading) = (null, null, null);
    }
}
