using System.Reflection;
using System.Text.RegularExpressions;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.World;

namespace Ballclub.Tools.Check;

/// <summary>
/// Everything that a screen can do is triggered by something on it. If nothing calls an operation any more, its button usually
/// calls another one by mistake.
/// </summary>
sealed class OperationRule : IRule
{
    public void Check(CheckedContent content)
    {
        var screens = content.Files("Screens", "*.tree").SelectMany(file => ContentText.Read(file, content.Read(file), []), static (file, root) => (Name: Path.GetFileNameWithoutExtension(file), Root: root)).ToList();
        var called = screens.SelectMany(static screen => screen.Root.AllParts).SelectMany(static part => part.Values).Select(static value => value.Text.Split('(')[0]).ToHashSet();
        var classes = Kinds.ClassesOf(typeof(Component));
        var code = Code.Files("Game").ToLookup(static file => Path.GetFileNameWithoutExtension(file));
        foreach (var (name, root) in screens)
            if (root.Parts.Find(part => part.Name == name) is { } own && classes.TryGetValue(name, out var type))
                foreach (var operation in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly).Where(static method => method.IsDefined(typeof(AuthoredAttribute))).Select(static method => method.Name))
                    // Operations for sounds may stay unused, and some operations are called by the class itself.
                    if (operation.StartsWith("OnClick", StringComparison.Ordinal) && !operation.EndsWith("Sound", StringComparison.Ordinal) && !called.Contains(operation)
                        && code[name].All(file => Regex.Count(File.ReadAllText(file), $@"\b{operation}\b") < 2))
                        content.Report(own.Spot.File, own.Spot.Line, own.Spot.Column, $"nothing calls {name}.{operation} any more: a button may have lost it");
    }
}
