namespace Ballclub.Platform.Content;

/// <summary>The place of a word in a file.</summary>
public readonly record struct Spot(string File, int Line, int Column);

/// <summary>A "key=value" with its place.</summary>
public sealed record Value(string Key, string Text, Spot Spot);

/// <summary>A part of a node: a component, a state, whatever the file describes.</summary>
public sealed class Part(string name, Spot spot)
{
    public string Name { get; } = name;
    public Spot Spot { get; } = spot;
    public List<Value> Values { get; } = [];
    public List<Entry> Entries { get; } = [];
}

/// <summary>One more entry for a list of a part.</summary>
public sealed class Entry(string field, Spot spot)
{
    public string Field { get; } = field;
    public Spot Spot { get; } = spot;
    public List<Value> Values { get; } = [];
}

/// <summary>"when -> target", a transition.</summary>
public sealed class Arrow(string when, string target, Spot spot)
{
    public string When { get; } = when;
    public string Target { get; } = target;
    public Spot Spot { get; } = spot;
    public List<Value> Values { get; } = [];
}

public sealed class Node(string name, Spot spot)
{
    public string Name { get; } = name;
    public Spot Spot { get; } = spot;
    /// <summary>Values before the first part: they belong to the object itself.</summary>
    public List<Value> Own { get; } = [];
    public List<Part> Parts { get; } = [];
    /// <summary>Its own parts, and those of all nodes below.</summary>
    public IEnumerable<Part> AllParts => Parts.Concat(Children.SelectMany(static child => child.AllParts));
    public List<Node> Children { get; } = [];
    public List<Arrow> Arrows { get; } = [];

    public string? this[string key] => Own.FindLast(v => v.Key == key)?.Text;
}

/// <summary>
/// The text behind screens, styles, stadiums and animators. Each line is a node, indented by two spaces for each level:
/// <code>
/// name: Part key=value Part key=value    a node with its parts; a value belongs to the part on its left
/// .field key=value                       one more entry for a list of the part above
/// when -> target key=value               a transition
/// # remark
/// </code>
/// A value with spaces is put in quotes; between them, \n is a line break and \" a quote. Mistakes are collected, and what can be
/// understood of their line is kept, so that one mistake doesn't cause others further down.
/// </summary>
public static class ContentText
{
    public static List<Node> Read(string file, string text, List<Fault> faults)
    {
        var roots = new List<Node>();
        var path = new List<Node>();
        int number = 0;
        foreach (var raw in text.AsSpan().EnumerateLines())
        {
            var line = new Line(file, ++number, raw.TrimEnd(), faults);
            if (line.IsEmpty) continue;
            if (Damage(raw) is { } damage) faults.Add(new Fault(file, number, 1, damage));
            if (IsMergeMark(raw)) continue;
            int depth = line.Depth(path.Count);
            path.RemoveRange(depth, path.Count - depth);
            var parent = depth > 0 ? path[^1] : null;
            if (line.Starts('.')) line.ReadEntry(parent);
            else if (line.HasArrow) line.ReadArrow(parent);
            else
            {
                var node = line.ReadNode();
                (parent?.Children ?? roots).Add(node);
                path.Add(node);
            }
        }
        return roots;
    }

    /// <summary>What other programs have done to a line of any text; null if nothing.</summary>
    public static string? Damage(ReadOnlySpan<char> line) =>
        IsMergeMark(line) ? "a merge has left this mark; keep one of the two versions"
        : line.Contains('\uFFFD') ? "letters are damaged here; the file must be saved as UTF-8" : null;

    static bool IsMergeMark(ReadOnlySpan<char> line) => line.StartsWith("<<<<<<< ") || line.TrimEnd() is "=======" || line.StartsWith(">>>>>>> ");

