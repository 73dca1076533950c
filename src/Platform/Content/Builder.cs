/*
 * Builds a sleeping object tree from a parsed node in two phases. Make walks the nodes, creates
 * objects and components and sets the plain values; whatever names another object, or binds a
 * signal, is only queued in a list. Build then works through those queues, because a name can
 * belong to an object that is made later. Mistakes go into the shared fault list and work
 * continues, so one run reports as many as possible. The queues aren't cleared, so each tree needs
 * a new Builder.
 */
using System.Collections;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Content;

/// <summary>
/// Turns a node into objects with their components and their values, then binds them to each other.
/// </summary>
sealed partial class Builder(Library library, List<Fault> faults)
{
    /// <summary>
    /// Filled in the order of creation: an object's parts in their text order, then those of its
    /// children.
    /// </summary>
    readonly List<(Component Component, Part Part)> made = [];
    readonly List<(Component Sender, Signal Signal, Value Operation)> events = [];
    /// <summary>
    /// Owner is the component itself or a record inside it; From is the component's object in both
    /// cases.
    /// </summary>
    readonly List<(SceneObject From, object Owner, Member Member, Value Name)> references = [];
    readonly List<object> free = [], taken = [];

    /// <summary>
    /// Builds the whole tree as far as that is possible. If it has added faults to the list, the caller must discard the tree.
    /// </summary>
    public SceneObject Build(Node root)
    {
        // The order matters: the tree must be complete before names are looked up in it, and
        // references are handled before components and signals are bound.
        var tree = Make(root, null);
        foreach (var (from, owner, member, name) in references) Refer(tree, from, owner, member, name);
        foreach (var (component, part) in made) Bind(component, component.Object, part);
        foreach (var (sender, signal, operation) in events) Bind(sender, signal, operation);
        return tree;
    }

    /// <summary>
    /// Within this class the simple name Fault means this method, so calls to the static Valid need
    /// the qualified Base.Fault.
    /// </summary>
    void Fault(Spot spot, string text) => faults.Add(new Fault(spot.File, spot.Line, spot.Column, text));

    SceneObject Make(Node node, SceneObject? parent)
    {
        var o = SceneObject.Sleeping(node.Name, parent, node["template"] == "true");
        foreach (var value in node.Own)
            if (!ObjectKeys.TrySet(o, value, out var fault)) Fault(value.Spot, $"an object has no value '{value.Key}'; {Base.Fault.Valid(value.Key, ObjectKeys.Names)}");
            else if (fault != null) Fault(value.Spot, fault);
        foreach (var part in node.Parts) MakePart(part, o);
        foreach (var arrow in node.Arrows) Fault(arrow.Spot, "an arrow belongs in a controller");
        // Overlay consumes remove=true when the name matches a node of the used template. A node
        // that still carries it here has matched nothing.
        if (node["remove"] == "true") Fault(node.Spot, $"no '{node.Name}' here that could be removed");
        foreach (var child in node.Children) Make(child, o);
        return o;
    }

    /// <summary>
    /// Style values go first and the part's own values second, so the part overrides its style. An
    /// unknown part is skipped with a single fault; its values aren't checked.
    /// </summary>
    void MakePart(Part part, SceneObject o)
    {
        if (!Kinds.Parts.TryGetValue(part.Name, out var type))
        {
            Fault(part.Spot, $"no part '{part.Name}'; {Base.Fault.Valid(part.Name, Kinds.Parts.Keys)}");
            return;
        }
        var component = (Component)Activator.CreateInstance(type)!;
        // The component must be on its object before values are applied: Apply passes unknown keys
        // on to component.Object, and Set stores that object with each reference.
        o.Add(component);
        // A part from a used template can carry two style values, the template's and then the
        // change; the last one wins.
        if (part.Values.FindLast(static v => v.Key == "style") is { } style) ApplyStyle(component, style);
        Apply(component, component, part.Values);
        Apply(component, part.Entries);
        made.Add((component, part));
    }

