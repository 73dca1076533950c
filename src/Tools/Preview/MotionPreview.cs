/*
 * Shows clips from the motion library on a figure. Run passes SheetOptions a function that
 * receives the figure and returns stills, each with an action that sets the pose by calling Wear.
 * Matching selects the clips for a name or pattern, and Caption labels a moment with its time and
 * the events near it. PeoplePreview and RolesPreview also pose their people through Wear, so a
 * change there affects all three.
 */
using System.IO.Enumeration;
using System.Numerics;
using Ballclub.Desktop.People;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Motion;

namespace Ballclub.Tools;

/// <summary>Shows a motion on a lawn. In a window it is repeated; with --shot, a sheet of twelve moments is stored.</summary>
sealed class MotionPreview : IPreview
{
    const int Most = 32;

    public IEnumerable<string> Names => MotionLibrary.Main.Clips.Keys;

    public bool Has(string name) => Matching(name).Count > 0;

    /// <summary>"Catch_*" selects several motions. Each then shows the moment of its first event.</summary>
    static List<Clip> Matching(string name) =>
        [.. MotionLibrary.Main.Clips.Values.Where(c => FileSystemName.MatchesSimpleExpression(name, c.Name, ignoreCase: false)).Take(Most)];

    public (string, string) Example => ("P_R_throw_2", "a motion; \"Catch_*\" shows several, each at its most important moment");
    public string Options => "--from SECONDS --to SECONDS --mirror " + SheetOptions.Names;

    public int Run(string name, string[] options)
    {
        var found = Matching(name);
        var show = new SheetOptions(options);
        return show.Run(name, figure =>
        {
            // PreviewCommand calls Has before Run, so there is at least one match here.
            var clip = found[0];
            bool isMirrored = options.Contains("--mirror");
            // A clip without events is shown at its middle: one of 2 seconds at second 1.
            if (found.Count > 1) return found.ConvertAll(c => Shot(c, c.Events.Count > 0 ? c.Events[0].Time : c.Length / 2, c.Name));
            if (!show.IsStored) return [new Still("", () => Wear(figure, clip, (float)(Time.RealNow % clip.Length), isMirrored))];
            float from = show.Number("from", 0), to = show.Number("to", clip.Length);
            // A loop is divided by 12, which leaves out the end, where it is back at its start:
            // 1.2 seconds give 0, 0.1 and so on to 1.1. Other clips are divided by 11, so the
            // twelfth moment is the end itself.
            return [.. Enumerable.Range(0, 12).Select(i => from + (to - from) * i / (clip.Loops ? 12 : 11)).Select(t => Shot(clip, t, Caption(clip, t, (to - from) / 24)))];

            Still Shot(Clip c, float time, string caption) => new(caption, () => Wear(figure, c, time, isMirrored));
        });
    }

    static string Caption(Clip clip, float time, float near) =>
        $"{time:0.00} {string.Join(' ', clip.Events.Where(e => MathF.Abs(e.Time - time) < near).Select(static e => e.Name))}";

    internal static void Wear(Figure figure, Clip clip, float time, bool isMirrored)
    {
        // Sample and Way take a share of the clip, not seconds: second 0.5 of 2 becomes 0.25.
        clip.Sample(time / clip.Length, figure.Pose);
        clip.Way(0, time / clip.Length, out var move, out float turn);
        // The path is mirrored with the pose, or the figure would move to the wrong side.
        if (isMirrored)
        {
            figure.Pose.Mirror();
            (move.X, turn) = (-move.X, -turn);
        }
        (figure.Object.Position, figure.Object.Euler) = (move, new Vector3(0, turn, 0));
        figure.Changed();
    }
}
