/*
 * Builds a controller from its text in passes whose order matters. The content reader turns the
 * text into a tree of nodes; parameters are collected from it first, then Walk goes down through
 * states, machines and layers and notes a Place for each, and only then does Connect resolve the
 * arrows, since an arrow may lead to something farther down. The tables refer to each other by
 * index into the lists that grow here. Mistakes are added to the shared list of faults and reading
 * goes on, so one run can report many of them. The lists become a Controller only if the build has
 * added no fault.
 */
using System.Numerics;
using Ballclub.Platform.Content;

namespace Ballclub.Platform.Motion;

/// <summary>Turns the text of a controller into its tables. <see cref="Controller"/> shows the grammar.</summary>
sealed class ControllerText(IReadOnlyDictionary<string, Clip> clips, List<Fault> faults)
{
    /// <summary>
    /// A set of triggers is a ulong with one bit for each. A shift by 64 would wrap around to bit
    /// 0, so a 65th trigger would fire the transitions of the first one.
    /// </summary>
    const int MostTriggers = 64;

    /// <summary>
    /// A node together with the index of what was made from it. For a machine, State is -1 and
    /// Machine is its own index. For a state, Machine is the machine around it, or -1 at the top.
    /// </summary>
    sealed record Place(Node Node, Place? Parent, int Machine, int State)
    {
        /// <summary>
        /// Record equality includes this field, and a list equals only itself. So == between two
        /// places, as in Connect, means that they are the same place.
        /// </summary>
        public readonly List<Place> Children = [];
        public Target Target => State >= 0 ? new Target(false, State) : new Target(true, Machine);
    }

    readonly List<State> states = [];
    readonly List<Machine> machines = [];
    readonly List<HookPlan> hooks = [];
    readonly List<Clip> used = [];
    readonly List<Layer> layers = [];
    readonly List<Place> places = [];
    // A transition of a machine applies to all states below it, so it is read only once.
    readonly Dictionary<Arrow, Transition> read = new(ReferenceEqualityComparer.Instance);
    /// <summary>
    /// Null until Build sets it. Parameters are written straight into it, while the other tables
    /// are copied at the end.
    /// </summary>
    Controller made = null!;

    public static Controller? Read(string name, string text, IReadOnlyDictionary<string, Clip> clips, List<Fault> faults)
    {
        var roots = ContentText.Read(name + ".tree", text, faults);
        if (roots.Count == 1) return new ControllerText(clips, faults).Build(roots[0]);
        faults.Add(new Fault(name + ".tree", 1, 1, $"{roots.Count} roots; a controller has one"));
        return null;
    }

    void Tell(Spot spot, string text) => faults.Add(new Fault(spot.File, spot.Line, spot.Column, text));

    Controller? Build(Node root)
    {
        // The caller's list may already hold faults, so the growth of its count decides below, not
        // whether it is empty.
        int before = faults.Count;
        made = new Controller(root.Name);
        // Layer 0 takes the states and machines that stand directly below the root. It has to come
        // first, since Walk is given the number 0 for them.
        layers.Add(new Layer("base", 1, Channels.All, 0));
        // A pass of its own, so that states and machines can name parameters that are declared
        // below them.
        foreach (var node in root.Children)
            if (Kind(node) is "Trigger" or "Int" or "Float" or "Bool") AddParameter(node);
        foreach (var node in root.Children)
            if (Kind(node) is "Machine" or "State") Walk(node, null, 0);
            else if (Kind(node) == "Layer") AddLayer(node);
            else if (Kind(node) is not ("Trigger" or "Int" or "Float" or "Bool"))
                Tell(node.Spot, $"'{Kind(node)}' should be a part; valid: Trigger, Int, Float, Bool, Machine, State, Layer");
        if (states.Count == 0) Tell(root.Spot, "a controller without a state");
        foreach (var place in places) Connect(place);
        // After a fault, the lists may hold index 0 for names that weren't found, so they must not
        // reach an animator.
        if (faults.Count > before) return null;

        (made.States, made.Machines, made.Layers, made.Hooks, made.ClipTable) = ([.. states], [.. machines], [.. layers], [.. hooks], [.. used]);
        // If two states have the same hash, the first one keeps it.
        for (int i = 0; i < states.Count; i++) made.StateByHash.TryAdd(states[i].FullHash, i);
        return made;
    }

