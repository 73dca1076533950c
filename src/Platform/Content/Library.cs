using Ballclub.Platform.Assets;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Content;

/// <summary>
/// The templates and styles of a content folder. A template is read once; each call builds a new tree from it, or
/// reports all its mistakes and builds nothing.
/// </summary>
public sealed class Library
{
    readonly Dictionary<string, Node> templates = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Node> styles = [];
    readonly List<Fault> styleFaults = [];
    readonly List<string> opening = [];
    readonly string folder;

    /// <summary>The text of a template by its path without ending, null where there is none.</summary>
    public Func<string, string?> Source { get; set; }

    /// <summary>
    /// The downloaded bundle with the folder of an asset. What it has, templates and the pictures on them, goes before
    /// what came with the program.
    /// </summary>
    public Func<string, Bundle?>? Downloaded { get; set; }

    static readonly PerContent<Library> main = new(static () => new Library(ContentFolder.Path));
    public static Library Main => main.Value;

    public Library(string folder)
    {
        this.folder = folder;
        Source = path => File.Exists(FileOf(path)) ? File.ReadAllText(FileOf(path)) : null;
        var styleFolder = Path.Combine(folder, "Styles");
        if (!Directory.Exists(styleFolder)) return;
        foreach (var file in Directory.GetFiles(styleFolder, "*.tree").Order(StringComparer.Ordinal))
            foreach (var style in ContentText.Read(Path.GetRelativePath(folder, file), File.ReadAllText(file), styleFaults))
                if (!styles.TryAdd(style.Name, style))
                    styleFaults.Add(new Fault(style.Spot.File, style.Spot.Line, 1, $"style '{style.Name}' is already in {styles[style.Name].Spot.File}"));
    }

    string FileOf(string path) => Path.Combine(folder, path + ".tree");

    public IReadOnlyDictionary<string, Node> Styles => styles;
    public IReadOnlyList<Fault> StyleFaults => styleFaults;

    /// <summary>Mistakes in the names and values of all styles, which a template would meet one by one.</summary>
    public List<Fault> CheckStyles()
    {
        var faults = new List<Fault>();
        foreach (var style in styles.Values) new Builder(this, faults).Try(style);
        return faults;
    }

    /// <summary>Forgets a template, or all, so that an edited file shows.</summary>
    public void Forget(string? path = null)
    {
        if (path == null) templates.Clear();
        else templates.Remove(path);
    }

    /// <summary>A sleeping tree, to be woken below its parent; null (and the mistakes in the log) when the template is broken or missing.</summary>
    public SceneObject? Build(string path)
    {
        var faults = new List<Fault>();
        var built = Build(path, faults);
        foreach (var fault in faults) Log.Error(fault.ToString());
        return built;
    }

    public SceneObject? Build(string path, List<Fault> faults)
    {
        int before = faults.Count;
        var node = Find(path, faults);
        if (node == null && faults.Count == before) faults.Add(new Fault(path + ".tree", 1, 1, "no such template"));
        return Build(node, faults, before);
    }

    /// <summary>A template out of a bundle or from anywhere else.</summary>
    public SceneObject? Build(AssetFile file)
    {
        var faults = new List<Fault>();
        var built = Build(Read(file.ToString(), file.ReadText(), faults), faults, 0);
        foreach (var fault in faults) Log.Error(fault.ToString());
        return built;
    }

    // A text with mistakes is built all the same: those of names and values then come in the same report.
    SceneObject? Build(Node? node, List<Fault> faults, int before)
    {
        var tree = node == null ? null : new Builder(this, faults).Build(node);
        if (faults.Count == before) return tree;
        tree?.DestroyNow();
        return null;
    }

    /// <summary>The root node of a template with all that it uses put in place.</summary>
    internal Node? Find(string path, List<Fault> faults)
    {
        if (templates.TryGetValue(path, out var known)) return known;
        var newer = Downloaded?.Invoke(BuiltIn.PathOf(path))?.FileOf(Path.GetFileName(path), ".tree");
        if ((newer?.ReadText() ?? Source(path)) is not { } text) return null;
        var file = newer?.ToString() ?? path + ".tree";
        if (opening.Contains(path, StringComparer.OrdinalIgnoreCase))
        {
            faults.Add(new Fault(file, 1, 1, $"uses itself: {string.Join(" > ", opening)} > {path}"));
            return null;
        }
        opening.Add(path);
        int before = faults.Count;
        var node = Read(file, text, faults);
        opening.RemoveAt(opening.Count - 1);
        // A broken template is read again next time: whoever mends it sees the new text, and each caller its faults.
        if (node != null && faults.Count == before) templates[path] = node;
        return node;
    }

    Node? Read(string file, string text, List<Fault> faults)
    {
        var roots = ContentText.Read(file, text, faults);
        if (roots.Count != 1) faults.Add(new Fault(file, roots.Count > 1 ? roots[1].Spot.Line : 1, 1, $"{roots.Count} roots; a template has one"));
        return roots.Count == 0 ? null : Expand(roots[0], faults);
    }

    Node Expand(Node node, List<Fault> faults)
    {
        for (int i = 0; i < node.Children.Count; i++) node.Children[i] = Expand(node.Children[i], faults);
        if (node.Own.FindLast(static v => v.Key == "use") is not { } use) return node;
        int before = faults.Count;
        // Screens use each other by their short names, everything else goes by its folder.
        if ((Find($"Screens/{use.Text}", faults) ?? Find(use.Text, faults)) is { } pattern) return Overlay(pattern, node);
        if (faults.Count == before) faults.Add(new Fault(use.Spot.File, use.Spot.Line, use.Spot.Column, $"no template '{use.Text}' to use"));
        return node;
    }

    /// <summary>
    /// The pattern with the changes of a node: known names change it, new ones add, remove=true takes away. Of equal
    /// names the first changes the first, the second the second.
    /// </summary>
    static Node Overlay(Node pattern, Node changes)
    {
        var node = new Node(changes.Name, changes.Spot);
        node.Own.AddRange([.. pattern.Own, .. changes.Own]);
        node.Arrows.AddRange([.. pattern.Arrows, .. changes.Arrows]);
        foreach (var part in pattern.Parts) node.Parts.Add(Join(part, changes.Parts.Find(p => p.Name == part.Name)));
        node.Parts.AddRange(changes.Parts.Where(p => !pattern.Parts.Exists(q => q.Name == p.Name)));
        var left = changes.Children.ToList();
        foreach (var child in pattern.Children)
        {
            int at = left.FindIndex(c => c.Name == child.Name);
            if (at < 0) node.Children.Add(child);
            else
            {
                if (left[at]["remove"] != "true") node.Children.Add(Overlay(child, left[at]));
                left.RemoveAt(at);
            }
        }
        node.Children.AddRange(left);
        return node;
    }

    static Part Join(Part pattern, Part? changes)
    {
        if (changes == null) return pattern;
        var part = new Part(pattern.Name, changes.Spot);
        part.Values.AddRange([.. pattern.Values, .. changes.Values]);
        part.Entries.AddRange([.. pattern.Entries.Where(e => !changes.Entries.Exists(c => c.Field == e.Field)), .. changes.Entries]);
        return part;
    }
}
