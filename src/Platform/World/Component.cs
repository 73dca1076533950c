namespace Ballclub.Platform.World;

/// <summary>
/// A piece of behaviour on a <see cref="SceneObject"/>. For calls each tick or frame it takes
/// <see cref="ITick"/>, <see cref="IFrame"/> or <see cref="ILate"/>.
/// </summary>
public abstract class Component : IAlive
{
    bool enabled = true, running, created, started, ended;

    public SceneObject Object { get; internal set; } = null!;
    public GameWorld World => Object.World;
    internal int Serial;
    internal List<IAttached>? Attached;

    /// <summary>False from the call of a destroy on, before the hooks have run.</summary>
    public bool IsAlive => !ended && Object is { IsAlive: true };

    /// <summary>Switched on and on an object that is shown: the passes call it.</summary>
    public bool IsRunning => running;

    /// <summary>Its start is behind it, and didn't fail.</summary>
    public bool HasStarted { get; private set; }

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            Match();
        }
    }

    /// <summary>Once, when the whole tree is there and bound; parents first, hidden objects too.</summary>
    protected virtual void OnCreated() { }
    /// <summary>Each time it begins to run.</summary>
    protected virtual void OnEnabled() { }
    /// <summary>Once, before the first tick, frame or late call.</summary>
    protected virtual void OnStart() { }
    protected virtual void OnDisabled() { }
    /// <summary>Once; also for objects that were never shown.</summary>
    protected virtual void OnDestroyed() { }

    internal void Create()
    {
        if (created || ended) return;
        created = true;
        World.Guard(this, static c => c.OnCreated());
    }

    /// <summary>Brings the running state in line with the object; hooks may change it again meanwhile.</summary>
    internal void Match()
    {
        bool now = enabled && created && !ended && Object.Shown;
        if (now == running) return;
        running = now;
        World.List(this, now);
        if (now)
        {
            if (!started) World.AwaitStart(this);
            World.Guard(this, static c => c.OnEnabled());
        }
        else World.Guard(this, static c => c.OnDisabled());
    }

    internal void Start()
    {
        if (started || !running) return;
        started = true;
        World.Guard(this, static c =>
        {
            c.OnStart();
            c.HasStarted = true;
        });
    }

    /// <summary>Out of all lists at once; <see cref="Finish"/> runs the hooks later.</summary>
    internal void End()
    {
        if (ended) return;
        ended = true;
        if (running) World.List(this, false);
        Release(destroyed: true);
    }

    internal void Finish()
    {
        if (running)
        {
            running = false;
            World.Guard(this, static c => c.OnDisabled());
        }
        if (created) World.Guard(this, static c => c.OnDestroyed());
    }

    internal void Release(bool destroyed)
    {
        if (Attached == null) return;
        for (int i = Attached.Count - 1; i >= 0; i--)
            if (i < Attached.Count) Attached[i].Released(destroyed);
    }

    /// <summary>Takes this component off its object.</summary>
    public void Remove()
    {
        if (ended) return;
        End();
        Object.Forget(this);
        Finish();
    }

    public override string ToString() => $"{Object?.Name}.{GetType().Name}";
}
