using Ballclub.Platform.Base;

namespace Ballclub.Baker;

/// <summary>A soft, steady tone. Depending on its overtones, it sounds like an organ, a horn or chimes.</summary>
sealed class Tone : Instrument
{
    [Authored("strength of each overtone")] public float[] overtones = [1, 0.25f, 0.08f];
    [Authored("seconds until it is there")] public float attack = 0.005f;
    [Authored("seconds in which it dies away; 0 holds it")] public float decay = 0;
    [Authored("seconds it takes to end")] public float release = 0.08f;
    [Authored("Hertz that it waves by, as a part of the pitch")] public float vibrato = 0;
    [Authored("where its pitch goes, as a factor")] public float bend = 1;
    [Authored("how much it swells with the vibrato, from 0 to 1: an organ")] public float tremble = 0;
    [Authored("how much later the overtones come than the note: 0 an organ, 0.2 a horn")] public float blare = 0;

    protected override float Tail => decay > 0 ? decay * 1.2f : release;

    public override void Strike(Tape track, float start, float length, float pitch, float strength)
    {
        var sound = track.From(start, decay > 0 ? Math.Max(length, decay * 1.2f) : length + release);
        Span<float> tones = stackalloc float[overtones.Length];
        float phase = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            float t = (float)i / Tape.Rate;
            float level = Math.Min(t / attack, 1) * (decay > 0 ? MathF.Exp(-5 * t / decay) : t < length ? 1 : Math.Max(1 - (t - length) / release, 0));
            float wave = Math.Min(t * 3, 1) * MathF.Sin(MathF.Tau * 5.3f * t);
            float hertz = pitch * (1 + (bend - 1) * Math.Min(t / length, 1)) * (1 + vibrato * wave);
            phase = (phase + hertz / Tape.Rate) % 1;
            if (i % 32 == 0)
                for (int k = 0; k < tones.Length; k++) tones[k] = overtones[k] * (blare > 0 ? MathF.Pow(level * Math.Min(strength, 1), blare * k) : 1);
            float sum = 0;
            for (int k = 0; k < overtones.Length && hertz * (k + 1) < Tape.Rate * 0.45f; k++) sum += tones[k] * MathF.Sin(MathF.Tau * phase * (k + 1));
            sound[i] += sum * level * strength * (1 + tremble * wave);
        }
    }
}

/// <summary>Something hard that is struck: wood, bells, glasses, a bat. Its partials are factors of the pitch.</summary>
sealed class Struck : Instrument
{
    [Authored("factors of the pitch")] public float[] partials = [1, 2.76f, 5.4f];
    [Authored("seconds that the lowest one rings")] public float decay = 0.2f;
    [Authored("noise of the blow")] public float click = 0.2f;
    [Authored("length of that noise in seconds")] public float snap = 0.004f;

    protected override float Tail => decay * 1.3f;

    public override void Strike(Tape track, float start, float length, float pitch, float strength)
    {
        var sound = track.From(start, decay * 1.3f + 0.02f);
        for (int k = 0; k < partials.Length; k++)
        {
            float hertz = pitch * partials[k], fall = 5 / (decay / MathF.Sqrt(partials[k])), size = strength / (1 + k * 0.8f);
            if (hertz > Tape.Rate * 0.45f) break;
            for (int i = 0; i < sound.Length; i++)
            {
                float t = (float)i / Tape.Rate;
                sound[i] += size * MathF.Sin(MathF.Tau * hertz * t) * MathF.Exp(-fall * t) * Math.Min(t * 4000, 1);
            }
        }
        float smooth = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            smooth += (Chance.Range(-1f, 1f) - smooth) * 0.6f;
            sound[i] += smooth * click * 3 * strength * MathF.Exp(-i / (snap * Tape.Rate));
        }
    }
}

/// <summary>
/// A blow on something that doesn't ring like a bell: a ball on a bat or in a glove, a fence. The impact excites the object's
/// resonances. Their strengths are random, so no two blows sound the same.
/// </summary>
sealed class Blow : Instrument
{
    [Authored("resonances, as factors of the pitch")] public float[] modes = [1, 2.1f, 3.3f, 4.9f, 6.8f];
    [Authored("seconds that the lowest one rings; higher ones are gone sooner")] public float ring = 0.05f;
    [Authored("seconds that both touch: the shorter, the brighter")] public float contact = 0.001f;
    [Authored("crack of the surfaces")] public float crack = 0.5f;
    [Authored("Hertz of that crack")] public float edge = 2800;
    [Authored("seconds of it")] public float snap = 0.004f;

    protected override float Tail => Math.Max(ring * 1.4f, snap * 8);

