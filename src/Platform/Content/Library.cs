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
    /// Finds the downloaded bundle that contains the folder of an asset. Its templates and their pictures replace those that
    /// came with the program.
    /// </summary>
    public Func<string, Bundle?>? Downloaded { get; set; }

    static readonly PerContent<Library> main = new(static () => new Library(ContentFolder.Path));
    public static Library Main => main.Value;

    public Library(string folder)
    {
        this.folder = folder;
        Source = path => File.Exists(FileOf(path)) ? File.ReadAllText(FileOf(path)) : null;
        foreach (var file in ContentFolder.Files(Path.Combine(folder, "Styles"), "*.tree"))
            foreach (var style in ContentText.Read(Path.GetRelativePath(folder, file), File.ReadAllText(file), styleFaults))
                if (!styles.TryAdd(style.Name, style))
                    styleFaults.Add(new Fault(style.Spot.File, style.Spot.Line, 1, $"style '{style.Name}' is already in {styles[style.Name].Spot.File}"));
    }

    string FileOf(string path) => Path.Combine(folder, path + ".tree");

    public IReadOnlyDictionary<string, Node> Styles => styles;
    public IReadOnlyList<Fault> StyleFaults => styleFaults;

    /// <summary>
    /// Finds the mistakes in the names and values of all styles at once. Otherwise each would only be found when a template uses the style.
    /// </summary>
    public List<Fault> CheckStyles()
    {
        var faults = new List<Fault>();
        foreach (var style in styles.Values) new Builder(this, faults).Try(style);
        return faults;
    }

    /// <summary>Forgets one template, or all of them, so that edited files are read again.</summary>
    public void Forget(string? path = null)
    {
        if (path == null) templates.Clear();
        else templates.Remove(path);
    }

    /// <summary>
    /// Builds a template as a sleeping tree, which still has to be woken below its parent. Null if the template is broken or
    /// missing; its mistakes are then in the log.
    /// </summary>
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

    /// <summary>Builds a template from a file, such as one in a bundle.</summary>
    public SceneObject? Build(AssetFile file)
    {
        var faults = new List<Fault>();
        var built = Build(Read(file.ToString(), file.ReadText(), faults), faults, 0);
        foreach (var fault in faults) Log.Error(fault.ToString());
        return built;
    }

    // A text with syntax errors is built all the same, so that mistakes in names and values are in the same report.
    SceneObject? Build(Node? node, List<Fault> faults, int before)
    {
        var tree = node == null ? null : new Builder(this, faults).Build(node);
        if (faults.Count == before) return tree;
        tree?.DestroyNow();
        return null;
    }

    /// <summary>The root node of a template. The templates that it uses are already inserted.</summary>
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
        // A broken template isn't kept but read again the next time. So a correction takes effect at once, and every caller
        // gets the faults.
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
        // Screens can be used by their short names, all other templates only by their path.
        if ((Find($"Screens/{use.Text}", faults) ?? Find(use.Text, faults)) is { } pattern) return Overlay(pattern, node);
        if (faults.Count == before) faults.Add(new Fault(use.Spot.File, use.Spot.Line, use.Spot.Column, $"no template '{use.Text}' to use"));
        return node;
    }

    /// <summary>
    /// Applies the changes of a node to a copy of the template: a known name changes that node, a new name adds one, and
    /// remove=true removes one. If a name occurs several times, the first one changes the first one, the second the second.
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
