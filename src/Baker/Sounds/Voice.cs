using Ballclub.Platform.Base;

namespace Ballclub.Baker;

/// <summary>
/// The shape of throat, mouth and lips for a sound: the pitches of its three resonances, and how much of it is tone, breath and hiss.
/// </summary>
readonly record struct Shape(float Low, float Middle, float High, float Tone, float Breath, float Hiss, float Seconds);

/// <summary>
/// A shout. The words are written by sound, as in "S T R AI K" and "Y U R AU T": a throat's buzz goes through three
/// resonances that move from one sound to the next.
/// </summary>
sealed class Voice : Instrument
{
    [Authored("sounds of the word")] public string say = "A";
    [Authored("how long each sound is, as a factor")] public float drawl = 1;
    [Authored("how far the pitch falls on the way, as a factor")] public float fall = 0.8f;
    [Authored("hoarseness from 0 to 1")] public float rough = 0.25f;
    [Authored("0 speaks, 1 shouts: not only louder, but brighter")] public float effort = 0.5f;

    static readonly Dictionary<string, Shape> shapes = new()
    {
        ["A"] = new(800, 1250, 2500, 1, 0, 0, 0.2f), ["E"] = new(580, 1750, 2550, 1, 0, 0, 0.16f), ["I"] = new(320, 2200, 2950, 1, 0, 0, 0.16f),
        ["O"] = new(580, 880, 2450, 1, 0, 0, 0.22f), ["U"] = new(340, 900, 2250, 1, 0, 0, 0.16f), ["@"] = new(500, 1450, 2450, 0.8f, 0, 0, 0.08f),
        ["R"] = new(360, 1100, 1650, 0.7f, 0, 0, 0.07f), ["L"] = new(380, 1000, 2600, 0.6f, 0, 0, 0.14f), ["W"] = new(310, 680, 2200, 0.6f, 0, 0, 0.08f),
        ["Y"] = new(290, 2200, 2950, 0.6f, 0, 0, 0.06f), ["M"] = new(270, 1000, 2200, 0.35f, 0, 0, 0.12f), ["N"] = new(280, 1600, 2550, 0.35f, 0, 0, 0.11f),
        ["S"] = new(400, 1600, 2600, 0, 0.5f, 5600, 0.13f), ["F"] = new(400, 1100, 2300, 0, 0.22f, 3800, 0.11f), ["H"] = new(700, 1250, 2500, 0, 0.3f, 1500, 0.07f),
        ["T"] = new(400, 1700, 2600, 0, 0.6f, 4300, 0.045f), ["K"] = new(400, 1600, 2500, 0, 0.55f, 2000, 0.05f), ["B"] = new(250, 800, 2200, 0.5f, 0, 0, 0.035f),
        ["D"] = new(280, 1700, 2600, 0.5f, 0, 0, 0.035f), ["G"] = new(270, 1500, 2400, 0.5f, 0, 0, 0.04f),
        ["P"] = new(300, 900, 2300, 0, 0.4f, 1200, 0.04f), ["-"] = new(500, 1450, 2450, 0, 0, 0, 0.05f),
    };

    /// <summary>
    /// The shapes for the words. Two letters such as "AI" are two vowels that glide into each other; T, K and P begin with a
    /// moment of silence.
    /// </summary>
    IEnumerable<Shape> Shapes => say.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        .SelectMany(static s => s is "T" or "K" or "P" ? ["-", s] : s.Select(static c => c.ToString()))
        .Select(static s => shapes.TryGetValue(s, out var shape) ? shape : throw new FormatException($"'{s}' is no sound of a voice; valid: {string.Join(", ", shapes.Keys)}"));

    /// <summary>Only vowels are drawn out.</summary>
    float Seconds(Shape shape) => shape.Seconds * (shape.Tone > 0.9f ? drawl : 1);
    float Length => Shapes.Sum(Seconds);
    protected override float Tail => Length + 0.2f;

