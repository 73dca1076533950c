using System.Diagnostics;
using Ballclub.Desktop;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

/// <summary>The program itself, from its start to the lobby, by the tours that anybody can watch in a window.</summary>
public class StartTests
{
    static void Walk(string tour, string data)
    {
        var file = Path.Combine(Path.GetDirectoryName(ContentFolder.Path)!, "tests", "tours", tour);
        var start = new ProcessStartInfo("dotnet", [typeof(Options).Assembly.Location, "--headless", "--lang", "int", "--data", data, "--tour", file])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        using var program = Process.Start(start)!;
        var errors = program.StandardError.ReadToEndAsync();
        string said = program.StandardOutput.ReadToEnd();
        program.WaitForExit();
        int failed = said.IndexOf("FAILED", StringComparison.Ordinal);
        Assert.True(program.ExitCode == 0, failed < 0 ? errors.Result : said[failed..]);
    }

    [Fact]
    public void A_new_player_reaches_the_lobby_and_comes_back_without_a_press()
    {
        string data = DataFolder.File("player");
        Walk("first-start.txt", data);
        Walk("second-start.txt", data);
    }
}
