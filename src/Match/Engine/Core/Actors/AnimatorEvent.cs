using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Where the states of animators tell the match of moments it waits for: the pitch leaves the hand, the catcher throws back.</summary>
public sealed class AnimatorEvent
{
    public enum Type { ThrowStart, Throw, ThrowEnd, CatcherCatchReady, CatcherReturn, CatcherReturn1B, CatcherReturn3B, StealBase, Hit, RunToFirstBase, AttachBall2Hand, Max }

    const string log = "[Ani.Event]";
    readonly List<Action>[] events = [.. Enumerable.Range(0, (int)Type.Max).Select(static _ => new List<Action>())];

    static bool IsValid(Type type) => type is >= 0 and < Type.Max;

    public void Register(Type type, Action handler)
    {
        if (IsValid(type)) events[(int)type].Add(handler);
        else Log.Error($"{log} ({type}) event register failed!");
    }

    public void Remove(Type type, Action handler)
    {
        if (IsValid(type)) events[(int)type].Remove(handler);
    }

    /// <summary>Forgets every handler.</summary>
    public void Remove()
    {
        foreach (var handlers in events) handlers.Clear();
    }

    public void OnEvent(Type type)
    {
        if (!IsValid(type) || events[(int)type].Count == 0)
        {
            Log.Error($"{log} ({type}) event action failed!");
            return;
        }
        // A handler may add or remove others; those count from the next event on.
        var handlers = events[(int)type];
        for (int i = 0, count = handlers.Count; i < count && i < handlers.Count; i++) handlers[i]();
    }
}
