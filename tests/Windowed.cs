using System.Diagnostics;

namespace Ballclub.Tests;

/// <summary>Starts programs with a window for tests. If there is no screen, they get a virtual one.</summary>
static class Windowed
{
    /// <summary>
    /// Runs an explicit test of this assembly that needs a window. It gets a process of its own, since window libraries keep
    /// state that would affect other tests.
    /// </summary>
    public static void RunTest(Type type, string name)
    {
        var (code, said) = Run(type.Assembly.GetName().Name!, "-noColor", "-noLogo", "-explicit", "only", "-method", $"{type.FullName}.{name}");
        Assert.True(code == 0, said);
    }

    /// <summary>Runs one of our programs to its end. The test is skipped if there is no screen and no way to make a virtual one.</summary>
    public static (int Code, string Said) Run(string program, params string[] arguments)
    {
        List<string> words = ["dotnet", Path.Combine(AppContext.BaseDirectory, program + ".dll"), .. arguments];
        if (!arguments.Contains("--headless") && OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
        {
            Assert.SkipUnless(File.Exists("/usr/bin/xvfb-run"), "there is no screen, and no xvfb-run to make one");
            words.InsertRange(0, ["xvfb-run", "-a", "-s", "-screen 0 1280x720x24"]);
        }
        using var process = Process.Start(new ProcessStartInfo(words[0], words.Skip(1)) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        var errors = process.StandardError.ReadToEndAsync();
        string said = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return (process.ExitCode, process.ExitCode == 0 ? said : said + errors.Result);
    }
}
