using Ballclub.Platform.Flow;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Sound;

/// <summary>
/// Plays one clip at a time. Whether it is playing follows the game's clock alone, so it is the same with speakers,
/// without them and in a headless run.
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

    /// <summary>Switched off while it plays, the present round is the last.</summary>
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
    /// True from the call of a start, its delay included, to the clip's end; also while paused. Without a clip there is
    /// nothing to wait for, so it never is.
    /// </summary>
    public bool IsPlaying => started && (loop || paused || Time.RealNow < ends);

    internal float Loudness => Math.Max(Volume, 0);

    /// <summary>From the clip's beginning, also when it is playing already.</summary>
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
