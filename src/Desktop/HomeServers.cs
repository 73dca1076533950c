using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Servers;

namespace Ballclub.Desktop;

/// <summary>
/// The league's servers on this machine. They start beside the game, which only waits for them when it first needs them.
/// With a window they are a process of their own, so neither can slow the other down. Without one they live in the game's
/// process and follow its clock: an hour of play in a second is an hour for them too.
/// </summary>
static class HomeServers
{
    /// <summary>Nobody answers here, so the game shows its own notice that it can't connect.</summary>
    static readonly Uri nowhere = new("http://127.0.0.1:9");

    public static void Start(GameHost host)
    {
        string data = Path.Combine(DataFolder.Path, "league");
        if (host is HeadlessHost)
        {
            var servers = Begin(host, () => new LeagueServers(new ServerSettings(data)), static s => s.WebAddress);
            host.Loop.ReadInput += () =>
            {
                if (servers.IsCompletedSuccessfully) servers.Result.Step(new Moment(Time.RealNow, Time.Date));
            };
        }
        else Begin(host, () => new ServerProcess(data), static s => s.WebAddress);
    }

    static Task<T> Begin<T>(GameHost host, Func<T> start, Func<T, Uri> address) where T : IDisposable
    {
        var servers = Task.Run(start);
        Config.FindServer = () =>
        {
            try { return address(servers.GetAwaiter().GetResult()); }
            catch (Exception e)
            {
                Log.Error($"the servers don't start: {e.Message}");
                return nowhere;
            }
        };
        // Those that are still starting notice by themselves that the game is gone.
        host.Ending += () =>
        {
            if (servers.IsCompletedSuccessfully) servers.Result.Dispose();
        };
        return servers;
    }
}