    void ApplyStyle(Component component, Value name)
    {
        if (!library.Styles.TryGetValue(name.Text, out var style))
        {
            Fault(name.Spot, $"no style '{name.Text}'; {Base.Fault.Valid(name.Text, library.Styles.Keys)}");
            return;
        }
        // In the sort below, false comes before true, so the part with the component's exact class
        // name is applied last and overrides the others. The sort is stable: parts for different
        // base classes keep their order in the style.
        bool any = false;
        // A style for a class also applies to derived classes. The values for the base class are set first.
        foreach (var part in style.Parts.Where(p => IsOrDerives(component.GetType(), p.Name)).OrderBy(p => p.Name == component.GetType().Name))
        {
            any = true;
            Apply(component, component, part.Values);
            Apply(component, part.Entries);
        }
        if (!any) Fault(name.Spot, $"style '{name.Text}' has no values for {component.GetType().Name}; it is for {string.Join(", ", style.Parts.Select(p => p.Name))}");
    }

    /// <summary>
    /// Compares simple class names, case-sensitively, from the type itself up through its base
    /// classes. Interfaces don't count.
    /// </summary>
    static bool IsOrDerives(Type? type, string name)
    {
        for (; type != null; type = type.BaseType)
            if (type.Name == name) return true;
        return false;
    }

    /// <summary>Applies a style to a temporary component, only to find its mistakes.</summary>
    public void Try(Node style)
    {
        var o = SceneObject.Sleeping(style.Name);
        foreach (var value in style.Own) Fault(value.Spot, $"'{value.Key}' stands before the part that it is for: write {style.Name}: Part {value.Key}=...");
        foreach (var child in style.Children) Fault(child.Spot, "a style can't have objects below it");
        foreach (var part in style.Parts)
            if (Kinds.Parts.Values.FirstOrDefault(t => IsOrDerives(t, part.Name)) is { } type)
            {
                // A part may name an abstract base class, which is not in Kinds.Parts and can't be
                // created. The first registered class that derives from it is used instead.
                // References and events are queued but not resolved here, so wrong target names
                // aren't found.
                var component = o.Add((Component)Activator.CreateInstance(type)!);
                Apply(component, component, part.Values);
                Apply(component, part.Entries);
            }
            else Fault(part.Spot, $"no part '{part.Name}'; {Base.Fault.Valid(part.Name, Kinds.Parts.Keys)}");
        o.DestroyNow();
    }

    /// <summary>
    /// Looks for a key among the target's members, then as a path into a record, then among the
    /// object's own keys. For "team.length" the dot is at 4: "team" gives the record, and the call
    /// repeats with "length" on it; a longer path loses one step per call. Component stays the same
    /// on the way down, so that signals and references in a record still belong to it. Object keys
    /// are tried only when the target is the component itself.
    /// </summary>
    void Apply(Component component, object target, List<Value> values)
    {
        var members = Kinds.MembersOf(target.GetType());
        foreach (var value in values)
        {
            if (members.TryGetValue(value.Key, out var member)) Set(component, target, member, value);
            // "team.length=Short" sets a value in one of the component's records.
            else if (value.Key.IndexOf('.') is > 0 and var dot && members.TryGetValue(value.Key[..dot], out var record) && record is { IsRecord: true, IsList: false } && record.Get(target) is { } inner)
                Apply(component, inner, [value with { Key = value.Key[(dot + 1)..] }]);
            else if (value.Key == "style" && target == component) { }
            else if (target != component || !ObjectKeys.TrySet(component.Object, value, out var fault))
                Fault(value.Spot, $"{target.GetType().Name} has no value '{value.Key}'; {Base.Fault.Valid(value.Key, target == component ? members.Keys.Concat(ObjectKeys.Names) : members.Keys)}");
            else if (fault != null) Fault(value.Spot, fault);
        }
    }

