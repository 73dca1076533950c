using System.Diagnostics;
using System.Text.Json;

namespace Ballclub.Tools;

/// <summary>Many games on all cores: a process plays one match at a time, so each takes its share of them.</summary>
static class ManyGames
{
    public static int Play(int seed, int games, int jobs, string[] options)
    {
        jobs = Math.Min(jobs, games);
        var folder = Directory.CreateTempSubdirectory("ballclub-games-");
        var workers = new List<(Process Process, string File)>();
        for (int job = 0, next = seed; job < jobs; job++)
        {
            int share = (games + job) / jobs;
            string file = Path.Combine(folder.FullName, $"{job}.json");
            workers.Add((Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [typeof(ManyGames).Assembly.Location, "match", "--seed", $"{next}", "--games", $"{share}", "--tally", file, .. options]))!, file));
            next += share;
        }
        var all = new GameTally();
        int failed = 0;
        foreach (var (process, file) in workers)
        {
            process.WaitForExit();
            if (process.ExitCode != 0) failed++;
            if (File.Exists(file)) all.Add(JsonSerializer.Deserialize<GameTally>(File.ReadAllText(file))!);
            process.Dispose();
        }
        folder.Delete(recursive: true);
        all.Write(Console.Out);
        return failed == 0 ? 0 : 1;
    }
}
