namespace Ballclub.Platform.Motion;

/// <summary>The skeleton, motions and controllers of a content folder, each read on its first use.</summary>
public sealed class MotionLibrary
{
    readonly string folder;
    readonly Dictionary<string, Controller?> controllers = new(StringComparer.OrdinalIgnoreCase);
    readonly List<Fault> faults = [];
    readonly Lazy<Skeleton> skeleton;
    readonly Lazy<Dictionary<string, Clip>> clips;

    public MotionLibrary(string folder)
    {
        this.folder = folder;
        skeleton = new(() => Told(f => Skeleton.Read("Models/Person.tree", Text("Models/Person.tree"), f)));
        clips = new(() => Told(ReadClips));
    }

    static readonly PerContent<MotionLibrary> main = new(static () => new MotionLibrary(ContentFolder.Path));
    public static MotionLibrary Main => main.Value;

    /// <summary>Mistakes found so far.</summary>
    public IReadOnlyList<Fault> Faults => faults;

    public Skeleton Skeleton => skeleton.Value;

    public IReadOnlyDictionary<string, Clip> Clips => clips.Value;

    /// <summary>Reads all motions on another thread, since the first match needs all of them at the same time.</summary>
    public void ReadLater() => Task.Run(() => clips.Value);

    string Text(string path) => File.ReadAllText(Path.Combine(folder, path));

    Dictionary<string, Clip> ReadClips(List<Fault> found) =>
        MotionText.Read(ContentFolder.Files(Path.Combine(folder, "Motions"), "*.motion", SearchOption.AllDirectories)
            .Select(f => (Path.GetRelativePath(folder, f), File.ReadAllText(f))), Skeleton, found);

    /// <summary>A controller by its path below the folder, such as "Models/Animator/PlayerCommon/Defence/Animator_DEF".</summary>
    public Controller? Controller(string path) => controllers.TryGetValue(path, out var known) ? known : ReadController(path);

    Controller? ReadController(string path)
    {
        if (!File.Exists(Path.Combine(folder, path + ".tree"))) return null;
        return controllers[path] = Told(f => ControllerText.Read(path, Text(path + ".tree"), Clips, f));
    }

    T Told<T>(Func<List<Fault>, T> read)
    {
        var found = new List<Fault>();
        var result = read(found);
        foreach (var fault in found) Log.Error(fault.ToString());
        lock (faults) faults.AddRange(found);
        return result;
    }
}
