namespace Ballclub.Platform.Input;

/// <summary>
/// The keys that the game uses; the value of a letter or digit is its character. Each name means the key in that place on an American
/// keyboard, since some keys are arranged like the bases. Only together with Ctrl, a letter means the key on which it is printed.
/// </summary>
public enum Key
{
    None,
    Escape = 27, Enter = 13, Tab = 9, Backspace = 8, Space = 32, BackQuote = '`',
    D0 = '0', D1, D2, D3, D4, D5, D6, D7, D8, D9,
    A = 'A', B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Delete = 256, Left, Right, Up, Down, Home, End, PageUp, PageDown, Shift, Control, Alt, F1, F2, F3, F4, F5, F6, F11 = 280, F12,
}

/// <summary>Keys held and pressed in this frame, and the text typed.</summary>
public static class Keys
{
    static readonly HashSet<Key> down = [], began = [], repeated = [];

    /// <summary>Characters typed since the last frame. Composed characters appear when they are complete.</summary>
    public static string Typed { get; set; } = "";

    /// <summary>The character that is printed on a key of the player's keyboard, which may have another layout.</summary>
    public static Func<Key, char> PrintOf { get; set; } = static key => (char)key;

    public static bool IsDown(Key key) => down.Contains(key);

    /// <summary>Went down since the last frame.</summary>
    public static bool Began(Key key) => began.Contains(key);

    /// <summary>True if the key was pressed, or repeats because it is held. For moving and deleting in a text.</summary>
    public static bool Strikes(Key key) => began.Contains(key) || repeated.Contains(key);

    public static void Repeat(Key key) => repeated.Add(key);

    public static void Press(Key key)
    {
        if (down.Add(key)) began.Add(key);
    }

    public static void Release(Key key) => down.Remove(key);

    public static void ReleaseAll()
    {
        down.Clear();
        Forget();
    }

    /// <summary>Called at the end of a frame: keys that were pressed in it are no longer new.</summary>
    public static void Forget()
    {
        began.Clear();
        repeated.Clear();
        Typed = "";
    }
}
