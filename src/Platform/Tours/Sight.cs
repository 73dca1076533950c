using System.Numerics;
using System.Text;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Tours;

/// <summary>Finds what a player sees on the screens, by the names that it has in the code.</summary>
public static class Sight
{
    /// <summary>
    /// Finds "SCREEN" by its class or object, and "SCREEN.FIELD" by a field of the screen or an object below it. If there is
    /// none, this returns null and the reason.
    /// </summary>
    public static SceneObject? Find(GameWorld world, string name, out string missing)
    {
        var (screenName, field) = Split(name);
        SceneObject? nearly = null;
        missing = $"{screenName} isn't open";
        foreach (var screen in Screens(world, screenName))
        {
            foreach (var o in field.Length == 0 ? [ObjectOf(screen)!] : Fields(screen, field))
            {
                if (IsSeen(o)) return o;
                nearly = o;
            }
            missing = nearly == null ? $"{screenName} has no '{field}'; {Fault.Valid(field, Names(screen))}" : $"{name} can't be seen";
        }
        return null;
    }

    /// <summary>Finds where to press a control. Returns null, or the reason if it can't be pressed.</summary>
    public static string? Touch(GameWorld world, string words, out Vector2 place)
    {
        int blank = words.IndexOf(' ');
        var (name, argument) = blank < 0 ? (words, null) : (words[..blank], words[(blank + 1)..].Trim());
        place = default;
        var missing = "";
        return (Bound(world, name, argument) ?? Find(world, name, out missing)) is { } target ? Touch(target, name, out place) : missing;
    }

    /// <summary>The same for one of several similar elements, such as a row of a list.</summary>
    public static string? Touch(SceneObject part, string operation, string? argument, out Vector2 place)
    {
        place = default;
        return Bound(part, operation, argument) is { } target ? Touch(target, operation, out place) : $"nothing that can be seen in {part} calls {operation}";
    }

    static string? Touch(SceneObject target, string name, out Vector2 place)
    {
        var (low, high) = target.Rect!.Pixels;
        place = (low + high) / 2;
        var over = Canvases.Of(target.World).Hit(place);
        // What matters is which object is notified of the touch: a knob and the bar below it, for example, belong to the same slider.
        var listener = Pointers.Listener(over);
        if (over != null && (listener == Pointers.Listener(target) || over.IsBelow(target)))
            return listener?.Get<Control>() is { IsInteractable: false } ? $"{name} can't be used" : null;
        return over == null ? $"{name} takes no fingers" : $"{over} covers {name}";
    }

    /// <summary>All controls that a player could press now, and where.</summary>
    public static List<(Control Control, Vector2 Place)> Controls(GameWorld world)
    {
        var canvases = Canvases.Of(world);
        var all = new List<Control>();
        foreach (var layer in canvases.Layers)
            if (layer is { IsRoot: true, InWorld: false }) layer.Object.GetAllBelow(all, shownOnly: true);
        var found = new List<(Control, Vector2)>();
        foreach (var control in all)
        {
            if (!control.IsRunning || !control.IsInteractable) continue;
            var (low, high) = control.Rect.Pixels;
            foreach (var part in Parts)
                if (low + (high - low) * part is var place && canvases.Hit(place)?.IsBelow(control.Object) == true)
                {
                    found.Add((control, place));
                    break;
                }
        }
        return found;
    }

    /// <summary>The points at which a control is tried, as fractions of its area: something may cover the middle of a large one.</summary>
    static readonly Vector2[] Parts = [new(0.5f), new(0.1f), new(0.9f), new(0.1f, 0.9f), new(0.9f, 0.1f)];

    /// <summary>
    /// True if a visible text contains these words, otherwise false with the reason. Marks for colour and size are ignored.
    /// </summary>
    public static bool Reads(GameWorld world, string words, out string missing)
    {
        missing = "nobody can read it";
        foreach (var label in world.FindAll<Label>())
        {
            if (!label.IsRunning || !label.PlainText.Contains(words, StringComparison.Ordinal)) continue;
            if (IsSeen(label.Object)) return true;
            missing = $"{label.Object} has it, but lies outside the picture";
        }
        return false;
    }

    /// <summary>
    /// All visible texts in a part of the screens, one in each line. If there is no such part, this returns null and the reason.
    /// </summary>
    public static string? Text(GameWorld world, string name, out string missing) => Find(world, name, out missing) is { } part
        ? string.Join('\n', part.GetAllBelow<Label>(shownOnly: true).Where(static label => label.PlainText.Length > 0 && IsSeen(label.Object)).Select(static label => label.PlainText.Replace('\n', ' ')))
        : null;

    static (string Screen, string Field) Split(string name)
    {
        int point = name.IndexOf('.');
        return point < 0 ? (name, "") : (name[..point], name[(point + 1)..]);
    }

    /// <summary>All components of that class, visible ones first. If there are none, the object of that name.</summary>
    static IEnumerable<object> Screens(GameWorld world, string name)
    {
        var found = world.FindAll<Component>().Where(c => c.GetType().Name == name).OrderByDescending(static c => IsSeen(c.Object)).ToList<object>();
        if (found.Count == 0 && world.Find(name) is { } o) found.Add(o);
        return found;
    }

