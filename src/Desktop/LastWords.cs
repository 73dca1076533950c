using System.Runtime.InteropServices;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;

namespace Ballclub.Desktop;

/// <summary>Tells the player why the game ends, if it has no window in which it could say so.</summary>
static class LastWords
{
    const uint ErrorIcon = 0x10;

    public static void Say(string sentence)
    {
        Log.Error(sentence);
        Show(sentence);
    }

    /// <summary>The last thing that happens after an exception on any thread. The runtime itself writes it to the console.</summary>
    public static void OfCrash(object exception)
    {
        ConsoleLog.Add(LogLevel.Error, $"the game crashes: {exception}", isLast: true);
        string advice = exception is FileNotFoundException or DirectoryNotFoundException
            ? $"The game has to end because a part of it is missing. Please copy its whole folder again. ({((Exception)exception).Message})"
            : "Something went wrong, and the game has to end. Please start it again.";
        Show($"{advice}{(ConsoleLog.IsKept ? $" The cause is in {ConsoleLog.Path}" : "")}");
    }

    /// <summary>On Windows, a published game has no console, so the system shows the sentence.</summary>
    static void Show(string sentence)
    {
        if (OperatingSystem.IsWindows() && GetConsoleWindow() == 0) _ = MessageBox(0, sentence, Device.ProductName, ErrorIcon);
    }

    [DllImport("kernel32")]
    static extern nint GetConsoleWindow();

    [DllImport("user32", EntryPoint = "MessageBoxW", CharSet = CharSet.Unicode)]
    static extern int MessageBox(nint owner, string text, string title, uint kind);
}
