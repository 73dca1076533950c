using System.Collections;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;
using Ballclub.Platform.World;

namespace Ballclub.Tools.Check;

/// <summary>
/// A class may not need all the objects that it names, but a misspelled object looks the same as a missing one. So the template that
/// belongs to a class must have all of them, or say <c>name=-</c>. In other templates, only names that are almost right are reported.
/// </summary>
sealed class Fields(CheckedContent content, IEnumerable<(string File, Node Root)> templates)
{
    /// <summary>The templates that use each class, in the order of the files.</summary>
    readonly ILookup<string, string> homes = templates.SelectMany(static template => template.Root.AllParts,
        static (template, part) => (part.Name, template.File)).ToLookup(static place => place.Name, static place => place.File);

    public void Check(string file, Node node, SceneObject built)
    {
        CheckNames(file, node, built);
        if (node.Parts.Exists(part => part.Name == Path.GetFileNameWithoutExtension(file))) CheckUse(node, built, Asked(built));
    }

    /// <summary>
    /// On a screen with a class of its own, everything must be used: each template by a component above it, and each button by a listener.
    /// </summary>
    void CheckUse(Node node, SceneObject built, HashSet<string> asked)
    {
        foreach (var (child, o) in Pairs(node, built))
        {
            if (!asked.Contains(o.Name))
            {
                if (o.IsTemplate && Missing(node, built).ToList() is { Count: > 0 } missing)
                    content.Report(child.Spot.File, child.Spot.Line, child.Spot.Column, $"no part around it takes the pattern '{o.Name}'; {Fault.Valid(o.Name, missing)}");
                if (o.Get<Button>() is { Click.IsBound: false, Down.IsBound: false, Up.IsBound: false })
                    content.Report(child.Spot.File, child.Spot.Line, child.Spot.Column, $"the button '{o.Name}' does nothing: it needs click=OPERATION, or the name of a button field in a class around it");
            }
            CheckUse(child, o, asked.Union(Asked(o), StringComparer.OrdinalIgnoreCase).ToHashSet(StringComparer.OrdinalIgnoreCase));
        }
    }

    /// <summary>Objects that the components of this one name but don't have.</summary>
    static IEnumerable<string> Missing(Node node, SceneObject o) =>
        o.Components.SelectMany(static component => Kinds.MembersOf(component.GetType()).Values.Where(member => member.IsObject && member.Get(component) == null)).Select(static member => member.Name)
            .Except(node.Parts.SelectMany(static part => part.Values).Select(static value => value.Key));

    static HashSet<string> Asked(SceneObject o) => o.Components.SelectMany(static component => Kinds.MembersOf(component.GetType()).Keys).ToHashSet(StringComparer.OrdinalIgnoreCase);

    static IEnumerable<(Node Node, SceneObject Built)> Pairs(Node node, SceneObject built)
    {
        // If several children have the same name, the first node belongs to the first object, the second to the second.
        var left = built.Children.ToList();
        foreach (var child in node.Children)
            if (left.FindIndex(o => o.Name == child.Name) is var at and >= 0)
            {
                yield return (child, left[at]);
                left.RemoveAt(at);
            }
    }

    void CheckNames(string file, Node node, SceneObject built)
    {
        foreach (var part in node.Parts)
            if (built.Components.FirstOrDefault(component => component.GetType().Name == part.Name) is { } component) Check(file, part, component);
        foreach (var (child, o) in Pairs(node, built)) CheckNames(file, child, o);
    }

    void Check(string file, Part part, Component component)
    {
        bool isHome = Path.GetFileNameWithoutExtension(file) == part.Name || homes[part.Name].Count() == 1;
        foreach (var member in Kinds.MembersOf(component.GetType()).Values)
        {
            if (!member.IsObject && (!member.IsRecord || member.IsList) || part.Values.Exists(value => value.Key == member.Name) || member.Get(component) is { } found and not ICollection { Count: 0 }) continue;
            var names = Unbound(component.Object).ToList();
            if (isHome || names.Exists(name => Fault.IsNear(name, member.Name)))
                content.Report(part.Spot.File, part.Spot.Line, part.Spot.Column, $"{part.Name}.{member.Name} finds no object '{member.Name}' below '{component.Object.Name}'; {Fault.Valid(member.Name, names)}; write {member.Name}=- if it is left out on purpose");
        }
    }

    /// <summary>Objects below this one whose names no component uses.</summary>
    static IEnumerable<string> Unbound(SceneObject root)
    {
        var all = Below(root).ToList();
        var asked = all.Prepend(root).SelectMany(static o => o.Components).SelectMany(static component => Kinds.MembersOf(component.GetType()).Keys).ToHashSet(StringComparer.OrdinalIgnoreCase);
        return all.Select(static o => o.Name).Where(name => !asked.Contains(name)).Distinct();
    }

    static IEnumerable<SceneObject> Below(SceneObject o) => o.Children.SelectMany(static child => child.IsTemplate ? [child] : Below(child).Prepend(child));
}
