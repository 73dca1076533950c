using System.Globalization;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>Plays one batted ball with fielders and runners and tells what happens when.</summary>
static class FieldPlay
{
    internal static WatchedMatch Open(string park, int seed)
    {
        var host = new HeadlessHost();
        GameContent.Into(host);
        AppTables.Initialize();
        var clubs = AiTeamTBL.GetDicData().Keys.Order().Take(2).ToArray();
        return new WatchedMatch(host, (ulong)seed, clubs[0], clubs[1], StadiumTBL.GetDicData().Values.First(row => row.resource == park).TID);
    }

    internal static IDisposable Errors() => Log.Listen(static (level, line) =>
    {
        if (level == LogLevel.Error && !line.StartsWith('#')) Console.WriteLine(line);
    });

    public static int Show(string park, float speed, float up, float side, string runners, int outs, int seed, string? map)
    {
        using var log = Log.Listen(static (level, line) =>
        {
            if (level == LogLevel.Error && !line.StartsWith("###", StringComparison.Ordinal)) Console.WriteLine(line);
        });
        var host = new HeadlessHost();
        GameContent.Into(host);
        AppTables.Initialize();
        var clubs = AiTeamTBL.GetDicData().Keys.Order().Take(2).ToArray();
        var match = new WatchedMatch(host, (ulong)seed, clubs[0], clubs[1], StadiumOf(park));
        var play = new BattedPlay(match);
        bool isPlayed = play.Hit(speed, up, side, runners, outs);
        foreach (var (time, what) in play.Moments) Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{time,6:f2}  {what}"));
        if (map != null) FieldDrawing.Save(GameWorld.Current.Find(park)!.Get<ParkOutline>()!, play, map);
        if (match.Failure is { } failure) Console.WriteLine(failure);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{play.Outs} out, {play.Runs} runs, {play.Length:f1} s"));
        return isPlayed ? 0 : 1;
    }

    static int StadiumOf(string park) => StadiumTBL.GetDicData().Values.First(row => row.resource == park).TID;
}
