/*
 * Goes through the commentary script of the content folder and prints a line with tabs for each
 * entry, or with --missing only for those whose sound file doesn't exist.
 */
using Ballclub.Baker;
using Ballclub.Platform.Base;
using Ballclub.Platform.Sound;

namespace Ballclub.Tools;

/// <summary>Prints the script of the commentators with all names and scores, for those who record it.</summary>
sealed class LinesCommand : ICommand
{
    public string Use => "lines [--missing]";
    public string About => "lists what the commentators say. --missing lists only lines without a recording. The columns are file, speaker, mood and words, separated by tabs";

    public int Run(Arguments arguments)
    {
        bool isMissing = arguments.Flag("missing");
        arguments.End();
        // A recording is found by the line's name plus the sound ending, so a renamed line counts
        // as missing.
        foreach (var line in CommentaryScript.Lines(ContentFolder.Path))
            if (!isMissing || !File.Exists(ContentFolder.File(CommentaryScript.Folder, line.Name + Ogg.Ending)))
                Console.WriteLine(string.Join('\t', line.Name, line.Speaker, line.Mood, line.Words));
        return 0;
    }
}
