/*
 * Joins the commentators' script with the situations to write CommentatorList. ScriptLine.Spoken
 * expands a script line into its cases, and each case becomes a row, with an empty recording name
 * where nothing is said.
 */
namespace Ballclub.Baker;

/// <summary>The commentators' lines as the match looks them up: by group and case, with the recording of each.</summary>
sealed class CommentaryRecipe() : TableRecipe("players")
{
    const string Situations = "Tables/Commentator.csv";

    protected override IEnumerable<string> Sources(string content) => [.. base.Sources(content), CommentaryScript.File, Situations];

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source) => new()
    {
        ["CommentatorList"] = table =>
        {
            var cast = new ScriptCast(source);
            var situations = source.ReadFile<CommentatorData>(Situations).ToList();
            var recordings = new Dictionary<string, SpokenLine>();
            foreach (var line in source.ReadFile<ScriptLine>(CommentaryScript.File))
            {
                // If several situations list the group, the first in the file wins.
                var situation = situations.FirstOrDefault(row => row.CommentatorList.Contains(line.Group))?.Type
                    ?? throw line.Fault($"no situation in {Situations} has the group {line.Group}");
                foreach (var (when, value, said) in line.Spoken(cast))
                {
                    // Records compare by value, so a repeated line passes if speaker, mood and
                    // words all match. "It's gone!" and "Its gone" share the name its_gone but
                    // differ in words, and are refused.
                    if (said != null && !recordings.TryAdd(said.Name, said) && recordings[said.Name] is var other && other != said)
                        throw line.Fault($"'{other.Words}' is in another line as '{other.Speaker} {other.Mood}'; one recording serves both");
                    table.Row(line.Group, said?.Name ?? "", situation.ToString(), when.ToString(), value, 100);
                }
            }
        },
    };
}