    public override void Strike(Tape track, float start, float length, float pitch, float strength)
    {
        var sound = track.From(start, Tail);
        var bodies = new Resonance[modes.Length];
        Span<float> sizes = stackalloc float[modes.Length];
        for (int k = 0; k < modes.Length; k++)
        {
            float width = 1.6f / ring * MathF.Pow(modes[k], 0.8f);
            bodies[k].Tune(pitch * modes[k], width);
            // A resonance that rings longer isn't louder than a short one, and small objects hardly radiate low notes.
            sizes[k] = Chance.Range(0.6f, 1.2f) * MathF.Pow(modes[k], 0.7f) * Tape.Rate / width / 120;
        }
        Resonance first = default, second = default;
        first.Tune(edge, edge * 0.8f);
        second.Tune(edge * 1.7f, edge * 1.5f);
        for (int i = 0; i < sound.Length; i++)
        {
            float t = (float)i / Tape.Rate, push = t < contact ? MathF.Sin(MathF.PI * t / contact) / (contact * 1000) : 0, sum = 0;
            for (int k = 0; k < bodies.Length; k++) sum += bodies[k].Next(push) * sizes[k];
            float noise = Chance.Range(-1f, 1f) * MathF.Exp(-t / snap);
            sound[i] += strength * (sum + (first.Next(noise) + second.Next(noise) * 0.7f) * crack * 10);
        }
    }
}

/// <summary>A plucked string: a short noise that goes round in a delay line and becomes duller.</summary>
sealed class Pluck : Instrument
{
    [Authored("seconds that a middle note rings")] public float ring = 2.5f;
    [Authored("0 dull, 1 bright")] public float bright = 0.4f;

    protected override float Tail => ring * 0.8f;

    public override void Strike(Tape track, float start, float length, float pitch, float strength)
    {
        var sound = track.From(start, length + ring * 0.8f);
        float period = Tape.Rate / pitch - 0.5f;
        int size = (int)period;
        float part = period - size, smooth = 0;
        var line = new float[size + 1];
        for (int i = 0; i < line.Length; i++) line[i] = smooth += (Chance.Range(-1f, 1f) - smooth) * (0.15f + bright * 0.7f);
        // All strings are plucked in the same way: the mean of the noise is removed, as it would be heard as a thump, and its
        // volume is always the same.
        float mean = line.Average(), power = MathF.Sqrt(line.Average(x => (x - mean) * (x - mean)));
        for (int i = 0; i < line.Length; i++) line[i] = (line[i] - mean) / power * 0.4f;
        float keep = MathF.Pow(0.001f, 1 / (ring * pitch)), last = 0;
        int at = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            int next = (at + 1) % line.Length;
            // Interpolated between two samples of the line, otherwise high notes would be out of tune.
            float now = line[at] * part + line[next] * (1 - part);
            float t = (float)i / Tape.Rate;
            sound[i] += now * strength * Math.Min(t * 700, 1) * (t < length ? 1 : MathF.Exp(-(t - length) * 6));
            line[at] = (now + last) / 2 * keep;
            last = now;
            at = next;
        }
    }
}

/// <summary>Air and friction: noise in a band that may wander. Brushes, sliding feet, a ball's hiss.</summary>
sealed class Hiss : Instrument
{
    [Authored("where the band goes")] public Pitch to = 0;
    [Authored("width of the band in Hertz")] public float width = 1500;
    [Authored("seconds until it is there")] public float attack = 0.002f;
    [Authored("seconds in which it dies away; 0 holds it")] public float decay = 0.1f;
    [Authored("seconds it takes to end")] public float release = 0.05f;
    [Authored("how much it flickers, from 0 to 1")] public float rough = 0;

    protected override float Tail => decay > 0 ? decay * 1.2f : release;

    public override void Strike(Tape track, float start, float length, float pitch, float strength)
    {
        var sound = track.From(start, decay > 0 ? Math.Max(length, decay * 1.2f) : length + release);
        Resonance first = default, second = default;
        float flicker = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            float t = (float)i / Tape.Rate;
            if (i % 64 == 0)
            {
                float hertz = to.Hertz > 0 ? pitch * MathF.Pow(to.Hertz / pitch, Math.Min(t / length, 1)) : pitch;
                first.Tune(hertz, width);
                second.Tune(hertz, width);
                flicker += (Chance.Value - flicker) * 0.3f;
            }
            float level = Math.Min(t / attack, 1) * (decay > 0 ? MathF.Exp(-5 * t / decay) : t < length ? 1 : Math.Max(1 - (t - length) / release, 0));
            sound[i] += second.Next(first.Next(Chance.Range(-1f, 1f))) * 4 * level * strength * (1 - rough + rough * 2 * flicker);
        }
    }
}

/// <summary>Something soft that is hit: a glove, a drum, a body on the ground. The pitch falls as the skin comes to rest.</summary>
sealed class Thump : Instrument
{
    [Authored("seconds")] public float decay = 0.15f;
    [Authored("how far the pitch falls, as a factor")] public float drop = 2;
    [Authored("slap of the surface")] public float slap = 0.4f;
    [Authored("Hertz of that slap")] public float skin = 900;

    protected override float Tail => decay * 1.2f;

    public override void Strike(Tape track, float start, float length, float pitch, float strength)
    {
        var sound = track.From(start, decay * 1.2f);
        Resonance band = default;
        band.Tune(skin, skin * 0.9f);
        float phase = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            float t = (float)i / Tape.Rate;
            phase += pitch * (1 + (drop - 1) * MathF.Exp(-t * 45)) / Tape.Rate;
            sound[i] += strength * (MathF.Sin(MathF.Tau * phase) * MathF.Exp(-5 * t / decay) * Math.Min(t * 900, 1)
                + band.Next(Chance.Range(-1f, 1f)) * slap * 6 * MathF.Exp(-t * 70));
        }
    }
}
