using System.Runtime.CompilerServices;
using Ballclub.Platform.Flow;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Sound;

/// <summary>
/// Adds up all sounds of a world. The speakers ask for the next stretch from a thread of their own, a test or a
/// recording from wherever it likes; when nobody asks, the sounds go on unheard and are at the right place later.
/// </summary>
public sealed class Mixer
{
    public const int Rate = 48000;

    /// <summary>Short enough for a slide of loudness to sound like a switch, about 5 ms.</summary>
    const int Stretch = 256;
    const float Patience = 0.5f, Loudest = 0.98f;

    /// <summary>
    /// Speakers play what is mixed. Clips are then read as soon as they are loaded, or the first crack of a bat would come late.
    /// PERF: a match that nobody hears was busy with them for an eighth of its time.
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

    /// <summary>All is silent and stays where it is.</summary>
    public bool IsResting { get; set; }

    /// <summary>Sounds in the mix now, paused and awaited ones too.</summary>
    public int Count { get { lock (gate) return voices.Count; } }

    /// <summary>The next stretch of sound, left and right in turn, between -1 and 1.</summary>
    /// <param name="isLive">Speakers can't wait for music that is still being read: it begins a moment later.</param>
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

    /// <summary>Told by the host of the time that the game has lived through in each frame, so that it passes without speakers, too.</summary>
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

    // A voice that has ended may serve another source already: then the call is not meant for it.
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

    /// <summary>Of twins only the loudest sounds.</summary>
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

    /// <summary>Turns everything down while the sum is too loud; cutting the peaks off instead would crackle.</summary>
    void Limit(Span<float> mix)
    {
        float peak = 0;
        foreach (float sample in mix) peak = Math.Max(peak, Math.Abs(sample));
        float wanted = IsResting ? 0 : Math.Min(peak > Loudest ? Loudest / peak : 1, level + 0.01f), slide = (wanted - level) / mix.Length;
        for (int i = 0; i < mix.Length; i++) mix[i] = Math.Clamp(mix[i] * (level += slide), -1, 1);
        level = wanted;
    }
}
