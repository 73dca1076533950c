using System.Runtime.CompilerServices;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Flow;

/// <summary>What a routine waits for before its next step.</summary>
public readonly struct Wait
{
    internal enum Kind : byte { Frame, Tick, FrameEnd, Seconds, RealSeconds }

    internal readonly Kind For;
    internal readonly float Length;

    Wait(Kind kind, float length = 0) => (For, Length) = (kind, length);

    public static readonly Wait Frame = new(Kind.Frame);
    public static readonly Wait Tick = new(Kind.Tick);
    /// <summary>After the layout of this frame, before it is drawn.</summary>
    public static readonly Wait FrameEnd = new(Kind.FrameEnd);
    /// <summary>Waits for seconds of game time: longer if the game is slowed down, for ever if its speed is 0.</summary>
    public static Wait Seconds(float seconds) => new(Kind.Seconds, seconds);
    public static Wait RealSeconds(float seconds) => new(Kind.RealSeconds, seconds);
}

/// <summary>A running sequence of steps that belongs to a component.</summary>
public sealed class Routine
{
    internal IEnumerator<Wait>? Steps;
    internal Component Owner = null!;
    internal Wait Wait;
    internal double Due;
    internal long Since;
    bool inStep;

    public string Name { get; internal set; } = "";
    public bool IsDone => Steps == null;

    internal void Step()
    {
        inStep = true;
        bool more = false;
        var steps = Steps!;
        try { more = steps.MoveNext(); }
        catch (Exception e) { Owner.World.Report(Owner, e); }
        inStep = false;
        if (Steps != null && more) Await(steps.Current);
        else
        {
            Steps = null;
            End(steps);
        }
    }

    // This runs the "finally" blocks of the routine, perhaps while objects are being hidden. An exception in them must not interrupt that.
    void End(IEnumerator<Wait> steps)
    {
        try { steps.Dispose(); }
        catch (Exception e) { Owner.World.Report(Owner, e); }
    }

    void Await(Wait wait)
    {
        Wait = wait;
        Since = Time.Frames;
        Due = wait.For switch
        {
            Wait.Kind.Seconds => Time.Now + wait.Length,
            Wait.Kind.RealSeconds => Time.RealNow + wait.Length,
            _ => 0,
        };
    }

    /// <summary>Ends the routine for good. Its "finally" blocks run, so that it releases whatever it holds.</summary>
    public void Stop()
    {
        if (Steps is not { } steps) return;
        Steps = null;
        if (!inStep) End(steps);
    }
}

/// <summary>
/// All waiting routines and delayed calls of a world. A routine ends when its object is hidden or destroyed;
/// a delayed call survives hiding.
/// </summary>
public sealed class Routines
{
    static readonly ConditionalWeakTable<GameWorld, Routines> all = [];
    readonly List<Routine> routines = [];
    readonly List<Call> calls = [];
    int running;

    internal static Routines Of(GameWorld world) => all.GetValue(world, static _ => new Routines());

    sealed record Call(Component Owner, string Name, Action Action, double Due)
    {
        public bool Cancelled;
    }

    /// <summary>One for each component that ever had a routine. The object notifies it when it is hidden or destroyed.</summary>
    sealed class Ownership(Component owner, Routines routines) : IAttached
    {
        public void Released(bool destroyed) => routines.StopAll(owner);
    }

    internal Routine Run(Component owner, string name, IEnumerator<Wait> steps)
    {
        var routine = new Routine { Owner = owner, Name = name };
        if (!owner.IsAlive || !owner.Object.Shown)
        {
            steps.Dispose();
            return routine;
        }
        owner.Attached ??= [];
        if (!owner.Attached.Exists(a => a is Ownership)) owner.Attached.Add(new Ownership(owner, this));
        routine.Steps = steps;
        routines.Add(routine);
        routine.Step();
        return routine;
    }

    internal void StopAll(Component owner, string? name = null)
    {
        for (int i = 0; i < routines.Count; i++)
            if (routines[i].Owner == owner && (name == null || routines[i].Name == name)) routines[i].Stop();
    }

    internal void After(Component owner, float seconds, string name, Action action) =>
        calls.Add(new Call(owner, name, action, Time.Now + seconds));

    internal void Cancel(Component owner, string? name)
    {
        foreach (var call in calls)
            if (call.Owner == owner && (name == null || call.Name == name)) call.Cancelled = true;
    }

    internal bool IsAwaited(Component owner, string name) =>
        calls.Exists(c => c.Owner == owner && c.Name == name && !c.Cancelled);

    internal void RunTick() => Resume(Wait.Kind.Tick);

    internal void RunFrame()
    {
        Resume(null);
        int last = calls.Count;
        for (int i = 0; i < last; i++)
        {
            var call = calls[i];
            if (call.Cancelled || call.Due > Time.Now) continue;
            call.Cancelled = true;
            if (!call.Owner.IsAlive) continue;
            try { call.Action(); }
            catch (Exception e) { call.Owner.World.Report(call.Owner, e); }
        }
        calls.RemoveAll(static c => c.Cancelled || !c.Owner.IsAlive);
    }

    /// <summary>True if a routine ran, and so may have changed the layout.</summary>
    internal bool RunFrameEnd() => Resume(Wait.Kind.FrameEnd);

    // Routines that are started during this loop have already run their first step and wait for the next pass.
    bool Resume(Wait.Kind? only)
    {
        bool any = false;
        int last = routines.Count;
        running++;
        for (int i = 0; i < last; i++)
        {
            var routine = routines[i];
            if (routine.IsDone || !IsDue(routine, only)) continue;
            any = true;
            routine.Step();
        }
        if (--running == 0) routines.RemoveAll(static r => r.IsDone);
        return any;
    }

    static bool IsDue(Routine routine, Wait.Kind? only)
    {
        var kind = routine.Wait.For;
        if (only != null) return kind == only;
        // A routine that was started earlier in this frame waits for the next frame.
        if (Time.Frames == routine.Since) return false;
        return kind switch
        {
            Wait.Kind.Frame => true,
            Wait.Kind.Seconds => Time.Now >= routine.Due,
            Wait.Kind.RealSeconds => Time.RealNow >= routine.Due,
            _ => false,
        };
    }
}

public static class RoutineExtensions
{
    /// <summary>
    /// Starts a sequence that waits across frames; its first step runs inside this call. On a hidden object nothing
    /// starts. The name lets <see cref="Stop"/> find it again.
    /// </summary>
    public static Routine Run(this Component owner, IEnumerator<Wait> steps, string name = "") =>
        Routines.Of(owner.World).Run(owner, name, steps);

    public static void Stop(this Component owner, string name) => Routines.Of(owner.World).StopAll(owner, name);
    public static void StopAll(this Component owner) => Routines.Of(owner.World).StopAll(owner);

    /// <summary>Calls <paramref name="action"/> once after some seconds of game time, even if the object is hidden by then.</summary>
    public static void After(this Component owner, float seconds, string name, Action action) =>
        Routines.Of(owner.World).After(owner, seconds, name, action);

    public static void CancelAfter(this Component owner, string? name = null) => Routines.Of(owner.World).Cancel(owner, name);
    public static bool IsAwaiting(this Component owner, string name) => Routines.Of(owner.World).IsAwaited(owner, name);
}