    /// <summary>
    /// The first part of a node says what it is. Nodes without parts give an empty text, which no
    /// branch accepts, so code behind a check of the kind can read Parts[0].
    /// </summary>
    static string Kind(Node node) => node.Parts.Count > 0 ? node.Parts[0].Name : "";

    void AddParameter(Node node)
    {
        // This can't fail, since Build only passes nodes with one of the four names.
        var kind = Enum.Parse<ParameterKind>(Kind(node));
        float start = 0;
        foreach (var value in node.Parts[0].Values)
            if (value.Key != "value") Tell(value.Spot, $"a parameter has no '{value.Key}'; valid: value");
            else if (kind == ParameterKind.Bool) start = ReadAs<bool>(value) ? 1 : 0;
            else start = ReadAs<float>(value);
        // A repeated name keeps its first index. The parameter is added all the same, so that
        // Parameters and TriggerBits stay equally long.
        if (!made.ParameterByName.TryAdd(node.Name, made.Parameters.Count)) Tell(node.Spot, $"parameter '{node.Name}' appears twice");
        made.Parameters.Add(new Parameter(node.Name, kind, start));
        // Counted after adding, so the first trigger gets bit 0. Trigger, Int, Trigger gives the
        // entries 1, 0 and 2. For other kinds the number can be -1, but then it isn't used.
        int bit = made.Parameters.Count(static p => p.Kind == ParameterKind.Trigger) - 1;
        if (kind == ParameterKind.Trigger && bit >= MostTriggers) Tell(node.Spot, $"more than {MostTriggers} triggers");
        made.TriggerBits = [.. made.TriggerBits, kind == ParameterKind.Trigger ? 1ul << bit : 0];
    }

    T? ReadAs<T>(Value value)
    {
        var read = Values.Read(typeof(T), value.Text, out var fault);
        if (fault != null) Tell(value.Spot, fault);
        return (T?)read;
    }

    /// <summary>
    /// Returns 0 for an unknown name so that reading can go on; the fault stops the controller from
    /// being returned. Index 0 may not exist if there are no parameters at all, so check the count
    /// before using it during the build.
    /// </summary>
    int FindParameter(string name, Spot spot)
    {
        if (made.ParameterByName.TryGetValue(name, out int i)) return i;
        Tell(spot, $"no parameter '{name}'; {Fault.Valid(name, made.ParameterByName.Keys)}");
        return 0;
    }

    void AddLayer(Node node)
    {
        float weight = 1;
        var channels = Channels.None;
        // The position of a name in Pose.Names is its bit: the third name has index 2 and gives 1
        // << 2 = 4. The order of the names therefore has to agree with Channels.
        foreach (var value in node.Parts[0].Values)
            if (value.Key == "weight") weight = ReadAs<float>(value);
            else if (value.Key == "channels")
                foreach (var name in value.Text.Split(','))
                    if (Array.IndexOf(Pose.Names, name) is var c and >= 0) channels |= (Channels)(1 << c);
                    else Tell(value.Spot, $"no channel '{name}'; {Fault.Valid(name, Pose.Names)}");
            else Tell(value.Spot, $"a layer has no '{value.Key}'; valid: weight, channels");
        int first = states.Count;
        // Added before its children are walked, since they take its index. They have no parent, so
        // the name of the layer isn't in their paths, and arrows find them at the top level.
        layers.Add(new Layer(node.Name, weight, channels, first));
        foreach (var child in node.Children) Walk(child, null, layers.Count - 1);
        if (states.Count == first) Tell(node.Spot, "a layer without a state");
    }

    // --- States and machines

