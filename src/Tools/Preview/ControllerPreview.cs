/*
 * Leads one figure through chosen states of an animator controller, live in a window or as a sheet
 * of pictures. Run splits the name into a controller and patterns, collects the states that fit,
 * and hands SheetOptions a function that prepares the figure and returns its pictures. Both ways
 * call GoOn after the animator has moved, and share the index of the present state through the
 * captured variable at.
 */
using System.IO.Enumeration;
using Ballclub.Desktop.People;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub.Tools;

/// <summary>
/// Shows the states of a controller one after the other, with a cross-fade between them, as in the game: "preview
/// Animator_OFF", "preview Animator_DEF/*READY1,*Ground_Two_Hands,*THROW.Infield". A stored sheet has a picture every --step
/// seconds, beginning at --from.
/// </summary>
sealed class ControllerPreview : IPreview
{
    const string Folder = "Models/Animator";
    const int Pictures = 32;
    const float Fade = 0.2f, Patience = 2;

    /// <summary>The path of each controller by the name of its file.</summary>
    static Dictionary<string, string> Controllers => Directory.GetFiles(Path.Combine(ContentFolder.Path, Folder), "*.tree", SearchOption.AllDirectories)
        .Select(static f => Path.ChangeExtension(Path.GetRelativePath(ContentFolder.Path, f), null).Replace('\\', '/')).ToDictionary(static f => Path.GetFileName(f));

    /// <summary>
    /// The folder is read again on each use. File names must be unique across its subfolders, or
    /// ToDictionary throws.
    /// </summary>
    public IEnumerable<string> Names => Controllers.Keys;

    public bool Has(string name) => Controllers.ContainsKey(name.Split('/')[0]);

    public (string, string) Example => ("Animator_DEF/STATE,STATE", "a person who is led through the states of an animator; without states through all of them");
    public string Options => "--from SECONDS --step SECONDS " + SheetOptions.Names;

    public int Run(string name, string[] options)
    {
        var parts = name.Split('/');
        var controller = MotionLibrary.Main.Controller(Controllers[parts[0]]) ?? throw new UseException($"{parts[0]} has mistakes; ./tool check lists them");
        // The order of the patterns is kept, and a state that fits two of them is shown twice. As
        // a pattern without a match throws, states[0] exists below.
        List<string> states = [.. (parts.Length < 2 ? "*" : parts[1]).Split(',').SelectMany(Called)];
        var show = new SheetOptions(options);
        return show.Run(name, figure =>
        {
            var animator = figure.Object.Get<Animator>()!;
            animator.Controller = controller;
            int at = 0;
            animator.Play(states[0]);
            if (!show.IsStored) return [new Still("", () => GoOn(animator, states, ref at))];
            float from = show.Number("from", 0), step = show.Number("step", 0.15f);
            // Each picture moves the same animator on from where the last one left it, so the
            // captions hold only if they are drawn in order. The first advances by from, the
            // others by step: with the defaults, the last of the 32 is at 31 * 0.15 = 4.65
            // seconds.
            return [.. Enumerable.Range(0, Pictures).Select(i => new Still($"{from + i * step:0.00}", () =>
            {
                for (float passed = 0; passed < (i == 0 ? from : step); passed += 1 / 60f)
                {
                    animator.Advance(1 / 60f);
                    GoOn(animator, states, ref at);
                }
            }))];
        }, RoleOf(states[0]));

        List<string> Called(string pattern) => controller.StatePaths.Where(state => FileSystemName.MatchesSimpleExpression(pattern, state)).ToList() is { Count: > 0 } found
            ? found : throw new UseException($"{parts[0]} has no state that fits {pattern}");
    }

    /// <summary>Starts the next state when the present one has been shown long enough.</summary>
    static void GoOn(Animator animator, List<string> states, ref int at)
    {
        var now = animator.CurrentState();
        // Time counts runs through the clip, so Time * Length is in seconds. A clip of 0.8 seconds
        // is shown to its end; one of 5 seconds is left after 2, at Time 0.4.
        if (animator.IsInTransition() || now.Time < 1 && now.Time * now.Length < Patience) return;
        at = (at + 1) % states.Count;
        Console.WriteLine(states[at]);
        animator.CrossFade(states[at], Fade);
    }

    /// <summary>
    /// Only the first state chooses the figure. The order of the cases matters: "ATTACKER.BATTER.X"
    /// must meet the batter's case before the general one for runners.
    /// </summary>
    static string RoleOf(string state) => state.Split('.') switch
    {
        [_, "PITCHER", ..] => "pitcher",
        [_, "CATCHER", ..] => "catcher",
        ["ATTACKER", "BATTER", ..] => "batter",
        ["ATTACKER", ..] => "runner",
        ["JUDGEMENT", ..] => "umpire",
        ["COACH", ..] => "coach",
        _ => "fielder",
    };
}
