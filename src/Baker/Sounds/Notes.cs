using System.Globalization;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Baker;

/// <summary>Something to play: when and how long in beats, how high, how strong.</summary>
readonly record struct Note(float At, float Length, float Pitch, float Strength);

/// <summary>
/// Notes as text: "C4 E4:2 -:0.5 G4+C5!" is a C of one beat, an E of two, half a beat of rest, and two notes together,
/// struck harder. A drum has "x" for a stroke. A pitch may be a number in Hertz, too.
/// </summary>
readonly struct Pitch(float hertz) : IParsable<Pitch>
{
    public float Hertz { get; } = hertz;

    public static implicit operator Pitch(float hertz) => new(hertz);

    public static Pitch Parse(string text, IFormatProvider? provider = null) => TryParse(text, provider, out var pitch) ? pitch : throw new FormatException(text);

    public static bool TryParse(string? text, IFormatProvider? provider, out Pitch pitch)
    {
        pitch = default;
        if (float.TryParse(text, NumberStyles.Float, null, out float hertz)) pitch = hertz;
        else if (text is [>= 'A' and <= 'G', ..] && int.TryParse(text.AsSpan(text.Length > 2 ? 2 : 1), out int octave) && text.Length is 2 or 3 && (text.Length == 2 || text[1] is '#' or 'b'))
        {
            int step = "C D EF G A B".IndexOf(text[0]) + (text.Length == 2 ? 0 : text[1] == '#' ? 1 : -1);
            pitch = 440 * MathF.Pow(2, (step - 9 + (octave - 4) * 12) / 12f);
        }
        else return false;
        return true;
    }
}

static class Notes
{
    /// <summary>The notes of a line such as <c>.bar step=0.5 notes="C4 E4" times=2</c>, one after the other; a note without a length has a step.</summary>
    public static IEnumerable<Bar> Read(Entry entry, List<Fault> faults)
    {
        int times = 1;
        var notes = new List<Note>();
        float at = 0, step = 1;
        foreach (var value in entry.Values)
            if (value.Key == "times") times = int.TryParse(value.Text, out int n) && n > 0 ? n : Tell(value, $"'{value.Text}' should be a whole number above 0");
            else if (value.Key == "step") step = float.TryParse(value.Text, NumberStyles.Float, null, out float f) && f > 0 ? f : Tell(value, $"'{value.Text}' should be a number above 0");
            else if (value.Key != "notes") Tell(value, $"a bar has no value '{value.Key}'; valid: notes, step, times");
            else
                foreach (var word in value.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                {
                    int colon = word.IndexOf(':');
                    float length = step;
                    if (colon > 0 && !float.TryParse(word.AsSpan(colon + 1), NumberStyles.Float, null, out length))
                        Tell(value, $"'{word}' should end with a length such as :0.5");
                    var tones = colon > 0 ? word[..colon] : word;
                    float strength = tones.EndsWith('!') ? 1.4f : tones.EndsWith('?') ? 0.6f : 1;
                    foreach (var tone in tones.TrimEnd('!', '?').Split('+'))
                        if (tone == "x") notes.Add(new Note(at, length, 0, strength));
                        else if (Pitch.TryParse(tone, null, out var pitch)) notes.Add(new Note(at, length, pitch.Hertz, strength));
                        else if (tone != "-") Tell(value, $"'{tone}' is no note such as C4, F#3 or Bb5; x is a stroke, - a rest");
                    at += length;
                }
        return Enumerable.Repeat(new Bar(notes, at), times);

        int Tell(Value value, string text)
        {
            faults.Add(new Fault(value.Spot.File, value.Spot.Line, value.Spot.Column, text));
            return 1;
        }
    }
}

sealed record Bar(List<Note> Notes, float Length);