    Place? Walk(Node node, Place? parent, int layer)
    {
        // The names from the outermost machine inwards, such as DEFENDER.C_WAIT.HD_wait. The name
        // of the controller isn't part of it.
        var path = parent == null ? node.Name : $"{machines[parent.Machine].Path}.{node.Name}";
        int[] around = parent == null ? [] : machines[parent.Machine].Hooks;
        Place place;
        if (Kind(node) == "Machine")
        {
            var machine = new Machine { Path = path, PathHash = PathHash.Of(path), Parent = parent?.Machine ?? -1 };
            place = new Place(node, parent, machines.Count, -1);
            machines.Add(machine);
            // Has to be set before the children are walked, because they copy this list and append
            // their own hooks. This gives the order from the outermost to the innermost.
            machine.Hooks = [.. around, .. AddHooks(node, null)];
            var children = node.Children;
            foreach (var value in node.Parts[0].Values)
                if (value.Key == "pick") machine.PickBy = FindParameter(value.Text, value.Spot);
                else if (value.Key == "like") children = [.. Repeat(node, parent, value), .. children];
                else if (value.Key is not ("key" or "swap" or "mirror")) Tell(value.Spot, $"a machine has no '{value.Key}'; valid: pick, key, mirror, like, swap");
            foreach (var child in children)
                if (Walk(child, place, layer) is { } made)
                {
                    if (place.Children.Exists(other => other.Node.Name == child.Name)) Tell(child.Spot, $"'{child.Name}' appears twice");
                    // Added only after the child has been walked, so "like" finds just the
                    // siblings above it and never the machine itself.
                    place.Children.Add(made);
                    machine.Children.Add(made.Target);
                    AddKeys(machine, child, made.Target);
                }
        }
        else if (Kind(node) == "State")
        {
            place = new Place(node, parent, parent?.Machine ?? -1, states.Count);
            var state = new State { Name = node.Name, Path = path, FullHash = PathHash.Of(path), ShortHash = PathHash.Of(node.Name), Machine = place.Machine, Layer = layer };
            states.Add(state);
            // The nearest machine with a value for "mirror" decides.
            for (var p = parent; p != null; p = p.Parent)
                if (p.Node.Parts[0].Values.Find(static v => v.Key == "mirror") is { } mirror)
                {
                    SetMirror(state, mirror);
                    break;
                }
            Fill(state, node);
            state.Hooks = [.. around, .. AddHooks(node, state)];
            foreach (int h in state.Hooks) state.HookUses |= hooks[h].Uses;
        }
        else
        {
            Tell(node.Spot, $"'{Kind(node)}' should be Machine or State");
            return null;
        }
        places.Add(place);
        return place;
    }

    /// <summary>
    /// Several values may lead to one child: key=1,3 enters it under both 1 and 3. A key that is
    /// taken stays with the earlier child.
    /// </summary>
    void AddKeys(Machine machine, Node child, Target target)
    {
        if (child.Parts[0].Values.Find(static v => v.Key == "key") is not { } keys) return;
        foreach (var text in keys.Text.Split(','))
            if (!int.TryParse(text, out int key)) Tell(keys.Spot, $"'{text}' should be a whole number");
            else if (!machine.ByKey.TryAdd(key, target)) Tell(keys.Spot, $"{machine.Path} has a state for {key} already");
    }

    /// <summary>The children of a sibling machine, with one word replaced by another everywhere.</summary>
    IEnumerable<Node> Repeat(Node node, Place? parent, Value like)
    {
        var siblings = parent?.Children ?? [.. places.Where(static p => p.Parent == null)];
        if (siblings.Find(p => p.Node.Name == like.Text) is not { } pattern)
        {
            Tell(like.Spot, $"there is no machine '{like.Text}' above; {Fault.Valid(like.Text, siblings.Select(static p => p.Node.Name))}");
            return [];
        }
        // "Right>Left" gives two words. Without exactly two, the copies keep their texts. Case
        // matters: "RIGHT" isn't changed by this example.
        var swap = node.Parts[0].Values.Find(static v => v.Key == "swap")?.Text.Split('>');
        // Copies what is written below the pattern. Its own hooks, pick and arrows aren't
        // included, nor are children that it has through a "like" of its own.
        return pattern.Node.Children.Select(c => Copy(c, s => swap is [var from, var to] ? s.Replace(from, to) : s));
    }

