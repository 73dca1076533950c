using System.Reflection;

namespace Ballclub;

/// <summary>
/// The one instance of a manager or table, made on first use. It lives until the process ends; classes that need
/// fresh data offer Initialize and Destroy.
/// </summary>
public abstract class Singleton<T> where T : Singleton<T>
{
    static T? _instance;

    public static T Inst => _instance ??= Create();

    static T Create()
    {
        if (typeof(T).GetConstructors().Length > 0)
            throw new InvalidOperationException($"{typeof(T).Name} constructor exception.");
        return (T)Activator.CreateInstance(typeof(T), BindingFlags.Instance | BindingFlags.NonPublic, null, null, null)!;
    }
}
