using System.Reflection;

namespace Ballclub;

/// <summary>
/// The one instance of a manager or table, made on first use. It lives as long as its host; classes that need
/// fresh data before that offer Initialize and Destroy.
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

    /// <summary>It only holds what the game's files say: the same for every host, and slow to read again.</summary>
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

    /// <summary>The next use of each makes a new one.</summary>
    public static void Forget()
    {
        lock (all)
        {
            foreach (var forget in all) forget();
            all.Clear();
        }
    }
}
