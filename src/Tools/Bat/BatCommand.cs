/*
 * Sets up a match without a window, lets a BattingCage play the wanted number of plate
 * appearances, and feeds each pitch to a BatTally, whose lines it prints. Arguments are read
 * before the slow loading, so mistakes in them show at once.
 */
using System.Diagnostics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;

namespace Ballclub.Tools;

/// <summary>Plays plate appearances without fielders, and prints figures of pitching and batting beside the expected ones.</summary>
sealed class BatCommand : ICommand
{
    const int Away = 3103, Home = 3203, Park = 220001;

    public string Use => "bat COUNT [--seed 1] [--clubs AWAY HOME] [--set TABLE:ROW=VALUE]...";
    public string About => "plays thousands of plate appearances a second. --set tries other table values";

    public int Run(Arguments arguments)
    {
        int seed = arguments.Number("seed", 1);
        var tries = TableTries.Read(arguments);
        var away = arguments.Option("clubs");
        // The count has to be read before the home club, as both are plain words: in "bat 5000
        // --clubs 3103 3203" the option takes 3103, and the words left are 5000 and 3203.
        if (!int.TryParse(arguments.Word(), out int count) || count < 1) throw new UseException("say how many plate appearances to play");
        var home = away == null ? null : arguments.Word() ?? throw new UseException("--clubs needs two clubs");
        arguments.End();

        // The log isn't printed, as each pitch writes several lines about decisions.
        using var quiet = Log.Listen(static (_, _) => { });
        var host = new HeadlessHost();
        GameContent.Into(host);
        AppTables.Initialize();
        // The tried values go into the loaded tables, before the match is made from them.
        TableTries.Apply(tries);
        var cage = new BattingCage(new WatchedMatch(host, (ulong)seed, away == null ? Away : LocalMatch.Team(away), home == null ? Home : LocalMatch.Team(home), Park).Match);

        var watch = Stopwatch.StartNew();
        var tally = new BatTally();
        foreach (var pitch in cage.Play(count)) tally.Add(pitch);
        foreach (var line in tally.Lines()) Console.WriteLine(line);
        Console.WriteLine($"{count} plate appearances, {count / watch.Elapsed.TotalSeconds:f0} a second");
        return 0;
    }
}
