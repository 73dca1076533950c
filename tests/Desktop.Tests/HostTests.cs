using System.Diagnostics;

namespace Ballclub.Tests;

/// <summary>Starts the real program, as a player does.</summary>
public class HostTests
{
    const int Seconds = 5;

    [Fact]
    public void Window_and_headless_play_the_same_game()
    {
        string first = States("--headless");
        Assert.Equal(Seconds, first.Split('\n').Length);
        Assert.Equal(first, States("--headless"));
        Assert.Equal(first, States("--headless"));
        Assert.NotEqual(first, States("--headless", seed: 8));
        Assert.Equal(first, States("--size 640x480"));
    }

    /// <summary>The numbers that the demo logs for its whole state, one a second.</summary>
    static string States(string options, int seed = 7)
    {
        string program = $"dotnet \"{Path.Combine(AppContext.BaseDirectory, "Ballclub.Desktop.dll")}\" --demo {Seconds * 60} --seed {seed} {options}";
        bool needsScreen = OperatingSystem.IsLinux() && !options.Contains("--headless") && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"));
        if (needsScreen)
        {
            Assert.SkipUnless(File.Exists("/usr/bin/xvfb-run"), "there is no screen, and no xvfb-run to make one");
            program = "xvfb-run -a " + program;
        }
        int gap = program.IndexOf(' ');
        using var process = Process.Start(new ProcessStartInfo(program[..gap], program[(gap + 1)..]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        var errors = process.StandardError.ReadToEndAsync();
        string output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        Assert.True(process.ExitCode == 0, $"{program}\n{output}\n{errors.Result}");
        return string.Join('\n', output.Split('\n').Where(static l => l.Contains(" s  ")));
    }
}
