using System.Text;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.Tours;
using Ballclub.Servers;

namespace Ballclub.Desktop;

/// <summary>
/// The servers on this machine. They start at the same time as the game, which only waits for them when it needs them. With a
/// window, they run in their own process, so that neither slows the other down. Without one, they run in the game's process and
/// use its clock and its seed: if an hour of play takes a second, an hour passes for them too.
/// </summary>
static class HomeServers
{
    /// <summary>When the game ends, it waits no longer than this for the servers.</summary>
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
                // PERF: the very first request takes 0.4 s, all later ones 0.02 s. This one is sent while the logo
                // is shown, so nobody has to wait.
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
    /// Adds the step "pass 3 hours" to tours, which moves the servers' clock forward. If a tour depends on the end of a day, it
    /// should begin with "pass to noon"; otherwise midnight could come in the middle of it.
    /// </summary>
    static void AddPass(Action<TimeSpan> pass) => Tour.Words["pass"] = (_, time) =>
    {
        if (time == "to noon")
        {
            pass(TimeSpan.FromHours((36 - Time.Date.TimeOfDay.TotalHours) % 24));
            return [null];
        }
        var words = time.Split(' ');
        double unit = words.Length == 2 ? words[1].TrimEnd('s') switch { "second" => 1, "minute" => 60, "hour" => 3600, "day" => 86400, _ => 0 } : 0, count = unit > 0 ? Values.Number(words[0]) : 0;
        if (count <= 0) throw new FormatException("pass N seconds|minutes|hours|days, or pass to noon");
        pass(TimeSpan.FromSeconds(count * unit));
        return [null];
    };

    /// <summary>Packs this program's content for clients to download. It is only packed again if something has changed.</summary>
    /// <param name="ending">Cancelled when the game ends, so that packing stops.</param>
    internal static string? Pack(string bundles, CancellationToken ending = default)
    {
        var packed = Path.Combine(bundles, "packed.txt");
        try
        {
            var state = StateOf(ContentFolder.Path, ContentFolder.Baked);
            if (File.Exists(packed) && File.ReadAllText(packed) == state && IsSound(bundles)) return bundles;
            // If the program ends while it is packing, the folder contains bundles of two versions. Without this
            // file, they will be packed again.
            if (File.Exists(packed)) File.Delete(packed);
            PatchList.Write(new BuiltIn(ContentFolder.Path, ContentFolder.Baked), bundles, ending);
            File.WriteAllText(packed, state);
            return bundles;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException)
        {
            Log.Error($"the content can't be packed, so there is nothing to patch: {e.Message}");
            // If the disk is full, the club's data needs the space more than incomplete bundles.
            try { Directory.Delete(bundles, true); }
            catch (Exception kept) when (kept is IOException or UnauthorizedAccessException) { Log.Warning($"{bundles} stays: {kept.Message}"); }
            return null;
        }
    }

    /// <summary>Returns true if no bundle is damaged. The game would refuse a damaged one at every start, and nobody could play.</summary>
    static bool IsSound(string bundles)
    {
        if (!File.Exists(Path.Combine(bundles, PatchList.FileName))) return false;
        var faults = PatchList.Check(bundles, PatchList.FileName);
        foreach (var fault in faults) Log.Warning($"packed again: {fault}");
        return faults.Count == 0;
    }

    /// <summary>
    /// Returns a hash that changes with every file that is added, removed or written. The latest date alone isn't enough: a new
    /// version of the program may be older than the bundles of the old version.
    /// </summary>
    static string StateOf(params ReadOnlySpan<string> folders)
    {
        var all = new StringBuilder();
        foreach (var folder in folders)
            foreach (var file in ContentFolder.Files(folder, "*", SearchOption.AllDirectories).Select(static path => new FileInfo(path)))
                all.Append($"{file.FullName[folder.Length..]} {file.Length} {file.LastWriteTimeUtc.Ticks}\n");
        return PatchList.Hash(Encoding.UTF8.GetBytes(all.ToString()));
    }

    /// <summary>Starts the servers. Returns a function that gives them while they are running, and null before and after.</summary>
    static Func<T?> Begin<T>(GameHost host, Func<CancellationToken, T> start, Func<T, Uri> address) where T : class, IDisposable
    {
        var ending = new CancellationTokenSource();
        Task<T> Start() => Task.Run(() => start(ending.Token));
        Task<T>? servers = Start();
        T? Running() => !ending.IsCancellationRequested && servers is { IsCompletedSuccessfully: true } ? servers.Result : null;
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
                // The cause, such as a full disk, may be gone when the player tries again.
                servers = null;
                return null;
            }
        };
        // A game without a window may wait, and has to: more frames would move its clock.
        if (host is not HeadlessHost) Config.IsServerStarting = () => !(servers ??= Start()).IsCompleted;
        host.Ending += () =>
        {
            // This also waits for servers that are still starting. Otherwise they would write files again after a
            // temporary data folder was deleted.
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
