using System.Diagnostics;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>
/// Plays many matches on all cores. A process can only play one match at a time, so each process plays its share and writes its
/// results to a file.
/// </summary>
static class Jobs
{
    /// <param name="share">Returns the arguments for a process, from its first seed, its number of matches and the file for its
    /// results.</param>
    /// <returns>What the processes have written, including those with a fault, and whether all went well.</returns>
    public static (List<string> Texts, bool IsSound) Run(int seed, int games, int jobs, Func<int, int, string, string[]> share)
    {
        jobs = Math.Min(jobs, games);
        var folder = Directory.CreateTempSubdirectory("ballclub-games-");
        var workers = new List<(Process Process, string File)>();
        for (int job = 0, next = seed; job < jobs; job++)
        {
            int count = (games + job) / jobs;
            string file = Path.Combine(folder.FullName, $"{job}.json");
            workers.Add((Process.Start(OwnProgram.Start(typeof(Jobs).Assembly.Location, share(next, count, file)))!, file));
            next += count;
        }
        var texts = new List<string>();
        bool isSound = true;
        foreach (var (process, file) in workers)
        {
            process.WaitForExit();
            isSound &= process.ExitCode == 0;
            if (File.Exists(file)) texts.Add(File.ReadAllText(file));
            process.Dispose();
        }
        folder.Delete(recursive: true);
        return (texts, isSound);
    }

    /// <summary>
    /// Returns the command that plays one match of this process again, with all its options. A fault is printed after it as a
    /// comment, so that the whole line can be copied and run.
    /// </summary>
    public static string Again(int seed)
    {
        var own = new Arguments(Environment.GetCommandLineArgs()[1..]);
        foreach (var option in (string[])["seed", "games", "tally"]) own.Option(option);
        return $"./tool {string.Join(' ', own.Rest().Select(static word => word.Contains(' ') ? $"\"{word}\"" : word))} --seed {seed} --games 1";
    }
}
