/*
 * Turns one parsed sound into a finished tape, in two stages. Read builds the score, sets its
 * fields and those of its instruments through Fill, and gives null if that added any fault. Play
 * then renders each take: players play onto blank tracks, which are summed, looped, echoed,
 * levelled and trimmed. The instruments are reused from take to take, so their Take and Chance are
 * set anew each time.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Baker;

/// <summary>One sound: how long a beat is, how loud the sound is, and which instruments play.</summary>
sealed class Score(string content)
{
    [Authored("seconds of a beat; starts, lengths and notes count in beats")] public float beat = 1;
    [Authored("its length in beats; it then goes round without a seam")] public float loop = 0;
    [Authored("how loud its loudest moment is, in dB below full")] public float loud = -16;
    [Authored("echo of a room, from 0 to 1")] public float room = 0;
    [Authored("seconds until the echo is gone")] public float hall = 1.2f;
    /// <summary>
    /// In seconds, unlike loop, which counts in beats.
    /// </summary>
    [Authored("seconds that a loop without rhythm fades into its own beginning")] public float blend = 0;
    [Authored("how often it is recorded, each time a little different; the game plays one after the other")] public int takes = 1;

    readonly List<Instrument> instruments = [];

    /// <summary>Files that it plays, relative to the content folder.</summary>
    public List<string> Recorded { get; } = [];

    public static Score? Read(Node node, string content, List<Fault> faults)
    {
        // The list may already hold faults from reading the text, so only an increase counts
        // against this score.
        int before = faults.Count;
        var score = new Score(content);
        score.Fill(score, node.Own, faults);
        // An instrument in the wrong depth, or without its name, would be silent.
        foreach (var spot in node.Parts.Select(static part => part.Spot).Concat(node.Children.SelectMany(static line => line.Children).Select(static line => line.Spot)))
            faults.Add(new Fault(spot.File, spot.Line, spot.Column, "an instrument stands below its sound, two spaces deep"));
        foreach (var line in node.Children.Where(static line => line.Parts.Count == 0))
            faults.Add(new Fault(line.Spot.File, line.Spot.Line, line.Spot.Column, $"'{line.Name}' names no instrument; {Fault.Valid("", Instrument.Kinds.Keys)}"));
        foreach (var line in node.Children)
            foreach (var part in line.Parts)
            {
                if (!Instrument.Kinds.TryGetValue(part.Name, out var kind))
                {
                    faults.Add(new Fault(part.Spot.File, part.Spot.Line, part.Spot.Column, $"no instrument '{part.Name}'; {Fault.Valid(part.Name, Instrument.Kinds.Keys)}"));
                    continue;
                }
                var instrument = (Instrument)Activator.CreateInstance(kind)!;
                // Values of the line go first and apply to each instrument on it; the part's own
                // values come second and win.
                score.Fill(instrument, line.Own, faults);
                score.Fill(instrument, part.Values, faults);
                foreach (var entry in part.Entries) instrument.Bars.AddRange(Notes.Read(entry, faults));
                score.instruments.Add(instrument);
            }
        return faults.Count == before ? score : null;
    }

    void Fill(object target, List<Value> values, List<Fault> faults)
    {
        var members = Platform.Content.Kinds.MembersOf(target.GetType());
        foreach (var value in values)
            if (!members.TryGetValue(value.Key, out var member)) Tell(value, $"no value '{value.Key}'; {Fault.Valid(value.Key, members.Keys)}");
            else if (member.Type == typeof(Recordings))
            {
                var recordings = new Recordings(content, value.Text);
                // SoundRecipe lists these files with the sound's own file as what the piece is
                // made from.
                Recorded.AddRange(recordings.Files);
                member.Set(target, recordings);
            }
            else if (member.IsList) member.Set(target, value.Text.Split(',').Select(word => Read(typeof(float), value, word)).OfType<float>().ToArray());
            else if (Read(member.Type, value, value.Text) is { } read) member.Set(target, read);

        object? Read(Type type, Value value, string text)
        {
            var read = Values.Read(type, text, out var fault);
            bool mayBeBelow = value.Key is nameof(loud) or nameof(Instrument.pan) or nameof(Tone.overtones) or nameof(Hiss.to);
            bool mayBeZero = value.Key is not (nameof(beat) or nameof(takes));
            // Zero passes for a plain number except beat and takes, but a pitch has to be above 0
            // Hertz.
            if (!mayBeBelow && read is < 0f or < 0 or Pitch { Hertz: <= 0 } || !mayBeZero && read is 0f or 0) fault = $"{value.Key} can't be {text}";
            if (fault != null) Tell(value, fault);
            // A refused value is still returned and set; that does no harm, since the fault makes
            // the outer Read give null.
            return read;
        }

        void Tell(Value value, string text) => faults.Add(new Fault(value.Spot.File, value.Spot.Line, value.Spot.Column, text));
    }

    /// <summary>All takes, one behind the other.</summary>
    public Tape Play() => takes == 1 ? Play(0) : Tape.Join([.. Enumerable.Range(0, takes).Select(Play)]);

    Tape Play(int take)
    {
        float end = loop * beat + blend;
        foreach (var instrument in instruments)
        {
            // Has to come before End, because the length of a Recording depends on which take it
            // plays.
            instrument.Take = take;
            end = Math.Max(end, instrument.End(beat));
        }
        // The echo needs room to die away after the last note: with hall=1.2, an end at 2 seconds
        // gives 3.25.
        var tape = new Tape(end + 0.05f + (room > 0 ? hall : 0));
        float tune = takes > 1 ? new Chance((ulong)take).Range(0.96f, 1.04f) : 1;
        for (int i = 0; i < instruments.Count; i++)
        {
            var instrument = instruments[i];
            // The seed comes from instrument and take alone: the second instrument in the third
            // take gets 2 * 7919 + 2 = 15840.
            instrument.Chance = new Chance((ulong)((i + 1) * 7919 + take));
            for (int player = 0; player < instrument.players; player++)
            {
                var track = tape.Blank();
                // The first player keeps the tune of the take; the others are up to 0.4 percent
                // off, so that they don't merge into one.
                instrument.Play(track, beat, tune * (player > 0 ? instrument.Chance.Range(0.996f, 1.004f) : 1));
                track.Balance();
                // The last sample is enough: Balance carries a running mean along, so a NaN
                // anywhere spreads to the end. SoundRecipe turns the exception into a fault.
                if (float.IsNaN(track.Left[^1])) throw new FormatException($"a {instrument.GetType().Name} can't play this: one of its times is 0");
                // Dividing by the root keeps the loudness about even: four players each play at
                // half volume.
                tape.Add(track, instrument.volume / MathF.Sqrt(instrument.players), instrument.Place(player));
            }
        }
        if (loop > 0) tape = tape.Round(loop * beat, blend);
        if (room > 0) tape.Echo(room, hall, loop > 0);
        // Comes after the echo, which adds loudness, and before Trim, which compares samples with
        // a fixed threshold of silence.
        tape.Level(loud);
        // A loop keeps its exact length, as cutting or fading its end would break the seam.
        if (loop == 0) tape.Trim();
        return tape;
    }
}
