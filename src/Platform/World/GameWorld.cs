namespace Ballclub.Platform.World;

/// <summary>Everything that lives: the loaded scenes, their objects, and who is called in which pass.</summary>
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

    /// <summary>Takes the place of the old world, which ends: whoever kept something of it finds it gone.</summary>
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

    /// <summary>Somebody looks at it: what only an eye needs, such as feet that stay where they stand, is worked out too.</summary>
    public bool IsSeen { get; set; }

    /// <summary>Whether all that is there can be drawn already. Whoever draws it may need a moment; without a window nobody waits.</summary>
    public Func<bool> CanBeDrawn { get; set; } = static () => true;

    /// <summary>Hears of every exception that a hook, routine or handler let through. The pass goes on.</summary>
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

    // PERF: one try around the whole walk, entered again after a failure, costs nothing on the way through.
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
        // What fails in every frame is told once in a scene, even if several things do.
        var line = $"{source}: {e}";
        if (told.Count >= MostTold) told.Clear();
        if (told.Add(line)) Log.Error(line);
        Failed?.Invoke(source, e);
    }

    // --- Search

    /// <summary>A shown object by its exact name, over all scenes.</summary>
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

    /// <summary>Every component of a class or interface, over all scenes.</summary>
    public List<T> FindAll<T>(bool hiddenToo = false) where T : class
    {
        var found = new List<T>();
        foreach (var scene in AllScenes)
            foreach (var root in scene.Roots) root.GetAllBelow(found, !hiddenToo);
        return found;
    }

    IEnumerable<Scene> AllScenes => scenes.Append(kept);

    // --- Scenes

    /// <summary>The object stays when scenes change.</summary>
    public void Keep(SceneObject o) => kept.Take(o);

    /// <summary>
    /// Replaces all scenes, or adds one. The change is made when the frame ends, since callers run on in the scene
    /// that they leave; a second order for a replacement takes the place of the first.
    /// </summary>
    public SceneLoad Load(string name, bool additive = false)
    {
        if (!additive) Drop(static l => !l.Additive && l.MayEnter);
        var load = new SceneLoad(name, additive);
        loads.Add(load);
        return load;
    }

    /// <summary>These scenes don't come any more.</summary>
    void Drop(Predicate<SceneLoad> isOver)
    {
        foreach (var load in loads.FindAll(isOver)) load.IsDone = true;
        loads.RemoveAll(isOver);
    }

    public void Unload(Scene scene)
    {
        if (!scenes.Remove(scene)) return;
        if (scenes.Count == 0) scenes.Add(new Scene("(empty)"));
        // First, since what the last hooks create must not land in the scene that goes.
        if (ActiveScene == scene) ActiveScene = scenes[0];
        while (scene.Roots.Count > 0) scene.Roots[0].DestroyNow();
    }

    /// <summary>A replacement is due: the old scene must not take what is meant for the new one.</summary>
    public bool IsLeaving => loads.Exists(l => !l.Additive && l.MayEnter);

    void End()
    {
        foreach (var scene in AllScenes.ToArray())
            while (scene.Roots.Count > 0) scene.Roots[0].DestroyNow();
        foreach (var load in loads) load.IsDone = true;
    }

    internal void FinishLater(SceneObject o) => ended.Add(o);

    /// <summary>Ends a frame: hooks of what was destroyed, then the old scene goes, then the new one comes.</summary>
    public void EndFrame()
    {
        for (int i = 0; i < ended.Count; i++) ended[i].Finish();
        ended.Clear();
        if (loads.Count == 0) return;
        // Only those that are there now: a scene that sends the player on at once still has a frame of its own.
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
            // What was held back for the old scenes has nobody left who would let it in.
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
