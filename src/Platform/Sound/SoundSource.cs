using Ballclub.Platform.Flow;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Sound;

/// <summary>
/// Plays one clip at a time. Whether it is playing only depends on the game's clock, so it is the same with speakers, without
/// them and in a headless run.
/// </summary>
[Authored("plays a sound")]
public sealed class SoundSource : Component
{
    Voice? voice;
    double ends, rest, length;
    bool started, paused, loop;

    public SoundClip? Clip { get; set; }

    [Authored("1 as recorded, 0 silent")]
    public float Volume { get; set; } = 1;

    /// <summary>If this is switched off while the clip plays, the present repetition is the last one.</summary>
    [Authored("begins again at its end")]
    public bool Loop
    {
        get => loop;
        set
        {
            if (loop == value) return;
            started = IsPlaying;
            if (loop && started)
            {
                double left = paused ? rest : ends - Time.RealNow;
                if (left <= 0) left += Math.Ceiling(-left / length) * length;
                rest = left;
                ends = Time.RealNow + left;
            }
            loop = value;
        }
    }

    /// <summary>
    /// True from the call of <see cref="Play"/>, including the delay, to the end of the clip; also while it is paused. Always
    /// false without a clip.
    /// </summary>
    public bool IsPlaying => started && (loop || paused || Time.RealNow < ends);

    internal float Loudness => Math.Max(Volume, 0);

    /// <summary>Plays the clip from its beginning, even if it is already playing.</summary>
    public void Play(float delay = 0)
    {
        Stop();
        if (Clip is not { Frames: > 0 } clip || !IsRunning) return;
        started = true;
        var take = clip.NextTake();
        length = (double)(take.To - take.From) / clip.Rate;
        ends = Time.RealNow + Math.Max(delay, 0) + length;
        voice = Mixer.Of(World).Begin(this, clip, take, Math.Max(delay, 0));
    }

    public void Stop()
    {
        if (!started) return;
        (started, paused) = (false, false);
        Mixer.Of(World).End(this, voice);
        voice = null;
    }

    public void Pause()
    {
        if (paused || !IsPlaying) return;
        rest = ends - Time.RealNow;
        paused = true;
        Mixer.Of(World).Hold(this, voice, true);
    }

    public void Resume()
    {
        if (!paused) return;
        ends = Time.RealNow + rest;
        paused = false;
        Mixer.Of(World).Hold(this, voice, false);
    }

    protected override void OnDisabled() => Stop();
}
