using Ballclub.Platform.Base;
using Ballclub.Platform.Sound;

namespace Ballclub.Baker;

/// <summary>
/// Recordings of the same words, spoken several times or by several people: NAME_1.ogg, NAME_2.ogg and so on below content/Sounds.
/// </summary>
sealed class Recordings(string content, string name)
{
    /// <summary>Relative to the content folder.</summary>
    public IReadOnlyList<string> Files { get; } = [.. Enumerable.Range(0, 1000).Select(i => FileOf(name, i)).TakeWhile(file => File.Exists(Path.Combine(content, file)))];

    static string FileOf(string name, int number) => $"Sounds/{name}_{number + 1}{Ogg.Ending}";

    readonly Dictionary<int, Tape> read = [];

    /// <param name="number">from 0 on</param>
    public Tape Read(int number)
    {
        if (read.TryGetValue(number, out var known)) return known;
        if (number >= Files.Count) throw new FormatException($"there is no recording {FileOf(name, number)}");
        var ogg = File.ReadAllBytes(Path.Combine(content, Files[number]));
        var (rate, channels, frames) = Ogg.Head(Files[number], ogg);
        return read[number] = Tape.Of(Ogg.Samples(Files[number], ogg, frames * channels), channels, rate);
    }
}

/// <summary>Plays recordings. Each take of the sound uses another one.</summary>
sealed class Recording : Instrument
{
    [Authored("folder and name of the recordings, as in umpire/ball")] public Recordings? of = null;

    Tape Said => (of ?? throw new FormatException("a Recording says which one: of=umpire/ball")).Read(Take);

    protected override float Tail => Said.Seconds;

    public override void Strike(Tape track, float start, float length, float pitch, float strength) => track.Mix(Said, start, 1, strength);
}
