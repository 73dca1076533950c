using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// Events by which animator states tell the match that a moment has come, such as the release of a pitch or the
/// catcher's throw back to the pitcher.
/// </summary>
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
        // Handlers that are added meanwhile are first called for the next event.
        var handlers = events[(int)type];
        for (int i = 0, count = handlers.Count; i < count && i < handlers.Count; i++) handlers[i]();
    }
}
