using System.Runtime.InteropServices;

namespace Ballclub.Platform.World;

/// <summary>
/// A named object in a scene, with a position, children and components. It may be <see cref="Active"/> but not
/// <see cref="Shown"/>, if one of its parents isn't active.
/// </summary>
public sealed partial class SceneObject : IAlive
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool active = true, destroyed;

    public GameWorld World { get; }
    public string Name { get; set; }
    public int Layer { get; set; }
    public SceneObject? Parent { get; private set; }
    public Scene? Scene { get; internal set; }

    /// <summary>
    /// True for a complete object on which no hooks run until it is woken. Templates stay asleep; only their copies are woken.
    /// </summary>
    public bool Asleep { get; private set; }

    /// <summary>
    /// True for a template inside a tree, which only serves to be copied. It stays asleep when the tree is woken, and searches ignore it.
    /// </summary>
    public bool IsTemplate { get; init; }

    /// <summary>True if this object and all its parents are active, and none of them is a template.</summary>
    public bool Shown { get; private set; }
    public bool IsAlive => !destroyed;
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;

    // PERF: these are for loops in each frame, as a loop over the lists above would allocate memory each time. The lists must
    // not change during the loop.
    internal ReadOnlySpan<SceneObject> ChildSpan => CollectionsMarshal.AsSpan(children);
    internal ReadOnlySpan<Component> ComponentSpan => CollectionsMarshal.AsSpan(components);

    /// <summary>A child of <paramref name="parent"/>, or a new root of the world's current scene.</summary>
    public SceneObject(string name, SceneObject? parent = null) : this(parent?.World ?? GameWorld.Current, name, parent, false) { }

    SceneObject(GameWorld world, string name, SceneObject? parent, bool asleep)
    {
        World = world;
        Name = name;
        if (parent != null)
        {
            Layer = parent.Layer;
            Asleep = asleep || parent.Asleep;
            destroyed = parent.destroyed;
            Parent = parent;
            parent.children.Add(this);
            if (parent.Rect != null)
            {
                MakeRect();
                PlacedAnew();
            }
        }
        else
        {
            Asleep = asleep;
            if (!asleep) world.ActiveScene.Add(this);
        }
        Shown = !Asleep && (parent == null || parent.Shown);
    }

    /// <summary>Creates an object that sleeps until <see cref="Wake"/>, so that no hooks run while its tree is being built.</summary>
    public static SceneObject Sleeping(string name, SceneObject? parent = null, bool template = false) =>
        new(parent?.World ?? GameWorld.Current, name, parent, true) { IsTemplate = template };

    public bool Active
    {
        get => active;
        set
        {
            if (active == value) return;
            active = value;
            PlacedAnew();
            Refresh();
        }
    }

    /// <summary>Wakes a sleeping object: below a parent, or as a root of the current scene.</summary>
    public void Wake(SceneObject? parent = null)
    {
        if (!Asleep) throw new InvalidOperationException($"'{Name}' is awake already; SetParent moves it");
        if (parent != null) Attach(parent);
        else if (Parent == null) World.ActiveScene.Add(this);
        if (Parent is { Asleep: true }) return;
        Rouse();
        Create();
        Refresh();
    }

    void Rouse()
    {
        Asleep = false;
        foreach (var child in children)
            if (!child.IsTemplate) child.Rouse();
    }

    void Create()
    {
        if (Asleep) return;
        ForAll(components, static c => c.Create());
        ForAll(children, static c => c.Create());
    }

    /// <summary>
    /// Runs a step for all elements of a list. Hooks may remove elements from it; then the loop starts again, so that none is
    /// left out. So the step must do nothing for an element that is already done.
    /// </summary>
    static void ForAll<T>(List<T> list, Action<T> step) where T : class
    {
        for (int i = 0; i < list.Count; i++)
        {
            var item = list[i];
            step(item);
            if (i >= list.Count || list[i] != item) i = -1;
        }
    }

    /// <summary>
    /// Updates <see cref="Shown"/> here and below. Hooks may hide, show or destroy objects in the middle of this, so every step
    /// checks the present state.
    /// </summary>
    void Refresh()
    {
        bool now = active && !Asleep && !destroyed && (Parent == null || Parent.Shown);
        if (now == Shown) return;
        Shown = now;
        if (!now) ForAll(components, static c => c.Release(destroyed: false));
        ForAll(components, static c => c.Match());
        ForAll(children, static c => c.Refresh());
    }

    // --- Components

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Component component)
    {
        if (component.Object != null) throw new InvalidOperationException($"{component} is on an object already");
        component.Object = this;
        component.Serial = World.NextSerial();
        components.Add(component);
        if (!Asleep && !destroyed)
        {
            component.Create();
            component.Match();
        }
        return component;
    }

    internal void Forget(Component component) => components.Remove(component);

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found) return found;
        return null;
    }

    public Component? Get(Type type) => components.Find(type.IsInstanceOfType);

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first component of a type on this object or below it, including hidden ones.</summary>
    public T? GetBelow<T>() where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (!child.IsTemplate && child.GetBelow<T>() is { } found) return found;
        return null;
    }

    /// <summary>All components of a type on this object and below it, in the order of the tree.</summary>
    public List<T> GetAllBelow<T>(List<T>? into = null, bool shownOnly = false) where T : class
    {
        into ??= [];
        if (shownOnly && !Shown) return into;
        foreach (var component in components)
            if (component is T found) into.Add(found);
        foreach (var child in children)
            if (!child.IsTemplate) child.GetAllBelow(into, shownOnly);
        return into;
    }

    /// <summary>The first component of a type on this object or a parent.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var o = this; o != null; o = o.Parent)
            if (o.Get<T>() is { } found) return found;
        return null;
    }

    // --- Tree

    /// <summary>This object or the first of that name below it, depth first, hidden ones included.</summary>
    public SceneObject? Find(string name)
    {
        if (Name == name) return this;
        foreach (var child in children)
            if (!child.IsTemplate && child.Find(name) is { } found) return found;
        return null;
    }

    /// <summary>Finds an object by a path of names from child to child, separated by "/".</summary>
    public SceneObject? At(string path)
    {
        var o = this;
        foreach (var name in path.Split('/'))
        {
            o = o.children.Find(c => c.Name == name);
            if (o == null) return null;
        }
        return o;
    }

    public bool IsBelow(SceneObject other)
    {
        for (var o = this; o != null; o = o.Parent)
            if (o == other) return true;
        return false;
    }

    /// <summary>The position among the siblings; larger ones are drawn later. Values outside the range are limited to it.</summary>
    public int Index
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            int from = siblings.IndexOf(this);
            if (from < 0) return;
            value = Math.Clamp(value, 0, siblings.Count - 1);
            if (from == value) return;
            siblings.RemoveAt(from);
            siblings.Insert(value, this);
            PlacedAnew();
        }
    }

    List<SceneObject> Siblings => Parent?.children ?? Scene?.Roots ?? [];

    /// <summary>Moves this object below another one, or to the roots of its scene.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        if (parent == Parent) return;
        if (parent != null && parent.IsBelow(this)) throw new InvalidOperationException($"'{parent.Name}' lies below '{Name}'");
        if (destroyed || parent is { IsAlive: false }) throw new InvalidOperationException($"'{(destroyed ? this : parent)}' is destroyed");
        var (position, turn, scale) = (Position, Rotation, Scale);
        if (parent != null) Attach(parent);
        else
        {
            var scene = Root.Scene;
            Detach();
            (scene ?? World.ActiveScene).Add(this);
        }
        if (keepWorldPlace) SetPlace(position, turn, scale);
        if (Asleep && !IsTemplate && !(parent?.Asleep ?? false))
        {
            Rouse();
            Create();
        }
        Refresh();
    }

    public SceneObject Root => Parent?.Root ?? this;

    /// <summary>Reserves memory for more children.</summary>
    public void ExpectChildren(int count) => children.EnsureCapacity(children.Count + count);

    void Attach(SceneObject parent)
    {
        Detach();
        Parent = parent;
        parent.children.Add(this);
        if (parent.Rect != null) MakeRect();
        AreaChanged();
        PlacedAnew();
    }

    void Detach()
    {
        if (Parent != null)
        {
            Parent.children.Remove(this);
            PlacedAnew();
            Parent = null;
            AreaChanged();
        }
        Scene?.Remove(this);
        PlaceChanged();
    }

    // --- End

    /// <summary>
    /// Removes the object from its parent, and from all searches, ticks and frames at once. Its hooks run at the end of the frame.
    /// </summary>
    public void Destroy()
    {
        if (destroyed) return;
        End();
        World.FinishLater(this);
    }

    /// <summary>As <see cref="Destroy"/>, with the hooks inside the call.</summary>
    public void DestroyNow()
    {
        if (destroyed) return;
        End();
        Finish();
    }

    void End()
    {
        // The last hooks may still read its position.
        var (position, turn, scale) = (Position, Rotation, Scale);
        Detach();
        (localPosition, localRotation, localScale) = (position, turn, scale);
        MarkEnded();
    }

    void MarkEnded()
    {
        destroyed = true;
        Shown = false;
        ForAll(components, static c => c.End());
        ForAll(children, static c => c.MarkEnded());
    }

    internal void Finish()
    {
        for (int i = 0; i < components.Count; i++) components[i].Finish();
        for (int i = 0; i < children.Count; i++) children[i].Finish();
    }

    public override string ToString() => Parent == null ? Name : $"{Parent}/{Name}";
}
