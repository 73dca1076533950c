namespace Ballclub;

/// <summary>Changes that may concern several open screens.</summary>
public enum RefreshType { RefreshUserName, RosterPlayerChange, RefreshRating }

/// <summary>
/// Callbacks of screens, each with the screen's key and the change that it waits for. They are called in the order in
/// which they were registered.
/// </summary>
public sealed partial class UIRefresh
{
    public interface ACT
    {
        int type { get; }
        /// <summary>False once a one-time callback has run.</summary>
        bool isValid { get; }
        void Action();
    }

    public sealed class UIAction(int type, Action? action, bool isOnlyOne) : ACT
    {
        Action? action = action;
        public int type { get; } = type;
        public bool isValid => action != null;

        public void Action()
        {
            var call = action;
            if (isOnlyOne) action = null;
            call?.Invoke();
        }
    }

    public sealed class UIAction<T>(int type, Action<T>? action, T arg, bool isOnlyOne) : ACT
    {
        Action<T>? action = action;
        T arg = arg;
        public int type { get; } = type;
        public bool isValid => action != null;

        public void SetArg(T value) => arg = value;

        public void Action()
        {
            var call = action;
            if (isOnlyOne) action = null;
            call?.Invoke(arg);
        }
    }

    readonly record struct VAL(int key, ACT act);

    readonly List<VAL> list = new(64);

    public int Count => list.Count;

    public bool Register(int key, ACT? act)
    {
        if (act == null) return false;
        list.Add(new VAL(key, act));
        return true;
    }

    public void Remove(int key) => list.RemoveAll(v => v.key == key);

    /// <summary>Removes callbacks that will never run again.</summary>
    public void Remove() => list.RemoveAll(static v => !v.act.isValid);

    public void Clear() => list.Clear();

    // Callbacks may register or remove others. Those registered during this call don't run yet, and those removed
    // meanwhile must not run any more.
    public void Action(RefreshType type)
    {
        foreach (var val in list.ToArray())
            if (val.act.type == (int)type && val.act.isValid && list.Contains(val)) val.act.Action();
    }

    /// <summary>Runs only the callbacks that take a value of this type.</summary>
    public void Action<T>(RefreshType type, T data)
    {
        foreach (var val in list.ToArray())
            if (val.act is UIAction<T> { isValid: true } act && act.type == (int)type && list.Contains(val))
            {
                act.SetArg(data);
                act.Action();
            }
    }
}

/// <summary>
/// The refresh callbacks of the application. They exist from the first screen on; before that there is nothing to
/// refresh.
/// </summary>
public static partial class RefreshUI
{
    static UIRefresh? main;

    public static void Initialize() => main ??= new UIRefresh();

    public static void Destroy()
    {
        main?.Clear();
        main = null;
    }

    public static void Register(string key, RefreshType type, Action? action, bool isOnlyOne = false) =>
        main?.Register(key.GetHashCode(), new UIRefresh.UIAction((int)type, action, isOnlyOne));

    public static void Register<T>(string key, RefreshType type, Action<T>? action, T arg, bool isOnlyOne = false) =>
        main?.Register(key.GetHashCode(), new UIRefresh.UIAction<T>((int)type, action, arg, isOnlyOne));

    public static void Remove(string key) => main?.Remove(key.GetHashCode());
    public static void Remove() => main?.Remove();
    public static void Clear() => main?.Clear();
    public static void Action(RefreshType type) => main?.Action(type);
}
