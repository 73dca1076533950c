using System.Text;

namespace Ballclub.Baker;

/// <summary>What is to be recorded: the name of the file, who says it (he or she), how (calm, lively or loud), and the words.</summary>
public sealed record SpokenLine(string Name, string Speaker, string Mood, string Words);

/// <summary>
/// The commentators' script, and the recordings beside it. A recording is named after its words, so changed words need a new recording.
/// </summary>
public static class CommentaryScript
{
    public const string Folder = "Sounds/commentary", File = Folder + "/script.csv";

    /// <summary>Everything that must be recorded, in the order of the script.</summary>
    public static IReadOnlyList<SpokenLine> Lines(string content)
    {
        var source = new SourceFolder(content);
        var cast = new ScriptCast(source);
        return [.. source.ReadFile<ScriptLine>(File).SelectMany(line => line.Spoken(cast)).Select(static said => said.Line).OfType<SpokenLine>().DistinctBy(static line => line.Name)];
    }

    /// <summary>"It's gone!" is its_gone.</summary>
    public static string NameOf(string words)
    {
        var name = new StringBuilder();
        foreach (char letter in words.ToLowerInvariant())
            if (char.IsAsciiLetterOrDigit(letter)) name.Append(letter);
            else if (letter != '\'' && name.Length > 0 && name[^1] != '_') name.Append('_');
        return name.ToString().TrimEnd('_');
    }
}

/// <summary>The players for whom {batter} and {pitcher} stand in the script.</summary>
sealed class ScriptCast(SourceFolder source)
{
    SourceRows<PlayerLine>? players;

    public IEnumerable<PlayerLine> Players(bool pitching) => (players ??= source.Read<PlayerLine>("players")).Where(player => player.Also.Any(static word => !Abilities.Places.ContainsKey(word)) == pitching);
}

/// <summary>A line of the script, for all cases in which it is said.</summary>
sealed class ScriptLine : IRow
{
    /// <summary>The most runs of one team that the commentator mentions. More are so rare that there are no recordings for them.</summary>
    const int MostRuns = 12;
    static readonly string[] numbers = ["nothing", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine", "ten", "eleven", "twelve"];

    string file = "";
    int line;
    public int Group;
    string speaker = "he", mood = "", words = "";
    CommentatorFuncType when;
    int[] values = [0];
    string[] leaders = [];
    int silences;

    public void Read(ref Cells cells)
    {
        (file, line) = (cells.File, cells.Line);
        Group = cells.Int();
        switch (cells.Text().Trim().Split(' '))
        {
            case ["silent", var times] when int.TryParse(times, out silences) && silences > 0:
                if (!cells.IsEmpty) ReadCase(ref cells);
                return;
            case [("calm" or "lively" or "loud") and var how]: mood = how; break;
            case ["she", ("calm" or "lively") and var how]: (speaker, mood) = ("she", how); break;
            default: throw cells.Fault("calm, lively, loud, she calm, she lively or silent with a number belongs here");
        }
        ReadCase(ref cells);
        // The spoken text may contain commas, and end in one. Several at the end come from a spreadsheet.
        words = cells.Rest().Replace("，", ", ").Trim();
        if (words.EndsWith(",,", StringComparison.Ordinal)) words = words.TrimEnd(',');
        if (words.Length == 0) throw cells.Fault("the line has no words");
    }

    void ReadCase(ref Cells cells)
    {
        var part = cells.Text().Trim().Split(' ');
        if (part is [""]) return;
        if (!Enum.TryParse(part[0], out when)) throw cells.Fault($"'{part[0]}' is none of {string.Join(", ", Enum.GetNames<CommentatorFuncType>())}");
        if (when == CommentatorFuncType.Score) leaders = part[1..];
        else if (part.Length > 1) values = [.. part[1..].Select(static value => int.TryParse(value, out int number) ? number : int.MinValue)];
        if (values.Contains(int.MinValue) || leaders.Any(static leader => leader is not ("away" or "home" or "level")))
            throw cells.Fault($"'{string.Join(' ', part[1..])}' are no cases of {when}");
    }

    /// <summary>All cases with the line for each; null for a case in which the commentator says nothing.</summary>
    public IEnumerable<(CommentatorFuncType When, int Value, SpokenLine? Line)> Spoken(ScriptCast cast)
    {
        if (silences > 0) return Enumerable.Repeat((when, values[0], (SpokenLine?)null), silences);
        return words switch
        {
            "{batter}" or "{pitcher}" => cast.Players(words == "{pitcher}").Select(player => (when, player.No, Line($"{player.Name}."))),
            "{score}" => Scores().Select(score => (when, score.Away * 100 + score.Home, Line(Told(Math.Max(score.Away, score.Home), Math.Min(score.Away, score.Home))))),
            _ when leaders.Length > 0 => Scores().Where(score => leaders.Contains(score.Away > score.Home ? "away" : score.Away < score.Home ? "home" : "level"))
                .Select(score => (when, score.Away * 100 + score.Home, Line(words))),
            _ => values.Select(value => (when, value, Line(words))),
        };
    }

    public TableFault Fault(string text) => new(file, line, 1, text);

    SpokenLine? Line(string text) => new(CommentaryScript.NameOf(text), speaker, mood, text);

    static IEnumerable<(int Away, int Home)> Scores() =>
        from away in Enumerable.Range(0, MostRuns + 1) from home in Enumerable.Range(0, MostRuns + 1) where away + home > 0 select (away, home);

    static string Told(int more, int less)
    {
        var first = char.ToUpperInvariant(numbers[more][0]) + numbers[more][1..];
        return more == less ? $"{first} apiece." : $"{first} to {numbers[less]}.";
    }
}
