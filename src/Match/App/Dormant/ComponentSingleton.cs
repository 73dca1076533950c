namespace Ballclub.Vell.ZEV3;

/// <summary>
/// A component that exists only once. <see cref="Instance"/> finds it in the loaded scenes or creates it. It is destroyed
/// with its scene; the next use then creates a new one.
/// </summary>
public abstract class ComponentSingleton<T> : Component where T : ComponentSingleton<T>, new()
{
    static readonly Lock _syncObj = new();
    static Kept<T> _instance;

    public static T Instance
    {
        get
        {
            lock (_syncObj)
            {
                if (_instance.Value is { } known) return known;
                var found = GameWorld.Current.FindAll<T>();
                if (found.Count > 0) _instance = found[0];
                if (found.Count > 1) throw new InvalidOperationException($"There is more than one {typeof(T).Name} in the scene.");
                if (_instance.Value is { } only) return only;
                var name = typeof(T).FullName!;
                var made = (GameWorld.Current.Find(name) ?? new SceneObject(name)).Add<T>();
                _instance = made;
                return made;
            }
        }
    }
}
