using Ballclub.Baker;
using Ballclub.Platform.Sound;

namespace Ballclub.Tools.Check;

/// <summary>Recordings of the commentators say what stands in the script. Which ones are missing shows in the table that names them.</summary>
sealed class RecordingRule : IRule
{
    public void Check(CheckedContent content)
    {
        if (!File.Exists(Path.Combine(content.Folder, CommentaryScript.File))) return;
        var lines = CommentaryScript.Lines(content.Folder).ToDictionary(static line => line.Name, static line => line.Words);
        foreach (var file in content.Files(CommentaryScript.Folder, "*" + Ogg.Ending))
            if (!lines.TryGetValue(Path.GetFileNameWithoutExtension(file), out var words)) content.Report(file, 1, 1, "nobody says this any more");
            else if (Ogg.Title(File.ReadAllBytes(Path.Combine(content.Folder, file))) is var title && title != words) content.Report(file, 1, 1, $"says '{title}', and the script '{words}'");
    }
}
