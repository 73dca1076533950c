using System.Runtime.InteropServices;
using Ballclub.Desktop;

namespace Ballclub.Tests;

public sealed class LocaleTests
{
    const int Letters = 0;

    [DllImport("libc", CharSet = CharSet.Ansi)] static extern nint setlocale(int category, string? locale);
    [DllImport("libc", CharSet = CharSet.Ansi)] static extern int setenv(string name, string value, int replaces);

    [Fact(Explicit = true)]
    public void Opens_a_window_on_a_system_that_is_set_to_ASCII()
    {
        _ = setenv("LC_ALL", "C", 1);
        GameWindow.OpenEmpty(new(640, 360));
        Assert.Equal("C.UTF-8", Marshal.PtrToStringUTF8(setlocale(Letters, null)));
    }

    /// <summary>While it opens, the window looks for the system's input method. It finds none if the system is set to ASCII.</summary>
    [Fact(DisableParallelization = true)]
    public void Hangul_can_be_typed_where_the_system_is_not_set_to_Unicode()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "other systems always have Unicode");
        Windowed.RunTest(typeof(LocaleTests), nameof(Opens_a_window_on_a_system_that_is_set_to_ASCII));
    }
}
