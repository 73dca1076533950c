/*
 * Matches recordings with words in both directions, through a dictionary from recording name to
 * words. The commentators' dictionary comes from their script, if that exists, and each lines.tsv
 * yields one for its own folder. A list is first checked line by line for its form and for missing
 * files; Compare then starts from the files and looks for their words.
 */
using Ballclub.Baker;
using Ballclub.Platform.Sound;

namespace Ballclub.Tools.Check;

/// <summary>
/// Recordings of the commentators have the words of their script, and those of umpires and crowd the words in the list beside
/// them. Missing recordings of the commentators are found through the table that names them.
/// </summary>
sealed class RecordingRule : IRule
{
    public void Check(CheckedContent content)
    {
        if (File.Exists(Path.Combine(content.Folder, CommentaryScript.File)))
            Compare(content, CommentaryScript.Folder, CommentaryScript.Lines(content.Folder).ToDictionary(static line => line.Name, static line => line.Words));
        foreach (var list in content.Files("Sounds", "lines.tsv"))
        {
            var folder = list[..list.LastIndexOf('/')];
            var lines = new Dictionary<string, string>();
            int number = 0;
            foreach (var line in File.ReadLines(Path.Combine(content.Folder, list)))
            {
                number++;
                if (line.Length == 0) continue;
                // TryAdd runs only after the line has split into four cells. A repeated name is
                // reported here and keeps the words of its first line for Compare.
                if (line.Split('\t') is not [var name, _, _, var words] || !lines.TryAdd(name, words)) content.Report(list, number, 1, "a line has a name of its own, a speaker, a mood and words, separated by tabs");
                else if (!File.Exists(Path.Combine(content.Folder, folder, name + Ogg.Ending))) content.Report(list, number, 1, $"there is no recording {name}{Ogg.Ending}");
            }
            Compare(content, folder, lines);
        }
    }

    static void Compare(CheckedContent content, string folder, Dictionary<string, string> lines)
    {
        // Commas at the end of the title or the words make no difference.
        foreach (var file in content.Files(folder, "*" + Ogg.Ending))
            if (!lines.TryGetValue(Path.GetFileNameWithoutExtension(file), out var words)) content.Report(file, 1, 1, "no line of the script uses this recording any more");
            else if (Ogg.Title(File.ReadAllBytes(Path.Combine(content.Folder, file))) is var title && title.TrimEnd(',') != words.TrimEnd(',')) content.Report(file, 1, 1, $"the recording says '{title}', but the script says '{words}'");
    }
}
