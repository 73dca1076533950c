/*
 * Collects the object names of all screens, then examines each "aim" value of the TutorialFinger
 * parts at the roots of those screens. An aim must start with a known component class, and its
 * second step must be a collected name or a member of that class. Faults are reported at the place
 * of the aim value.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.World;

namespace Ballclub.Tools.Check;

/// <summary>
/// The coach's finger points at a screen that exists, and at an object whose name is known to the screen's class or to a template.
/// </summary>
sealed class FingerRule : IRule
{
    public void Check(CheckedContent content)
    {
        var screens = content.Files("Screens", "*.tree").SelectMany(file => ContentText.Read(file, content.Read(file), [])).ToList();
        var names = screens.SelectMany(Names).ToHashSet();
        var classes = Kinds.ClassesOf(typeof(Component));
        foreach (var aims in screens.SelectMany(static root => root.Parts).Where(static part => part.Name == nameof(TutorialFinger)).SelectMany(static part => part.Values).Where(static value => value.Key == "aim"))
            foreach (var aim in aims.Text.Split(','))
            {
                void Report(string text) => content.Report(aims.Spot.File, aims.Spot.Line, aims.Spot.Column, text);

                // Indexes in brackets are cut off: "Shop.tab[2].icon" becomes Shop, tab, icon.
                // Only the first two steps are checked, and an aim with a single step needs just
                // the class.
                var steps = Array.ConvertAll(aim.Split('.'), static step => step.Split('[')[0]);
                if (!classes.TryGetValue(steps[0], out var screen)) Report($"there is no screen '{steps[0]}'");
                else if (steps.Length > 1 && !names.Contains(steps[1]) && !Kinds.MembersOf(screen).ContainsKey(steps[1]))
                {
                    // Names that are almost right make the best hint; without any, the object
                    // members of the class are offered.
                    var meant = names.Where(name => Fault.IsNear(name, steps[1])).ToList();
                    Report($"nothing on {steps[0]} is called '{steps[1]}'; {Fault.Valid(steps[1], meant.Count > 0 ? meant : Kinds.MembersOf(screen).Values.Where(static member => member.IsObject).Select(static member => member.Name))}");
                }
            }
    }

    /// <summary>
    /// Lists a node's own name and those at any depth below it.
    /// </summary>
    static IEnumerable<string> Names(Node node) => node.Children.SelectMany(Names).Prepend(node.Name);
}
