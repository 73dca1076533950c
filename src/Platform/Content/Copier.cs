/*
 * Copies a live object tree in two passes. MakeObject first creates all objects and components,
 * asleep, and records each pair of source and copy in a map. CopyMembers then carries over the
 * authored members and uses that map to turn references within the tree towards the copy. The map
 * belongs to one copy operation, so each uses a new Copier.
 */
using System.Collections;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Content;

public static class CopyExtensions
{
    /// <summary>
    /// Creates an active copy of a template (or of any tree) below a parent. Authored fields keep their present values,
    /// everything else is as after construction. References within the tree point to the copy.
    /// </summary>
    public static SceneObject Copy(this SceneObject source, SceneObject? parent = null)
    {
        var copy = new Copier().Copy(source);
        // Waking comes last, so that components wake with their values and references in place.
        copy.Wake(parent);
        return copy;
    }

    /// <summary>
    /// Copies the component's whole object with everything below it, then looks up T on the copy.
    /// </summary>
    public static T Copy<T>(this T source, SceneObject? parent = null) where T : Component => source.Object.Copy(parent).Get<T>()!;
}

sealed class Copier
{
    /// <summary>
    /// Compares by identity, so that a class with its own Equals can't be mistaken for another key.
    /// </summary>
    readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);

    public SceneObject Copy(SceneObject source)
    {
        // Other code recognises copies by this ending.
        var copy = MakeObject(source, null, source.Name + "(Clone)", template: false);
        // Members wait until the whole tree exists, because a field may refer to an object further
        // down.
        foreach (var (from, to) in copies.ToArray())
            if (from is Component) CopyMembers(from, to);
        return copy;
    }

    /// <summary>
    /// The root is made with template false, so a copied template is an ordinary object; children
    /// keep their own flag.
    /// </summary>
    SceneObject MakeObject(SceneObject source, SceneObject? parent, string name, bool template)
    {
        var copy = SceneObject.Sleeping(name, parent, template);
        copies[source] = copy;
        copy.TakePlace(source);
        foreach (var component in source.Components)
        {
            var made = copy.Add((Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!);
            made.Enabled = component.Enabled;
            copies[component] = made;
        }
        foreach (var child in source.Children) MakeObject(child, copy, child.Name, child.IsTemplate);
        return copy;
    }

    void CopyMembers(object from, object to)
    {
        foreach (var member in Kinds.MembersOf(from.GetType()).Values)
        {
            var value = member.Get(from);
            if (member.IsSignal) CopyBindings((Signal)value!, (Signal)member.Get(to)!);
            else member.Set(to, CopyOf(value, member));
        }
    }

    /// <summary>
    /// Lists and records are created anew, so changing them in the copy leaves the source alone.
    /// Everything else goes through Mapped.
    /// </summary>
    object? CopyOf(object? value, Member member)
    {
        if (value == null) return null;
        if (!member.IsList) return member.IsRecord ? CopyRecord(value) : Mapped(value);
        var items = ((IEnumerable)value).Cast<object>().Select(i => member.IsRecord ? CopyRecord(i) : Mapped(i)).ToArray();
        if (member.Type.IsArray)
        {
            var array = Array.CreateInstance(member.Element, items.Length);
            // CopyTo also unboxes, so this works for an array of numbers too.
            items.CopyTo(array, 0);
            return array;
        }
        var list = (IList)Activator.CreateInstance(member.Type)!;
        foreach (var item in items) list.Add(item);
        return list;
    }

    /// <summary>
    /// Records aren't entered in the map: two members that share one record get separate copies.
    /// </summary>
    object CopyRecord(object record)
    {
        var copy = Activator.CreateInstance(record.GetType(), nonPublic: true)!;
        CopyMembers(record, copy);
        return copy;
    }

    /// <summary>
    /// Plain values and objects outside the tree aren't in the map and are returned unchanged.
    /// </summary>
    object Mapped(object value) => copies.GetValueOrDefault(value, value);

    /// <summary>
    /// Carries over only the Authored bindings. Targets and arguments within the tree are exchanged
    /// for their copies, and null arguments stay null.
    /// </summary>
    void CopyBindings(Signal from, Signal to)
    {
        foreach (var bound in from.Authored)
            to.Authored.Add(bound with
            {
                Target = (Component)Mapped(bound.Target),
                Arguments = [.. bound.Arguments.Select(a => a == null ? null : Mapped(a))],
            });
    }
}