    void Set(Component component, object target, Member member, Value value)
    {
        if (member.IsSignal)
        {
            // The signal must already exist, since content only adds a binding to it. The
            // operation stays text until Build binds it.
            var signal = (Signal)member.Get(target)!;
            // A later line replaces the binding from the template that is used.
            events.RemoveAll(e => e.Signal == signal);
            events.Add((component, signal, value));
        }
        else if (member.IsObject)
        {
            if (value.Text.StartsWith('@')) references.Add((component.Object, target, member, value));
            // A dash means that the component doesn't need the object.
            else if (value.Text != "-") Fault(value.Spot, $"'{member.Name}' takes an object: write {member.Name}=@Name, or name the object '{member.Name}'");
        }
        else if (member is { IsRecord: true, IsList: true }) Fault(value.Spot, $"'{member.Name}' is a list: write a line .{member.Name} below");
        else if (member.IsRecord)
        {
            if (value.Text != "-") Fault(value.Spot, $"'{member.Name}' has values of its own: name an object '{member.Name}'");
        }
        else if (member.IsList) SetList(target, member, value);
        else
        {
            // A setter runs only if the text could be read, so an unreadable value leaves the
            // member as it was. An exception from the setter becomes a fault at the same spot.
            var read = Values.Read(member.Type, value.Text, out var fault);
            fault ??= member.TrySet(target, read);
            if (fault != null) Fault(value.Spot, fault);
        }
    }

    /// <summary>
    /// Replaces the whole list. An unreadable item is reported and left out: if "x" can't be read,
    /// "1,x,3" sets two items and adds one fault.
    /// </summary>
    void SetList(object target, Member member, Value value)
    {
        var items = new List<object>();
        foreach (var text in value.Text.Split(','))
            if (Values.Read(member.Element, text, out var fault) is { } item) items.Add(item);
            else Fault(value.Spot, fault!);
        member.Set(target, ListOf(member, items));
    }

    /// <summary>
    /// Makes a new collection of the member's declared type around the same item objects. An array
    /// needs the exact element type to be assignable; any other list needs a parameterless
    /// constructor.
    /// </summary>
    static object ListOf(Member member, List<object> items)
    {
        if (member.Type.IsArray)
        {
            var array = Array.CreateInstance(member.Element, items.Count);
            for (int i = 0; i < items.Count; i++) array.SetValue(items[i], i);
            return array;
        }
        var list = (IList)Activator.CreateInstance(member.Type)!;
        foreach (var item in items) list.Add(item);
        return list;
    }

    /// <summary>
    /// Each call starts with nothing filled, so a part's first line for a list drops what its style
    /// put there, while its further lines append.
    /// </summary>
    void Apply(Component component, List<Entry> entries)
    {
        var filled = new HashSet<string>();
        foreach (var entry in entries)
        {
            object target = component;
            var members = Kinds.MembersOf(target.GetType());
            // All steps but the last lead through records to the owner of the list: ".a.b" looks
            // for list b in record a.
            var path = entry.Field.Split('.');
            foreach (var step in path[..^1])
                if (members.TryGetValue(step, out var record) && record.Get(target) is { } inner)
                {
                    target = inner;
                    members = Kinds.MembersOf(target.GetType());
                }
            // Only lists of records take entry lines; lists of simple values are written with
            // commas and go through SetList.
            if (!members.TryGetValue(path[^1], out var member) || !(member.IsList && member.IsRecord))
            {
                Fault(entry.Spot, $"{target.GetType().Name} has no list '.{path[^1]}'; {Base.Fault.Valid(path[^1], members.Values.Where(static m => m.IsList && m.IsRecord).Select(static m => m.Name))}");
                continue;
            }
            // The first line for a list replaces the entries from a style.
            var items = filled.Add(entry.Field) ? [] : ((IEnumerable)member.Get(target)!).Cast<object>().ToList();
            var item = Activator.CreateInstance(member.Element)!;
            Apply(component, item, entry.Values);
            // The collection is rebuilt for each entry, which treats arrays and lists alike. The
            // items stay the same objects, so references queued for them remain valid.
            items.Add(item);
            member.Set(target, ListOf(member, items));
        }
    }
}
