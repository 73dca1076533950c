/*
 * Holds a callback together with its two arguments until Action is called.
 */
namespace Ballclub;

public sealed partial class UIRefresh
{
    public sealed class UIAction<T1, T2>(int type, Action<T1, T2>? action, T1 arg1, T2 arg2, bool isOnlyOne) : ACT
    {
        Action<T1, T2>? action = action;
        public int type { get; } = type;
        public bool isValid => action != null;

        public void Action()
        {
            var call = action;
            // Cleared before the call, so a callback that triggers this again can't run twice.
            if (isOnlyOne) action = null;
            call?.Invoke(arg1, arg2);
        }
    }
}
