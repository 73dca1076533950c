using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Input;
using Raylib_cs;

namespace Ballclub.Desktop;

/// <summary>Passes the mouse, the keys and the typed text of the window to the game.</summary>
sealed partial class WindowInput : IDisposable
{
    static readonly (KeyboardKey Window, Key Game)[] byPlace = Map();
    /// <summary>These keys move the cursor to another place in a text, or end the input.</summary>
    static readonly KeyboardKey[] leaving =
    [
        KeyboardKey.Enter, KeyboardKey.KpEnter, KeyboardKey.Escape, KeyboardKey.Delete, KeyboardKey.Left, KeyboardKey.Right, KeyboardKey.Home, KeyboardKey.End,
    ];
    (KeyboardKey Window, Key Game)[] byPrint = byPlace, keys = byPlace;
    bool wasFocused;
    readonly MouseFingers mouse = new();
    readonly QuickClicks clicks = new();
    readonly PressClock clock = new();
    readonly HashSet<KeyboardKey> tapped = [];
    /// <summary>
    /// Keys that were pressed again before the game noticed their release. The game sees them as released in this frame, and as
    /// pressed again in the next one.
    /// </summary>
    readonly HashSet<KeyboardKey> again = [];
    /// <summary>Keys that this window has pressed. Others, such as those of a tour, are released by the code that pressed them.</summary>
    readonly HashSet<Key> held = [];
    readonly StringBuilder typed = new();
    readonly Composing composing = new();
    /// <summary>Buttons that were pressed since the game last read the mouse. They may have been released again.</summary>
    bool left, right;
    bool isTaken;

    public WindowInput()
    {
        // The library returns null if the clipboard is empty or contains a picture.
        Clipboard.Read = static () => Raylib.GetClipboardText_() ?? "";
        Clipboard.Write = Raylib.SetClipboardText;
    }

    /// <summary>
    /// Allows typing Hangul on systems that aren't set to Unicode, such as most containers. This must be called before the window
    /// opens, as the setting is only read then.
    /// </summary>
    public static void AllowHangul()
    {
        if (!OperatingSystem.IsLinux()) return;
        const int letters = 0;
        if (Marshal.PtrToStringUTF8(SetLocale(letters, "")) is not { } locale || !locale.Replace("-", "").Contains("utf8", StringComparison.OrdinalIgnoreCase))
            SetLocale(letters, "C.UTF-8");
    }

    /// <param name="isWriting">True if letters are typed into a text.</param>
    public void Read(in Picture picture, bool isWriting)
    {
        ReadPrint();
        ReadText(isWriting);
        ReadClicks();
        if (composing.Waits()) return;
        ReadMouse(picture);
        ReadKeys();
        (left, right) = (false, false);
        tapped.Clear();
    }

    void ReadClicks()
    {
        var quick = clicks.Read();
        clock.Begin((double)Stopwatch.GetTimestamp() / Stopwatch.Frequency);
        Touches.SincePress = clicks.Pressed is { } pressed ? clock.Since(pressed) : 0;
        Touches.SinceRelease = clicks.Released is { } released ? clock.Since(released) : 0;
        bool mine = Raylib.IsWindowFocused() && Raylib.IsCursorOnScreen();
        left |= quick.Left && mine;
        right |= quick.Right && mine;
        if (!left && !Raylib.IsMouseButtonPressed(MouseButton.Left) || !composing.End()) return;
        // The button may have been released again by the time the click is handled.
        left = true;
        clicks.EndSyllable();
    }

    void ReadMouse(in Picture picture)
    {
        float dense = (float)Raylib.GetRenderWidth() / Math.Max(Raylib.GetScreenWidth(), 1);
        var place = Raylib.GetMousePosition() * dense;
        mouse.Read(new MouseState(
            new Vector2(place.X - picture.X, Raylib.GetRenderHeight() - place.Y - picture.Y),
            Raylib.IsMouseButtonDown(MouseButton.Left) || left, Raylib.IsMouseButtonDown(MouseButton.Right) || right,
            Raylib.IsKeyDown(KeyboardKey.LeftShift), Raylib.GetMouseWheelMoveV()), Time.RealDelta);
        // The position of a mouse outside the window is unknown. Without this, the last thing below it would stay highlighted.
        if (!Raylib.IsCursorOnScreen()) Touches.Pointer = new Vector2(-10000);
    }

    /// <summary>
    /// Reads the keyboard layout again whenever the player returns to the window, as he may have changed it in the system's settings.
    /// </summary>
    void ReadPrint()
    {
        bool isFocused = Raylib.IsWindowFocused(), comes = isFocused && !wasFocused;
        wasFocused = isFocused;
        if (comes) Take(KeyPrint.Read());
    }

    // This is a method of its own because its lambdas need memory as soon as the method begins, even if the layout isn't read.
    void Take(Dictionary<char, char> print)
    {
        Keys.PrintOf = key => print[(char)key];
        byPrint = [.. byPlace.Where(static key => key.Game is < Key.A or > Key.Z), .. KeyPrint.Letters(print).Select(static key => ((KeyboardKey)key.Place, key.Letter))];
    }

