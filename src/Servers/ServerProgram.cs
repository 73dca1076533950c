using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Reflection;
using System.Runtime.InteropServices;
using System.Text;
using Ballclub.Platform.Base;
using Ballclub.Publishing;
using Ballclub.Servers.Store;

namespace Ballclub.Servers;

/// <summary>Runs the servers in their own process.</summary>
public static class ServerProgram
{
    public const string Help = """
        Ballclub.Servers --data DIR [options]
          --data DIR         keep accounts and purchases in this folder
          --address IP       listen on this address; without it, only this machine can connect
          --web-port N       port of the patch host and the publisher; without it, any free port
          --game-port N      port of the game server, likewise
          --match-port N     port of the match server, likewise
          --bundles DIR      packed content for clients to download
          --developers       all accounts may use developers' commands, not only those with the right to
          --attached         end when the input ends, and only then: together with the program that started this one
        """;

    /// <summary>Begins the line that tells the program which started the servers where the web server is.</summary>
    internal const string Ready = "ready ";

    /// <summary>Begins the line that tells it what is wrong with the disk.</summary>
    internal const string Fault = "fault ";

    /// <summary>Begins a line from that program, which moves the servers' clock forward by a number of ticks.</summary>
    internal const string Pass = "pass ";

    /// <summary>The longest time between two steps, in microseconds. Any message ends the wait.</summary>
    const int Pause = 16_000;

    /// <summary>
    /// No step takes longer than this, in seconds. If the machine was asleep, more time has passed; but then the clients were
    /// silent because of that, and mustn't be disconnected.
    /// </summary>
    const double LongestStep = 5;

    public static int Run(ReadOnlySpan<string> args, params Assembly[] requests)
    {
        ServerSettings settings;
        bool attached;
        try { (settings, attached) = Read(args); }
        catch (FormatException e)
        {
            Console.Error.WriteLine($"{e.Message}\n{Help}");
            return 2;
        }
        // On Windows, the lines for the game's log would otherwise lose all letters that the language of the system doesn't have.
        if (attached) Console.OutputEncoding = Encoding.UTF8;

        LeagueServers started;
        try { started = new LeagueServers(settings with { Requests = requests }); }
        // The web server reports a taken port as a fault of a file, which isn't true.
        catch (Exception e) when (e.GetBaseException() is SocketException)
        {
            Log.Error($"the servers can't use one of their ports: {e.Message}");
            return 2;
        }
        catch (Exception e) when (DiskFaults.Of(e) is var fault and not DiskFault.None)
        {
            Log.Error($"the servers can't use {settings.Data}: {e.Message}");
            Log.Info($"{Fault}{fault}");
            return 3;
        }
        using var servers = started;
        bool ending = false;
        long passed = 0;
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
        if (attached)
            new Thread(() =>
            {
                while (Console.In.ReadLine() is { } line)
                    if (line.StartsWith(Pass) && long.TryParse(line.AsSpan(Pass.Length), out long ticks)) Interlocked.Add(ref passed, ticks);
                Volatile.Write(ref ending, true);
            }) { IsBackground = true }.Start();

        Log.Info($"{Ready}{servers.WebAddress} {servers.Game.Address.Port} {servers.Match.Address.Port}");
        var clock = Stopwatch.StartNew();
        double seconds = 0;
        var date = DateTime.UtcNow;
        var news = new List<Socket>();
        var told = DiskFault.None;
        while (!Volatile.Read(ref ending) && !servers.IsOutdated)
        {
            // On some systems, the clock continues while the machine is asleep.
            seconds += Math.Min(clock.Elapsed.TotalSeconds, LongestStep);
            clock.Restart();
            var last = date;
            date = DateTime.UtcNow;
            // The machine may have been asleep and moved to another time zone.
            if ((date - last).TotalSeconds > 60) TimeZoneInfo.ClearCachedData();
            servers.Step(new Moment(seconds, date.AddTicks(Interlocked.Read(ref passed)), TimeZoneInfo.Local));
            if (servers.Fault != told) Log.Info($"{Fault}{told = servers.Fault}");
            news.Clear();
            servers.Game.AddWaiting(news);
            servers.Match.AddWaiting(news);
            Socket.Select(news, null, null, Pause);
        }
        return 0;

        // Ctrl+C and closing the terminal end the game and its servers at the same time. If the servers ended first, the game
        // would start new ones. So they only end when the game has ended.
        void End(PosixSignalContext signal)
        {
            signal.Cancel = true;
            if (!attached) Volatile.Write(ref ending, true);
        }
    }

    static (ServerSettings, bool) Read(ReadOnlySpan<string> args)
    {
        string? data = null;
        var settings = new ServerSettings("");
        bool attached = false;
        for (int i = 0; i < args.Length; i++)
        {
            string name = args[i];
            if (name == "--attached")
            {
                attached = true;
                continue;
            }
            if (name == "--developers")
            {
                settings = settings with { ForDevelopers = true };
                continue;
            }
            string value = i + 1 < args.Length ? args[++i] : throw new FormatException($"{name} needs a value");
            switch (name)
            {
                case "--data": data = value; break;
                case "--bundles": settings = settings with { Bundles = value }; break;
                case "--address": settings = settings with { Address = IPAddress.TryParse(value, out var ip) ? ip : throw new FormatException($"--address takes an address such as 0.0.0.0, not '{value}'") }; break;
                case "--web-port": settings = settings with { WebPort = Port() }; break;
                case "--game-port": settings = settings with { GamePort = Port() }; break;
                case "--match-port": settings = settings with { MatchPort = Port() }; break;
                default: throw new FormatException($"there is no option '{name}'");
            }

            int Port() => ushort.TryParse(value, out ushort port) ? port : throw new FormatException($"{name} takes a port, not '{value}'");
        }
        return (settings with { Data = data ?? throw new FormatException("--data is missing") }, attached);
    }
}
