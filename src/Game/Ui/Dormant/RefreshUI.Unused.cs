/*
 * Wraps a callback with its two arguments and registers it under the key's hash code, if main
 * exists.
 */
namespace Ballclub;

public static partial class RefreshUI
{
    public static void Register<T1, T2>(string key, RefreshType type, Action<T1, T2>? action, T1 arg1, T2 arg2, bool isOnlyOne = false) =>
        main?.Register(key.GetHashCode(), new UIRefresh.UIAction<T1, T2>((int)type, action, arg1, arg2, isOnlyOne));
}
