namespace Ballclub.Platform.World;

/// <summary>The loaded scenes, their objects, and the components that are called in each tick and frame.</summary>
public sealed class GameWorld
{
    readonly RunList<ITick> ticks = new();
    readonly RunList<IFrame> frames = new();
    readonly RunList<ILate> lates = new();
    readonly RunList<ISteadyTick> steadies = new();
    readonly RunList<IAnimated> animated = new();
    readonly List<Component> awaitingStart = [], starting = [];
    readonly List<SceneObject> ended = new(16);
    readonly List<Scene> scenes = [];
    readonly List<SceneLoad> loads = [];
    readonly Scene kept = new("(kept)");
    int serial;
    /// <summary>Failures that the log has. It forgets them when there are many, as their texts may have a new value each time.</summary>
    readonly HashSet<string> told = [];
    const int MostTold = 64;

    /// <summary>The world of this process. Objects made without a parent belong to it.</summary>
    public static GameWorld Current { get; private set; } = new();

    /// <summary>Replaces the old world, whose objects are all destroyed.</summary>
    public GameWorld()
    {
        Current?.End();
        ActiveScene = new Scene("(start)");
        scenes.Add(ActiveScene);
        Current = this;
    }

    /// <summary>Where new root objects go.</summary>
    public Scene ActiveScene { get; set; }
    public IReadOnlyList<Scene> Scenes => scenes;

    /// <summary>Fills a new scene by its name; false where no such scene exists.</summary>
    public Func<Scene, bool>? SceneMaker { get; set; }

    /// <summary>
    /// True if the world is drawn. Then things that only matter to the eye are calculated too, such as feet that don't slide.
    /// </summary>
    public bool IsSeen { get; set; }

    /// <summary>
    /// Whether everything in the world is ready to be drawn. A window may need a moment for that; without one this is always true.
    /// </summary>
    public Func<bool> CanBeDrawn { get; set; } = static () => true;

    /// <summary>Called for every exception in a hook, routine or handler. All others are still called.</summary>
    public Action<object, Exception>? Failed { get; set; }

    // --- Passes

    public void RunTicks()
    {
        StartDue();
        Pass(ticks.Settle(), static t => t.Tick());
    }

    public void RunFrames()
    {
        StartDue();
        Pass(frames.Settle(), static f => f.Frame());
    }

    public void RunLates()
    {
        StartDue();
        Pass(lates.Settle(), static l => l.Late());
    }

    public void RunSteadyTicks()
    {
        StartDue();
        Pass(steadies.Settle(), static s => s.SteadyTick());
    }

    public void RunAnimated() => Pass(animated.Settle(), static a => a.Animate());

    // PERF: there is one try block around the whole loop, which is entered again after an exception. It costs nothing if all goes well.
    void Pass<T>(ReadOnlySpan<T?> items, Action<T> call) where T : class
    {
        int i = 0;
        T? item = null;
        while (i < items.Length)
            try
            {
                while (i < items.Length)
                    if ((item = items[i++]) != null) call(item);
            }
            catch (Exception e)
            {
                Report(item!, e);
            }
    }

    void StartDue()
    {
        while (awaitingStart.Count > 0)
        {
            starting.AddRange(awaitingStart);
            awaitingStart.Clear();
            foreach (var component in starting) component.Start();
            starting.Clear();
        }
    }

    internal void AwaitStart(Component component) => awaitingStart.Add(component);
    internal int NextSerial() => ++serial;

    internal void List(Component c, bool join)
    {
        if (c is ITick tick) if (join) ticks.Add(tick, c.Serial); else ticks.Remove(tick, c.Serial);
        if (c is IFrame frame) if (join) frames.Add(frame, c.Serial); else frames.Remove(frame, c.Serial);
        if (c is ILate late) if (join) lates.Add(late, c.Serial); else lates.Remove(late, c.Serial);
        if (c is IAnimated one) if (join) animated.Add(one, c.Serial); else animated.Remove(one, c.Serial);
        if (c is ISteadyTick steady) if (join) steadies.Add(steady, c.Serial); else steadies.Remove(steady, c.Serial);
    }

    internal void Guard(Component component, Action<Component> call)
    {
        try { call(component); }
        catch (Exception e) { Report(component, e); }
    }

