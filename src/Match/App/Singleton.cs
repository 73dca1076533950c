using System.Reflection;

namespace Ballclub;

/// <summary>
/// A manager or table of which there is only one. It is created on first use and lives as long as its host. A class that
/// needs new data before then has Initialize and Destroy.
/// </summary>
public abstract class Singleton<T> where T : Singleton<T>
{
    static T? _instance;

    public static T Inst => _instance ??= Create();

    static T Create()
    {
        if (typeof(T).GetConstructors().Length > 0)
            throw new InvalidOperationException($"{typeof(T).Name} constructor exception.");
        var made = (T)Activator.CreateInstance(typeof(T), BindingFlags.Instance | BindingFlags.NonPublic, null, null, null)!;
        if (!made.IsContent) Singletons.Made(static () => _instance = null);
        return made;
    }

    /// <summary>
    /// True if the object only has data from the game's files. These are slow to read and the same for every host, so the
    /// object is kept.
    /// </summary>
    protected virtual bool IsContent => this is ITable;
}

/// <summary>All singletons of this host.</summary>
public static class Singletons
{
    static readonly List<Action> all = [];

    internal static void Made(Action forget)
    {
        lock (all) all.Add(forget);
    }

    /// <summary>Drops all singletons. The next use of each creates a new one.</summary>
    public static void Forget()
    {
        lock (all)
        {
            foreach (var forget in all) forget();
            all.Clear();
        }
    }
}
