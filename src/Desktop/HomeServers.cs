using System.Globalization;
using System.Text;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.Tours;
using Ballclub.Servers;

namespace Ballclub.Desktop;

/// <summary>
/// The league's servers on this machine. They start beside the game, which only waits for them when it first needs them.
/// With a window they are a process of their own, so neither can slow the other down. Without one they live in the game's
/// process and follow its clock and its seed: an hour of play in a second is an hour for them too.
/// </summary>
static class HomeServers
{
    /// <summary>The game's end isn't kept waiting any longer by servers that hang.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    public static void Start(GameHost host, StartOptions options)
    {
        string data = Path.Combine(DataFolder.Path, "league"), bundles = Path.Combine(data, "bundles");
        if (host is HeadlessHost)
        {
            var servers = Begin(host, ending => new LeagueServers(new ServerSettings(data) { Bundles = Pack(bundles, ending), ForDevelopers = options.Developer, Seed = options.Seed }), static s => s.WebAddress);
            var passed = TimeSpan.Zero;
            host.Loop.ReadInput += () =>
            {
                if (servers() is not { } league) return;
                league.Step(new Moment(Time.RealNow, Time.Utc + passed, TimeZoneInfo.Local));
                Config.DiskFault = league.Fault;
            };
            AddPass(time => passed += time);
        }
        else
        {
            var process = Begin(host, ending =>
            {
                var servers = new ServerProcess(data, Pack(bundles, ending), forDevelopers: options.Developer);
                // PERF: the first question of all takes both sides 0.4 s, the next ones 0.02. Asked now, while the logo is
                // shown, nobody waits for it.
                Http.Get($"{servers.WebAddress}publisher/config");
                return servers;
            }, static s => s.WebAddress);
            host.Loop.ReadInput += () =>
            {
                if (process() is { } league) Config.DiskFault = league.Fault;
            };
            AddPass(time => process()?.Pass(time));
        }
    }

    /// <summary>
    /// The step "pass 3 hours" of a tour: for the servers so much time goes by at once. What depends on a day's end begins
    /// with "pass to noon", or midnight might come in its middle.
    /// </summary>
    static void AddPass(Action<TimeSpan> pass) => Tour.Words["pass"] = (_, time) =>
    {
        if (time == "to noon")
        {
            pass(TimeSpan.FromHours((36 - Time.Date.TimeOfDay.TotalHours) % 24));
            return [null];
        }
        var words = time.Split(' ');
        double seconds = words.Length == 2 ? words[1].TrimEnd('s') switch { "second" => 1, "minute" => 60, "hour" => 3600, "day" => 86400, _ => 0 } : 0;
        if (seconds == 0 || !double.TryParse(words[0], CultureInfo.InvariantCulture, out double count) || count <= 0) throw new FormatException("pass N seconds|minutes|hours|days, or pass to noon");
        pass(TimeSpan.FromSeconds(count * seconds));
        return [null];
    };

    /// <summary>What the patch host offers: this program's content, packed again whenever some of it has changed.</summary>
    /// <param name="ending">The game ends, and nobody needs the rest.</param>
    internal static string? Pack(string bundles, CancellationToken ending = default)
    {
        var packed = Path.Combine(bundles, "packed.txt");
        try
        {
            var state = StateOf(ContentFolder.Path, ContentFolder.Baked);
            if (File.Exists(packed) && File.ReadAllText(packed) == state && IsSound(bundles)) return bundles;
            // Whoever ends the program meanwhile leaves bundles of two versions.
            if (File.Exists(packed)) File.Delete(packed);
            PatchList.Write(new BuiltIn(ContentFolder.Path, ContentFolder.Baked), bundles, ending);
            File.WriteAllText(packed, state);
            return bundles;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException)
        {
            Log.Error($"the content can't be packed, so there is nothing to patch: {e.Message}");
            // On a full disk the club needs the room more than half of the bundles do.
            try { Directory.Delete(bundles, true); }
            catch (Exception kept) when (kept is IOException or UnauthorizedAccessException) { Log.Warning($"{bundles} stays: {kept.Message}"); }
            return null;
        }
    }

    /// <summary>One bundle that the disk has spoilt would be refused by the game at each start, and nobody could play.</summary>
    static bool IsSound(string bundles)
    {
        if (!File.Exists(Path.Combine(bundles, PatchList.FileName))) return false;
        var faults = PatchList.Check(bundles, PatchList.FileName);
        foreach (var fault in faults) Log.Warning($"packed again: {fault}");
        return faults.Count == 0;
    }

    /// <summary>
    /// Changes with every file that comes, goes or is written. Which one is the latest wouldn't do: a new version of the
    /// program may have been made before the bundles of the old one were packed here.
    /// </summary>
    static string StateOf(params ReadOnlySpan<string> folders)
    {
        var all = new StringBuilder();
        foreach (var folder in folders)
            foreach (var file in new DirectoryInfo(folder).EnumerateFiles("*", SearchOption.AllDirectories).OrderBy(static file => file.FullName, StringComparer.Ordinal))
                all.Append(CultureInfo.InvariantCulture, $"{file.FullName[folder.Length..]} {file.Length} {file.LastWriteTimeUtc.Ticks}\n");
        return PatchList.Hash(Encoding.UTF8.GetBytes(all.ToString()));
    }

    /// <summary>Gives the servers once they run, null until then.</summary>
    static Func<T?> Begin<T>(GameHost host, Func<CancellationToken, T> start, Func<T, Uri> address) where T : class, IDisposable
    {
        var ending = new CancellationTokenSource();
        Task<T> Start() => Task.Run(() => start(ending.Token));
        Task<T>? servers = Start();
        T? Running() => servers is { IsCompletedSuccessfully: true } ? servers.Result : null;
        Config.FindServer = () =>
        {
            try
            {
                var found = address((servers ??= Start()).GetAwaiter().GetResult());
                Config.DiskFault = default;
                return found;
            }
            catch (Exception e)
            {
                Log.Error($"the servers don't start: {e.Message}");
                Config.DiskFault = DiskFaultException.Of(e);
                // What was in the way, a full disk for one, may be gone when the player tries again.
                servers = null;
                return null;
            }
        };
        host.Ending += () =>
        {
            // Those that are still starting are awaited, too: a folder that goes with the game would come back with what they write.
            ending.Cancel();
            try
            {
                if (servers?.Wait(patience) == true) servers.Result.Dispose();
            }
            catch (AggregateException) { }
        };
        return Running;
    }
}
