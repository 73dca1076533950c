/*
 * Fills the fields of components and records with scene objects and connects signals to
 * operations. Names written in a template go through Refer, while Bind covers the remaining fields
 * and calls BindRecord, which calls Bind again for nested records. Bind skips members listed in
 * references, so those must be listed before it runs. Own picks a single object with the help of
 * Sort, which fills the shared lists free and taken. A name that isn't found is reported through
 * Fault together with the names that would be valid.
 */
using Ballclub.Platform.World;

namespace Ballclub.Platform.Content;

// Binds by name: a field gets the object with the same name below its component. An event calls the operation that the template
// names, in the nearest component above that has one.
sealed partial class Builder
{
    /// <summary>
    /// Finds the objects for "@Name", or for several names in a list. The search begins below the component's own object and
    /// then goes upwards through its parents, so a template finds its own objects first.
    /// </summary>
    void Refer(SceneObject root, SceneObject from, object owner, Member member, Value names)
    {
        var all = new List<object>();
        foreach (var name in names.Text.Split(','))
        {
            var wanted = name.Trim().TrimStart('@');
            object? found = null;
            for (var scope = from; scope != null && found == null; scope = scope.Parent)
                found = Below(scope, wanted, member.Element) ?? (scope.Name == wanted ? As(scope, member.Element) : null);
            if (found != null) all.Add(found);
            else Fault(names.Spot, $"no object '{wanted}'{With(member.Element)}; {Base.Fault.Valid(wanted, Names(root))}");
        }
        // A field that isn't a list takes the first object found. If no name was found, the field
        // keeps its value.
        if (all.Count > 0) member.Set(owner, member.IsList ? ListOf(member, all) : all[0]);
    }

    static string With(Type type) => type == typeof(SceneObject) ? "" : $" with a {type.Name}";

    void Bind(object target, SceneObject scope, Part part)
    {
        foreach (var member in Kinds.MembersOf(target.GetType()).Values)
        {
            // A reference written in the template wins over the search by name.
            if (references.Exists(r => r.Owner == target && r.Member == member)) continue;
            if (member.IsRecord) BindRecord(target, member, scope, part);
            else if (!member.IsObject) continue;
            else if (member.IsList)
            {
                var all = new List<object>();
                AllBelow(scope, member.Name, member.Element, all);
                // An empty result doesn't replace a list that is already there, but a null field
                // still gets an empty list.
                if (all.Count > 0 || member.Get(target) == null) member.Set(target, ListOf(member, all));
            }
            else if ((Own(target, member, member.Type, scope, part) ?? (target is Component ? null : As(scope, member.Type))) is { } found) member.Set(target, found);
            else if (!member.IsOptional)
                Fault(part.Spot, $"{target.GetType().Name}.{member.Name} finds no object '{member.Name}'{With(member.Type)} below '{scope.Name}'; {Base.Fault.Valid(member.Name, Names(scope))}");
        }
    }

    /// <summary>Binds the fields of a record. Their objects are searched below the object with the record's name.</summary>
    void BindRecord(object target, Member member, SceneObject scope, Part part)
    {
        // A record without objects or nested records has nothing to bind, so it needs no object
        // with its name.
        if (!Kinds.MembersOf(member.Element).Values.Any(static m => m.IsObject || m.IsRecord)) return;
        var places = new List<object>();
        if (member.IsList) AllBelow(scope, member.Name, typeof(SceneObject), places);
        else if (Own(target, member, typeof(SceneObject), scope, part) is { } only) places.Add(only);
        if (places.Count == 0)
        {
            if (!member.IsOptional && !member.IsList) Fault(part.Spot, $"{target.GetType().Name}.{member.Name} finds no object '{member.Name}' below '{scope.Name}'; {Base.Fault.Valid(member.Name, Names(scope))}");
            return;
        }
        var records = new List<object>();
        foreach (SceneObject place in places)
        {
            // A single record that exists is kept, with the values it already holds. A list gets a
            // new record for each object found.
            var record = (member.IsList ? null : member.Get(target)) ?? Activator.CreateInstance(member.Element)!;
            Bind(record, place, part);
            records.Add(record);
        }
        member.Set(target, member.IsList ? ListOf(member, records) : records[0]);
    }

    static object? As(SceneObject o, Type type)
    {
        if (type == typeof(SceneObject)) return o;
        foreach (var component in o.Components)
            if (type.IsInstanceOfType(component)) return component;
        return null;
    }

    /// <summary>
    /// Finds the object for a field. An object below another component that has a field of the same name belongs to that
    /// component. It is only shared if no other object has the name.
    /// </summary>
    object? Own(object target, Member member, Type type, SceneObject scope, Part part)
    {
        // Both lists are shared by all calls, so the result must be picked before the next call
        // clears them.
        free.Clear();
        taken.Clear();
        Sort(scope, member.Name, type, free);
        if (free.Count > 1) Fault(part.Spot, $"{target.GetType().Name}.{member.Name} finds {free.Count} objects '{member.Name}' below '{scope.Name}'; rename one, or name another by {member.Name}=@Name");
        return free.Count > 0 ? free[0] : taken.FirstOrDefault();
    }