    public override void Strike(Tape track, float start, float length, float pitch, float strength)
    {
        var sound = track.From(start, Length + 0.18f);
        Shape[] words = [.. Shapes];
        Resonance low = default, middle = default, high = default, bright = default, hiss = default;
        bright.Tune(3900, 1100);
        float last = 0, phase = 0, wobble = 0, tone = 0, breath = 0, whole = Length, next = Seconds(words[0]);
        var now = words[0];
        int word = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            float t = (float)i / Tape.Rate;
            while (word < words.Length && t > next)
                if (++word < words.Length) next += Seconds(words[word]);
            var to = word < words.Length ? words[word] : words[^1] with { Tone = 0, Breath = 0 };
            if (i % 32 == 0)
            {
                const float glide = 0.045f;
                now = now with { Low = now.Low + (to.Low - now.Low) * glide, Middle = now.Middle + (to.Middle - now.Middle) * glide, High = now.High + (to.High - now.High) * glide };
                low.Tune(now.Low, 90);
                middle.Tune(now.Middle, 110);
                high.Tune(now.High, 170);
                hiss.Tune(Math.Max(to.Hiss, 800), Math.Max(to.Hiss, 800) * 0.5f);
                wobble += (Chance.Range(-1f, 1f) - wobble) * 0.15f;
            }
            // Within the words, the tone changes quickly. After them it fades slowly, as the breath runs out.
            tone += (to.Tone - tone) * (word < words.Length ? 0.004f : 0.0009f);
            breath += (to.Breath - breath) * 0.01f;
            float hertz = pitch * (1 + (fall - 1) * t / whole) * (1 + 0.25f * MathF.Exp(-t * 14) + effort * 0.12f * MathF.Sin(MathF.PI * Math.Min(t / whole, 1))) * (1 + wobble * rough * 0.12f);
            phase = (phase + hertz / Tape.Rate) % 1;
            float air = (Throat(phase) + Chance.Range(-1f, 1f) * rough * 0.4f) * tone, source = air - last * effort * 0.9f;
            last = air;
            sound[i] += strength * (low.Next(source) * 2 + middle.Next(source) * 2.4f + high.Next(source) * 2 + bright.Next(source) * 1.8f + hiss.Next(Chance.Range(-1f, 1f)) * breath * 1.1f);
        }
    }

    /// <summary>
    /// The push of air while the vocal cords are open: it grows slowly and stops suddenly. This sudden end excites the resonances.
    /// </summary>
    static float Throat(float phase)
    {
        const float Open = 0.4f, Shut = 0.56f;
        if (phase >= Shut) return 0;
        if (phase >= Open) return -1.4f * (phase - Open) / (Shut - Open);
        float x = phase / Open;
        return 1.6f * x * (1 - x);
    }
}

/// <summary>Many people at once: each has a voice, a place in time and a vowel of his own; between them they clap and murmur.</summary>
sealed class Crowd : Instrument
{
    [Authored("how many raise their voice")] public int people = 40;
    [Authored("sounds that they make; several, parted by commas, for several people")] public string say = "E A";
    [Authored("seconds from the first to the last")] public float spread = 0.5f;
    [Authored("seconds that each of them goes on")] public float breath = 1.2f;
    [Authored("claps a second")] public float claps = 0;
    [Authored("murmur below it")] public float murmur = 0.5f;
    [Authored("0 they talk, 1 they shout")] public float effort = 0.5f;
    [Authored("recordings of people, in place of sounds: as in crowd/talk")] public Recordings? of = null;

    /// <summary>
    /// Only this many voices are calculated. Played at different speeds, they sound like a crowd, which takes a tenth of the time.
    /// </summary>
    const int Recorded = 12;

    readonly List<Tape> voices = [];

    protected override float Tail => breath * 1.4f + spread;

    public override void Strike(Tape track, float start, float length, float pitch, float strength)
    {
        if (people > 0 && voices.Count == 0) Record(pitch);
        for (int i = 0; i < people; i++)
            track.Mix(voices[i % voices.Count], start + length * Chance.Value + spread * MathF.Pow(Chance.Value, 1.5f), Chance.Range(0.84f, 1.19f),
                strength * Chance.Range(0.3f, 1f) * 2 / MathF.Sqrt(people));
        // The clapping swells and fades, so that nobody is heard as the first or the last.
        float whole = length + breath, swell = Math.Min(whole / 2, 0.8f);
        for (float at = 0; claps > 0 && at < whole; at += 1 / claps * Chance.Range(0.2f, 1.8f))
        {
            float palm = Chance.Range(800f, 2300f);
            new Hiss { width = palm * 0.8f, attack = 0.0008f, decay = Chance.Range(0.02f, 0.05f), Chance = Chance }
                .Strike(track, start + at, 0, palm, strength * Chance.Range(0.1f, 0.4f) * Math.Min(Math.Min(at, whole - at) / swell, 1));
        }
        if (murmur > 0)
            foreach (float band in (ReadOnlySpan<float>)[320, 620, 1150, 2100])
                new Hiss { width = band * 0.9f, attack = 0.25f, decay = 0, release = 0.5f, rough = 0.5f, Chance = Chance }.Strike(track, start, length + breath * 0.6f, band, strength * murmur * 110 / band);
    }

    void Record(float pitch)
    {
        if (of != null)
        {
            do voices.Add(of.Read(voices.Count));
            while (voices.Count < of.Files.Count);
            return;
        }
        var words = say.Split(',');
        for (int i = 0; i < Recorded; i++)
        {
            var voice = new Voice
            {
                say = words[i % words.Length], Chance = Chance, effort = effort,
                drawl = breath / 0.3f * Chance.Range(0.7f, 1.1f), fall = Chance.Range(0.75f, 1.05f), rough = Chance.Range(0.2f, 0.7f),
            };
            var tape = new Tape(voice.End(1) + 0.1f);
            voice.Strike(tape, 0, 0, pitch * (i % 3 == 0 ? 1.9f : 1) * Chance.Range(0.85f, 1.2f), 1);
            voices.Add(tape);
        }
    }
}
