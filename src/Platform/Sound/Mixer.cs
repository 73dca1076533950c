using System.Runtime.CompilerServices;
using Ballclub.Platform.Flow;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Sound;

/// <summary>
/// Mixes all sounds of a world. The speakers request the next samples from a thread of their own, tests and recordings from any
/// thread. If nothing requests samples, the sounds go on unheard, so that they are at the right place later.
/// </summary>
public sealed class Mixer
{
    public const int Rate = 48000;

    /// <summary>A change of volume is spread over this many samples. That is about 5 ms, short enough to sound immediate.</summary>
    const int Stretch = 256;
    const float Patience = 0.5f, Loudest = 0.98f;

    /// <summary>
    /// True if speakers play the mix. The samples of clips are then read as soon as the clips are loaded, otherwise the first
    /// crack of a bat would come late. PERF: without speakers they aren't read, which would take an eighth of a match's time.
    /// </summary>
    public static bool IsHeard { get; set; }

    static readonly ConditionalWeakTable<GameWorld, Mixer> all = [];

    readonly Lock gate = new();
    readonly List<Voice> voices = new(64);
    readonly Stack<Voice> free = new(64);
    float unheard, level = 1;

    public static Mixer Of(GameWorld world) => all.GetValue(world, static _ => new Mixer());

    Mixer()
    {
        for (int i = 0; i < 64; i++) free.Push(new Voice());
    }

    /// <summary>If true, all sounds are silent and stay where they are.</summary>
    public bool IsResting { get; set; }

    /// <summary>The number of sounds in the mix, including paused and delayed ones.</summary>
    public int Count { get { lock (gate) return voices.Count; } }

    /// <summary>Writes the next samples, left and right alternating, between -1 and 1.</summary>
    /// <param name="isLive">True for speakers, which can't wait: a clip that is still being read then begins a moment later.</param>
    public void Mix(Span<float> mix, bool isLive = false)
    {
        lock (gate)
        {
            unheard = 0;
            for (; mix.Length > 0; mix = mix[Math.Min(mix.Length, Stretch * 2)..])
            {
                var part = mix[..Math.Min(mix.Length, Stretch * 2)];
                part.Clear();
                if (IsResting && level == 0) continue;
                foreach (var voice in voices) voice.Add(part, IsCovered(voice) ? 0 : voice.Wanted, isLive);
                Clean();
                Limit(part);
            }
        }
    }

    /// <summary>The host calls this in each frame with the seconds that have passed, so that sounds also go on without speakers.</summary>
    public void Pass(float seconds)
    {
        lock (gate)
        {
            if ((unheard += seconds) < Patience) return;
            foreach (var voice in voices) voice.Skip((long)(seconds * Rate));
            Clean();
        }
    }

    internal Voice Begin(SoundSource source, SoundClip clip, (int From, int To) take, float delay)
    {
        lock (gate)
        {
            var voice = free.Count > 0 ? free.Pop() : new Voice();
            voice.Begin(source, clip, take, delay, Rate, Time.Frames);
            voices.Add(voice);
            return voice;
        }
    }

    // A voice that has ended may already be used by another source. Then the call isn't meant for it.
    internal void End(SoundSource source, Voice? voice)
    {
        lock (gate)
            if (voice?.Owner == source) voice.Ending = true;
    }

    internal void Hold(SoundSource source, Voice? voice, bool hold)
    {
        lock (gate)
            if (voice?.Owner == source) voice.Held = hold;
    }

    /// <summary>
    /// True if the same sound was started several times in the same frame, and this isn't the loudest one. Only the loudest one is heard.
    /// </summary>
    bool IsCovered(Voice voice)
    {
        bool passed = false;
        foreach (var other in voices)
            if (other == voice) passed = true;
            else if (voice.IsTwinOf(other) && (other.Wanted > voice.Wanted || (!passed && other.Wanted == voice.Wanted))) return true;
        return false;
    }

    void Clean()
    {
        for (int i = voices.Count - 1; i >= 0; i--)
        {
            var voice = voices[i];
            if (!voice.IsOver) continue;
            voice.Rest();
            voices.RemoveAt(i);
            free.Push(voice);
        }
    }

    /// <summary>Turns everything down while the sum is too loud. If the peaks were cut off instead, the sound would crackle.</summary>
    void Limit(Span<float> mix)
    {
        float peak = 0;
        foreach (float sample in mix) peak = Math.Max(peak, Math.Abs(sample));
        float wanted = IsResting ? 0 : Math.Min(peak > Loudest ? Loudest / peak : 1, level + 0.01f), slide = (wanted - level) / mix.Length;
        for (int i = 0; i < mix.Length; i++) mix[i] = Math.Clamp(mix[i] * (level += slide), -1, 1);
        level = wanted;
    }
}