    /// <summary>
    /// Once the search passes below an object that wants the name, everything deeper goes to taken.
    /// For example, a panel has a child Label and a child Row, whose component has a field Label
    /// and which has its own Label below. For the panel's field, free holds the first Label and
    /// taken the one below Row, so there is no conflict.
    /// </summary>
    void Sort(SceneObject scope, string name, Type type, List<object> into)
    {
        foreach (var child in scope.Children)
        {
            if (child.Name == name && As(child, type) is { } found) into.Add(found);
            // The child itself was sorted above, before this check: only what lies below it can
            // belong to its components.
            if (!child.IsTemplate) Sort(child, name, type, Wants(child, name) ? taken : into);
        }
    }

    static bool Wants(SceneObject o, string name)
    {
        foreach (var component in o.Components)
            if (Kinds.MembersOf(component.GetType()).ContainsKey(name)) return true;
        return false;
    }

    // The names inside a template are private: only its root can be found from outside.
    static object? Below(SceneObject scope, string name, Type type)
    {
        foreach (var child in scope.Children)
        {
            if (child.Name == name && As(child, type) is { } own) return own;
            // The check is on the child, not on the scope, so a search that starts at a template's
            // root does see the names inside. The search goes deep first: everything below one
            // child comes before the next child.
            if (!child.IsTemplate && Below(child, name, type) is { } found) return found;
        }
        return null;
    }

    /// <summary>
    /// Adds matches in the order of the tree, each parent before its children, which becomes the
    /// order of the list field. Unlike Own, it also takes objects below components that have a
    /// field of the same name.
    /// </summary>
    static void AllBelow(SceneObject scope, string name, Type type, List<object> into)
    {
        foreach (var child in scope.Children)
        {
            if (child.Name == name && As(child, type) is { } own) into.Add(own);
            if (!child.IsTemplate) AllBelow(child, name, type, into);
        }
    }

    /// <summary>
    /// Leaves out the inside of templates, as the searches do, so that a message only suggests
    /// names that can be found.
    /// </summary>
    static IEnumerable<string> Names(SceneObject o) =>
        o.Children.SelectMany(static c => (c.IsTemplate ? [] : Names(c)).Prepend(c.Name));

    // --- Events

    void Bind(Component sender, Signal signal, Value value)
    {
        int bracket = value.Text.IndexOf('(');
        var name = bracket < 0 ? value.Text : value.Text[..bracket];
        // "Open(2, fast)" gives the name "Open" and the arguments "2" and "fast".
        string[] given = bracket < 0 ? [] : value.Text[(bracket + 1)..].TrimEnd(')').Split(',', StringSplitOptions.TrimEntries);
        var seen = new List<string>();
        // Starts at the sender's own object. The first component that has the operation is taken
        // even if the arguments don't fit; the search doesn't go on to a better match.
        for (var o = sender.Object; o != null; o = o.Parent)
            foreach (var target in o.Components)
            {
                var operations = Kinds.OperationsOf(target.GetType());
                seen.AddRange(operations.Keys);
                if (!operations.TryGetValue(name, out var operation)) continue;

                var wanted = operation.GetParameters();
                var arguments = new object?[wanted.Length];
                bool takesValue = false;
                for (int i = 0; i < wanted.Length; i++)
                {
                    var type = wanted[i].ParameterType;
                    // Written arguments fill the parameters from the left. Of the rest, one that
                    // accepts the sender gets it, and the last can take the signal's value if the
                    // types are equal. So for a Signal<bool>, an operation with an int and a bool
                    // can be written with "(3)": 3 is read here, and the bool stays null in the
                    // array with takesValue set.
                    if (i < given.Length)
                    {
                        arguments[i] = Values.Read(type, given[i], out var fault);
                        if (fault != null) Fault(value.Spot, fault);
                    }
                    else if (type.IsInstanceOfType(sender)) arguments[i] = sender;
                    else if (i == wanted.Length - 1 && signal.GetType().IsGenericType && signal.GetType().GetGenericArguments()[0] == type) takesValue = true;
                    else Fault(value.Spot, $"{name} needs {wanted.Length} arguments: write {name}({string.Join(", ", wanted.Select(static p => p.Name))})");
                }
                if (given.Length > wanted.Length) Fault(value.Spot, $"{name} takes {wanted.Length} arguments, not {given.Length}");
                signal.Authored.Add(new Signal.Bound(target, operation, arguments, takesValue));
                return;
            }
        Fault(value.Spot, $"no operation '{name}' in a part above '{sender.Object.Name}'; {Base.Fault.Valid(name, seen)}");
    }
}
