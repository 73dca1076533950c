namespace Ballclub.Platform.World;

/// <summary>A loaded scene: a name and its root objects, drawn and searched in this order.</summary>
public sealed class Scene(string name)
{
    internal readonly List<SceneObject> Roots = [];

    public string Name { get; } = name;
    public IReadOnlyList<SceneObject> Objects => Roots;

    internal void Add(SceneObject o)
    {
        if (o.Scene == this) return;
        o.Scene?.Remove(o);
        o.Scene = this;
        Roots.Add(o);
    }

    internal void Remove(SceneObject o)
    {
        Roots.Remove(o);
        o.Scene = null;
    }

    /// <summary>Moves an object (with everything below it) into this scene as a root.</summary>
    public void Take(SceneObject o)
    {
        if (!o.IsAlive) throw new InvalidOperationException($"'{o}' is destroyed");
        if (o.Parent != null) o.SetParent(null);
        Add(o);
    }
}

/// <summary>A scene that is being loaded. <see cref="IsDone"/> can still be read when the old scene is gone.</summary>
public sealed class SceneLoad(string name, bool additive)
{
    public string Name { get; } = name;
    public bool Additive { get; } = additive;
    public bool IsDone { get; internal set; }
    public Scene? Scene { get; internal set; }

    /// <summary>False holds the scene back when it is ready; <see cref="Progress"/> then stays at 0.9.</summary>
    public bool MayEnter { get; set; } = true;
    public float Progress => IsDone ? 1 : Ready ? 0.9f : 0;
    internal bool Ready;
}