    /// <summary>
    /// The copy is deep because transitions are remembered by arrow object: a shared arrow would
    /// lead the copied states to the targets of the pattern. Names, texts of values, conditions and
    /// targets are changed, but not keys or the names of hooks. Spots stay, so a fault in a copy
    /// points to the line of the pattern.
    /// </summary>
    static Node Copy(Node node, Func<string, string> change)
    {
        var copy = new Node(change(node.Name), node.Spot);
        foreach (var part in node.Parts)
        {
            var other = new Part(part.Name, part.Spot);
            other.Values.AddRange(part.Values.Select(v => v with { Text = change(v.Text) }));
            foreach (var entry in part.Entries)
            {
                var line = new Entry(entry.Field, entry.Spot);
                line.Values.AddRange(entry.Values.Select(v => v with { Text = change(v.Text) }));
                other.Entries.Add(line);
            }
            copy.Parts.Add(other);
        }
        foreach (var arrow in node.Arrows)
        {
            var other = new Arrow(change(arrow.When), change(arrow.Target), arrow.Spot);
            other.Values.AddRange(arrow.Values);
            copy.Arrows.Add(other);
        }
        copy.Children.AddRange(node.Children.Select(c => Copy(c, change)));
        return copy;
    }

    void Fill(State state, Node node)
    {
        var part = node.Parts[0];
        // Lines below a state belong to the state, even if its first line ends with a hook.
        var lines = node.Parts.SelectMany(static p => p.Entries).ToList();
        var blended = new List<BlendClip>();
        foreach (var value in part.Values)
            switch (value.Key)
            {
                case "clip": blended.Add(new BlendClip(FindClip(value), default)); break;
                case "rate": state.Rate = ReadAs<float>(value); break;
                case "speed": state.RateBy = FindParameter(value.Text, value.Spot); break;
                case "mirror": SetMirror(state, value); break;
                case "blend":
                    var by = value.Text.Split(',');
                    state.BlendX = FindParameter(by[0], value.Spot);
                    if (by.Length > 1) state.BlendY = FindParameter(by[1], value.Spot);
                    break;
                // Already handled by AddKeys for the machine around it; accepted here so that it
                // isn't reported.
                case "key": break;
                default: Tell(value.Spot, $"a state has no '{value.Key}'; valid: clip, key, rate, speed, mirror, blend"); break;
            }
        // The values of the first line have been read by now, so BlendY tells whether "at" is a
        // pair or a single number. With one parameter, at=0.5 becomes (0.5, 0).
        foreach (var entry in lines.Where(static e => e.Field != "set"))
        {
            var name = entry.Values.Find(static v => v.Key == "name");
            var at = entry.Values.Find(static v => v.Key == "at");
            if (entry.Field != "clip" || name == null || at == null) Tell(entry.Spot, "a blend has lines such as '.clip name=Low at=0,-1'");
            else blended.Add(new BlendClip(FindClip(name), state.BlendY < 0 ? new Vector2(ReadAs<float>(at), 0) : ReadAs<Vector2>(at)));
        }
        state.Clips = [.. blended];
        state.Sets = [.. lines.Where(static e => e.Field == "set").Select(e => ReadSet(state, e))];
        if (blended.Count == 0) Tell(part.Spot, $"state '{state.Name}' plays no clip");
        if (blended.Count > 1 && state.BlendX < 0) Tell(part.Spot, "several clips need blend=Parameter");
    }

    void SetMirror(State state, Value value)
    {
        // A fixed value also clears a parameter inherited from a machine. With a parameter,
        // Mirrored holds whether a '!' stood before its name: "!LeftHand" gives true and the index
        // of LeftHand.
        if (value.Text is "true" or "false") (state.Mirrored, state.MirrorBy) = (value.Text == "true", -1);
        else (state.Mirrored, state.MirrorBy) = (value.Text[0] == '!', FindParameter(value.Text.TrimStart('!'), value.Spot));
    }