    /// <summary>Reads the typed text. Hangul arrives as complete syllables, which the system's input method has composed.</summary>
    void ReadText(bool isWriting)
    {
        keys = Raylib.IsKeyDown(KeyboardKey.LeftControl) || Raylib.IsKeyDown(KeyboardKey.RightControl) ? byPrint : byPlace;
        bool isLetter = isWriting && wasFocused && keys == byPlace && !Raylib.IsKeyDown(KeyboardKey.LeftAlt) && !Raylib.IsKeyDown(KeyboardKey.LeftSuper);
        if (!isWriting || !wasFocused) composing.Forget();
        bool leaves = false;
        // A key may have been pressed and released since the last frame. Only this list contains it.
        for (int key; (key = Raylib.GetKeyPressed()) != 0;)
        {
            tapped.Add((KeyboardKey)key);
            if (isLetter && key is >= 'A' and <= 'Z') composing.Strike();
            leaves |= leaving.Contains((KeyboardKey)key);
        }
        for (int code; (code = Raylib.GetCharPressed()) != 0;)
            if (Rune.IsValid(code))
            {
                typed.Append(new Rune(code).ToString());
                composing.Write(new Rune(code));
            }
        if (leaves) composing.End();
        if (typed.Length == 0) return;
        Keys.Typed = typed.ToString();
        typed.Clear();
    }

    void ReadKeys()
    {
        foreach (var (window, game) in keys)
        {
            if (window == KeyboardKey.Backspace && IsTaken()) continue;
            if (tapped.Contains(window) && held.Contains(game))
            {
                Keys.Release(game);
                held.Remove(game);
                again.Add(window);
            }
            else if (again.Remove(window) || IsDown(window))
            {
                Keys.Press(game);
                held.Add(game);
            }
            else if (held.Contains(game) && !AnyDown(game))
            {
                Keys.Release(game);
                held.Remove(game);
            }
            if (Raylib.IsKeyPressedRepeat(window)) Keys.Repeat(game);
        }
    }

    /// <summary>
    /// Returns true if the input method uses the Backspace for its syllable. If the key is held, it then deletes letters of the text.
    /// </summary>
    bool IsTaken()
    {
        const KeyboardKey back = KeyboardKey.Backspace;
        if (tapped.Contains(back)) isTaken = composing.TakeBack();
        else if (!Raylib.IsKeyDown(back)) isTaken = false;
        else if (isTaken && Raylib.IsKeyPressedRepeat(back) && !composing.TakeBack()) Keys.Repeat(Key.Backspace);
        return isTaken;
    }

    bool IsDown(KeyboardKey key) => Raylib.IsKeyDown(key) || tapped.Contains(key);

    // Several keys can be the same for the game, such as both Shift keys or both Enter keys.
    bool AnyDown(Key game)
    {
        foreach (var (window, other) in keys)
            if (other == game && IsDown(window)) return true;
        return false;
    }

    public void Dispose() => clicks.Dispose();

    [LibraryImport("libc", EntryPoint = "setlocale", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint SetLocale(int category, string locale);

    static (KeyboardKey, Key)[] Map()
    {
        List<(KeyboardKey, Key)> map =
        [
            (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter),
            (KeyboardKey.Tab, Key.Tab), (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Space, Key.Space),
            (KeyboardKey.Grave, Key.BackQuote), (KeyboardKey.Delete, Key.Delete),
            (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down),
            (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End), (KeyboardKey.PageUp, Key.PageUp), (KeyboardKey.PageDown, Key.PageDown),
            (KeyboardKey.LeftShift, Key.Shift), (KeyboardKey.RightShift, Key.Shift),
            (KeyboardKey.LeftControl, Key.Control), (KeyboardKey.RightControl, Key.Control),
            (KeyboardKey.LeftAlt, Key.Alt), (KeyboardKey.RightAlt, Key.Alt),
            (KeyboardKey.F1, Key.F1), (KeyboardKey.F2, Key.F2), (KeyboardKey.F3, Key.F3), (KeyboardKey.F4, Key.F4),
            (KeyboardKey.F5, Key.F5), (KeyboardKey.F6, Key.F6), (KeyboardKey.F11, Key.F11), (KeyboardKey.F12, Key.F12),
        ];
        for (var c = '0'; c <= '9'; c++) map.AddRange([((KeyboardKey)c, (Key)c), (KeyboardKey.Kp0 + (c - '0'), (Key)c)]);
        for (var c = 'A'; c <= 'Z'; c++) map.Add(((KeyboardKey)c, (Key)c));
        // On macOS, the Command key is used for copying and pasting.
        if (OperatingSystem.IsMacOS()) map.AddRange([(KeyboardKey.LeftSuper, Key.Control), (KeyboardKey.RightSuper, Key.Control)]);
        return [.. map];
    }
}