    static SceneObject? ObjectOf(object? thing) => thing as SceneObject ?? (thing as Component)?.Object;

    /// <summary>"btnOK", "items[3]" (the third), "btnOK.txtName".</summary>
    static IEnumerable<SceneObject> Fields(object owner, string path)
    {
        var (name, rest) = Split(path);
        int number = 0;
        if (name.EndsWith(']') && name.IndexOf('[') is > 0 and var bracket && int.TryParse(name.AsSpan(bracket + 1, name.Length - bracket - 2), out number)) name = name[..bracket];
        object? value = Kinds.MembersOf(owner.GetType()).GetValueOrDefault(name)?.Get(owner);
        List<object> found = value switch
        {
            null => [],
            System.Collections.IEnumerable many and not string => [.. many.Cast<object>()],
            _ => [value],
        };
        // A record itself has no place on the screen, so the object with its name is used.
        if (rest.Length == 0) found.RemoveAll(static one => one is not (SceneObject or Component));
        if (found.Count == 0 && ObjectOf(owner) is { } scope) found.AddRange(Below(scope).Where(o => o.Name == name || o.Name == name + "(Clone)"));
        if (number > 0) found = number <= found.Count ? [found[number - 1]] : [];
        foreach (var one in found)
            if (rest.Length > 0)
                foreach (var inner in Fields(one, rest)) yield return inner;
            else if (ObjectOf(one) is { } o) yield return o;
    }

    static IEnumerable<SceneObject> Below(SceneObject from) => from.Children.Where(static c => !c.IsTemplate).SelectMany(static c => Below(c).Prepend(c));

    static IEnumerable<string> Names(object screen) =>
        Kinds.MembersOf(screen.GetType()).Values.Where(static m => m.IsObject || m.IsRecord).Select(static m => m.Name).Concat(Below(ObjectOf(screen)!).Select(static o => o.Name));

    /// <summary>The visible control whose event calls an operation of a screen, with this argument if one is given.</summary>
    static SceneObject? Bound(GameWorld world, string name, string? argument)
    {
        var (screenName, operation) = Split(name);
        return Screens(world, screenName).Select(screen => Bound(ObjectOf(screen)!, operation, argument)).FirstOrDefault(static found => found != null);
    }

    static SceneObject? Bound(SceneObject scope, string operation, string? argument)
    {
        foreach (var sender in scope.GetAllBelow<Component>(shownOnly: true))
            foreach (var member in Kinds.MembersOf(sender.GetType()).Values)
            {
                if (!member.IsSignal || member.Get(sender) is not Signal signal || !signal.Calls(operation, argument) || !IsSeen(sender.Object)) continue;
                if (Pointers.Listener(sender.Object) == sender.Object) return sender.Object;
                // The frame of a screen isn't pressed itself. It has a button that calls its OnClickClose, which then triggers
                // its event onClickClose.
                var own = char.ToUpperInvariant(member.Name[0]) + member.Name[1..];
                if (own != operation && Bound(sender.Object, own, null) is { } button) return button;
            }
        return null;
    }

    static bool IsSeen(SceneObject o)
    {
        if (!o.Shown || o.Rect == null) return false;
        for (var above = o; above != null; above = above.Parent)
            if (above.Get<CanvasGroup>() is { IsRunning: true, Alpha: <= 0 }) return false;
        var (low, high) = o.Rect.Pixels;
        return high.X > 0 && high.Y > 0 && low.X < Screen.Size.X && low.Y < Screen.Size.Y;
    }

    /// <summary>The tree of all visible objects, with their areas in reference units from the upper left corner.</summary>
    public static string Describe(GameWorld world)
    {
        var text = new StringBuilder();
        foreach (var layer in Canvases.Of(world).Layers)
            if (layer.IsRoot) Describe(layer.Object, text, 0, hiddenToo: false);
        return text.ToString();
    }

    public static void Describe(SceneObject o, StringBuilder text, int depth, bool hiddenToo)
    {
        if (!o.Active && !hiddenToo) return;
        text.Append(' ', depth * 2).Append(o.Name).Append(':');
        foreach (var component in o.Components) text.Append(' ').Append(component.GetType().Name);
        if (o.Rect is { } rect && o.Active && !o.IsTemplate)
        {
            var (low, high) = rect.Pixels;
            float unit = Screen.Zoom;
            text.Append($" {low.X / unit:0.#},{(Screen.Size.Y - high.Y) / unit:0.#} {(high.X - low.X) / unit:0.#}x{(high.Y - low.Y) / unit:0.#}");
        }
        if (o.Get<Label>() is { Text.Length: > 0 } label) text.Append(" \"").Append(label.Text.Replace("\n", "\\n")).Append('"');
        text.Append(o.IsTemplate ? " template\n" : o.Active ? "\n" : " hidden\n");
        if (o.IsTemplate || !o.Active) return;
        foreach (var child in o.Children) Describe(child, text, depth + 1, hiddenToo);
    }
}
