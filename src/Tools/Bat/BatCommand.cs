using System.Diagnostics;
using System.Globalization;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;

namespace Ballclub.Tools;

/// <summary>Plays plate appearances without fielders and tells how pitching and batting come out, beside what they should be.</summary>
sealed class BatCommand : ICommand
{
    const int Away = 3103, Home = 3203, Park = 220001;

    public string Use => "bat COUNT [--seed 1] [--clubs AWAY HOME] [--set TABLE:ROW=VALUE]...";
    public string About => "thousands of plate appearances a second, with other table values if you like";

    public int Run(Arguments arguments)
    {
        int seed = arguments.Number("seed", 1);
        var tries = new List<string>();
        while (arguments.Option("set") is { } set) tries.Add(set);
        var away = arguments.Option("clubs");
        if (!int.TryParse(arguments.Word(), out int count) || count < 1) throw new UseException("how many plate appearances?");
        var home = away == null ? null : arguments.Word() ?? throw new UseException("--clubs wants two clubs");
        arguments.End();

        // A pitch has a line in the log for everybody's decisions.
        using var quiet = Log.Listen(static (_, _) => { });
        var host = new HeadlessHost();
        GameContent.Into(host);
        AppTables.Initialize();
        foreach (var set in tries) Try(set);
        var cage = new BattingCage(new WatchedMatch(host, (ulong)seed, Club(away, Away), Club(home, Home), Park).Match);

        var watch = Stopwatch.StartNew();
        var tally = new BatTally();
        foreach (var pitch in cage.Play(count)) tally.Add(pitch);
        foreach (var line in tally.Lines()) Console.WriteLine(line);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{count} plate appearances, {count / watch.Elapsed.TotalSeconds:f0} a second"));
        return 0;
    }

    static int Club(string? word, int usual) => word == null ? usual
        : int.TryParse(word, out int club) && AiTeamTBL.GetDicData().ContainsKey(club) ? club
        : throw new UseException($"no club '{word}'");

    /// <summary>"DefaultBatter:72=437"; the row may have its name too.</summary>
    static void Try(string set)
    {
        var parts = set.Split(':', '=');
        if (parts.Length != 3) throw new UseException($"'{set}' isn't TABLE:ROW=VALUE");
        var table = TableManager.Inst.Tables.OfType<INumberTable>().FirstOrDefault(t => string.Equals(t.File, parts[0], StringComparison.OrdinalIgnoreCase))
            ?? throw new UseException($"no table of numbers '{parts[0]}'");
        int rows = Enum.GetValues(table.Names).Length - 1;
        if (!Enum.TryParse(table.Names, parts[1], ignoreCase: true, out var row) || Convert.ToInt32(row, CultureInfo.InvariantCulture) is var number && (uint)number >= (uint)rows)
            throw new UseException($"{table.File} has no row '{parts[1]}'");
        if (!float.TryParse(parts[2], CultureInfo.InvariantCulture, out float value)) throw new UseException($"'{parts[2]}' is no number");
        table.Try(Convert.ToInt32(row, CultureInfo.InvariantCulture), value);
    }
}