    ref struct Line(string file, int number, ReadOnlySpan<char> text, List<Fault> faults)
    {
        readonly ReadOnlySpan<char> text = text;
        readonly int indent = text.Length - text.TrimStart(' ').Length;
        int at;

        public readonly bool IsEmpty => indent == text.Length || text[indent] == '#';
        public readonly bool Starts(char c) => text[indent] == c;
        /// <summary>An arrow after the colon of a node is part of a value, not a transition.</summary>
        public readonly bool HasArrow => text.IndexOf(" -> ") is var arrow && arrow > 0 && !text[..arrow].Contains(':');
        readonly Spot Here => new(file, number, at + 1);

        readonly void Fault(int column, string message) => faults.Add(new Fault(file, number, column + 1, message));

        public int Depth(int deepest)
        {
            at = indent;
            if (text[indent] == '\t')
            {
                Fault(indent, "a tab; depth is two spaces");
                return deepest;
            }
            if ((indent & 1) != 0 || indent / 2 > deepest) Fault(indent, $"{indent} spaces; expected at most {deepest * 2}, in steps of two");
            return Math.Min(indent / 2, deepest);
        }

        public Node ReadNode()
        {
            while (text[at] == '\t') at++;
            int end = text[at..].IndexOfAny(':', ' ');
            if (end < 1 || text[at + end] != ':') Fault(indent, "expected 'name: Part', '.field', 'when -> target' or '# remark'");
            var name = end < 0 ? text[at..] : text.Slice(at, end);
            var node = new Node(name.ToString(), Here);
            at += name.Length + (end < 0 ? 0 : 1);
            Part? part = null;
            while (Word() is { IsEmpty: false } word)
            {
                var spot = new Spot(file, number, at - word.Length + 1);
                if (word.IndexOf('=') < 0) node.Parts.Add(part = new Part(word.ToString(), spot));
                else if (Pair(word, spot) is { } value) Add(value, part == null || ShapesTree(value) ? node.Own : part.Values);
            }
            return node;
        }

        /// <summary>These values apply to the whole line, wherever they are in it.</summary>
        static bool ShapesTree(Value value) => value is { Key: "use" } or { Key: "template" or "remove", Text: "true" };

        public void ReadEntry(Node? owner)
        {
            at = indent + 1;
            var entry = new Entry(Word().ToString(), Here with { Column = indent + 1 });
            Pairs(entry.Values);
            if (owner is { Parts.Count: > 0 }) owner.Parts[^1].Entries.Add(entry);
            else Fault(indent, $"no part above could hold .{entry.Field}");
        }

        public void ReadArrow(Node? owner)
        {
            var spot = Here;
            int arrow = text.IndexOf(" -> ");
            at = arrow + 4;
            var made = new Arrow(text[indent..arrow].ToString(), Word().ToString(), spot);
            Pairs(made.Values);
            if (owner != null) owner.Arrows.Add(made);
            else Fault(indent, "an arrow stands below a node");
        }

        void Pairs(List<Value> into)
        {
            while (Word() is { IsEmpty: false } word)
                if (Pair(word, new Spot(file, number, at - word.Length + 1)) is { } value) Add(value, into);
        }

        readonly void Add(Value value, List<Value> into)
        {
            if (into.Exists(other => other.Key == value.Key)) Fault(value.Spot.Column - 1, $"'{value.Key}' appears twice");
            into.Add(value);
        }

        readonly Value? Pair(ReadOnlySpan<char> word, Spot spot)
        {
            int equals = word.IndexOf('=');
            if (equals > 0)
                return new Value(word[..equals].ToString(), Plain(word[(equals + 1)..]), spot);
            Fault(spot.Column - 1, $"'{word}' should be key=value");
            return null;
        }

        static string Plain(ReadOnlySpan<char> value)
        {
            if (value is not ['"', .. var inner, '"']) return value.ToString();
            return inner.Contains('\\') ? inner.ToString().Replace("\\n", "\n").Replace("\\\"", "\"") : inner.ToString();
        }

        ReadOnlySpan<char> Word()
        {
            while (at < text.Length && text[at] is ' ' or '\t') at++;
            int begin = at;
            bool quoted = false;
            for (; at < text.Length && (quoted || text[at] is not (' ' or '\t')); at++)
                if (text[at] == '"' && !(quoted && text[at - 1] == '\\')) quoted = !quoted;
            if (quoted) Fault(begin, "a quote that never ends");
            return text[begin..at];
        }
    }
}