    (int, float, float) ReadSet(State state, Entry entry)
    {
        if (entry.Values is not [var set, { Key: "at" } at])
        {
            Tell(entry.Spot, "expected '.set PARAMETER=value at=@event'");
            return default;
        }
        float value = set.Text is "true" or "false" ? set.Text == "true" ? 1 : 0 : ReadAs<float>(set);
        // An event is converted to seconds at the state's rate, while a plain number is taken as
        // it is.
        return (FindParameter(set.Key, set.Spot), value, at.Text[0] == '@' ? TimeOf(state, at) ?? 0 : ReadAs<float>(at));
    }

    /// <summary>A time is either a number or the name of an event of the clip, so that it always agrees with the motion.</summary>
    float? TimeOf(State? state, Value value)
    {
        // In a blend, only the first clip counts. The check of the used clips is needed because
        // FindClip returns 0 for an unknown motion even while that list is empty.
        var clip = state?.Clips.Length > 0 && used.Count > 0 ? used[state.Clips[0].Clip] : null;
        var name = value.Text[1..];
        // The clip runs faster by the fixed rate, so its events come sooner: 0.6 s at rate=1.2
        // becomes 0.5 s. A "speed" parameter isn't considered.
        if (clip?.TimeOf(name) is { } time) return time / state!.Rate;
        Tell(value.Spot, clip == null ? "only a state with a motion has events" : $"{clip.Name} has no event '{name}'; {Fault.Valid(name, clip.Events.Select(static e => e.Name))}");
        return null;
    }

    /// <summary>
    /// Returns an index into the used clips, which become the clip table in the order in which they
    /// are first named. An unknown motion is reported and gives 0.
    /// </summary>
    int FindClip(Value name)
    {
        int i = used.FindIndex(c => c.Name == name.Text);
        if (i >= 0) return i;
        if (clips.TryGetValue(name.Text, out var clip)) used.Add(clip);
        else
        {
            Tell(name.Spot, $"no motion '{name.Text}'; {Fault.Valid(name.Text, clips.Keys)}");
            return 0;
        }
        return used.Count - 1;
    }

    int[] AddHooks(Node node, State? state)
    {
        // New hooks are appended without a gap, so their indexes are a range: with three hooks
        // before and two added, it is 3, 4.
        int first = hooks.Count;
        var known = Kinds.ClassesOf(typeof(StateHook));
        foreach (var part in node.Parts.Skip(1))
            if (known.TryGetValue(part.Name, out var type)) hooks.Add(new HookPlan(type, [.. part.Values.Select(v => ReadValue(type, v, state)).OfType<(Member, object)>()]));
            else Tell(part.Spot, $"no hook '{part.Name}'; {Fault.Valid(part.Name, known.Keys)}");
        return [.. Enumerable.Range(first, hooks.Count - first)];
    }

    (Member, object)? ReadValue(Type type, Value value, State? state)
    {
        var members = Kinds.MembersOf(type);
        if (!members.TryGetValue(value.Key, out var member)) Tell(value.Spot, $"{type.Name} has no value '{value.Key}'; {Fault.Valid(value.Key, members.Keys)}");
        else if (value.Text == "@speed" && state?.Clips.Length > 0) return (member, used[state.Clips[0].Clip].Speed);
        else if (value.Text.StartsWith('@'))
        {
            if (TimeOf(state, value) is { } time) return (member, time);
        }
        else
        {
            var read = Values.Read(member.Type, value.Text, out var fault);
            if (fault == null) return (member, read!);
            Tell(value.Spot, fault);
        }
        return null;
    }

    // --- Transitions