    public void Report(object source, Exception e)
    {
        // An error that occurs in every frame is logged only once in a scene, even if several things fail in turn.
        var line = $"{source}: {e}";
        if (told.Count >= MostTold) told.Clear();
        if (told.Add(line)) Log.Error(line);
        Failed?.Invoke(source, e);
    }

    // --- Search

    /// <summary>Finds a visible object by its exact name, in all scenes.</summary>
    public SceneObject? Find(string name)
    {
        foreach (var scene in AllScenes)
            foreach (var root in scene.Roots)
                if (FindShown(root, name) is { } found) return found;
        return null;

        static SceneObject? FindShown(SceneObject o, string name)
        {
            if (!o.Shown) return null;
            if (o.Name == name) return o;
            foreach (var child in o.ChildSpan)
                if (FindShown(child, name) is { } found) return found;
            return null;
        }
    }

    /// <summary>Finds all components of a class or interface, in all scenes.</summary>
    public List<T> FindAll<T>(bool hiddenToo = false) where T : class
    {
        var found = new List<T>();
        foreach (var scene in AllScenes)
            foreach (var root in scene.Roots) root.GetAllBelow(found, !hiddenToo);
        return found;
    }

    IEnumerable<Scene> AllScenes => scenes.Append(kept);

    // --- Scenes

    /// <summary>Keeps an object when the scenes change.</summary>
    public void Keep(SceneObject o) => kept.Take(o);

    /// <summary>
    /// Replaces all scenes, or adds one. This happens at the end of the frame, since the calling code still runs in the old
    /// scene. A second call that replaces the scenes cancels the first one.
    /// </summary>
    public SceneLoad Load(string name, bool additive = false)
    {
        if (!additive) Drop(static l => !l.Additive && l.MayEnter);
        var load = new SceneLoad(name, additive);
        loads.Add(load);
        return load;
    }

    /// <summary>Cancels the loading of scenes.</summary>
    void Drop(Predicate<SceneLoad> isOver)
    {
        foreach (var load in loads.FindAll(isOver)) load.IsDone = true;
        loads.RemoveAll(isOver);
    }

    public void Unload(Scene scene)
    {
        if (!scenes.Remove(scene)) return;
        if (scenes.Count == 0) scenes.Add(new Scene("(empty)"));
        // This comes first, so that objects which the last hooks create don't end up in the scene that is being removed.
        if (ActiveScene == scene) ActiveScene = scenes[0];
        while (scene.Roots.Count > 0) scene.Roots[0].DestroyNow();
    }

    /// <summary>
    /// True if the scenes are replaced at the end of this frame. The old scene then gets no more ticks, as it must not handle
    /// messages that are meant for the new one.
    /// </summary>
    public bool IsLeaving => loads.Exists(l => !l.Additive && l.MayEnter);

    void End()
    {
        foreach (var scene in AllScenes.ToArray())
            while (scene.Roots.Count > 0) scene.Roots[0].DestroyNow();
        foreach (var load in loads) load.IsDone = true;
    }

    internal void FinishLater(SceneObject o) => ended.Add(o);

    /// <summary>Ends a frame: runs the hooks of destroyed objects, then removes the old scene and creates the new one.</summary>
    public void EndFrame()
    {
        for (int i = 0; i < ended.Count; i++) ended[i].Finish();
        ended.Clear();
        if (loads.Count == 0) return;
        // Only the loads that have been requested so far. If a new scene immediately loads another one, it still exists for one frame.
        foreach (var load in loads.ToArray())
        {
            load.Ready = true;
            if (load.MayEnter && loads.Remove(load)) Enter(load);
        }
    }

    void Enter(SceneLoad load)
    {
        var scene = new Scene(load.Name);
        if (!load.Additive)
        {
            told.Clear();
            var old = scenes.ToArray();
            scenes.Add(scene);
            ActiveScene = scene;
            foreach (var s in old) Unload(s);
            // Scenes that were to be added to the old ones are dropped, since the code that would have let them in is gone.
            Drop(static l => l.Additive && l.Ready);
        }
        else scenes.Add(scene);

        var before = ActiveScene;
        ActiveScene = scene;
        try
        {
            if (SceneMaker?.Invoke(scene) != true) Log.Error($"no scene '{load.Name}'");
        }
        catch (Exception e)
        {
            Report(scene.Name, e);
        }
        ActiveScene = before;
        load.Scene = scene;
        load.IsDone = true;
    }
}
