/*
 * Has Jobs.Run start processes that each play a share with --tally, then adds their tallies and
 * prints the figures.
 */
using System.Text.Json;

namespace Ballclub.Tools;

/// <summary>Plays many games and prints their statistics.</summary>
static class ManyGames
{
    public static int Play(int seed, int games, int jobs, string[] options)
    {
        var (played, isSound) = Jobs.Run(seed, games, jobs, (first, share, file) => ["match", "--seed", $"{first}", "--games", $"{share}", "--tally", file, .. options]);
        var all = new GameTally();
        foreach (var text in played) all.Add(JsonSerializer.Deserialize<GameTally>(text)!);
        all.Write(Console.Out);
        // The figures are printed even if a process failed.
        return isSound ? 0 : 1;
    }
}
