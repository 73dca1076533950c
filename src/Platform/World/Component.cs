namespace Ballclub.Platform.World;

/// <summary>
/// A piece of behaviour on a <see cref="SceneObject"/>. To be called in each tick or frame, it implements <see cref="ITick"/>,
/// <see cref="IFrame"/> or <see cref="ILate"/>.
/// </summary>
public abstract class Component : IAlive
{
    bool enabled = true, running, created, started, ended;

    public SceneObject Object { get; internal set; } = null!;
    public GameWorld World => Object.World;
    internal int Serial;
    internal List<IAttached>? Attached;

    /// <summary>False as soon as the component or its object is destroyed, even before the hooks have run.</summary>
    public bool IsAlive => !ended && Object is { IsAlive: true };

    /// <summary>True if it is enabled and its object is shown. Only then is it called in ticks and frames.</summary>
    public bool IsRunning => running;

    /// <summary>True when <see cref="OnStart"/> has run without an exception.</summary>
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

    /// <summary>Called once, when the whole tree exists and is bound. Parents come first; hidden objects are called too.</summary>
    protected virtual void OnCreated() { }
    /// <summary>Called each time it begins to run.</summary>
    protected virtual void OnEnabled() { }
    /// <summary>Called once, before the first tick, frame or late call.</summary>
    protected virtual void OnStart() { }
    protected virtual void OnDisabled() { }
    /// <summary>Called once, even if the object was never shown.</summary>
    protected virtual void OnDestroyed() { }

    internal void Create()
    {
        if (created || ended) return;
        created = true;
        World.Guard(this, static c => c.OnCreated());
    }

    /// <summary>Updates <see cref="IsRunning"/> after a change. The hooks that this calls may change it again.</summary>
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

    /// <summary>Removes the component from all lists at once; <see cref="Finish"/> runs the hooks later.</summary>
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
