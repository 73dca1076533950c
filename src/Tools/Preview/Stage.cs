using System.Reflection;
using System.Text;
using Ballclub.Net;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;
using Ballclub.Platform.Tours;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>
/// Shows a template on a canvas of its own, in one of its cases. The cases are in a text beside it, NAME.cases: each root is a
/// case, which changes the template in the same way as a screen changes a template that it uses. Or the cases are the public
/// methods of a class NAMEPreview in this project, which receive the finished screen.
/// </summary>
sealed class Stage
{
    const string Back = "Texture/Back/bg_turf", Plain = "plain";

    readonly string folder = Path.Combine(ContentFolder.Path, "Screens"), path;
    readonly SceneObject root;
    SceneObject? shown;
    List<string> cases = [Plain];

    public string Name => path;
    public string Case { get; private set; } = Plain;
    /// <summary>The mistakes in the texts when a case was last opened.</summary>
    public IReadOnlyList<Fault> Faults { get; private set; } = [];

    public Stage(string name)
    {
        path = Templates().OrderBy(static t => t.Count(static c => c == '/')).First(t => t == name || t.EndsWith("/" + name, StringComparison.Ordinal));
        // Previews may pass sample answers of the servers to the screen.
        PacketHandler.Initialize();
        root = new SceneObject("stage");
        root.Add<CanvasLayer>();
        var back = new SceneObject("back", root).Add<RawImage>();
        back.Rect.Fill();
        back.Texture = BuiltIn.Main.Load<Texture>(Back);
    }

    /// <summary>All screens by their path below the folder "Screens".</summary>
    public static IEnumerable<string> Templates()
    {
        var folder = Path.Combine(ContentFolder.Path, "Screens");
        return ContentFolder.Files(folder, "*.tree", SearchOption.AllDirectories).Select(f => Path.ChangeExtension(Path.GetRelativePath(folder, f), null).Replace('\\', '/'));
    }

    /// <summary>When a screen or style was saved last.</summary>
    public DateTime Saved => Directory.EnumerateFiles(ContentFolder.Path, "*.*", SearchOption.AllDirectories)
        .Where(static f => f.EndsWith(".tree") || f.EndsWith(".cases")).Max(File.GetLastWriteTimeUtc);

    /// <summary>
    /// Shows a case, or the first one if none is named. If the template has mistakes, it prints them, and the previous one stays
    /// on the screen.
    /// </summary>
    public bool Open(string? wanted)
    {
        var faults = new List<Fault>();
        var library = new Library(ContentFolder.Path);
        faults.AddRange(library.StyleFaults);
        var texts = ReadCases(library);
        var actions = ActionsOf(Path.GetFileName(path));
        cases = [.. texts.Keys, .. actions.Keys];
        if (cases.Count == 0) cases.Add(Plain);
        if (wanted != null && !cases.Contains(wanted)) throw new UseException($"there is no case '{wanted}'; {Fault.Valid(wanted, cases)}");
        wanted ??= cases[0];

        var made = library.Build(texts.GetValueOrDefault(wanted, $"Screens/{path}"), faults);
        Faults = faults;
        foreach (var fault in faults) Console.Error.WriteLine(fault);
        if (made == null) return false;
        shown?.DestroyNow();
        Case = wanted;
        made.Active = true;
        made.Wake(root);
        shown = made;
        if (actions.TryGetValue(wanted, out var action))
        {
            var kind = action.GetParameters()[0].ParameterType;
            object? screen = kind == typeof(SceneObject) ? made : made.Get(kind);
            action.Invoke(action.IsStatic ? null : Activator.CreateInstance(action.DeclaringType!), BindingFlags.DoNotWrapExceptions, null, [screen], null);
        }
        return true;
    }

    public void Close()
    {
        shown?.DestroyNow();
        root.DestroyNow();
    }

    public bool NextCase(int step, bool around)
    {
        int next = cases.IndexOf(Case) + step;
        if (!around && (next < 0 || next >= cases.Count)) return false;
        return Open(cases[(next + cases.Count) % cases.Count]);
    }

    /// <summary>Each case becomes a template that uses the screen and changes it.</summary>
    Dictionary<string, string> ReadCases(Library library)
    {
        var found = new Dictionary<string, string>();
        var file = Path.Combine(folder, path + ".cases");
        if (!File.Exists(file)) return found;
        var parts = new Dictionary<string, string>();
        StringBuilder? text = null;
        foreach (var line in File.ReadLines(file))
        {
            if (line.Length > 0 && line[0] is not (' ' or '#') && line.IndexOf(':') is > 0 and var colon)
            {
                if (text != null) parts[found.Keys.Last()] = text.ToString();
                found[line[..colon]] = $"Screens/{path}.cases/{line[..colon]}";
                text = new StringBuilder($"{Path.GetFileName(path)}: use={path}{line[(colon + 1)..]}\n");
            }
            else text?.Append(line).Append('\n');
        }
        if (text != null) parts[found.Keys.Last()] = text.ToString();
        var source = library.Source;
        library.Source = wanted => found.FirstOrDefault(c => c.Value == wanted).Key is { } name ? parts[name] : source(wanted);
        return found;
    }

    static Dictionary<string, MethodInfo> ActionsOf(string screen) =>
        Assembly.GetExecutingAssembly().GetTypes().FirstOrDefault(t => t.Name == screen + "Preview")?
            .GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly).ToDictionary(static m => m.Name) ?? [];

    /// <summary>The tree as text: names, parts and areas in reference units from the upper left corner.</summary>
    public string Describe()
    {
        var text = new StringBuilder();
        if (shown != null) Sight.Describe(shown, text, 0, hiddenToo: true);
        return text.ToString();
    }
}
