using System.Numerics;
using System.Text;
using Ballclub.Platform.Input;
using Raylib_cs;

namespace Ballclub.Desktop;

/// <summary>Brings the mouse, the keys and the typed text of the window to the game.</summary>
sealed class WindowInput
{
    static readonly (KeyboardKey Window, Key Game)[] keys = Map();
    readonly MouseFingers mouse = new();
    readonly StringBuilder typed = new();

    public void Read(in Picture picture)
    {
        float dense = (float)Raylib.GetRenderWidth() / Math.Max(Raylib.GetScreenWidth(), 1);
        var place = Raylib.GetMousePosition() * dense;
        mouse.Read(new MouseState(
            new Vector2(place.X - picture.X, Raylib.GetRenderHeight() - place.Y - picture.Y),
            Raylib.IsMouseButtonDown(MouseButton.Left), Raylib.IsMouseButtonDown(MouseButton.Right),
            Raylib.IsKeyDown(KeyboardKey.LeftShift), Raylib.GetMouseWheelMove()), Raylib.GetFrameTime());

        foreach (var (window, game) in keys)
        {
            if (Raylib.IsKeyDown(window)) Keys.Press(game);
            else if (Keys.IsDown(game) && !AnyDown(game)) Keys.Release(game);
            if (Raylib.IsKeyPressedRepeat(window)) Keys.Repeat(game);
        }
        ReadText();
    }

    // Hangul arrives here as whole syllables: the system's input method has composed them.
    void ReadText()
    {
        for (int code; (code = Raylib.GetCharPressed()) != 0;)
            if (Rune.IsValid(code)) typed.Append(new Rune(code).ToString());
        if (typed.Length == 0) return;
        Keys.Typed = typed.ToString();
        typed.Clear();
    }

    static bool AnyDown(Key game)
    {
        foreach (var (window, other) in keys)
            if (other == game && Raylib.IsKeyDown(window)) return true;
        return false;
    }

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
            (KeyboardKey.F5, Key.F5), (KeyboardKey.F11, Key.F11), (KeyboardKey.F12, Key.F12),
        ];
        for (var c = '0'; c <= '9'; c++) map.Add(((KeyboardKey)c, (Key)c));
        for (var c = 'A'; c <= 'Z'; c++) map.Add(((KeyboardKey)c, (Key)c));
        return [.. map];
    }
}
