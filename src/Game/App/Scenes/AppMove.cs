/*
 * Keeps actions under numbers and runs them on request; an unknown number only logs an error.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

public interface IAction
{
    void Action();
}

/// <summary>Actions that open a place in the game, by number.</summary>
public static class AppMove
{
    static readonly Dictionary<int, IAction?> dicMove = [];

    public static void Initialize() { }
    /// <summary>
    /// A number already present makes this throw; a null action is accepted and later does nothing.
    /// </summary>
    public static void Add(int key, IAction? action) => dicMove.Add(key, action);
    public static void Clear() => dicMove.Clear();

    public static void Action(int key)
    {
        if (dicMove.TryGetValue(key, out var action)) action?.Action();
        else Log.Error($"[MOVE] action({key}) isn't exites!");
    }
}
