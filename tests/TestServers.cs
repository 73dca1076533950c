using Ballclub.Servers;

namespace Ballclub.Tests;

static class TestServers
{
    public static LeagueServers Start(ServerSettings settings)
    {
        var servers = new LeagueServers(settings with { Seed = TestSeed.Value, Bundles = settings.Bundles ?? Path.Combine(settings.Data, "bundles") });
        // Nobody cuts the power here, so no answer has to wait for the disk.
        servers.Game.Store.Db.Run("PRAGMA synchronous = OFF");
        return servers;
    }
}
