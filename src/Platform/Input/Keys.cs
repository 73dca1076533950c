namespace Ballclub.Platform.Input;

/// <summary>
/// Keys that the game asks for; letters and digits are their own character. Each is meant by its place on an American keyboard, since
/// some lie as the bases do. Only with Ctrl a letter is the key that has it printed on it.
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

    /// <summary>Characters typed since the last frame, composed ones as their result.</summary>
    public static string Typed { get; set; } = "";

    /// <summary>What the player reads on the key of a letter: his keyboard may have other signs in its places.</summary>
    public static Func<Key, char> PrintOf { get; set; } = static key => (char)key;

    public static bool IsDown(Key key) => down.Contains(key);

    /// <summary>Went down since the last frame.</summary>
    public static bool Began(Key key) => began.Contains(key);

    /// <summary>Began, or repeats because it is held: for moving and deleting in a text.</summary>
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

    /// <summary>The frame is over: what began in it is old.</summary>
    public static void Forget()
    {
        began.Clear();
        repeated.Clear();
        Typed = "";
    }
}