    void Connect(Place place)
    {
        if (place.State < 0) return;
        var state = states[place.State];
        var transitions = new List<Transition>();
        // The state's own transitions come first, then those of the machines that contain it.
        for (var p = place; p != null; p = p.Parent)
            foreach (var arrow in p.Node.Arrows)
            {
                // Read from the place that owns the arrow, so its target is searched from the
                // machine and is the same for all states below. They share one Transition object,
                // so it must not be changed for a single state.
                if (!read.TryGetValue(arrow, out var transition)) read[arrow] = transition = ReadArrow(arrow, p);
                // If a machine's transition leads to one of its own states at the end of a clip, it doesn't apply to that
                // state. Otherwise the state would start again after each round.
                if (p == place || transition.End < 0 || transition.To != place.Target) transitions.Add(transition);
            }
        state.Transitions = [.. transitions];
        // Sorts the transitions for the quick checks. One with an end time only lowers FirstEnd,
        // even if it also waits for a trigger: ends of 1 and 0.8 give 0.8. Without any, FirstEnd
        // keeps its maximum.
        foreach (var t in transitions)
        {
            if (t.End >= 0) state.FirstEnd = MathF.Min(state.FirstEnd, t.End);
            else if (t.Triggers != 0) state.Triggers |= t.Triggers;
            else state.HasPlain = true;
        }
    }

    Transition ReadArrow(Arrow arrow, Place from)
    {
        var transition = new Transition();
        var when = new List<Condition>();
        // For "A=2 & !B & end>0.8" with an Int and a Bool, the conditions are A Is 2 and B Is 0,
        // and End is 0.8.
        foreach (var text in arrow.When.Split('&', StringSplitOptions.TrimEntries))
        {
            int sign = text.IndexOfAny(['=', '<', '>']);
            var name = (sign < 0 ? text : text[..sign]).Trim().TrimStart('!');
            // "end" alone means 1, one full round of the clip. After a sign, only the number
            // counts, whichever sign it is.
            if (name == "end") transition.End = sign < 0 ? 1 : Values.Number(text[(sign + 1)..]);
            else
            {
                int parameter = FindParameter(name, arrow.Spot);
                // Triggers become bits and not conditions. The count is checked because an unknown
                // name gives index 0 even without parameters. Without a sign, "B" tests that the
                // value is not 0, and "!B" that it is.
                if (made.Parameters.Count > 0 && made.Parameters[parameter].Kind == ParameterKind.Trigger) transition.Triggers |= made.TriggerBits[parameter];
                else if (sign < 0) when.Add(new Condition(text[0] == '!' ? Test.Is : Test.IsNot, parameter, 0));
                else when.Add(new Condition(text[sign] switch { '<' => Test.Less, '>' => Test.More, _ => Test.Is }, parameter, Values.Number(text[(sign + 1)..])));
            }
        }
        foreach (var value in arrow.Values)
            if (value.Key == "fade") transition.Fade = ReadAs<float>(value);
            else Tell(value.Spot, $"a transition has no '{value.Key}'; valid: fade");
        transition.When = [.. when];
        if (Find(arrow.Target, from) is { } to) transition.To = to.Target;
        else Tell(arrow.Spot, $"no state or machine '{arrow.Target}'; {Fault.Valid(arrow.Target, states.Select(static s => s.Path).Concat(machines.Select(static m => m.Path)))}");
        return transition;
    }

    /// <summary>Searches for a name nearby first: below, beside, then farther out.</summary>
    Place? Find(string path, Place from)
    {
        var names = path.Split('.');
        // In the example of Controller, HD_catch_1 leads to C_WAIT: the state has no children,
        // C_CATCH has none of that name, and DEFENDER has it. The nearest match wins, so a name
        // may be used again elsewhere.
        for (var p = from; p != null; p = p.Parent)
            if (Below(p.Children, names) is { } found) return found;
        return Below([.. places.Where(static p => p.Parent == null)], names);

        // Follows a dotted path down from one list of children. If any name is missing, the whole
        // path fails here, and the search goes on one level farther out.
        static Place? Below(List<Place> children, string[] names)
        {
            Place? found = null;
            foreach (var name in names)
            {
                found = children.Find(c => c.Node.Name == name);
                if (found == null) return null;
                children = found.Children;
            }
            return found;
        }
    }
}
