namespace Ballclub.Tests;

/// <summary>Starts the real program, as a player does.</summary>
public class HostTests
{
    const int Seconds = 5;

    [Fact(DisableParallelization = true)]
    public void Window_and_headless_play_the_same_game()
    {
        string first = States("--headless");
        Assert.Equal(Seconds, first.Split('\n').Length);
        Assert.Equal(first, States("--headless"));
        Assert.Equal(first, States("--headless"));
        Assert.NotEqual(first, States("--headless", seed: 8));
        Assert.Equal(first, States("--size 640x480"));
    }

    /// <summary>The fingerprints of the demo's whole state. The demo logs one each second.</summary>
    static string States(string options, int seed = 7)
    {
        var (code, said) = Windowed.Run("Ballclub.Desktop", ["--fresh", "--demo", $"{Seconds * 60}", "--seed", $"{seed}", .. options.Split(' ')]);
        Assert.True(code == 0, said);
        return string.Join('\n', said.Split('\n').Where(static l => l.Contains(" s  ")));
    }
}
