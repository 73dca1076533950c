/*
 * Turns an instrument's settings and bars into sound on a tape. Play goes through Notes, converts
 * beats to seconds and hands each note to Strike, where the subclass produces the samples. End
 * works out from the same notes how many seconds they take.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Baker;

/// <summary>Plays notes onto a tape. Without bars it plays a single note.</summary>
abstract class Instrument
{
    /// <summary>
    /// Keyed by the bare class name, so two instruments with the same name would make ToDictionary
    /// throw.
    /// </summary>
    public static readonly Dictionary<string, Type> Kinds = typeof(Instrument).Assembly.GetTypes()
        .Where(static t => !t.IsAbstract && t.IsAssignableTo(typeof(Instrument))).ToDictionary(static t => t.Name);

    [Authored("beats before it begins")] public float at = 0;
    [Authored("beats that a single note lasts")] public float time = 0.3f;
    [Authored("a note such as A4, or Hertz")] public Pitch pitch = 440;
    [Authored] public float volume = 1;
    [Authored("-1 left to 1 right")] public float pan = 0;
    [Authored("how much starts and strengths differ by hand, in seconds")] public float human = 0;
    [Authored("how many play the same, spread over the stage and never quite in tune")] public int players = 1;
    [Authored("how far they spread, from 0 to 1")] public float wide = 0.6f;

    public readonly List<Bar> Bars = [];
    /// <summary>
    /// Must be set before Play if human is above 0; some subclasses also draw from it in Strike.
    /// </summary>
    public Chance Chance = null!;
    /// <summary>The number of the take, from 0 on.</summary>
    public int Take;

    /// <summary>Seconds that a note sounds on after its length.</summary>
    protected virtual float Tail => 0;

    IEnumerable<Note> Notes
    {
        get
        {
            if (Bars.Count == 0) yield return new Note(at, time, pitch.Hertz, 1);
            float start = at;
            foreach (var bar in Bars)
            {
                // At counts from the start of its bar, and a pitch of 0 or less takes the
                // instrument's own.
                foreach (var note in bar.Notes) yield return note with { At = start + note.At, Pitch = note.Pitch > 0 ? note.Pitch : pitch.Hertz };
                // Bars follow by their Length, whatever their notes fill: with at = 1 and bars of
                // 4 beats, the second starts at 5.
                start += bar.Length;
            }
        }
    }

    /// <summary>
    /// Adds human because Play may delay a note by up to that much. Bars without notes count as 0.
    /// </summary>
    public float End(float beat) => Notes.Select(n => (n.At + n.Length) * beat).DefaultIfEmpty().Max() + Tail + human;

    /// <summary>The position of one of the players, from -1 (left) to 1 (right).</summary>
    public float Place(int player) => Math.Clamp(players > 1 ? pan + wide * (2f * player / (players - 1) - 1) : pan, -1, 1);

    /// <param name="tune">Factor of all pitches.</param>
    public void Play(Tape track, float beat, float tune)
    {
        foreach (var note in Notes)
        {
            float late = human > 0 ? Chance.Range(0f, human) : 0;
            Strike(track, note.At * beat + late, note.Length * beat, note.Pitch * tune, note.Strength * (human > 0 ? Chance.Range(0.85f, 1.1f) : 1));
        }
    }

    public abstract void Strike(Tape track, float start, float length, float pitch, float strength);
}
